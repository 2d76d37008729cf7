namespace Mythloom.Spare;

/// <summary>For tooltips that are shown while a finger is held down: reports the beginning and the end of the hold.</summary>
public sealed class HoldTooltip : Node, IPressHandler
{
    double? _pressedSince;
    bool isHolded;

    public HoldTooltip() => Catches = true;

    public double holdingThreshold { get; init; } = .3;

    public Action? onHold { get; init; }

    public Action? onRelease { get; init; }

    public void OnPointerDown(PointerTouch touch) => (_pressedSince, isHolded) = (Clock.RealTime, false);

    public void OnPointerUp(PointerTouch touch)
    {
        if (isHolded) onRelease?.Invoke();
        OnDisabled();
    }

    protected override void OnUpdate()
    {
        if (!(Clock.RealTime - _pressedSince >= holdingThreshold)) return;
        (_pressedSince, isHolded) = (null, true);
        onHold?.Invoke();
    }

    protected override void OnDisabled() => (_pressedSince, isHolded) = (null, false);
}
