namespace Mythloom.Game.Save;

/// <summary>The pass of the dungeons.</summary>
public sealed class DungeonPassData : SaveRecord<DungeonPassData>
{
    public int version;
    public RewardData rewardsData = new();
    public EventGodQuestStackData questsData = new();

    /// <summary>Points and claims of one period, under "K_" + id of the step. Each period has a new record.</summary>
    public sealed class RewardData : SaveRecord<RewardData>
    {
        /// <summary>The points gathered.</summary>
        public int currentLevel;

        public DateTime nextResetTime;
        public Dictionary<string, RewardItemStatus> dicRarityRecived = [];

        /// <summary>The same for the premium track.</summary>
        public Dictionary<string, RewardItemStatus> dicLegendaryRecived = [];
    }
}
