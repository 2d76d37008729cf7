namespace Mythloom.Game.Foundation;

/// <summary>The kinds of <see cref="Item"/>. Their numbers are saved and stand in the tables.</summary>
public enum ItemType
{
    Currency = 1,
    Hero = 2,
    Shard = 3,
    ClassShard = 4,
    ClassCurrency = 5,
    ConsumableItem = 6,
    AutoModeItem = 7,
    CharacterSkin = 8,
    CardPackCurrency = 9,
    CardCollection = 10,
    HeroShardSummon = 103,
    ClassShardSummon = 104,
    ClassCurrencySummon = 105,
    EventPassExp = 200,
    QuarryEvent = 300,
    Check = 999,
    DungeonKey = 3000,
}
