using System.Numerics;
using System.Text.RegularExpressions;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>Battles with the real screen.</summary>
public class BattleTests
{
    [Theory]
    [InlineData(17, 101, 603, 1)]
    [InlineData(18, 201, 606, 2)]
    [InlineData(19, 304, 608, 3)]
    [InlineData(18, 201, 621, 5)]
    public void What_the_player_sees_is_how_things_stand_whatever_he_presses(int hero, int mainClass, int monster, int seed)
    {
        using SeenBattle battle = new(hero, mainClass);
        var arena = battle.Arena;
        var player = battle.Player;
        var view = battle.View;
        arena.Skills = [101, 111, 121];
        arena.Begin(monster, seed);
        SeededRandom random = new(seed);
        for (int i = 0; i < 250 && arena.IsWon is null; i++)
        {
            arena.Hero.SetHP(50, default);
            Press(random.Next(0, 12));
            player.Step(random.Next(1, 20));
        }
        player.Release();
        player.Hover(new Vector2(960, 1070));
        if (arena.IsWon is null)
        {
            while (view.playerDeck.IsModifying) view.playerDeck.modifyCardContainer.Cancel();
            arena.WaitForPlayer();
            player.Run(2);
        }
        Assert.Empty(arena.Errors);
        Assert.True(arena.Hero.NumberOfCardsPlayedInBattle > 3);
        if (arena.IsWon is not null) return;
        AssertSeen(view.PlayerPanel, arena.Hero);
        AssertSeen(view.EnemyPanel, arena.Monster);
        Assert.Equal($"{arena.Hero.GetEnergy(CardCostType.Mana)}/{arena.Hero.GetMaxEnergy(CardCostType.Mana)}", view.PlayerPanel.ManaText);
        Assert.Equal(arena.Monster.CurrentCardBehaviorData.Count, view.EnemyPanel.actionContainer.Elements.Count(static element => element.On));
        var piles = arena.Hero.playerDeckManager;
        Assert.Equal($"{piles.CardNumber}/12", view.HandText);
        var (soul, souls) = arena.Hero.playerComboManager.GetCurrentCombo();
        Assert.Equal(soul, view.Souls.currentSoulType);
        if (soul != ComboType.None) Assert.Equal(souls.ToString(), view.Souls.Text);

        void Press(int what)
        {
            switch (what)
            {
                case 0:
                    player.Tap(view.endButtonUI.ScreenPlace);
                    player.Tap(view.endButtonUI.ScreenPlace);
                    break;
                case 1:
                    player.Tap(view.Skills[random.Next(0, 3)].ScreenPlace);
                    break;
                case 2:
                    player.Hover(new Vector2(random.Next(0, 1920), random.Next(0, 1080)));
                    break;
                case 3:
                    player.Tap(new Vector2(random.Next(300, 1600), random.Next(320, 700)));
                    break;
                default:
                    if (view.playerDeck.listCard is { Count: > 0 } cards)
                        player.Drag(cards[random.Next(0, cards.Count)].ScreenPlace - new Vector2(40, 0), new Vector2(900, 700));
                    break;
            }
        }
    }

    [Fact]
    public void A_battle_left_in_the_middle_leaves_nothing_to_the_next_one()
    {
        using SeenBattle battle = new();
        for (int frames = 1; frames < 40; frames += 3)
        {
            battle.Arena.Begin(603, 5);
            battle.PlayFirst();
            battle.Player.Step(frames);
            battle.Battle.OnStopCombat();
            battle.Arena.Begin(604, 6);
            battle.Player.Run(1);
            AssertSeen(battle.View.EnemyPanel, battle.Arena.Monster);
        }
        Assert.Empty(battle.Arena.Errors);
    }

    /// <summary>The cards ask for the type of the next card, for a card to give up, and for one of the next three.</summary>
    [Theory]
    [InlineData(4048)]
    [InlineData(1038)]
    [InlineData(4058)]
    public void An_open_question_ends_with_the_battle_and_when_the_enemy_changes_its_shape(int card)
    {
        using SeenBattle battle = new();
        var (hand, rules) = (battle.View.playerDeck, battle.Arena.Hero.playerDeckManager);
        Ask();
        UnitFeedbackJobManager.instance.Abort();
        // Like a card that still changes the hand after its last blow, which is not displayed.
        rules = battle.Arena.Hero.playerDeckManager;
        rules.RemoveAtHand(0);
        for (int i = 0; i < 2; i++) rules.DirectAdd(new(new Int2(1002, 0), battle.Arena.Hero, DeckIndex.InHand));
        battle.Battle.PrepareNewEnemyPhase(MonsterGenerator.CreateMonsterData(603, EnemyTier.Boss, 1, selfTurn: true));
        battle.Battle.OnSwapEnemyPhase();
        Assert.False(IsAsked());
        battle.Player.RunUntil(() => battle.Battle.CurrentTurn == 3 && hand.IsPlayable, 20);
        battle.Player.Run(1);
        AssertWhole();

        battle.Battle.OnStopCombat();
        Ask();
        battle.Battle.OnStopCombat();
        battle.Arena.Begin();
        Assert.False(IsAsked());
        battle.Player.Run(3);
        AssertWhole();
        Assert.Empty(battle.Arena.Errors);

        void Ask()
        {
            battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(card, 0), 12)]);
            battle.Player.Run(1);
            Assert.True(battle.PlayFirst());
            battle.Player.RunUntil(IsAsked, 5);
            battle.Player.Run(.5);
        }

        bool IsAsked() => battle.View.Foretell.On || hand.IsModifying;

        void AssertWhole()
        {
            rules = battle.Arena.Hero.playerDeckManager;
            Assert.Equal(rules.GetHand().Count, hand.listCard.Count);
            Assert.All(rules.GetHand().Zip(hand.listCard), static pair => Assert.Same(pair.First, pair.Second.cardData));
            Assert.All(hand.listCard, static view => Assert.Equal((1, 1), (view.Scale.X, view.Alpha)));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void While_the_last_blow_is_shown_nothing_can_be_paid_for_and_the_turn_goes_on(bool isKilledOutright)
    {
        const int paidWithHealth = 70331;
        using SeenBattle battle = new();
        var (arena, hero) = (battle.Arena, battle.Arena.Hero);
        arena.Skills = [paidWithHealth];
        arena.Begin(form: 18);
        arena.Monster.SetHP(1, default);
        if (isKilledOutright) hero.WinAtOnce(new ExecutingLogData("lethal_kill", hero, arena.Monster));
        else for (Assert.True(battle.PlayFirst()); !battle.Battle.IsExecutionStopped(); Assert.True(battle.PlayFirst())) arena.WaitForPlayer();
        Assert.Null(arena.IsWon);
        var before = Owned();
        Assert.False(hero.skillManager.skillBehaviors[0].OnActiveSkill() || battle.PlayFirst() || hero.SwapFormSkin(out _) || battle.Battle.OnPlayerEndTurn());
        Assert.Equal(before, Owned());

        (float, float, int, bool) Owned() =>
            (hero.unitHealthManager.CurrentHP, hero.GetEnergy(CardCostType.Mana), hero.CardNumber, hero.skillManager.skillBehaviors[0].IsResting);
    }

    [Fact]
    public void An_enemy_who_is_killed_outright_no_longer_answers_the_card()
    {
        const int CopiesEveryThirdCard = 634, Needle = 1, KillsTheWeak = 1050;
        using SeenBattle battle = new();
        var (arena, hand) = (battle.Arena, battle.View.playerDeck);
        arena.Begin(CopiesEveryThirdCard, deck: [new(Needle, 0), new(Needle, 0), new(KillsTheWeak, 0)]);
        foreach (var unit in new UnitIngame[] { arena.Hero, arena.Monster }) unit.SetHP(1, default);
        arena.Monster.armorManager.SetBlock(999);
        foreach (int card in (int[])[Needle, Needle, KillsTheWeak])
        {
            arena.WaitForPlayer();
            Assert.True(hand.ExecuteCurrentCardIndex(hand.listCard.FindIndex(view => view.cardData.id.x == card)));
        }
        battle.Player.Run(.5);
        Assert.Equal((null, false), (arena.IsWon, battle.View.endButtonUI.IsCalling));
        arena.WaitForPlayer();
        Assert.True(arena.IsWon);
    }

    [Fact]
    public void A_first_hand_that_was_kept_while_it_was_hidden_is_seen_in_the_next_battle()
    {
        using SeenBattle battle = new() { IsChoosingHand = true };
        var first = battle.View.StartingHand;
        battle.Arena.Begin();
        battle.Player.Run(1);
        var seen = Parts();
        battle.Player.Tap("Hide");
        battle.Player.Run(1);
        Assert.True(Parts().Count < seen.Count);
        first.OnKeep();
        battle.Battle.OnStopCombat();
        battle.Arena.Begin();
        battle.Player.Run(1);
        Assert.Equal(seen, Parts());

        List<string> Parts() => [.. InSight.Seen<Node>(first).Where(static part => part.Alpha == 1).Select(static part => part.GetType().Name)];
    }

    /// <summary>A boss was not chosen from a card that says it. On the roads of the endless mode, Polyphemus fights otherwise than on his map.</summary>
    [Theory]
    [InlineData(621, EnemyTier.Boss, true)]
    [InlineData(5621, EnemyTier.Boss, true)]
    [InlineData(621, EnemyTier.Monster, false)]
    public void How_a_boss_fights_stands_above_the_first_hand(int monster, EnemyTier tier, bool isTold)
    {
        using SeenBattle battle = new() { IsChoosingHand = true };
        battle.Arena.Begin(monster);
        DataAPIController.SetData(tier, DataPath.MONSTER_TIER);
        battle.View.StartingHand.OnShow(null!, []);
        Assert.Equal(isTold, InSight.Words(battle.View.StartingHand).Contains(Texts.Character($"kCharacter_{monster}_talk")));
    }

    /// <summary>The French sentence about the Fray is one of the longest.</summary>
    [Fact]
    public void A_long_sentence_about_a_boss_ends_before_the_buttons_beside_it()
    {
        const float firstButton = 860;
        using SeenBattle battle = new() { IsChoosingHand = true };
        battle.Arena.Begin(772);
        DataAPIController.SetData(EnemyTier.Boss, DataPath.MONSTER_TIER);
        Texts.Language = "fr";
        try
        {
            battle.View.StartingHand.OnShow(null!, []);
            var sentence = InSight.Seen<Label>(battle.View.StartingHand).Single(static label => label.Text == Texts.Character("kCharacter_772_talk"));
            Assert.InRange(sentence.LetterAt(sentence.Length - 1).TopRight.X, 0, firstButton);
        }
        finally
        {
            Texts.Language = Texts.English;
        }
    }

    [Fact]
    public void Many_cards_that_act_when_they_are_drawn_do_not_keep_the_player_waiting()
    {
        const int larva = 5422;
        using SeenBattle battle = new();
        battle.Arena.Begin(deck: [.. Enumerable.Repeat(new Int2(1002, 0), 6)]);
        var rules = battle.Arena.Hero.playerDeckManager;
        rules.SwapWholePile();
        for (int i = 0; i < 8; i++) rules.AddCardToDrawPile(new Int2(larva, 0));
        battle.Battle.BlockJob(null);
        battle.Arena.WaitForPlayer();
        double begun = Clock.Time;
        rules.OnDraw(1, null);
        battle.Player.RunUntil(static () => !UnitFeedbackJobManager.instance.IsExecuting);
        Assert.InRange(Clock.Time - begun, 1, 5);
    }

    [Fact]
    public void The_end_of_the_turn_calls_when_no_card_can_be_played_any_more()
    {
        using SeenBattle battle = new();
        battle.Arena.Begin(603, 5);
        battle.Player.Run(.5);
        Assert.False(battle.View.endButtonUI.IsCalling);
        while (battle.PlayFirst()) battle.Arena.WaitForPlayer();
        battle.Player.Run(.5);
        Assert.True(battle.View.endButtonUI.IsCalling);
    }

    [Fact]
    public void A_card_that_takes_another_is_dark_and_announces_nothing_once_it_is_the_last()
    {
        Int2 attack = new(1004, 0), discardingAttack = new(1025, 0);
        using SeenBattle battle = new();
        battle.Arena.Begin(603, 5, [attack, discardingAttack]);
        var (player, view) = (battle.Player, battle.View);
        var (other, card) = (Find(attack), Find(discardingAttack));
        Assert.Equal((CardDarkness.None, true), Look());
        Assert.True(view.playerDeck.ExecuteCurrentCard(other, true));
        battle.Arena.WaitForPlayer();
        Assert.Equal((CardDarkness.All, false), Look());

        CardContainer Find(Int2 id) => view.playerDeck.listCard.Single(held => held.cardData.id == id);

        (CardDarkness, bool) Look()
        {
            player.RestOn(new Vector2(960, 800), 2);
            player.RestOn(card.ScreenPlace, .5);
            Assert.Same(card, view.playerDeck.RaisedCard);
            return (InSight.Seen<CardContainerUI>(card).First().Darkness, view.EnemyPanel.healthBar.isPreview);
        }
    }

    [Fact]
    public void A_carried_card_shows_on_the_bar_what_it_then_does_and_the_piles_count_it()
    {
        using SeenBattle battle = new();
        var (player, view) = (battle.Player, battle.View);
        battle.Arena.Begin(603, 5, [.. Enumerable.Repeat(new Int2(1004, 0), 12)]);
        player.Run(2);
        float whole = battle.Arena.Monster.unitHealthManager.CurrentHP;
        Assert.Equal(("4/12", "8", "0"), Counts());
        player.Press(view.playerDeck.listCard[1].ScreenPlace);
        player.RestOn(new Vector2(900, 640), .5);
        player.Picture("battle-held-card");
        Assert.True(view.EnemyPanel.healthBar.isPreview);
        string foretold = Regex.Replace(view.EnemyPanel.healthBar.Text, "<[^>]+>", "");
        Assert.Equal(whole, battle.Arena.Monster.unitHealthManager.CurrentHP);

        player.Release();
        player.Run(2);
        Assert.False(view.EnemyPanel.healthBar.isPreview);
        Assert.Equal(foretold, view.EnemyPanel.healthBar.Text);
        Assert.True(battle.Arena.Monster.unitHealthManager.CurrentHP < whole);
        Assert.Equal(("3/12", "8", "1"), Counts());

        battle.Arena.Hero.AddJob("", () => battle.Arena.Hero.OnAddMana(-9));
        battle.Battle.BlockJob(null);
        player.Run(1);
        player.RestOn(view.playerDeck.listCard[1].ScreenPlace, .5);
        Assert.Equal((view.playerDeck.listCard[1], false), (view.playerDeck.RaisedCard, view.EnemyPanel.healthBar.isPreview));
        Assert.Equal(CardDarkness.AllButCost, InSight.Seen<CardContainerUI>(view.playerDeck.RaisedCard).First().Darkness);

        (string, string, string) Counts() => (view.HandText, view.Pile(DeckIndex.InDrawPipe).Text, view.Pile(DeckIndex.InDiscardPipe).Text);
    }

    [Fact]
    public void Every_effect_that_the_tables_name_has_its_picture()
    {
        using SeenBattle battle = new();
        FeedbackStage feedback = new(new BattleStage(), static () => { });
        var named = ConfigController.ConfigCardData.Records.SelectMany(static card => card.executerData)
            .Concat(ConfigController.ConfigAdditionalSkill.Records.SelectMany(static skill => skill.executerData))
            .Concat(ConfigController.ConfigComboPowerTrigger.Records.SelectMany(static soul => soul.executerData))
            .Select(static step => step.feedbackEntity)
            .Concat(ConfigController.ConfigBuffData.Records.Select(static buff => buff.feedbackEntity));
        Assert.Empty(named.Where(static name => name.Length > 0).Except(feedback.Names));
    }

    [Theory]
    [InlineData(50, 30, "30/100 (30%)", .3f)]
    [InlineData(50, 80, "80/100 (80%)", .8f)]
    [InlineData(50, -4, "0/100 (0%)", 0)]
    [InlineData(50, .4f, "1/100 (1%)", .004f)]
    public void Health_is_right_at_once_and_its_light_follows(float before, float after, string text, float share)
    {
        using Headless player = new();
        var bar = Stage.Root.Add(new FancyHealthBar());
        bar.OnInit(before, 100);
        bar.SetPreviewHP(before - 10);
        bar.OnUpdateValue(after);
        Assert.Equal(text, bar.Text);
        bar.UnPreview();
        player.Run(2);
        Assert.Equal(text, bar.Text);
        Assert.Equal(share, bar.Share, .001f);
    }

    [Theory]
    [InlineData(0, -5, false, "0")]
    [InlineData(5, -5, true, "<#FF9981>0")]
    [InlineData(8, -5, true, "<#FF9981>3")]
    [InlineData(0, 6, true, "<#ACFF28>6")]
    public void A_card_says_beforehand_what_it_leaves_of_the_block(float block, float change, bool isShown, string text)
    {
        using Headless player = new();
        var shield = Stage.Root.Add(new ShieldContainer());
        shield.Set(block);
        shield.SetPredict(change);
        player.Run(3);
        Assert.Equal((isShown, text), (shield.On, shield.Text));
        shield.UnPredict();
        // New Block arrives shortly after its card was let go.
        if (change > 0) Assert.Equal((isShown, text), (shield.On, shield.Text));
        player.Run(.4);
        Assert.Equal((block > 0, block.ToString()), (shield.On, shield.Text));
    }

    [Fact]
    public void The_warning_of_a_deadly_turn_goes_while_a_card_that_saves_the_hero_is_raised_and_once_it_is_played()
    {
        const int Lamassu = 613, Duck = 1005;
        Vector2 sky = new(960, 800);
        using SeenBattle battle = new();
        battle.Arena.Begin(Lamassu, deck: [.. Enumerable.Repeat(new Int2(Duck, 0), 12)]);
        battle.Arena.Hero.SetHP(8, default);
        battle.Battle.BlockJob(null);
        battle.Player.RestOn(sky, 2);
        Assert.True(IsWarned());
        battle.Player.RestOn(InSight.Seen<DeathSign>(battle.View.PlayerPanel).Single(), 1);
        Assert.Equal("doomed_des", TooltipSystem.instance.listData[0].content);
        var card = battle.View.playerDeck.listCard[0].ScreenPlace;
        battle.Player.RestOn(card, .5);
        Assert.False(IsWarned());
        battle.Player.RestOn(sky, .5);
        Assert.True(IsWarned());
        battle.Player.Drag(card, sky);
        for (int i = 0; i < 30; i++)
        {
            Assert.False(IsWarned());
            battle.Player.Run(.1);
        }
        Assert.Equal(1, battle.Arena.Hero.CardPlayedInTurn);

        bool IsWarned() => InSight.Seen<DeathSign>(battle.View.PlayerPanel).Any();
    }

    [Fact]
    public void Whoever_waits_for_a_banner_hears_once_also_when_another_takes_its_place()
    {
        using Headless player = new();
        var banner = Stage.Root.Add(new BattleBanner());
        List<string> heard = [];
        banner.InsertCallback(() => heard.Add("nothing covers the stage"));
        banner.ShowTurn(TargetType.Enemy, 1, () => heard.Add("enemy"));
        banner.InsertCallback(() => heard.Add("free"));
        player.Run(.3);
        banner.ShowTurn(TargetType.Self, 2, () => heard.Add("hero"));
        Assert.Equal(["nothing covers the stage", "free", "enemy"], heard);
        player.Run(1.8);
        Assert.Equal("hero", heard[^1]);
        Assert.Equal(4, heard.Count);
        Assert.False(banner.IsShowingBG);
    }

    static void AssertSeen(UnitUIManager panel, UnitIngame unit)
    {
        var (health, most) = (unit.unitHealthManager.CurrentHP, unit.unitHealthManager.MaxHp);
        Assert.StartsWith($"{UtilitiesFunction.CapFloor(health)}/{UtilitiesFunction.CapFloor(most)} ", panel.healthBar.Text);
        Assert.Equal(unit.armorManager.CurrentBlock, panel.shieldContainer.CurrentShield, .01f);
        Assert.Equal(unit.armorManager.CurrentBlock > 0, panel.shieldContainer.On);
    }
}
