namespace Mythloom.Game.Config;

/// <summary>The card packs.</summary>
public sealed class ConfigCardPackData : KeyedTable<ConfigCardPackDataRecord>
{
    public override string KeyCompare => nameof(ConfigCardPackDataRecord.id);

    /// <summary>By the number of a card alone, as packs name their cards.</summary>
    public CardRarity GetCardRarity(int cardId) => ConfigController.ConfigCardData.GetCardRarity(new(cardId, 0));
}
