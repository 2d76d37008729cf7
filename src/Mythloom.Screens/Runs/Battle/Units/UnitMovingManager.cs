namespace Mythloom.Screens.Battle;

/// <summary>How far and how fast a unit moves when it strikes or steps aside. Distances are in units of the canvas, ahead of where it looks.</summary>
public sealed record UnitMovingData(float StepBack, float Lunge, double totalMoveTime)
{
    public static readonly UnitMovingData Usual = new(-70, 130, .15);

    /// <summary>A strike gathers speed, a step aside loses it.</summary>
    public Ease moveForwardCurve { get; init; } = Eases.InBack;

    public Ease backwardMovingCurve { get; init; } = Eases.InOutQuad;
}

/// <summary>Moves a figure from its resting place and back. A new move ends the one before.</summary>
public sealed class UnitMovingManager(Node parent, UnitMovingData data)
{
    const double Hold = .12, ReturnTime = .26;

    Tween? _move;
    float _rest = parent.Place.X;

    /// <summary>1 for whoever looks right.</summary>
    public float Direction { get; init; } = 1;

    /// <summary>Where it is now becomes its resting place.</summary>
    public void SetPosition()
    {
        Stop();
        _rest = parent.Place.X;
    }

    /// <summary>Answers the seconds until the blow lands.</summary>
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
