namespace Mythloom.Game.Config;

/// <summary>The gems that cards can carry.</summary>
public sealed class ConfigCardModifierGem : KeyedTable<ConfigCardModifierGemRecord>
{
    /// <summary>The gems that put their card on top of the pile.</summary>
    public static List<int> TopDeckGems { get; private set; } = [];

    public override string KeyCompare => nameof(ConfigCardModifierGemRecord.id);

    public void Initialize(ConfigModifierGemBehavior behaviors) =>
        TopDeckGems = [.. records.Where(gem => gem.behaviors.Any(id => PutsOnTop(behaviors.GetRecordByKeySearch(id)!))).Select(gem => gem.id)];

    [UnusedByGame]
    public ItemRarity GetGemRarity(int id) => GetRecordByKeySearch(id)!.rarity;

    /// <summary>A gem of this rarity out of the whole table; -1 for no rarity.</summary>
    public int GetRandomCardReward(ItemRarity rarity) => GetRandomCardReward(rarity, records);

    /// <summary>A gem of this rarity and no other; -1 for no rarity.</summary>
    public int GetRandomCardReward(ItemRarity rarity, IReadOnlyList<ConfigCardModifierGemRecord> gems)
    {
        if (rarity == ItemRarity.None) return -1;
        return GetRandomCardReward([.. gems.Where(gem => gem.rarity == rarity)]);
    }

    /// <summary>A gem by weight; 0 when there is none to draw.</summary>
    public int GetRandomCardReward(IReadOnlyList<ConfigCardModifierGemRecord> gems) =>
        RandomFromWeight<int>.GetRandomIndexFromListRate(gems, gem => gem.rate, i => gems[i].id);

    static bool PutsOnTop(ConfigModifierGemBehaviorRecord behavior) =>
        behavior.modifierGemType == ModifierGemType.AddCardEffect && (CardEffect)(int)behavior.parameters[0] == CardEffect.TopDeck;
}
