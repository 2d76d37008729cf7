using SkiaSharp;

namespace Mythloom.Engine;

public enum FontWeight { Medium = 500, Bold = 700, ExtraBold = 800 }

/// <summary>How a text looks where its own tags don't say otherwise. Sizes are in canvas units.</summary>
public sealed record TextStyle(float Size)
{
    public FontWeight Weight { get; init; } = FontWeight.Medium;

    public bool Italic { get; init; }

    public SKColor Colour { get; init; } = SKColors.White;

    /// <summary>Colours of each line from the top of its capitals to its foot. They take the place of the colour.</summary>
    public SKColor[]? Gradient { get; init; }

    public SKColor OutlineColour { get; init; } = SKColors.Black;

    /// <summary>How far the outline reaches out of the letters; 0 for none.</summary>
    public float Outline { get; init; }

    /// <summary>A dark copy of the letters behind them, this much lower; 0 for none.</summary>
    public float Drop { get; init; }

    /// <summary>Letters of the narrow font with stems that widen toward head and foot, as if cut with a knife. For titles.</summary>
    public bool Carved { get; init; }

    /// <summary>Room between the letters, as a share of their size.</summary>
    public float Tracking { get; init; }

    /// <summary>From line to line, as a share of the font's own measure.</summary>
    public float LineSpacing { get; init; } = 1;

    /// <summary>The language whose forms of Chinese characters are drawn; null for the player's.</summary>
    public string? Language { get; init; }

    /// <summary>Colour of a link by its id, where no tag gives one; null for that of the text.</summary>
    public Func<string, SKColor?>? LinkColour { get; init; }
}
