using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Draws random stage events by weight. A chosen event becomes less likely afterwards. The weights are saved with the run.</summary>
/// <param name="key">The name of the weights in the save; none for weights that are not saved.</param>
/// <param name="pools">Which events can come up from which stage on.</param>
public sealed class StageEventWeights(string? key, ConfigStageEventRecord pools)
{
    /// <summary>The events that can currently occur; null before the first stage.</summary>
    List<StageEventSourceData>? listStageData;

    UnstableWeightSystem<StageEventType>? unstableWeightSystem;

    /// <summary>The first stage of the next pool.</summary>
    int nextStage = key is null ? 0 : DataAPIController.GetData<int>(DataPath.STAGE_TO_CHANCE_WEIGHT_STAGE_EVENT);

    /// <summary>Must be called before the draws of each stage.</summary>
    public void EnterStage(int stage)
    {
        if (listStageData is null || stage >= nextStage) SetupRandomEvent(stage, stage >= nextStage);
    }

    public StageEventType Draw() => unstableWeightSystem!.GetRandomFromList();

    /// <param name="excluded">Events that cannot come up now.</param>
    public StageEventType Draw(IReadOnlyCollection<StageEventType> excluded) =>
        excluded.Count == 0 ? Draw()
            : unstableWeightSystem!.GetRandomFromList(listStageData!.ConvertAll(entry => excluded.Contains(entry.eventType) ? 0f : 1f));

    /// <summary>Divides the weight that an event loses among the others, according to their shares.</summary>
    public void ChangeWeight(StageEventType type)
    {
        if (listStageData!.Find(entry => entry.eventType == type) is not { } chosen)
        {
            Log.Warning($"{type} is not among the events that can come up now.");
            return;
        }
        var others = listStageData.FindAll(entry => entry.eventType != type);
        float rest = others.Sum(entry => entry.distributaryWeight);
        if (rest <= 0) return;
        unstableWeightSystem!.Change(type, weight => weight - chosen.weightFactor);
        foreach (var other in others) unstableWeightSystem.Change(other.eventType, weight => weight + chosen.weightFactor * other.distributaryWeight / rest);
    }

    /// <param name="isReachedLimite">The weights of these events begin anew; else a run that was left goes on with its own.</param>
    void SetupRandomEvent(int stage, bool isReachedLimite)
    {
        var pool = pools.GetPoolByStage(stage, out nextStage);
        var stored = key is null ? null : DataAPIController.GetData<List<float>?>(DataPath.ADVENTURE_UNSTABLE_WEIGHT, key);
        unstableWeightSystem?.Dispose();
        var events = listStageData = ConfigController.ConfigStageEventSource.GetRecordByKeySearch(pool.idSource)!.data;
        unstableWeightSystem = new(key, place => events[place].eventType, type => events.FindIndex(entry => entry.eventType == type));
        if (isReachedLimite && key is not null) DataAPIController.SetData(nextStage, DataPath.STAGE_TO_CHANCE_WEIGHT_STAGE_EVENT);
        bool isGoingOn = !isReachedLimite && stored?.Count == events.Count;
        unstableWeightSystem.AddIntoSourceList(isGoingOn ? stored! : events.ConvertAll(entry => entry.initWeight));
    }
}
