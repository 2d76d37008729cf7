using SkiaSharp;

namespace Mythloom.Game.Maps.Island;

/// <summary>Colours by biome, for tools that paint the cells.</summary>
public static class BiomeProperties
{
    public static Dictionary<Biome, SKColor> Colors { get; } = [];

    public static SKColor HexToColor(string hex) => Colours.Parse("#" + hex);
}
