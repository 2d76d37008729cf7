using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Library;

/// <summary>The tab with the owned cards, in which spare copies can be converted to Card Spirit.</summary>
sealed class CardCollectionManager : LibraryContentManager
{
    readonly BurnSelection _selection = new();
    readonly CardCollectionContainer<CardCollectionRowElement> cardCollection;
    readonly CollectionCardBurnContainer burner;
    readonly ConfirmBurnCardPopup confirmBurnCardPopup;
    readonly FilterToggle _burnMode = new(Texts.General("take_apart")) { Name = "BurnMode", Size = new(210, 58) };

    public CardCollectionManager()
    {
        FilterController filter = Overlay.Add(new FilterController(static () => FilterController.AllClasses.Append(FilterGroup.Colourless), hasGems: true));
        Add(cardCollection = new(filter, () => new(OnClickCard, SaveBurnInfo), (cell, stack) => cell.Init(stack, _selection[stack]))
        {
            EmptyText = "no_cards_owned",
        });
        Add(burner = new(_selection, () => cardCollection.Shown, cardCollection.ReloadVisible, OnBurn));
        Overlay.Add(confirmBurnCardPopup = new(_selection, OnClickConfirm));
        Label count = new(Theme.Type.Strong with { Size = 24 }) { Wraps = false };
        Tools.Add(count, _burnMode, filter.Opener);
        cardCollection.Reloaded += () => count.Text = Texts.General("card_count", cardCollection.GetFilterResult(DataCustomDeckAPI.CardAmount));
        _burnMode.Changed = SwitchMode;
    }

    public override string Key => "card_collection";

    public override void OnShow()
    {
        _burnMode.Force(false);
        cardCollection.OnSetup(DataCustomDeckAPI.Stacks());
    }

    void SwitchMode(bool isBurning)
    {
        cardCollection.Inset(30, Top, 20, isBurning ? CollectionCardBurnContainer.BarHeight : 0);
        burner.Switch(isBurning);
    }

    void OnClickCard(CardCollectionData stack)
    {
        if (!_burnMode.IsOn)
        {
            PopupController.instance.ShowPopup(new CardCollectionInfoPopupParam(stack));
            return;
        }
        AudioController.SPlayAudioCue("toggle");
        _selection.Toggle(stack, burner.CopiesPerStack);
        cardCollection.ReloadVisible();
        burner.SetupUI();
    }

    void SaveBurnInfo(CardCollectionData stack, int copies)
    {
        _selection.SaveBurnInfo(stack, copies);
        burner.SetupUI();
    }

    void OnBurn() => confirmBurnCardPopup.OnShow();

    void OnClickConfirm()
    {
        if (_selection.TouchesADeck) Message.Show(CommonPopupParam.ConfirmPopup(OnConfirmBurnCards, "burn_equipped_card_warning"));
        else OnConfirmBurnCards();
    }

    void OnConfirmBurnCards()
    {
        if (_selection.Count == 0) return;
        int spirit = _selection.Burn();
        OnShow();
        PopupController.instance.ShowPopup(new RewardPopupParam([Item.Currency(CurrencyType.CardSpirit, spirit)], null, null));
    }
}
