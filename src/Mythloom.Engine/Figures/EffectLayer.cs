using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// One layer of an effect: a thing to draw (shape, sweep, ring or ball), how many copies, and how each moves. Curves run over the life of a copy.
/// </summary>
sealed class EffectLayer
{
    static readonly Curve One = CurveText.Read("1"), Nothing = CurveText.Read("0");

    /// <summary>Leather, made like a part of a puppet: shapes joined by '|', with dye, edge, texture and marks.</summary>
    public string? Shape { get; set; }

    public LeatherEdge Edge { get; set; }

    public LeatherTexture Texture { get; set; }

    public string? Marks { get; set; }

    /// <summary>Spine of a ribbon that runs from its head back to its tail, 0 to 1 of its length: blades, wind, threads.</summary>
    public string? Sweep { get; set; }

    public Curve Head { get; set; } = CurveText.Read("0 1");

    public Curve Tail { get; set; } = CurveText.Read("0:0 .35:0 1:1");

    /// <summary>Radius of a circle around the place, drawn with <see cref="Width"/>.</summary>
    public float Ring { get; set; }

    public Curve Width { get; set; } = CurveText.Read("22 0");

    /// <summary>Radius of a soft light.</summary>
    public float Ball { get; set; }

    public SKColor Dye { get; set; } = Lamplight.Lamp;

    /// <summary>Drawn behind the figure.</summary>
    public bool Behind { get; set; }

    /// <summary>When the first copy begins, in milliseconds.</summary>
    public float Start { get; set; }

    /// <summary>How long one copy lives, in milliseconds.</summary>
    public float Lasts { get; set; } = 300;

    /// <summary>Delay between the starts of successive copies, in milliseconds.</summary>
    public float Lag { get; set; }

    /// <summary>All copies end at the same time.</summary>
    public bool Together { get; set; }

    public int Copies { get; set; } = 1;

    /// <summary>Where it starts, "x,y"; several points hold a copy each.</summary>
    public string At { get; set; } = "0,0";

    /// <summary>Copies fly out in directions between these two angles: 0 is ahead, 90 down.</summary>
    public float[] Fan { get; set; } = [0, 0];

    /// <summary>Copies are rotated into their direction of flight.</summary>
    public bool Face { get; set; }

    /// <summary>How much copies differ in size and reach, 0 to 1.</summary>
    public float Vary { get; set; }

    public Curve Out { get; set; } = Nothing;

    public Curve X { get; set; } = Nothing;

    public Curve Y { get; set; } = Nothing;

    public Curve Turn { get; set; } = Nothing;

    public Curve Size { get; set; } = One;

    public Curve Wide { get; set; } = One;

    public Curve Tall { get; set; } = One;

    public Curve Alpha { get; set; } = One;
}
