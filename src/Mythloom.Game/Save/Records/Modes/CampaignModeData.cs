namespace Mythloom.Game.Save;

/// <summary>The campaign: its maps and the run in progress.</summary>
public sealed class CampaignModeData : SaveRecord<CampaignModeData>
{
    /// <summary>Version of the list of maps.</summary>
    public int hardModeVersion;

    /// <summary>Version of the campaign's content.</summary>
    public int currentModeVersion;

    public CurrentCampaignData? currentData;

    /// <summary>Under "K_" + map id.</summary>
    public Dictionary<string, CampaignMapData> campaignMapDatas = [];

    /// <summary>Under "K_" + hero id, a flag for each map in order: whether it was cleared with this hero.</summary>
    public Dictionary<string, bool[]> campaignMapClearedByIDHero = [];

    /// <summary>Whether the save needs no payment for rewards that were moved to milestones which it had passed already.</summary>
    public bool isMovedRewardPaid;
}

public sealed class CampaignMapData : SaveRecord<CampaignMapData>
{
    public bool isUnlocked;

    /// <summary>From 0 to 1.</summary>
    public float progress;

    public bool[] questCompleted = [];
    public bool[] rewardCompleted = [];
    public MapState state;
}

public enum MapState
{
    Locked = 0,
    Unlocked = 1,
    Finshed = 2,
}

/// <summary>The campaign's run in progress.</summary>
public sealed class CurrentCampaignData : SaveRecord<CurrentCampaignData>
{
    public int currentMapID;
    public string currentMapBG = "";
    public AdventureData? adventureData;

    /// <summary>The map's quests that were unfinished when the run began, under "K_C_Q_" + quest id.</summary>
    public Dictionary<string, QuestData> questData = [];
}
