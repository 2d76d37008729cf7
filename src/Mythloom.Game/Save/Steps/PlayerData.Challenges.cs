using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

public sealed partial class PlayerData
{
    /// <summary>The first level is unlocked; the caller decides about the challenge itself.</summary>
    public static ChallengeData CreateNewChallange(ConfigChallangeModeRecord row)
    {
        ChallengeData challenge = new() { challengeID = row.id };
        FitLevels(challenge.challengeLevelDatas, row.levels);
        return challenge;
    }

    public void OnCreateNewChallengeModeData()
    {
        challengeModeData = new() { challengeVersion = ChallengeModeData.CHALLENGE_VERSION };
        CheckDataChallengeMode();
    }

    /// <summary>Updates the challenges to the table and unlocks those whose class a hero has unlocked since.</summary>
    public bool CheckDataChallengeMode()
    {
        if (challengeModeData is null)
        {
            OnCreateNewChallengeModeData();
            return true;
        }
        var challenges = challengeModeData.challengeDatas;
        var classes = playerInventory.heroDatas.Values.SelectMany(hero => hero.listUnlockedClasses).ToHashSet();
        bool isChanged = DropOldChallenges(challenges);
        foreach (var row in ConfigController.ConfigChallangeMode.Records)
        {
            string key = StringUtility.ToKey(row.id);
            if (!challenges.TryGetValue(key, out var challenge))
            {
                challenges[key] = challenge = CreateNewChallange(row);
                isChanged = true;
            }
            if (challenge.state != ChallengeModeState.Unlocked) isChanged |= Open(challenge, row, classes);
            isChanged |= FitLevels(challenge.challengeLevelDatas, row.levels);
        }
        if (challengeModeData.challengeVersion != ChallengeModeData.CHALLENGE_VERSION)
        {
            challengeModeData.challengeVersion = ChallengeModeData.CHALLENGE_VERSION;
            ReopenThirdLevels(challenges.Values);
            isChanged = true;
        }
        return isChanged | SettleUnknownChallenges(challenges, classes);
    }

    static bool DropOldChallenges(Dictionary<string, ChallengeData> challenges)
    {
        var table = ConfigController.ConfigChallangeMode;
        if (challenges.Count < table.Records.Count) return false;
        bool isChanged = false;
        foreach (var (key, challenge) in challenges)
            if (!table.HasRecord(challenge.challengeID)) isChanged |= challenges.Remove(key);
        return isChanged;
    }

    /// <summary>Gives a state to challenges whose key belongs to no row, and which have none.</summary>
    static bool SettleUnknownChallenges(Dictionary<string, ChallengeData> challenges, HashSet<int> classes)
    {
        var table = ConfigController.ConfigChallangeMode;
        bool isChanged = false;
        foreach (var challenge in challenges.Values.Where(challenge => challenge.state == ChallengeModeState.None))
        {
            if (challenges.Values.Any(HasFinishedLevel))
            {
                challenge.state = ChallengeModeState.Unlocked;
                isChanged = true;
            }
            else if (table.TryGetRecordByKeySearch(challenge.challengeID, out var row)) isChanged |= Open(challenge, row, classes);
        }
        return isChanged;
    }

    /// <summary>Unlocks a challenge as far as the heroes have the required class.</summary>
    static bool Open(ChallengeData challenge, ConfigChallangeModeRecord row, HashSet<int> classes)
    {
        var before = challenge.state;
        challenge.state = row.unlockClass < 1 || classes.Contains(row.unlockClass) ? ChallengeModeState.Unlocked : ChallengeModeState.Locked;
        return challenge.state != before;
    }

    static bool HasFinishedLevel(ChallengeData challenge) => challenge.challengeLevelDatas.Exists(level => level.state == ChallengeLevelState.Finished);

    /// <summary>Updates the puzzles of the levels. A level keeps its state if its puzzle is replaced.</summary>
    static bool FitLevels(List<ChallengeLevelData> levels, List<int> ids)
    {
        bool isChanged = levels.Count > ids.Count;
        if (isChanged) levels.RemoveRange(ids.Count, levels.Count - ids.Count);
        for (int i = 0; i < ids.Count; i++)
        {
            if (i == levels.Count)
            {
                bool isOpen = i == 0 || levels[i - 1].state == ChallengeLevelState.Finished;
                levels.Add(new() { levelID = ids[i], state = isOpen ? ChallengeLevelState.Unlocked : ChallengeLevelState.Locked });
            }
            else if (levels[i].levelID == ids[i]) continue;
            levels[i].levelID = ids[i];
            isChanged = true;
        }
        return isChanged;
    }

    /// <summary>Third levels that were finished in the first version must be finished again.</summary>
    static void ReopenThirdLevels(IEnumerable<ChallengeData> challenges)
    {
        foreach (var challenge in challenges)
            if (challenge.challengeLevelDatas is [_, _, { state: ChallengeLevelState.Finished } third]) third.state = ChallengeLevelState.Unlocked;
    }
}
