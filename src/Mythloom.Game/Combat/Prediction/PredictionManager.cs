using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>
/// Forecasts the result of a card or of the enemy's next turn by simulating it on copies of both units. The copies are created from the save for each forecast.
/// The real battle is not affected.
/// </summary>
public sealed partial class PredictionManager : Singleton<PredictionManager>, ITriggerSource
{
    const float RestSeconds = 0.5f;

    readonly List<IPredictListerner> _listerners = [];
    readonly SimulatorUnitIngame playerUnit, enemyUnit;
    CancellationTokenSource? cts;
    uint _currentUID;

    /// <summary>Index of the display that is updated next.</summary>
    int _next;

    public PredictionManager()
    {
        playerUnit = new(this, TargetType.Self, playerPassiveCondition);
        enemyUnit = new(this, TargetType.Enemy, enemyPassiveCondition);
        Jobs = new(playerUnit, enemyUnit);
    }

    public PassiveConditionEventChannel playerPassiveCondition { get; } = new();

    public PassiveConditionEventChannel enemyPassiveCondition { get; } = new();

    /// <summary>The side whose turn is being simulated.</summary>
    public TargetType TurnOwner { get; private set; }

    /// <summary>The number of the turn that is being simulated.</summary>
    public int CurrentTurn { get; private set; }

    /// <summary>The effects of the running forecast.</summary>
    public PredictionJobs Jobs { get; private set; }

    static CombatController Battle => CombatController.instance;

    public uint NewStepUID() => unchecked(++_currentUID);

    public void AddListener(IPredictListerner listener)
    {
        if (!_listerners.Contains(listener)) _listerners.Add(listener);
    }

    public void RemoveListener(IPredictListerner listener)
    {
        int place = _listerners.IndexOf(listener);
        if (place < 0) return;
        _listerners.RemoveAt(place);
        // A played card leaves while the others are being updated, and none of them may be passed over.
        if (place < _next) _next--;
    }

    public void RemoveAllListener() => _listerners.Clear();

    /// <summary>Called after every change. Updates all displayed forecasts one after another, after a short delay without further changes.</summary>
    public void StartPredict()
    {
        Cancel();
        if (_listerners.Count == 0 || !Battle.Shown.IsPaced) return;
        cts = new();
        PredictAll(cts.Token).Forget();
    }

    /// <summary>Called at the end of a battle.</summary>
    public void Dispose()
    {
        Cancel();
        RemoveAllListener();
        playerUnit.ReleaseBattle();
        enemyUnit.ReleaseBattle();
        Jobs = new(playerUnit, enemyUnit);
    }

    public IUnit GetUnitSelfOf(TargetType owner) => owner == TargetType.Self ? playerUnit : enemyUnit;

    public IUnit GetUnitEnemyOf(TargetType owner) => owner == TargetType.Self ? enemyUnit : playerUnit;

    public IUnit GetUnitTarget(TargetType owner, TargetType target) => target == TargetType.Self ? GetUnitSelfOf(owner) : GetUnitEnemyOf(owner);

    protected override void OnDestroyed() => Dispose();

    async Task PredictAll(CancellationToken token)
    {
        await Wait.Seconds(RestSeconds).With(token);
        for (_next = 0; _next < _listerners.Count;)
        {
            var listener = _listerners[_next++];
            if (!listener.IsNeededToPredict()) continue;
            listener.StartPredict();
            await Wait.NextFrame.With(token);
        }
    }

    void Cancel()
    {
        cts?.Cancel();
        cts = null;
    }
}
