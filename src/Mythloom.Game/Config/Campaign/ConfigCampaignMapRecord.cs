namespace Mythloom.Game.Config;

/// <summary>A map of the campaign.</summary>
public sealed class ConfigCampaignMapRecord
{
    public int idMap;
    public List<int> heroPool = [];

    /// <summary>By hero tier; the first entry is for common heroes.</summary>
    public int[] recommendedEnhance = [];
    public List<CustomCampaignBG> customCampaignBG = [];
    public int animationIndex;
    public string skinName = "";

    /// <summary>The last stage.</summary>
    public int mapDuration;
    public int idConfigFixedEvent;
    public int idConfigInsertedEvent;
    public int idMonsterCollection;
    public int idCardPool;
    public int mapEventPoolsID;
    public int initDifficulty;
    public List<int> listQuest = [];

    /// <summary>By ascending points.</summary>
    public List<CampaignQuestReward> listReward = [];

    /// <summary>The map whose end opens this one.</summary>
    public int previousMap;
    public string idBGM = "";
    public string idBGMCombat = "";

    /// <summary>A colour tag without its brackets.</summary>
    public string nameColorCode = "";

    public int HighestRequiredPoint => listReward[^1].requiredPoint;
}
