using Mythloom.Game.Maps.Island;
using SkiaSharp;

namespace Mythloom.Spare;

/// <summary>Colours by biome, for tools that paint the cells.</summary>
public static class BiomeProperties
{
    public static Dictionary<Biome, SKColor> Colors { get; } = [];

    public static SKColor HexToColor(string hex) => Colours.Parse("#" + hex);
}
