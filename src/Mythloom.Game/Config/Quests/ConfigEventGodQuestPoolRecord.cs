namespace Mythloom.Game.Config;

/// <summary>A stack of an event's quests, unlocked by another one.</summary>
public sealed class ConfigEventGodQuestPoolRecord
{
    public int id;
    [Refers(typeof(ConfigEventDailyQuest))] public List<int> questIDs = [];
    public List<Item> rewardItems = [];

    /// <summary>The stack that unlocks this one, counted from 1; 0 if it is unlocked from the start.</summary>
    public int previousIndex;
    public int questCompleteToUnlock;
}
