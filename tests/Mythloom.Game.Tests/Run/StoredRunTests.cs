using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Run;

public class StoredRunTests
{
    const int Unknown = 98765;

    static readonly Dictionary<string, Action<CurrentCampaignData>> Changes = new()
    {
        ["nothing"] = _ => { },
        ["map"] = run => run.currentMapID = Unknown,
        ["task"] = run => run.questData.Values.First().taskData[0].id = Unknown,
        ["hero"] = run => run.adventureData!.characterInfo.id = Unknown,
        ["deck"] = run => run.adventureData!.playerInventory.listDeck[0].id = new(Unknown, 0),
        ["gem on a card"] = run => run.adventureData!.playerInventory.listDeck[0].gems = [Unknown],
        ["modifier on a card"] = run => run.adventureData!.playerInventory.listDeck[0].mods = [new(Unknown, 1)],
        ["gem in the bag"] = run => run.adventureData!.playerInventory.consumableItemInventory.attachmentGem = [new() { id = Unknown, stack = 1 }],
        ["item in the bag"] = run => run.adventureData!.playerInventory.consumableItemInventory.usableConsumableItems = [new() { id = Unknown, stack = 1 }],
        ["offer"] = run => run.adventureData!.stageEventData.lsCurrentStageEvent = [new(StageEventType.Monster, Unknown, false)],
        ["battle"] = run => (run.adventureData!.stageEventData.stageEventDataPlayer.eventType, run.adventureData.combatData) = (StageEventType.Monster, new()),
        ["enemy"] = run => run.adventureData!.combatData!.dataEnemyInCombat.monsterCharacterId = Unknown,
        ["enemy's cards"] = run => run.adventureData!.combatData!.dataEnemyInCombat.idMonsterData = Unknown,
        ["souls"] = run => run.adventureData!.combatData!.dataCharacterInCombat.soulCollected.currentSoulType = (ComboType)Unknown,
        ["hero in battle"] = run => run.adventureData!.combatData!.dataCharacterInCombat.id = Unknown,
        ["card in battle"] = run => run.adventureData!.combatData!.dataCharacterInCombat.listCardInDeck = [new(new Int2(Unknown, 0))],
    };

    public static TheoryData<string> Cases => [.. Changes.Keys];

    static CurrentCampaignData? Run => DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA);

    [Theory]
    [MemberData(nameof(Cases))]
    public void A_stored_run_that_names_what_the_tables_lack_is_dropped_at_the_load(string change)
    {
        using SavedGame game = new();
        new Itinerary().CreateRun(map: 1, hero: 17);
        var run = Run!;
        Changes[change](run);
        DataAPIController.SetData(run, DataPath.CURRENT_CAMPAIGN_DATA);
        DataAPIController.SaveIntoDeviceIfDirty();
        game.Crash();
        bool isMarked = DataAPIController.GetData<int>(DataPath.CURRENT_CAMPAIGN_VERSION) == DataCampaignModeAPI.DROPPED_RUN_VERSION;
        Assert.Equal((change != "nothing", change != "nothing"), (Run is null, isMarked));
    }

    [Fact]
    public void An_owned_hero_with_an_unknown_number_gets_that_of_his_entry_back()
    {
        using Traveller player = new();
        player.Begin(map: 1, hero: 17);
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17);
        hero.id = Unknown;
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, 17);
        player.CrashAndReturn();
        Assert.Equal(17, DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17).id);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_run_that_was_left_after_its_last_stage_is_won_without_another_offer()
    {
        using Traveller player = new();
        player.Begin(map: 1, hero: 17);
        DataAPIController.SetData(player.Mode.GoalStage + 1, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        player.Offers.Clear();
        player.LeaveAndReturn();
        Assert.True(player.Result!.Value.IsWon);
        Assert.Empty(player.Offers.Concat(player.Errors));
    }

    [Fact]
    public void Leaving_the_shop_writes_nothing_when_the_run_has_ended_meanwhile()
    {
        using Traveller player = new() { Pace = .3f };
        player.Begin(map: 2, hero: 17);
        player.Shopping = shop =>
        {
            shop.Leave();
            player.Mode.OnAbandon();
        };
        player.Meet(StageEventType.Merchant);
        player.Run(3);
        Assert.Equal((1, null), (player.Results, Run));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_passed_stage_adds_one_to_the_quests_that_count_stages()
    {
        using Journey journey = new();
        List<(float, InvokeType)> heard = [];
        using var listening = QuestnAchievementController.instance.RegisterEvent(TaskType.PassStage, (value, kind, _) => heard.Add((value, kind)));
        journey.World.EnterNewStage();
        Assert.Equal([(1f, InvokeType.Add)], heard);
    }
}
