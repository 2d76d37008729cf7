namespace Mythloom.Game.Config;

/// <summary>The tiers that a key may open.</summary>
public sealed class ConfigDungeonKeyRecord
{
    public int id;
    [Refers(typeof(ConfigDungeonTier))] public List<WeightElement> dungeonTierPool = [];
}
