using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;
using Material.Icons;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Outlines of the icon set, by name.</summary>
public static class Icons
{
    /// <summary>Side of the square in which every icon is defined.</summary>
    const float Grid = 24;

    static readonly ConcurrentDictionary<MaterialIconKind, SKPath> Cut = [];

    static readonly Lazy<byte[]?> Choice = new(static () => typeof(MaterialIconDataProvider)
        .GetMethod("ProvideData", BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)?.GetMethodBody()?.GetILAsByteArray());

    /// <summary>False for a name that the set does not have. Names are written as the set writes them: "AxeBattle".</summary>
    public static bool TryFind(string name, out MaterialIconKind icon) => Enum.TryParse(name, out icon) && !char.IsDigit(name[0]);

    /// <summary>The outline around 0,0, 24 units wide. It is shared: do not change it.</summary>
    public static SKPath Outline(MaterialIconKind icon) => Cut.GetOrAdd(icon, static kind =>
    {
        using var drawn = SKPath.ParseSvgPathData(Data(kind));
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

    /// <summary>
    /// The set is one method with a text for each of its 7,000 icons. Calling it creates all of them, 10 MB, so the wanted one is looked up in its code.
    /// </summary>
    internal static string Data(MaterialIconKind icon)
    {
        const int table = 6;
        if (Choice.Value is { } code && code[1] == OpCodes.Switch.Value && BitConverter.ToInt32(code, 2) is var count && (uint)icon < count)
        {
            int place = table + 4 * count + BitConverter.ToInt32(code, table + 4 * (int)icon);
            if (code[place] == OpCodes.Ldstr.Value) return typeof(MaterialIconDataProvider).Module.ResolveString(BitConverter.ToInt32(code, place + 1));
        }
        return MaterialIconDataProvider.GetData(icon);
    }
}
