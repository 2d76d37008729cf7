using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

public sealed partial class PlayerData
{
    const int LoopsToDungeon = 4;

    public void CreateDataTutorial()
    {
        tutorials = new();
        AddNewTutorials();
    }

    /// <summary>Adds tutorials that are new in the table, and unlocks those of modes that the player has reached meanwhile.</summary>
    public bool CheckNewDataTutorial()
    {
        bool isChanged = tutorials is null;
        if (isChanged)
        {
            CreateDataTutorial();
            SkipKnownTutorials();
        }
        var needed = ConfigController.ConfigMechanicUnlockRequirement;
        isChanged |= AddNewTutorials();
        if (endlessData is not null) isChanged |= SetTutorial(DataTutorials.KEY_TUT_GO_TO_ENDLESS, TutorialDataState.Finished);
        else if (IsMapFinished(needed.campaignMapToUnlockEndless)) isChanged |= UnlockTutorial(DataTutorials.KEY_TUT_GO_TO_ENDLESS);
        if (IsMapFinished(needed.campaignMapToUnlockChallenge)) isChanged |= UnlockTutorial(DataTutorials.KEY_TUT_GO_TO_CHALLENGE);
        if (endlessInfoData?.LoopsReached() >= needed.campaignMapToUnlockMirage) isChanged |= UnlockTutorial(DataTutorials.KEY_TUT_GO_TO_MIRAGE);
        return isChanged;
    }

    /// <summary>In a save from before the tutorials, skips those about what the player already does.</summary>
    void SkipKnownTutorials()
    {
        bool isPastFirstMap = campaignData.campaignMapDatas.GetValueOrDefault(StringUtility.ToKey(2)) is { isUnlocked: true };
        if (isPastFirstMap) SetTutorial(DataTutorials.KEY_FIRST_TUT, TutorialDataState.Finished);
        if (isPastFirstMap || campaignData.currentData is not null) SetTutorial(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN, TutorialDataState.Finished);
        if (endlessInfoData?.LoopsReached() >= LoopsToDungeon) UnlockTutorial(DataTutorials.KEY_TUT_GO_TO_DUNGEON);
        if (playerInventory.heroDatas.Values.Any(hero => hero.level > 1)) SetTutorial(DataTutorials.KEY_ENHANCE_TUT, TutorialDataState.Finished);
    }

    bool AddNewTutorials()
    {
        bool isChanged = false;
        foreach (var row in ConfigController.ConfigTutorial.Records)
        {
            if (!tutorials!.dicDataTutorial.TryAdd(StringUtility.ToKey(row.id), new() { id = row.id })) continue;
            tutorials.dicFinishTutorial.TryAdd(StringUtility.ToKey(row.name), IsKnown(row.name) ? TutorialDataState.Finished : row.initState);
            isChanged = true;
        }
        return isChanged;
    }

    /// <summary>Whether the player has learnt this before there was a tutorial for it.</summary>
    bool IsKnown(string name) => name switch
    {
        DataTutorials.KEY_BEADS or DataTutorials.KEY_RESISTANCES => StateOf(DataTutorials.KEY_ENEMY_CHECK) == TutorialDataState.Finished,
        DataTutorials.KEY_RAISE_CLASS => playerInventory.heroDatas.Values.SelectMany(static hero => hero.currentEquipedClass)
            .Any(static id => ConfigInitCardDeckRecord.IsValid(id) && ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)?.Level > 1),
        _ => false,
    };

    TutorialDataState StateOf(string name) => tutorials!.dicFinishTutorial.GetValueOrDefault(StringUtility.ToKey(name));

    bool UnlockTutorial(string name) => StateOf(name) == TutorialDataState.Locked && SetTutorial(name, TutorialDataState.Unlocked);

    bool SetTutorial(string name, TutorialDataState state)
    {
        string key = StringUtility.ToKey(name);
        if (tutorials!.dicFinishTutorial.TryGetValue(key, out var before) && before == state) return false;
        tutorials.dicFinishTutorial[key] = state;
        return true;
    }

    bool IsMapFinished(int map) => campaignData.campaignMapDatas.GetValueOrDefault(StringUtility.ToKey(map)) is { state: MapState.Finshed };
}
