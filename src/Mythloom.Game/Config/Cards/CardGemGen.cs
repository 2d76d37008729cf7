namespace Mythloom.Game.Config;

/// <summary>Decides which gems fit which card.</summary>
public static class CardGemGen
{
    const int FirstWithoutGems = 7000;
    const int LastWithoutGems = 7999;

    /// <summary>The class whose cards take the gem that lays fire.</summary>
    const int FireClass = 304;
    const int FireGem = 12, HushGem = 16;

    static readonly int[] ForEveryCard = [1, 4, 5], ForDearCards = [13, 14, 15];
    static readonly Dictionary<int, int> ByColour = new() { [1] = 6, [2] = 7, [3] = 8, [4] = 11 };

    /// <summary>The gems that a card may carry, ascending.</summary>
    public static List<int> Process(ConfigCardDataRecord record, ConfigInitCardDeck? configInitCardDeck)
    {
        int number = record.id.x;
        if (number is >= FirstWithoutGems and <= LastWithoutGems) return [];

        List<int> gems = [.. ForEveryCard];
        if (record.costType == CardCostType.Mana && record.cost > 0) gems.Add(2);
        bool mayWorkTwice = record is { costType: CardCostType.Mana, cost: >= 0 } && !record.executerData.Exists(PlaysOtherCards);
        if (mayWorkTwice && !record.cardEffects.Contains(CardEffect.Unplayerable)) gems.Add(9);
        if (!record.executerData.Exists(GivesMana))
        {
            gems.Add(10);
            if (record.cardConsumeType != CardConsumeType.Normal && number != ConfigCardData.BleedID.x) gems.Add(3);
        }
        if (ByColour.TryGetValue(ConfigCardData.ColourOf(number), out int gem)) gems.Add(gem);
        if (CheckCardPool(number, FireClass, configInitCardDeck)) gems.Add(FireGem);
        if (record is { costType: CardCostType.Mana, cost: >= 2 }) gems.AddRange(ForDearCards);
        if (record.cardType.Contains(CardType.Cursed) && record.cardEffects.Exists(WorksByItself)) gems.Add(HushGem);
        gems.Sort();
        return gems;
    }

    /// <summary>Whether a card meets one condition. Conditions about pools and souls are never met here.</summary>
    [UnusedByGame]
    public static bool Get(ConfigCardDataRecord dataRecord, GemCondition type, int param) => type switch
    {
        GemCondition.ByCostType => (int)dataRecord.costType == param,
        GemCondition.ByCardConsumeType => (int)dataRecord.cardConsumeType == param,
        GemCondition.ByCardColor => ConfigCardData.ColourOf(dataRecord.id) == param,
        _ => false,
    };

    /// <summary>Whether the pool of a class holds a card, in any variant.</summary>
    public static bool CheckCardPool(int x, int cardPool, ConfigInitCardDeck? pool) =>
        pool?.GetRecordByKeySearch(cardPool) is { } record && record.initCardPool.Any(card => card.x == x);

    /// <summary>Such a card can neither copy itself nor come back, because Mana would never run out.</summary>
    static bool GivesMana(ExecuterTargetData step) =>
        (ExecuterType)step.id is ExecuterType.ChangeMana or ExecuterType.MultiplyMana or ExecuterType.ConsumeSubSourceCost;

    /// <summary>Such a card must not work twice, because copies of it in the hand would play each other, twice as often with each copy.</summary>
    static bool PlaysOtherCards(ExecuterTargetData step) =>
        (ExecuterType)step.id is ExecuterType.ActiveAllCardInHand or ExecuterType.ActiveHighestCardCost;

    static bool WorksByItself(CardEffect effect) => effect is CardEffect.Reserve or CardEffect.ActiveWhenDraw;
}
