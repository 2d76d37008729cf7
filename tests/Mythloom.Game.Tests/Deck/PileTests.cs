using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Deck;

/// <summary>The piles of a battle, without the rules that use them.</summary>
public sealed class PileTests : IDisposable
{
    const int Seed = 7;

    readonly Arena _arena = new();
    readonly PlayerDeckDataManager _deck;

    public PileTests()
    {
        _arena.Begin();
        _deck = NewDeck();
        _deck.ClearDrawPile();
        _deck.ClearDiscardPile();
        _deck.ClearHand();
    }

    public void Dispose() => _arena.Dispose();

    [Fact]
    public void A_draw_shuffles_the_discard_pile_in_once_and_says_when()
    {
        _deck.AddDrawPile(Cards(1001, 2));
        foreach (var card in Cards(1002, 4)) _deck.AddDiscardPile(card);

        var drawn = _deck.OnBlindDraw(5, isHandLimit: true, out int swapPileIndex, out var dataSwap);
        Assert.Equal([1001, 1001, 1002, 1002, 1002], Numbers(drawn));
        Assert.Equal((2, 4), (swapPileIndex, dataSwap.Count));

        foreach (var card in drawn) _deck.AddHand(card);
        Assert.Single(_deck.OnBlindDraw(5, isHandLimit: true, out swapPileIndex, out dataSwap));
        Assert.Equal((-1, 0), (swapPileIndex, dataSwap.Count));
        Assert.False(_deck.IsAllowToDraw());
    }

    [Fact]
    public void Forced_cards_come_first_and_in_order_then_those_on_top_then_the_others()
    {
        _deck.AddDrawPile(Cards(1001, 6));
        _deck.AddDrawPile([Card(1002, CardEffect.TopDeck)]);
        _deck.AddManyIntoQueue([Card(1003), Card(1004)]);
        Assert.Equal([1003, 1004, 1002, 1001], Numbers(_deck.OnBlindDraw(4, isHandLimit: true, out _, out _)));
    }

    [Fact]
    public void A_draw_by_type_looks_through_the_discard_pile_before_it_gives_up()
    {
        _deck.AddDrawPile(Cards(1002, 3));
        _deck.AddDiscardPile(Card(1004));
        var drawn = _deck.OnBlindDraw(2, CardType.Attack, out int swapPileIndex, out _);
        Assert.Equal([1004], Numbers(drawn));
        Assert.Equal((0, 3), (swapPileIndex, _deck.GetCardByCardType(CardType.All, DeckIndex.InDrawPipe)));
    }

    [Fact]
    public void What_is_revealed_or_previewed_is_what_comes()
    {
        _deck.Seed = Seed;
        _deck.AddDrawPile([.. Cards(1001, 4), .. Cards(1002, 4), Card(1003, CardEffect.TopDeck)]);
        var preview = _deck.OnPreviewDraw(5);
        _deck.Seed = Seed;
        for (int i = 0; i < 12; i++)
        {
            var revealed = _deck.OnLookAtWhatWillBeDrawn();
            var drawn = _deck.OnBlindDraw(1, isHandLimit: true, out _, out _)[0];
            Assert.Same(revealed, drawn);
            if (i < preview.Count) Assert.Same(preview[i], drawn);
            _deck.AddDiscardPile(drawn);
        }
    }

    [Theory]
    [InlineData(9)]
    [InlineData(0)]
    public void A_card_that_was_shown_comes_next_whatever_happens_to_the_piles(int inDrawPile)
    {
        _deck.AddDrawPile(Cards(1001, inDrawPile));
        foreach (var card in Cards(1002, 9)) _deck.AddDiscardPile(card);
        _deck.Seed = Seed;
        var shown = _deck.OnLookAtWhatWillBeDrawn()!;
        _deck.KeepNext(shown);
        _deck.OnSwapWholePile();
        _deck.OnBlindDraw(1, isHandLimit: true, out _, out _);
        _deck.OnSwapWholePile();
        _deck.AddDiscardPile(Card(1003));
        _deck.Seed = Seed + 1;
        Assert.Same(shown, _deck.OnBlindDraw(4, isHandLimit: true, out _, out _)[0]);
    }

    [Fact]
    public void After_a_reload_the_same_cards_come_and_each_of_them_once()
    {
        _deck.AddDrawPile([.. Cards(1004, 5), .. Cards(1001, 3), .. Cards(1002, 4)]);
        _deck.AddManyIntoQueue([Card(1004), Card(1002), Card(1004)]);
        _deck.OnBlindDraw(1, isHandLimit: true, out _, out _);
        _deck.DuplicatedPile(DeckIndex.InDiscardPipe);
        _deck.Save();

        var reloaded = NewDeck();
        (_deck.Seed, reloaded.Seed) = (Seed, Seed);
        var before = _deck.OnBlindDraw(99, isHandLimit: false, out _, out _);
        var after = reloaded.OnBlindDraw(99, isHandLimit: false, out _, out _);
        Assert.Equal(14, after.Count);
        Assert.Equal(14, after.ToHashSet<object>(ReferenceEqualityComparer.Instance).Count);
        Assert.Equal(Numbers(before), Numbers(after));
    }

    [Fact]
    public void After_a_reload_the_card_on_top_is_not_its_unchanged_twin()
    {
        const int lightning = CardBehaviorData.LIGHTNING_CHARGE_ID;
        var changed = Card(1002);
        changed.AddMod(lightning, 3);
        _deck.AddDrawPile(Cards(1002, 2));
        _deck.AddIntoQueue(changed);
        _deck.Save();
        Assert.Equal([3, 0, 0], NewDeck().OnBlindDraw(9, isHandLimit: false, out _, out _).Select(card => card.GetModStack(lightning)));
    }

    [Theory]
    [InlineData(DeckIndex.InDrawPipe)]
    [InlineData(DeckIndex.InDiscardPipe)]
    public void A_pile_that_is_doubled_again_and_again_stops_growing(DeckIndex pile)
    {
        foreach (var card in Cards(1001, 3))
        {
            if (pile == DeckIndex.InDrawPipe) _deck.AddDrawPile(card);
            else _deck.AddDiscardPile(card);
        }
        List<int> sizes = [];
        for (int i = 0; i < 7; i++)
        {
            _deck.DuplicatedPile(pile);
            sizes.Add(_deck.GetPile(pile).Count);
        }
        Assert.Equal([6, 12, 24, 48, 96, 100, 100], sizes);
    }

    [Fact]
    public void Piles_change_places_double_and_burn_as_a_whole()
    {
        _deck.AddDrawPile(Cards(1001, 3));
        _deck.AddIntoQueue(Card(1003));
        _deck.AddDiscardPile(Card(1002, CardEffect.TopDeck));
        Assert.Equal((4, 1), _deck.OnSwapWholePile());

        _deck.DuplicatedPile(DeckIndex.InDrawPipe);
        Assert.Equal(2, _deck.CardCount(new(1002, 0)));
        Assert.Equal([1002, 1002], Numbers(_deck.OnBlindDrawWithoutSwap(9, isClamp: true)));

        Assert.Equal((1, 2), (_deck.BurnCardByID(DeckIndex.InDiscardPipe, 1, 1001), _deck.BurnCardByID(DeckIndex.InDiscardPipe, -1, 1001)));
        Assert.Equal(1, _deck.CardCount(new(1003, 0)));
    }

    [Theory]
    [InlineData(0, 5)]
    [InlineData(10, 2)]
    [InlineData(12, 0)]
    public void A_draw_fills_the_hand_and_no_more(int held, int drawn)
    {
        _deck.AddDrawPile(Cards(1001, 9));
        foreach (var card in Cards(1002, held)) _deck.AddHand(card);
        Assert.Equal(drawn, _deck.OnBlindDraw(5, isHandLimit: true, out _, out _).Count);
        Assert.Equal(Math.Min(5, 9 - drawn), _deck.OnBlindDraw(5, isHandLimit: false, out _, out _).Count);
    }

    [Fact]
    public void Lightning_finds_its_conductor()
    {
        const int lightning = CardBehaviorData.LIGHTNING_CHARGE_ID;
        var conductor = Card(1002, CardEffect.Conductor);
        foreach (var card in (List<CardBehaviorData>)[Card(1001), conductor, Card(1004)]) _deck.AddHand(card);

        Assert.Equal([1], _deck.AddModifierToAllCard(DeckIndex.InHand, CardType.All, lightning, 1, 2));
        Assert.Equal(1, _deck.AddModiferToSomeCard(lightning, 2, 0).Index);
        Assert.Equal([0, 8, 0], _deck.GetHand().Select(card => card.GetModStack(lightning)));

        _deck.RemoveHandRef(conductor);
        Assert.Equal(2, _deck.AddModifierToRandomCard(DeckIndex.InHand, CardType.All, lightning, 1, 5, 2)!.Count);
        Assert.Equal([2, 2], _deck.GetHand().Select(card => card.GetModStack(lightning)));
    }

    PlayerDeckDataManager NewDeck()
    {
        PlayerDeckDataManager deck = new(_arena.Hero);
        deck.Initialize();
        return deck;
    }

    CardBehaviorData Card(int number, params CardEffect[] effects) => TestCards.Card(_arena.Hero, number, DeckIndex.InDeck, effects);

    List<CardBehaviorData> Cards(int number, int count) => [.. Enumerable.Range(0, count).Select(_ => Card(number))];

    static IEnumerable<int> Numbers(IEnumerable<CardBehaviorData> cards) => cards.Select(card => card.id.x);
}
