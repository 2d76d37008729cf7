namespace Mythloom.Game.Combat;

/// <summary>Pauses and callbacks that are dropped when the battle ends.</summary>
public partial class CombatController
{
    /// <summary>A pause that lets the player follow the battle. Lasts one frame if the battle has no screen.</summary>
    public Wait Pace(float seconds) => (Shown.IsPaced ? Wait.Seconds(seconds) : Wait.NextFrame).With(Session);

    /// <inheritdoc cref="Pace"/>
    public float PaceSeconds(float seconds) => Shown.IsPaced ? seconds : 0;

    /// <summary>Runs an action after this many seconds of real time, or in the next frame if the battle has no screen.</summary>
    public void After(float seconds, Action action)
    {
        StartRoutine(Steps(Shown.IsPaced ? Wait.RealSeconds(seconds) : Wait.NextFrame, InThisBattle(action)));

        static IEnumerator<Wait> Steps(Wait wait, Action action)
        {
            yield return wait;
            action();
        }
    }

    /// <summary>Wraps a callback so that it does nothing once this battle was stopped or another has begun.</summary>
    public Action InThisBattle(Action action)
    {
        int battle = _battle;
        return () =>
        {
            if (battle == _battle) action();
        };
    }

    void BeginSession()
    {
        EndSession();
        _session = new();
        _battle++;
        _isDecided = _isMatchOver = false;
    }

    void EndSession()
    {
        RestoreTime();
        _nextStep = null;
        _session.Cancel();
    }
}
