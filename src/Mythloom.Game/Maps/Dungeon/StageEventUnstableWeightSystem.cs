using Mythloom.Game.Config;

namespace Mythloom.Game.Maps;

/// <summary>Draws the events of rooms by weight. A drawn event hands part of its weight to the others. Nothing of it is saved.</summary>
/// <param name="random">Null for the global source.</param>
public sealed class StageEventUnstableWeightSystem(SeededRandom? random)
{
    List<StageEventSourceData> _sources = [];
    List<float> _listWeight = [];

    public IReadOnlyList<float> Weights => _listWeight;

    public static float GetSumDistributeWeight(IReadOnlyList<StageEventSourceData> sources) => sources.Sum(source => source.distributaryWeight);

    public void SetupRandomEvent(IReadOnlyList<StageEventSourceData> sources) =>
        (_sources, _listWeight) = ([.. sources], [.. sources.Select(source => source.initWeight)]);

    /// <summary><see cref="StageEventType.None"/> without sources.</summary>
    public StageEventType GetRandomEventType() => random is null
        ? RandomFromWeight<StageEventType>.GetRandomIndexFromListRate(_listWeight, TypeAt)
        : RandomFromWeight<StageEventType>.GetRandomIndexFromListRate(_listWeight, random, TypeAt);

    /// <summary>The weight has no lower bound. Of two entries of one type the later one loses it.</summary>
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
