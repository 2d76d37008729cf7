using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>The pattern that is quilted into a patch.</summary>
public enum Quilting { Grid, Waves, Leaves, Dunes, Peaks, Rings, Rays }

/// <summary>How the island shows a map, as "places/parts/patches.json" has it.</summary>
/// <param name="Things">Things of "things.json" that stand on the patch, each with its colour. Earlier ones are more common.</param>
public sealed record PatchLook(SKColor Dye, Quilting Quilting, Dictionary<string, SKColor> Things)
{
    static readonly Lazy<Dictionary<int, PatchLook>> File = new(() => ContentFiles.ReadJson<Dictionary<int, PatchLook>>("places/parts/patches.json"));

    /// <summary>By map id. -1 is the goal, and 0 serves maps without an entry.</summary>
    public static IReadOnlyDictionary<int, PatchLook> All => File.Value;

    public static PatchLook Of(int idMap) => All.GetValueOrDefault(idMap) ?? All[0];
}
