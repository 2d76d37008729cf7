namespace Mythloom.Game.Save;

/// <summary>The steps with which other rooms take part in creating, loading and starting a save.</summary>
public static class SaveSteps
{
    /// <summary>Creates the tree of a new player, root by root.</summary>
    public static OrderedSteps<NewSavePlace, Action<PlayerData>> NewSave { get; } = PlayerData.NewSaveSteps();

    /// <summary>
    /// Updates a tree that was read from anywhere to the current game and its tables. It uses only this tree, which need not be the current one.
    /// </summary>
    public static OrderedSteps<TreeCheckPlace, Action<PlayerData>> TreeCheck { get; } = PlayerData.TreeCheckSteps();

    /// <summary>Runs after a save was loaded and before the services start, when values can already be read and written by path.</summary>
    public static OrderedSteps<LoadCheckPlace, Action> LoadCheck { get; } = new();

    /// <summary>Starts the services. They can continue to run when another save is loaded.</summary>
    public static OrderedSteps<ServiceStartPlace, Action> Start { get; } = new();

    public static OrderedSteps<ServiceStopPlace, Action> Stop { get; } = new((ServiceStopPlace.GlobalTimer, TimerUtility.DisposeTimer));
}

public enum NewSavePlace
{
    Account,
    Challenges,
    Inventory,
    Gacha,
    CampaignMaps,
    HeroQuests,
    Achievements,
    DailyQuests,
    Tutorials,
    Expeditions,
    WeeklyPass,
    Presets,
    GrowthFunds,
    CustomDecks,
    MainQuests,
    DungeonPass,
    Dungeons,
    CardPackShop,
    ClassRewards,
    EventDailyLogin,
    LimitedEvents,
}

public enum TreeCheckPlace
{
    /// <summary>Before everything that compares a saved date with the current one.</summary>
    Dates,

    /// <summary>Moves the counts of tasks in older saves into the collection, if there is none yet.</summary>
    DataCollection,
    Achievements,
    DailyQuests,
    Challenges,
    MainQuests,
    Tutorials,
    Account,
    EndlessPasses,
    DungeonPass,
    HeroQuests,
    EndlessInfo,
    Mirage,
    MirageRatings,
    Expeditions,
    Dungeons,
    LimitedEvents,
    WeeklyPass,
    GrowthFunds,
    EventDailyLogin,
    Presets,
    CustomDecks,
    CardPackShop,
    ClassRewards,
}

public enum LoadCheckPlace
{
    Inventory,
    CampaignMaps,
    FeatureUnlocks,
    Endless,
    Gacha,
}

public enum ServiceStartPlace
{
    Clock,
    MysteriousMerchant,
    Expeditions,
    Inventory,
    LimitedEvents,
    Endless,
    Stamina,
    WeeklyPass,
    MainQuests,
    Mirage,
    CustomDecks,
    AdditionalPassives,
    DungeonPass,
    CardPackShop,
    DungeonKeys,
    QuarryEvent,
    QuarryChainDeal,
    ChainDeal,
    EventDailyLogin,
}

public enum ServiceStopPlace
{
    Stamina,
    Expeditions,
    Inventory,
    LimitedEvents,
    WeeklyPass,
    Mirage,
    GlobalTimer,
    MainQuests,
    DungeonPass,
    CardPackShop,
    DungeonKeys,
    DungeonTierClearing,
    ChainDeal,
    EventDailyLogin,
}
