using System.Numerics;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Items;

/// <summary>Explains an item in a tooltip panel that belongs to a screen. Heroes open their character sheet instead.</summary>
public static class PopupTooltipUtility
{
    const double PopSeconds = .1;

    /// <param name="tooltipContainer">Hidden again by its owner.</param>
    /// <param name="pos">In pixels.</param>
    [UnusedByGame]
    public static void Setup(TooltipPanel tooltipContainer, Item item, Vector2 pos)
    {
        if (item.itemType == ItemType.Hero)
        {
            ShowCharacterInfo(item);
            return;
        }
        Tweens.Kill(tooltipContainer);
        tooltipContainer.ScreenPlace = pos;
        tooltipContainer.Scale = Vector2.Zero;
        var data = Item.GetTooltip(item);
        string title = data?.HeaderText ?? Item.GetItemNameOnly(item), text = data?.ContentText ?? "";
        tooltipContainer.Show(title, text, Colour.Brass);
        tooltipContainer.On = title.Length + text.Length > 0;
        tooltipContainer.TweenScale(1, PopSeconds).OnRealTime();
    }

    public static void ShowCharacterInfo(Item item) => PlayerInfomationPopup.ShowCharacterInfo(item.id);
}
