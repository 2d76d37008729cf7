namespace Mythloom.Screens.Tooltips;

/// <summary>What a panel keeps to along an axis.</summary>
public enum AnchorType
{
    /// <summary>The point at which it was shown.</summary>
    Fixed = 0,

    /// <summary>The pointer.</summary>
    Dynamic = 1,
}

/// <summary>What happens when a panel would leave the window.</summary>
public enum FixOverflowedType
{
    None = 0,

    /// <summary>It jumps to the other side of what it explains.</summary>
    ChangePos = 1,
    Clamp = 2,
}

/// <summary>The edge at which a panel jumps.</summary>
public enum TooltipOverflowChecker { Left = 0, Right = 1, Bottom = 2, Top = 3 }

/// <summary>How a panel finds its place on each axis.</summary>
public sealed class TooltipFixedData
{
    /// <summary>Beside what it explains: on the right, and on the left where there is no room.</summary>
    public static readonly TooltipFixedData Beside = Sideways(TooltipOverflowChecker.Right);

    /// <summary>The same the other way round.</summary>
    public static readonly TooltipFixedData Left = Sideways(TooltipOverflowChecker.Left);

    /// <summary>Above or below what it explains, on the other side where there is no room.</summary>
    public static readonly TooltipFixedData Above = Upright(TooltipOverflowChecker.Top), Below = Upright(TooltipOverflowChecker.Bottom);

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

    static TooltipFixedData Upright(TooltipOverflowChecker border) => new()
    {
        xAnchorType = AnchorType.Fixed, yAnchorType = AnchorType.Fixed, xOverflowedFixer = FixOverflowedType.Clamp,
        yOverflowedFixer = FixOverflowedType.ChangePos, borderToCheckForY = border,
    };
}
