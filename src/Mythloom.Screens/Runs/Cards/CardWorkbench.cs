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
    const string FreeText = "free";

    readonly CustomCostCurrencyUI costUI = new();
    readonly Label _free = new(Theme.Type.Carved(38, Colour.Good)) { Wraps = false };
    readonly TextButton _confirm;

    protected CardWorkbench() : base(columns: 3)
    {
        Sheet.Add(Board = new Panel("", titleSize: 42) { Size = new(920, 800), Place = new(440, 10) });
        var foot = Board.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, 44), Align = Anchor.Centre, Spacing = Space.Huge });
        foot.Add(_free, costUI, _confirm = new TextButton("", isCall: true) { Name = "Confirm work", Size = new(330, 96), Clicked = OnConfirm });
    }

    public Node ConfirmButton => _confirm;

    protected Panel Board { get; }

    protected abstract void OnConfirm();

    /// <param name="freeCaption">The entry of the texts "General" on the button while it costs nothing.</param>
    /// <param name="isReady">All is picked that the work needs.</param>
    protected void ShowPrice(ICostUIDriven cost, string freeCaption, bool isReady)
    {
        costUI.Set(cost);
        // That word says what it costs and not what happens, so it stands in the place of the price.
        (_free.On, _free.Text) = (!cost.IsActive() && freeCaption == FreeText, Texts.General(FreeText));
        (_confirm.Caption.Text, _confirm.Interactable) = (Texts.General(cost.IsActive() || _free.On ? "confirm" : freeCaption), isReady);
    }

    /// <summary>With nothing to work on, only the reason stands there.</summary>
    protected void ShowBoard(bool hasWork) => (Board.On, Hint.On, List.Place) = (hasWork, hasWork, List.Place with { X = hasWork ? -500 : 0 });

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
