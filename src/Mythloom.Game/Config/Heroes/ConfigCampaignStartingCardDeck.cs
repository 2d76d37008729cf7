namespace Mythloom.Game.Config;

/// <summary>The starting decks of the campaign, by class.</summary>
public sealed class ConfigCampaignStartingCardDeck : KeyedTable<ConfigCampaignStartingCardDeckRecord>
{
    public override string KeyCompare => nameof(ConfigCampaignStartingCardDeckRecord.id);
}
