using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Foundation;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Balance;

/// <summary>
/// Estimates how often each card of a class is taken when it is offered. For two offered cards, a few battles are fought with each added to the
/// starting deck. The player takes the card that costs less Health, or neither if the deck does better without them.
/// </summary>
public static class CardTrials
{
    const int Offers = 400, BattlesTried = 4;

    /// <summary>After a defeat, each point of the enemy's remaining Health counts as this much lost Health.</summary>
    const float Unfinished = .5f;

    const float HurtShare = .5f;

    static readonly int[] Monsters = [602, 605, 611, 612];

    /// <summary>For each card, the percentage of offers in which it is taken.</summary>
    /// <param name="battles">Battles fought with each card. Every offer is decided by a few of them, picked at random.</param>
    public static Dictionary<int, float> TakeRates(int root, int battles)
    {
        using Arena arena = new(ClassGoal.HeroOf(root), root, isSaved: false);
        var row = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(root)!;
        float[] Costs(params Int2[] added) => [.. Enumerable.Range(1, battles).Select(seed => Fight(arena, row, [.. row.baseCard, .. added], seed))];

        float[] without = Costs();
        var with = row.initCardPool.ToDictionary(card => card.x, card => Costs(card));
        SeededRandom chance = new(root);
        return with.Keys.ToDictionary(card => card, card => 100f * Enumerable.Range(0, Offers).Count(_ => IsTaken(card)) / Offers);

        bool IsTaken(int card)
        {
            int[] others = [.. with.Keys.Where(other => other != card)];
            float[] rival = with[others[chance.Next(others.Length)]];
            int[] tried = [.. Enumerable.Range(0, BattlesTried).Select(_ => chance.Next(battles))];
            float Cost(float[] costs) => tried.Sum(battle => costs[battle]);
            return Cost(with[card]) < Math.Min(Cost(rival), Cost(without));
        }
    }

    static float Fight(Arena arena, ConfigInitCardDeckRecord row, List<Int2> deck, int seed)
    {
        Arena.RestartChance(seed);
        arena.Begin(Monsters[seed % Monsters.Length], seed, deck);
        arena.GiveClassPassive(row.idMainPassive);
        arena.GiveClassPassive(row.idSubPassive);
        ((UnseenHand)arena.Battle.Shown.Hand).Pick = SensiblePlayer.Pick;
        var (hero, enemy) = (arena.Hero.unitHealthManager, arena.Monster.unitHealthManager);
        // Half of the battles against each monster, because some cards help only a hurt hero.
        if (seed / Monsters.Length % 2 == 1) hero.SetHPByPercent(HurtShare, default);
        SensiblePlayer player = new();
        while (arena.IsWon is null)
        {
            if (player.Choose() is not (>= 0 and var place) || !arena.Play(place)) arena.EndTurn();
        }
        return hero.MaxHp - Math.Max(hero.CurrentHP, 0) + (arena.IsWon.Value ? 0 : enemy.CurrentHP * Unfinished);
    }
}
