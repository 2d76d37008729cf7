/*
 * Checks islands made from a node map and a seed: the cells that cover a 90 x 160 map, regions,
 * roads, enclosed pockets, rivers, and the conversion between map and screen positions. Build
 * makes a finished map, and the tests inspect its Graph, change it, or call further generation
 * steps on it by hand.
 */
using System.Numerics;
using Mythloom.Game.Maps.Island;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Spare;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Maps;

public sealed class IslandTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_seed_gives_roads_to_the_goal_and_markers_on_their_land()
    {
        // The two extreme integers join the 22 plain seeds, so that arithmetic on the seed is
        // tried at its limits.
        Graph[] islands = [.. Enumerable.Range(0, 22).Append(int.MinValue).Append(int.MaxValue).Select(seed => Build(seed).Graph)];

        Assert.Empty(islands.SelectMany(IslandCheck.FaultsOf));
        // There are enough seeds to include rare cases.
        Assert.Contains(islands.SelectMany(island => island.Shapes.Roads), road => road.IsBroken);
        var pockets = islands.SelectMany(island => island.isolateLand).ToList();
        Assert.Contains(pockets, pocket => pocket.IsMoutain);
        Assert.DoesNotContain(pockets, pocket => pocket.land.Count <= 3 && !pocket.IsLake);
        Assert.DoesNotContain(pockets.SelectMany(pocket => pocket.land), cell => cell.neighbors.Exists(next => next.ocean));
    }

    [Fact]
    public void An_island_depends_on_its_nodes_and_seed_only_and_leaves_the_runs_chance_alone()
    {
        var nodes = MapGeneration.Gen(1);
        ulong before = Chance.State;
        var first = Drawn(new(nodes, 5));
        Assert.Equal(before, Chance.State);

        // Seeding the shared chance differently must not matter, since the island draws only on
        // its own seed; the cloned nodes show that the identity of the node objects does not
        // matter either.
        Chance.Seed(99);
        Assert.Equal(first, Drawn(new(nodes.Clone(), 5)));
        Assert.NotEqual(first, Drawn(new(nodes, 6)));

        static List<Vector2> Drawn(Map map) =>
            [.. map.Graph.Shapes.oceanBorder[0].Concat(map.Graph.Shapes.Roads.SelectMany(road => road.Pieces)).SelectMany(line => line)];
    }

    [Fact]
    public void The_cells_cover_the_map_once_and_the_ocean_surrounds_the_land()
    {
        var map = Build(3);
        var island = map.Graph;
        SeededRandom random = new(1);
        Vector2[] corners = [new(.01f), new(89.99f, .01f), new(.01f, 159.99f), new(89.99f, 159.99f)];
        foreach (var point in Enumerable.Range(0, 300).Select(_ => new Vector2(random.NextSingle() * 90, random.NextSingle() * 160)).Concat(corners))
        {
            // A cell holds the points nearest to its centre, so exactly one cell may contain a
            // point, and it must be the nearest. The points .01 inside the map's corners test its
            // outermost cells.
            var nearest = island.centers.MinBy(cell => Vector2.Distance(cell.point, point));
            Assert.Same(nearest, Assert.Single(island.centers, cell => cell.PointInside(point.X, point.Y)));
        }
        Assert.Equal(1000 + island.regions.Count, island.centers.Count);
        // The regions' own cells follow 1000 others, so index 1000 belongs to the first region.
        Assert.Equal(new(45, 80f / 7), island.centers[1000].point);
        Assert.All(corners, point => Assert.True(island.CellAt(point) is { ocean: true, border: true, water: true }));
        Assert.DoesNotContain(island.cityContainer.Keys, cell => cell.ocean);
        Assert.Contains(island.centers, cell => cell is { ocean: true, border: false });
        Assert.Contains(island.corners, corner => Math.Abs(corner.elevation - 3.03f) < .001f);
        Assert.Same(island.GetMainLandCorner()[0], island.GetMainLandCorner()[^1]);

        map.Click(island.regions[0].center.point);
        Assert.Same(island.regions[0].center, map.SelectedCenter);
        map.Click(new(-5, -5));
        Assert.Null(map.SelectedCenter);
    }

    [Theory]
    [InlineData(0, 0, 80, 1017)]
    [InlineData(90, 160, 1808, 45)]
    [InlineData(45, 80, 944, 531)]
    public void A_press_on_a_marker_finds_the_markers_position(float x, float y, float viewX, float viewY)
    {
        // One map unit is 19.2 pixels across and 6.075 up, with y turned over: (45, 80) gives 80 +
        // 864 = 944 and 1017 - 486 = 531.
        Assert.InRange(Vector2.Distance(new(viewX, viewY), Map.ToScreenPosition(new(x, y))), 0, .01f);
        // FromView expects a position measured from the middle of the view, so (944, 531) is taken
        // off first.
        Assert.InRange(Vector2.Distance(new(x, y), Map.FromView(new(viewX - 944, viewY - 531))), 0, .01f);
    }

    [Fact]
    public void A_region_without_a_fitting_touch_cell_still_gets_a_road()
    {
        var island = Build(3).Graph;
        var (camp, goal) = (island.regions[0], island.regions[^1]);
        // With only the centre left in one region and nothing in the other, the path has to fall
        // back on both centres and mark itself as broken.
        camp.land.RemoveAll(cell => cell != camp.center);
        goal.land.Clear();

        var path = MapPathfinding.GetPath(camp, camp.center, goal, goal.center, new(1));

        Assert.Equal((true, camp.center, goal.center), (path.isBreak, path.fromTouch, path.endTouch));
    }

    [Fact]
    public void Rivers_run_downhill_and_moisten_the_land()
    {
        var island = Build(4).Graph;
        // The order matters, as steps read earlier results: downslopes follow elevations,
        // watersheds follow downslopes, rivers run along them, and moisture spreads from the
        // rivers before the cells get theirs.
        island.RedistributeElevations();
        island.AssignPolygonElevations();
        island.CalculateDownslopes();
        island.CalculateWatersheds();
        island.CreateRivers();
        island.AssignCornerMoisture();
        island.RedistributeMoisture();
        island.AssignPolygonMoisture();

        Assert.All(island.centers, cell => Assert.True(cell is { elevation: >= 0 and <= 1, moisture: >= 0 and <= 1 }));
        // Each corner is counted in one watershed only, so the sizes add up to the number of
        // corners.
        Assert.Equal(island.corners.Count, island.corners.Sum(corner => corner.watershed_size));
        var rivers = island.edges.FindAll(edge => edge.river > 0);
        Assert.NotEmpty(rivers);
        Assert.All(rivers, edge => Assert.True(edge.v0!.downslope == edge.v1 || edge.v1!.downslope == edge.v0));
        var inland = island.LandCorners.ToLookup(corner => corner.river > 0, corner => corner.moisture);
        Assert.True(inland[true].Average() > inland[false].Average());
    }

    [Fact]
    public void Lines_and_walks_go_from_cell_to_neighbouring_cell()
    {
        var island = Build(4).Graph;
        var (camp, goal) = (island.regions[0], island.regions[^1]);

        var crossed = Graph.ConnectCity(camp.center, goal.center);
        // The first two entries of crossed are skipped and the two centres set at the ends, so
        // that each pair in line can be checked for a shared edge.
        List<Center> line = [camp.center, .. crossed.Skip(2), goal.center], walked = [camp.center];
        Graph.GetLine(camp.center, Vector2.UnitY, goal, walked);

        Assert.All(line.Zip(line.Skip(1)), step => Assert.NotNull(Graph.lookupEdgeFromCenter(step.First, step.Second)));
        Assert.NotEmpty(walked.Skip(1));
        Assert.All(walked.Zip(walked.Skip(1)), step => Assert.True(step.Second.point.Y > step.First.point.Y));
        Assert.Same(camp, island.RegionOf(MapPathfinding.RandomWalk(camp, 20, new(2))));
    }

    [Fact]
    public void The_other_island_shapes_have_land_in_the_middle_and_sea_far_out()
    {
        SeededRandom random = new(3);
        var (radial, noise) = (IslandShape.makeRadial(random), IslandShape.makePerlin(random));

        // The two shapes work on different scales: the radial one is already sea at (1, 1), while
        // the noise one is still land at (25, 25).
        Assert.Equal((true, false), (radial(Vector2.Zero), radial(Vector2.One)));
        Assert.Equal((true, false), (noise(new(25)), noise(new(70))));
        Assert.False(IslandShape.IsPointInsideShape(new(-10), new(20), random));
        Assert.Equal(BetterPerlinNoise.SamplePoint(.3f, .8f, 1, 1, 2), BetterPerlinNoise.SamplePoint(.3f, .8f, 3, -1, 2));
    }

    /// <summary>
    /// The nodes come from the same call each time, so that islands built here differ by seed
    /// alone.
    /// </summary>
    static Map Build(int seed) => new(MapGeneration.Gen(1), seed);
}
