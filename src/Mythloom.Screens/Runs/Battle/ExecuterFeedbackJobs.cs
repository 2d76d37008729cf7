using System.Numerics;
using Material.Icons;
using Mythloom.Game.Combat;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>One visual part of an effect. The displayed values change after all parts have finished.</summary>
public abstract class ExecuterFeedbackJob
{
    /// <summary>Delay in seconds.</summary>
    public double delay { get; init; }

    /// <summary>Seconds from the start until the hit. The animation itself may last longer.</summary>
    public double vfxDelay { get; init; }

    /// <summary>Name of the sound played at the start.</summary>
    public string? cue { get; init; }

    /// <summary>Seconds in the sound before its blow, which must be heard when the hit is shown.</summary>
    public double RunUp { get; init; }

    /// <summary>Seconds from the start of the sound until the hit, if the sound begins after its own start.</summary>
    public double? BlowAfter { get; init; }

    protected virtual bool IsHeardFromOwner => false;

    /// <summary>Paints its effect, which mostly appears a moment after the first movement.</summary>
    public virtual void Prepare() { }

    public IEnumerator<Wait> ExecuteFeedback(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        if (delay > 0) yield return UnitFeedbackJobManager.instance.Pause(delay);
        // The hits of a long chain come earlier, so their sounds start closer to the blow.
        if (cue is not null) (IsHeardFromOwner ? owner : target).Say(cue, RunUp - (BlowAfter ?? RunUp) / UnitFeedbackJobManager.instance.Haste);
        double seconds = Show(owner, target) + vfxDelay;
        if (seconds > 0) yield return UnitFeedbackJobManager.instance.Pause(seconds);
    }

    /// <summary>Starts the animation and returns its duration in seconds.</summary>
    protected abstract double Show(UnitFeedbackManager owner, UnitFeedbackManager target);
}

/// <summary>Plays an effect over the target, at a random position so that repeated ones do not cover each other.</summary>
public sealed class ExceuterPlayParticleRandomlyJob(string effect) : ExecuterFeedbackJob
{
    /// <summary>Length of a slash before the middle of the body, and how far it may move towards the weapon.</summary>
    const float SlashLength = 200, MostShift = 110;

    /// <summary>Range of the position around the middle of the body.</summary>
    static readonly Vector2 Spread = new(40, 60);

    /// <summary>Always uses the middle of the body.</summary>
    public bool isFixed { get; init; }

    public override void Prepare() => BattleStage.PrepareEffect(effect);

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        var offset = isFixed ? Vector2.Zero : (2 * new Vector2(Chance.Looks.NextSingle(), Chance.Looks.NextSingle()) - Vector2.One) * Spread;
        if (!isFixed && owner != target) offset.X += Shift(owner, target);
        target.Figure.Play(StageEffects.Find(effect), target.Figure.LooksLeft == (owner == target), offset);
        return 0;
    }

    /// <summary>Moves the slash towards the owner, so that it begins at his weapon.</summary>
    static float Shift(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        float way = target.Place.X - owner.Place.X, missing = Math.Abs(way) - owner.Reach - SlashLength;
        return -Math.Sign(way) * Math.Clamp(missing, 0, MostShift);
    }
}

/// <summary>Enlarges the icon of the hero's mana for a moment.</summary>
public sealed class ExecuterManaJob(Action trigger) : ExecuterFeedbackJob
{
    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        if (!target.Figure.LooksLeft) trigger();
        return 0;
    }
}

/// <summary>The owner attacks: it leaps at the target, or makes the gesture of a shot. It does neither if it is its own target.</summary>
public sealed class ExecuterMoveForwardJob : ExecuterFeedbackJob
{
    /// <summary>Plays the attack without moving.</summary>
    public bool isOnSpot { get; init; }

    protected override bool IsHeardFromOwner => true;

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        if (owner == target) return 0;
        if (isOnSpot) return owner.Gesture();
        return owner.MoveForward();
    }
}

/// <summary>A streak of light flies from the owner to the target.</summary>
public sealed class ExecuterShotJob : ExecuterFeedbackJob
{
    /// <summary>Seconds of the flight.</summary>
    public const double Flight = .1;

    protected override bool IsHeardFromOwner => true;

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        owner.ShootAt(target, Flight / UnitFeedbackJobManager.instance.Haste);
        return Flight;
    }
}

public sealed class ExecuterMoveBackwardJob : ExecuterFeedbackJob
{
    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        target.MoveBackward();
        return 0;
    }
}

/// <summary>A projectile that bursts at the target.</summary>
public sealed class ExecuterProjectileJob(SKColor dye, string impact) : ExecuterFeedbackJob
{
    const double projectTileTravelTime = .14;

    const float Distance = 560, Scatter = 120;

    public override void Prepare() => BattleStage.PrepareEffect(impact);

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        var start = owner != target && owner.IsFarFighter ? owner.ShotPlace - target.Place - target.particlePivot.Place
            : new((target.Figure.LooksLeft ? -1 : 1) * Distance, (2 * Chance.Looks.NextSingle() - 1) * Scatter);
        var spark = target.particlePivot.Add(new Picture(new SparkArt(dye)) { Place = start });
        spark.Up = -spark.Place;
        spark.TweenPlace(Vector2.Zero, projectTileTravelTime / UnitFeedbackJobManager.instance.Haste).Ease(Eases.Linear).OnCompleted(() =>
        {
            target.Figure.Play(StageEffects.Find(impact), target.Figure.LooksLeft == (owner == target));
            spark.Destroy();
        });
        return projectTileTravelTime;
    }

    /// <summary>A drop of light, drawn flying upwards.</summary>
    sealed record SparkArt(SKColor Dye) : Artwork
    {
        public override SKRect Bounds => new(-50, -60, 50, 130);

        public override void Paint(SKCanvas canvas)
        {
            using var drop = Outlines.Smooth([new(0, -26), new(22, 2), new(0, 104), new(-22, 2)], [false, false, true, false]);
            canvas.DrawGlow(drop, Dye, 30, .9f);
            canvas.StrokePath(drop, Colour.Ink, 6);
            canvas.FillPath(drop, Brush.Ball(0, -2, 60, Colour.Glow, Dye.Hot, Dye));
        }
    }
}

/// <summary>An icon that grows over the target and fades.</summary>
public sealed class ExecuterScaleUpJob(MaterialIconKind icon, SKColor colour) : ExecuterFeedbackJob
{
    const float startScale = .5f, endScale = 1.2f;

    const double showTime = .45;

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        var sign = target.particlePivot.Add(new Icon(icon, 300, colour) { Scale = new(startScale) });
        sign.TweenScale(endScale, showTime).Ease(Eases.OutCubic);
        sign.TweenAlpha(0, showTime).Ease(Eases.InQuad).OnCompleted(sign.Destroy);
        return 0;
    }
}

/// <summary>An icon that pops up over the target.</summary>
public sealed class ExecuterShowUpJob(MaterialIconKind icon, SKColor colour) : ExecuterFeedbackJob
{
    static readonly Vector2 yOffsetFromCenter = new(100, 60);

    const double popupTime = .4;

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        var sign = target.particlePivot.Add(new Icon(icon, 150, colour) { Place = new(0, -yOffsetFromCenter.X), Alpha = 0 });
        sign.TweenAlpha(1, popupTime / 2);
        sign.TweenPlace(new(0, yOffsetFromCenter.Y), popupTime).Ease(Eases.OutCirc).OnCompleted(sign.Destroy);
        return 0;
    }
}
