using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

public sealed partial class PlayerData
{
    /// <summary>The form that saves have: a 1, the player's number, which is always 0, and "True".</summary>
    const string NewPlayerId = "10True";

    /// <summary>One preset for each row of the table, under "K_" + its index.</summary>
    public static Dictionary<string, InventoryPresetData> CreateNewPresetData() =>
        ConfigController.ConfigDefaultLoadout.Records.Index().ToDictionary(row => StringUtility.ToKey(row.Index),
            row => new InventoryPresetData(row.Item.presetName, [.. row.Item.items]));

    /// <summary>One empty entry for each deck that a player can have.</summary>
    public static CustomDeckData?[] CreateCustomDeckData() => new CustomDeckData?[ConfigController.ConfigCustomDeck.maxDeck];

    /// <summary>The classes, without their upgrades.</summary>
    public static List<int> CreateDataUnlockedClassReward() =>
        [.. ConfigController.ConfigInitCardDeck.Records.Where(row => row.Level == 1).Select(row => row.id)];

    internal static OrderedSteps<NewSavePlace, Action<PlayerData>> NewSaveSteps() => new(
        (NewSavePlace.Account, data => data.OpenAccount()),
        (NewSavePlace.Challenges, data => data.OnCreateNewChallengeModeData()),
        (NewSavePlace.Gacha, data => data.playerGachaInfomation.currentSeed = DataAPIController.NewSeed()),
        (NewSavePlace.HeroQuests, data => data.CheckHeroQuest()),
        (NewSavePlace.Achievements, data => data.CreateAchivementData()),
        (NewSavePlace.DailyQuests, data => data.CheckDailyQuest()),
        (NewSavePlace.Tutorials, data => data.CreateDataTutorial()),
        (NewSavePlace.Expeditions, data => data.autoModeData = new()),
        (NewSavePlace.WeeklyPass, data => data.weeklyPassData = DataPlayerAchievementAPI.CreateNewWeeklyPassData(Clock.UtcNow)),
        (NewSavePlace.Presets, data => data.inventoryPresetDatas = CreateNewPresetData()),
        (NewSavePlace.GrowthFunds, data => data.CheckGrowthFunds()),
        (NewSavePlace.CustomDecks, data => data.customDeckDatas = CreateCustomDeckData()),
        (NewSavePlace.MainQuests, data => data.CheckMainQuestData()),
        (NewSavePlace.Dungeons, data => data.CreateDungeonData()),
        (NewSavePlace.CardPackShop, data => data.cardPackShopData = new()),
        (NewSavePlace.ClassRewards, data => (data.notUnlockedClass, data.classRewardClaimed) = (CreateDataUnlockedClassReward(), [])),
        (NewSavePlace.EventDailyLogin, data => data.eventDailyLoginData = new()));

    void CreateDungeonData()
    {
        dungeonModeData = new();
        CheckDailyTierClearing();
    }

    void OpenAccount()
    {
        playerInfo.playerUUID = NewPlayerId;
        playerInfo.featureVerion = ConfigController.ConfigMechanicUnlockRequirement.version;
        playerInfo.currentEndlessModeVersion = 3;
        (campaignData.hardModeVersion, campaignData.currentModeVersion, campaignData.isMovedRewardPaid) = (2, 4, true);
        endlessPassReward.version = EndlessPassReward.ENDLESS_PASS_01_VERSION;
        endlessPassReward2.version = EndlessPassReward.ENDLESS_PASS_02_VERSION;
        dataCollection = [];
        endlessInfoData = new();
        additionalPassivesDatas = new();
        timeCreated = buffResetClassTime = Clock.UtcNow;
    }
}
