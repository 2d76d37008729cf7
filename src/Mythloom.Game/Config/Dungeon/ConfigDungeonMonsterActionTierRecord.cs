namespace Mythloom.Game.Config;

/// <summary>What an enemy plays in the dungeon, where that differs from elsewhere.</summary>
public sealed class ConfigDungeonMonsterActionTierRecord
{
    [Refers(typeof(ConfigMonsterData))] public int id;
    [Refers(typeof(ConfigMonsterActionData))] public int actionIdPool;
}
