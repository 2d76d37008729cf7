using System.Collections.Concurrent;
using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Outlines of the icon set, by name.</summary>
public static class Icons
{
    /// <summary>Side of the square in which every icon is defined.</summary>
    const float Grid = 24;

    static readonly ConcurrentDictionary<MaterialIconKind, SKPath> Cut = [];

    /// <summary>False for a name that the set does not have. Names are written as the set writes them: "AxeBattle".</summary>
    public static bool TryFind(string name, out MaterialIconKind icon) => Enum.TryParse(name, out icon) && !char.IsDigit(name[0]);

    /// <summary>The outline around 0,0, 24 units wide. It is shared: do not change it.</summary>
    public static SKPath Outline(MaterialIconKind icon) => Cut.GetOrAdd(icon, static kind =>
    {
        using var drawn = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(kind));
        return drawn.Moved(-Grid / 2, -Grid / 2);
    });

    public static SKPath Outline(MaterialIconKind icon, float x, float y, float size, float turn = 0) => Outline(icon).Moved(
        SKMatrix.CreateScale(size / Grid, size / Grid).PostConcat(SKMatrix.CreateRotationDegrees(turn)).PostConcat(SKMatrix.CreateTranslation(x, y)));

    /// <summary>Draws around a centre without creating a new outline.</summary>
    public static void Draw(SKCanvas canvas, MaterialIconKind icon, Vector2 middle, float size, SKPaint paint)
    {
        int saved = canvas.Save();
        canvas.Translate(middle.X, middle.Y);
        canvas.Scale(size / Grid);
        canvas.DrawPath(Outline(icon), paint);
        canvas.RestoreToCount(saved);
    }
}
