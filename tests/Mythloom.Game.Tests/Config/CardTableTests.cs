using Mythloom.Game.Config;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Config;

public class CardTableTests
{
    const string Header =
        "id,hidden,sub,cost,costType,more,rarity,soulType,soul,consume,types,effects,discards,hand,title,button,steps,mods,weight,price,visual\n";

    static readonly ConfigCardData Cards = Table(
        Card("1001", CardRarity.Common), Card("1002", CardRarity.Epic), Card("\"1002,1\"", CardRarity.Common, isSub: true),
        Card("2005", CardRarity.Common), Card("6002", CardRarity.Common, visual: CardVisualType.Cursed));

    [Fact]
    public void A_pool_is_read_in_the_order_of_the_table()
    {
        Assert.Equal([(1001, 0), (1002, 1), (2005, 0), (2005, 0)], Found((1001, 0), (1002, 1), (2005, 0), (2005, 0)));
        Assert.Equal([(1002, 0)], Found((1002, 0), (1001, 0)));
        Assert.Equal([(2005, 0)], Found((1999, 0), (1002, 0), (2005, 0)));
        Assert.Throws<KeyNotFoundException>(() => Found((3001, 0)));

        static IEnumerable<(int, int)> Found(params (int X, int Y)[] pool) =>
            Cards.GetRandomCardReward([.. pool.Select(id => new Int2(id.X, id.Y))]).Select(card => (card.id.x, card.id.y));
    }

    [Fact]
    public void A_rarity_that_is_missing_falls_back_to_the_next_lower_one()
    {
        using var log = new LogLines();
        List<ConfigCardDataRecord> pool = [.. Cards.Records.Where(card => card.rarity == CardRarity.Common)];
        Assert.Equal(CardRarity.Common, ConfigCardData.GetRandomCardReward(pool, CardRarity.Legendary)!.rarity);
        Assert.Null(ConfigCardData.GetRandomCardReward([], CardRarity.Epic));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Chance_makes_neither_sub_cards_nor_unless_asked_curses()
    {
        Cards.InitizializeSubCard();
        Assert.Equal([1001, 1002, 2005], Cards.GetDrawableRecords(_ => true, false).Select(card => card.id.x));
        Assert.Equal([1001, 1002, 2005, 6002], Cards.GetCardByCodition(_ => true).Select(card => card.id.x));
        Assert.Equal([1002], ConfigCardData.ListSubCard);
        Assert.Equal(4, ConfigCardData.NORMAL_CARD_COUNT);
    }

    [Fact]
    public void Decks_show_the_rarest_first_and_libraries_the_curses()
    {
        List<Held> hand = [new(1001), new(6002), new(1002), new(2005, 7), new(1001, 3)];
        Assert.Equal([1001, 1001, 2005, 6002, 1002], Cards.GetAndSortByRarity(hand).Select(card => card.CardID.x));
        Assert.Equal([6002, 1001, 1001, 2005, 1002], Cards.GetAndSortCursedCard(hand).Select(card => card.CardID.x));
        Cards.SortByRarity(hand);
        Assert.Equal([(1002, 0), (2005, 7), (1001, 3), (6002, 0), (1001, 0)], hand.Select(card => (card.CardID.x, card.Gems.FirstOrDefault())));
    }

    [Theory]
    [InlineData(1500, 0, CardCostType.Mana, CardConsumeType.Normal, "1 4 5 6 9 10")]
    [InlineData(1500, 2, CardCostType.Mana, CardConsumeType.Consume, "1 2 3 4 5 6 9 10 13 14 15")]
    [InlineData(1500, -1, CardCostType.Mana, CardConsumeType.Normal, "1 4 5 6 10")]
    [InlineData(4500, 3, CardCostType.HP, CardConsumeType.Normal, "1 4 5 10 11")]
    [InlineData(3001, 1, CardCostType.Mana, CardConsumeType.Normal, "1 2 4 5 8 9 10 12")]
    [InlineData(6002, 1, CardCostType.Mana, CardConsumeType.Consume, "1 2 4 5 9 10")]
    [InlineData(7001, 1, CardCostType.Mana, CardConsumeType.Normal, "")]
    public void A_card_takes_the_gems_that_suit_it(int number, int cost, CardCostType costType, CardConsumeType consume, string gems)
    {
        var lantern = TableFiles.Read<ConfigInitCardDeck>("id,next,pool\n304,-1,3001;3002");
        ConfigCardDataRecord card = new() { id = new(number, 0), cost = cost, costType = costType, cardConsumeType = consume };
        Assert.Equal(gems, string.Join(' ', CardGemGen.Process(card, lantern)));
    }

    [Fact]
    public void A_card_that_gives_Mana_neither_lasts_nor_copies_itself()
    {
        const int lasting = 3, twin = 9, echo = 10;
        ConfigCardDataRecord card = new()
        {
            id = new(1500, 0), cardConsumeType = CardConsumeType.Consume, cardEffects = [CardEffect.Unplayerable],
            executerData = [new((int)ExecuterType.ChangeMana, TargetType.Self, new([1], ""), "", XCostPower.None, 0, 1)],
        };
        Assert.DoesNotContain(CardGemGen.Process(card, null), gem => gem is lasting or twin or echo);
    }

    [Theory]
    [InlineData("RedCombo BlueCombo RedCombo", ComboType.RedCombo)]
    [InlineData("RedCombo BlueCombo GreenCombo", ComboType.PureCombo)]
    [InlineData("RedCombo None RedCombo", ComboType.None)]
    public void Three_classes_together_have_the_colour_that_comes_twice(string classes, ComboType colour) =>
        Assert.Equal(colour, ConfigBasicDeck.GetBasicDeck([.. classes.Split(' ').Select(Enum.Parse<ComboType>)]));

    [Fact]
    public void Gems_that_put_a_card_on_top_are_known_and_rarities_are_not_mixed()
    {
        using var log = new LogLines();
        var gems = TableFiles.Read<ConfigCardModifierGem>("id,behaviors,rarity,rate\n1,1,Common,5\n2,\"2,3\",Epic,1\n");
        gems.Initialize(TableFiles.Read<ConfigModifierGemBehavior>("id,type,parameters\n1,AddCardEffect,3\n2,AddCost,1\n3,AddCardEffect,1.5\n"));
        Assert.Equal([2], ConfigCardModifierGem.TopDeckGems);
        Assert.Equal((2, -1), (gems.GetRandomCardReward(ItemRarity.Epic), gems.GetRandomCardReward(ItemRarity.None)));
        Assert.Empty(log.Errors);
        Assert.Equal(0, gems.GetRandomCardReward(ItemRarity.Legendary));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_higher_level_of_a_class_has_the_lists_of_the_first_unless_it_has_its_own()
    {
        var classes = TableFiles.Read<ConfigInitCardDeck>("id,next,pool,base,gems\n304,3042,3001;3002,3001,4\n3042,3043\n3043,-1,3005,,5");
        classes.Init();
        Assert.Equal(["3001 3002, 3001, 4", "3001 3002, 3001, 4", "3005, 3001, 5"], classes.Records.Select(level =>
            $"{string.Join(' ', level.initCardPool.Select(card => card.x))}, {level.baseCard.Single().x}, {level.gemRewardPool.Single()}"));
    }

    [Fact]
    public void A_pack_tells_its_odds()
    {
        var pack = TableFiles.Read<ConfigCardPackData>("id,type,pool\n1,All,1001~1;2005~1;1002~2").Records[0];
        Assert.Equal([0.5f, 0, 0.5f, 0], pack.GetRate(Cards));
    }

    [Theory]
    [InlineData("1,All", "7~30000;1001~30000;1002~1000;2001~1000", "1002~1;2001~1")]
    [InlineData("100,Color", "7~30000;1001~30000;1002~2000", "1002~1")]
    [InlineData("101,Class", "1001~60000", "")]
    [InlineData("101,Class,1001~3;7~1,,7~1", "1001~3;7~1", "7~1")]
    public void A_pack_that_lists_no_cards_has_all_of_its_class_or_colour(string row, string pool, string pity)
    {
        static ConfigCardDataRecord Card(int id, CardRarity rarity, int classId, int variant = 0) =>
            new() { id = new(id, variant), rarity = rarity, classId = classId, isSubCard = variant > 0 };
        var cards = SmallTables.Of<ConfigCardData, ConfigCardDataRecord>(
            Card(7, CardRarity.Common, 0), Card(1001, CardRarity.Common, 101), Card(1001, CardRarity.Common, 101, variant: 1),
            Card(1002, CardRarity.Legendary, 102), Card(2001, CardRarity.Legendary, 201), Card(6001, CardRarity.Common, 0));
        var packs = TableFiles.Read<ConfigCardPackData>($"id,type,pool,kinds,pity\n{row}");
        packs.Init(cards, [new(CardRarity.Common, 60), new(CardRarity.Legendary, 2)]);
        Assert.Equal((pool, pity), (Text(packs.Records[0].cardWeightPool), Text(packs.Records[0].pityCards)));

        static string Text(List<WeightElement> entries) => string.Join(';', entries.Select(entry => $"{entry.id}~{entry.weight}"));
    }

    static ConfigCardData Table(params string[] cards)
    {
        var table = TableFiles.Read<ConfigCardData>(Header + string.Join('\n', cards));
        table.InitizializeSubCard();
        return table;
    }

    static string Card(string id, CardRarity rarity, bool isSub = false, CardVisualType visual = CardVisualType.Agi) =>
        $"{id},false,{isSub},1,Mana,0,{rarity},GreenCombo,1,Normal,Attack,,0,None,,,,,10,20,{visual}";

    sealed record Held(int Number, params int[] GemIds) : ICardInstance
    {
        public Int2 CardID => new(Number, 0);

        public IReadOnlyList<int> Gems => GemIds;
    }
}
