using Mythloom.Game.Config;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Asks how many copies of a card to add to the deck or remove from it.</summary>
sealed class ModifyCardCustomDeckPopup : InnerPopup
{
    readonly CardCollectionBase cardUI = new() { Anchor = Anchor.Top, Place = new(0, -70) };
    readonly QuantitySlider slider = new(520) { Anchor = Anchor.Bottom, Place = new(0, 140) };
    readonly TextButton confirmBtn = new("", isCall: true) { Name = "ConfirmAmount" };

    public ModifyCardCustomDeckPopup() : base(new(660, 820), "how_many_cards")
    {
        Panel.Add(cardUI, slider);
        AddButtons(confirmBtn);
    }

    /// <param name="most">Maximum number of copies.</param>
    /// <param name="verb">Key of a general text for the button.</param>
    public void OnShow(CardCollectionData stack, int most, string verb, Action<int> confirmed)
    {
        cardUI.SetData(stack, isSelecting: false);
        slider.UpdateValueEvent = value =>
        {
            (confirmBtn.Interactable, confirmBtn.Caption.Text) = (value > 0, Texts.Compose($"{Texts.General(verb)}: {value}"));
            cardUI.SetAmount(most - value);
        };
        slider.Init(0, 1, most);
        confirmBtn.Clicked = () =>
        {
            Hide();
            confirmed(slider.Value);
        };
        Open();
    }
}
