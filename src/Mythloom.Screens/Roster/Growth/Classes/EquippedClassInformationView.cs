using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The three class slots of a hero with their passives, starting cards, and the cards that can be found during a run.</summary>
public sealed class EquippedClassInformationView : GrowthView, IViewWith<EquipClassViewParam>
{
    const float SlotScale = 1.4f, PassiveWidth = 490, PassiveHeight = 144, HeroScale = .68f, HeroX = 236;

    readonly Panel _board = new("") { Place = new(0, -62), Size = new(1760, 900) };
    readonly HeroClassContainer deckPreview = new(460)
    {
        Anchor = Anchor.TopLeft, Place = new(44, -110), Scale = new(SlotScale), ExplainsLock = true, GuardsDungeonDecksOnly = true,
    };
    readonly ClassCards _cards = new(1330, .84f) { Anchor = Anchor.BottomRight, Place = new(-Space.Huge, 44) };
    readonly Figure _hero = new() { Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom, Place = new(HeroX, 56), Scale = new(HeroScale), Blocks = false };
    readonly BasicDeckElementUI _basicDeck = new() { Anchor = Anchor.TopLeft, Place = new(236, -352) };
    readonly ClassPassiveInformationElement[] _passives = new ClassPassiveInformationElement[GameConfig.MAX_CLASS_COUNT + 1];
    EquipClassViewParam _param = null!;
    int[] cachedEquippedClass = [];

    public EquippedClassInformationView()
    {
        deckPreview.Changed = Refresh;
        var grid = new Grid(new(PassiveWidth, PassiveHeight))
        {
            Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(336, -216), Columns = 2, Spacing = new(Space.Large),
        };
        for (int i = 0; i < _passives.Length; i++) _passives[i] = grid.Add(new ClassPassiveInformationElement(new(PassiveWidth, PassiveHeight)));
        Page.Add(new Hall(), _board.With(
            new FootShadow { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre, Place = _hero.Place, Scale = new(HeroScale) }, _hero,
            deckPreview, grid, _cards, _basicDeck));
        AddHelp("class_help");
    }

    /// <summary>The view is skipped when going back, because only popups are opened from here.</summary>
    public override bool IsIgnoreByStack => true;

    public Node CardArea => _cards;

    /// <summary>Read-only classes may be those of a stored run, so they are not read from the save.</summary>
    PlayerHeroData Hero => _param.IsAllowToSelect ? OwnedHeroes.Find(_param.HeroData.id)! : _param.HeroData;

    /// <summary>The level that determines which slots are unlocked.</summary>
    int Level => _param.IsAllowToApplyTempLevel ? HeroTemporaryEnhanceHandler.GetLevel(Hero.id, true) : Hero.level;

    /// <summary>Shows classes read-only. During a run, where menu views cannot be opened, a popup lists their passives instead.</summary>
    public static void ShowToLookAt(PlayerHeroData hero)
    {
        var popups = PopupController.instance;
        if (GameManager.CurrentGameMode != GameMode.None)
        {
            popups.ShowPopup(new MirageEquippedClassesInformationPopup.Param(hero.currentEquipedClass));
            return;
        }
        ViewController.instance.OnSwitchView(new EquipClassViewParam(hero, IsAllowToSelect: false));
        popups.HidePopup(PopupIndex.PlayerInfomationPopup);
    }

    public void OnSetup(EquipClassViewParam param)
    {
        _param = param;
        cachedEquippedClass = [.. Hero.currentEquipedClass];
        (Title, _board.Title) = (Texts.General("classes"), CharacterNameLocalizer.GetCharacterNameLocalized(Hero.id));
        deckPreview.Init(Hero, _param.IsAllowToSelect, Level, _param.BannedClasses, _param.GameMode);
        _hero.Clear();
        if (_hero.SetupGraphic(DataAPIController.GetEquippedSkinId(Hero.id))) _hero.Puppet!.PrepareIdle(HeroScale);
        _board.Arrive();
        foreach (var (i, passive) in _passives.Index()) passive.Arrive(2 * i);
    }

    public override void OnShowView(Action? callBack)
    {
        base.OnShowView(callBack);
        if (_param.CacheSelectClassSlot >= 0) deckPreview.OnSelectClassSlot(_param.CacheSelectClassSlot);
    }

    public override void OnBack() =>
        ViewController.instance.OnPreviousView(null, new HeroReturn(Hero.id, !cachedEquippedClass.SequenceEqual(Hero.currentEquipedClass)));

    public Button Slot(int index) => deckPreview[index];

    public Node MainClassArea => _passives[0];

    /// <summary>The main class uses the first two elements.</summary>
    public Node SubClassArea => _passives[2];

    public void ShowCardsToFind() => _cards.ShowPool();

    void Refresh()
    {
        List<ConfigInitCardDeckRecord> classes = [.. Hero.GetAvailableClass(Level).Where(ConfigInitCardDeckRecord.IsValid).Select(ClassBooks.Record)];
        bool hasMain = ConfigInitCardDeckRecord.IsValid(Hero.MainClass);
        _cards.Show(hasMain ? classes[0].baseCard : [], [.. classes.SelectMany(static record => record.initCardPool).Distinct()]);
        _basicDeck.Init(Hero.MainClass);
        // The main class has both of its passives.
        _passives[0].Init(Hero.MainClass, isMainClass: true);
        for (int i = 1; i < _passives.Length; i++) _passives[i].Init(i <= classes.Count ? classes[i - 1].id : -1, isMainClass: false);
    }
}
