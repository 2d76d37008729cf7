using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>
/// Determines the rewards of an expedition by simulating one endless loop in which every battle is won. The battles themselves are not played.
/// </summary>
public sealed class AutoModeSimulation
{
    const int Loop = DataEndlessModeAPI.STAGE_EACH_DIFF, StagesOfAMap = 10, EliteStage = 5, Offers = 3, FirstCamp = 11, LastCamp = 14;

    const float ClassCoinsKeptWhenLost = .15f;

    readonly StageEventWeights _weights = new(null, ConfigController.ConfigStageEvent.GetRecordByKeySearch(0)!);
    readonly AutoModeCurrencyRewardManager _rewardManager = new(isBonus: false);

    /// <returns>The rewards, and the characters met on the way; a failed run keeps a share of the first and none of the second.</returns>
    public static (List<Item> Rewards, List<int>? PoolEnemy) Simulate(AutoModeRun run)
    {
        List<int> met = [];
        var rewards = new AutoModeSimulation().StartSimulate(Loop * (run.diffLevel - 1), met);
        return run.state == AutoRunState.FAILED ? ([.. rewards.Select(KeptAfterFailure).Where(item => item.amount > 0)], null) : (rewards, met);
    }

    List<Item> StartSimulate(int startStage, List<int> poolEnemy)
    {
        List<ConfigMapRecord> maps = [.. ConfigController.ConfigMap.Records];
        _rewardManager.SetMap(ConfigController.ConfigMap.GetRecordByKeySearch(Math.Min(FirstCamp + startStage / Loop, LastCamp))!);
        List<Item> rewards = [];
        int last = startStage + Loop - 1;
        for (int stage = startStage + 1; stage <= last; stage++)
        {
            bool isGoal = stage == last || stage % StagesOfAMap == 0;
            if (BattleOf(stage, isGoal) is { } tier)
            {
                rewards.JoinAndMergeAmount(_rewardManager.CollectReward(tier, stage));
                if (_rewardManager.GetMonster(tier) is var character && !poolEnemy.Contains(character)) poolEnemy.Add(character);
            }
            if (isGoal) _rewardManager.SetMap(TakeMap(maps, stage - startStage));
        }
        return rewards;
    }

    /// <summary>If both an elite and a normal monster are offered, the elite is fought. Null if the stage offers no battle; ambushes are left out.</summary>
    EnemyTier? BattleOf(int stage, bool isGoal)
    {
        _weights.EnterStage(stage);
        if (isGoal) return EnemyTier.Boss;
        if (stage % StagesOfAMap == EliteStage) return EnemyTier.EliteMonster;
        List<StageEventType> offered = [];
        while (offered.Count < Offers && !offered.Contains(StageEventType.EliteMonster)) offered.Add(_weights.Draw());
        var chosen = offered.Contains(StageEventType.EliteMonster) ? StageEventType.EliteMonster
            : offered.Contains(StageEventType.Monster) ? StageEventType.Monster
            : offered[Chance.Range(0, offered.Count)];
        _weights.ChangeWeight(chosen);
        return chosen switch { StageEventType.EliteMonster => EnemyTier.EliteMonster, StageEventType.Monster => EnemyTier.Monster, _ => null };
    }

    /// <summary>The stage ranges of the maps refer to a single loop, whatever the difficulty.</summary>
    static ConfigMapRecord TakeMap(List<ConfigMapRecord> maps, int stageOfLoop)
    {
        var fitting = maps.FindAll(map => map.stageRange.x <= stageOfLoop && stageOfLoop <= map.stageRange.y);
        if (fitting.Count == 0) return maps[Chance.Range(0, maps.Count)];
        var taken = fitting[Chance.Range(0, fitting.Count)];
        maps.Remove(taken);
        return taken;
    }

    static Item KeptAfterFailure(Item item)
    {
        if (item.itemType != ItemType.ClassCurrency)
            return new(item.itemType, item.id, (int)(item.amount * ConfigController.ConfigAutomodeGeneral.rewardKeepWhenLose));
        float kept = item.amount * ClassCoinsKeptWhenLost;
        return new(item.itemType, item.id, (int)kept + (Chance.Value < kept % 1 ? 1 : 0));
    }
}
