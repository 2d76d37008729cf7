namespace Mythloom.Game.Config;

/// <summary>The banners.</summary>
public sealed class ConfigGachaBanner : KeyedTable<ConfigGachaBannerRecord>
{
    public override string KeyCompare => nameof(ConfigGachaBannerRecord.id);
}
