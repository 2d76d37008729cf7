using System.Numerics;

namespace Mythloom.Screens.Widgets;

/// <summary>Enlarges a button while the pointer is over it, on real time. Subclasses also react to presses.</summary>
public class AdvanceButtonMotion(Node rect) : IButtonMotion
{
    const double Seconds = .2;

    Vector2? _baseScale;
    Tween? _currentMotion;

    /// <summary>The normal scale, read when the pointer first enters.</summary>
    Vector2 BaseScale => _baseScale ??= rect.Scale;

    public float scaleAmount { get; init; } = 1.05f;

    public bool isHasHoverMotion { get; init; } = true;

    public bool isHasOverHoverMotion { get; init; } = true;

    public virtual void OnHover()
    {
        if (isHasHoverMotion) ScaleTo(BaseScale * scaleAmount);
    }

    public virtual void OnClick() { }

    public virtual void OnOutHover()
    {
        if (isHasOverHoverMotion) ScaleTo(BaseScale);
    }

    public virtual void OnDown() { }

    public virtual void OnUp() { }

    public void Stop()
    {
        _currentMotion?.Kill();
        if (_baseScale is { } rest) rect.Scale = rest;
    }

    void ScaleTo(Vector2 scale)
    {
        _currentMotion?.Kill();
        _currentMotion = rect.TweenScale(scale, Seconds).OnRealTime();
    }
}
