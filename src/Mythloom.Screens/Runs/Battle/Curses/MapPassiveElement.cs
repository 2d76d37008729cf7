using Mythloom.Game.Config;
using Mythloom.Screens.Information;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Battle;

/// <summary>A curse of a run with picture, name, level and description. Hovering explains the keywords.</summary>
public sealed class MapPassiveElement : Button
{
    public const float ElementWidth = 560, ElementHeight = 132;

    const float IconSide = 104, TextLeft = IconSide + 28, Sunk = -20;
    const double Rising = .3, Fading = .2;

    readonly Node _content = new() { Anchor = Anchor.Centre, Size = new(ElementWidth, ElementHeight) };
    readonly Cell icon = new(IconSide) { Anchor = Anchor.Left, Place = new(8, 0), Blocks = false };
    readonly Label txtStack = new(Theme.Type.Body with { Size = 27, Weight = FontWeight.ExtraBold, Colour = Colour.Lamp })
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -10), Size = new(ElementWidth - TextLeft, 36), Align = Anchor.Left, Wraps = false, AutoSize = (18, 27),
    };
    readonly Label _rule = new(Theme.Type.Body)
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -48), Size = new(ElementWidth - TextLeft - 8, 78), Align = Anchor.TopLeft,
        AutoSize = (Theme.Type.Smallest, Theme.Type.Body.Size),
    };

    public MapPassiveElement()
    {
        Size = _content.Size;
        Add(_content.With(icon, txtStack, _rule), new LinkKeywordTooltipTrigger(_rule));
    }

    public int Id { get; private set; }

    public int Loop { get; private set; }

    /// <summary>Width left free after the name, for a sign of the owner.</summary>
    public float Reserved { set => txtStack.Width = ElementWidth - TextLeft - value; }

    /// <param name="id">Below 0 switches the element off.</param>
    /// <param name="loop">Determines the level of the curse.</param>
    public void Init(int id, int loop, bool isShowAnim = false, double delay = 0)
    {
        On = id >= 0;
        if (!On) return;
        Id = id;
        Loop = loop;
        Name = $"Curse {id}";
        var table = ConfigController.ConfigMapCurse;
        var level = table.GetRecordByKeySearch(table.GetRecordByKeySearch(id)!.GetPassiveID(loop))!;
        (txtStack.Text, _rule.Text) = EffectLocalizeCollection.GetMapPassiveLocalize(level);
        icon.Show(ResourceLoader.instance.GetMapCurseSprite(id), rarity: -1);
        Tweens.Kill(_content);
        (_content.Place, _content.Alpha) = isShowAnim ? (new(0, Sunk), 0) : (System.Numerics.Vector2.Zero, 1);
        if (!isShowAnim) return;
        _content.TweenPlaceY(0, Rising).Delay(delay).OnRealTime();
        _content.TweenAlpha(1, Fading).Delay(delay).OnRealTime();
    }

    protected override void OnStateChanged(ControlState state) => icon.IsLit = state == ControlState.Hovered;
}
