namespace Mythloom.Game.Combat;

/// <summary>Waits that belong to one battle, and end with it.</summary>
public partial class CombatController
{
    /// <summary>A pause that lets the player follow what happens. Lasts one frame when the battle has no screen.</summary>
    public Wait Pace(float seconds) => (Shown.IsPaced ? Wait.Seconds(seconds) : Wait.NextFrame).With(Session);

    /// <inheritdoc cref="Pace"/>
    public float PaceSeconds(float seconds) => Shown.IsPaced ? seconds : 0;

    /// <summary>Runs an action after so many seconds of real time, or in the next frame where nobody watches.</summary>
    public void After(float seconds, Action action)
    {
        StartRoutine(Steps(Shown.IsPaced ? Wait.RealSeconds(seconds) : Wait.NextFrame, InThisBattle(action)));

        static IEnumerator<Wait> Steps(Wait wait, Action action)
        {
            yield return wait;
            action();
        }
    }

    /// <summary>A callback for whoever shows something: it does nothing when the battle was stopped or another has begun meanwhile.</summary>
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
        _session.Cancel();
    }
}
