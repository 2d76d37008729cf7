namespace Mythloom.Game.Config;

/// <summary>The levels of an event's pass.</summary>
public sealed class ConfigBattlePassReward : KeyedTable<ConfigBattlePassRecord>
{
    public override string KeyCompare => nameof(ConfigBattlePassRecord.id);

    /// <summary>The level that this experience reaches. Beyond the table each further level takes the same amount.</summary>
    public int GetLevel(int exp, int expPerLevel)
    {
        int next = records.FindIndex(1, level => level.expRequired > exp);
        if (next > 0) return next;

        return records.Count + (expPerLevel == 0 ? 0 : (exp - records[^1].expRequired) / expPerLevel);
    }
}
