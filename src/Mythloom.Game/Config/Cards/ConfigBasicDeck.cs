namespace Mythloom.Game.Config;

/// <summary>Ready-made lists of cards, and the colour of a hero's three classes taken together.</summary>
public sealed class ConfigBasicDeck : KeyedTable<ConfigBasicDeckRecord>
{
    const int NoDexIndex = 999;

    public override string KeyCompare => nameof(ConfigBasicDeckRecord.id);

    /// <summary>Basic decks have no position in the library, so every colour gives the same number.</summary>
    [UnusedByGame]
    public static int GetDexIndex(params IReadOnlyList<ComboType> colours) => NoDexIndex;

    /// <summary>The colour that comes twice; without one the deck is pure. An empty place leaves it without colour.</summary>
    [UnusedByGame]
    public static ComboType GetBasicDeck(IReadOnlyList<ComboType> datas)
    {
        if (datas.Contains(ComboType.None)) return ComboType.None;
        return datas.GroupBy(colour => colour).FirstOrDefault(same => same.Count() > 1)?.Key ?? ComboType.PureCombo;
    }
}
