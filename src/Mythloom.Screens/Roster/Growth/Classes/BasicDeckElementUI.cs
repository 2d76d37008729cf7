using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Cards;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A button in the colour of a class that opens its starting deck.</summary>
sealed class BasicDeckElementUI : TextButton
{
    DeckPopupParam? _dataPreview;

    public BasicDeckElementUI() : base(Texts.General("basic_deck"), icon: MaterialIconKind.Cards)
    {
        Name = "BasicDeck";
        Size = new(260, 54);
        Clicked = OnSelectPreview;
    }

    /// <param name="classID">Below 1 hides the button.</param>
    public void Init(int classID)
    {
        _dataPreview = classID < 1 ? null : new(ClassBooks.Record(classID).baseCard.ConvertAll(static card => new CardInHandData(card)));
        Interactable = _dataPreview != null;
        if (Interactable) Dye = Soul.OfClass(classID).Papers[3];
    }

    public void OnSelectPreview() => PopupController.instance.ShowPopup(_dataPreview!);
}
