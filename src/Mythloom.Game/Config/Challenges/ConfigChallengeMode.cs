namespace Mythloom.Game.Config;

public sealed class ConfigChallengeMode : KeyedTable<ConfigChallangeModeRecord>
{
    public override string KeyCompare => nameof(ConfigChallangeModeRecord.id);
}
