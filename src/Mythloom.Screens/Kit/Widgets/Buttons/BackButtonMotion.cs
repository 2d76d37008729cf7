namespace Mythloom.Screens.Widgets;

/// <summary>Lets a button slide in from the left edge.</summary>
/// <param name="container">Must be at its final position.</param>
public sealed class BackButtonMotion(Node container, double duration = .25)
{
    readonly System.Numerics.Vector2 _originalPosition = container.Place;

    public void Show()
    {
        Tweens.Kill(container);
        (container.Place, container.Alpha, container.Interactable) = (_originalPosition with { X = _originalPosition.X - container.Width }, 0, false);
        container.TweenPlace(_originalPosition, duration).OnRealTime();
        container.TweenAlpha(1, duration).OnRealTime().OnCompleted(() => container.Interactable = true);
    }
}
