using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Foundation;

namespace Mythloom.Tests.Combat;

/// <summary>Compares the forecasts of all cards and monsters with the real results.</summary>
public class ForecastTests
{
    const int Rounds = 8;
    const float Rounding = .01f;

    /// <summary>A forecast has no queue. Therefore this monster, when it revives, gets its new block before the hit instead of after it.</summary>
    const int Draugr = 606;

    const int SmokeTwin = 634, LostTurn = 100001;

    static PredictionManager Forecast => PredictionManager.instance;

    [Theory]
    [InlineData(17, 101)]
    [InlineData(18, 201)]
    [InlineData(19, 304)]
    public void What_is_foretold_of_a_card_and_of_the_enemys_turn_comes_true(int hero, int mainClass)
    {
        using Arena arena = new(hero, mainClass, isSaved: false);
        for (int seed = 1; seed <= Rounds; seed++)
        {
            foreach (var monster in Arena.MonstersOfRound(seed).Where(monster => monster.idCharacter != Draugr))
            {
                arena.Begin(monster.id, seed, Arena.MixedDeck(mainClass, seed * 1000 + monster.id, isCursed: false));
                while (arena.IsWon is null)
                {
                    if (SimplePlayer.Choose(arena.Hero, arena.Monster) is >= 0 and int index) PlayCard(arena, index);
                    else EndTurn(arena);
                }
            }
        }
        Assert.Empty(arena.Errors);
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

    [Fact]
    public void A_hit_for_each_discarded_card_is_foretold()
    {
        const int Bites = 1007;
        using Arena arena = new(isSaved: false);
        arena.Begin(1, deck: [.. Enumerable.Repeat(new Int2(Bites, 0), 12)]);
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

    static void PlayCard(Arena arena, int index)
    {
        var card = arena.Hero.GetHand()![index];
        Forecast.Simulation(card, index, null, TargetType.Self);
        float[] foretold = Foretold();
        Forecast.SimulateCards([card]);
        Assert.Equal(foretold, Foretold());
        arena.Play(index);
        Compare(arena, $"Card {card.id.x}", foretold);
    }

    static void EndTurn(Arena arena)
    {
        // A forecast covers one turn of the enemy, but a hero who loses a turn has to face two.
        bool losesTurn = arena.Hero.GetStackPassive(StringUtility.ToPassiveKey(LostTurn)) > 0;
        Forecast.EnemySimulation(arena.Monster.CurrentCardBehaviorData, arena.Monster.NextActions, null, TargetType.Enemy);
        float[] foretold = Foretold();
        arena.EndTurn();
        if (!losesTurn) Compare(arena, "The enemy's turn", foretold);
    }

    static void Compare(Arena arena, string what, float[] foretold)
    {
        float[] real = State(arena.Hero, arena.Monster);
        Assert.True(arena.IsWon is { } isWon ? foretold[isWon ? 2 : 0] < Rounding
            : foretold.Zip(real).All(pair => Math.Abs(pair.First - pair.Second) < Rounding),
            $"{what} against {arena.Monster.ID} in turn {arena.Battle.CurrentTurn}: {string.Join(' ', foretold)} was foretold, {string.Join(' ', real)} came.");
    }

    static float[] Foretold() => State(Forecast.GetUnitSelfOf(TargetType.Self), Forecast.GetUnitSelfOf(TargetType.Enemy));

    static float[] State(IUnit hero, IUnit monster) =>
        [hero.unitHealthManager.CurrentHP, hero.armorManager.CurrentBlock, monster.unitHealthManager.CurrentHP, monster.armorManager.CurrentBlock];
}
