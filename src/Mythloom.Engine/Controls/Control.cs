namespace Mythloom.Engine;

public enum ControlState { Normal, Hovered, Pressed, Disabled }

/// <summary>A node that can be pressed. It provides behaviour and reports its state; derived classes and listeners decide how it looks.</summary>
public abstract class Control : Node, IHoverHandler, IPressHandler
{
    bool _isHovered, _isPressed;

    protected Control() => Catches = true;

    /// <summary>Raised on every change of state, and when the control is switched on.</summary>
    public event Action<ControlState>? StateChanged;

    /// <summary>Plays a sound of the interface by its name. Set by the game.</summary>
    public static Action<string>? Sound { get; set; }

    public ControlState State { get; private set; }

    /// <summary>Active, and neither the control nor a parent is disabled.</summary>
    protected bool IsReady => Active && Usable;

    public virtual void OnPointerEnter(PointerTouch touch) => SetHovered(true);

    public virtual void OnPointerExit(PointerTouch touch) => SetHovered(false);

    public virtual void OnPointerDown(PointerTouch touch) => SetPressed(true);

    public virtual void OnPointerUp(PointerTouch touch) => SetPressed(false);

    protected virtual void OnStateChanged(ControlState state) { }

    protected override void OnEnabled()
    {
        State = Find();
        RaiseStateChanged();
    }

    protected override void OnDisabled() => (_isHovered, _isPressed) = (false, false);

    protected override void OnUsableChanged() => Refresh();

    protected static void Play(string? sound)
    {
        if (sound != null) Sound?.Invoke(sound);
    }

    void SetHovered(bool isHovered)
    {
        _isHovered = isHovered;
        Refresh();
    }

    void SetPressed(bool isPressed)
    {
        _isPressed = isPressed;
        Refresh();
    }

    void Refresh()
    {
        var state = Find();
        if (State == state) return;
        State = state;
        if (Active) RaiseStateChanged();
    }

    void RaiseStateChanged()
    {
        OnStateChanged(State);
        StateChanged?.Invoke(State);
    }

    ControlState Find() => !Usable ? ControlState.Disabled
        : !_isHovered ? ControlState.Normal
        : _isPressed ? ControlState.Pressed : ControlState.Hovered;
}
