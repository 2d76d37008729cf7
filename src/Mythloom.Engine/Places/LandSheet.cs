using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The outlines of a sheet on a stage of a certain size. Callers share them.</summary>
/// <param name="Size">Of the stage.</param>
/// <param name="Unit">Of the stage.</param>
/// <param name="Ridge">Empty if there are only things.</param>
/// <param name="Land">The ridge with what stands on it.</param>
/// <param name="Lit">The windows in it.</param>
sealed record LandOutlines(Vector2 Size, float Unit, SKPath Ridge, SKPath Land, SKPath Lit);

/// <summary>A sheet of land or water: a ridge and what stands on it.</summary>
sealed class LandSheet
{
    /// <summary>Sheets reach this far beyond the picture, so that their side edges never show.</summary>
    const float Beyond = 60;

    /// <summary>Width of a hill and of a wave.</summary>
    const float Hill = 300, Wave = 74, WaveHeight = 26;

    readonly RidgeKind _kind;
    readonly float _rise;
    readonly int _seed;
    readonly Standing[] _things;
    LandOutlines? _latest;

    sealed record Standing(float X, float Size, float? Y, SKPath[] Paper, SKPath[] Holes, SKPath[] Lit);

    public LandSheet(BackdropFile.Sheet file, IReadOnlyDictionary<string, BackdropFile.Thing> things)
    {
        _kind = file.Ridge;
        _rise = file.Rise;
        _seed = file.Seed;
        Top = file.Top;
        Hangs = file.Hang;
        Colour = file.Colour;
        _things = [.. file.Things.Split('|', StringSplitOptions.RemoveEmptyEntries).Select(one => Read(one, things))];
    }

    public float Top { get; }

    public bool Hangs { get; }

    public SKColor Colour { get; }

    public bool IsWater => _kind is RidgeKind.Waves or RidgeKind.Still;

    /// <summary>Has no ridge, only things.</summary>
    public bool IsBare => _kind == RidgeKind.None;

    /// <summary>Distance from the top of the picture to the highest point of the ridge and what stands on it.</summary>
    public float Highest(Vector2 size, float unit)
    {
        float highest = size.Y * (Top - _rise) - (_kind == RidgeKind.Waves ? WaveHeight * unit : 0);
        foreach (var thing in _things)
        {
            float feet = thing.Y * size.Y ?? Height(thing.X * size.X, size, unit);
            foreach (var shape in thing.Paper) highest = Math.Min(highest, feet + shape.Bounds.Top * Math.Abs(thing.Size) * unit);
        }
        return highest;
    }

    /// <summary>
    /// Its outlines for a size of the stage. They are kept, since a place is painted several times for the same size. Any thread may call it.
    /// </summary>
    public LandOutlines Outline(Vector2 size, float unit)
    {
        if (_latest is { } latest && latest.Size == size && latest.Unit == unit) return latest;
        var ridge = Ridge(size, unit);
        var (land, lit) = WithThings(ridge, size, unit);
        // A path measures itself when it is first asked, which only one thread may do.
        foreach (var path in (SKPath[])[ridge, land, lit]) _ = path.Bounds;
        return _latest = new(size, unit, ridge, land, lit);
    }

    SKPath Ridge(Vector2 size, float unit)
    {
        using var path = new SKPathBuilder();
        if (_kind == RidgeKind.None) return path.Detach();
        float end = Hangs ? -Beyond : size.Y + Beyond;
        path.MoveTo(-Beyond, end);
        if (_kind == RidgeKind.Waves) AddWaves(path, size, unit);
        else for (float x = -Beyond; x <= size.X + Beyond; x += 6 * Math.Min(1, unit)) path.LineTo(x, Height(x, size, unit));
        path.LineTo(size.X + Beyond, end);
        path.Close();
        return path.Detach();
    }

    /// <summary>Ridge and things merged into one outline, and their lit windows as another.</summary>
    (SKPath Land, SKPath Lit) WithThings(SKPath ridge, Vector2 size, float unit)
    {
        List<SKPath> land = ridge.IsEmpty ? [] : [ridge], holes = [], lit = [];
        foreach (var thing in _things)
        {
            float x = thing.X * size.X, scale = thing.Size * unit;
            float y = thing.Y * size.Y ?? Height(x, size, unit) + 8 * Math.Abs(scale);
            var place = SKMatrix.CreateScaleTranslation(scale, Math.Abs(scale), x, y);
            land.AddRange(thing.Paper.Select(shape => shape.Moved(place)));
            holes.AddRange(thing.Holes.Select(shape => shape.Moved(place)));
            lit.AddRange(thing.Lit.Select(shape => shape.Moved(place)));
        }
        var melted = Outlines.MeltInSteps(land);
        return (holes.Count > 0 ? melted.Without(Outlines.Melt(holes)) : melted, Outlines.Join(lit));
    }

    static Standing Read(string text, IReadOnlyDictionary<string, BackdropFile.Thing> things)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 3 || !things.TryGetValue(words[0], out var thing)) throw new FormatException($"“{text.Trim()}” is no thing with a place and a size");
        return new(
            ShapeText.Number(words[1]), ShapeText.Number(words[2]), words.Length > 3 ? ShapeText.Number(words[3]) : null,
            [.. ShapeText.ReadAll(thing.Paper)], [.. ShapeText.ReadAll(thing.Hole)], [.. ShapeText.ReadAll(thing.Lit)]);
    }

    float Height(float x, Vector2 size, float unit) => size.Y * (Top + (Hangs ? 1 : -1) * _rise * Ridges.Height(_kind, x / (Hill * unit), _seed));

    void AddWaves(SKPathBuilder path, Vector2 size, float unit)
    {
        float wave = Wave * unit, y = size.Y * Top;
        path.LineTo(-Beyond, y);
        for (float x = -Beyond; x < size.X + Beyond; x += wave)
        {
            path.CubicTo(x + wave * .35f, y, x + wave * .5f, y - WaveHeight * unit, x + wave * .86f, y - 22 * unit);
            path.CubicTo(x + wave * .66f, y - 14 * unit, x + wave * .72f, y, x + wave, y);
        }
    }
}
