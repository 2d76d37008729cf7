using Mythloom.Game.Config;

namespace Mythloom.Game.Maps;

/// <summary>Draws events for rooms by weight. After a draw, part of the event's weight is given to the others. Nothing is saved.</summary>
/// <param name="random">Null for the global source.</param>
public sealed class StageEventUnstableWeightSystem(SeededRandom? random)
{
    List<StageEventSourceData> _sources = [];
    List<float> _listWeight = [];

    [UnusedByGame]
    public IReadOnlyList<float> Weights => _listWeight;

    public static float GetSumDistributeWeight(IReadOnlyList<StageEventSourceData> sources) => sources.Sum(source => source.distributaryWeight);

    public void SetupRandomEvent(IReadOnlyList<StageEventSourceData> sources) =>
        (_sources, _listWeight) = ([.. sources], [.. sources.Select(source => source.initWeight)]);

    /// <summary><see cref="StageEventType.None"/> if there are no sources.</summary>
    public StageEventType GetRandomEventType() => random is null
        ? RandomFromWeight<StageEventType>.GetRandomIndexFromListRate(_listWeight, TypeAt)
        : RandomFromWeight<StageEventType>.GetRandomIndexFromListRate(_listWeight, random, TypeAt);

    /// <summary>The weight can become negative. If a type is listed twice, the later entry changes.</summary>
    public void ChangeWeight(StageEventType type)
    {
        int drawn = _sources.FindLastIndex(source => source.eventType == type);
        if (drawn < 0)
        {
            Log.Error($"Cannot handle weight of {type}. will be skip");
            return;
        }
        float loss = _sources[drawn].weightFactor, shares = GetSumDistributeWeight(_sources) - _sources[drawn].distributaryWeight;
        _listWeight[drawn] -= loss;
        if (shares <= 0) return;
        for (int i = 0; i < _sources.Count; i++)
            if (i != drawn) _listWeight[i] += loss * _sources[i].distributaryWeight / shares;
    }

    StageEventType TypeAt(int place) => _sources[place].eventType;
}
