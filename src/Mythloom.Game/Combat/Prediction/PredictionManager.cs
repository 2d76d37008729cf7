using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Whoever shows what is going to happen.</summary>
public interface IPredictListerner
{
    /// <summary>Asks for the own forecast now.</summary>
    void StartPredict();

    bool IsNeededToPredict();
}

/// <summary>Tells the player what a card or the enemy's next turn will do.</summary>
public sealed class PredictionManager : Singleton<PredictionManager>
{
    readonly List<IPredictListerner> _listerners = [];

    public void AddListener(IPredictListerner listener)
    {
        if (!_listerners.Contains(listener)) _listerners.Add(listener);
    }

    public void RemoveListener(IPredictListerner listener) => _listerners.Remove(listener);

    public void RemoveAllListener() => _listerners.Clear();

    /// <summary>Something has changed: everything shown is worked out anew.</summary>
    public void StartPredict()
    {
    }

    /// <summary>The unit of a side as it is foretold; as it is, as long as nothing is.</summary>
    public IUnit GetUnitSelfOf(TargetType owner) => CombatController.instance.GetUnitSelf(owner);

    public IUnit GetUnitTarget(TargetType owner, TargetType target) => CombatController.instance.GetUnitTarget(owner, target);

    public void Simulation(CardBehaviorData configData, int index, Action<ExecutersPredictData> callback, TargetType owner)
    {
    }

    public void EnemySimulation(List<CardBehaviorData> lsIdCard, List<MonsterActionData> lsAction, Action<ExecutersPredictData, ExecutersPredictData> callback,
        TargetType owner)
    {
    }

    public void ForceSimulation(List<CardBehaviorData> lsIdCard, List<MonsterActionData> lsAction, Action<ExecutersPredictData, ExecutersPredictData> callback,
        TargetType owner)
    {
    }

    public void Dispose() => RemoveAllListener();
}
