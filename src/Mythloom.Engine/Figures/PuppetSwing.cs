namespace Mythloom.Engine;

/// <summary>Hair, cloaks and tails: they follow the body a little late, swing past it once, and trail behind a puppet that moves.</summary>
sealed class PuppetSwing(Puppet puppet)
{
    /// <summary>A spring that is about 0.06 s late.</summary>
    const float Stiffness = 225, Damping = 14;

    /// <summary>Degrees by which a bone trails for each unit per second, and at most.</summary>
    const float Drag = .02f, MostDrag = 30;

    /// <summary>Longer steps would make the spring unstable.</summary>
    const float LongestStep = 1 / 60f;

    /// <summary>Degrees, and degrees per second, that nobody sees.</summary>
    const float Unseen = .6f, UnseenSpeed = 12;

    readonly float[] _angles = new float[puppet.Hanging.Count], _speeds = new float[puppet.Hanging.Count];

    /// <summary>Wind turns what hangs down and what stands up in opposite directions.</summary>
    readonly float[] _droops = [.. puppet.Hanging.Select(puppet.Droop)];

    float? _x;

    /// <summary>Whether anything still swings.</summary>
    public bool IsMoving { get; private set; }

    /// <summary>Turns the hanging bones of a pose.</summary>
    /// <param name="pose">Changed.</param>
    /// <param name="x">How far ahead the puppet is, in canvas units.</param>
    /// <param name="seconds">Time since the last call.</param>
    public void Apply(PuppetPose pose, float x, float seconds)
    {
        float drag = seconds > 0 ? Math.Clamp((x - (_x ?? x)) / seconds * Drag, -MostDrag, MostDrag) : 0;
        if (seconds > 0) _x = x;
        IsMoving = false;
        for (int i = 0; i < _angles.Length; i++)
        {
            // Parents come first, so that the end of a chain also follows the swing of its beginning.
            int bone = puppet.Hanging[i];
            float body = puppet.AngleOf(bone, pose);
            Follow(i, body + drag * _droops[i], seconds);
            float late = _angles[i] - body;
            pose.Turns[bone] += late;
            IsMoving |= MathF.Abs(late) > Unseen || MathF.Abs(_speeds[i]) > UnseenSpeed;
        }
    }

    /// <summary>Everything hangs as it does in this pose, from which the next movement begins.</summary>
    public void Rest(PuppetPose pose)
    {
        _x = null;
        for (int i = 0; i < _angles.Length; i++) (_angles[i], _speeds[i]) = (puppet.AngleOf(puppet.Hanging[i], pose), 0);
    }

    void Follow(int i, float goal, float seconds)
    {
        for (float left = seconds; left > 0; left -= LongestStep)
        {
            float step = MathF.Min(left, LongestStep);
            _speeds[i] += (Stiffness * (goal - _angles[i]) - Damping * _speeds[i]) * step;
            _angles[i] += _speeds[i] * step;
        }
    }
}
