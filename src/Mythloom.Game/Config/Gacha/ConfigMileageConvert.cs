namespace Mythloom.Game.Config;

/// <summary>What surplus shards turn into.</summary>
public sealed class ConfigMileageConvert : SingleDataCreator<ConfigMileageConvert>
{
    /// <summary>Mileage for a shard, by hero tier; the first entry is for common heroes.</summary>
    public List<int> rates = [];
}
