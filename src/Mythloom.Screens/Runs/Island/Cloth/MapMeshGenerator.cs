using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Maps.Island;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>
/// Draws the island below its markers. Coast, regions, mountains and roads are painted once in parallel; only the light on available regions and the
/// dashes of available roads are animated.
/// </summary>
public sealed class MapMeshGenerator : Node
{
    const float Period = MapVisualShapeParams.Stitch + MapVisualShapeParams.StitchGap, BreathSeconds = 2.2f;

    /// <summary>A dash pattern for each step of the animation.</summary>
    static readonly SKPathEffect[] Phases = [.. Enumerable.Range(0, (int)Period * 2)
        .Select(step => SKPathEffect.CreateDash([MapVisualShapeParams.Stitch, MapVisualShapeParams.StitchGap], -step / 2f))];

    readonly SKPaint _paint = new(), _stitches = Brush.Line(Colour.Glow, MapVisualShapeParams.roadThinkness);
    readonly List<Artwork> _land = [], _lights = [], _above = [];
    SKPath _openRoads = new();
    Graph? _graph;
    Artwork? _pointedLight;

    public MapMeshGenerator() => (Fill, Blocks) = (true, false);

    /// <summary>Whether everything from the last call of <see cref="Render"/> has been painted.</summary>
    public bool IsReady => _land.Concat(_lights).Concat(_above).All(art => art.IsReady());

    /// <summary>Sets the island. Nothing is drawn before <see cref="Render"/>.</summary>
    public void Triangulate(Graph graph)
    {
        (_graph, _pointedLight) = (graph, null);
        Clear();
    }

    /// <summary>Highlights the region under the pointer.</summary>
    public void HighLightRegion(Region? region) => _pointedLight = region is null ? null : new PatchGlowArt(_graph!.Shapes.regionShapes[region], true);

    /// <summary>Starts painting the island with the given states of its regions.</summary>
    public void Render(Func<Region, RegionState> stateOf)
    {
        Clear();
        if (_graph is not { } graph) return;
        var patches = graph.regions.Select(region => new PatchArt(graph, region, stateOf(region)));
        _land.AddRange([new ShoreArt(graph), .. patches.OrderBy(patch => patch.State == RegionState.Open)]);
        _lights.AddRange(graph.regions.Where(region => stateOf(region) == RegionState.Open)
            .Select(region => new PatchGlowArt(graph.Shapes.regionShapes[region])));
        _above.AddRange(graph.isolateLand.Where(land => land.IsMoutain).Select(range => new MountainArt(range, ResourceLoader.instance.moutainTexture)));
        RoadArt[] roads = [.. graph.Shapes.Roads.Select(road => new RoadArt(road, StateOfRoad(stateOf(road.From), stateOf(road.To))))];
        // Roads may overlap, so the most important ones are drawn last.
        _above.AddRange(roads.OrderBy(road => road.State != RegionState.Missed).ThenBy(road => road.State != RegionState.Ahead));
        _openRoads = Outlines.Join(roads.Where(road => road.State == RegionState.Open).Select(road => RoadArt.Sewn(road.Road)));
        foreach (var art in _land.Concat(_lights).Concat(_above)) art.Prepare().Forget();
    }

    protected override void OnUpdate() => LookChanged();

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        Draw(canvas, _land, 1);
        _pointedLight?.Draw(canvas, _paint);
        Draw(canvas, _lights, .65f + .35f * MathF.Sin((float)(Clock.RealTime % BreathSeconds) / BreathSeconds * MathF.Tau));
        Draw(canvas, _above, 1);
        _stitches.Color = Colour.Glow.Thin(DrawnAlpha);
        _stitches.PathEffect = Phases[(int)(Clock.RealTime * MapVisualShapeParams.roadSpeeding * 2 % Phases.Length)];
        canvas.DrawPath(_openRoads, _stitches);
    }

    static RegionState StateOfRoad(RegionState from, RegionState to) => (from, to) switch
    {
        (RegionState.Passed, RegionState.Passed or RegionState.Current) => RegionState.Passed,
        (RegionState.Current, RegionState.Open) => RegionState.Open,
        (RegionState.Passed or RegionState.Missed, _) => RegionState.Missed,
        _ => RegionState.Ahead,
    };

    void Draw(SKCanvas canvas, List<Artwork> pictures, float opacity)
    {
        _paint.Color = SKColors.White.Fade(DrawnAlpha * opacity);
        foreach (var picture in pictures) picture.Draw(canvas, _paint);
    }

    void Clear()
    {
        _land.Clear();
        _lights.Clear();
        _above.Clear();
        _openRoads.Dispose();
        _openRoads = new();
    }
}
