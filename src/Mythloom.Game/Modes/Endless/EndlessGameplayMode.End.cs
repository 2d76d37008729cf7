using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The end of a run. All rewards are given and the run's record is removed in one call; the overview only displays the result.</summary>
public sealed partial class EndlessGameplayMode
{
    /// <summary>The flag of each is cleared when the hero does what it forbids.</summary>
    static readonly KeyEvent[] KeyEvents = [KeyEvent.LoopWithoutBlock, KeyEvent.LoopWithoutNewCard, KeyEvent.LoopWithoutCurse];

    public override bool CanRetreat => true;

    /// <summary>
    /// Only a battle and its chest are lost. After a victory over the final boss everything is kept, but not the reward that is still to be chosen.
    /// </summary>
    public override string KeyAbaddonQuestion => IsWon ? (new EndLoopRewards(this).Claimed == 0 ? "abaddon_reward_des" : base.KeyAbaddonQuestion)
        : DataAPIController.IsUsingTemporaryData ? "abaddon_stage_des" : "abaddon_loop_des";

    /// <summary>Each map has a boss, but only the final one decides.</summary>
    protected override bool IsWon => endlessFightingFinalBossState.IsBossBeaten;

    /// <summary>The key of the flag that remains set until an event of this type is played.</summary>
    public static string WithoutEventKey(StageEventType type) => $"plweec_{(int)type}";

    /// <summary>Reports to the quests which of these flags were still set at the end of the loop.</summary>
    public static void CheckCacheValueAtEndLoop()
    {
        Quests.SetNonDC(TaskType.PassLoopWithoutExecuteEvent, CountLoop(WithoutEventKey(StageEventType.Campfire)), (int)StageEventType.Campfire);
        foreach (var key in KeyEvents) CheckKeyCacheValue(key);
    }

    public static void CheckKeyCacheValue(KeyEvent key) => Quests.Register(key, CountLoop($"{(int)key}"));

    /// <summary>Leaves the scene of the run for its overview.</summary>
    public void ShowOverview(EndlessModeOverViewData summary) => LeaveRun(() => BootLoader.GoToMain(summary));

    protected override void Win()
    {
        base.Win();
        End(GameEndResult.Win);
    }

    protected override void Lose()
    {
        base.Lose();
        End(GameEndResult.Lose);
    }

    protected override void Retreat()
    {
        base.Retreat();
        End(GameEndResult.Retreat);
    }

    /// <summary>The number of consecutive loops at whose end the flag was still set.</summary>
    static int CountLoop(string key)
    {
        int loops = DataAPIController.GetData<bool>(DataPath.CACHE_BOOL_FLAG, key) ? DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, key) + 1 : 0;
        DataAPIController.SetData(loops, DataPath.CACHE_INT_FLAG, key);
        return loops;
    }

    void End(GameEndResult result)
    {
        Provider.CombatController.OnStopCombat();
        var leftovers = WorldInformation.WithdrawConsumableItemData();
        if (result == GameEndResult.Win && IsWon)
            leftovers.AddRange([.. endlessFightingFinalBossState.RecordVictory(), .. new EndLoopRewards(this).RecordClear() ?? []]);
        // Before the record is removed, because the header reads it.
        ReleaseRun();
        var summary = EndlessSettlement.End(result, leftovers);

        // Set directly, because a run can be abandoned before its state machine has started.
        currentState = gameoverState;
        gameoverState.OnEnter(summary);
    }
}
