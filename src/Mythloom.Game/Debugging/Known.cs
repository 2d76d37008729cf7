using Mythloom.Game.Config;

namespace Mythloom.Game.Debugging;

/// <summary>Checks the arguments of commands against the tables. An unknown id in the save would break every screen that shows it.</summary>
static class Known
{
    /// <param name="id">Of a card: its number followed by two digits for its gem.</param>
    /// <exception cref="ArgumentException">The amount is negative, or no table has the item.</exception>
    public static Item Item(ItemType type, int id, int amount)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(amount);
        if (type == ItemType.CardCollection) Card(new(id / 100, 0), id % 100);
        Require(type switch
        {
            ItemType.Currency => Enum.IsDefined((CurrencyType)id),
            ItemType.Hero or ItemType.Shard => ConfigController.ConfigCharacter.GetRecordByKeySearch(id) is { isNPC: false },
            ItemType.ClassShard or ItemType.ClassCurrency => ConfigController.ConfigInitCardDeck.HasRecord(id),
            ItemType.ConsumableItem => ConfigController.ConfigConsumableItem.HasRecord(id),
            ItemType.AutoModeItem => ConfigController.ConfigAutomodeItem.HasRecord(id),
            ItemType.CharacterSkin => ConfigController.ConfigCharacterSkin.HasRecord(id),
            ItemType.CardPackCurrency => ConfigController.ConfigCardPackData.HasRecord(id),
            ItemType.HeroShardSummon => ConfigController.ConfigRandomHeroShardPool.HasRecord(id),
            ItemType.ClassShardSummon => ConfigController.ConfigRandomClassShardPool.HasRecord(id),
            ItemType.ClassCurrencySummon => ConfigController.ConfigRandomClassCurrencyPool.HasRecord(id),
            ItemType.DungeonKey => ConfigController.DungeonConfig.Key.HasRecord(id),
            _ => true,
        }, $"{type} {id}");
        return new(type, id, amount);
    }

    /// <param name="gem">0 for none.</param>
    public static void Card(Int2 id, int gem)
    {
        Require(ConfigController.ConfigCardData.HasRecord(id), $"card {id.x},{id.y}");
        Require(gem == 0 || ConfigController.ConfigCardModifierGem.HasRecord(gem), $"gem {gem}");
    }

    public static void Require(bool isKnown, string what)
    {
        if (!isKnown) throw new ArgumentException($"There is no {what}.");
    }
}
