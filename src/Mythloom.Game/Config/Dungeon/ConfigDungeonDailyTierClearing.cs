namespace Mythloom.Game.Config;

/// <summary>The bonus for the first clears of a day.</summary>
public sealed class ConfigDungeonDailyTierClearing : SingleDataCreator<ConfigDungeonDailyTierClearing>
{
    /// <summary>How many clears earn it.</summary>
    public int clearedQuantityEachDay;
    public List<Item> rewards = [];
}
