using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Changes the choices of a stage before the player sees them.</summary>
public interface IStageEventConvertRule
{
    /// <summary>Changes the list in place. Returns false if another rule should be tried.</summary>
    bool Convert(List<CurrentStageEventSelectionData> list);
}

/// <summary>Replaces repeated choices: those equal to the first one, or otherwise those equal to the second.</summary>
public sealed class CommonStageEventConvertRule : IStageEventConvertRule
{
    public bool Convert(List<CurrentStageEventSelectionData> list)
    {
        if (!new BlockOrRewardConvertRule(0).Convert(list)) new BlockOrRewardConvertRule(1).Convert(list);
        return true;
    }
}

/// <summary>Turns every choice that repeats a given one into a blocked way or a small amount of money.</summary>
/// <param name="index">Index of the choice that stays unchanged.</param>
public readonly struct BlockOrRewardConvertRule(int index) : IStageEventConvertRule
{
    public static readonly StageEventType[] LIST_CONVERTABLE =
    [
        StageEventType.BlackSmith, StageEventType.Campfire, StageEventType.Merchant, StageEventType.TreeOfSouls, StageEventType.Monster,
        StageEventType.EliteMonster,
    ];

    public bool Convert(List<CurrentStageEventSelectionData> list)
    {
        if (index >= list.Count || !LIST_CONVERTABLE.Contains(list[index].stageEventType)) return false;
        var kept = list[index];
        bool isConverted = false;
        for (int i = index + 1; i < list.Count; i++)
        {
            if (list[i].stageEventType != kept.stageEventType || list[i].specialID != kept.specialID) continue;
            list[i] = Chance.Value < .5f ? new(StageEventType.Block, 0, true) : new(StageEventType.ConvertReward, NewSeed(), true);
            isConverted = true;
        }
        kept.isInserted |= isConverted;
        return isConverted;
    }

    /// <summary>0 means that the money was already taken.</summary>
    static int NewSeed()
    {
        int seed;
        do seed = Chance.Range(int.MinValue, int.MaxValue);
        while (seed == 0);
        return seed;
    }
}
