using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>
/// Selects the class for a slot, and lets the player unlock and upgrade classes. It does not modify the hero itself; its owner does, and the list is
/// then updated from the hero's record.
/// </summary>
public sealed class SelectClassPopup : PanelPopup, ISelectClass
{
    const float ListWidth = 2 * ClassSelectionUIElement.ElementWidth + 4 * Space.Large + Space.Small, Top = 70, FilterSide = 64, Unchosen = .55f;

    /// <summary>How many classes the list shows without scrolling, and how many more are built in each further frame.</summary>
    const int ClassesInSight = 8, ClassesPerFrame = 4;

    readonly Grid _grid = new(new(ClassSelectionUIElement.ElementWidth, ClassSelectionUIElement.ElementHeight))
    {
        Columns = 2, Spacing = new(Space.Wide), Padding = new(Space.Wide, Space.Wide),
    };

    readonly ScrollArea _scroll;
    readonly Row _filterRow = new() { Anchor = Anchor.TopLeft, Place = new(54, -Top), Spacing = Space.Large };
    readonly Dictionary<int, Cell> _filters = [];
    readonly List<ClassSelectionUIElement> _elements = [];
    readonly ClassInformation _information;
    readonly LocalLabel _noClass = new(Theme.Type.Body with { Size = 28, Colour = Colour.Muted }, new(GameConfig.GENERAL_LOCALIZE_TABLE, "empty_class_slot"))
    {
        Place = new(ListWidth / 2, 80), Wraps = false,
    };
    ChooseClassPopupParam _param = null!;

    /// <summary>Root ids in the order of the list, which stays the same when classes are upgraded.</summary>
    List<int> _roots = [];

    /// <summary>How many of <see cref="_roots"/> have their element.</summary>
    int _shown;

    /// <summary>The colour of the selected filter; null until one is selected.</summary>
    int? _colour;

    public SelectClassPopup() : base(new(1620, 964), "select_main_class", closesBeside: true)
    {
        Panel.Place = new(0, -20);
        Panel.Add(_filterRow, _scroll = new ScrollArea(_grid) { Anchor = Anchor.BottomLeft, Place = new(30, 24), Size = new(ListWidth, 796) });
        Panel.Add(new Picture(Colour.Brass.Fade(.35f)) { Anchor = Anchor.Left, Place = new(ListWidth + 34, -14), Size = new(2, 824) });
        Panel.Add(_information = new ClassInformation(this) { Anchor = Anchor.TopRight, Place = new(-50, -Top) }, _noClass);
    }

    /// <summary>Root id of the selected class, or -1.</summary>
    public int CurrentClassID { get; private set; } = -1;

    public PlayerHeroData HeroData => _param.heroData;

    public int SlotIndex => _param.index;

    public GameMode GameMode => _param.gameMode;

    static IEnumerable<ConfigInitCardDeckRecord> Classes => ConfigController.ConfigInitCardDeck.Records.Where(static record => record.Level == 1);

    /// <summary>Lets a tutorial point at the button, like <see cref="UpgradeButtonObject"/>.</summary>
    public Node ChangeButtonObject => _information.ChangeButton;

    public Node UpgradeButtonObject => _information.UpgradeButton;

    public override void OnSetup(IPopupParam? param)
    {
        _param = (ChooseClassPopupParam)param!;
        _param.manager.CacheSelectClassSlot = SlotIndex;
        if (_filters.Count == 0) AddFilters();
        _information.OnHide();
        CurrentClassID = RootInSlot();
        _colour = null;
        SelectFilter(0);
    }

    public override void OnHidePopup(Action callback)
    {
        _param.manager.CacheSelectClassSlot = -1;
        base.OnHidePopup(callback);
    }

    /// <param name="colour">0 for all colours.</param>
    public void SelectFilter(int colour)
    {
        if (colour == _colour) return;
        _colour = colour;
        foreach (var (key, filter) in _filters) (filter.IsLit, filter.Alpha) = (key == colour, key == colour ? 1 : Unchosen);
        _roots = Sorted(Classes.Select(static record => record.id).Where(root => colour == 0 || ConfigInitCardDeckRecord.ColourOf(root) == colour));
        _shown = Math.Max(_elements.Count, Math.Max(ClassesInSight, _roots.IndexOf(CurrentClassID) + 1));
        ShowClasses();
        foreach (var (i, element) in _elements.Index()) element.Arrive(i);
        _scroll.NormalizedPosition = new(0, 1);
    }

    public void OnSelect(ClassSelectionUIElement element, ConfigInitCardDeckRecord recordData)
    {
        CurrentClassID = element.RootClassID;
        ShowClasses();
    }

    public void OnSelectUpgrade(ConfigInitCardDeckRecord record)
    {
        CurrentClassID = record.RootId;
        ShowClasses();
        PopupController.instance.ShowPopup(new ClassInformationPopupParam(record, ClassSelectionUIElement.State.Normal, this));
    }

    public bool OnChangeClass(ConfigInitCardDeckRecord recordData) => ShownIf(_param.manager.OnEquippedClassToSlot(SlotIndex, recordData.id));

    public bool OnSwap(int toIndex, int swappedID) => ShownIf(_param.manager.OnSwap(toIndex, swappedID));

    public void OnUnEquipped(ConfigInitCardDeckRecord record) => SetHero(_param.manager.OnUnEquipped(record));

    public void OnUnlockClass(int idUnlock)
    {
        _param.heroData = _param.manager.OnUnlockClass(idUnlock);
        _roots = Sorted(_roots);
        ShowClasses();
    }

    public void OnUpgrade(ConfigInitCardDeckRecord record) => SetHero(_param.manager.OnUpgrade(record));

    public void OnReset(ConfigInitCardDeckRecord record) => SetHero(_param.manager.OnReset(record));

    /// <summary>Called when the owner has changed the hero after the player's confirmation.</summary>
    public void OnReload()
    {
        if (RootInSlot() > 0) CurrentClassID = RootInSlot();
        ShowClasses();
    }

    /// <summary>The element with this record; null if the filter hides it.</summary>
    public ClassSelectionUIElement? GetElement(int recordID)
    {
        ShowMore(_roots.Count);
        return _elements.Find(element => element.On && element.Data.id == recordID);
    }

    public bool IsClassBanned(ConfigInitCardDeckRecord rc) => _param.bannedClasses?.Contains(rc.RootId) == true;

    protected override void OnUpdate() => ShowMore(ClassesPerFrame);

    protected override void WriteTexts() => Panel.Title = Texts.General(SlotIndex == 0 ? "select_main_class" : "select_sub_class");

    /// <summary>Leaves out colours without classes.</summary>
    void AddFilters()
    {
        foreach (int colour in Classes.Select(static record => ConfigInitCardDeckRecord.ColourOf(record.id)).Append(0).Distinct().Order())
        {
            _filters[colour] = _filterRow.Add(new Cell(FilterSide) { Name = $"Filter{colour}", ClickSound = "tab", Clicked = () => SelectFilter(colour) });
            _filters[colour].Show(ResourceLoader.instance.GetClassFilterOption(colour, isSelected: true), rarity: -1);
        }
    }

    int RootInSlot() => HeroData.currentEquipedClass[SlotIndex] is > 0 and var id ? ClassBooks.Record(id).RootId : -1;

    ConfigInitCardDeckRecord CurrentLevelOf(int root) => ClassBooks.Record(HeroData.currentClassLevelID.GetValueOrDefault(StringUtility.ToKey(root), root));

    List<int> Sorted(IEnumerable<int> roots)
    {
        var advised = ConfigController.ConfigCharacter.GetRecordByKeySearch(HeroData.id)!.recommendClass;
        return [.. roots.Select(CurrentLevelOf)
            .OrderByDescending(record => HeroData.GetSlotDeckByID(record.id) >= 0)
            .ThenByDescending(IsUnlocked)
            .ThenByDescending(record => !IsUnlocked(record) && record.CanPay(isLocked: true))
            .ThenByDescending(record => HeroData.GetSlotDeckByID(record.id) == SlotIndex)
            .ThenByDescending(record => advised.Contains(record.RootId))
            .ThenByDescending(static record => record.sortIndex)
            .Select(static record => record.RootId)];

        bool IsUnlocked(ConfigInitCardDeckRecord record) => HeroData.listUnlockedClasses.Contains(record.id);
    }

    void SetHero(PlayerHeroData hero)
    {
        _param.heroData = hero;
        ShowClasses();
    }

    bool ShownIf(bool isChanged)
    {
        if (isChanged) ShowClasses();
        return isChanged;
    }

    void ShowMore(int classes)
    {
        if (_shown >= _roots.Count) return;
        int first = _shown;
        _shown += classes;
        ShowClasses(first);
    }

    /// <summary>The selected class keeps its details while a filter hides it in the list.</summary>
    void ShowInformation(ConfigInitCardDeckRecord selected) =>
        _information.OnShow(selected, isLocked: !HeroData.listUnlockedClasses.Contains(selected.id), IsClassBanned(selected));

    /// <param name="first">The classes before this one have not changed.</param>
    void ShowClasses(int first = 0)
    {
        foreach (var (i, element) in _elements.Use(Math.Min(_shown, _roots.Count), () => _grid.Add(new ClassSelectionUIElement(this))).Skip(first))
        {
            var record = CurrentLevelOf(_roots[i]);
            element.SetData(HeroData, record, SlotIndex, IsClassBanned(record));
            element.IsSelected = record.RootId == CurrentClassID;
        }
        _noClass.On = CurrentClassID < 1;
        if (first == 0 && CurrentClassID > 0) ShowInformation(CurrentLevelOf(CurrentClassID));
    }
}
