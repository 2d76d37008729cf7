using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Library;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Decks;

/// <summary>Selects the deck that a hero uses in runs.</summary>
public sealed class SelectCustomDeckView : GrowthView, IViewWith<SelectCustomDeckViewParam>, ICustomDeckManager, ITomeShopShortcut
{
    const float BoardX = 424, ShelfLength = 3 * 330 + 28;

    readonly HeroStage _stage = new();
    readonly Panel _board = new("") { Anchor = Anchor.Centre, Place = new(BoardX, -56), Size = new(ShelfLength + 2 * Space.Medium, 924) };
    readonly CustomDeckContainer container;
    readonly ClassList _banned = new(26, widest: 560);
    readonly Column bannedClassContainer = new() { Anchor = Anchor.Bottom, Place = new(HeroStage.HeroX, Space.Large), Align = Anchor.Centre };
    SelectCustomDeckViewParam _param = null!;
    bool isDirty;

    public SelectCustomDeckView()
    {
        container = new CustomDeckContainer(this, CustomDeckInfoPopup.ViewType.Both, cellsPerRow: 3).Inset(Space.Medium, 22, Space.Medium, 8);
        bannedClassContainer.Add(new Label(Theme.Type.Carved(28, Colour.Unaffordable), Texts.General("class_banned")) { Wraps = false }, _banned);
        Page.Add(_stage, _board.With(container), bannedClassContainer);
        AddHelp("custom_deck_info");
    }

    int Hero => _param.CharacterId;

    public void OnSetup(SelectCustomDeckViewParam param)
    {
        _param = param;
        OnSetup();
        if (param.DeckId >= 0) UseDeck(param.DeckId);
    }

    /// <summary>Shows the decks of the same hero again.</summary>
    public override void OnSetup()
    {
        (Title, _board.Title) = (Texts.General("choose_deck"), Texts.General("choose_deck_for", CharacterNameLocalizer.GetCharacterNameLocalized(Hero)));
        _stage.Show(ConfigController.ConfigCharacter.GetRecordByKeySearch(Hero)!, _param.IsEndless);
        bannedClassContainer.On = _param.BannedClasses.Count > 0;
        _banned.Init(_param.BannedClasses);
        CardLibraryView.ClaimClassCards();
        container.ReloadData();
    }

    public ViewParam GetViewParam() => _param with { DeckId = container.CurrentPreiewDeckId };

    public override void OnBack()
    {
        ViewController.instance.OnPreviousView(null, new HeroReturn(Hero, isDirty));
        isDirty = false;
    }

    public List<CustomDeckUIElementData> GetData() => DeckLists.ForHero(Hero, _param.BannedClasses, _param.IsEndless);

    public void CreateDeck() => EditDeck(-1);

    public void EditDeck(int deckId) =>
        ViewController.instance.OnSwitchView(new CustomDeckViewData(deckId, Hero, -1, _param.BannedClasses, _param.IsEndless));

    public void DeleteDeck(int deckId)
    {
        DataCustomDeckAPI.DeleteDeck(deckId);
        container.ReloadData();
    }

    public void UseDeck(int deckId)
    {
        if (DataCustomDeckAPI.CanEquipDeck(Hero, deckId, _param.BannedClasses, out var deck, out var error, out _, _param.IsEndless))
        {
            if (DataCustomDeckAPI.IsCustomDeckClassMatchWithEquippedClass(deck!.classes, Hero)) Apply(deck);
            else Message.Show(CommonPopupParam.ConfirmPopup(() => Apply(deck), "change_deck_warning"));
        }
        else if (error == CustomDeckErrorType.ContainClassNotUnlocked)
        {
            UnlockClassPopupParam missing = new(deckId, Hero, () => UseDeck(deckId), this);
            PopupController.instance.ShowPopup(missing);
        }
        else
        {
            FlashNoti.OnShow("cannot_use_deck");
        }
    }

    void Apply(CustomDeckData deck)
    {
        isDirty |= HeroDecks.Apply(Hero, deck);
        AudioController.SPlayAudioCue("gem_attached");
        container.ReloadData();
    }
}
