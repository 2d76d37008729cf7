using Material.Icons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>Scrolls back to the hero. Its arrow points in his direction, and up while his depth or one of the first two is in the middle.</summary>
public sealed class ScrollToCurrentDepthButton : RoundButton
{
    const double Turning = .3;

    readonly Icon imageArrow;
    float _angle;

    public ScrollToCurrentDepthButton() : base(MaterialIconKind.ArrowUpBold, 30)
    {
        Name = "Find hero";
        imageArrow = Sign;
    }

    /// <param name="depthsBeyondHero">Positive if the map shows depths ahead of the hero, negative for those behind him, 0 for an arrow that points up.</param>
    public void Refresh(int depthsBeyondHero)
    {
        float angle = 90 * Math.Sign(depthsBeyondHero);
        if (angle != _angle) imageArrow.TweenAngle(_angle = angle, Turning).OnRealTime();
    }
}
