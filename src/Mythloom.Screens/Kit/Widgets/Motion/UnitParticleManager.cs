namespace Mythloom.Screens.Widgets;

/// <summary>Plays a feedback, such as a burst of sparks, each time its branch is switched on.</summary>
public sealed class UnitParticleManager(Action feedback) : Node
{
    protected override void OnEnabled() => feedback();
}
