namespace Mythloom.Game.Config;

public sealed class ConfigMirageMode : KeyedTable<ConfigMirageModeRecord>
{
    public override string KeyCompare => nameof(ConfigMirageModeRecord.id);
}
