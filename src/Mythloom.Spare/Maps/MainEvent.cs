namespace Mythloom.Spare;

/// <summary>The first event of a chain, which lends weight to the events that follow. No dungeon uses chains yet.</summary>
public sealed class MainEvent(ConfigMainEvent dataConfig)
{
    public readonly ConfigMainEvent dataConfig = dataConfig;
    public int currentWeight = dataConfig.weight;
    public ConfigEventDecision? choosenDes;

    public void OnChooseDes(ConfigEventDecision decision)
    {
        choosenDes = decision;
        currentWeight -= decision.borrowWeight;
    }

    /// <summary>Returns weight that was lent before.</summary>
    public void TraWeight(int amount) => currentWeight += amount;

    /// <summary>The weight factor that the chosen decision gives a following event; 0 if it does not list it. Changes nothing.</summary>
    public int LayWeight(int calledId) => choosenDes?.listSubEventIDAndWeightFactor.Find(next => next.x == calledId).y ?? 0;
}
