using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Island;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using Mythloom.Tests.Config;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;
using Node = Mythloom.Engine.Node;

namespace Mythloom.Tests.Screens;

public sealed class IslandScreenTests : IDisposable
{
    readonly StartedGame _game = new();

    public IslandScreenTests() => _game.EnterHome();

    Headless Stage => _game.Stage;

    static EndlessMapData Stored => DataAPIController.GetData<EndlessMapData>(DataPath.CURRENT_ENDLESS_MAP_DATA);

    static WorldMapInfomationPopup? Popup => InSight.Seen<WorldMapInfomationPopup>().SingleOrDefault();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_loop_is_entered_at_the_camp_only_and_can_be_looked_at_on_the_way()
    {
        IslandOnScreen.StartEndlessRun();
        var island = Stage.AwaitIsland();
        Stage.Picture("island-new");
        Assert.Same(island.GetFirstNode(), Assert.Single(island.Markers, marker => marker.RegionState == RegionState.Open));
        Assert.All(island.Markers.Skip(1), marker => Assert.False(CanTravelTo(marker)));

        Stage.Tap(island.GetFirstNode());
        Stage.Run(.4);
        var popup = Popup!;
        Stage.Tap("Travel");
        popup.OnClickAdventure();
        var token = InSight.Seen<HeroToken>().Single();
        float ship = token.Place.X;
        Stage.Run(.4);
        Assert.InRange(token.Place.X, ship + 1, island.GetFirstNode().Place.X - 1);
        Stage.RunUntil(() => !island.Active);
        _game.AwaitChoice();
        Assert.Single(Stored.nodeMap!.path);

        Stage.Tap("Map");
        Stage.Run(1);
        var preview = InSight.Seen<WorldMapPreviewPopup>().Single().Island;
        Stage.Picture("island-preview");
        Assert.Equal(RegionState.Current, preview.GetFirstNode().RegionState);
        Assert.False(CanTravelTo(preview.Markers.ElementAt(1)));
        Stage.Escape(.4);
        Assert.False(preview.Active);
        Assert.Equal(ViewIndex.StageEventSelectingView, IngameViewUIManager.instance.currentViewIndex);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_run_left_on_the_map_returns_to_the_same_island_where_only_linked_regions_are_open()
    {
        var (island, map) = BeginAfter(regions: 3);
        Stage.Picture("island-on-the-way");
        var places = island.Markers.Select(marker => marker.Place).ToList();
        // The choice of a region only counts when the hero has arrived there.
        Stage.Tap(island.Markers.First(marker => marker.RegionState == RegionState.Open));
        Stage.Run(.4);
        Stage.Tap("Travel");
        Stage.Run(.2);

        _game.Restart();
        _game.EnterHome();
        GameManager.StartEndlessMode();
        island = Stage.AwaitIsland();

        Assert.Equal(places, island.Markers.Select(marker => marker.Place));
        var points = island.Markers.ToLookup(marker => marker.RegionState, marker => marker.node.Point);
        Assert.Equal(map.path[..^1].Select(node => node.Point), points[RegionState.Passed]);
        Assert.Equal(map.path[^1].Point, Assert.Single(points[RegionState.Current]));
        Assert.Equal(map.path[^1].Outgoing.ToHashSet(), points[RegionState.Open].ToHashSet());
        Assert.All(points[RegionState.Ahead], point => Assert.True(map.IsMapAvailable(point)));
        Assert.All(points[RegionState.Missed], point => Assert.False(map.IsMapAvailable(point)));
        Assert.All(island.Markers, marker => Assert.Equal(marker.RegionState == RegionState.Open, CanTravelTo(marker)));

        var next = island.Markers.Last(marker => marker.RegionState == RegionState.Open);
        Stage.TravelTo(next);
        Assert.Equal(next.node.Point, Stored.nodeMap!.GetCurrent()!.Point);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_press_on_land_opens_what_its_region_holds_and_one_on_the_sea_opens_nothing()
    {
        var (island, _) = BeginAfter(regions: 1);
        var graph = RunScene.Current!.Ui.Island!.Graph;
        var (region, marker) = (graph.regions[^2], island.Markers.SkipLast(1).Last());
        Stage.Tap(new Vector2(960, 90));
        Stage.Tap(new Vector2(30, 200));
        Stage.Run(.4);
        Assert.Null(Popup);

        Stage.RestOn(marker, .6);
        var tooltip = InSight.Seen<WorldMapTooltip>().Single();
        Assert.Equal(marker.Contents.Enemies.Count, InSight.Seen<CharacterInfoUIElement>(tooltip).Count());
        var hint = InSight.Seen<Tag>().Single(static tag => tag.Text == Texts.General("island_hint_choose"));
        Assert.True(tooltip.ScreenCorners.Item1.Y > hint.ScreenCorners.Item3.Y);
        var cell = region.land.MaxBy(cell => Math.Min(14, graph.regions.Min(other => Vector2.Distance(other.center.point, cell.point))))!;
        Stage.Tap(marker.Parent!.ToScreen(Map.ToScreenPosition(cell.point) - marker.Parent.Size / 2));
        Stage.Run(.4);
        Stage.Picture("island-region");

        var row = ConfigController.ConfigMap.GetRecordByKeySearch(region.node.IdNode)!;
        var pools = ConfigController.ConfigMapPools.GetRecordByKeySearch(row.id)!;
        Assert.Contains(LocalizeUtility.MapName(row.id), InSight.Words(Popup));
        Assert.Equal($"Foe {region.node.BlueprintID}", InSight.Seen<CharacterInfoUIElement>(Popup).First().Name);
        Assert.Equal(row.mapCurse.Count, InSight.Seen<PassiveInfoUIElement>(Popup).Count());
        Assert.Equal(row.classCurrencyDropable.Count(drop => drop.id > 0), InSight.Seen<ClassCurrencyDropUIElement>(Popup).Count());
        Assert.Equal(ConfigController.ConfigCardReward.GetRecordByKeySearch(pools.idCardPool)!.cardPool.Count, InSight.Seen<CircleCard>(Popup).Count());
        Stage.Tap($"Foe {region.node.BlueprintID}");
        Stage.Run(.4);
        Assert.True(PopupController.instance.IsActive(PopupIndex.PlayerInfomationPopup));
        var passives = ConfigController.ConfigMonsterData.GetRecordByKeySearch(region.node.BlueprintID)!.passives;
        Assert.Equal(passives.Count == 0, InSight.Words().Contains(Texts.General("no_passives")));
        Stage.Picture("island-foe");
        Assert.True(int.Parse(InSight.Seen<PlayerInfomationUI>().Single().Readings.ElementAt(3)) > 0);
        Close();
        Close();

        Stage.Tap(island.GetLastNode());
        Stage.Run(.4);
        Stage.Picture("island-goal");
        Assert.Equal(NodeContents.Difficulty.mapBossPhases.Count, InSight.Seen<CharacterInfoUIElement>(Popup).Count());
        Assert.DoesNotContain(Texts.General("island_cards"), InSight.Words(Popup));
        Close();

        Stage.Tap("Loop reward");
        Stage.Run(.4);
        Stage.Picture("island-reward");
        Assert.Single(InSight.Seen<LoopRewardInfoPopup>());
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_manager_may_open_far_regions_and_quests_mark_where_they_can_be_served()
    {
        var (island, map) = BeginAfter(regions: 1);
        var far = map.nodes[4][0];
        int boss = CharacterInfoUIElement.CharacterOf(far.BlueprintID).id;
        WorldTaskData task = new(0, 1, WorldTaskType.DefeatEnemyID, TaskStatus.Active, [boss], InvokeType.Add, ValueConditionType.Min);
        foreach (string key in (string[])["hunt", "revenge"]) WorldInformation.AddQuest(new() { relatedActionName = key, taskDatas = [task.Clone()] });
        SecretGate gate = new();

        IngameUIController.instance.OnShowEndlessMap(gate, isNewLoop: false, null);
        Stage.AwaitIsland();
        Stage.Picture("island-quests");

        var marker = island.Markers.Single(marker => marker.node.Point == far.Point);
        Assert.Equal([-25, 25], InSight.Seen<WorldMapQuest>(marker).Select(quest => quest.Place.X));
        Assert.Empty(InSight.Seen<WorldMapQuest>(island.GetLastNode()));
        Stage.Tap(marker);
        Stage.Run(.4);
        Stage.Tap("Travel");
        Stage.Run(3);
        Assert.Equal(far.Point, Assert.Single(gate.Chosen).Point);
    }

    [Fact]
    public void The_map_of_the_secret_gate_names_the_might_that_the_final_boss_gains_by_each_place()
    {
        IslandOnScreen.StartEndlessRun();
        Stage.TravelTo(Stage.AwaitIsland().GetFirstNode());
        _game.AwaitChoice();
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.Diamonds, 50));
        WorldInformation.instance!.SetCurrentStage(9);
        EndlessPointerPlayer.EnterGate();
        Stage.ReadToTheEnd();
        var island = Stage.AwaitIsland();

        string[] prices = [.. Enumerable.Range(1, MapGeneration.GoalLayer).Select(PriceOf)];
        const int percentOfStack = 2;
        var stacks = ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(1)!.skippedRegionCurse
            .Select(static curse => ConfigController.ConfigMapCurse.GetRecordByKeySearch(curse)!.activeEffectData[0].parameters.parameters[0]);
        Assert.Equal(["", .. stacks.Select(static stack => $"The Fray begins with {percentOfStack * stack}% more Might.")], prices);

        Stage.TravelTo(InLayer(3));
        var curse = ConfigController.ConfigMapCurse.GetRecordByKeySearch(BaseGameplayMode.instance!.GetFinalBossCurseIndices()[^1])!;
        Assert.Equal(prices[2], PassiveInfoUIElement.GetTooltipData(curse).ContentText);
        Assert.Empty(_game.Complaints);

        WorldMapElement InLayer(int layer) => island.Markers.First(marker => marker.node.Point.y == layer);

        string PriceOf(int layer)
        {
            Stage.Tap(InLayer(layer));
            Stage.Run(.4);
            string price = string.Concat(InSight.Seen<Tag>(Popup).Select(tag => tag.Text));
            Close();
            return price;
        }
    }

    [Fact]
    public void The_loading_screen_tries_again_until_the_work_succeeds_and_completes_once()
    {
        var screen = Layers.Canvas(LayerOrder.RunViews).Add(new WorldMapLoadingScreenManager());
        var attempts = 0;
        var failures = 0;
        var completions = 0;

        screen.Show(() => ++attempts <= 2 ? throw new InvalidOperationException() : Task.CompletedTask, _ => failures++, () => completions++);
        Stage.Run(.8);
        Stage.Picture("island-loading");
        Assert.Equal((3, 2, 0), (attempts, failures, completions));

        Stage.Run(2);
        Assert.Equal((3, 1, false), (attempts, completions, screen.On));
    }

    [Fact]
    public void Curses_show_their_level_or_their_lock_and_rows_show_every_entry()
    {
        using ChangedTables tables = new();
        const int First = ChangedTables.NewId;
        var sample = ConfigController.ConfigMapCurse.Records[0];
        foreach (int id in (int[])[First, First + 1, First + 2])
        {
            tables.Add(ConfigController.ConfigMapCurse, new()
            {
                id = id, localizeKeyName = sample.localizeKeyName, localizeKeyDes = sample.localizeKeyDes, localizeParameters = sample.localizeParameters,
                loopToApply = 3, loopToLevelUp = 2, nextLevelPassiveID = id == First ? [First + 1, First + 2] : [],
            });
        }
        var home = Layers.Canvas(LayerOrder.RunViews);
        var curse = home.Add(new PassiveInfoUIElement(72));
        (int, string, bool)[] loops = [(2, "", true), (3, "1", false), (7, "3", false), (19, "3", false), (int.MaxValue, "", false)];
        foreach (var (loop, level, isLocked) in loops)
        {
            curse.InitMapCurse(First, loop);
            Assert.Equal((level, isLocked), (curse.Amount, curse.IsDark));
        }

        var rows = home.Add(new RowStack<WorldMapCardDropUIRow>(11, static cells => new(cells, 40)));
        foreach (var (count, expected) in ((int, int[])[])[(23, [11, 11, 1]), (11, [11]), (12, [11, 1]), (0, [])])
        {
            List<Int2> cards = [.. Enumerable.Repeat(ConfigController.ConfigCardData.Records[0].id, count)];
            rows.Show(count, (row, first) => row.Init(cards, first));
            Assert.Equal(expected, rows.Shown.Select(row => row.Shown.Count()));
        }
    }

    [Fact]
    public void Every_map_has_a_patch_of_its_own_with_things_that_exist()
    {
        Assert.All(ConfigController.ConfigMap.Records, map => Assert.Contains(map.id, PatchLook.All.Keys));
        Assert.All(PatchLook.All.Values.SelectMany(look => look.Things.Keys).Distinct(), thing => Assert.False(Backdrops.Thing(thing).Paper.IsEmpty));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_older_region_popup_lists_the_enemies_and_travels_once_if_it_has_a_manager(bool hasManager)
    {
        SecretGate gate = new();
        EndlessMapInfoPopup popup = new();
        var node = MapGeneration.Gen(1).nodes[1][0];
        PopupController.instance.anchorParent.Add(popup);
        PopupController.instance.ShowPopup(popup, new WorldMapInfomationPopupParam(node, default, hasManager ? gate : null, 0, null, null));
        Stage.Run(1);
        Stage.Picture("island-older-popup");

        Assert.Equal(NodeContents.Of(node, 0).Enemies.Count, InSight.Seen<CharacterInfoUIElement>(popup).Count());
        Assert.Equal(hasManager, InSight.Named<Button>("Travel") is not null);
        if (hasManager) Stage.Tap("Travel");
        popup.OnClickAdventure();
        Assert.Equal(hasManager ? [node] : [], gate.Chosen);
    }

    [Fact]
    public void The_workbench_shows_islands_without_a_run()
    {
        var home = Layers.Canvas(LayerOrder.RunViews);
        var bench = home.Add(new MapVisualGenerator());
        Stage.Run(.1);
        var first = bench.Map;
        bench.Regenerate = true;
        Stage.Run(1);
        Assert.NotSame(first, bench.Map);
        bench.Probe(new(100, 40));
        Assert.Equal("Belong to None", Assert.Single(_game.Complaints));

        using var plan = home.Add(new Picture(new MapTexture(bench.Map!, 4))).TakePicture();
        using var pixels = SkiaSharp.SKBitmap.FromImage(plan);
        var onRoad = bench.Map!.Graph.Shapes.Roads.First(road => !road.IsBroken).Pieces[0][1] * 4;
        Assert.Equal((255, 0), (pixels.GetPixel((int)onRoad.X, (int)onRoad.Y).Alpha, pixels.GetPixel(1, 1).Alpha));

        Mythloom.Spare.Testing aid = new(null!, default!);
        aid.Gen();
        Assert.Equal(11, aid.map!.GetFirst().IdNode);

        var camera = home.Add(new MapCameraController());
        Stage.Drag(new Vector2(100, 100), new Vector2(1800, 1070));
        Assert.Equal(new(90, 160), camera.Position);
        Assert.Equal(new(0, .75f, 2), BezierDraw.GetBezierPt(default, new(-2, 1, 1), new(2, 1, 3), new(0, 0, 4), .5f));
    }

    /// <summary>Starts a run on the map, with this number of finished regions including the camp.</summary>
    (EndlessMapViewSelectManager Island, NodeMap Map) BeginAfter(int regions)
    {
        var map = MapGeneration.Gen(1);
        for (var node = map.GetFirst(); map.path.Count < regions; node = map.GetNode(node.Outgoing[0])!) map.path.Add(node);
        EndlessMapData record = new() { currentMapID = map.path[^1].IdNode, nodeMap = map.Clone(), mapVisualSeed = 4, state = EndlessMapData.State.Selecting };
        IslandOnScreen.StartEndlessRun(prepare: () => DataAPIController.SetData(record, DataPath.CURRENT_ENDLESS_MAP_DATA));
        return (Stage.AwaitIsland(), map);
    }

    /// <summary>Opens the region's popup, checks for the button, and closes the popup.</summary>
    bool CanTravelTo(Node marker)
    {
        Stage.Tap(marker);
        Stage.Run(.3);
        bool canTravel = Popup!.adventureOBJ.Active;
        Close();
        return canTravel;
    }

    void Close() => Stage.Escape(ClickJudge.Reaction);

    sealed class SecretGate : IWorldMapManager
    {
        public List<MapNode> Chosen { get; } = [];

        public void OnSelectMap(MapNode node) => Chosen.Add(node);

        public bool IsWalkable(bool isNextNeghbor, Point? currentPoint, Point nodePoint) => nodePoint.y > currentPoint?.y;
    }
}
