using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.DungeonMap;

/// <summary>The arrow above a room that can be entered.</summary>
public sealed class NextRoomIndicator : Node
{
    const float Rise = 10;
    const double Bobbing = .5;

    readonly Node _arrow = new Node().With(
        new Icon(MaterialIconKind.MenuDown, 104, Colour.Ink) { Place = new(0, -2) }, new Icon(MaterialIconKind.MenuDown, 76, Colour.Glow));

    public NextRoomIndicator() => Add(_arrow);

    protected override void OnEnabled() => _arrow.TweenPlaceY(Rise, Bobbing).Ease(Eases.InOutSine).Loops(-1, Loop.ThereAndBack);

    protected override void OnDisabled()
    {
        Tweens.Kill(_arrow);
        _arrow.Place = Vector2.Zero;
    }
}
