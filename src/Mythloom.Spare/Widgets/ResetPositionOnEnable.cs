using System.Numerics;

namespace Mythloom.Spare;

/// <summary>A child node that moves its parent back to its original position whenever it is switched on.</summary>
public sealed class ResetPositionOnEnable : Node
{
    Vector2 _originalPosition;

    protected override void OnWake() => _originalPosition = Parent!.Place;

    protected override void OnEnabled() => Parent!.Place = _originalPosition;
}
