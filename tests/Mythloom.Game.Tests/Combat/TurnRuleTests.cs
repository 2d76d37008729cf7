using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

/// <summary>Turns, their costs, and the end of a battle.</summary>
public sealed class TurnRuleTests : IDisposable
{
    const int Wet = 13, Dazzled = 24, LongFight = 303, SecondLife = 32, Form = 22;

    readonly Arena _arena = new();

    PlayerUnit Hero => _arena.Hero;

    EnemyUnit Monster => _arena.Monster;

    public void Dispose() => _arena.Dispose();

    [Theory]
    [InlineData(0, true, 1, TargetType.Enemy)]
    [InlineData(1, true, 2, TargetType.Self)]
    [InlineData(0, false, 2, TargetType.Self)]
    public void A_quick_monster_and_an_ambush_strike_first_and_whoever_comes_second_ends_the_round(int speed, bool selfTurn, int firstTurn, TargetType ends)
    {
        var monster = ConfigController.ConfigMonsterData.GetRecordByKeySearch(601)!;
        (int before, monster.speed) = (monster.speed, speed);
        try
        {
            _arena.Begin(monster.id, isSurprised: !selfTurn);
        }
        finally
        {
            monster.speed = before;
        }
        Assert.Equal((firstTurn, ends), (_arena.Battle.CurrentTurn, DataAPIController.GetData<TargetType>(DataPath.END_ROUND_OWNER)));
    }

    [Fact]
    public void A_refused_first_hand_is_drawn_anew_from_all_cards()
    {
        var firstHand = (UnseenStartingHand)IStartingHand.Unseen;
        IReadOnlyList<CardBehaviorData> refused = [];
        HashSet<int> returned = [];
        firstHand.Keeps = cards =>
        {
            refused = cards;
            return false;
        };
        try
        {
            for (int seed = 1; seed <= 10; seed++)
            {
                _arena.Begin(seed: seed);
                var hand = Hero.playerDeckManager.GetHand();
                Assert.Equal(refused.Count, hand.Distinct().Count());
                returned.Add(hand.Intersect(refused).Count());
            }
        }
        finally
        {
            firstHand.Keeps = null;
        }
        Assert.True(returned.Count > 1 && returned.Max() > 0);
    }

    [Fact]
    public void A_fight_that_lasts_too_long_wears_both_sides_out()
    {
        _arena.Begin();
        List<(int, int)> worn = [];
        for (int round = 0; round < 8; round++)
        {
            Hero.SetHP(Hero.unitHealthManager.MaxHp, default);
            worn.Add((Stacks(Hero, LongFight), Stacks(Monster, LongFight)));
            _arena.EndTurn();
        }
        // After the turns 11, 13 and so on, the number increases by two each time.
        Assert.Equal([(0, 0), (0, 0), (0, 0), (0, 0), (0, 0), (0, 0), (2, 2), (6, 6)], worn);
    }

    [Fact]
    public void A_hero_who_loses_a_turn_cannot_play_in_it()
    {
        UnseenHand hand = new();
        Clock clock = new(hand);
        using Arena arena = new(watched: () => (new() { Hand = hand, Banner = clock }, () => hand.IsPlayable));
        arena.Begin();
        arena.Hero.ChangeTurnCD(1);
        arena.EndTurn();
        Assert.Equal([false], clock.WasPlayable);
    }

    [Fact]
    public void When_both_fall_the_battle_is_lost()
    {
        _arena.Begin();
        foreach (var unit in new UnitIngame[] { Monster, Hero }) unit.ChangeHP(-1000, default, EffectType.Flat);
        _arena.EndTurn();
        Assert.Equal((false, 1), (_arena.IsWon, _arena.Ends));
    }

    /// <summary>The monster loses its turn, so that it has no influence.</summary>
    [Theory]
    [InlineData(6002, true)]
    [InlineData(6002, false)]
    [InlineData(6006, true)]
    [InlineData(6006, false)]
    public void Ones_own_curse_kills_whether_it_is_played_or_held(int curse, bool isPlayed)
    {
        _arena.Begin(deck: [new(curse, 0)]);
        Monster.ChangeTurnCD(1);
        Hero.SetHP(1, default);
        if (isPlayed) Assert.True(_arena.Play(0));
        _arena.EndTurn();
        Assert.Equal((false, 1), (_arena.IsWon, _arena.Ends));
        Assert.Empty(_arena.Errors);
    }

    /// <param name="card">The second kills weak enemies outright.</param>
    [Theory]
    [InlineData(1)]
    [InlineData(1050)]
    public void Who_strikes_the_last_blow_and_dies_of_the_answer_has_lost(int card)
    {
        const int Lamassu = 613;
        _arena.Begin(Lamassu, deck: [new(card, 0)]);
        foreach (var unit in new UnitIngame[] { Monster, Hero }) unit.SetHP(1, default);
        _arena.Play(0);
        _arena.EndTurn();
        Assert.Equal((false, 1, true), (_arena.IsWon, _arena.Ends, Monster.unitHealthManager.CurrentHP <= 0));
        Assert.Empty(_arena.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_form_is_a_second_life_whoever_takes_the_first(bool isOwnTurn)
    {
        _arena.Begin(form: Form);
        Give(Hero, SecondLife, 1);
        Assert.False(Hero.IsOutOfCombat());
        Hero.SetHP(1, default);
        if (isOwnTurn) Hero.ChangeHP(-5, default, EffectType.Flat);
        _arena.EndTurn();
        for (int turn = 0; Hero.currentForm > 0 && turn < 5; turn++) _arena.EndTurn();
        Assert.Null(_arena.IsWon);
        Assert.Equal((-1, 0), (Hero.currentForm, Stacks(Hero, SecondLife)));
        Assert.InRange(Hero.unitHealthManager.CurrentHP, 1, Hero.unitHealthManager.MaxHp / 2);

        while (_arena.IsWon is null) _arena.EndTurn();
        Assert.False(_arena.IsWon);
    }

    [Fact]
    public void A_form_is_a_second_life_also_when_the_deadly_hit_draws_cards()
    {
        const int drawsWhenHurt = 700255;
        using Arena arena = new() { Stats = new() { [StatType.MaxHP] = 5 } };
        arena.Begin(form: Form);
        Give(arena.Hero, SecondLife, 1);
        arena.Hero.passiveManager.InitPassive(arena.Hero, drawsWhenHurt, 1, EffectSource.General);
        for (int turn = 0; arena.Hero.currentForm > 0 && turn < 5; turn++) arena.EndTurn();
        Assert.Equal(-1, arena.Hero.currentForm);
        Assert.Empty(arena.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_form_is_a_second_life_even_before_the_first_turn(bool isSurprised)
    {
        using Arena arena = new() { MakeWorld = static () => BattleHost.Run = new DeadlyStart() };
        arena.Begin(form: Form, isSurprised: isSurprised);
        Assert.Equal((null, -1, isSurprised ? 2 : 1), (arena.IsWon, arena.Hero.currentForm, arena.Battle.CurrentTurn));
        Assert.Empty(arena.Errors);
    }

    [Theory]
    [InlineData(Wet, 9, 9, false)]
    [InlineData(Wet, 10, 0, true)]
    [InlineData(Dazzled, 1, 1, true)]
    public void A_wet_hero_misses_once_and_a_dazzled_one_with_the_first_card_but_both_pay(int buff, int stacks, int left, bool isMissing)
    {
        _arena.Begin(1, deck: [.. Enumerable.Repeat(new Int2(1004, 0), 10)]);
        Give(Hero, buff, stacks);
        float health = Monster.unitHealthManager.CurrentHP, mana = Hero.GetEnergy(CardCostType.Mana);
        _arena.Play(0);
        Assert.Equal(isMissing, health == Monster.unitHealthManager.CurrentHP);
        Assert.Equal((1, true), (Hero.CardPlayedInTurn, Hero.GetEnergy(CardCostType.Mana) < mana));
        Assert.Equal(left, Hero.GetStackBuff(StringUtility.ToBuffKey(buff)));
        _arena.Play(0);
        Assert.True(health > Monster.unitHealthManager.CurrentHP);
    }

    [Fact]
    public void Mana_never_falls_below_nothing_and_earth_essence_stops_at_its_limit()
    {
        _arena.Begin();
        Hero.OnAddMana(3 - (int)Hero.GetEnergy(CardCostType.Mana));
        Assert.Equal((-3, 12), (Hero.OnAddMana(-5), Hero.OnAddMana(12)));
        int most = Hero.GetMaxEnergy(CardCostType.EarthEssence);
        Assert.Equal((most, most), (Hero.OnAddEarthEssence(100, default), Hero.OnAddEarthEssence(0, default)));
        // The last point of health cannot be spent.
        Hero.SetHP(1, default);
        Assert.Equal(0, Hero.GetEnergy(CardCostType.HP));
        Assert.Equal(12, Hero.ApplyCost(CardCostType.Mana, 2.2f, isAuto: false, isUseSpecialCost: false, isMissed: false));
        Assert.Equal(9, Hero.GetEnergy(CardCostType.Mana));
        Assert.Equal(3, Hero.GetCounter(CounterType.Combat, UnitCounterType.ManaUsed, 0));
    }

    [Fact]
    public void A_forecast_says_what_comes_true_and_changes_nothing()
    {
        _arena.Begin(603, seed: 4);
        for (int turn = 0; turn < 4 && _arena.IsWon is null; turn++)
        {
            while (Hero.GetHand()!.FindIndex(card => HandRules.IsHasEnoughMana(card) && HandRules.IsAllowToPlay(Hero, card)) is >= 0 and int index)
            {
                var before = State();
                ulong chance = _arena.Battle.combatRNG.State;
                ExecutersPredictData forecast = new();
                PredictionManager.instance.Simulation(Hero.GetHand()![index], index, result => forecast = result, TargetType.Self);
                Assert.Equal((before, chance), (State(), _arena.Battle.combatRNG.State));
                Assert.True(_arena.Play(index));
                if (Monster.unitHealthManager.CurrentHP <= 0)
                {
                    Assert.True(forecast.isTargetDead);
                    return;
                }
                var after = State();
                Assert.Equal(before.Monster - after.Monster, forecast.damageToEnemy + forecast.damagePureToEnemy, 0.01f);
                Assert.Equal(after.Block - before.Block, forecast.shieldToOwner, 0.01f);
            }
            ExecutersPredictData enemy = new(), start = new();
            var cards = Monster.lsActionQueue[(Monster.currentQueueIndex + 1) % Monster.lsActionQueue.Count].data;
            PredictionManager.instance.EnemySimulation(Monster.CurrentCardBehaviorData, cards, (first, second) => (enemy, start) = (first, second),
                TargetType.Enemy);
            var (_, health, block) = State();
            _arena.EndTurn();
            Assert.Equal(health - State().Hero, Math.Max(enemy.damageToEnemy - block, 0) + enemy.damagePureToEnemy, 0.01f);
            Assert.Equal(ShownPoints.Of(health) - ShownPoints.Of(State().Hero), start.shown.ownerLoss);
        }

        (float Monster, float Hero, float Block) State() =>
            (Monster.unitHealthManager.CurrentHP + Monster.armorManager.CurrentBlock, Hero.unitHealthManager.CurrentHP,
            Hero.armorManager.CurrentBlock);
    }

    static void Give(UnitIngame unit, int buff, int stacks) => unit.passiveManager.InitBuff(buff, stacks, EffectSource.General);

    static int Stacks(UnitIngame unit, int buff) => unit.GetStackBuff(StringUtility.ToBuffKey(buff));

    /// <summary>What the hero carries gives a second life and takes the first as the battle begins.</summary>
    sealed class DeadlyStart : PlainRun
    {
        public override void ActiveWorldBattleItem(PlayerUnit unit)
        {
            Give(unit, SecondLife, 1);
            unit.ChangeHP(-1000, default, EffectType.Flat);
        }
    }

    /// <summary>Notes whether cards can be played when a lost turn is shown.</summary>
    sealed class Clock(UnseenHand hand) : IBattleBanner
    {
        public List<bool> WasPlayable { get; } = [];

        public bool IsShowingBG => false;

        public void OnStartBattle(Action callback) => callback();

        public void ShowTurn(TargetType owner, int turn, Action? callback) => callback?.Invoke();

        public void InsertCallback(Action callback) => callback();

        public void ShowBossWarning(Action callback) => callback();

        public void HideBossWarning() { }

        public void ShowClock(Action callback)
        {
            WasPlayable.Add(hand.IsPlayable);
            callback();
        }
    }
}
