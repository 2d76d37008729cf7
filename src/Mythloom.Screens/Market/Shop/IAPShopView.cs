using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Shops;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.TradeHall;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shop;

/// <param name="Search">The page to open.</param>
public sealed record IAPShopParam(IShopSearch Search) : ViewParam<IAPShopParam>(ViewIndex.IAPShopView)
{
    /// <param name="tab">The key of the page.</param>
    public IAPShopParam(string tab) : this(new SkinIndex(tab)) { }

    /// <summary>The skin that the player looked at, when returning from its preview.</summary>
    public int? SkinPosition { get; init; }

    /// <summary>The key of the dungeon pack to highlight.</summary>
    public string? DungeonPack { get; init; }

    /// <summary>Passed to the view that it is for, if the way back leads there.</summary>
    public ViewParam? Return { get; init; }
}

/// <summary>The shop. Its pages have tabs in three groups: new ones first, sold-out ones last.</summary>
public sealed class IAPShopView : FadingView, IViewWith<IAPShopParam>
{
    /// <summary>Positions of pages that open when the player comes from a certain view.</summary>
    public const int SkinPage = 0, EnergyPage = 5;

    const int NewGroup = 0, PlainGroup = 1, OutOfStockGroup = 2;

    /// <summary>Leaves enough space for all tabs.</summary>
    const float AnansiScale = .43f;

    static readonly string[] GroupKeys = ["shop_group_new", "shop_group_plain", "out_of_stock"];

    /// <summary>Other screens refer to these positions, so new pages must be added at the end.</summary>
    readonly ShopPackcontainer[] shopContainer =
    [
        new IAPSkinPackageShop(), new IAPCardSpiritShop(), new PassTab("growth_fund", MaterialIconKind.Sprout, new IAPShopGrowthPass()),
        new PassTab("endless_pass", MaterialIconKind.TicketConfirmation, new IAPEndlessPassShopContainer()),
        new PassTab("dungeon_pass", MaterialIconKind.Stairs, new IAPDungeonPassContainer()), new IAPEnergyPackageShop(), new IAPDungeonPackContainer(),
        new IAPShopChainDeal(), new IAPShopQuarryChainDeal(),
    ];
    readonly IAPShopToggle[] iapToggles;
    readonly Tag[] tagGO = [.. GroupKeys.Select(static _ => new Tag("", Theme.Type.Smallest))];
    readonly Column toggleLayoutGroup = new() { Spacing = Space.Hair, Align = Anchor.Top, Padding = new(0, 0, Space.Medium, 0) };
    readonly ScrollArea _tabScroll;
    readonly ShopScene _scene;

    /// <summary>
    /// The pages of each group in the order of their tabs. A tab that is no longer new stays until the shop is opened again, so that no tab moves away
    /// from the pointer.
    /// </summary>
    readonly List<ShopPackcontainer>[] _groups = [.. GroupKeys.Select(static _ => new List<ShopPackcontainer>())];

    /// <summary>Positions moved to the sold-out group by <see cref="CloseTab"/>.</summary>
    readonly HashSet<int> _closed = [];

    /// <summary>What the previous view gets when the player returns.</summary>
    ViewParam? _return;

    public IAPShopView() : base(darkness: 0)
    {
        openAudio = "hand_bell";
        Add(_scene = new(AnansiScale, OnClickHide));
        ToggleGroup group = new();
        iapToggles = [.. shopContainer.Select(static page => new IAPShopToggle(page))];
        foreach (var (i, page) in shopContainer.Index())
        {
            _scene.Table.Add(page).Initialize(this, i);
            toggleLayoutGroup.Add(iapToggles[i]).Group = group;
            iapToggles[i].Changed = isOn =>
            {
                if (isOn) OnSwapTab(i);
            };
        }
        foreach (var tag in tagGO) toggleLayoutGroup.Add(tag);
        _scene.TabArea.Add(_tabScroll = new(toggleLayoutGroup)
        {
            Fill = true, SizeOffset = new(0, -ShopScene.TableFoot), Place = new(0, ShopScene.TableFoot / 2),
        });
    }

    /// <summary>The visible page.</summary>
    public ShopPackcontainer? Current { get; private set; }

    /// <summary>The data with which the shop was last opened.</summary>
    public IAPShopParam? CachedParams { get; private set; }

    IEnumerable<ShopPackcontainer> OpenPages => shopContainer.Where(static page => page.IsOpen());

    public override void OnSetup() => Open(null);

    public void OnSetup(IAPShopParam param) => Open(param);

    void Open(IAPShopParam? param)
    {
        (CachedParams, _scene.Title) = (param, Texts.General("shop"));
        // The preview of a skin returns with the skin's position, which does not change where the player came from.
        if (param?.SkinPosition is null) _return = param?.Return;
        int first = InitializeToggleIndex();
        var views = ViewController.instance;
        object? search = param is not null ? param.Search : views.HasPreviousView ? views.PreviousView : null;
        bool isFound = search is IShopSeachByData byKey
            ? GoDirectToShopKey(byKey.Key)
            : search is IShopSeachByIndex byPlace && GoDirectToShopIndex(byPlace.Index);
        if (!isFound) iapToggles[first].Force(true);
        toggleLayoutGroup.Rebuild();
        if (Current is { } shown) _tabScroll.FocusOnItem(iapToggles[shown.index]);
    }

    public override void OnBack() => OnClickHide();

    public void OnClickHide()
    {
        var views = ViewController.instance;
        if (!views.HasPreviousView) views.OnSwitchView(ViewIndex.HomeView);
        else if (_return?.View == views.PreviousView.index) views.OnPreviousView(null, _return);
        else views.OnPreviousView();
    }

    /// <summary>Returns false if no available page matches the key.</summary>
    public bool GoDirectToShopKey(object key)
    {
        if (OpenPages.FirstOrDefault(page => page.IsEqual(key)) is not { } found) return false;
        iapToggles[found.index].Force(true);
        return true;
    }

    /// <summary>Shows all tabs, even those of locked features. Returns false if there is no available page at the position.</summary>
    public bool GoDirectToShopIndex(int position)
    {
        if (shopContainer.ElementAtOrDefault(position)?.IsOpen() != true) return false;
        foreach (var tab in iapToggles) tab.On = true;
        ArrangeTabs();
        iapToggles[position].Force(true);
        return true;
    }

    /// <summary>Moves a tab to the end if it has been sold out, and back if it has been restocked.</summary>
    public void UpdateTab(int position)
    {
        _closed.Remove(position);
        MoveTab(shopContainer[position]);
    }

    /// <summary>Moves the tab that matches the key to the sold-out group.</summary>
    [UnusedByGame]
    public void CloseTab(IShopSeachByData byData)
    {
        if (Array.Find(shopContainer, page => page.IsEqual(byData.Key)) is not { } page) return;
        _closed.Add(page.index);
        MoveTab(page);
    }

    public void ForceUpdateToggleState(int position, ShopTabState state) => iapToggles[position].CheckState(state);

    /// <summary>Shows a dot on the home screen if an available page was never opened.</summary>
    public void RaiseNewsBadge() => DataNotiTrigger.TriggerEventData(NotiType.IAPPackNoti, OpenPages.Any(page => GroupOf(page) == NewGroup));

    protected override void OnEnabled() => QuestnAchievementController.OnResetDataDailyEvent += UpdateDots;

    protected override void OnDisabled()
    {
        QuestnAchievementController.OnResetDataDailyEvent -= UpdateDots;
        Current?.On = false;
        Current = null;
    }

    int GroupOf(ShopPackcontainer page) =>
        page.IsOutOfStock() || _closed.Contains(page.index) ? OutOfStockGroup : page.FeaturingState() == ShopTabState.New ? NewGroup : PlainGroup;

    /// <summary>Sorts the tabs into their groups, shows those of the available pages, and returns the position of the first one.</summary>
    int InitializeToggleIndex()
    {
        var groups = shopContainer.OrderByDescending(static page => page.FeaturingState()).ToLookup(GroupOf);
        foreach (var (group, pages) in _groups.Index())
        {
            pages.Clear();
            pages.AddRange(groups[group]);
        }
        foreach (var page in shopContainer) iapToggles[page.index].On = page.IsOpen();
        ArrangeTabs();
        return _groups.SelectMany(static pages => pages).First(static page => page.IsOpen()).index;
    }

    void MoveTab(ShopPackcontainer page)
    {
        int group = GroupOf(page);
        var old = _groups.FirstOrDefault(pages => pages.Contains(page));
        bool wasSoldOut = old == _groups[OutOfStockGroup], isSoldOut = group == OutOfStockGroup;
        if (old is null || wasSoldOut != isSoldOut)
        {
            old?.Remove(page);
            _groups[group].Add(page);
        }
        iapToggles[page.index].On = page.IsOpen();
        ArrangeTabs();
    }

    void ArrangeTabs()
    {
        foreach (var (i, tab) in iapToggles.Index()) tab.Caption = Texts.General($"shop_tab_{shopContainer[i].Name}");
        foreach (var (group, tag) in tagGO.Index())
        {
            tag.On = _groups[group].Exists(page => iapToggles[page.index].On);
            tag.Text = Texts.General(GroupKeys[group]);
            tag.Order = int.MaxValue;
            foreach (var page in _groups[group]) iapToggles[page.index].Order = int.MaxValue;
        }
        UpdateDots();
    }

    void UpdateDots()
    {
        foreach (var page in shopContainer) ForceUpdateToggleState(page.index, page.FeaturingState());
        RaiseNewsBadge();
    }

    void OnSwapTab(int position)
    {
        TooltipSystem.HideOpen();
        Current?.On = false;
        Current = shopContainer[position];
        _scene.SetCost(Current.Purses, Current.GetMore);
        _scene.Say($"anansi_{Current.Name}");
        Current.On = true;
        Current.OnShow();
        UpdateDots();
    }
}
