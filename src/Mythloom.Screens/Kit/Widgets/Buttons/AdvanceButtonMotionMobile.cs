namespace Mythloom.Screens.Widgets;

/// <summary>For touch screens: the button swells while it is pressed instead of while it is pointed at.</summary>
public sealed class AdvanceButtonMotionMobile(Node rect) : AdvanceButtonMotion(rect)
{
    public override void OnHover()
    {
    }

    public override void OnOutHover()
    {
    }

    public override void OnDown() => base.OnHover();

    public override void OnUp() => base.OnOutHover();
}
