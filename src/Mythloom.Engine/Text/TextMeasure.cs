namespace Mythloom.Engine;

/// <summary>Measures of the font as shares of the letters' size. A line stands so that its capitals are in its middle.</summary>
static class TextMeasure
{
    public const float Capitals = .714f, LineHeight = 1.362f;
    public const float Ascent = (LineHeight + Capitals) / 2, Descent = (LineHeight - Capitals) / 2;

    /// <summary>A sprite's height and how far it reaches below the baseline; its middle is that of the capitals.</summary>
    public const float SpriteHeight = 1.1f, SpriteDepth = (SpriteHeight - Capitals) / 2;
}
