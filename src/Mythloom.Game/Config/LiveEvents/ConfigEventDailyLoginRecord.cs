namespace Mythloom.Game.Config;

/// <summary>What a day of the login calendar gives.</summary>
public sealed class ConfigEventDailyLoginRecord
{
    public int day;
    public List<Item> rewards = [];
}
