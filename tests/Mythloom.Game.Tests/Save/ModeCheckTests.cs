using Mythloom.Game.Config;
using Mythloom.Game.Save;
using static Mythloom.Game.Save.ChallengeLevelState;

namespace Mythloom.Tests.Save;

public sealed class ModeCheckTests : IDisposable
{
    readonly SmallTables _tables = new();
    readonly PlayerData _save = new();

    public void Dispose() => _tables.Dispose();

    /// <summary>The levels in the table, those in the save, and the resulting levels.</summary>
    public static TheoryData<int[], ChallengeLevelState[], int, ChallengeLevelState[]> Levels => new()
    {
        { [1, 2, 3, 4], [Finished, Finished, Finished], 1, [Finished, Finished, Finished, Unlocked] },
        { [1, 2, 3, 4], [Finished, Finished, Unlocked], 1, [Finished, Finished, Unlocked, Locked] },
        { [1, 2], [Finished, Finished, Finished], 1, [Finished, Finished] },
        { [1, 7, 3], [Finished, Finished, Finished], 0, [Finished, Finished, Unlocked] },
        { [1, 2], [Finished, Finished], 0, [Finished, Finished] },
    };

    [Theory]
    [MemberData(nameof(Levels))]
    public void Levels_of_a_challenge_follow_the_table_and_keep_their_states(int[] ids, ChallengeLevelState[] before, int version, ChallengeLevelState[] after)
    {
        ConfigController.ConfigChallangeMode =
            SmallTables.Of<ConfigChallengeMode, ConfigChallangeModeRecord>(new ConfigChallangeModeRecord { id = 1, levels = [.. ids] });
        ChallengeData challenge = new() { challengeID = 1, state = ChallengeModeState.Unlocked };
        foreach (var state in before) challenge.challengeLevelDatas.Add(new() { levelID = challenge.challengeLevelDatas.Count + 1, state = state });
        _save.challengeModeData = new() { challengeDatas = { ["K_1"] = challenge }, challengeVersion = version };

        _save.CheckDataChallengeMode();
        Assert.Equal(ids, challenge.challengeLevelDatas.Select(level => level.levelID));
        Assert.Equal(after, challenge.challengeLevelDatas.Select(level => level.state));
        Assert.False(_save.CheckDataChallengeMode());
    }

    [Fact]
    public void A_challenge_opens_with_its_class_and_goes_with_its_row()
    {
        ConfigController.ConfigChallangeMode = SmallTables.Of<ConfigChallengeMode, ConfigChallangeModeRecord>(
            new() { id = 1, levels = [1] }, new() { id = 2, levels = [2], unlockClass = 201 });
        _save.OnCreateNewChallengeModeData();
        var challenges = _save.challengeModeData!.challengeDatas;
        Assert.Equal([ChallengeModeState.Unlocked, ChallengeModeState.Locked], challenges.Values.Select(challenge => challenge.state));

        _save.playerInventory.heroDatas["K_17"] = new() { listUnlockedClasses = [201] };
        challenges["K_9"] = new() { challengeID = 9 };
        Assert.True(_save.CheckDataChallengeMode());
        Assert.Equal(["K_1", "K_2"], challenges.Keys);
        Assert.Equal(ChallengeModeState.Unlocked, challenges["K_2"].state);
    }

    [Fact]
    public void Tutorials_of_modes_open_with_the_way_there()
    {
        ConfigController.ConfigMechanicUnlockRequirement =
            new() { campaignMapToUnlockEndless = 2, campaignMapToUnlockChallenge = 3, campaignMapToUnlockMirage = 3 };
        ConfigController.ConfigTutorial = SmallTables.Of<ConfigTutorial, TutorialRecord>(
            new() { id = 1, name = DataTutorials.KEY_FIRST_TUT, initState = TutorialDataState.Unlocked },
            new() { id = 2, name = DataTutorials.KEY_TUT_GO_TO_ENDLESS });
        _save.CreateDataTutorial();
        Assert.False(_save.CheckNewDataTutorial());

        _save.campaignData.campaignMapDatas["K_2"] = new() { state = MapState.Finshed };
        _save.endlessInfoData = new() { highestStage = 179 };
        Assert.True(_save.CheckNewDataTutorial());
        Assert.Equal(TutorialDataState.Unlocked, _save.tutorials!.dicFinishTutorial["K_go_to_endless"]);
        Assert.DoesNotContain("K_go_to_mirage", _save.tutorials.dicFinishTutorial.Keys);

        _save.endlessData = new();
        _save.endlessInfoData.highestStage = 180;
        _save.CheckNewDataTutorial();
        _save.endlessData = null;
        _save.CheckNewDataTutorial();
        Assert.Equal(TutorialDataState.Finished, _save.tutorials.dicFinishTutorial["K_go_to_endless"]);
        Assert.Equal(TutorialDataState.Unlocked, _save.tutorials.dicFinishTutorial["K_go_to_mirage"]);
    }

    [Theory]
    [InlineData(TutorialDataState.Finished, 2012, TutorialDataState.Finished)]
    [InlineData(TutorialDataState.Unlocked, 201, TutorialDataState.Unlocked)]
    public void A_tutorial_that_came_later_is_finished_for_who_knows_its_subject(TutorialDataState enemies, int equipped, TutorialDataState later)
    {
        TutorialRecord first = new() { id = 13, name = DataTutorials.KEY_ENEMY_CHECK, initState = TutorialDataState.Unlocked };
        ConfigController.ConfigInitCardDeck = SmallTables.Of<ConfigInitCardDeck, ConfigInitCardDeckRecord>(new() { id = 201, idNextLevel = 2012 },
            new() { id = 2012 });
        ConfigController.ConfigTutorial = SmallTables.Of<ConfigTutorial, TutorialRecord>(first);
        _save.CreateDataTutorial();
        _save.tutorials!.dicFinishTutorial["K_check_enemy_tutorial"] = enemies;
        _save.playerInventory.heroDatas["K_18"] = new() { currentEquipedClass = [equipped, -1, -1] };

        ConfigController.ConfigTutorial = SmallTables.Of<ConfigTutorial, TutorialRecord>(first,
            new() { id = 22, name = DataTutorials.KEY_BEADS, initState = TutorialDataState.Unlocked },
            new() { id = 23, name = DataTutorials.KEY_RAISE_CLASS, initState = TutorialDataState.Unlocked });
        Assert.True(_save.CheckNewDataTutorial());
        Assert.Equal([later, later], new[] { "K_first_bead", "K_raise_class" }.Select(key => _save.tutorials.dicFinishTutorial[key]));
    }

    [Fact]
    public void A_save_of_the_first_version_keeps_heroes_and_open_maps()
    {
        ConfigController.ConfigCampaignMap = SmallTables.Of<ConfigCampaignMap, ConfigCampaignMapRecord>(
            new ConfigCampaignMapRecord { idMap = 2, listQuest = [1, 2], listReward = [new([], 1)] });
        ConfigController.ConfigAdditionalSkill = SmallTables.Of<ConfigAdditionalSkill, ConfigAdditionalSkillRecord>(
            new() { id = SkillTreeData.DEFAULT_SKILL_ID, nextLevel = [102] }, new() { id = 102 });
        PlayerData save = new(new PlayerDataV0
        {
            playerInventory = { heroDatas = { ["K_5"] = 4 } },
            campaignData = { currentData = new(), campaignMapDatas = { ["ID_MAP_2"] = new() { isUnlocked = true, progress = 1 } } },
            endlessData = new(),
        });

        var hero = save.playerInventory.heroDatas["K_5"];
        Assert.Equal(5, hero.id);
        Assert.Equal(5, hero.equipedSkin);
        Assert.Equal(4, hero.level);
        Assert.Equal(1, hero.spentSkillPoint);
        Assert.Equal([[101, 0], [-1], [-1]], hero.equippedSkillTreeDatas!.Select(tree => tree.skillPath));
        var (key, map) = Assert.Single(save.campaignData.campaignMapDatas);
        Assert.Equal("K_2", key);
        Assert.True(map.isUnlocked);
        Assert.Equal(MapState.Locked, map.state);
        Assert.Equal(2, map.questCompleted.Length);
        Assert.Single(map.rewardCompleted);
        Assert.Null(save.campaignData.currentData);
        Assert.Null(save.endlessData);
    }
}
