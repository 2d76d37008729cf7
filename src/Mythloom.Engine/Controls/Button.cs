namespace Mythloom.Engine;

/// <summary>What a press on a button does.</summary>
public enum AdvanceButtonType
{
    /// <summary>Clicks.</summary>
    SinglePress,

    /// <summary>Clicks when it is short. A longer one fills the ring, and a full ring is a hold, not a click.</summary>
    HoldOrPress,

    /// <summary>Clicks once when it is short, else again and again, ever faster.</summary>
    RepeatOnHeld,
}

/// <summary>Animates a button in response to the pointer.</summary>
public interface IButtonMotion
{
    void OnHover();
    void OnClick();
    void OnOutHover();
    void OnDown();
    void OnUp();

    /// <summary>The button was switched off: resets it to its resting state.</summary>
    void Stop();
}

/// <summary>A button, timed in real time. Its listeners are properties: setting one replaces the previous listener.</summary>
public class Button : Control, IClickHandler
{
    /// <summary>A press that lasts longer is not a tap.</summary>
    const double LongestTap = 0.3;

    const float HoldingThreshold = 0.5f, HoldLength = 0.3f, ShortestInterval = 0.05f;

    bool _isPressing, _isLong, _isRepeating;
    float _holdingTime, _currentInterval;

    /// <summary>Shows the progress of a hold, 0 to 1; a negative value hides the ring. All buttons share one ring.</summary>
    public static Action<float>? HoldRing { get; set; }

    /// <summary>The pointer went down on the button and has neither left nor been released.</summary>
    [UnusedByGame]
    public bool IsPressing => _isPressing;

    public AdvanceButtonType Type { get; set; }

    /// <inheritdoc/>
    public object Subject { get => field ?? Shown; set; }

    /// <inheritdoc/>
    public bool TakesDoubleClickAsOne { get; set; }

    /// <inheritdoc/>
    public bool IsHarmless { get; init; }

    public Action? Clicked { get; set; }

    /// <summary>The button was held until its ring was full.</summary>
    public Action? Held { get; set; }

    /// <summary>Seconds between the clicks of a repeating button, and what each click multiplies them by.</summary>
    public float RepeatInterval { get; set; } = 0.1f;

    public float RepeatFactor { get; set; } = 1;

    public string? ClickSound { get; set; }

    public string? HoverSound { get; set; }

    public string? ExitSound { get; set; }

    public IButtonMotion? Motion { get; set; }

    public override void OnPointerEnter(PointerTouch touch)
    {
        if (IsReady)
        {
            Play(HoverSound);
            Motion?.OnHover();
        }
        base.OnPointerEnter(touch);
    }

    public override void OnPointerExit(PointerTouch touch)
    {
        EndPress();
        if (IsReady)
        {
            Play(ExitSound);
            Motion?.OnOutHover();
        }
        base.OnPointerExit(touch);
    }

    public override void OnPointerDown(PointerTouch touch)
    {
        base.OnPointerDown(touch);
        _isPressing = true;
        _isLong = false;
        _isRepeating = false;
        (_holdingTime, _currentInterval) = (0, RepeatInterval);
        if (IsReady) Motion?.OnDown();
    }

    public override void OnPointerUp(PointerTouch touch)
    {
        EndPress();
        Motion?.OnUp();
        base.OnPointerUp(touch);
    }

    public void OnClick(PointerTouch touch)
    {
        EndPress();

        // A repeating button has clicked already, and a long hold is not a click.
        bool isSpent = _isRepeating || Type == AdvanceButtonType.HoldOrPress && _isLong;
        _isRepeating = false;
        if (!IsReady || isSpent) return;
        Play(ClickSound);
        Click();
    }

    /// <summary>The <see cref="Subject"/> unless another is set.</summary>
    protected virtual object Shown => this;

    /// <summary>Runs before the listeners.</summary>
    protected virtual void OnClicked() { }

    protected override void OnUpdate()
    {
        if (!_isPressing) return;
        if (!Usable)
        {
            EndPress();
            return;
        }
        _isLong = Pointer.Touch is { Seconds: > LongestTap };
        if (Type == AdvanceButtonType.RepeatOnHeld) Repeat();
        else if (Type == AdvanceButtonType.HoldOrPress && _isLong) Hold();
    }

    /// <summary>A button that can no longer be used also rests while the pointer stays on it.</summary>
    protected override void OnUsableChanged()
    {
        base.OnUsableChanged();
        if (!Usable) Motion?.Stop();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EndPress();
        (_isRepeating, _holdingTime) = (false, 0);
        Motion?.Stop();
    }

    void EndPress()
    {
        if (_isPressing && _isLong && Type == AdvanceButtonType.HoldOrPress) HoldRing?.Invoke(-1);
        _isPressing = false;
    }

    void Repeat()
    {
        float before = _holdingTime;
        _holdingTime += Clock.RealDelta;
        // A press that ends before the first repetition is still a click.
        if (_isRepeating ? _holdingTime < _currentInterval : before < HoldingThreshold) return;
        _isRepeating = true;
        _currentInterval = Math.Max(ShortestInterval, _currentInterval * RepeatFactor);
        _holdingTime = 0;
        Click();
    }

    void Hold()
    {
        _holdingTime += Clock.RealDelta;
        HoldRing?.Invoke(_holdingTime / HoldLength);
        if (_holdingTime < HoldLength) return;
        EndPress();
        Held?.Invoke();
        Play(ClickSound);
    }

    void Click()
    {
        Motion?.OnClick();
        OnClicked();
        Clicked?.Invoke();
    }
}
