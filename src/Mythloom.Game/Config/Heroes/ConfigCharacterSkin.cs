namespace Mythloom.Game.Config;

/// <summary>The skins of characters.</summary>
public sealed class ConfigCharacterSkin : KeyedTable<ConfigCharacterSkinRecord>
{
    public override string KeyCompare => nameof(ConfigCharacterSkinRecord.id);
}
