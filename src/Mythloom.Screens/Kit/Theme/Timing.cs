namespace Mythloom.Screens.Theme;

/// <summary>How long a motion takes and how it runs.</summary>
public readonly record struct Timing(double Seconds, Ease Ease)
{
    public static readonly Timing Press = new(.06, Eases.OutQuad), Hover = new(.12, Eases.OutCubic);

    /// <summary>Panels open from <see cref="PanelScale"/>.</summary>
    public static readonly Timing Panel = new(.2, Eases.OutCubic);

    public const float PanelScale = .96f, HoverScale = 1.05f;

    public static readonly Timing DrawCard = new(.22, Eases.OutBack), PlayCard = new(.18, Eases.InCubic);

    /// <summary>Between two cards that are drawn together.</summary>
    public const double CardInterval = .05;

    /// <summary>A page or a line comes in from the side.</summary>
    public static readonly Timing Slide = new(.3, Eases.OutCubic);

    public static readonly Timing RiseNumber = new(.5, Eases.OutCubic);

    /// <summary>Everything holds its breath for this long when a blow lands.</summary>
    public const double HitStop = .07;
}
