namespace Mythloom.Game.Save;

/// <summary>Progress in a limited event of a god.</summary>
public sealed class NorseEventData : SaveRecord<NorseEventData>
{
    public EventGodQuestStackData dailyQuestStack = new();

    /// <summary>One flag for each rune.</summary>
    public bool[] stackUnlocked = [];

    /// <summary>The quests of each rune.</summary>
    public List<EventGodQuestStackData> heroQuestStacks = [];

    public EventGodQuestStackData dailyPassQuests = new();
    public EventGodQuestStackData mainPassQuests = new();

    /// <summary>Where each pool of quests begins in <see cref="mainPassQuests"/>.</summary>
    public int[] mainPassQuestsIndex = [];

    public bool[] freeBattlePassRewardClaimed = [];
    public bool[] premiumBattlePassRewardClaimed = [];
    public bool[] deluxeBattlePassRewardClaimed = [];

    /// <summary>Rewards that repeat past the last step.</summary>
    public List<int> freeLoopedRewardClaimed = [];

    public List<int> premiumLoopedRewardClaimed = [];
    public List<int> deluxeLoopedRewardClaimed = [];
    public int battlePassEXP;
}
