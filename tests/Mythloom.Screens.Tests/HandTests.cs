using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Screens;

/// <summary>A battle with the hand on the screen, played by pointer.</summary>
public sealed class HandTests : IDisposable
{
    const int Peck = 1004, Riddle = 4063;

    static readonly Vector2 Stage = new(960, 700);

    PlayerDeckControllerNew _hand = null!;
    readonly Arena _arena;

    public HandTests()
    {
        _arena = new(watched: () =>
        {
            _hand = Layers.Canvas(LayerOrder.RunViews).Add(new PlayerDeckControllerNew());
            return (new() { Hand = _hand, IsPaced = true }, () => _hand is { IsPlayable: true, isExecuting: false });
        });
        PopupController.PopupCollection = new() { { PopupIndex.IngameCardInfoPopup, () => new CardPopup() } };
    }

    Headless Player => _arena.Player;

    PlayerUnitDrawManager Rules => _arena.Hero.playerDeckManager;

    public void Dispose() => _arena.Dispose();

    [Theory]
    [InlineData(17)]
    [InlineData(38)]
    [InlineData(40)]
    public void The_hand_on_the_screen_is_that_of_the_rules_whatever_an_impatient_player_does(int seed)
    {
        _arena.Begin(seed: seed);
        SeededRandom random = new(seed);
        for (int i = 0; i < 400 && _arena.IsWon is null; i++)
        {
            _arena.Hero.SetHP(50, default);
            Act(random);
            Player.Step(random.Next(1, 8));
        }
        Player.Release();
        Player.Hover(new Vector2(5, 1075));
        if (_arena.IsWon is null)
        {
            while (_hand.IsModifying) _hand.modifyCardContainer.Cancel();
            _arena.WaitForPlayer();
            Player.Run(1);
            if (_arena.IsWon is null) AssertInOrder();
        }
        Assert.Empty(_arena.Errors);
    }

    [Fact]
    public void A_card_picked_from_a_pool_joins_the_hand_and_a_forced_draw_needs_no_frame()
    {
        Begin();
        int held = _hand.listCard.Count, left = -1;
        _hand.SelectInPool(new() { type = ModifyHandType.SelectCardThenReturn, callback = others => left = others.Count }, [Make(1), Make(2)]);
        Player.Run(.5);
        Player.TapEach(1, _hand.modifyCardContainer.listCard[1].ScreenPlace);
        Assert.Equal((held + 1, 1), (_arena.Hero.CardNumber, left));
        Assert.Contains(_hand.listCard, card => card.cardData.id.x == 2);
        AssertInOrder();

        _hand.OnForceExecute(HandChange.Draw(Make(3)));
        Assert.Equal((3, false), (_hand.listCard[^1].cardData.id.x, _hand.isExecuting));

        CardBehaviorData Make(int id) => new(ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(id, 0))!, _arena.Hero, DeckIndex.InDeck);
    }

    [Fact]
    public void After_the_battle_the_hand_sinks_for_a_moment_and_is_gone()
    {
        Begin();
        int held = _hand.listCard.Count;
        float height = _hand.listCard[0].ScreenPlace.Y;
        _hand.Dispose();
        Assert.Empty(_hand.listCard);
        Player.Run(.1);
        var sinking = InSight.Seen<CardTrailControl>().ToList();
        Assert.Equal(held, sinking.Count);
        Assert.All(sinking, card => Assert.True(card is { Alpha: > 0 and < 1 } && card.ScreenPlace.Y < height));
        Player.Run(.15);
        Assert.Empty(InSight.Seen<CardTrailControl>());
    }

    [Theory]
    [InlineData(391, true, false)]
    [InlineData(389, false, false)]
    [InlineData(391, true, true)]
    [InlineData(389, false, true)]
    public void A_card_let_go_above_the_line_is_played_and_below_it_comes_back(float height, bool isPlayed, bool isWithinFrame)
    {
        Begin();
        var (from, to) = (_hand.listCard[2].ScreenPlace - new Vector2(60, 0), new Vector2(1100, height));
        if (isWithinFrame) Player.Flick(from, to);
        else Player.Drag(from, to);
        _arena.WaitForPlayer();
        Player.Run(.5);
        Assert.Equal(isPlayed ? 1 : 0, _arena.Hero.NumberOfCardsPlayedInBattle);
        AssertInOrder();
    }

    [Theory]
    [InlineData(1920, 45, .05, false, true)]
    [InlineData(1920, 45, .3, false, false)]
    [InlineData(1920, 60, .05, true, false)]
    [InlineData(640, 30, .05, true, false)]
    public void A_click_that_slips_plays_no_card_and_a_short_throw_does(int width, float way, double seconds, bool isPlayed, bool isShown)
    {
        Mythloom.Engine.Window.Resize(new(width, width * 9 / 16));
        Begin();
        Player.RestOn(_hand.listCard[2].ScreenPlace, .5);
        Vector2 upperPart = new(Pointer.Place.X, 420 * Layers.CanvasScale);
        Player.Drag(upperPart, upperPart + new Vector2(0, way), seconds);
        Assert.Equal((isPlayed ? 1 : 0, isShown), (_arena.Hero.NumberOfCardsPlayedInBattle, PopupController.instance.TopPopup is CardPopup));
    }

    [Fact]
    public void A_card_pulled_out_of_a_window_that_loses_the_player_comes_back()
    {
        Begin();
        Player.Press(_hand.listCard[1].ScreenPlace - new Vector2(60, 0));
        Player.RestOn(new Vector2(800, 900), .2);
        Assert.Same(_hand.listCard[1].DraggingState, _hand.listCard[1].currentState);
        Player.Hover(new Vector2(800, 1500));
        Player.Focus(false);
        Player.Run(1);
        AssertInOrder();
        Assert.Equal(0, _arena.Hero.NumberOfCardsPlayedInBattle);
    }

    [Fact]
    public void The_player_hears_why_a_card_is_not_played()
    {
        Begin();
        string? told = null;
        FlashNoti.Shown = (text, _) => told = text;
        _arena.Hero.OnAddMana(-9);
        int dear = _hand.listCard.FindIndex(card => card.cardData.Cost > 0);
        Assert.False(_hand.ExecuteCurrentCardIndex(dear));
        Assert.Equal("This card costs 1 Mana. You have 0 left.", told);
        Player.Run(1);
        AssertInOrder();
    }

    /// <summary>Riddle puts an Attack or Defence card into the draw pile and draws one of the other kind.</summary>
    [Theory]
    [InlineData(Peck, "There is no Defence card in the draw pile.")]
    [InlineData(Riddle, "Your hand has too few cards for this.")]
    public void The_player_hears_which_cards_are_missing(int others, string reason)
    {
        _arena.Begin(deck: [.. Enumerable.Repeat(new Int2(Riddle, 0), 4), .. Enumerable.Repeat(new Int2(others, 0), 4)]);
        Player.Run(.5);
        string? told = null;
        FlashNoti.Shown = (text, _) => told = text;
        Assert.False(_hand.ExecuteCurrentCardIndex(_hand.listCard.FindIndex(static card => card.cardData.id.x == Riddle)));
        Assert.Equal(reason, told);
    }

    [Fact]
    public void However_many_cards_there_are_every_price_stays_in_sight()
    {
        const float badge = 42;
        HandBender bender = new();
        for (int count = 2; count <= PlayerDeckDataManager.MAX_CARD_IN_HAND; count++)
        {
            var places = bender.CalculatePos(count);
            Assert.True(places.Zip(places.Skip(1), static (left, right) => right.X - left.X).All(static step => step > badge));
            for (int raised = 0; raised < count; raised++)
            {
                // The first card moves away from the mana.
                float aside = raised == 0 ? 60 : 0, half = CardFaceWidth / 2, halfRaised = half * UIGameConfig.cardScaleFactor;
                var left = Enumerable.Range(0, count).Select(i => bender.GetPointBeside(i, raised, aside).X - half).ToArray();
                left[raised] = places[raised].X + aside - halfRaised;
                for (int i = 0; i < count - 1; i++)
                    Assert.True(left[i + 1] - left[i] > (i == raised ? 2 * halfRaised : badge), $"{i} of {count}, {raised} raised");
            }
        }
    }

    [Fact]
    public void A_battle_that_ends_while_the_stage_is_dimmed_leaves_the_next_one_free()
    {
        Begin();
        _hand.modifyCardContainer.ShowNight(true);
        _arena.Battle.OnStopCombat();
        Begin();
        Assert.False(_hand.modifyCardContainer.Night.On);
    }

    [Fact]
    public void A_boss_who_changes_shape_while_the_player_draws_takes_his_turn()
    {
        Begin();
        var battle = _arena.Battle;
        battle.OnPlayerEndTurn();
        Player.RunUntil(() => battle is { TurnOwner: TargetType.Self, currentState: CombatStartPhase });
        int turn = battle.CurrentTurn;
        UnitFeedbackJobManager.instance.Abort();
        battle.PrepareNewEnemyPhase(MonsterGenerator.CreateMonsterData(603, EnemyTier.Boss, 1, selfTurn: true));
        battle.OnSwapEnemyPhase();
        Player.RunUntil(() => battle.CurrentTurn == turn + 2 && _hand.IsPlayable, 20);
        Assert.Empty(_arena.Errors);
    }

    [Fact]
    public void Picked_cards_go_away_together_or_come_back_to_their_places()
    {
        Begin();
        var hand = Rules.GetHand();
        List<CardBehaviorData>? given = null;
        DiscardParam param = new()
        {
            max = 2, type = ModifyHandType.NormalDiscard, onCancel = () => { }, callback = cards => given = cards.ConvertAll(card => card.cardData),
        };

        Ask();
        Player.Tap("Back");
        _arena.WaitForPlayer();
        Player.Run(1);
        AssertInOrder();
        Assert.Equal(hand, Rules.GetHand());

        Ask();
        var picked = _hand.modifyCardContainer.listCard[0].ScreenPlace;
        Player.Tap("Discard");
        // The card has not started to move, but the choice is already final.
        Player.Tap(picked);
        _arena.Battle.BlockJob(null);
        _arena.WaitForPlayer();
        Player.Run(1);
        AssertInOrder();
        Assert.Equal([hand[2], hand[0]], given);
        Assert.Equal(hand.Count - 2, Rules.CardNumber);

        void Ask()
        {
            _hand.ModifyHand(param);
            foreach (int index in (int[])[2, 0])
            {
                Player.Tap(_hand.listCard[index].ScreenPlace - new Vector2(60, 0));
                Player.Run(.5);
            }
        }
    }

    [Fact]
    public void Requests_that_wait_keep_their_order_when_an_answer_asks_again()
    {
        Begin();
        List<int> answered = [];
        foreach (int number in (int[])[1, 2, 3]) Show(number);
        while (_hand.IsModifying) _hand.modifyCardContainer.Cancel();
        Assert.Equal([1, 4, 2, 3], answered);

        void Show(int number) => _hand.ShowSomeCard(new()
        {
            type = ModifyHandType.Reveal,
            callback = _ =>
            {
                answered.Add(number);
                if (number == 1) Show(4);
            },
        }, Rules.GetHand()[..1]);
    }

    [Theory]
    [InlineData(DeckIndex.InDrawPipe)]
    [InlineData(DeckIndex.InDiscardPipe)]
    public void Cards_that_change_their_pile_stay_in_sight(DeckIndex from)
    {
        Begin();
        _hand.AddJob(HandChange.MoveCardIntoAnotherPipe(new(3, Rules.GetHand()[..3]), from, isWaiting: true), null);
        Player.Run(.25);
        var flying = InSight.Seen<CardTrailControl>().ToList();
        Assert.Equal(3, flying.Count);
        Assert.All(flying, card => Assert.InRange(card.ScreenPlace.Y, 1, 1080));
    }

    static float CardFaceWidth => Mythloom.Screens.Widgets.CardFace.FullSize.X * CardContainer.FaceScale;

    /// <summary>Waits until no card moves.</summary>
    void Begin()
    {
        _arena.Begin();
        Player.Run(.5);
    }

    void Act(SeededRandom random)
    {
        Vector2 inFan = new(random.Next(350, 1570), random.Next(10, 290));
        switch (random.Next(14))
        {
            case 0 or 1 or 2 when _hand.IsModifying: Player.Tap(new Vector2(random.Next(600, 1300), 672)); break;
            case 3 when _hand.IsModifying: Player.Tap(new Vector2(960, 386)); break;
            case 0 or 1: Player.Hover(inFan); break;
            case 2 or 3 or 4: Player.Release(); Player.Press(inFan); break;
            case 5 or 6: Player.Hover(Stage + new Vector2(random.Next(-700, 700), random.Next(-200, 300))); break;
            case 7 or 8 or 9: Player.Drag(inFan, Stage + new Vector2(random.Next(-700, 700), random.Next(-200, 300)), random.NextDouble() / 3); break;
            case 10: Player.Focus(false); Player.Focus(true); break;
            case 11 when random.Next(6) == 0: _arena.Battle.OnPlayerEndTurn(); break;
            case 12: Disturb(random); break;
            default: Player.Hover(new Vector2(-50, 400)); break;
        }
    }

    /// <summary>Random changes of the hand by cards and effects.</summary>
    void Disturb(SeededRandom random)
    {
        if (!_hand.IsPlayable || _hand.IsModifying) return;
        switch (random.Next(11))
        {
            case 0: Rules.OnDraw(2, null); break;
            case 1: Rules.AddCardByData(new Int2(1002, 0), 2); break;
            case 2: Rules.DiscardRandom(); break;
            case 3: Rules.BurnCard(1); break;
            case 4: Rules.ShuffleHand(); break;
            case 5: Rules.CloningCard(random.Next(Math.Max(1, Rules.CardNumber))); break;
            case 6: Rules.DiscardAllHand(); break;
            case 7: Rules.TransformAllCard(1002, 1003); break;
            case 8: Rules.MoveAllCardToDrawPile(); break;
            case 9: Rules.LookThenDraw(3); break;
            default: _hand.ModifyHand(new() { max = 2, type = ModifyHandType.NormalDiscard, onCancel = () => { } }); break;
        }
        _arena.Battle.BlockJob(null);
    }

    sealed class CardPopup : BasePopup;

    void AssertInOrder()
    {
        Assert.Equal(Rules.GetHand().Select(card => card.ToString()), _hand.listCard.Select(card => card.cardData.ToString()));
        foreach (var (i, card) in _hand.listCard.Index())
        {
            Assert.Same(Rules.HandAt(i), card.cardData);
            Assert.Equal((i, i), (card.Index, card.HandIndex));
            Assert.Same(card.IdleState, card.currentState);
            Assert.True(Vector2.Distance(_hand.deckUI.PosInHand(i), card.LocalPlace) < 1, $"Card {i} is not at its place.");
            Assert.Equal((1, 1), (card.Scale.X, card.Order == i ? 1 : 0));
        }
    }

    [Fact]
    public void A_view_that_the_end_of_a_battle_interrupted_looks_like_a_new_one_in_the_next()
    {
        Begin();
        Rules.OnDraw(PlayerDeckDataManager.MAX_CARD_IN_HAND, null);
        _arena.Battle.BlockJob(null);
        _arena.WaitForPlayer();
        Player.Run(1);
        var cards = _hand.listCard.ToList();
        cards[1].ShowPickable(false);
        cards[2].GotoState(cards[2].TransformingState);
        cards[3].GotoState(cards[3].InsertGemState, cards[3].cardData);
        cards[4].GoToBurn();
        cards[5].SetPredictData(new() { isOwnerDead = true });
        Player.Press(cards[0].ScreenPlace - new Vector2(60, 0));
        Player.RestOn(new Vector2(800, 900), .15);
        Assert.Same(cards[0].DraggingState, cards[0].currentState);
        _arena.Battle.OnStopCombat();

        Begin();
        Rules.OnDraw(PlayerDeckDataManager.MAX_CARD_IN_HAND, null);
        _arena.Battle.BlockJob(null);
        _arena.WaitForPlayer();
        Player.Run(1);
        Assert.Superset(cards[..6].ToHashSet(), _hand.listCard.ToHashSet());
        foreach (var card in _hand.listCard)
        {
            // The press is still held, but it began in the last battle.
            Assert.NotSame(card.DraggingState, card.currentState);
            var unused = Layers.Canvas(LayerOrder.RunViews).Add(new CardContainer(_hand));
            unused.Init(card.cardData, card.Index);
            Face(unused).ShownWidth = Face(card).ShownWidth;
            Assert.Equal(Signs(unused), Signs(card));
            unused.Destroy();
        }

        static CardContainerUI Face(CardContainer card) => InSight.Seen<CardContainerUI>(card).First();

        static IEnumerable<string> Signs(Node card) => InSight.Seen<Node>(card).Where(static node => node.Alpha > 0).Select(static node =>
            $"{node.GetType().Name} {node.Alpha} {node.Scale} {node.LocalPlace} {(node as Label)?.Text} {(node as Dissolve)?.FadeAmount}");
    }

    [Fact]
    public void No_card_is_lost_when_the_turn_ends_before_the_player_can_look_at_it()
    {
        Begin();
        Rules.OnDraw(PlayerDeckDataManager.MAX_CARD_IN_HAND, null);
        Rules.DiscardAllHand();
        _arena.Battle.BlockJob(null);
        _arena.WaitForPlayer();
        int cards = Everywhere;
        Rules.LookThenDraw(3);
        _arena.Battle.BlockJob(null);
        Player.Run(.2);
        Assert.True(_arena.Battle.OnPlayerEndTurn());
        _arena.WaitForPlayer();
        Assert.Equal((cards, false), (Everywhere, _hand.IsModifying));
    }

    [Fact]
    public void A_look_that_waited_until_the_hand_was_full_leaves_its_cards_on_the_pile()
    {
        _arena.Begin(deck: [.. Enumerable.Repeat(new Int2(1002, 0), 20)]);
        Rules.OnDraw(PlayerDeckDataManager.MAX_CARD_IN_HAND - 1 - Rules.CardNumber, null);
        Rules.LookThenDraw(3);
        Rules.LookThenDraw(3);
        _arena.Battle.BlockJob(null);
        Player.Run(2);
        Player.TapEach(1, _hand.modifyCardContainer.listCard[1].ScreenPlace);
        Assert.Equal((PlayerDeckDataManager.MAX_CARD_IN_HAND, 20, false), (Rules.CardNumber, Everywhere, _hand.IsModifying));
        AssertInOrder();
    }

    [Fact]
    public void A_change_that_cannot_be_shown_does_not_hold_up_the_next()
    {
        Begin();
        _hand.AddJob(new(HandExecutingJobType.DiscardByIndex, ["not an index"], null), null);
        _hand.AddJob(HandChange.Draw(Rules.GetHand()[0]), null);
        Player.Run(1);
        Assert.Equal((Rules.CardNumber + 1, false), (_hand.listCard.Count, _hand.isExecuting));
    }

    [Fact]
    public void A_free_card_is_free_again_in_the_next_turn_and_says_so()
    {
        const int Free = 1002;
        _arena.Begin(monster: 1, deck: [.. Enumerable.Repeat(new Int2(Free, 0), 12)]);
        for (int i = 0; i < 2; i++)
        {
            Assert.True(_hand.ExecuteCurrentCardIndex(0));
            _arena.WaitForPlayer();
        }
        Assert.All(Costs(), static cost => Assert.Equal("1", cost));
        _arena.Battle.OnPlayerEndTurn();
        int kept = _hand.listCard.Count;
        Player.RunUntil(() => _hand.listCard.Count > kept);
        Assert.Equal((true, "0"), (_arena.Battle.IsIn(PhaseType.StartPhase), Costs().Last()));
        _arena.WaitForPlayer();
        Player.Run(1);
        Assert.All(Costs(), static cost => Assert.Equal("0", cost));
    }

    [Fact]
    public void A_card_that_spends_all_Mana_says_so_even_when_it_is_no_longer_free()
    {
        const int Bolt = 1056;
        _arena.Begin(monster: 1, deck: [.. Enumerable.Repeat(new Int2(Bolt, 0), 12)]);
        for (int i = 0; i < 2; i++)
        {
            Assert.True(_hand.ExecuteCurrentCardIndex(0));
            _arena.WaitForPlayer();
        }
        Assert.All(Costs(), static cost => Assert.Equal("X", cost));
        Assert.False(_hand.ExecuteCurrentCardIndex(0));
    }

    [Theory]
    [InlineData(23, "0")] // the next card is free
    [InlineData(1072, "5")] // it costs Poison
    [InlineData(2039, "8")] // the next two cost Health
    public void A_card_that_changes_the_price_of_the_next_changes_what_the_hand_shows(int number, string price)
    {
        const int peck = 1004;
        _arena.Begin(monster: 1, deck: [new(number, 0), .. Enumerable.Repeat(new Int2(peck, 0), 11)]);
        Rules.RemoveHand();
        foreach (int card in (int[])[number, peck, peck, peck, peck]) _arena.Hero.AddCardById(new(card, 0), false, null);
        _arena.Battle.BlockJob(null);
        _arena.WaitForPlayer();

        Play();
        Assert.All(Costs(), cost => Assert.Equal(price, cost));
        Play();
        Play();
        Assert.All(Costs(), static cost => Assert.Equal("1", cost));

        void Play()
        {
            Assert.True(_hand.ExecuteCurrentCardIndex(0));
            _arena.WaitForPlayer();
            Player.Run(1);
        }
    }

    [Theory]
    [InlineData(CardBehaviorData.HYDRO_CHARGE_ID, 4, 5, "Water")]
    [InlineData(CardBehaviorData.LIGHTNING_CHARGE_ID, 9, 10, "Lightning")]
    public void A_card_looks_charged_from_a_number_of_charges_on(int charge, int few, int enough, string sign)
    {
        Begin();
        var card = _hand.listCard[0];
        card.cardData.AddMod(charge, few);
        card.InteractWithCardData();
        Assert.Null(InSight.Named<Node>(sign, card));
        card.cardData.AddMod(charge, enough - few);
        card.InteractWithCardData();
        Assert.NotNull(InSight.Named<Node>(sign, card));
    }

    [Fact]
    public void A_fleeting_card_fades_but_hides_the_one_below_it()
    {
        const int snag = 6001;
        _arena.Begin(deck: [.. Enumerable.Repeat(new Int2(snag, 0), 10)]);
        HashSet<float> seen = [];
        for (int i = 0; i < 30; i++)
        {
            Player.Step(3);
            var card = _hand.listCard[0];
            Assert.Equal((1, 1), (card.Alpha, card.CardContent.Alpha));
            seen.Add(InSight.Named<Node>("Veil", card)?.Alpha ?? 0);
        }
        Assert.True(seen.Count > 5);
    }

    /// <summary>The prices that the hand shows.</summary>
    List<string> Costs() => _hand.listCard.ConvertAll(static card => InSight.Seen<CardContainerUI>(card).First().Cost);

    /// <summary>Number of cards in the hand and both piles.</summary>
    int Everywhere => Rules.CardNumber + Rules.GetCardNumberByCardType(CardType.All, DeckIndex.InDrawPipe)
        + Rules.GetCardNumberByCardType(CardType.All, DeckIndex.InDiscardPipe);

    [Fact]
    public void A_prediction_that_is_revealed_after_the_run_was_left_plays_nothing()
    {
        _arena.Begin();
        PlayForetellCard.Panel = static _ => { };
        using var panel = R3.Disposable.Create(static () => PlayForetellCard.Panel = null);
        var foretell = _hand.Foretell!;
        foretell.TryAsk(_hand.listCard[0]);
        CombatController.instance.OnStopCombat();
        foretell.Finish(isCorrect: true);
        Assert.Empty(_arena.Errors);
    }
}
