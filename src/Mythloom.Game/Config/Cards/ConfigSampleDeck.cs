namespace Mythloom.Game.Config;

/// <summary>Decks to start building from.</summary>
public sealed class ConfigSampleDeck : KeyedTable<ConfigSampleDeckRecord>
{
    public override string KeyCompare => nameof(ConfigSampleDeckRecord.id);
}
