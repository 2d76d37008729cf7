using System.Numerics;

namespace Mythloom.Engine;

public enum TouchPhase { Began, Moved, Resting, Ended, Cancelled }

/// <summary>The state of the pressed pointer in this frame. Places are pixels from the lower left of the window.</summary>
/// <param name="StartTime">In real time.</param>
public readonly record struct Touch(TouchPhase Phase, Vector2 Place, Vector2 Start, double StartTime)
{
    public bool IsOver => Phase >= TouchPhase.Ended;

    /// <summary>Seconds of real time since it began.</summary>
    public double Seconds => Clock.RealTime - StartTime;
}
