using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>One thing that is seen of an effect. What the effect changes is shown when all of them have come to their end.</summary>
public abstract class ExecuterFeedbackJob
{
    /// <summary>Seconds before it begins.</summary>
    public double delay { get; init; }

    /// <summary>Seconds from its beginning to the moment that counts. The picture itself may last longer.</summary>
    public double vfxDelay { get; init; }

    /// <summary>Heard when it begins.</summary>
    public string? cue { get; init; }

    public IEnumerator<Wait> ExecuteFeedback(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        if (delay > 0) yield return Wait.Seconds(delay);
        if (cue is not null) AudioController.instance.PlayAudioCueSO(cue);
        double seconds = Show(owner, target) + vfxDelay;
        if (seconds > 0) yield return Wait.Seconds(seconds);
    }

    /// <summary>Answers the seconds that its motion takes.</summary>
    protected abstract double Show(UnitFeedbackManager owner, UnitFeedbackManager target);
}

/// <summary>A picture over the target. Repeated ones don't cover each other.</summary>
public sealed class ExceuterPlayParticleRandomlyJob(string effect) : ExecuterFeedbackJob
{
    /// <summary>Units around the middle of the body.</summary>
    static readonly Vector2 Spread = new(40, 60);

    /// <summary>Always at the middle.</summary>
    public bool isFixed { get; init; }

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        var offset = isFixed ? Vector2.Zero : (2 * new Vector2(Chance.Looks.NextSingle(), Chance.Looks.NextSingle()) - Vector2.One) * Spread;
        target.Figure.Play(StageEffects.Find(effect), target.Figure.LooksLeft == (owner == target), offset);
        return 0;
    }
}

/// <summary>The drop with the hero's mana swells.</summary>
public sealed class ExecuterManaJob(Action trigger) : ExecuterFeedbackJob
{
    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        if (!target.Figure.LooksLeft) trigger();
        return 0;
    }
}

/// <summary>The owner strikes. Who hurts himself stays where he is.</summary>
public sealed class ExecuterMoveForwardJob : ExecuterFeedbackJob
{
    /// <summary>Casts from where it stands.</summary>
    public bool isOnSpot { get; init; }

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        if (owner == target) return 0;
        return isOnSpot ? owner.Gesture() : owner.MoveForward();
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

/// <summary>Something flies at the target and bursts there.</summary>
public sealed class ExecuterProjectileJob(SKColor dye, string impact) : ExecuterFeedbackJob
{
    const double projectTileTravelTime = .2;

    const float Distance = 560, Scatter = 120;

    protected override double Show(UnitFeedbackManager owner, UnitFeedbackManager target)
    {
        float side = target.Figure.LooksLeft ? -1 : 1;
        var spark = target.particlePivot.Add(new Picture(new SparkArt(dye)) { Place = new(side * Distance, (2 * Chance.Looks.NextSingle() - 1) * Scatter) });
        spark.Up = -spark.Place;
        spark.TweenPlace(Vector2.Zero, projectTileTravelTime).Ease(Eases.Linear).OnCompleted(() =>
        {
            target.Figure.Play(StageEffects.Find(impact), target.Figure.LooksLeft == (owner == target));
            spark.Destroy();
        });
        return projectTileTravelTime;
    }

    /// <summary>A drop of light that flies upwards.</summary>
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

/// <summary>A sign that swells over the target and fades.</summary>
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

/// <summary>A sign that pops up over the target.</summary>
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
