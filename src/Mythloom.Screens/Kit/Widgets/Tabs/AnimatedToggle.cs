using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A numbered tab. An unavailable tab is grey and stays off; clicks are still reported, so that its manager can show the reason.</summary>
public class AnimatedToggle : StandardTextIconToggle
{
    readonly ToggleGroup group;
    IToggleManager? manager;

    public AnimatedToggle(string caption, ToggleGroup group, MaterialIconKind? icon = null) : base(caption, icon)
    {
        Group = group;
        this.group = group;
        Changed = OnToggleChange;
    }

    public int index { get; private set; }
    public bool isAvailable => !IsGrey;

    public void Init(int index, IToggleManager manager) => (this.index, this.manager) = (index, manager);

    public void SetState(bool isAvailable)
    {
        if (!isAvailable) SetSilently(false);
        IsGrey = !isAvailable;
        Group = isAvailable ? group : null;
        ClickSound = isAvailable ? "tab" : "locked";
    }

    public void ForceSet(bool isOn, bool sendCallback)
    {
        if (sendCallback) Force(isOn);
        else SetSilently(isOn && isAvailable);
    }

    protected override void OnSwitched(bool isOn)
    {
        base.OnSwitched(isOn);
        Tweens.Complete(this);
        if (isOn && isAvailable && Active) this.PunchScale(new(.04f), Timing.Panel.Seconds, swings: 1).OnRealTime();
    }

    void OnToggleChange(bool isOn)
    {
        if (!isAvailable) SetSilently(false);
        if (isOn || !isAvailable) manager?.OnSwitchTab(index, isAvailable);
    }
}
