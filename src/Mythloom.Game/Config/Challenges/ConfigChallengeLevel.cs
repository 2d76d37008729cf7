namespace Mythloom.Game.Config;

public sealed class ConfigChallengeLevel : KeyedTable<ConfigChallangeLevelRecord>
{
    public override string KeyCompare => nameof(ConfigChallangeLevelRecord.id);
}
