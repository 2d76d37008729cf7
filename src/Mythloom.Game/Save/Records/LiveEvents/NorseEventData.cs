namespace Mythloom.Game.Save;

/// <summary>Progress in a limited event of a hero.</summary>
public sealed class NorseEventData : SaveRecord<NorseEventData>
{
    public EventGodQuestStackData dailyQuestStack = new();

    /// <summary>One flag for each rune.</summary>
    public bool[] stackUnlocked = [];

    /// <summary>The quests of each rune.</summary>
    public List<EventGodQuestStackData> heroQuestStacks = [];

    public EventGodQuestStackData dailyPassQuests = new();
    public EventGodQuestStackData mainPassQuests = new();

    /// <summary>The start of each pool's quests in <see cref="mainPassQuests"/>.</summary>
    public int[] mainPassQuestsIndex = [];

    public bool[] freeBattlePassRewardClaimed = [];
    public bool[] premiumBattlePassRewardClaimed = [];
    public bool[] deluxeBattlePassRewardClaimed = [];

    /// <summary>Claimed rewards of the levels beyond the last one.</summary>
    public List<int> freeLoopedRewardClaimed = [];

    public List<int> premiumLoopedRewardClaimed = [];
    public List<int> deluxeLoopedRewardClaimed = [];
    public int battlePassEXP;
}
