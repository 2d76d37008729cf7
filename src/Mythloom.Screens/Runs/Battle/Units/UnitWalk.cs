using System.Numerics;

namespace Mythloom.Screens.Battle;

/// <summary>Brings a figure onto the stage at the beginning of a battle, and takes it away. It moves in small steps.</summary>
/// <param name="figure">Its feet are at its normal position.</param>
/// <param name="shadow">Follows the figure.</param>
/// <param name="direction">1 for a unit that faces right, -1 for one that faces left.</param>
sealed class UnitWalk(Node figure, Node shadow, float direction)
{
    const float Outside = 260, StepHeight = 14, Lean = 4, Squash = .04f;

    const double ComingSeconds = .45, FadeSeconds = .2, SquashSeconds = .1;

    /// <summary>How far it gets while the stage darkens, and in how many seconds and steps.</summary>
    const float Away = 1150;

    const double LeavingSeconds = 1.1;

    const int StepsIn = 3, StepsAway = 6;

    /// <summary>Exponent of the way over time: quickly in full stride.</summary>
    const float Start = 1.35f;

    readonly Vector2 _shadowPlace = shadow.Place;
    readonly float _height = figure.Scale.Y;

    /// <summary>Whether the figure is still invisible beside the stage.</summary>
    public bool IsWaiting { get; private set; }

    /// <summary>Puts the figure beside the stage, invisible until <see cref="Come"/>.</summary>
    public void Wait()
    {
        Tweens.Kill(this);
        IsWaiting = true;
        (figure.Alpha, shadow.Alpha) = (0, 0);
        Put(-direction * Outside, 0, 0);
    }

    public void Come()
    {
        IsWaiting = false;
        Tweens.Number(0, 1, FadeSeconds, alpha => figure.Alpha = shadow.Alpha = alpha).For(this);
        new Sequence(this)
            .Then(Tweens.Number(0, 1, ComingSeconds, time =>
            {
                float way = Eases.OutQuad(time);
                Put(-direction * Outside * (1 - way), StepsIn * way, 1 - way);
            }).Ease(Eases.Linear))
            .Then(Tweens.Number(0, 1, SquashSeconds, time => figure.Scale = figure.Scale with { Y = _height * (1 - Squash * MathF.Sin(time * MathF.PI)) })
                .Ease(Eases.Linear));
    }

    /// <summary>Walks ahead while the stage darkens.</summary>
    public void Leave()
    {
        if (IsWaiting) return;
        Tweens.Kill(this);
        Tweens.Number(0, 1, LeavingSeconds, time => Put(direction * Away * MathF.Pow(time, Start), StepsAway * time, MathF.Min(1, 4 * time))).For(this)
            .Ease(Eases.Linear);
    }

    /// <param name="steps">Steps made so far.</param>
    /// <param name="haste">How far the figure leans ahead, up to 1.</param>
    void Put(float x, float steps, float haste)
    {
        figure.Place = new(x, StepHeight * MathF.Abs(MathF.Sin(steps * MathF.PI)) * MathF.Min(1, 3 * haste));
        figure.Angle = -direction * Lean * haste;
        shadow.Place = _shadowPlace + new Vector2(x, 0);
    }
}
