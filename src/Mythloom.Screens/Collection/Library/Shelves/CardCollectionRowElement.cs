/*
 * Shows one owned card on a shelf and, while it is picked for conversion, a stepper for the number
 * of copies to give up. Init fills the card and the note through the base class, then sets up the
 * stepper. Each change of the stepper goes through OnValueChange, which rewrites the note and
 * passes the stack and the number to the callback.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>An owned card. While it is selected for conversion, the number of copies can be changed.</summary>
sealed class CardCollectionRowElement : CardRowElement
{
    readonly QuantityStepper changer = new(216, 52) { Anchor = Anchor.Bottom, Place = new(0, 218) };
    readonly Action<CardCollectionData, int> _copiesChosen;

    public CardCollectionRowElement(Action<CardCollectionData> clicked, Action<CardCollectionData, int> copiesChosen) : base(clicked)
    {
        _copiesChosen = copiesChosen;
        Card.TakesDoubleClickAsOne = true;
        Add(changer);
    }

    public void Init(CardCollectionData stack, BurnInfo info)
    {
        // A default BurnInfo stands for a card that is not selected.
        bool isSelected = info != default;
        Put(stack, isSelected ? Left(info.Current) : $"x{stack.amount}", isLit: true);
        ShowCard(isSelected);
        Card.Darkness = isSelected ? CardDarkness.All : CardDarkness.None;
        changer.On = isSelected;
        // No handler is attached while changer.Init sets the start value, so only later changes
        // reach _copiesChosen.
        changer.UpdateValueEvent = null;
        if (!isSelected) return;
        changer.Init(1, info.ToBurn, info.Max, "-");
        changer.UpdateValueEvent = OnValueChange;
    }

    /// <summary>The number of remaining copies, in red if there are none.</summary>
    public static string Left(int copies) => Tinted.Text(Texts.General("copies_kept", copies), copies > 0 ? Colour.Lamp : Colour.Unaffordable);

    void OnValueChange(int copies)
    {
        // With 5 copies owned and 2 chosen, the note tells that 3 are left; with 5 chosen it turns
        // red.
        Note.Text = Left(Data.amount - copies);
        _copiesChosen(Data, copies);
    }
}
