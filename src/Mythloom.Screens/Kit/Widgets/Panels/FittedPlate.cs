namespace Mythloom.Screens.Widgets;

/// <summary>A plate whose length fits its text. A text that is too long for the available width is scaled down.</summary>
/// <param name="margins">Room beside the text, on both sides together.</param>
public abstract class FittedPlate(float margins) : Node
{
    const float LeastScale = .5f;

    public float MostWidth
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    } = float.PositiveInfinity;

    /// <summary>The text, with anything in the same line.</summary>
    protected abstract Node Words { get; }

    protected abstract float WordsWidth { get; }

    /// <summary>Call this when the text has changed.</summary>
    protected void Fit()
    {
        float needed = WordsWidth, width = Math.Clamp(MostWidth - margins, needed * LeastScale, needed);
        (Words.Scale, Width) = (new(needed > 0 ? width / needed : 1), width + margins);
    }
}
