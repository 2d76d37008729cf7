namespace Mythloom.Engine;

/// <summary>A switch, or a tab in a group. A tap by the player is reported only if it changes the state; code chooses whether to report.</summary>
public class Toggle : Control, IClickHandler
{
    ToggleGroup? _group;

    /// <summary>Called with the new state. Setting it replaces the previous listener.</summary>
    public Action<bool>? Changed { get; set; }

    public string? ClickSound { get; set; }

    public bool IsOn { get; private set; }

    /// <inheritdoc/>
    public bool TakesDoubleClickAsOne => true;

    /// <summary>At most one toggle of a group is on.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            if (_group == value) return;
            _group?.Remove(this);
            _group = value;
            value?.Add(this);
        }
    }

    public void OnClick(PointerTouch touch)
    {
        if (!IsReady || IsOn && _group is { MayBeEmpty: false }) return;
        Play(ClickSound);
        Force(!IsOn);
    }

    /// <summary>Sets the state and reports it, even if it did not change. Toggles of the group that are switched off by this report it too.</summary>
    public void Force(bool isOn) => Set(isOn, report: true);

    /// <summary>Sets the state without notifying anyone; the same applies to the rest of the group.</summary>
    public void SetSilently(bool isOn) => Set(isOn, report: false);

    /// <summary>Notifies the listeners of a state without changing it.</summary>
    public void Report(bool isOn) => Changed?.Invoke(isOn);

    /// <summary>The state changed, whether or not this is reported. Override to update the display.</summary>
    protected virtual void OnSwitched(bool isOn) { }

    protected override void OnDestroyed() => Group = null;

    internal void Set(bool isOn, bool report)
    {
        bool differs = IsOn != isOn;
        IsOn = isOn;
        if (differs) OnSwitched(isOn);
        if (isOn) _group?.TurnOthersOff(this, report);
        if (report) Report(isOn);
    }
}

/// <summary>Toggles of which at most one is on.</summary>
public sealed class ToggleGroup
{
    readonly List<Toggle> _members = [];

    /// <summary>Whether a tap on the active toggle switches it off.</summary>
    public bool MayBeEmpty { get; set; }

    [UnusedByGame]
    public Toggle? Selected => _members.Find(static toggle => toggle.IsOn);

    internal void Add(Toggle toggle)
    {
        _members.Add(toggle);
        if (toggle.IsOn) TurnOthersOff(toggle, report: true);
    }

    internal void Remove(Toggle toggle) => _members.Remove(toggle);

    internal void TurnOthersOff(Toggle chosen, bool report)
    {
        foreach (var toggle in _members.ToArray())
            if (toggle != chosen && toggle.IsOn)
                toggle.Set(false, report);
    }
}
