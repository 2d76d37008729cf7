namespace Mythloom.Game.Config;

/// <summary>What a hero gets on top for the first clear of each difficulty.</summary>
public sealed class ConfigFirstTimeClearEndlessDiffRewardRecord
{
    /// <summary>The hero.</summary>
    [Refers(typeof(ConfigCharacter))] public int id;

    /// <summary>By difficulty.</summary>
    public List<ListCollect<Item>> rewards = [];
}
