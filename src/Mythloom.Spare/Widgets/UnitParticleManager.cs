namespace Mythloom.Spare;

/// <summary>Plays an effect, such as a burst of sparks, each time the node becomes visible.</summary>
public sealed class UnitParticleManager(Action feedback) : Node
{
    protected override void OnEnabled() => feedback();
}
