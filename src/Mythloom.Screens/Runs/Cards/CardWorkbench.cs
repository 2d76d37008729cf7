using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>A list of cards on the left, and on the right the selected card with the price and the button for changing it.</summary>
public abstract class CardWorkbench : CardListPanel
{
    const string FreeText = "free";
    const float HintX = 320;

    readonly CustomCostCurrencyUI costUI = new();
    readonly Label _free = new(Theme.Type.Carved(38, Colour.Good)) { Wraps = false };
    readonly TextButton _confirm;

    protected CardWorkbench() : base(columns: 3)
    {
        // Below the list, because the selected card's tooltip needs the room below the board.
        (Hint.Anchor, Hint.Place, Hint.Size, Hint.Align) = (Anchor.BottomLeft, new(HintX, 34), new(620, 76), Anchor.Left);
        Sheet.Add(Board = new Panel("", titleSize: 42) { Size = new(920, 800), Place = new(440, 10) });
        var foot = Board.Add(new Row { Anchor = Anchor.Bottom, Place = new(0, 44), Align = Anchor.Centre, Spacing = Space.Huge });
        foot.Add(_free, costUI, _confirm = new TextButton("", isCall: true) { Name = "Confirm work", Size = new(330, 96), Clicked = OnConfirm });
    }

    public Node ConfirmButton => _confirm;

    protected Panel Board { get; }

    protected abstract void OnConfirm();

    /// <param name="freeCaption">Key of a general text, used as the button's caption when there is no price.</param>
    /// <param name="isReady">Whether everything necessary has been chosen.</param>
    protected void ShowPrice(ICostUIDriven cost, string freeCaption, bool isReady)
    {
        costUI.Set(cost);
        // "Free" describes the price and not the action, so it is shown in place of the price.
        (_free.On, _free.Text) = (!cost.IsActive() && freeCaption == FreeText, Texts.General(FreeText));
        (_confirm.Caption.Text, _confirm.Interactable) = (Texts.General(cost.IsActive() || _free.On ? "confirm" : freeCaption), isReady);
    }

    /// <summary>Without any suitable card, only the reason is shown.</summary>
    protected void ShowBoard(bool hasWork)
    {
        Board.On = hasWork;
        Hint.On = hasWork;
        List.Place = List.Place with { X = hasWork ? -500 : 0 };
    }

    protected static void RefusePrice()
    {
        AudioController.SPlayAudioCue("refuse");
        FlashNoti.OnShow("not_enough_currency");
    }

    /// <summary>Adds an empty card slot with an icon for the action.</summary>
    protected Node AddCardSlot(float scale, Vector2 place, MaterialIconKind sign)
    {
        var hollow = Board.Add(new Node { Size = CardFace.FullSize * scale * .97f, Place = place });
        hollow.Add(new Surface(static size => new EmptyCardSlot(size)), new Icon(sign, 130, Colour.Haze.Fade(.6f)));
        return hollow;
    }
}
