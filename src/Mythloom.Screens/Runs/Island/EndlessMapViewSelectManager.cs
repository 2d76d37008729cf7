using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Run;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;
using MapNodeState = Mythloom.Screens.Island.WorldMapInfomationPopupParam.MapNodeState;
using NodeMap = Mythloom.Game.Save.NodeMapGen.NodeMap;
using Point = Mythloom.Game.Save.NodeMapGen.Point;

namespace Mythloom.Screens.Island;

/// <summary>
/// The map of the island with its regions and the hero. A click on a region shows its details. With a manager the player can choose the next region,
/// otherwise the map is read-only.
/// </summary>
public sealed class EndlessMapViewSelectManager : Node, IClickHandler, IWorldMapManager
{
    /// <summary>Maximum number of seconds to wait for the island to be painted before it is shown.</summary>
    const double LongestPainting = .8;

    readonly Node _panel = new() { Size = Needlework.PanelSize, Place = new(0, -22) }, mapNodeTrans = new() { Fill = true };
    readonly MapMeshGenerator mapMesh = new();
    readonly List<WorldMapElement> mapNodes = [];
    readonly HeroToken _hero = new();
    readonly WorldMapTooltip _tooltip = new();
    readonly Tag _hint = new(size: 24, icon: MaterialIconKind.MapMarkerPath) { Anchor = Anchor.Bottom, Place = new(0, Space.Small) };
    readonly Picture _cover = new(Colour.Ink) { Fill = true, On = false };
    readonly LoopBanner _banner = new();
    readonly LoopRewardInfoPopup endlessMapRewardInfoPopup = new();
    Dictionary<Point, List<string>> _questPlaces = [];
    Graph? mapShape;
    NodeMap nodeMap = new();
    IWorldMapManager? manager;
    Region? currentRegion, _pointed;
    Vector2 _pointer;
    int loopCount;

    public EndlessMapViewSelectManager()
    {
        (Fill, Catches) = (true, true);
        Add(new Picture(MapVisualShapeParams.DeepSea) { Fill = true }, new Surface(static size => new SeaArt(size)));
        Add(_panel.With(mapMesh, mapNodeTrans, _hero, _tooltip), _hint);
        Add(new RoundButton(MaterialIconKind.TreasureChest, 32)
        {
            Name = "Loop reward", Anchor = Anchor.BottomRight, Place = new(-22, 22), Clicked = ShowLoopRewardInfo,
        });
        Add(_cover, _banner, endlessMapRewardInfoPopup);
    }

    /// <summary>Whether the banner or a region's popup is open, or the hero is moving. Clicks are ignored meanwhile.</summary>
    public bool isInspecting { get; private set; }

    public bool IsPainted => mapMesh.IsReady;

    /// <summary>In the order of the region nodes.</summary>
    public IEnumerable<WorldMapElement> Markers => mapNodes.Where(marker => marker.On);

    public void Init(Graph mapShape, NodeMap nodeMap, int loopCount)
    {
        this.mapShape = mapShape;
        this.nodeMap = nodeMap;
        this.loopCount = loopCount;
        isInspecting = false;
        _pointed = null;
        mapMesh.Triangulate(mapShape);
    }

    /// <summary>Starts painting the island as it will look when the next region is chosen, and creates one marker per frame.</summary>
    public async Task Prepare()
    {
        FindHero();
        mapMesh.Render(region => StateOf(region, IsNext(region)));
        foreach (var (i, region) in mapShape!.regions.Index())
        {
            await Wait.NextFrame.With(Token);
            if (i == mapNodes.Count) mapNodes.Add(MakeMarker());
            mapNodes[i].Init(region.node, StateOf(region, IsNext(region)), loopCount);
            Artworks.Prepare(mapNodes[i]);
        }
    }

    /// <param name="manager">Null for a read-only map.</param>
    /// <param name="callback">Called when the map is visible and accepts clicks.</param>
    public void OnShow(IWorldMapManager? manager, bool isNewLoop, Action? callback)
    {
        this.manager = manager;
        isInspecting = true;
        _tooltip.On = false;
        FindHero();
        mapMesh.Render(StateOf);
        LayOutMarkers();
        _hero.Stand(currentRegion is null ? PlaceOf(mapShape!.regions[0]) with { X = ShoreArt.LandingX } : PlaceOf(currentRegion), currentRegion is not null);
        (_hint.On, _hint.Text) = (manager is not null, Texts.General(currentRegion is null ? "island_hint_camp" : "island_hint_choose"));
        StopRoutines();
        StartRoutine(Uncover(isNewLoop, callback));
    }

    public WorldMapElement GetFirstNode() => Markers.First();

    public WorldMapElement GetLastNode() => Markers.Last();

    public Region? GetRegion(MapNode node) => mapShape?.regions.Find(region => region.node.Point == node.Point);

    public void ShowPopupSelectNode(Region region, bool isValidRegion, MapNodeState state)
    {
        (isInspecting, _tooltip.On) = (true, false);
        string? reason = region == currentRegion ? "island_here"
            : StateOf(region) == RegionState.Passed ? "island_passed"
            : StateOf(region) == RegionState.Missed ? "island_missed"
            : manager is null ? "island_preview_only" : null;
        WorldMapInfomationPopupParam param = new(region.node, state, isValidRegion ? this : null, loopCount, () => isInspecting = false, null);
        PopupController.instance.ShowPopup(param with { Reason = reason });
    }

    /// <summary>Highlights a region and draws its marker in front.</summary>
    public void OnHoverOnRegion(Region? region)
    {
        if (region == _pointed) return;
        mapMesh.HighLightRegion(_pointed = region);
        if (region is not null) mapNodes[mapShape!.regions.IndexOf(region)].Order = mapNodes.Count - 1;
    }

    public Center? CellAt(Vector2 pixels) => mapShape?.CellAt(Map.FromView(_panel.FromScreen(pixels)));

    [UnusedByGame]
    public void HideLoopRewardInfo() => endlessMapRewardInfoPopup.Close();

    public void OnClick(PointerTouch touch) => Select(RegionAt(touch.Place));

    bool IWorldMapManager.IsWalkable(bool isNextNeghbor, Point? currentPoint, Point nodePoint) =>
        manager?.IsWalkable(isNextNeghbor, currentPoint, nodePoint) == true;

    int? IWorldMapManager.GetFinalBossCurse(MapNode node) => manager?.GetFinalBossCurse(node);

    /// <summary>Receives the choice from the popup and passes it on to the manager when the hero has arrived.</summary>
    void IWorldMapManager.OnSelectMap(MapNode node)
    {
        var (target, chooser) = (GetRegion(node)!, manager!);
        (isInspecting, _hint.On) = (true, false);
        foreach (var marker in Markers) marker.SetCurrent(false);
        // There is no road from the camp and to the target of a secret gate.
        var road = mapShape!.Shapes.Roads.FirstOrDefault(road => road.From == currentRegion && road.To == target);
        var way = road is null ? [PlaceOf(target)] : RoadArt.Course(road).Select(point => new Vector2(point.X, _panel.Height - point.Y));
        _hero.Walk(way, () => chooser.OnSelectMap(node));
    }

    protected override void OnUpdate()
    {
        if (isInspecting) OnHoverOnRegion(null);
        else if (Pointer.Hit != this) OnHoverOnRegion(RegionOf(mapNodes.Find(static marker => marker.State != ControlState.Normal)));
        else if (Pointer.Place != _pointer) OnHoverOnRegion(RegionAt(_pointer = Pointer.Place));
    }

    static Vector2 PlaceOf(Region region) => Map.ToScreenPosition(region.center.point);

    Region? RegionAt(Vector2 pixels) => mapShape?.RegionOf(CellAt(pixels));

    Region? RegionOf(WorldMapElement? marker) => marker is null ? null : mapShape!.regions[mapNodes.IndexOf(marker)];

    void FindHero() => currentRegion = nodeMap.GetCurrent() is { } current ? GetRegion(current) : null;

    bool IsNext(Region region) => currentRegion?.neighbor.Contains(region) ?? region == mapShape!.regions[0];

    bool CanEnter(Region region) =>
        manager is not null && (currentRegion is null ? IsNext(region) : manager.IsWalkable(IsNext(region), currentRegion.node.Point, region.node.Point));

    RegionState StateOf(Region region) => StateOf(region, CanEnter(region));

    RegionState StateOf(Region region, bool canEnter) =>
        region == currentRegion ? RegionState.Current
        : canEnter ? RegionState.Open
        : nodeMap.path.Contains(region.node) ? RegionState.Passed
        : currentRegion is null || nodeMap.IsMapAvailable(region.node.Point) ? RegionState.Ahead
        : RegionState.Missed;

    void LayOutMarkers()
    {
        if (WorldInformation.instance is not null && WorldInformation.IsTrackingNodeDirty())
        {
            _questPlaces = WorldInformation.GetAllTrackingNode();
            WorldInformation.MarkNoDirty();
        }
        foreach (var (i, marker) in mapNodes.Use(mapShape!.regions.Count, MakeMarker))
        {
            var (region, state) = (mapShape.regions[i], StateOf(mapShape.regions[i]));
            marker.Place = PlaceOf(region);
            marker.SetTrackingQuest(state is RegionState.Missed or RegionState.Passed ? null : _questPlaces.GetValueOrDefault(region.node.Point));
            marker.Init(region.node, state, loopCount);
            if (state == RegionState.Open) marker.Order = mapNodes.Count - 1;
        }
    }

    WorldMapElement MakeMarker()
    {
        var marker = mapNodeTrans.Add(new WorldMapElement());
        marker.Clicked = () => Select(RegionOf(marker));
        marker.StateChanged += state =>
        {
            if (state == ControlState.Normal || isInspecting) _tooltip.On = false;
            else if (!_tooltip.On)
            {
                _tooltip.Init(marker.Contents);
                _tooltip.SetPivot(marker.Place, isFlipped: marker.Place.X > _panel.Width * .6f);
            }
        };
        return marker;
    }

    IEnumerator<Wait> Uncover(bool isNewLoop, Action? callback)
    {
        Tweens.Kill(_cover);
        (_cover.On, _cover.Alpha) = (true, 1);
        double latest = Clock.RealTime + LongestPainting;
        yield return Wait.Until(() => IsPainted || Clock.RealTime > latest);
        Sounds.Play("map_open");
        yield return _cover.TweenAlpha(0, Timing.Slide.Seconds).OnRealTime();
        _cover.On = false;
        if (isNewLoop) _banner.Play(NodeContents.Difficulty, Open);
        else Open();

        void Open()
        {
            isInspecting = false;
            callback?.Invoke();
        }
    }

    void Select(Region? region)
    {
        if (region is null || isInspecting) return;
        bool isBehind = manager is not null && region.node.Point.y <= currentRegion?.node.Point.y, canEnter = !isBehind && CanEnter(region);
        ShowPopupSelectNode(region, canEnter, isBehind ? MapNodeState.Passed : canEnter ? MapNodeState.CanEnter : MapNodeState.Locked);
    }

    void ShowLoopRewardInfo()
    {
        if (!isInspecting) endlessMapRewardInfoPopup.Show();
    }
}
