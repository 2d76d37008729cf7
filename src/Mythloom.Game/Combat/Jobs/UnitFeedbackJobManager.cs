namespace Mythloom.Game.Combat;

/// <summary>
/// Shows the log of a battle: one list after another, entry by entry. Entries that need no time are shown within the call, so that a battle without a screen
/// never waits.
/// </summary>
public sealed class UnitFeedbackJobManager : Singleton<UnitFeedbackJobManager>
{
    /// <summary>Number of waiting entries up to which each is shown at its normal speed. Only long chains of effects reach it.</summary>
    const int LongestCalmLog = 12;

    readonly Queue<(List<ILogData> Log, Action? Callback)> listWaitingJob = new();
    List<ILogData> currentJobs = [];
    int _next;
    Action? currentCallback;

    /// <summary>Number of the battle; callbacks of earlier ones are ignored.</summary>
    int _battle;

    /// <summary>Plays the animations. Set by the screen of the battle.</summary>
    public IFeedbackStage Pictures { get; set; } = IFeedbackStage.Unseen;

    /// <summary>True after the end of a battle, until the next one begins.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>True while an entry is being shown.</summary>
    public bool IsExecuting { get; private set; }

    /// <summary>How much faster than normal entries are shown, because many are waiting. It stays until all have been shown.</summary>
    public float Haste { get; private set; } = 1;

    /// <summary>A pause of so many seconds at normal speed.</summary>
    public Engine.Wait Pause(double seconds) => Engine.Wait.Seconds(seconds / Haste);

    /// <summary>Updates the displays of the units.</summary>
    public static void Apply(List<ExecutingLogData.Log> logs)
    {
        foreach (var log in logs) Log.CallSafely(static entry => entry.target.InvokeLog(entry), log);
    }

    /// <summary>Accepts logs again for a new battle or phase.</summary>
    public void Init()
    {
        if (IsDisposed) _battle++;
        IsDisposed = false;
    }

    public void Execute(List<ILogData> log, Action? callback)
    {
        if (IsDisposed)
        {
            Log.Error("unit feedback already disposed");
            return;
        }
        listWaitingJob.Enqueue((log, callback));
        if (!IsExecuting) Play();
    }

    /// <summary>Shows a list at once, before the waiting ones. The callback runs once for each feedback in it.</summary>
    [UnusedByGame]
    public void ForceExecute(List<ILogData> log, Action? callback)
    {
        if (IsDisposed) return;
        foreach (var record in log)
        {
            if (record is HandLogData hand)
            {
                CombatController.instance.ForceExecuteDeckJob(hand, callback);
                hand.callback?.Invoke();
            }
            else if (record is ExecutingLogData effect)
            {
                if (effect.jobID.Length > 0 && Pictures.TryPlay(effect.jobID, effect.jobOwner, effect.jobTarget, effect.logs, callback)) continue;
                if (effect.jobID.Length > 0 && Pictures != IFeedbackStage.Unseen) Log.Error("Cant find job name: " + effect.jobID);
                Apply(effect.logs);
                if (effect.jobID.Length > 0) callback?.Invoke();
            }
        }
    }

    /// <summary>Shows a feedback without changes at once, before the waiting ones.</summary>
    public void ExecuteImmediately(string jobId, IUnit owner, IUnit target) => Pictures.TryPlay(jobId, owner, target, [], null);

    /// <summary>Ends the display at the end of a battle. The callback of the current entry still runs.</summary>
    public void Dispose()
    {
        IsExecuting = false;
        IsDisposed = true;
        listWaitingJob.Clear();
        currentJobs = [];
        _next = 0;
        Haste = 1;
    }

    /// <summary>Ends the display when the battle is stopped. Unlike with <see cref="Dispose"/>, the callback of the current list is dropped too.</summary>
    public void Abort()
    {
        Dispose();
        currentCallback = null;
    }

    void Play()
    {
        while (!IsExecuting && !IsDisposed)
        {
            if (_next == currentJobs.Count)
            {
                if (!listWaitingJob.TryDequeue(out var next))
                {
                    Haste = 1;
                    return;
                }
                (currentJobs, currentCallback) = next;
                _next = 0;
            }
            IsExecuting = true;
            Hurry();
            int battle = _battle;
            if ((_next == currentJobs.Count || Show(currentJobs[_next++])) && battle == _battle) Finish();
        }
    }

    /// <summary>Counts only what takes time, because a normal turn has many entries that do not.</summary>
    void Hurry()
    {
        if (Pictures == IFeedbackStage.Unseen) return;
        int waiting = currentJobs.Skip(_next).Count(TakesTime) + listWaitingJob.Sum(static list => list.Log.Count(TakesTime));
        Haste = Math.Max(Haste, waiting / (float)LongestCalmLog);
    }

    static bool TakesTime(ILogData record) => record is not ExecutingLogData { jobID.Length: 0 };

    /// <summary>Returns true if the entry is already finished. Otherwise the display continues when it is.</summary>
    bool Show(ILogData record)
    {
        switch (record)
        {
            case ExecutingLogData changes when changes.jobID.Length == 0 || Pictures == IFeedbackStage.Unseen:
                Apply(changes.logs);
                return true;
            case ExecutingLogData effect:
                Wait effectSeen = new(this);
                if (Pictures.TryPlay(effect.jobID, effect.jobOwner, effect.jobTarget, effect.logs, effectSeen.End)) return effectSeen.IsOverAtOnce();
                Apply(effect.logs);
                return true;
            case HandLogData hand:
                Wait handSeen = new(this, hand.callback);
                CombatController.instance.AddDeckJob(hand, handSeen.End);
                return handSeen.IsOverAtOnce();
            case RollingDiceLogData roll:
                return ShowDice(roll);
            case EndCombatPhaseLog end:
                // Drops the remaining entries. The listener may already have started the next phase, whose log is then being shown.
                Dispose();
                CombatController.instance.PhaseEnded(end.winner);
                return false;
            default:
                return true;
        }
    }

    bool ShowDice(RollingDiceLogData roll)
    {
        Wait diceSeen = new(this);
        diceSeen.EndAfter(() => RollDiceProvider.RollSingle(roll.Result, roll.Dice)).Forget();
        return diceSeen.IsOverAtOnce();
    }

    void Finish()
    {
        if (_next == currentJobs.Count && currentCallback is { } callback)
        {
            currentCallback = null;
            int battle = _battle;
            Log.CallSafely(static call => call(), callback);
            // The callback may have ended the battle and even started another.
            if (IsDisposed || battle != _battle) return;
        }
        IsExecuting = false;
    }

    /// <summary>Waits for an entry that may need time, or may finish at once.</summary>
    sealed class Wait(UnitFeedbackJobManager player, Action? callback = null)
    {
        readonly int _battle = player._battle;
        bool _isOver, _isLeft;

        public void End()
        {
            if (_isOver || _battle != player._battle) return;
            _isOver = true;
            if (callback is not null) Log.CallSafely(static call => call(), callback);
            if (!_isLeft) return;
            player.Finish();
            player.Play();
        }

        /// <summary>Also ends if the feedback fails, so that the battle continues.</summary>
        public async Task EndAfter(Func<Task> show)
        {
            try
            {
                await show();
            }
            finally
            {
                End();
            }
        }

        public bool IsOverAtOnce()
        {
            _isLeft = true;
            return _isOver;
        }
    }
}
