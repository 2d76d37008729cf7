using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Information;
using Mythloom.Screens.Library;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>The deck editor: the owned cards of the deck's classes, and the deck next to them.</summary>
public sealed class CustomDeckView : GrowthView, IViewWith<CustomDeckViewData>
{
    const float ScrollWidth = 490, Side = 50;

    readonly CardCollectionContainer<CardCustomDeckRowElement> cardCollection;
    readonly CardCustomDeckPreview deckPreview;
    readonly ClassUIElement[] headerClasses = [new(30), new(24), new(24)];
    readonly Switch _quick = new() { Name = "QuickSelect" };
    readonly EquipCardCustomDeckMotion motion = new();
    readonly ModifyCardCustomDeckPopup modifyCardPopup = new();
    readonly SelectSampleDeckPopup selectSampleDeckPopup;
    readonly CustomDeckErrorInfoPopup errorInfoPopup = new();
    CustomDeckViewData _viewData = null!;
    DeckDraft _draft = null!;

    public CustomDeckView()
    {
        FilterController filter = new(() => _draft.Classes.Where(static id => id > 0).Append(FilterGroup.Colourless), hasGems: true);
        cardCollection = new(filter, () => new(OnClickCard), (cell, stack) => cell.Init(stack, _draft.Available(stack), _draft.GetCardCopyCount(stack)))
        {
            EmptyText = "no_cards_of_classes", ShowsColourlessLast = true,
        };
        deckPreview = new(OnClickCardDeckIcon, isEditor: true)
        {
            Anchor = Anchor.TopRight, AnchorMin = Anchor.BottomRight, SizeOffset = new(ScrollWidth, -236), Place = new(-Side, -108),
        };
        var tools = new Row { Anchor = Anchor.TopLeft, Place = new(Side, -106), Align = Anchor.Left, Spacing = Space.Large }.With(headerClasses).With(
            new TextButton(Texts.General("classes")) { Name = "ChangeDeckClasses", Size = new(170, 58), Clicked = OnClickChangeClass },
            new TextButton(Texts.General("sample_decks")) { Name = "Samples", Size = new(230, 58), Clicked = OnClickSampleDeck }, filter.Opener);
        var mode = new Row { Anchor = Anchor.TopRight, Place = new(-ScrollWidth - 2 * Side, -118), Align = Anchor.Right, Spacing = Space.Medium }.With(
            new Label(Theme.Type.Strong, Texts.General("quick_select")) { Wraps = false }, _quick);
        Page.Add(new Hall(), cardCollection.Inset(20, LibraryContentManager.Top, ScrollWidth + Side + 30, 0), tools, mode, deckPreview);
        Page.Add(new TextButton(Texts.General("save_deck"), isCall: true, MaterialIconKind.CheckBold)
        {
            Name = "SaveDeck", Anchor = Anchor.BottomRight, Place = new(-Side, Space.Wide), Size = new(ScrollWidth, 84), Clicked = OnClickDone,
        });
        foreach (var badge in headerClasses) badge.Clicked = OnClickChangeClass;
        AddHelp("deck_editor_info");
        Add(motion, filter, modifyCardPopup, selectSampleDeckPopup = new(OnLoadSampleDeck), errorInfoPopup);
    }

    /// <summary>The view is skipped when going back, because only popups are opened from here.</summary>
    public override bool IsIgnoreByStack => true;

    public void OnSetup(CustomDeckViewData param)
    {
        _viewData = param;
        _quick.SetSilently(false);
        _draft = new(DataCustomDeckAPI.GetCustomDeckDataByDeckId(_viewData.DeckID));
        Title = Texts.General(_draft.Stored is null ? "new_deck" : "edit_deck_title");
        ShowDraft();
        if (_draft.Stored is null) OnClickChangeClass();
    }

    public override void OnBack()
    {
        if (_draft.IsLoadDeckDirty) AskToSave(BackToPreviousView, OnClickDone);
        else BackToPreviousView();
    }

    /// <summary>Closing the question without an answer neither saves nor discards.</summary>
    internal static void AskToSave(Action discard, Action save) =>
        Message.Show(new("notice", "recommend_save_deck", new ButtonData("cancel_btn", ButtonType.Tier1, discard),
            new ButtonData("save", ButtonType.CTA, save)));

    void BackToPreviousView() => ViewController.instance.OnPreviousView(null, _viewData.HeroID < 0
        ? new CardLibraryParam(_viewData.TabIndex)
        : new SelectCustomDeckViewParam(_viewData.HeroID, _viewData.BannedClasses, _viewData.IsEndless));

    void ShowDraft()
    {
        cardCollection.OnSetup(_draft.Pool);
        cardCollection.On = _draft.Classes[0] > 0;
        deckPreview.OnShow(_draft.Cards);
        foreach (var (i, badge) in headerClasses.Index()) badge.InitWithoutText(_draft.Classes[i], isLocked: false);
    }

    void ShowMove()
    {
        cardCollection.ReloadVisible();
        deckPreview.OnShow(_draft.Cards, keepPlace: true);
    }

    void OnClickCard(CardCollectionData stack)
    {
        int available = _draft.Available(stack);
        if (available < 1) FlashNoti.OnShow("no_copy_left");
        else if (_quick.IsOn) AddCards(stack, 1, Pointer.Place, "max_deck_warning");
        else modifyCardPopup.OnShow(stack, available, "add", amount => AddCards(stack, amount, ScreenPlace, "deck_reaches_max_card"));
    }

    void OnClickCardDeckIcon(CardCollectionData entry)
    {
        if (_quick.IsOn) RemoveCards(entry, 1);
        else modifyCardPopup.OnShow(entry, entry.amount, "remove", amount => RemoveCards(entry, amount));
    }

    /// <param name="stack">The cards to take from.</param>
    /// <param name="amount">The wanted number of copies.</param>
    /// <param name="from">Where the movement starts.</param>
    /// <param name="fullNotice">Shown if the deck has no room.</param>
    void AddCards(CardCollectionData stack, int amount, Vector2 from, string fullNotice)
    {
        if (_draft.IsFull)
        {
            FlashNoti.OnShow(fullNotice);
            return;
        }
        _draft.AddCard(stack, amount);
        ShowMove();
        AudioController.SPlayAudioCue("card_draw");
        motion.DoMove(stack, from, deckPreview.Reveal(stack).ScreenPlace, () => deckPreview.OnAddCardToDeck(stack));
    }

    void RemoveCards(CardCollectionData entry, int amount)
    {
        _draft.RemoveCard(entry, amount);
        AudioController.SPlayAudioCue("card_discard");
        ShowMove();
    }

    void OnClickChangeClass() => PopupController.instance.ShowPopup(new SelectClassCustomDeckPopupParam(_draft, OnDoneChangeClass, BackToPreviousView,
        _viewData.BannedClasses ?? []));

    void OnDoneChangeClass(int[] classes)
    {
        _draft.SetClasses(classes);
        ShowDraft();
    }

    void OnClickSampleDeck() => selectSampleDeckPopup.Show(_draft.Classes[0]);

    void OnLoadSampleDeck(int idSample)
    {
        _draft.LoadSample(idSample);
        ShowMove();
    }

    void OnClickDone()
    {
        if (_draft.IsShort) errorInfoPopup.OnShow(Texts.General("not_enough_card_warning", ConfigController.ConfigCustomDeck.minCard), OnFinishCraftingDeck);
        else OnFinishCraftingDeck();
    }

    void OnFinishCraftingDeck()
    {
        if (_draft.TryStore()) BackToPreviousView();
        else FlashNoti.OnShow("no_free_deck_slot");
    }
}
