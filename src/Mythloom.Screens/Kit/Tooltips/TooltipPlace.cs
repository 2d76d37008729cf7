using System.Numerics;

namespace Mythloom.Screens.Tooltips;

/// <summary>Calculates the position of a panel's pivot so that the panel stays inside the window. All values are in canvas units from the lower left.</summary>
/// <param name="Panel">Size of the panel.</param>
/// <param name="Room">Size of the canvas.</param>
/// <param name="Padding">Kept free along the window edges.</param>
public readonly record struct TooltipPlace(Vector2 Panel, Vector2 Pivot, Vector2 Room, float Padding)
{
    /// <summary>Extra distance when the panel moves to the opposite side. Tooltips include it in their swap distance instead.</summary>
    public float JumpPadding { get; init; }

    /// <param name="data">The rules for each axis.</param>
    /// <param name="anchor">Reference point of a fixed axis.</param>
    /// <param name="pointer">Reference point of a dynamic axis.</param>
    /// <param name="swap">Extra distance when the panel moves to the opposite side, in addition to its own size.</param>
    /// <returns>The position, and whether the panel ended up on another side than requested.</returns>
    public (Vector2 Place, bool IsOverflowedX) Find(TooltipFixedData data, Vector2 anchor, Vector2 pointer, Vector2 swap)
    {
        float x = AlongX(data, anchor.X, pointer.X, swap.X);
        float y = data.yAnchorType == AnchorType.Dynamic ? ClampHeight(pointer.Y)
            : data.yOverflowedFixer != FixOverflowedType.ChangePos ? ClampHeight(anchor.Y)
            : Jump(anchor.Y, data.borderToCheckForY == TooltipOverflowChecker.Top, swap.Y, Panel.Y, Pivot.Y, Room.Y);
        bool mayJump = data is { xAnchorType: AnchorType.Fixed, xOverflowedFixer: FixOverflowedType.ChangePos };
        return (new(x, y), mayJump && x != anchor.X);
    }

    public float ClampWidth(float x) => Clamp(x, Panel.X, Pivot.X, Room.X);

    public float ClampHeight(float y) => Clamp(y, Panel.Y, Pivot.Y, Room.Y);

    float AlongX(TooltipFixedData data, float anchor, float pointer, float swap)
    {
        if (data.xAnchorType == AnchorType.Dynamic) return ClampWidth(pointer);
        if (data.xOverflowedFixer != FixOverflowedType.ChangePos) return ClampWidth(anchor);
        return Jump(anchor, data.borderToCheckForX == TooltipOverflowChecker.Right, swap, Panel.X, Pivot.X, Room.X);
    }

    /// <summary>Moves the panel to the opposite side if it crosses the checked edge; other edges do not count.</summary>
    float Jump(float at, bool fromFarEdge, float swap, float size, float pivot, float room)
    {
        if (fromFarEdge ? !LeavesFar(at, size, pivot, room) : !LeavesNear(at, size, pivot)) return at;
        float way = size + swap + JumpPadding;
        return Clamp(fromFarEdge ? at - way : at + way, size, pivot, room);
    }

    /// <summary>If the panel is larger than the available room, it is aligned with the far edge.</summary>
    float Clamp(float at, float size, float pivot, float room)
    {
        if (LeavesNear(at, size, pivot)) at = Padding + size * pivot;
        return LeavesFar(at, size, pivot, room) ? room - Padding - (1 - pivot) * size : at;
    }

    bool LeavesNear(float at, float size, float pivot) => Padding + size * pivot > at;

    bool LeavesFar(float at, float size, float pivot, float room) => at + (1 - pivot) * size > room - Padding;
}
