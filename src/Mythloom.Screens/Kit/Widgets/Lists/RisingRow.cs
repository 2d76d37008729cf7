namespace Mythloom.Screens.Widgets;

/// <summary>A row of a recycling list with an entry animation, during which it ignores clicks.</summary>
public class RisingRow : CellView
{
    const double Interval = .05, Rise = .15, Fade = .1;
    const float Lower = -25;

    public RisingRow() => Add(content);

    protected Node content { get; } = new() { Fill = true };

    /// <param name="order">Index among the rows that appear together; each starts slightly after the previous one.</param>
    public void Show(bool isAnimated, int order = 0)
    {
        Tweens.Kill(content);
        content.Alpha = isAnimated ? 0 : 1;
        content.Place = new(0, isAnimated ? Lower : 0);
        content.Blocks = !isAnimated;
        if (!isAnimated) return;
        content.TweenPlaceY(0, Rise).Delay(order * Interval).OnRealTime().OnCompleted(() => content.Blocks = true);
        content.TweenAlpha(1, Fade).Delay(order * Interval).OnRealTime();
    }

    /// <summary>Ignores clicks from now on but stays visible.</summary>
    [UnusedByGame]
    public void Hide() => content.Blocks = false;
}
