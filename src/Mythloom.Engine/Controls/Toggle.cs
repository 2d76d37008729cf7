namespace Mythloom.Engine;

/// <summary>A switch, or a tab in a group. A player's tap reports changes only; code says whether it reports.</summary>
public class Toggle : Control, IClickHandler
{
    ToggleGroup? _group;

    /// <summary>Hears the new state. Setting it replaces all listeners.</summary>
    public Action<bool>? Changed { get; set; }

    public string? ClickSound { get; set; }

    public bool IsOn { get; private set; }

    /// <summary>At most one toggle of a group is on.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            if (_group == value) return;
            _group?.Leave(this);
            _group = value;
            value?.Join(this);
        }
    }

    public void OnClick(PointerTouch touch)
    {
        if (!IsReady || IsOn && _group is { MayBeEmpty: false }) return;
        Play(ClickSound);
        Force(!IsOn);
    }

    /// <summary>Takes the state and reports it, even without a change. Others of the group that go off report it, too.</summary>
    public void Force(bool isOn) => Set(isOn, report: true);

    /// <summary>Takes the state without a word, and so does the group.</summary>
    public void SetSilently(bool isOn) => Set(isOn, report: false);

    /// <summary>Tells the listeners a state without taking it.</summary>
    public void Report(bool isOn) => Changed?.Invoke(isOn);

    /// <summary>The state is another one, whoever set it and whether or not it is reported: for the look.</summary>
    protected virtual void OnSwitched(bool isOn)
    {
    }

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

    /// <summary>A tap on the one that is on turns it off.</summary>
    public bool MayBeEmpty { get; set; }

    public IReadOnlyList<Toggle> Members => _members;

    public Toggle? Selected => _members.Find(static toggle => toggle.IsOn);

    internal void Join(Toggle toggle)
    {
        _members.Add(toggle);
        if (toggle.IsOn) TurnOthersOff(toggle, report: true);
    }

    internal void Leave(Toggle toggle) => _members.Remove(toggle);

    internal void TurnOthersOff(Toggle chosen, bool report)
    {
        foreach (var toggle in _members.ToArray())
            if (toggle != chosen && toggle.IsOn)
                toggle.Set(false, report);
    }
}
