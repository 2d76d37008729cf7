using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>The stitched pattern of a region.</summary>
public enum Quilting { Grid, Waves, Leaves, Dunes, Peaks, Rings, Rays }

/// <summary>The look of a map on the island, read from "places/parts/patches.json".</summary>
/// <param name="Things">Names from "things.json" of the decorations, with their colours. Earlier ones are more frequent.</param>
public sealed record PatchLook(SKColor Dye, Quilting Quilting, Dictionary<string, SKColor> Things)
{
    static readonly ReadOnce<Dictionary<int, PatchLook>> File = new(() => ContentFiles.ReadJson<Dictionary<int, PatchLook>>("places/parts/patches.json"));

    /// <summary>By map id. -1 is the goal; 0 is used for maps without an entry.</summary>
    public static IReadOnlyDictionary<int, PatchLook> All => File.Value;

    public static PatchLook Of(int idMap) => All.GetValueOrDefault(idMap) ?? All[0];
}
