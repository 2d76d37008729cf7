namespace Mythloom.Screens.Widgets;

/// <summary>Every few seconds, a trophy rises, spins and sinks back.</summary>
public sealed class EndlessButtonMotion(Node rectCup)
{
    const double duration = .75, delay = 3, Rest = .25;
    const float scaleAmount = 1.15f, Rise = 30;

    Tween? sequence;

    public void Init()
    {
        float home = rectCup.Place.Y;
        sequence = new Sequence(rectCup)
            .At(delay, rectCup.TweenPlaceY(home + Rise, duration)).At(delay, rectCup.TweenScale(scaleAmount, duration))
            .At(delay + duration, rectCup.TweenYaw(180, duration)).At(delay + 2 * duration, rectCup.TweenYaw(0, duration))
            .At(delay + 3 * duration + Rest, rectCup.TweenPlaceY(home, duration)).At(delay + 3 * duration + Rest, rectCup.TweenScale(1, duration))
            .OnCompleted(Init);
    }

    /// <summary>Moves the trophy back at once; the animation restarts after its delay.</summary>
    [UnusedByGame]
    public void Complete() => sequence?.Complete();
}
