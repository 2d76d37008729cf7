using System.Numerics;

namespace Mythloom.Screens.Widgets;

/// <summary>Put into a node, it brings that back to its first place whenever it is switched on.</summary>
public sealed class ResetPositionOnEnable : Node
{
    Vector2 _originalPosition;

    protected override void OnWake() => _originalPosition = Parent!.Place;

    protected override void OnEnabled() => Parent!.Place = _originalPosition;
}
