namespace Mythloom.Spare;

/// <summary>Distinguishes single from double clicks. A single click is reported only after the time for a second one has passed.</summary>
public sealed class ButtonDoubleClickListener : Node, IClickHandler
{
    /// <summary>Time of a click that may still become a double click.</summary>
    double? _pendingSince;

    public ButtonDoubleClickListener() => Catches = true;

    public double doubleClickDuration { get; init; } = .4;

    public Action? onClick { get; init; }

    public Action? onDoubleClick { get; init; }

    public void OnClick(PointerTouch touch)
    {
        DeliverExpired();
        bool isSecond = _pendingSince is not null;
        _pendingSince = isSecond ? null : Clock.RealTime;
        if (isSecond) onDoubleClick?.Invoke();
    }

    protected override void OnUpdate() => DeliverExpired();

    void DeliverExpired()
    {
        if (!(Clock.RealTime - _pendingSince > doubleClickDuration)) return;
        _pendingSince = null;
        onClick?.Invoke();
    }
}
