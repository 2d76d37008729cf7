using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>Colours and dimensions of the island.</summary>
static class MapVisualShapeParams
{
    public const float roadThinkness = 5.5f, roadStrokeThickness = 12, Stitch = 12, StitchGap = 11;

    /// <summary>Speed of the moving dashes on available roads, in canvas units per second.</summary>
    public const float roadSpeeding = 26;

    public static readonly SKColor Sea = new(0xFF1B1F4B), DeepSea = new(0xFF130E2A), SeaThread = new(0xFF6F8FE0), Foam = new(0xFFBFE9F2);

    /// <summary>Colours of the sea, ordered from the coast outwards.</summary>
    public static readonly SKColor[] Rings = [new(0xFF3E86B4), new(0xFF2C5A96), new(0xFF23396F)];

    /// <summary>The land between the regions, and its border.</summary>
    public static readonly SKColor LandColor = new(0xFF4B3766), LandBorderColor = new(0xFF2A1738);

    public static readonly SKColor RoadColor = Colour.Paper, Travelled = new(0xFFFF5A48);
}
