using System.Numerics;

namespace Mythloom.Screens.Tooltips;

/// <summary>
/// Finds the place of a panel's pivot so that the panel stays in the window. All measures are in units of the canvas, from its lower left.
/// </summary>
/// <param name="Panel">Its size.</param>
/// <param name="Room">Size of the canvas.</param>
/// <param name="Padding">Kept free along the edges.</param>
public readonly record struct TooltipPlace(Vector2 Panel, Vector2 Pivot, Vector2 Room, float Padding)
{
    /// <summary>Between the panel and what it jumps over; a tooltip brings that distance along already.</summary>
    public float JumpPadding { get; init; }

    /// <param name="data">What counts on each axis.</param>
    /// <param name="anchor">The point to which a fixed axis keeps.</param>
    /// <param name="pointer">The point to which a dynamic axis keeps.</param>
    /// <param name="swap">How far a jump goes beyond the panel's own size.</param>
    /// <returns>The place, and whether the panel stands on another side than it was asked to.</returns>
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

    /// <summary>Only the asked edge makes the panel jump.</summary>
    float Jump(float at, bool fromFarEdge, float swap, float size, float pivot, float room)
    {
        if (fromFarEdge ? !LeavesFar(at, size, pivot, room) : !LeavesNear(at, size, pivot)) return at;
        float way = size + swap + JumpPadding;
        return Clamp(fromFarEdge ? at - way : at + way, size, pivot, room);
    }

    /// <summary>The far edge wins over a panel that is larger than the room.</summary>
    float Clamp(float at, float size, float pivot, float room)
    {
        if (LeavesNear(at, size, pivot)) at = Padding + size * pivot;
        return LeavesFar(at, size, pivot, room) ? room - Padding - (1 - pivot) * size : at;
    }

    bool LeavesNear(float at, float size, float pivot) => Padding + size * pivot > at;

    bool LeavesFar(float at, float size, float pivot, float room) => at + (1 - pivot) * size > room - Padding;
}
