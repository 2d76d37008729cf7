namespace Mythloom.Screens.Tooltips;

/// <summary>The reference point of a panel along one axis.</summary>
public enum AnchorType
{
    /// <summary>The point at which the panel was opened.</summary>
    Fixed = 0,

    /// <summary>The mouse pointer.</summary>
    Dynamic = 1,
}

/// <summary>What happens when a panel would extend beyond the window.</summary>
public enum FixOverflowedType
{
    None = 0,

    /// <summary>The panel moves to the opposite side of its target.</summary>
    ChangePos = 1,
    Clamp = 2,
}

/// <summary>The window edge that is checked.</summary>
public enum TooltipOverflowChecker { Left = 0, Right = 1, Bottom = 2, Top = 3 }

/// <summary>How a panel is positioned on each axis.</summary>
public sealed class TooltipFixedData
{
    /// <summary>On the right of the target, or on the left if there is not enough room.</summary>
    public static readonly TooltipFixedData Beside = Sideways(TooltipOverflowChecker.Right);

    /// <summary>On the left of the target, or on the right if there is not enough room.</summary>
    public static readonly TooltipFixedData Left = Sideways(TooltipOverflowChecker.Left);

    /// <summary>Above or below the target, or on the opposite side if there is not enough room.</summary>
    public static readonly TooltipFixedData Above = Upright(TooltipOverflowChecker.Top), Below = Upright(TooltipOverflowChecker.Bottom);

    /// <summary>On the side of the target that was already chosen.</summary>
    public static readonly TooltipFixedData StayingRight = Staying(TooltipOverflowChecker.Right), StayingLeft = Staying(TooltipOverflowChecker.Left);

    public AnchorType xAnchorType { get; init; } = AnchorType.Dynamic;

    public AnchorType yAnchorType { get; init; } = AnchorType.Dynamic;

    public FixOverflowedType xOverflowedFixer { get; init; }

    public FixOverflowedType yOverflowedFixer { get; init; }

    public TooltipOverflowChecker borderToCheckForX { get; init; } = TooltipOverflowChecker.Left;

    public TooltipOverflowChecker borderToCheckForY { get; init; } = TooltipOverflowChecker.Bottom;

    static TooltipFixedData Sideways(TooltipOverflowChecker border) => new()
    {
        xAnchorType = AnchorType.Fixed, yAnchorType = AnchorType.Fixed, xOverflowedFixer = FixOverflowedType.ChangePos, borderToCheckForX = border,
        yOverflowedFixer = FixOverflowedType.Clamp,
    };

    static TooltipFixedData Staying(TooltipOverflowChecker side) => new()
    {
        xAnchorType = AnchorType.Fixed, yAnchorType = AnchorType.Fixed, xOverflowedFixer = FixOverflowedType.Clamp, borderToCheckForX = side,
        yOverflowedFixer = FixOverflowedType.Clamp,
    };

    static TooltipFixedData Upright(TooltipOverflowChecker border) => new()
    {
        xAnchorType = AnchorType.Fixed, yAnchorType = AnchorType.Fixed, xOverflowedFixer = FixOverflowedType.Clamp,
        yOverflowedFixer = FixOverflowedType.ChangePos, borderToCheckForY = border,
    };
}
