namespace Mythloom.Screens.Theme;

/// <summary>Duration and easing of an animation.</summary>
public readonly record struct Timing(double Seconds, Ease Ease)
{
    public static readonly Timing Press = new(.06, Eases.OutQuad), Hover = new(.12, Eases.OutCubic);

    /// <summary>A panel opening from <see cref="PanelScale"/>.</summary>
    public static readonly Timing Panel = new(.2, Eases.OutCubic);

    public const float PanelScale = .96f, HoverScale = 1.05f;

    public static readonly Timing DrawCard = new(.22, Eases.OutBack);

    /// <summary>Delay between cards that are drawn together.</summary>
    public const double CardInterval = .05;

    /// <summary>A page or a line sliding in from the side.</summary>
    public static readonly Timing Slide = new(.3, Eases.OutCubic);

    public static readonly Timing RiseNumber = new(.5, Eases.OutCubic);

    /// <summary>Pause of all movement when a hit lands, and when a heavy one does.</summary>
    public const double HitStop = .05, HeavyHitStop = .12;
}
