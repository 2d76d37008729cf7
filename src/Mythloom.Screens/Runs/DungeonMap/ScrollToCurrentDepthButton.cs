using Material.Icons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.DungeonMap;

/// <summary>Scrolls back to the hero. Its arrow points in his direction, and up while he or the entrance is in sight.</summary>
public sealed class ScrollToCurrentDepthButton : RoundButton
{
    const float Near = 300;
    const double Turning = .3;

    readonly Icon imageArrow;
    float _angle;

    public ScrollToCurrentDepthButton() : base(MaterialIconKind.ArrowUpBold, 30)
    {
        Name = "Find hero";
        imageArrow = Sign;
    }

    /// <param name="beyondHero">Distance between the current scroll position and the one that shows the hero; 0 at the entrance.</param>
    public void Refresh(float beyondHero)
    {
        float angle = Math.Abs(beyondHero) < Near ? 0 : 90 * Math.Sign(beyondHero);
        if (angle != _angle) imageArrow.TweenAngle(_angle = angle, Turning).OnRealTime();
    }
}
