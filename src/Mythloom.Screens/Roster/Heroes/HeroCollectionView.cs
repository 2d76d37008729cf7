/*
 * Shows all heroes as cards in a recycling list, with sorting above and a button that enhances
 * everybody below. ShowHeroes is the central step: it hands the sort order to the shared
 * HeroCollection, fetches the list anew and has SetupCellPerRow fit the cards to the width. That
 * ends in a reload of the scroller, which gets its rows through GetNumberOfCells, GetCellViewSize
 * and GetCellView. These read datas, cellPerRow and _scale, so all three must be set before the
 * reload.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Growth;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>All available heroes. Those whose shards can be used now come first. A click opens the hero's page.</summary>
public sealed class HeroCollectionView : BaseView, IRecyclingListOwner, IViewBackCallback
{
    const int MAX_CELLS_PER_ROW = 9;

    /// <summary>Heights of the header, of the sorting above the cards, and of the button below them.</summary>
    const float Top = 80, Sorting = 90, Bottom = 170;

    /// <summary>Maximum scale of the cards when all heroes fit into one row.</summary>
    const float Nearest = 1.6f;

    readonly RecyclingList _scroller;
    readonly HeroSortingController _sorting;
    /// <summary>
    /// Holds _enhance and _nothingToEnhance in the same place; ShowHeroes turns on one of them and
    /// turns off the other.
    /// </summary>
    readonly Node _enhanceAll;
    readonly TextButton _enhance;
    readonly Button _nothingToEnhance;
    readonly Label _count;
    /// <summary>
    /// Never below 1, since the number of rows is found by dividing by it.
    /// </summary>
    int cellPerRow = 1;
    bool _isReturning;
    float _scale = 1;

    public HeroCollectionView()
    {
        openAudio = "page_turn";
        Add(new Hall());
        // The list gives up 340 of its height to the bars around it. Place shifts it by half the
        // difference between the lower and upper bars, which is 0 as long as 170 equals 80 + 90.
        Add(_scroller = new RecyclingList
        {
            Fill = true, SizeOffset = new(0, -Top - Sorting - Bottom), Place = new(0, (Bottom - Top - Sorting) / 2), Owner = this,
        });
        Add(new Border(atTop: false, static width => new ApronArt(width, Bottom, Colour.Dusk)));
        Add(_count = new Label(Theme.Type.Strong with { Size = 26 })
        {
            Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(Space.Huge, -136), Wraps = false,
        });
        Add(_sorting = new HeroSortingController(OnReload) { Anchor = Anchor.TopRight, Place = new(-Space.Huge, -110) });
        Add(_enhanceAll = new Node { Anchor = Anchor.Bottom, Size = new(460, 104), Place = new(0, 48) });
        _enhanceAll.Add(_enhance = new TextButton(Texts.General("enhance_all"), isCall: true, MaterialIconKind.ArrowUpBoldCircle)
        {
            Name = "EnhanceAll", Fill = true, Clicked = OnClickEnhanceAll,
        });
        _enhanceAll.Add(_nothingToEnhance = new DarkButton(Texts.General("enhance_all"), MaterialIconKind.ArrowUpBoldCircle,
            () => Texts.General(datas.TrueForAll(static hero => DataInventoryAPI.IsHeroReachMaxLevel(hero.record.id).IsReached)
                ? "everybody_enhanced" : "nobody_to_enhance"))
        {
            Name = "NothingToEnhance", Fill = true,
        });
        Add(new ViewHeader(OnBack) { Title = Texts.General("heroes") });
        // A new width can change the number of cards per row. While the view is inactive nothing
        // is done, because OnShowView lays the list out anyway.
        _scroller.SizeChanged += () =>
        {
            if (Active) SetupCellPerRow();
        };
    }

    public List<HeroCollectionData> datas { get; private set; } = [];

    /// <summary>
    /// Covers the rows that exist at the moment, not the whole collection; OfType also drops nulls.
    /// </summary>
    IEnumerable<HeroCollectionCellView> Rows => Enumerable.Range(0, _scroller.Count).Select(_scroller.RowAt).OfType<HeroCollectionCellView>();

    IEnumerable<HeroCollectionElement> Cards => Rows.SelectMany(static row => row.Elements);

    public override void OnAwake() => GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.CHOICE_HERO_ENHANCE, OnChoiceHeroEnhanceHandle);

    /// <summary>
    /// OnSetup and OnComeBack leave word for OnShowView, which plays the entry animation only after
    /// OnSetup.
    /// </summary>
    public override void OnSetup() => _isReturning = false;

    /// <summary>The heroes then appear without an animation.</summary>
    public override void OnComeBack() => _isReturning = true;

    public override void OnShowView(Action? callBack)
    {
        _enhanceAll.On = TutorialManager.CheckFinishedState(DataTutorials.KEY_TUT_CLASS);
        if (_isReturning) ShowHeroes();
        else OnReload();
        if (!_isReturning) FormerView.FadeOver(this);
        callBack?.Invoke();
        // Has to follow the loading of datas. The candidates keep their order, those without a
        // hero in the list become null and are skipped, and the first one left is the pupil. His
        // card is looked up by a function, not passed directly, because rows are reused and
        // another card may show him later.
        if (EnhanceLesson.Candidates().ConvertAll(id => datas.Find(hero => hero.record.id == id)).Find(static hero => hero is not null) is { } pupil)
            EnhanceLesson.Run(() => Cards.FirstOrDefault(card => card.CharacterID == pupil.record.id), () => Open(pupil));
    }

    public override void OnBack() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);

    public void OnBackFromHeroEnhance() => ViewController.instance.OnPreviousView();

    /// <summary>Reloads the heroes and plays the entry animation of their rows.</summary>
    public void OnReload()
    {
        // Comes first because the reload inside it brings up the rows that are then animated.
        ShowHeroes();
        foreach (var (i, row) in Rows.Index()) row.Show(isAnimated: true, i);
    }

    /// <summary>Uses the shards of all heroes.</summary>
    public void OnClickEnhanceAll()
    {
        // Must be read before the shards are spent, as afterwards the collection tells who can
        // grow next, not who has just grown.
        var grown = HeroCollection.enhanceSets;
        if (grown.Count == 0) return;
        DataInventoryAPI.EnhanceAllHero();
        ShowHeroes();
        // Runs after ShowHeroes, so the effect plays on cards that already show the new level.
        // Heroes outside the existing rows are enhanced without an effect.
        foreach (var card in Cards.Where(card => grown.Contains(card.CharacterID))) card.ShowEffectEnhance();
        AudioController.instance.PlayAudioCueSO("SFX_EPIC");
    }

    /// <summary>
    /// An empty list gives the id 0. If no hero is found for the id, the first hero is opened
    /// instead.
    /// </summary>
    public void OnChoiceHeroEnhanceHandle(List<int> args) =>
        Open(HeroCollection.QueryDataHero(args.FirstOrDefault()) ?? HeroCollection.QueryDataHero(OwnedHeroes.FirstHero)!);

    /// <summary>
    /// Rounds up: 10 heroes at 4 per row give 13 / 4 = 3 rows, and no heroes give 0.
    /// </summary>
    public int GetNumberOfCells(RecyclingList scroller) => (datas.Count + cellPerRow - 1) / cellPerRow;

    /// <summary>
    /// A single row takes the full height of the list, which leaves room for its enlarged cards.
    /// </summary>
    public float GetCellViewSize(RecyclingList scroller, int dataIndex) =>
        datas.Count <= cellPerRow ? scroller.Height : HeroCollectionCellView.RowHeight;

    public CellView GetCellView(RecyclingList scroller, int dataIndex, int cellIndex)
    {
        var row = scroller.Take(() => new HeroCollectionCellView(Open));
        row.SetData(datas, dataIndex * cellPerRow, cellPerRow, _scale);
        // Rows that come up while scrolling appear at once; OnReload animates them separately.
        row.Show(isAnimated: false);
        return row;
    }

    void Open(HeroCollectionData hero) => ViewController.instance.OnSwitchView(new HeroEnhancementParam(hero, this));

    void ShowHeroes()
    {
        // The sort order must be set before the collection is marked dirty and read again, or the
        // list would come in the former order.
        HeroCollection.sortType = _sorting.sortType;
        HeroCollection.SetDirty();
        datas = HeroCollection.datas;
        _count.Text = Texts.General("heroes_won", datas.Count(static hero => hero.isUnlocked), datas.Count);
        (_enhance.On, _nothingToEnhance.On) = (HeroCollection.isEnhance, !HeroCollection.isEnhance);
        SetupCellPerRow();
    }

    void SetupCellPerRow()
    {
        // Number of unscaled cards that fit between the side margins, with its fraction kept for
        // the scale.
        float fitting = (_scroller.Width - 2 * Space.Huge) / HeroCollectionCellView.CELL_WIDTH;
        // The inner minimum is 0 without heroes, which the lower limit raises to 1.
        cellPerRow = Math.Clamp(Math.Min((int)fitting, datas.Count), 1, MAX_CELLS_PER_ROW);
        // Cards grow only if everybody fits into one row. With a fitting of 7.5, 20 heroes get 7
        // per row at scale 1, 5 heroes get one row at 7.5 / 5 = 1.5, and 3 heroes would get 2.5
        // but stop at 1.6.
        _scale = datas.Count <= cellPerRow ? Math.Min(Nearest, fitting / cellPerRow) : 1;
        _scroller.Reload();
    }
}
