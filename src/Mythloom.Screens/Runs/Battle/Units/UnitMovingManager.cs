namespace Mythloom.Screens.Battle;

/// <summary>Distance and speed of a unit's movement when it attacks or dodges. Distances are in canvas units, in the direction it faces.</summary>
public sealed record UnitMovingData(float StepBack, float Lunge, double totalMoveTime)
{
    public static readonly UnitMovingData Usual = new(-70, 130, .15);

    /// <summary>An attack accelerates, a dodge slows down.</summary>
    public Ease moveForwardCurve { get; init; } = Eases.InBack;

    public Ease backwardMovingCurve { get; init; } = Eases.InOutQuad;
}

/// <summary>Moves a figure away from its normal position and back. A new movement replaces the previous one.</summary>
public sealed class UnitMovingManager(Node parent, UnitMovingData data)
{
    const double Hold = .12, ReturnTime = .26;

    Tween? _move;
    float _rest = parent.Place.X;

    /// <summary>1 for a unit that faces right, -1 for one that faces left.</summary>
    public float Direction { get; init; } = 1;

    /// <summary>Uses the current position as the normal one.</summary>
    public void SetPosition()
    {
        Stop();
        _rest = parent.Place.X;
    }

    /// <summary>Starts the attack and returns the seconds until the hit.</summary>
    public double MoveForward()
    {
        Stop();
        _move = new Sequence(parent)
            .Then(parent.TweenPlaceX(_rest + Direction * data.Lunge, data.totalMoveTime).Ease(data.moveForwardCurve))
            .Interval(Hold)
            .Then(parent.TweenPlaceX(_rest, ReturnTime).Ease(Eases.InOutSine));
        return data.totalMoveTime;
    }

    public void MoveBackward()
    {
        _move?.Kill();
        _move = new Sequence(parent)
            .Then(parent.TweenPlaceX(_rest + Direction * data.StepBack, data.totalMoveTime).Ease(Eases.OutCubic))
            .Then(parent.TweenPlaceX(_rest, ReturnTime).Ease(data.backwardMovingCurve));
    }

    void Stop()
    {
        _move?.Kill();
        parent.Place = parent.Place with { X = _rest };
    }
}
