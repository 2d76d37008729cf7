namespace Mythloom.Engine;

/// <summary>
/// An action that a puppet performs once: it moves into a pose and, unless it stays there, back. All curves run over the duration of the act.
/// </summary>
public sealed record PuppetAct(string Pose, float Seconds)
{
    static readonly Curve Nothing = CurveText.Read("0");

    /// <summary>Seconds in which the pose that the puppet was in passes into the act.</summary>
    public float Blend { get; init; } = .08f;

    /// <summary>How much of the pose is applied. Slightly negative values wind up for the movement.</summary>
    public Curve Share { get; init; } = CurveText.Read("0 1 0");

    /// <summary>How much of the pose "attack" is applied before that, in which a bow is drawn. Its arrow is away while the whole other pose is shown.</summary>
    public Curve? Draw { get; init; }

    /// <summary>Distance moved forward, in the puppet's units.</summary>
    public Curve Ahead { get; init; } = Nothing;

    /// <summary>How far the dyes burn out to white.</summary>
    public Curve White { get; init; } = Nothing;

    /// <summary>How far the dyes darken to ink.</summary>
    public Curve Dark { get; init; } = Nothing;

    /// <summary>How far the puppet has sunk below the stage; 1 is completely.</summary>
    public Curve Sunk { get; init; } = Nothing;

    /// <summary>Whether the puppet is back at rest when the act ends.</summary>
    public bool Returns => Share.At(1) == 0;

    /// <summary>Draws back, strikes, holds and returns.</summary>
    public static readonly PuppetAct Attack = new("attack", .55f)
    {
        Share = CurveText.Read("0:0 .164:-.16 .31:1 .527:1 1:0"),
        Ahead = CurveText.Read("0:0 .164:-9 .31:60 .527:60 1:0"),
    };

    /// <summary>Seconds from the beginning of <see cref="Spell"/> and <see cref="Shot"/> until something leaves.</summary>
    public const float Release = .14f;

    /// <summary>Leans back, throws or casts something from its place, holds and returns.</summary>
    public static readonly PuppetAct Spell = new("attack", .6f)
    {
        Share = CurveText.Read("0:0 .12:-.2 .233:1 .5:1 1:0"),
        Ahead = CurveText.Read("0:0 .12:-16 .233:6 .5:6 1:0"),
    };

    /// <summary>Draws a bow, lets the string go in the frame after the <see cref="Release"/>, and fetches the next arrow.</summary>
    public static readonly PuppetAct Shot = new("loose", .7f)
    {
        Draw = CurveText.Read("0:0 .13:1 .219:1 .22:0"),
        Share = CurveText.Read("0:0 .219:0 .22:1 .5:1 1:0"),
        Ahead = CurveText.Read("0:0 .13:-6 .219:-6 .26:-20 .5:-20 1:0"),
    };

    /// <summary>
    /// Begins in the middle of the blow, with the whole pose and the flash, so that a pause shows them. Then the body is thrown back and returns.
    /// </summary>
    public static readonly PuppetAct Hurt = new("hurt", .3f)
    {
        Blend = 0,
        Share = CurveText.Read("0:1 .3:1 1:0"),
        Ahead = CurveText.Read("0:0 .167:-24 1:0"),
        White = CurveText.Read("0:.35 .06:.35 .25:0 1:0"),
    };

    /// <summary>A blow that only the shield felt.</summary>
    public static readonly PuppetAct Braced = Hurt with
    {
        Share = CurveText.Read("0:.4 .3:.4 1:0"),
        Ahead = CurveText.Read("0:0 .167:-10 1:0"),
        White = Nothing,
    };

    /// <summary>Seconds from the beginning of <see cref="Death"/> until the body lies on the floor.</summary>
    public const float Landing = .27f;

    /// <summary>The body falls faster and faster, and bounces once. The puppet does not return to its rest pose.</summary>
    public static readonly PuppetAct Death = new("death", .6f)
    {
        Share = CurveText.Read("0:0 .15:.1 .3:.46 .43:.96 .45:1 .52:.94 .6:1 1:1"),
        Dark = CurveText.Read("0:0 .25:0 .6:1 1:1"),
        Sunk = CurveText.Read("0:0 .55:0 1:1"),
    };
}
