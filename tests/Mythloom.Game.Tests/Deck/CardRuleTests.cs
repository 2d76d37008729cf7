using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;
using static Mythloom.Game.Config.CardEffect;
using static Mythloom.Game.Deck.HandExecutingJobType;

namespace Mythloom.Tests.Deck;

/// <summary>The changes of cards in a battle, and their display.</summary>
public sealed class CardRuleTests : IDisposable
{
    readonly HandNotes _notes = new();
    readonly Arena _arena;

    public CardRuleTests()
    {
        _arena = new(watched: () => (new() { Hand = _notes }, () => _notes.IsPlayable));
        _arena.Begin();
        Rules.RemoveHand();
        while (Rules.IsHaveAnyCardLeft())
        {
            Rules.OnDraw(PlayerDeckDataManager.MAX_CARD_IN_HAND, null);
            Rules.RemoveHand();
        }
        Flush();
        _notes.Jobs.Clear();
    }

    PlayerUnitDrawManager Rules => _arena.Hero.playerDeckManager;

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void A_card_that_acts_when_it_is_drawn_never_comes_into_the_hand()
    {
        Rules.AddCardToDrawPile(Card(1002, ActiveWhenDraw));
        Rules.OnDraw(1, null);
        Flush();
        Assert.Equal((0, 1), (Rules.CardNumber, Rules.GetCardNumberByCardType(CardType.All, DeckIndex.InDiscardPipe)));
        Assert.Equal([AutoExecuteWhenDraw, ExecuteByCardKey], _notes.Kinds.Where(kind => kind is not InteractWithCMiltipleardBehaviorData).Take(2));
    }

    [Fact]
    public void A_card_that_burns_when_it_is_drawn_sends_another_one()
    {
        Rules.AddCardToDrawPile(Card(1003, TopDeck, BurnWhenDrawThenDraw));
        Rules.AddCardToDrawPile(Card(1004));
        Rules.OnDraw(1, null);
        Flush();
        Assert.Equal([1004], Hand);
        Assert.Equal((0, 0), (Rules.CardCount(new(1003, 0)), Rules.GetCardNumberByCardType(CardType.All, DeckIndex.InDrawPipe)));
        Assert.Equal([DrawThenBurn, Draw], _notes.Kinds);
    }

    [Fact]
    public void A_curse_that_is_discarded_as_it_is_drawn_is_seen_to_come_before_it_goes()
    {
        const int discardsCurses = 60, curse = 6003;
        _arena.Hero.passiveManager.InitPassive(_arena.Hero, discardsCurses, 1, EffectSource.General);
        Rules.AddCardToDrawPile(Card(curse));
        Rules.DrawByCondition(static _ => true);
        Flush();
        Assert.Equal((0, 1), (Rules.CardNumber, Rules.GetCardNumberByCardType(CardType.All, DeckIndex.InDiscardPipe)));
        Assert.Equal([Draw, DiscardByIndex], _notes.Kinds.Where(static kind => kind is Draw or DiscardByIndex));
    }

    [Theory]
    [InlineData(6005, 6001, 0, 0)]
    [InlineData(6001, 6001, 60, 1)]
    public void Curses_that_go_back_to_the_pile_at_once_cannot_draw_each_other_without_end(int piled, int held, int discardsCurses, int left)
    {
        const int drawsAfterCurse = 921;
        foreach (int passive in (int[])[discardsCurses, drawsAfterCurse])
            if (passive > 0) _arena.Hero.passiveManager.InitPassive(_arena.Hero, passive, 1, EffectSource.General);
        Rules.AddCardToDrawPile(Card(piled));
        Hold(held);
        _arena.Battle.ApplyExecuter(new EmptySource(EffectSource.General), new(), [new(new("1,4,1"), 1, false)], TargetType.Self, default);
        Flush();
        Assert.Equal(left, Rules.CardNumber);
        Assert.Empty(_arena.Errors);
    }

    [Fact]
    public void Discarded_cards_go_where_their_charges_send_them()
    {
        var wet = Hold(1001);
        var damp = Hold(1002);
        var kept = Hold(1003, CantBeDiscarded);
        wet.AddMod(CardBehaviorData.HYDRO_CHARGE_ID, 10);
        damp.AddMod(CardBehaviorData.HYDRO_CHARGE_ID, 4);
        Assert.Equal(2, Rules.DiscardAllHand());
        Flush();
        Assert.Equal([1003], Hand);
        Assert.Equal((DeckIndex.InDrawPipe, DeckIndex.InDiscardPipe, DeckIndex.InHand), (wet.deckIndex, damp.deckIndex, kept.deckIndex));
        // With this number of charges, a card is also executed once more when it leaves the hand.
        Assert.Equal([AutoExecuteInHand, ExecuteByCardKey, DiscardByIndex], _notes.Kinds);
        Assert.Equal(2, _arena.Hero.GetCounter(CounterType.Combat, UnitCounterType.CardDiscarded, 0));
    }

    [Fact]
    public void Burned_cards_are_named_by_the_places_that_the_player_still_sees()
    {
        var cards = Enumerable.Range(0, 6).Select(_ => Hold(1001)).ToList();
        Rules.BurnCard(3);
        Flush();
        var burnt = HandChange.BurnCardByIndices(_notes.Jobs.First(job => job.type == BurnCardByIndices)).ToList();
        var places = burnt.ConvertAll(card => card.Index);
        Assert.Equal(places.Order(), places);
        Assert.True(places.Select(place => cards[place]).SequenceEqual(burnt.ConvertAll(card => card.Card!), Same));
        Assert.True(cards.Where((_, i) => !places.Contains(i)).SequenceEqual(Rules.GetHand(), Same));
    }

    [Fact]
    public void A_wet_card_gives_its_lightning_to_its_neighbours()
    {
        const int lightning = CardBehaviorData.LIGHTNING_CHARGE_ID;
        Hold(1001);
        var played = Hold(1002);
        Hold(1001);
        Hold(1001);
        played.AddMod(CardBehaviorData.HYDRO_CHARGE_ID, 1);
        played.AddMod(lightning, 5);
        _arena.Hero.PlayCard(new UnseenCard(played, 1), isAuto: false, null, isTriggerCondition: true, isForetell: false);
        Assert.Equal([3, 2, 0], Rules.GetHand().Take(3).Select(card => card.GetModStack(lightning)));
        Assert.Equal(0, played.GetModStack(lightning));
    }

    [Fact]
    public void Cards_that_the_player_looked_at_and_left_come_next()
    {
        for (int number = 1001; number <= 1004; number++) Rules.AddCardToDrawPile(Card(number));
        Rules.LookThenDraw(3);
        Assert.Equal(3, _notes.Offered!.Count);
        Rules.OnDraw(2, null);
        Assert.Equal(_notes.Offered.Skip(1).Select(card => card.id.x).Order(), Hand.Order());
    }

    [Fact]
    public void On_the_monsters_turn_nobody_looks_and_no_card_is_lost()
    {
        foreach (int number in (int[])[1001, 1002]) Rules.AddCardToDrawPile(Card(number));
        _arena.Battle.OnFinishEndTurn(TargetType.Enemy);
        Rules.LookThenDraw(2);
        Assert.Null(_notes.Offered);
        Assert.Equal(2, Rules.GetCardNumberByCardType(CardType.All, DeckIndex.InDrawPipe));
    }

    [Fact]
    public void A_full_hand_takes_no_more_cards_whoever_makes_them()
    {
        bool isCalledBack = false;
        for (int i = 0; i < 10; i++) Hold(1001);
        Rules.AddCardByData(new Int2(1002, 0), 5, () => isCalledBack = true);
        Assert.Equal(12, Rules.CardNumber);
        Assert.True(isCalledBack);
        Assert.Null(Rules.AddCardById(new(1003, 0), isFromPool: false, null));
        Rules.CloningCard(0);
        Rules.OnRandomAddByCardType(3, CardType.Attack);
        Rules.LookThenDraw(1);
        Assert.Equal(12, Rules.CardNumber);
    }

    [Fact]
    public void A_chosen_card_that_is_drawn_into_a_full_hand_leaves_the_battle()
    {
        for (int i = 0; i < PlayerDeckDataManager.MAX_CARD_IN_HAND; i++) Hold(1001);
        foreach (int number in (int[])[1002, 1003]) Rules.AddCardToDrawPile(Card(number));
        Assert.Null(Rules.AddCardById(new(1002, 0), isFromPool: true, null));
        Rules.DrawByCondition(static _ => true);
        Assert.Equal((12, 0), (Rules.CardNumber, Rules.GetCardNumberByCardType(CardType.All, DeckIndex.InDrawPipe)));
    }

    [Fact]
    public void A_monster_has_no_cards_but_plays_what_it_is_handed()
    {
        var monster = _arena.Monster.drawManager;
        monster.ShuffleHand();
        monster.BurnCard(2);
        Assert.Equal((0, (-1, false)), (monster.MoveAllCardToDrawPile(), monster.GetHighestCostCardInHand()));

        float health = _arena.Hero.unitHealthManager.CurrentHP;
        monster.AddThenExecute(TestCards.Card(_arena.Monster, 1004, DeckIndex.InHand), isAuto: true);
        Flush();
        Assert.True(_arena.Hero.unitHealthManager.CurrentHP < health);
    }

    /// <summary>Equal cards are different objects.</summary>
    static IEqualityComparer<CardBehaviorData> Same => (IEqualityComparer<CardBehaviorData>)ReferenceEqualityComparer.Instance;

    IEnumerable<int> Hand => Rules.GetHand().Select(card => card.id.x);

    CardBehaviorData Card(int number, params CardEffect[] effects) => TestCards.Card(_arena.Hero, number, DeckIndex.InDeck, effects);

    CardBehaviorData Hold(int number, params CardEffect[] effects)
    {
        var card = Card(number, effects);
        Rules.DirectAdd(card);
        return card;
    }

    /// <summary>Waits until everything so far has been shown.</summary>
    void Flush() => _arena.Battle.BlockJob(null);
}
