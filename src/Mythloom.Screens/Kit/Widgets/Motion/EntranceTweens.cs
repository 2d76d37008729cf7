using System.Numerics;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>Animations for elements that appear or change.</summary>
static class EntranceTweens
{
    /// <summary>Shrinks from a larger size with a slight bounce.</summary>
    public static void Pop(this Node node, float from = 1.3f, double delay = 0)
    {
        Tweens.Kill(node);
        (node.Scale, node.Alpha) = (Vector2.One, 1);
        Tweens.To(node, _ => from, static (popped, scale) => popped.Scale = new(scale), 1, Timing.RiseNumber.Seconds)
            .Ease(Eases.OutBack).Delay(delay).OnRealTime();
    }

    /// <summary>Fades in while sliding to its final position.</summary>
    /// <param name="from">Start, relative to the final position.</param>
    public static void SlideIn(this Node node, Vector2 from, Vector2 rest = default, double delay = 0)
    {
        Tweens.Kill(node);
        (node.Place, node.Alpha) = (rest + from, 0);
        node.TweenAlpha(1, Timing.Panel.Seconds).Delay(delay).OnRealTime();
        node.TweenPlace(rest, Timing.Slide.Seconds).Ease(Timing.Slide.Ease).Delay(delay).OnRealTime();
    }

    /// <summary>Fades in and grows; elements with a higher index start later.</summary>
    public static void Arrive(this Node node, int place = 0)
    {
        Tweens.Kill(node);
        (node.Scale, node.Alpha) = (new(Timing.PanelScale), 0);
        double delay = place * Timing.CardInterval / 2;
        node.TweenAlpha(1, Timing.Panel.Seconds).Delay(delay).OnRealTime();
        node.TweenScale(1, Timing.DrawCard.Seconds).Ease(Timing.DrawCard.Ease).Delay(delay).OnRealTime();
    }
}
