using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Combat;

/// <summary>Compares the forecasts of cards and monsters with the real results.</summary>
public class ForecastTests
{
    /// <summary>Each class meets every fifth monster, the next class those after them, so that all take part.</summary>
    const int Share = 5;

    const int MostTurns = 15, FirstForm = 500, CardsOfOtherClass = 6;
    const float Rounding = .01f;
    const int StrawMan = 1, MuspelImp = 608, SmokeTwin = 634, RisesAgain = 6061;

    /// <summary>All forecasts that were compared, and those of them that chance or a choice leaves open.</summary>
    int _foretold, _open;

    public static TheoryData<int> Classes
    {
        get
        {
            SavedGame.LoadTables();
            return [.. ConfigController.ConfigCampaignStartingCardDeck.Records.Select(deck => deck.id)];
        }
    }

    static PredictionManager Forecast => PredictionManager.instance;

    [Theory]
    [MemberData(nameof(Classes))]
    public void What_is_foretold_of_a_card_and_of_the_enemys_turn_comes_true(int mainClass)
    {
        List<int> classes = [.. ConfigController.ConfigCampaignStartingCardDeck.Records.Select(deck => deck.id)];
        List<int> heroes = [.. ConfigController.ConfigCharacter.Records.Where(hero => !hero.isNPC && hero.id < FirstForm).Select(hero => hero.id)];
        int place = classes.IndexOf(mainClass);
        foreach (var (i, monster) in ConfigController.ConfigMonsterData.Records.Index().Where(entry => entry.Index % Share == place % Share))
        {
            int seed = place * 1000 + i, otherClass = classes[seed % classes.Count];
            using Arena arena = new(heroes[seed % heroes.Count], mainClass, isSaved: false);
            arena.Begin(monster.id, seed, [.. Arena.MixedDeck(mainClass, seed), .. Arena.MixedDeck(otherClass, seed).TakeLast(CardsOfOtherClass)]);
            arena.GiveClassPassive(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(mainClass)!.idMainPassive);
            arena.GiveClassPassive(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(otherClass)!.idSubPassive);
            for (int turn = 0; turn < MostTurns && arena.IsWon is null; turn++)
            {
                while (arena.IsWon is null && SimplePlayer.Choose(arena.Hero, arena.Monster) is >= 0 and int index && PlayCard(arena, index)) { }
                if (arena.IsWon is null) EndTurn(arena);
            }
            Assert.Empty(arena.Errors);
        }
        Assert.InRange(_open, 0, _foretold / 2);
    }

    /// <summary>They depend on a die, on the card that the player gives, on a random card, and on whether a new card acts at once.</summary>
    [Theory]
    [InlineData(4047)]
    [InlineData(2052)]
    [InlineData(4064)]
    [InlineData(4044)]
    public void Of_what_chance_or_a_choice_decides_only_the_certain_part_is_foretold(int card)
    {
        const int Attack = 1004, Defence = 1005, Rounds = 8;
        using Arena arena = new(isSaved: false);
        bool isAnyOpen = false;
        for (int seed = 1; seed <= Rounds; seed++)
        {
            arena.Begin(StrawMan, seed, [.. Enumerable.Range(0, 12).Select(i => new Int2(i % 3 == 0 ? card : i % 3 == 1 ? Attack : Defence, 0))]);
            int index = arena.Hero.GetHand()!.FindIndex(held => held.id.x == card);
            if (index < 0) continue;
            ExecutersPredictData forecast = new();
            Forecast.Simulation(arena.Hero.GetHand()![index], index, result => forecast = result, TargetType.Self);
            float[] before = State(arena.Hero, arena.Monster);
            arena.Play(index);
            float[] after = State(arena.Hero, arena.Monster);
            isAnyOpen |= forecast.isOpen;
            Assert.InRange(before[2] - after[2], forecast.damageToEnemy - Rounding, float.MaxValue);
            Assert.InRange(after[1] - before[1], forecast.shieldToOwner - Rounding, float.MaxValue);
        }
        Assert.True(isAnyOpen);
    }

    [Fact]
    public void A_choice_among_cards_of_one_kind_leaves_nothing_open()
    {
        const int GivesCard = 2052, Defence = 1005;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: [new(GivesCard, 0), new(Defence, 0), new(Defence, 0)]);
        int index = arena.Hero.GetHand()!.FindIndex(static held => held.id.x == GivesCard);
        ExecutersPredictData forecast = new();
        Forecast.Simulation(arena.Hero.GetHand()![index], index, result => forecast = result, TargetType.Self);
        Assert.Equal((false, true), (forecast.isOpen, forecast.shieldToOwner > 0));
    }

    /// <summary>The enemy's nettles answer each blow, and each answer charges a random card of those that still follow.</summary>
    [Fact]
    public void Cards_that_chance_may_charge_before_they_act_are_left_open()
    {
        const int Festival = 2076, Attack = 1004, BeltOfStrength = 700712, Nettles = 81;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: [new(Festival, 0), new(Attack, 0), new(Attack, 0), new(Attack, 0)]);
        int index = arena.Hero.GetHand()!.FindIndex(static held => held.id.x == Festival);
        arena.Monster.passiveManager.InitPassive(arena.Monster, Nettles, 1, EffectSource.General);
        Assert.False(IsOpen());
        arena.Hero.passiveManager.InitPassive(arena.Hero, BeltOfStrength, 1, EffectSource.General);
        Assert.True(IsOpen());

        bool IsOpen()
        {
            arena.Battle.BlockJob(null);
            bool isOpen = false;
            Forecast.Simulation(arena.Hero.GetHand()![index], index, result => isOpen = result.isOpen, TargetType.Self);
            return isOpen;
        }
    }

    [Fact]
    public void A_card_that_kills_a_weak_enemy_at_once_is_foretold()
    {
        const int Execution = 1050;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(Execution, 0), 12)]);
        arena.Monster.armorManager.AddBlock(100);
        arena.Monster.SetHPByPercent(.09f, default);
        PlayCard(arena, 0);
        Assert.True(arena.IsWon);
    }

    [Fact]
    public void The_copy_that_the_smoke_twin_plays_is_foretold()
    {
        using Arena arena = new(19, mainClass: 0, isSaved: false);
        arena.Begin(SmokeTwin, deck: [.. Enumerable.Repeat(new Int2(1, 0), 12)]);
        float health = arena.Hero.unitHealthManager.CurrentHP;
        for (int i = 0; i < 3; i++) PlayCard(arena, 0);
        Assert.True(arena.Hero.unitHealthManager.CurrentHP < health);
    }

    /// <summary>The twin copies a card that takes a turn from the opponent, so neither side can act before the twin's next turn.</summary>
    [Fact]
    public void The_enemys_turn_that_comes_because_both_sides_lose_one_is_foretold()
    {
        const int Attack = 1, HeldBreath = 9, Mana = 5;
        using Arena arena = new(isSaved: false);
        arena.Begin(SmokeTwin, deck: [new(Attack, 0), new(Attack, 0), new(HeldBreath, 0)]);
        arena.Hero.OnAddMana(Mana, default);
        foreach (int card in new[] { Attack, Attack, HeldBreath }) PlayCard(arena, arena.Hero.GetHand()!.FindIndex(held => held.id.x == card));
        float health = arena.Hero.unitHealthManager.CurrentHP;
        EndTurn(arena, isOpenCompared: true);
        Assert.True(arena.Hero.unitHealthManager.CurrentHP < health);
    }

    /// <summary>Chance decides which of them. The hero's cards may change what it will decide in his own turn, but not in the enemy's.</summary>
    [Theory]
    [InlineData(4623, 3)]
    [InlineData(637, 2)]
    public void Which_harmful_effects_an_enemy_removes_or_gives_to_the_hero_is_foretold(int monster, int turnsBefore)
    {
        const int Poison = 1, Burn = 1501, Mark = 4, Chill = 6, Stacks = 4, Rounds = 8;
        using Arena arena = new(isSaved: false) { Stats = new() { [StatType.MaxHP] = 1000 } };
        for (int seed = 1; seed <= Rounds; seed++)
        {
            arena.Begin(monster, seed);
            for (int i = 0; i < turnsBefore; i++) arena.EndTurn();
            foreach (int passive in new[] { Poison, Burn }) arena.Monster.passiveManager.InitPassive(arena.Hero, passive, Stacks, EffectSource.General);
            foreach (int buff in new[] { Mark, Chill }) arena.Monster.passiveManager.InitBuff(buff, Stacks, EffectSource.General);
            arena.Battle.BlockJob(null);
            arena.Battle.combatRNG.NextDouble();
            EndTurn(arena, isOpenCompared: true);
        }
    }

    [Fact]
    public void A_card_that_spends_all_souls_and_works_twice_is_foretold()
    {
        const int Encore = 2072, Echo = 9;
        using Arena arena = new(19, mainClass: 0, isSaved: false) { Gems = [.. Enumerable.Repeat(Echo, 12)] };
        arena.Begin(1, deck: [.. Enumerable.Repeat(new Int2(Encore, 0), 12)]);
        arena.Hero.OnAddCombo(14, ComboType.RedCombo);
        PlayCard(arena, 0);
    }

    [Fact]
    public void Souls_with_changed_rewards_are_foretold()
    {
        const int Sooner = 2059, Guard = 2083, GuardForSouls = 520303, BlockForFury = 520313;
        using Arena arena = new(18, mainClass: 203, isSaved: false);
        arena.Begin(1, deck: [.. Enumerable.Range(0, 16).Select(i => new Int2(i % 4 == 0 ? Sooner : Guard, 0))]);
        arena.GiveClassPassive(BlockForFury);
        arena.GiveClassPassive(GuardForSouls);
        for (int turn = 0; turn < 4; turn++)
        {
            while (SimplePlayer.Choose(arena.Hero, arena.Monster) is >= 0 and int index) PlayCard(arena, index);
            EndTurn(arena);
        }
    }

    /// <summary>They become pure ones with the next card, which would bring new cards.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Souls_without_a_colour_trigger_no_milestone_again(bool isRestarted)
    {
        using Arena arena = new(19, mainClass: 0);
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(1, 0), 24)]);
        arena.Hero.OnAddCombo(11, ComboType.PureCombo);
        arena.Hero.OnAddCombo(1, ComboType.None);
        arena.EndTurn();
        if (isRestarted) arena.Restart();
        int cards = arena.Hero.CardNumber;
        Forecast.SimulateCards([arena.Hero.GetHand()![0]]);
        int foretold = Forecast.GetUnitSelfOf(TargetType.Self).drawManager.CardNumber;
        arena.Play(0);
        Assert.Equal((cards - 1, cards - 1), (foretold, arena.Hero.CardNumber));
    }

    /// <summary>The enemy hits and takes cover. A passive or a second form lets the hero live on after a deadly hit.</summary>
    [Theory]
    [InlineData(100, 0, false, false)]
    [InlineData(3, 0, false, true)]
    [InlineData(3, RisesAgain, false, false)]
    [InlineData(3, 0, true, false)]
    public void An_announced_turn_stays_the_same_when_it_is_deadly_and_says_so(float health, int passive, bool hasForm, bool isDeadly)
    {
        const int Lamassu = 613, Form = 71;
        using Arena arena = new(isSaved: false);
        arena.Begin(Lamassu, form: hasForm ? Form : -1);
        if (passive > 0) arena.Hero.passiveManager.InitPassive(arena.Hero, passive, 1, EffectSource.CharacterEffect);
        if (hasForm) arena.Hero.passiveManager.InitBuff(BuffBehavior.DECEPTIVE_REANIMATION_ID, 1, EffectSource.General);
        arena.Hero.SetHP(health, default);
        arena.Battle.BlockJob(null);
        ExecutersPredictData enemy = new(), start = new();
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (first, second) => (enemy, start) = (first, second),
            TargetType.Enemy);
        Assert.Equal((10, 10, isDeadly), (ShownPoints.Strength(enemy.damageToEnemy), ShownPoints.Strength(enemy.shieldToOwner), start.isOwnerDead));
        arena.EndTurn();
        Assert.Equal(isDeadly, arena.IsWon is false);
    }

    /// <summary>The second card of its second turn heals whom the first has hurt.</summary>
    [Fact]
    public void What_would_heal_the_hero_after_a_deadly_hit_comes_too_late()
    {
        const int Kamaitachi = 740;
        using Arena arena = new(isSaved: false);
        arena.Begin(Kamaitachi);
        arena.EndTurn();
        ExecutersPredictData enemy = new();
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (data, _) => enemy = data, TargetType.Enemy);
        arena.Hero.SetHP(enemy.damageToEnemy - 1, default);
        EndTurn(arena);
        Assert.False(arena.IsWon);
    }

    /// <summary>A curse takes the form at the end of the hero's own turn, before the enemy attacks.</summary>
    [Theory]
    [InlineData(12, true)]
    [InlineData(100, false)]
    public void A_second_form_that_is_lost_too_early_is_of_no_use_against_the_enemy(float mostHealth, bool isDeadly)
    {
        const int Lamassu = 613, Form = 71, HurtingCurse = 6002;
        using Arena arena = new(isSaved: false) { Stats = { [StatType.MaxHP] = mostHealth } };
        arena.Begin(Lamassu, deck: [.. Enumerable.Repeat(new Int2(HurtingCurse, 0), 12)], form: Form);
        arena.Hero.passiveManager.InitBuff(BuffBehavior.DECEPTIVE_REANIMATION_ID, 1, EffectSource.General);
        arena.Hero.SetHP(1, default);
        arena.Battle.BlockJob(null);
        ExecutersPredictData cost = new();
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (_, second) => cost = second, TargetType.Enemy);
        arena.EndTurn();
        Assert.Equal((isDeadly, isDeadly), (cost.isOwnerDead, arena.IsWon is false));
        if (!isDeadly) Assert.Equal(1 - ShownPoints.Of(arena.Hero.unitHealthManager.CurrentHP), cost.shown.ownerLoss);
    }

    /// <summary>The nettles of the enemy take the form in the first run and hurt its owner in the second.</summary>
    [Fact]
    public void What_a_card_that_works_twice_does_after_the_loss_of_a_second_form_is_foretold()
    {
        const int Form = 71, Echo = 9, Nettles = 81;
        using Arena arena = new(19, mainClass: 0, isSaved: false) { Gems = [.. Enumerable.Repeat(Echo, 12)] };
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(1004, 0), 12)], form: Form);
        arena.Hero.passiveManager.InitBuff(BuffBehavior.DECEPTIVE_REANIMATION_ID, 1, EffectSource.General);
        arena.Monster.passiveManager.InitPassive(arena.Monster, Nettles, 4, EffectSource.General);
        arena.Hero.SetHP(.5f, default);
        arena.Battle.BlockJob(null);
        PlayCard(arena, 0);
        Assert.True(arena.Hero.IsOutOfCombat());
    }

    /// <summary>Burn comes when Block is gone, unless an effect keeps it.</summary>
    [Theory]
    [InlineData(0, true)]
    [InlineData(20101, false)]
    public void As_much_block_as_announced_stops_all_but_what_is_said_to_ignore_it(int passive, bool isBurnt)
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(MuspelImp);
        if (passive > 0) arena.Hero.passiveManager.InitPassive(arena.Hero, passive, 1, EffectSource.General);
        ExecutersPredictData enemy = new();
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (data, _) => enemy = data, TargetType.Enemy);
        arena.Hero.armorManager.SetBlock(enemy.damageToEnemy);
        float before = arena.Hero.unitHealthManager.CurrentHP;
        arena.EndTurn();
        Assert.Equal(isBurnt, enemy.damagePureToEnemy > 0);
        Assert.Equal(enemy.damagePureToEnemy, before - arena.Hero.unitHealthManager.CurrentHP, Rounding);
    }

    [Fact]
    public void Burn_of_an_enemy_without_element_has_no_sign()
    {
        const int Satyr = 603, Burn = 1501;
        using Arena arena = new(isSaved: false);
        arena.Begin(Satyr);
        arena.Hero.passiveManager.InitPassive(arena.Monster, Burn, 3, EffectSource.General);
        ExecutersPredictData? enemy = null;
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (data, _) => enemy = data, TargetType.Enemy);
        Assert.False(enemy!.isHasPureDamageToEnemy);
    }

    [Fact]
    public void What_spent_mana_does_is_foretold()
    {
        const int SharpEnd = 702250, Defence = 1005;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(Defence, 0), 12)]);
        arena.Hero.passiveManager.InitPassive(arena.Hero, SharpEnd, 1, EffectSource.General);
        float health = arena.Monster.unitHealthManager.CurrentHP;
        PlayCard(arena, 0);
        Assert.True(arena.Monster.unitHealthManager.CurrentHP < health);
    }

    /// <summary>The answer of the nettles takes more Health than he has, but the rest of his card heals him.</summary>
    [Fact]
    public void A_hero_whom_his_card_heals_after_a_deadly_answer_is_not_said_to_fall()
    {
        const int Nettles = 81, Bite = 2033;
        using Arena arena = new(19, mainClass: 0, isSaved: false);
        arena.Begin(StrawMan, deck: [.. Enumerable.Repeat(new Int2(Bite, 0), 12)]);
        arena.Monster.passiveManager.InitPassive(arena.Monster, Nettles, 4, EffectSource.General);
        arena.Hero.SetHP(.5f, default);
        ExecutersPredictData result = new();
        Forecast.Simulation(arena.Hero.GetHand()![0], 0, data => result = data, TargetType.Self);
        arena.Play(0);
        Assert.Equal((false, null), (result.isOwnerDead, arena.IsWon));
    }

    /// <summary>Every second hit heals it.</summary>
    [Fact]
    public void A_deadly_hit_heals_no_enemy()
    {
        const int Ghul = 742, Attack = 1004;
        using Arena arena = new(isSaved: false);
        arena.Begin(Ghul, deck: [.. Enumerable.Repeat(new Int2(Attack, 0), 12)]);
        PlayCard(arena, 0);
        ExecutersPredictData result = new();
        Forecast.Simulation(arena.Hero.GetHand()![0], 0, data => result = data, TargetType.Self);
        arena.Monster.SetHP(result.damageToEnemy - 1, default);
        Forecast.Simulation(arena.Hero.GetHand()![0], 0, data => result = data, TargetType.Self);
        arena.Play(0);
        Assert.Equal((true, true), (result.isTargetDead, arena.IsWon));
    }

    [Theory]
    [InlineData(1005, true)]
    [InlineData(1004, false)]
    public void A_card_says_whether_it_saves_the_hero_from_a_deadly_turn(int card, bool isSaved)
    {
        const int Lamassu = 613;
        using Arena arena = new(isSaved: false);
        arena.Begin(Lamassu, deck: [.. Enumerable.Repeat(new Int2(card, 0), 12)]);
        arena.Hero.SetHP(8, default);
        arena.Battle.BlockJob(null);
        ExecutersPredictData result = new();
        Forecast.Simulation(arena.Hero.GetHand()![0], 0, data => result = data, TargetType.Self);
        Assert.Equal(isSaved, result.turnAfterwards is { isOwnerDead: false });
        arena.Play(0);
        arena.EndTurn();
        Assert.Equal(isSaved, arena.IsWon is null);
    }

    /// <summary>They cost Health and Block and add Burn, which hurts at the start of the next turn.</summary>
    [Theory]
    [InlineData(6002)]
    [InlineData(6003)]
    [InlineData(6006)]
    public void What_held_curses_do_is_part_of_the_enemys_turn(int curse)
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(601, deck: [.. Enumerable.Repeat(new Int2(curse, 0), 12)]);
        arena.Hero.armorManager.AddBlock(7);
        EndTurn(arena);
    }

    /// <summary>
    /// A card that never draws its like shuffles the discard pile in although others of it are left. One that replaces the hand by copies keeps what is true
    /// for all cards: curses don't act. An echo that acted by itself is discarded like others when it does so again. One that draws cheap cards shuffles
    /// nothing in while others are left.
    /// </summary>
    [Theory]
    [InlineData(13, 7, 10222)]
    [InlineData(1002, 1002, 10222)]
    [InlineData(3048, 6002, 0)]
    [InlineData(2076, 2067, 702210)]
    public void Where_the_cards_of_a_pile_and_a_hand_go_is_foretold(int card, int other, int passive)
    {
        const int NoReserve = 927, Cards = 4;
        using Arena arena = new(isSaved: false);
        arena.Begin(deck: [.. Enumerable.Range(0, 12).Select(i => new Int2(i % 2 == 0 ? card : other, 0))]);
        if (passive > 0) arena.Hero.passiveManager.InitPassive(arena.Hero, passive, 1, EffectSource.General);
        arena.Hero.passiveManager.InitBuff(NoReserve, 1, EffectSource.General);
        arena.Battle.BlockJob(null);
        for (int turn = 0; turn < 3 && arena.IsWon is null; turn++)
        {
            arena.Hero.OnAddMana(Cards, default);
            for (int played = 0; played < Cards && arena.Hero.GetHand()!.FindIndex(held => held.id.x == card) is >= 0 and int index; played++)
            {
                ExecutersPredictData result = new();
                Forecast.Simulation(arena.Hero.GetHand()![index], index, data => result = data, TargetType.Self);
                PlayCard(arena, index);
                ExecutersPredictData cost = new();
                Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (_, data) => cost = data, TargetType.Enemy);
                if (!result.turnAfterwards!.isOpen) Assert.Equal(cost.shown.ownerLoss, result.turnAfterwards.shown.ownerLoss);
            }
            EndTurn(arena);
        }
    }

    /// <summary>The card copies the last one, gives all of them beads of Block, or passes the charges on that let a card work twice.</summary>
    [Theory]
    [InlineData(3045, 0)]
    [InlineData(2054, 0)]
    [InlineData(1004, 10)]
    public void What_a_card_does_to_held_curses_is_part_of_the_turn_after_it(int card, int charges)
    {
        const int HurtingCurse = 6002;
        using Arena arena = new(isSaved: false);
        arena.Begin(deck: [new(card, 0), new(HurtingCurse, 0), new(HurtingCurse, 0)]);
        var hand = arena.Hero.GetHand()!;
        int index = hand.FindIndex(held => held.id.x == card);
        hand[index].AddMod(CardBehaviorData.HYDRO_CHARGE_ID, charges);
        hand[index].AddMod(CardBehaviorData.LIGHTNING_CHARGE_ID, charges);
        ExecutersPredictData result = new();
        Forecast.Simulation(hand[index], index, data => result = data, TargetType.Self);
        float health = ShownPoints.Of(arena.Hero.unitHealthManager.CurrentHP);
        arena.Play(index);
        arena.EndTurn();
        Assert.Equal((false, health - ShownPoints.Of(arena.Hero.unitHealthManager.CurrentHP)),
            (result.turnAfterwards!.isOpen, result.turnAfterwards.shown.ownerLoss));
    }

    /// <summary>The wings hurt the enemy at the start of a turn, but not while the hero is as weak as before the loss.</summary>
    [Fact]
    public void What_the_loss_of_a_second_form_to_a_card_changes_in_the_turn_after_it_is_foretold()
    {
        const int Form = 71, HurtingCurse = 6002, ObsidianWings = 700331;
        using Arena arena = new(isSaved: false);
        arena.Begin(deck: [new(HurtingCurse, 0)], form: Form);
        arena.Hero.passiveManager.InitBuff(BuffBehavior.DECEPTIVE_REANIMATION_ID, 1, EffectSource.General);
        arena.Hero.passiveManager.InitPassive(arena.Hero, ObsidianWings, 1, EffectSource.General);
        arena.Hero.SetHP(1, default);
        arena.Battle.BlockJob(null);
        ExecutersPredictData result = new(), enemy = new();
        Forecast.Simulation(arena.Hero.GetHand()![0], 0, data => result = data, TargetType.Self);
        arena.Play(0);
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (data, _) => enemy = data, TargetType.Enemy);
        Assert.InRange(enemy.damageToOwner, 1, float.MaxValue);
        Assert.Equal((enemy.damageToOwner, false), (result.enemyAfterwards!.damageToOwner, result.turnAfterwards!.isFormLost));
    }

    /// <summary>With a nearly full hand, there is only room for the next turn's cards if a drawn one disappears before.</summary>
    [Theory]
    [InlineData(6001, true)]
    [InlineData(1004, false)]
    public void How_many_cards_the_next_turn_brings_is_left_open_if_a_drawn_one_may_disappear(int drawn, bool isOpen)
    {
        const int Proverb = 11, Attack = 1004;
        using Arena arena = new(isSaved: false);
        arena.Begin(deck: [new(Proverb, 0)]);
        while (arena.Hero.CardNumber < PlayerDeckDataManager.MAX_CARD_IN_HAND) arena.Hero.drawManager.AddCardByData(new(Attack, 0), 1);
        arena.Hero.AddCardToDrawPile(new(drawn, 0), 9, default, null);
        arena.Battle.BlockJob(null);
        ExecutersPredictData result = new();
        Forecast.Simulation(arena.Hero.GetHand()![0], 0, data => result = data, TargetType.Self);
        Assert.Equal(isOpen, result.turnAfterwards!.isOpen);
    }

    /// <summary>Health is counted in hundreds, so its differences are less exact than the share of a hit that a passive gives back.</summary>
    [Theory]
    [InlineData(1.499f)]
    [InlineData(2.5f)]
    [InlineData(7)]
    public void An_announced_strength_does_not_change_with_rounding_errors(float strength) =>
        Assert.Equal(ShownPoints.Strength(strength - .00002f), ShownPoints.Strength(strength + .00002f));

    /// <summary>The first card discards the hand or lets all of it work for free.</summary>
    [Theory]
    [InlineData(1030, 1026)]
    [InlineData(1037, 1026)]
    [InlineData(2076, 1004)]
    public void What_the_rest_of_the_hand_does_is_foretold(int card, int other)
    {
        using Arena arena = new(isSaved: false);
        arena.Begin(1, deck: [.. Enumerable.Range(0, 12).Select(i => new Int2(i % 2 == 0 ? card : other, 0))]);
        var hand = arena.Hero.GetHand()!;
        Assert.Contains(hand, held => held.id.x == other);
        float health = arena.Monster.unitHealthManager.CurrentHP;
        PlayCard(arena, hand.FindIndex(held => held.id.x == card));
        Assert.True(arena.Monster.unitHealthManager.CurrentHP < health);
    }

    /// <summary>Each card acts when it is discarded, while others are still to follow.</summary>
    [Theory]
    [InlineData(false, 1030, 1011, 1004, 1004)] // discards the hand too
    [InlineData(false, 1037, 1069, 1004, 1004)] // puts the others back and draws again
    [InlineData(false, 1037, 21, 1004, 1004)] // consumes the others
    [InlineData(false, 1011, 2075, 1004, 1004)] // lets the others work twice
    [InlineData(false, 1007, 1036, 1004)] // is weaker for each card in hand
    [InlineData(false, 1025, 2061)] // works twice as the second card of a turn
    [InlineData(false, 1011, 2052, 1011)] // asks for the type of the card that is given for it
    [InlineData(true, 1030, 1032, 1030)] // draws cards and lets them act when the next one discards them
    public void What_cards_do_as_they_are_discarded_together_is_foretold(bool isOpen, int played, params int[] discarded)
    {
        const int Attack = 1004, Drops = 5;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: []);
        foreach (int card in (int[])[played, .. discarded])
        {
            arena.Hero.AddCardById(new(card, 0), false, null);
            arena.Hero.GetHand()![^1].AddMod(CardBehaviorData.HYDRO_CHARGE_ID, Drops);
        }
        arena.Hero.AddCardToDrawPile(new(Attack, 0), 2, default, null);
        arena.WaitForPlayer();
        Assert.True(PlayCard(arena, 0));
        Assert.Equal(isOpen ? 1 : 0, _open);
    }

    /// <summary>The first discarded card plays another one, which comes back into the hand before its turn to be discarded.</summary>
    [Fact]
    public void A_card_drawn_again_while_the_hand_is_discarded_stays()
    {
        const int DoubleBack = 1030, Player = 2076, Played = 1028, Last = 2050, Drops = 5;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: []);
        foreach (int card in (int[])[DoubleBack, Player, Played, Last]) arena.Hero.AddCardById(new(card, 0), false, null);
        arena.Hero.GetHand()![1].AddMod(CardBehaviorData.HYDRO_CHARGE_ID, Drops);
        arena.WaitForPlayer();
        Assert.True(PlayCard(arena, 0));
        Assert.Equal(0, _open);
    }

    [Fact]
    public void Cards_that_may_be_drawn_again_before_they_act_are_left_open()
    {
        const int Scramble = 1069, Attack = 1004, Festival = 2076;
        using Arena arena = new(isSaved: false);
        arena.Begin(StrawMan, deck: []);
        foreach (int card in (int[])[Scramble, Attack, Festival]) arena.Hero.AddCardById(new(card, 0), false, null);
        PlayCard(arena, 2);
    }

    [Fact]
    public void Hits_for_discarded_cards_are_foretold_both_times()
    {
        const int Bites = 1007, TwinTracks = 1070;
        using Arena arena = new(isSaved: false);
        arena.Begin(1, deck: [.. Enumerable.Repeat(new Int2(Bites, 0), 12)]);
        arena.Hero.AddCardById(new(TwinTracks, 0), false, null);
        arena.WaitForPlayer();
        PlayCard(arena, arena.Hero.CardNumber - 1);
        PlayCard(arena, 0);
    }

    [Fact]
    public void A_card_paid_with_earth_essence_leaves_the_rest_for_the_next()
    {
        const int Clod = 4021;
        using Arena arena = new(19, mainClass: 0, isSaved: false);
        arena.Begin(1, deck: [.. Enumerable.Repeat(new Int2(Clod, 0), 12)]);
        arena.Hero.OnAddEarthEssence(4, default);
        Assert.True(Forecast.SimulateCards(arena.Hero.GetHand()![..2]));
        Assert.Equal(2, Forecast.GetUnitSelfOf(TargetType.Self).GetEnergy(CardCostType.EarthEssence));
    }

    /// <summary>The hit takes 7; rounding leaves the monster with less than a thousandth.</summary>
    [Fact]
    public void What_rounding_leaves_of_a_monster_saves_it_neither_in_the_forecast_nor_in_the_battle()
    {
        using Arena arena = new(19, mainClass: 0, isSaved: false);
        arena.Begin(1, deck: [.. Enumerable.Repeat(new Int2(1004, 0), 12)]);
        arena.Monster.SetHP(7.00001f, default);
        PlayCard(arena, 0);
        Assert.True(arena.IsWon);
    }

    /// <summary>Returns false if the card needs others that are not there.</summary>
    bool PlayCard(Arena arena, int index)
    {
        var card = arena.Hero.GetHand()![index];
        ExecutersPredictData forecast = new();
        Forecast.Simulation(card, index, result => forecast = result, TargetType.Self);
        float[] foretold = Foretold();
        // With other random numbers, because a forecast must not know what chance will decide.
        ulong chance = arena.Battle.combatRNG.State;
        arena.Battle.combatRNG.State = ~chance;
        Forecast.SimulateCards([card]);
        arena.Battle.combatRNG.State = chance;
        Assert.Equal(foretold, Foretold());
        if (!arena.Play(index)) return false;
        Compare(arena, $"Card {card.id.x}", foretold, forecast.isOpen);
        return true;
    }

    void EndTurn(Arena arena, bool isOpenCompared = false)
    {
        bool isOpen = false;
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, (enemy, start) => isOpen = enemy.isOpen || start.isOpen,
            TargetType.Enemy);
        float[] foretold = Foretold();
        arena.EndTurn();
        Compare(arena, "The enemy's turn", foretold, isOpen && !isOpenCompared);
    }

    void Compare(Arena arena, string what, float[] foretold, bool isOpen)
    {
        _foretold++;
        if (isOpen)
        {
            _open++;
            return;
        }
        float[] real = State(arena.Hero, arena.Monster);
        Assert.True(arena.IsWon is { } isWon ? foretold[isWon ? 2 : 0] < Rounding
            : foretold.Zip(real).All(pair => Math.Abs(pair.First - pair.Second) < Rounding),
            $"{what} against {arena.Monster.ID} in turn {arena.Battle.CurrentTurn}: {string.Join(' ', foretold)} was foretold, {string.Join(' ', real)} came.");
    }

    static float[] Foretold() => State(Forecast.GetUnitSelfOf(TargetType.Self), Forecast.GetUnitSelfOf(TargetType.Enemy));

    static float[] State(IUnit hero, IUnit monster) =>
        [hero.unitHealthManager.CurrentHP, hero.armorManager.CurrentBlock, monster.unitHealthManager.CurrentHP, monster.armorManager.CurrentBlock];
}
