namespace Mythloom.Engine;

/// <summary>Something a puppet does once: it goes to a pose and, unless it stays there, back. All values run over the act's own time.</summary>
public sealed record PuppetAct(string Pose, float Seconds)
{
    static readonly Curve Nothing = CurveText.Read("0");

    /// <summary>How much of the pose is taken. A little less than nothing winds up for it.</summary>
    public Curve Share { get; init; } = CurveText.Read("0 1 0");

    /// <summary>Steps ahead, in the puppet's units.</summary>
    public Curve Ahead { get; init; } = Nothing;

    /// <summary>A flash of white light.</summary>
    public Curve White { get; init; } = Nothing;

    /// <summary>The dyes fade to ink.</summary>
    public Curve Dark { get; init; } = Nothing;

    /// <summary>The rods pull it under the stage: 1 is all the way.</summary>
    public Curve Sunk { get; init; } = Nothing;

    /// <summary>Whether the puppet is back at rest when the act ends.</summary>
    public bool Returns => Share.At(1) == 0;

    /// <summary>Draws back, strikes, holds and returns.</summary>
    public static readonly PuppetAct Attack = new("attack", .55f)
    {
        Share = CurveText.Read("0:0 .164:-.16 .31:1 .527:1 1:0"),
        Ahead = CurveText.Read("0:0 .164:-9 .31:60 .527:60 1:0"),
    };

    public static readonly PuppetAct Hurt = new("hurt", .36f) { Share = CurveText.Read("0:0 .167:1 1:0"), White = CurveText.Read("0:0 .12:.8 .5:0 1:0") };

    /// <summary>The puppet does not come back by itself.</summary>
    public static readonly PuppetAct Death = new("death", .6f)
    {
        Share = CurveText.Read("0:0 .45:1 1:1"),
        Dark = CurveText.Read("0:0 .25:0 .6:1 1:1"),
        Sunk = CurveText.Read("0:0 .55:0 1:1"),
    };
}
