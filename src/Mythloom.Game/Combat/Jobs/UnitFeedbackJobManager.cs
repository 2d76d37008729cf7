namespace Mythloom.Game.Combat;

/// <summary>
/// Lets the player see what happened in a battle: list after list, and one record after another. What needs no time is shown inside the
/// call, so that a battle that nobody watches never waits.
/// </summary>
public sealed class UnitFeedbackJobManager : Singleton<UnitFeedbackJobManager>
{
    readonly Queue<(List<ILogData> Log, Action? Callback)> listWaitingJob = new();
    List<ILogData> currentJobs = [];
    int _next;
    Action? currentCallback;

    /// <summary>The number of the battle; callbacks of earlier ones are ignored.</summary>
    int _battle;

    /// <summary>Where the pictures are; the screen of the battle brings one.</summary>
    public IFeedbackStage Pictures { get; set; } = IFeedbackStage.Unseen;

    /// <summary>The battle is over, and no new one has begun.</summary>
    public bool IsDisposed { get; private set; }

    /// <summary>A record is being played.</summary>
    public bool IsExecuting { get; private set; }

    /// <summary>Shows changes on the displays of their units.</summary>
    public static void Apply(List<ExecutingLogData.Log> logs)
    {
        foreach (var log in logs) Log.CallSafely(static entry => entry.target.InvokeLog(entry), log);
    }

    /// <summary>Opens the player for a new battle or phase.</summary>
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

    /// <summary>Plays a list at once, ahead of the queued ones. The callback comes once for each feedback in it.</summary>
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

    /// <summary>Shows a feedback that changes nothing, ahead of the queued ones.</summary>
    public void ExecuteImmediately(string jobId, IUnit owner, IUnit target) => Pictures.TryPlay(jobId, owner, target, [], null);

    /// <summary>The battle is over: nothing more is played. The callback of the record being shown still runs.</summary>
    public void Dispose()
    {
        IsExecuting = false;
        IsDisposed = true;
        listWaitingJob.Clear();
        currentJobs = [];
        _next = 0;
    }

    /// <summary>The battle is broken off: as <see cref="Dispose"/>, but what was to follow the current list is dropped too.</summary>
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
                if (!listWaitingJob.TryDequeue(out var next)) return;
                (currentJobs, currentCallback) = next;
                _next = 0;
            }
            IsExecuting = true;
            int battle = _battle;
            if ((_next == currentJobs.Count || Show(currentJobs[_next++])) && battle == _battle) Finish();
        }
    }

    /// <summary>Answers whether the record has been seen already. Otherwise playing goes on when it has.</summary>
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
                // Records that were to follow are dropped. The answer may already have begun another phase, which is playing by now.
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
            // The callback has ended the battle, and perhaps begun another.
            if (IsDisposed || battle != _battle) return;
        }
        IsExecuting = false;
    }

    /// <summary>Waits for a record that takes time to be seen, or doesn't.</summary>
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

        /// <summary>Also ends when the feedback fails, so that the battle goes on.</summary>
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
