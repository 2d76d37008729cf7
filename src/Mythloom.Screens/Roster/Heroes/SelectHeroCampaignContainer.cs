using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Heroes;
using Mythloom.Game.Quests;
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
/// The last step before a run: the list of heroes, the selected hero, his details, and the button that starts the run.
/// It fills its host view, whose header is drawn in front.
/// </summary>
public sealed partial class SelectHeroCampaignContainer : WholeNode, IViewBackCallback
{
    /// <summary>The middle between the list and the details.</summary>
    const float Middle = -114;

    const float Top = 104, FactsWidth = 680, StartHeight = 120, Slide = 60;

    const int MapOfEnhanceLesson = 2;

    /// <summary>Up to this map, a warning says which heroes it is for.</summary>
    const int LastMapOfFewHeroes = 2;

    readonly BasePrepareGamemodeView parent;
    readonly MapScenery _scenery = new(Middle);
    readonly HeroPreview _preview;
    readonly HeroSelectionUIContainer heroSelectionUIContainer;
    readonly SelectHeroUIInfomation info;
    readonly Node _left = new() { Fill = true }, _right = new() { Fill = true };
    readonly WarningPlate warningTxt = new() { Anchor = Anchor.Bottom, Place = new(Middle, 196) };
    readonly HeroPageButton questBtn, enhanceBtn, customDeckBtn;
    readonly Row _pageButtons;
    readonly HeroPageGroup _group = new() { On = false };
    readonly Node _besideHero = new() { Anchor = Anchor.Top, Place = new(Middle + 262, -236), Size = default };
    readonly PriceButton _start;
    readonly DarkButton _lockedStart;
    readonly Button _greyStart;
    HeroSelectionData _currentSelect;
    bool _isOnShow;

    /// <summary>The hero of a quest's link that was followed before the panel opened; 0 for none.</summary>
    int _linkedHero;

    public SelectHeroCampaignContainer(BasePrepareGamemodeView parent)
    {
        this.parent = parent;
        Fill = true;
        On = false;
        Add(_scenery);
        Add(_preview = new HeroPreview(OnFavoriteToggleChanged)
        {
            AnchorMin = Anchor.Bottom, AnchorMax = Anchor.Top, SizeOffset = default, Place = new(Middle, 0),
        });
        Add(_besideHero, warningTxt);
        var errands = _pageButtons = Add(new Row { Anchor = Anchor.Bottom, Place = new(Middle, 90), Spacing = 96 });
        errands.Add(_group);
        errands.Add(questBtn = new(Texts.General("quests"), MaterialIconKind.ScriptText, Soul.Green.Key)
        {
            Name = "Quests", IsNoticeOfReward = true, Clicked = OnClickMission,
        });
        errands.Add(enhanceBtn = new(Texts.General("enhance"), MaterialIconKind.ArrowUpBoldCircle, Colour.Earth.Farther(.1f))
        {
            Name = "Enhance", Clicked = OnClickEnhanceHero,
        });
        errands.Add(new GateButton("skins", null, OnClickSkin, MaterialIconKind.TshirtCrew, 42, Caption.Below, Soul.Cursed.Key));

        errands.Add(customDeckBtn = new(Texts.General("deck_title"), MaterialIconKind.CardsPlaying, Soul.Red.Key)
        {
            Name = "Decks", Clicked = OnClickSelectDeck,
        });
        errands.Add(btnInventory.With(_carriedWeight));
        btnInventory.Clicked = OnSelectStorage;
        errands.Add(treeOfSoulBtn).Clicked = OnClickAdditionalPassive;
        AddBesideHero(additionalPassiveContainer);
        Add(_right, _left);
        _right.Add(_start = StartButton(new PriceButton(Texts.General("start_run"), isCall: true, StartHeight, MaterialIconKind.Sword)
        {
            Name = "Start", Clicked = OnSelectAdventure,
        }));
        _right.Add(_lockedStart = StartButton(new DarkButton("", MaterialIconKind.Lock, () => Texts.General(WhyLocked())) { Name = "LockedStart" }));
        _right.Add(_greyStart = StartButton(new DarkButton(Texts.General("start_run"), MaterialIconKind.AlertCircle)
        {
            Name = "GreyStart", Clicked = OnSelectAdventure,
        }));
        _right.Add(info = Upright(new SelectHeroUIInfomation(this), Anchor.TopRight, 30 + StartHeight + 28));
        _left.Add(heroSelectionUIContainer = Upright(new HeroSelectionUIContainer(ShowPreviewHero), Anchor.TopLeft, Space.Wide));
    }

    /// <summary>Raised with the hero's id after each selection and update.</summary>
    public event Action<int>? OnSelectHero;

    /// <summary>Raised when the class slots have been updated.</summary>
    public event Action? ClassesChanged;

    public AudioCueSO? openAudio { get; } = "panel_open";

    /// <summary>The selected hero.</summary>
    public int idCharacter => _currentSelect.id;

    public GameMode GameMode => parent.GameMode;

    public Node SelectButton => _start;

    ConfigCharacterRecord Record => ConfigController.ConfigCharacter.GetRecordByKeySearch(idCharacter)!;

    bool IsEndless => GameMode == GameMode.Endless;

    /// <summary>Adds an element of the host view, placed to the right of the hero from this point downwards.</summary>
    public void AddBesideHero(Node extra) => _besideHero.Add(extra);

    /// <summary>Steps that fill the panel while it is still hidden, so that it opens quickly.</summary>
    public Action[] StepsAhead() => [Prepare, FillList, SelectFirst, () => Artworks.Prepare(this)];

    /// <summary>Starts painting the location and the player's heroes on other threads.</summary>
    void Prepare()
    {
        _scenery.Show(parent.SceneryName);
        foreach (var hero in OwnedHeroes.All.Values.Where(static hero => ConfigCharacter.IsAllowToPlay(hero.id)))
            ResourceLoader.GetSkeletonData(DataAPIController.GetEquippedSkinId(hero.id)).assetData?.Prepare(HeroPreview.FigureScale);
    }

    /// <summary>Shows the panel with the first hero of the list, or the one requested by a quest.</summary>
    public void OnShowView(Action? callBack = null)
    {
        DropSupplies();
        Open();
        RunInTime(() =>
        {
            // A quest's link may have selected a hero meanwhile.
            if (_isOnShow) SelectFirst();
            _linkedHero = 0;
            if (GameMode == GameMode.Campaign && parent.StartStage == MapOfEnhanceLesson) RunStepTutorial();
            if (parent.IsAllowToChanceClass) BookLesson.TryRun(OwnedHeroes.Find(idCharacter), info.Classes);
            callBack?.Invoke();
        });
    }

    /// <summary>Shows the panel with a hero. If another view has changed him, the supplies have to be chosen again.</summary>
    public void OnShowViewWithID(int id)
    {
        if (parent.IsInfoDirty) DropSupplies();
        Open();
        heroSelectionUIContainer.OnSelectByID(id);
    }

    public void OnHideView(Action? callBack = null)
    {
        On = false;
        callBack?.Invoke();
    }

    /// <summary>Reloads the heroes from the save.</summary>
    public void RefreshHeroInfo()
    {
        _isOnShow = true;
        heroSelectionUIContainer.Refresh();
        heroSelectionUIContainer.OnSelectByID(idCharacter);
    }

    /// <summary>Grants the selected hero for free.</summary>
    [UnusedByGame]
    public void Unlock()
    {
        if (_currentSelect.isUnlocked) return;
        DataInventoryAPI.AddItem(Item.Hero(idCharacter));
        ViewController.RefreshHeroCollection();
        RefreshHeroInfo();
    }

    /// <summary>Updates the price of the start.</summary>
    public void ResetFreeStaminaState() => SetupSelectButton();

    /// <summary>Above 0, darkens the start button until the next selection. It still reacts to clicks.</summary>
    public void GrayOutSelectButtons(float effectFactor) =>
        (_start.On, _greyStart.On) = (_currentSelect.CanGo && effectFactor <= 0, _currentSelect.CanGo && effectFactor > 0);

    public void OnShowEnhanceEffect()
    {
        _preview.Shine(_currentSelect.level);
        Sounds.Play("unlock");
    }

    public void ShowPreviewHero(HeroSelectionData data)
    {
        bool isShown = data.id == idCharacter && !_isOnShow && !parent.IsInfoDirty;
        if (data.id != idCharacter) DropSupplies();
        _currentSelect = data;
        _isOnShow = false;
        _group.IsExpanded = false;
        SetupSelectButton();
        OnSelectHero?.Invoke(data.id);
        if (isShown) return;
        var hero = OwnedHeroes.Find(data.id);
        _preview.Show(Record, hero, data.level);
        info.Setup(Record, hero, parent.IsAllowToChanceClass, data, parent.BannedClasses);
        warningTxt.Text = Warning();
    }

    /// <summary>Starts the run. If the hero has no main class, the player has to choose one first.</summary>
    public void OnSelectAdventure()
    {
        if (!_currentSelect.CanGo) return;
        CheckSupplies(() =>
        {
            if (!OwnedHeroes.Find(idCharacter)!.IsAllowToPlay())
            {
                OnClickChangeClass();
                return;
            }
            parent.OnSelectStorage(_consumableItemDatas);
            parent.OnSelectCharacter(idCharacter);
        });
    }

    public void OnClickChangeClass() => ViewController.instance.OnSwitchView(
        new EquipClassViewParam(OwnedHeroes.Copy(idCharacter), IsAllowToSelect: true, IsEndless, GameMode: GameMode, BannedClasses: parent.BannedClasses));

    public void OnClickSelectDeck() => RunDeckCheck.ChooseDeck(idCharacter, parent.BannedClasses, IsEndless);

    /// <summary>Shows a dot if the hero's classes do not fit the equipped deck.</summary>
    public void HandleCustomDeckNoti(int id) =>
        customDeckBtn.HasNotice = customDeckBtn.On && !DataCustomDeckAPI.IsEquippedClassMatchWithEquippedCustomDeckClass(id);

    public void OnClassesChanged()
    {
        HandleCustomDeckNoti(idCharacter);
        ClassesChanged?.Invoke();
    }

    public void OnClickSkin() => ViewController.instance.OnSwitchView(new SelectSkinParam(idCharacter));

    public void OnClickMission() => ViewController.instance.OnSwitchView(new HeroQuestParam(idCharacter, this));

    public void OnClickEnhanceHero() =>
        ViewController.instance.OnSwitchView(new HeroEnhancementParam(HeroCollection.QueryDataHero(idCharacter)!, this));

    /// <summary>The host view opens the panel with this hero again, which reloads everything.</summary>
    public void OnBackFromHeroEnhance() => ViewController.instance.OnPreviousView(null,
        new HeroReturn(idCharacter, IsChanged: ViewController.instance.currentView is HeroEnhancementView page && page.IsDirty()));

    protected override void OnWake() =>
        GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.SETUP_BATTLE, OnSelectHeroHandle, parent.GetType());

    static T StartButton<T>(T button) where T : Node
    {
        button.Anchor = Anchor.BottomRight;
        button.Size = new Vector2(FactsWidth, StartHeight);
        button.Place = new Vector2(-Space.Wide, 30);
        return button;
    }

    /// <summary>Anchors a panel at an upper corner and leaves the given space at the bottom.</summary>
    static T Upright<T>(T board, Anchor corner, float bottom) where T : Node
    {
        (board.Anchor, board.AnchorMin) = (corner, new Vector2(corner.X, 0));
        (board.SizeOffset, board.Place) = (new Vector2(FactsWidth, -Top - bottom), new Vector2(corner.X > 0 ? -Space.Wide : Space.Wide, -Top));
        return board;
    }

    /// <param name="args">The mode and the hero, optionally followed by a slot and the class for it.</param>
    void OnSelectHeroHandle(List<int> args)
    {
        if (args is not [int mode, int hero, ..] || mode != (int)GameMode) return;
        if (args is [_, _, int slot, int idClass, ..] && !TryEquip(hero, slot, idClass))
            Log.Error($"A quest's link cannot put class {idClass} into slot {slot} of hero {hero}.");
        if (Active) OnShowViewWithID(hero);
        else _linkedHero = hero;
    }

    bool TryEquip(int hero, int slot, int idClass) => OwnedHeroes.Find(hero) is not null
        && new HeroClassEditor(OwnedHeroes.Copy(hero), HeroTemporaryEnhanceHandler.GetLevel(hero, IsEndless)).TryEquipLearned(slot, idClass);

    void Open()
    {
        _scenery.Show(parent.SceneryName);
        (On, _isOnShow) = (true, true);
        FillList();
        _left.SlideIn(new(-Slide, 0));
        _right.SlideIn(new(Slide, 0));
    }

    void SelectFirst()
    {
        if (_linkedHero > 0) heroSelectionUIContainer.OnSelectByID(_linkedHero);
        else heroSelectionUIContainer.OnSelectByIndex(0);
    }

    void FillList()
    {
        // Quests may have granted rewards since the collection was last loaded.
        HeroCollection.SetDirty();
        heroSelectionUIContainer.Init(GameMode, IsEndless ? EndlessEntry.DifficultyAt(parent.StartStage) : parent.StartStage, parent.ListHeroPool);
    }

    /// <summary>Starts the tutorial with a hero who has enough shards, preferably one who won the previous map or was played most.</summary>
    void RunStepTutorial()
    {
        var able = EnhanceLesson.Candidates().FindAll(ConfigCharacter.IsAllowToPlay);
        if (able.Count == 0) return;
        heroSelectionUIContainer.OnSelectByID(able.MaxBy(id => DataCampaignModeAPI.IsClearedBy(parent.StartStage - 1, id)));
        EnhanceLesson.Run(() => enhanceBtn, OnClickEnhanceHero);
    }

    void SetupSelectButton()
    {
        var hero = _currentSelect;
        _lockedStart.On = !hero.CanGo;
        _lockedStart.Caption.Text = Texts.General(hero.isUnlocked ? "start_not_in_tale" : "start_not_owned");
        GrayOutSelectButtons(_isOverweight ? 1 : 0);
        _start.Price.Init(Item.Free, parent.EntryCost, InventoryAddess.General);
        (questBtn.On, questBtn.HasNotice) = (hero.isUnlocked, hero.hasRewardToClaim);
        enhanceBtn.HasNotice = HeroCollection.enhanceSets.Contains(hero.id);
        customDeckBtn.On = hero.isUnlocked && parent.IsShowCustomDeckButton;
        SetupSuppliesButton();
        SetupSoulTree();
        SetExpandButtonGroup(customDeckBtn.On && GameMode != GameMode.Campaign);
        _pageButtons.Spacing = customDeckBtn.On || btnInventory.On ? 76 : 96;
        HandleCustomDeckNoti(hero.id);
    }

    /// <summary>Puts the buttons for quests and upgrades behind a single button, or back into the row.</summary>
    void SetExpandButtonGroup(bool isCollapse)
    {
        _group.HasNotice = questBtn.HasNotice || enhanceBtn.HasNotice;
        _group.IsNoticeOfReward = questBtn.HasNotice;
        if (_group.On == isCollapse) return;
        _group.On = isCollapse;
        var home = isCollapse ? _group.Buttons : _pageButtons;
        home.Insert(enhanceBtn, 0);
        home.Insert(questBtn, 0);
    }

    string Warning()
    {
        if (!_currentSelect.isPlayable && parent.StartStage <= LastMapOfFewHeroes) return Texts.General("require_character_campaign");
        int advised = parent.GetCurrentRecommendedLevel(Record.tier);
        return _currentSelect.isUnlocked && _currentSelect.level - 1 < advised ? Texts.General("god_enhance_too_low", advised) : "";
    }

    string WhyLocked() => _currentSelect.isUnlocked ? "require_character_campaign" : _currentSelect.WayToJoin;

    void OnFavoriteToggleChanged(bool isOn)
    {
        OwnedHeroes.SetFavorite(idCharacter, isOn);
        ViewController.RefreshHeroCollection();
        _preview.ShowFavorite(isOn);
        heroSelectionUIContainer.Refresh();
    }
}
