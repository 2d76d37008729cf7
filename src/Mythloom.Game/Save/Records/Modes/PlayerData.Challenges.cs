using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

public sealed partial class PlayerData
{
    /// <summary>The first level is open; whether the challenge itself is, the caller says.</summary>
    public static ChallengeData CreateNewChallange(ConfigChallangeModeRecord row) => new()
    {
        challengeID = row.id,
        challengeLevelDatas = NewLevels(row.levels),
    };

    static List<ChallengeLevelData> NewLevels(List<int> ids)
    {
        List<ChallengeLevelData> levels = [];
        FitLevels(levels, ids);
        return levels;
    }

    public void OnCreateNewChallengeModeData()
    {
        challengeModeData = new() { challengeVersion = ChallengeModeData.CHALLENGE_VERSION };
        CheckDataChallengeMode();
    }

    /// <summary>Brings the challenges in line with the table and opens those whose class a hero has unlocked since.</summary>
    public bool CheckDataChallengeMode()
    {
        if (challengeModeData is null)
        {
            OnCreateNewChallengeModeData();
            return true;
        }
        var data = challengeModeData;
        var rows = ConfigController.ConfigChallangeMode.Records;
        var classes = playerInventory.heroDatas.Values.SelectMany(hero => hero.listUnlockedClasses).ToHashSet();
        bool isChanged = false;
        if (data.challengeDatas.Count >= rows.Count)
        {
            foreach (var (key, challenge) in data.challengeDatas)
                if (!ConfigController.ConfigChallangeMode.HasRecord(challenge.challengeID)) isChanged |= data.challengeDatas.Remove(key);
        }
        foreach (var row in rows)
        {
            string key = StringUtility.ToKey(row.id);
            if (!data.challengeDatas.TryGetValue(key, out var challenge))
            {
                data.challengeDatas[key] = challenge = CreateNewChallange(row);
                isChanged = true;
            }
            if (challenge.state != ChallengeModeState.Unlocked) isChanged |= SetState(challenge, IsOpen(row));
            isChanged |= FitLevels(challenge.challengeLevelDatas, row.levels);
        }
        if (data.challengeVersion != ChallengeModeData.CHALLENGE_VERSION)
        {
            data.challengeVersion = ChallengeModeData.CHALLENGE_VERSION;
            ReopenThirdLevels(data.challengeDatas.Values);
            isChanged = true;
        }

        // Left are those that the table files under another key.
        foreach (var challenge in data.challengeDatas.Values.Where(challenge => challenge.state == ChallengeModeState.None))
        {
            if (data.challengeDatas.Values.Any(HasFinishedLevel)) isChanged |= SetState(challenge, true);
            else if (ConfigController.ConfigChallangeMode.TryGetRecordByKeySearch(challenge.challengeID, out var row)) isChanged |= SetState(challenge, IsOpen(row));
        }
        return isChanged;

        bool IsOpen(ConfigChallangeModeRecord row) => row.unlockClass < 1 || classes.Contains(row.unlockClass);
    }

    static bool SetState(ChallengeData challenge, bool isOpen)
    {
        var before = challenge.state;
        challenge.state = isOpen ? ChallengeModeState.Unlocked : ChallengeModeState.Locked;
        return challenge.state != before;
    }

    static bool HasFinishedLevel(ChallengeData challenge) => challenge.challengeLevelDatas.Exists(level => level.state == ChallengeLevelState.Finished);

    /// <summary>A level keeps its state when its place gets another puzzle.</summary>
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

    /// <summary>The first version's third levels were others.</summary>
    static void ReopenThirdLevels(IEnumerable<ChallengeData> challenges)
    {
        foreach (var challenge in challenges)
            if (challenge.challengeLevelDatas is [_, _, { state: ChallengeLevelState.Finished } third]) third.state = ChallengeLevelState.Unlocked;
    }
}
