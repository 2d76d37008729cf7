using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Decks;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Home;
using Mythloom.Screens.Skins;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>
/// The last step before a run: on the left the heroes, in the middle the chosen one, on the right what is known of him, and the button that starts.
/// It fills its host, whose cloth and way back belong above it.
/// </summary>
public sealed class SelectHeroCampaignContainer : Node, IViewBackCallback
{
    /// <summary>Half way between the list and the facts.</summary>
    const float Middle = -114;

    const float Top = 104, FactsWidth = 680, StartHeight = 120, Slide = 60;

    /// <summary>Up to this map a hero outside the pool is told so.</summary>
    const int LastMapOfPoolWarning = 2;

    readonly BasePrepareGamemodeView parent;
    readonly MapScenery _scenery = new(Middle);
    readonly HeroPreview _preview;
    readonly HeroSelectionUIContainer heroSelectionUIContainer;
    readonly SelectHeroUIInfomation info;
    readonly Node _left = new() { Fill = true }, _right = new() { Fill = true };
    readonly WarningPlate warningTxt = new() { Anchor = Anchor.Bottom, Place = new(Middle, 196) };
    readonly ErrandButton questBtn, enhanceBtn, customDeckBtn;
    readonly Row _errands;
    readonly GateButton _skins;
    readonly TextButton _start;
    readonly Button _lockedStart;
    HeroSelectionData _currentSelect;
    bool _isOnShow;

    public SelectHeroCampaignContainer(BasePrepareGamemodeView parent)
    {
        (this.parent, Fill, On) = (parent, true, false);
        Add(_scenery);
        Add(_preview = new HeroPreview(OnFavoriteToggleChanged)
        {
            AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, SizeOffset = default, Place = new(Middle, 0),
        });
        Add(warningTxt);
        var errands = _errands = Add(new Row { Anchor = Anchor.Bottom, Place = new(Middle, 90), Spacing = 96 });
        errands.Add(questBtn = new(Texts.General("quests"), MaterialIconKind.ScriptText, Soul.Green.Key) { Name = "Quests", Clicked = OnClickMission });
        errands.Add(enhanceBtn = new(Texts.General("enhance"), MaterialIconKind.ArrowUpBoldCircle, Colour.Earth.Farther(.1f))
        {
            Name = "Enhance", Clicked = OnClickEnhanceHero,
        });
        var wardrobe = SelectSkinView.GateOf(() => Record);
        errands.Add(_skins = new("skins", wardrobe, MaterialIconKind.TshirtCrew, 42, Caption.Below, Soul.Cursed.Key));
        _skins.Clicked = () => wardrobe.TryEnter(-1, idCharacter);

        errands.Add(customDeckBtn = new(Texts.General("deck_title"), MaterialIconKind.CardsPlaying, Soul.Red.Key)
        {
            Name = "Decks", Clicked = OnClickSelectDeck,
        });
        Add(_right, _left);
        _right.Add(_start = StartButton(new TextButton(Texts.General("start_run"), isCall: true, MaterialIconKind.Sword)
        {
            Name = "Start", Clicked = OnSelectAdventure,
        }));
        DarkButton locked = new(Texts.General("start_run"), MaterialIconKind.Lock, () => Texts.General(WhyLocked())) { Name = "LockedStart" };
        _right.Add(_lockedStart = StartButton(locked));
        _right.Add(info = Upright(new SelectHeroUIInfomation(this), Anchor.TopRight, 30 + StartHeight + 28));
        _left.Add(heroSelectionUIContainer = Upright(new HeroSelectionUIContainer(ShowPreviewHero), Anchor.TopLeft, Space.Wide));
    }

    public AudioCueSO? openAudio { get; } = "panel_open";

    /// <summary>The hero that is shown.</summary>
    public int idCharacter => _currentSelect.id;

    public GameMode GameMode => parent.GameMode;

    ConfigCharacterRecord Record => ConfigController.ConfigCharacter.GetRecordByKeySearch(idCharacter)!;

    string FirstPlace =>
        ConfigController.ConfigCampaignMap.GetRecordByKeySearch(parent.StartStage) is { customCampaignBG: [var first, ..] } ? first.bgName : "";

    /// <summary>Begins to paint the place and the player's heroes, beside the main thread.</summary>
    public void Prepare()
    {
        _scenery.Show(FirstPlace);
        Artworks.Prepare(this);
        foreach (var hero in OwnedHeroes.All.Values.Where(static hero => ConfigCharacter.IsAllowToPlay(hero.id)))
            ResourceLoader.GetSkeletonData(DataAPIController.GetEquippedSkinId(hero.id)).assetData?.Prepare(HeroPreview.FigureScale);
    }

    /// <summary>Shows the panel with the first hero of the list.</summary>
    public void OnShowView(Action? callBack = null)
    {
        Open();
        heroSelectionUIContainer.OnSelectByIndex(0);
        callBack?.Invoke();
    }

    public void OnShowViewWithID(int id)
    {
        Open();
        heroSelectionUIContainer.OnSelectByID(id);
    }

    public void OnHideView(Action? callBack = null)
    {
        On = false;
        callBack?.Invoke();
    }

    /// <summary>Reads the heroes anew from the save.</summary>
    public void RefreshHeroInfo()
    {
        _isOnShow = true;
        heroSelectionUIContainer.Refresh();
        heroSelectionUIContainer.OnSelectByID(idCharacter);
    }

    public void ShowPreviewHero(HeroSelectionData data)
    {
        bool isShown = data.id == idCharacter && !_isOnShow && !parent.IsInfoDirty;
        (_currentSelect, _isOnShow) = (data, false);
        SetupButtons();
        if (isShown) return;
        var hero = OwnedHeroes.Find(data.id);
        _preview.Show(Record, hero, data.level);
        info.Setup(Record, hero, parent.IsAllowToChanceClass, data.level, parent.BannedClasses);
        warningTxt.Text = Warning();
    }

    /// <summary>A hero without a main class is led to choose one first.</summary>
    public void OnSelectAdventure()
    {
        if (!_currentSelect.CanGo) return;
        if (!OwnedHeroes.Find(idCharacter)!.IsAllowToPlay())
        {
            OnClickChangeClass();
            return;
        }
        parent.OnSelectStorage([]);
        parent.OnSelectCharacter(idCharacter);
    }

    public void OnClickChangeClass() => ViewController.instance.OnSwitchView(ViewIndex.EquippedClassInformationView, null,
        new EquipClassViewParam(OwnedHeroes.Copy(idCharacter), isAllowToSelect: true, gameMode: GameMode, bannedClasses: parent.BannedClasses));

    public void OnClickSelectDeck() => RunDeckCheck.ChooseDeck(idCharacter, parent.BannedClasses);

    /// <summary>The dot shows while the hero's classes do not fit the equipped deck.</summary>
    public void HandleCustomDeckNoti(int id) =>
        customDeckBtn.HasNotice = customDeckBtn.On && !DataCustomDeckAPI.IsEquippedClassMatchWithEquippedCustomDeckClass(id);

    public void OnClickMission() => ViewController.instance.OnSwitchView(ViewIndex.HeroQuestView, null, this, idCharacter);

    public void OnClickEnhanceHero() =>
        ViewController.instance.OnSwitchView(ViewIndex.HeroEnhancementView, null, HeroCollection.QueryDataHero(idCharacter)!, this);

    /// <summary>The host opens the panel on this hero again, and whatever is opened is read anew.</summary>
    public void OnBackFromHeroEnhance() => ViewController.instance.OnPreviousView(null, -1, idCharacter, false);

    static T StartButton<T>(T button) where T : Node
    {
        (button.Anchor, button.Size, button.Place) = (Anchor.BottomRight, new Vector2(FactsWidth, StartHeight), new Vector2(-Space.Wide, 30));
        return button;
    }

    /// <summary>Hangs a board from an upper corner down to some way above the lower edge.</summary>
    static T Upright<T>(T board, Anchor corner, float bottom) where T : Node
    {
        (board.Anchor, board.AnchorMin) = (corner, new Vector2(corner.X, 0));
        (board.SizeOffset, board.Place) = (new Vector2(FactsWidth, -Top - bottom), new Vector2(corner.X > 0 ? -Space.Wide : Space.Wide, -Top));
        return board;
    }

    void Open()
    {
        _scenery.Show(FirstPlace);
        (On, _isOnShow) = (true, true);
        // Quests may have brought a reward since the collection last looked.
        HeroCollection.SetDirty();
        heroSelectionUIContainer.Init(GameMode, parent.StartStage, parent.ListHeroPool);
        _left.SlideIn(new(-Slide, 0));
        _right.SlideIn(new(Slide, 0));
    }

    void SetupButtons()
    {
        var hero = _currentSelect;
        (_start.On, _lockedStart.On) = (hero.CanGo, !hero.CanGo);
        (questBtn.On, questBtn.HasNotice) = (hero.isUnlocked, hero.hasRewardToClaim);
        enhanceBtn.HasNotice = HeroCollection.enhanceSets.Contains(hero.id);
        customDeckBtn.On = hero.isUnlocked && parent.IsShowCustomDeckButton;
        _errands.Spacing = customDeckBtn.On ? 44 : 96;
        HandleCustomDeckNoti(hero.id);
        _skins.Refresh();
    }

    string Warning()
    {
        if (!_currentSelect.isPlayable && parent.StartStage <= LastMapOfPoolWarning) return Texts.General("require_character_campaign");
        int advised = parent.GetCurrentRecommendedLevel(Record.tier);
        return _currentSelect.isUnlocked && _currentSelect.level - 1 < advised ? Texts.General("god_enhance_too_low", advised) : "";
    }

    string WhyLocked() => _currentSelect.isUnlocked ? "require_character_campaign" : "hero_not_owned";

    void OnFavoriteToggleChanged(bool isOn)
    {
        OwnedHeroes.SetFavorite(idCharacter, isOn);
        ViewController.RefreshHeroCollection();
        _preview.ShowFavorite(isOn);
        heroSelectionUIContainer.Refresh();
    }
}
