/*
 * Forwards the screens' calls to the two handlers of the event and holds no state of its own.
 * Calls about the pass go through Pass, calls about runes through Runes, and both throw if the
 * event's config lacks that part, so a screen must know what its event offers. Two numberings meet
 * here: a rune index counts the daily rune as 0, while a stack index starts at the rune after it,
 * so stack 2 is rune 3.
 */
using Mythloom.Game.Quests;
using State = Mythloom.Game.Save.EventGodQuestStackData.State;

namespace Mythloom.Game.LiveEvents;

/// <summary>Methods for the screens, passed on to the event's pass and runes.</summary>
public sealed partial class NorseEventAPI
{
    [UnusedByGame]
    public int RewardAmount => Pass.Table.Count;
    public int PassLevel => Pass.PassLevel;
    public int ClosestAvailableRewardIndex => Pass.ClosestAvailableRewardIndex;
    public List<EventBattlePassQuest> BattlePassDailyQuest => Pass.DailyQuest;
    [UnusedByGame]
    public List<EventBattlePassQuest> BattlePassMainQuest => Pass.MainQuest;
    public List<EventQuest> DailyQuest => Runes.DailyQuest;

    [UnusedByGame]
    public EventBattlePassQuest? GetMainQuest(int groupIndex) => Pass.GetMainQuest(groupIndex);

    public List<EventBattlePassQuest> GetAllMainQuest() => Pass.GetAllMainQuest();

    public List<EventBattlePassQuest> GetAllMainQuestNonStack() => Pass.GetAllMainQuestNonStack();

    public int AddEXP(int exp) => Pass.AddExp(exp);

    public bool TryGetBattlePassReward(int index, RewardPassType type) => Pass.TryGetReward(index, type);

    public bool TryGetBattlePassLoopReward(int index, RewardPassType type) => Pass.TryGetBattlePassLoopReward(index, type);

    [UnusedByGame]
    public bool IsClaimedLoopReward(int index, RewardPassType type) => Pass.IsClaimedLoopReward(index, type);

    public bool ClaimALlBattlePassReward() => Pass.ClaimAllBattlePassReward();

    public bool IsAnyDailyQuestLeftToClaim() => Pass.IsAnyDailyQuestLeftToClaim();

    public bool IsAnyMainQuestLeftToClaim() => Pass.IsAnyMainQuestLeftToClaim();

    public bool TryClaimDailyReward(int questIndex, out int currentEXP, out bool isAnythingLeft) =>
        Pass.TryClaimDailyReward(questIndex, out currentEXP, out isAnythingLeft);

    public bool TryClaimBattlePassMainQuest(int questIndex, int questGroupIndex, out int currentEXP, out int nextQuestIndex, out bool isAnythingLeft) =>
        Pass.TryClaimMainReward(questIndex, questGroupIndex, out currentEXP, out nextQuestIndex, out isAnythingLeft);

    public bool TryClaimAllDailyPassQuest(out int currentEXP) => Pass.TryClaimAllDailyQuest(out currentEXP);

    public bool TryClaimAllMainPassQuest(out int[] dirtyIndex, out bool[] indexCompleted, out int currentEXP, out bool anythingLeft) =>
        Pass.TryClaimAllMainQuest(out dirtyIndex, out indexCompleted, out currentEXP, out anythingLeft);

    public List<EventQuest>? RuneQuest(int index) => Runes.RuneQuest(index);

    /// <summary>
    /// Takes a rune index. Rune 0 is unlocked without a lookup, and rune 3 reads entry 2 of the
    /// array from IsRuneQuestsUnlock.
    /// </summary>
    public bool IsRuneQuestUnlock(int index) => Runes.IsRuneQuestUnlock(index);

    [UnusedByGame]
    public bool[] IsRuneQuestsUnlock() => Runes.IsRuneQuestsUnlock();

    /// <summary>
    /// Has one entry per rune with the daily rune first, so it is one longer than the usual unlock
    /// array and shifted by one against it.
    /// </summary>
    public bool[] GetUnClaimRuneQuest() => Runes.GetUnClaimRuneQuest();

    public bool[] GetUnClaimStackReward() => Runes.GetUnClaimStackReward();

    public bool TryClaimRewardDaily(int index, out State stackState, out int questCompleted, out bool isAnythingLeft) =>
        Runes.TryClaimRewardDaily(index, out stackState, out questCompleted, out isAnythingLeft);

    public bool TryClaimAllDailyQuest(out State stackState, out int questCompleted) => Runes.TryClaimAllDailyQuest(out stackState, out questCompleted);

    /// <summary>
    /// Takes a stack index, and the list of unlocked runes holds stack indices too. If the claim
    /// fails, isAnythingLeft is false even though other quests may still wait.
    /// </summary>
    public bool TryClaimRewardGod(int stackIndex, int index, out State stackState, out int questCompleted, out List<int> unlocked, out bool isAnythingLeft) =>
        Runes.TryClaimRewardGod(stackIndex, index, out stackState, out questCompleted, out unlocked, out isAnythingLeft);

    public bool TryClaimAllGodQuestOfStack(int stackIndex, out State stackState, out int questCompleted, out List<int> unlocked) =>
        Runes.TryClaimAllGodQuestOfStack(stackIndex, out stackState, out questCompleted, out unlocked);

    /// <summary>
    /// Pays the reward of the daily rune itself, which needs all its quests to be claimed first.
    /// </summary>
    public bool TryClaimDailyQuestStack() => Runes.TryClaimDailyQuestStack();

    /// <summary>
    /// Takes a rune index, unlike the quest claims above. It refuses 0, since the daily rune has
    /// its own method.
    /// </summary>
    public bool TryClaimRewardHeroQuestStack(int index) => Runes.TryClaimRewardHeroQuestStack(index);
}
