using Mythloom.Game.Config;
using Mythloom.Game.Tutorial;

namespace Mythloom.Tests.Config;

/// <summary>Follows the first hours of the game through the tables.</summary>
public class FirstCampaignTests
{
    public FirstCampaignTests() => ConfigController.InitConfig().GetAwaiter().GetResult();

    [Fact]
    public void A_hero_brings_a_class_that_grows_twice_and_a_deck_to_start_with()
    {
        var map = ConfigController.ConfigCampaignMap.GetRecordByKeySearch(1)!;
        var atalanta = ConfigController.ConfigCharacter.GetRecordByKeySearch(map.heroPool[0])!;
        Assert.True(ConfigCharacter.IsAllowToPlay(atalanta.id));
        var health = atalanta.statData[(int)StatType.MaxHP - 1];
        Assert.InRange(health.enhanceFactor[0], 1, 5);
        Assert.Equal(health.statBase + 4 * health.enhanceFactor[0], GameConfig.GetCharacterStat(health, levelEnhance: 5, level: 1), .001f);

        List<int> levels = [];
        for (int id = atalanta.recommendClass[0]; ConfigInitCardDeckRecord.IsValid(id);
            id = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(id)!.idNextLevel)
            levels.Add(id);
        Assert.Equal([101, 1012, 1013], levels);

        var deck = ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(101)!.startingCard;
        Assert.Equal(12, deck.Count);
        Assert.All(deck, card => Assert.Equal(101, ConfigController.ConfigCardData.GetRecordByKeySearch(card)!.classId));
    }

    /// <summary>Own decks are built of the cards that a class brings, and the first one is mostly a copy of its starting deck.</summary>
    [Fact]
    public void A_class_brings_every_card_of_its_starting_deck() =>
        Assert.Empty(
            from row in ConfigController.ConfigInitCardDeck.Records
            from card in row.baseCard.CountBy(static card => card.x)
            let brought = row.unlockedReward.Where(reward => reward.id.x == card.Key).Sum(static reward => reward.amount)
            where brought < card.Value
            select $"{row.id}: {brought} of {card.Value} x {card.Key}");

    [Fact]
    public void A_class_brings_only_own_cards_and_all_that_its_first_suggested_deck_needs() =>
        Assert.Empty(
            from deck in ConfigController.ConfigSampleDeck.Records
            where deck.name == "first"
            let brought = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(deck.classId)!.unlockedReward
            let foreign = brought.FindAll(card => ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!.classId != deck.classId)
            let missing = deck.listCard.FindAll(card => !brought.Exists(owned => owned.Equals(card) && owned.amount >= card.amount))
            from card in foreign.Concat(missing)
            select $"{deck.classId}: {card.amount} x {card.id.x}");

    [Fact]
    public void A_class_begins_the_first_maps_with_the_deck_it_shows_and_the_merchants_lesson_sells_it_a_card() =>
        Assert.Empty(
            from row in ConfigController.ConfigInitCardDeck.Records
            let deck = ConfigController.ConfigCampaignStartingCardDeck.GetRecordByKeySearch(row.RootId)!.startingCard
            let goods = MerchantLessonGoods.OfClass(row.id)
            where goods is null || !deck.SequenceEqual(row.baseCard)
                || ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(goods.CardToBuy, 0)) is not { price: > 0 }
            select row.id);

    [Fact]
    public void A_new_hero_is_told_to_grow_for_the_second_map_not_for_the_first()
    {
        // The displayed level is one lower than the stored one, and the recommended level refers to the displayed one.
        const int newHero = 1 - 1;
        var advised = ConfigController.ConfigCampaignMap.Records.Select(map => map.recommendedEnhance[(int)CharacterTier.Rare - 1]);
        Assert.Equal([false, true, true, true, true], advised.Select(level => newHero < level));
    }

    [Fact]
    public void Dive_strikes_again_from_the_third_card_on()
    {
        var dive = ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(1001, 0))!;
        Assert.Equal((1, CardCostType.Mana, CardRarity.Rare), (dive.cost, dive.costType, dive.rarity));
        Assert.Equal([1, 2, 4, 5, 6, 9, 10], dive.listAvailableGem);

        Assert.All(dive.executerData, step =>
        {
            var executer = ConfigController.ConfigExecuter.GetRecordByKeySearch(step.id)!;
            Assert.Equal((ExecuterType.DealDamage, StrengthType.Percent, TargetType.Enemy), (executer.executerType, executer.strengthType, step.target));
            Assert.Equal([1, (float)DamageElemental.Physical], step.parameters.parameters);
        });
        Assert.Equal([0, 71], dive.executerData.Select(step => step.idCondition));
        var third = ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(71)!;
        Assert.Equal((ExecuterConditionType.CheckCardPlayed, new Int2(2, int.MaxValue)), (third.type, third.rangeCondition));
    }

    [Fact]
    public void Rewards_offer_all_cards_of_the_class_and_of_the_map()
    {
        var cards = ConfigController.ConfigCardData;
        Assert.All(ConfigController.ConfigInitCardDeck.Records,
            level => Assert.InRange(cards.GetRandomCardReward(level.initCardPool).Count, Math.Max(14, level.initCardPool.Count), 30));
        var found = cards.GetRandomCardReward(ConfigController.ConfigCardReward.GetRecordByKeySearch(1)!.cardPool);
        Assert.Equal(Enumerable.Range(1, 12), found.Select(card => card.id.x));
        Assert.Equal(9, ConfigCardData.GetRandomCardReward(found, CardRarity.Legendary)!.id.x);
    }

    [Fact]
    public void The_harpy_strikes_twice_and_then_strikes_from_behind_a_shell()
    {
        var foes = ConfigController.ConfigMonsterCollection.GetRecordByKeySearch(1)!.normalMonsterCollection;
        var harpy = ConfigController.ConfigMonsterData.GetRecordByKeySearch(foes[0].id)!;
        var turns = ConfigController.ConfigMonsterActionData.GetRecordByKeySearch(harpy.idActionPool)!.actionQueue;
        Assert.Equal([[8002], [8001], [8002, 8003]], turns.Select(turn => turn.data.Select(action => action.id.x)));
    }
}
