using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Where the services take part in the life of a save.</summary>
static class ServiceSteps
{
    /// <summary>Without the services there is no player, so they join wherever the game is loaded.</summary>
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The library is the game.")]
    internal static void Join()
    {
        var born = SaveSteps.NewSave;
        born.Join(NewSavePlace.Inventory, data =>
        {
            Begin();
            data.playerInventory = DataInventoryAPI.InitNewData(data.challengeModeData!.challengeDatas);
        });
        born.Join(NewSavePlace.Gacha, data => data.playerGachaInfomation = DataGachaAPI.CreateNewData());
        born.Join(NewSavePlace.CampaignMaps, data => data.campaignData.campaignMapDatas = DataCampaignModeAPI.InitDataCampaign());
        born.Join(NewSavePlace.MainQuests,
            data => data.mainQuestData = MainQuestAPI.CreateNewMainQuest(ConfigController.ConfigMainQuest, GameConfig.instance.config.mainQuestId));

        var check = SaveSteps.LoadCheck;
        check.Join(LoadCheckPlace.Inventory, () =>
        {
            Begin();
            DataInventoryAPI.DoubleCheck();
        });
        check.Join(LoadCheckPlace.CampaignMaps, DataCampaignModeAPI.CheckVersion);
        check.Join(LoadCheckPlace.FeatureUnlocks, FeatureUnlockAPI.CheckUnlockGameMode);
        check.Join(LoadCheckPlace.Endless, DataEndlessModeAPI.CheckVersion);
        check.Join(LoadCheckPlace.Gacha, DataGachaAPI.CheckSeed);

        var start = SaveSteps.Start;
        start.Join(ServiceStartPlace.MysteriousMerchant, DataMysteriousMerchantAPI.Initilaize);
        start.Join(ServiceStartPlace.Inventory, DataInventoryAPI.Initialize);
        start.Join(ServiceStartPlace.Endless, DataEndlessModeAPI.Initialize);
        start.Join(ServiceStartPlace.Stamina, DataStaminaAPI.Initialize);
        start.Join(ServiceStartPlace.MainQuests, MainQuestAPI.Initialize);
        start.Join(ServiceStartPlace.AdditionalPassives, DataAdditionalPassiveAPI.Initialize);
        start.Join(ServiceStartPlace.DungeonKeys, DungeonGenerateKeyAPI.Initialize);

        var stop = SaveSteps.Stop;
        stop.Join(ServiceStopPlace.Stamina, DataStaminaAPI.Dispose);
        stop.Join(ServiceStopPlace.Inventory, DataInventoryAPI.Dispose);
        stop.Join(ServiceStopPlace.MainQuests, MainQuestAPI.Dispose);
        stop.Join(ServiceStopPlace.DungeonKeys, DungeonGenerateKeyAPI.Dispose);
        stop.Join(ServiceStopPlace.DungeonTierClearing, DungeonDailyTierClearingAPI.Dispose);
        SaveEntry.Join(EntryPlace.OfferQuotas, static () => AdsController.instance.SetupTime());
        DataAPIController.OnTempDataSettled += static isKept =>
        {
            if (isKept) return;
            DataInventoryAPI.OnBattleUndone();
            DungeonGenerateKeyAPI.LoadKey(0);
        };
        ConfigMap.IsMapUnlocked = UnlockMapCondition.GetValue;
        ViewController.OnHeroCollectionChanged.Add(static _ => HeroCollection.SetDirty());
        NotiObject.IsHeroQuestReady = static () => !DataAPIController.IsModelNull && HeroCollection.datas.Exists(static hero => hero.isHavingRewardToClaim);
    }

    /// <summary>Services that still serve the save before this one are stopped first.</summary>
    static void Begin()
    {
        DataAPIController.FinalizeDataAPI();
        ServiceSession.Begin();
    }
}
