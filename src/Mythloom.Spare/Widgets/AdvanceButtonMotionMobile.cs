using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>For touch screens: enlarges the button while it is pressed instead of on hover.</summary>
public sealed class AdvanceButtonMotionMobile(Node rect) : AdvanceButtonMotion(rect)
{
    public override void OnHover() { }

    public override void OnOutHover() { }

    public override void OnDown() => base.OnHover();

    public override void OnUp() => base.OnOutHover();
}
