namespace Mythloom.Game.Config;

/// <summary>A map of the campaign.</summary>
public sealed class ConfigCampaignMapRecord
{
    [TextKey("CampaignMode", "map_{0:00}_name")] public int idMap;
    [Refers(typeof(ConfigCharacter))] public List<int> heroPool = [];

    /// <summary>By hero tier; the first entry is for common heroes.</summary>
    public int[] recommendedEnhance = [];
    public List<CustomCampaignBG> customCampaignBG = [];
    public int animationIndex;
    public string skinName = "";

    /// <summary>The last stage.</summary>
    public int mapDuration;
    [Refers(typeof(ConfigFixEvent))] public int idConfigFixedEvent;
    [Refers(typeof(ConfigInsertedStageEvent))] public int idConfigInsertedEvent;
    [Refers(typeof(ConfigMonsterCollection))] public int idMonsterCollection;
    [Refers(typeof(ConfigCardReward))] public int idCardPool;
    [Refers(typeof(ConfigStageEvent))] public int mapEventPoolsID;
    public int initDifficulty;

    /// <summary>Saves hold a flag for each place in this list, so it may only grow at its end.</summary>
    [Refers(typeof(ConfigCampaignQuest))] public List<int> listQuest = [];

    /// <summary>By points. In the table they can stand in any order, and new ones at the end only, because saves hold a flag for each place there.</summary>
    public List<CampaignQuestReward> listReward = [];

    /// <summary>The map whose completion unlocks this one.</summary>
    [Refers(typeof(ConfigCampaignMap), None = [0])] public int previousMap;
    [Sound(ResourcesPath.BGM + "{0}")] public string idBGM = "";
    [Sound(ResourcesPath.BGM + "{0}")] public string idBGMCombat = "";

    /// <summary>A colour tag without its brackets.</summary>
    public string nameColorCode = "";

    /// <summary>The recommended level of each of the hero's classes, the main class first; empty if one untrained class will do.</summary>
    public List<int> recommendedClasses = [];

    public string BattleMusic(int stage) =>
        customCampaignBG.FindLast(place => place.stageChange <= stage && place.battleMusic != "")?.battleMusic ?? idBGMCombat;

    public int HighestRequiredPoint => listReward[^1].requiredPoint;

    /// <summary>Whether each reward of the list was paid.</summary>
    /// <param name="saved">The flags in the order of the save.</param>
    public bool[] PaidRewards(bool[] saved) => [.. listReward.Select(reward => saved.GetSafe(reward.savedPlace, false))];
}
