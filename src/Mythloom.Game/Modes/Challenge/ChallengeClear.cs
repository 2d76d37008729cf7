using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>The result of winning a level.</summary>
/// <param name="NextState">Unlocked, or that the next level waits for its class.</param>
/// <param name="ShowRewards">Null unless this was the first clear.</param>
public sealed record ChallengeClear(bool HasNext, ChallengeLevelState NextState, Action? ShowRewards)
{
    const int GatedLevel = 3;

    public bool IsFirst => ShowRewards != null;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    /// <summary>Counts the win. The first win also gives the reward, unlocks the next level and saves the challenge.</summary>
    public static ChallengeClear Record(ChallengeData challenge, ConfigChallangeLevelRecord level)
    {
        var levels = challenge.challengeLevelDatas;
        int number = levels.FindIndex(entry => entry.levelID == level.id) + 1;
        if (number == 0) return new(levels.Count > 0, ChallengeLevelState.Unlocked, null);

        Count(challenge.challengeID, number);
        var show = levels[number - 1].state == ChallengeLevelState.Finished ? null : FinishFirstTime(challenge, number, level.reward);
        bool isWaiting = levels.ElementAtOrDefault(number)?.state == ChallengeLevelState.RequireClassUnlock;
        return new(number < levels.Count, isWaiting ? ChallengeLevelState.RequireClassUnlock : ChallengeLevelState.Unlocked, show);
    }

    static void Count(int challenge, int number)
    {
        if (AddClear(challenge) == 1) AddClear(DataChallengeModeAPI.AnyChallenge);

        int AddClear(int id)
        {
            // If the counter doesn't exist yet, it starts with the levels completed before this one.
            QuestUltility.GetOrCreateCacheDataCollection(TaskType.ChallengeLevelClearTime, [id, number]);
            return Quests.AddInChallengeMode(TaskType.ChallengeLevelClearTime, 1, true, id, number);
        }
    }

    static Action FinishFirstTime(ChallengeData challenge, int number, Item reward)
    {
        var levels = challenge.challengeLevelDatas;
        if (QuestUltility.GetOrCreateCacheDataCollection(TaskType.MaxChallengeLevelClear, []) < number)
            Quests.SetDCChallenge(TaskType.MaxChallengeLevelClear, number);
        levels[number - 1].state = ChallengeLevelState.Finished;
        if (number == levels.Count) AnalyticsEventManager.PushEvent("finish_level_challenge", "challengeID", $"{challenge.challengeID}", false);
        else if (levels[number] is { state: not ChallengeLevelState.Finished } next)
            next.state = number + 1 != GatedLevel || HasUpgradedClass(challenge) ? ChallengeLevelState.Unlocked : ChallengeLevelState.RequireClassUnlock;
        DataAPIController.SetData(challenge.Clone(), DataPath.CHALLENGE_DATAS, challenge.challengeID);

        var (items, heroes) = ItemCollectionExtensions.FullConvertThenAdd(reward);
        DataInventoryAPI.AddItems(items);
        return () => IServicePresenter.Current.ShowRewards(items, heroes);
    }

    /// <summary>Whether any hero has the challenge's class at level 2 or higher.</summary>
    static bool HasUpgradedClass(ChallengeData challenge) =>
        ConfigController.ConfigChallangeMode.GetRecordByKeySearch(challenge.challengeID) is { } row
        && DataAPIController.GetRefData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS).Values
            .Any(hero => hero.listUnlockedClasses.Exists(id => id / 10 == row.unlockClass));
}
