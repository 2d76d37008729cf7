using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Balance;

/// <summary>A card of a deck with the id of its gem, 0 for none.</summary>
public readonly record struct BuiltCard(int Number, int Gem)
{
    public override string ToString() => Gem == 0 ? $"{Number}" : $"{Number} with gem {Gem}";
}

/// <summary>
/// Looks for the smallest legal deck that hurts a boss most in the first turn, by changing a few cards at a time and keeping what is better. A new
/// hero against the first boss stands for every hero against a boss of his level. Skills and relics are left out.
/// </summary>
public sealed class OpeningSearch : IDisposable
{
    const int Boss = 621, ClassSlots = 3, MostChanged = 6, MostVaried = 2, FirstMadeCard = 5000;

    readonly Arena _arena;
    readonly int _root;

    public OpeningSearch(int root) => (_root, _arena) = (root, new(ClassGoal.HeroOf(root), root, isSaved: false));

    /// <param name="hands">The number of first turns with which each deck is tested.</param>
    /// <param name="start">A deck to vary by one or two cards at a time. Without it, chance makes the first one.</param>
    public List<BuiltCard> Strongest(int tries, int hands, int seed, List<BuiltCard>? start = null)
    {
        SeededRandom chance = new(seed);
        var all = ConfigController.ConfigCardData.Records.FindAll(card => card is { isSubCard: false, id.x: < FirstMadeCard });
        var own = all.FindAll(card => card.classId == _root);
        var best = start ?? [.. Enumerable.Range(0, ConfigController.ConfigCustomDeck.minCard).Select(_ => Built(own[chance.Next(own.Count)]))];
        float bestShare = start is null ? 0 : Shares(start, hands).Average();
        for (int i = 0; i < tries; i++)
        {
            var classes = best.Select(card => ClassOf(card.Number)).Append(_root).Where(root => root != 0).ToHashSet();
            var pool = all.FindAll(card => card.classId == 0 || classes.Count < ClassSlots || classes.Contains(card.classId));
            var (deck, added) = (best.ToList(), chance.Next(4) == 0 ? best[chance.Next(best.Count)] : Built(pool[chance.Next(pool.Count)]));
            for (int left = chance.Next(start is null ? MostChanged : MostVaried) + 1; left > 0; left--) deck[chance.Next(deck.Count)] = added;
            float share = Shares(deck, hands).Average();
            if (share >= bestShare) (best, bestShare) = (deck, share);
        }
        return [.. best.OrderBy(card => card.Number)];

        BuiltCard Built(ConfigCardDataRecord card) =>
            new(card.id.x, card.listAvailableGem is [_, ..] gems && chance.Next(2) == 0 ? gems[chance.Next(gems.Count)] : 0);
    }

    /// <summary>The share of the boss's Health that each first turn takes; 1 is a win.</summary>
    public IEnumerable<float> Shares(List<BuiltCard> deck, int hands, int firstSeed = 1) =>
        Enumerable.Range(firstSeed, hands).Select(seed => FirstTurn(deck, seed));

    /// <summary>The cards of the last simulated turn in order, each with the boss's remaining Health.</summary>
    public List<string> LastTurn { get; } = [];

    public void Dispose() => _arena.Dispose();

    static int ClassOf(int number) => ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(number, 0))!.classId;

    float FirstTurn(List<BuiltCard> deck, int seed)
    {
        Arena.RestartChance(seed);
        _arena.Gems = deck.ConvertAll(card => card.Gem);
        _arena.Begin(Boss, seed, deck.ConvertAll(card => new Int2(card.Number, 0)));
        _arena.GiveClassPassive(ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(_root * 10 + 3)!.idMainPassive);
        ((UnseenHand)_arena.Battle.Shown.Hand).Pick = SensiblePlayer.Pick;
        var health = _arena.Monster.unitHealthManager;
        SensiblePlayer player = new() { IsHasty = true };
        // The simulated player sees no use in some cards that allow further plays, so all cards that can still be played are played afterwards.
        LastTurn.Clear();
        while (_arena.IsWon is null && (player.Choose() is >= 0 and var place && Play(place) || PlayAny())) { }
        return _arena.IsWon == true ? 1 : 1 - health.CurrentHP / health.MaxHp;

        bool PlayAny() => Enumerable.Range(0, _arena.Hero.GetHand()!.Count).Any(Play);

        bool Play(int place)
        {
            int number = _arena.Hero.GetHand()![place].id.x;
            bool isPlayed = _arena.Play(place);
            if (isPlayed) LastTurn.Add($"{number} ({health.CurrentHP:0})");
            return isPlayed;
        }
    }
}
