namespace Mythloom.Screens.Battle;

/// <summary>Distance and speed of a unit's movement when it attacks or dodges. Distances are in canvas units, in the direction it faces.</summary>
public sealed record UnitMovingData(float StepBack, float Lunge, double totalMoveTime)
{
    /// <summary>Leaps at the opponent.</summary>
    public static readonly UnitMovingData Usual = new(-70, 300, .15);

    /// <summary>An attack accelerates, a dodge slows down.</summary>
    public Ease moveForwardCurve { get; init; } = Eases.InBack;

    public Ease backwardMovingCurve { get; init; } = Eases.InOutQuad;
}

/// <summary>Moves a figure away from its normal position and back. A new movement replaces the previous one.</summary>
public sealed class UnitMovingManager(Node parent)
{
    const double Hold = .12, ReturnTime = .26;

    /// <summary>Share of the leap by which a second blow draws back.</summary>
    const float DrawBack = .1f;

    Tween? _move;
    float _rest = parent.Place.X;

    /// <summary>1 for a unit that faces right, -1 for one that faces left.</summary>
    public float Direction { get; init; } = 1;

    public UnitMovingData Data { get; } = UnitMovingData.Usual;

    /// <summary>Uses the current position as the normal one.</summary>
    public void SetPosition()
    {
        Stop();
        _rest = parent.Place.X;
    }

    /// <summary>Starts the attack and returns the seconds until the hit.</summary>
    public double MoveForward()
    {
        _move?.Kill();
        float start = Direction * (parent.Place.X - _rest);
        var data = Data;
        _move = new Sequence(parent)
            .Then(Tweens.Number(0, 1, data.totalMoveTime, Advance).For(parent).Ease(Eases.Linear))
            .Interval(Hold)
            .Then(parent.TweenPlaceX(_rest, ReturnTime).Ease(Eases.InOutSine));
        return data.totalMoveTime;

        void Advance(float time)
        {
            // Who is still ahead from the last blow only draws back a little. Leaping from the normal position each time would flicker.
            float drawnBack = DrawBack * Math.Max(0, start) * MathF.Sin(time * MathF.PI);
            parent.Place = parent.Place with { X = _rest + Direction * (float.Lerp(start, data.Lunge, data.moveForwardCurve(time)) - drawnBack) };
        }
    }

    public void MoveBackward()
    {
        _move?.Kill();
        _move = new Sequence(parent)
            .Then(parent.TweenPlaceX(_rest + Direction * Data.StepBack, Data.totalMoveTime).Ease(Eases.OutCubic))
            .Then(parent.TweenPlaceX(_rest, ReturnTime).Ease(Data.backwardMovingCurve));
    }

    /// <summary>Holds a running movement until <see cref="Resume"/>.</summary>
    public void Pause() => _move?.Pause();

    public void Resume() => _move?.Play();

    void Stop()
    {
        _move?.Kill();
        parent.Place = parent.Place with { X = _rest };
    }
}
