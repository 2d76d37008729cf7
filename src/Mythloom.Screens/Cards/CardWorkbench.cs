using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>Cards at the left, and at the right the board on which the picked one is worked on, with the price and the button that does it.</summary>
public abstract class CardWorkbench : CardListPanel
{
    readonly CustomCostCurrencyUI costUI = new();
    readonly TextButton _confirm;

    protected CardWorkbench() : base(columns: 3)
    {
        List.Place = List.Place with { X = -500 };
        Sheet.Add(Board = new Panel("", titleSize: 42) { Size = new(920, 800), Place = new(440, 10) });
        var foot = Board.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, 44), Align = Anchor.Centre, Spacing = Space.Huge });
        foot.Add(costUI, _confirm = new TextButton("", isCall: true) { Name = "Confirm work", Size = new(330, 96), Clicked = OnConfirm });
    }

    protected Panel Board { get; }

    protected abstract void OnConfirm();

    /// <param name="freeCaption">The entry of the texts "General" on the button while it costs nothing.</param>
    /// <param name="isReady">All is picked that the work needs.</param>
    protected void ShowPrice(ICostUIDriven cost, string freeCaption, bool isReady)
    {
        costUI.Set(cost);
        (_confirm.Caption.Text, _confirm.Interactable) = (Texts.General(cost.IsActive() ? "confirm" : freeCaption), isReady);
    }

    protected static void RefusePrice()
    {
        AudioController.SPlayAudioCue("refuse");
        FlashNoti.OnShow("not_enough_currency");
    }

    /// <summary>Marks the place of the picked card with a sign of what will happen to it.</summary>
    protected Node AddHollow(float scale, Vector2 place, MaterialIconKind sign)
    {
        var hollow = Board.Add(new Node { Size = CardFace.FullSize * scale * .97f, Place = place });
        hollow.Add(new Surface(static size => new CardHollow(size)), new Icon(sign, 130, Colour.Haze.Fade(.6f)));
        return hollow;
    }
}
