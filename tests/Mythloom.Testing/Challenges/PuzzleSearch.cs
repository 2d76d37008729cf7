using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Challenges;

/// <summary>Tries every order of plays in a level. Orders that reach the same position are followed once and counted together.</summary>
public sealed class PuzzleSearch(PuzzlePlayer player, ConfigChallangeLevelRecord level, int seed = 1)
{
    const int Loop = 1033;

    /// <summary>Cards whose effect differs by less look equally good.</summary>
    const float Tie = .01f;

    readonly Dictionary<string, Prospect> _known = [];
    string? _played;

    /// <param name="EnemyHealth">0 in a survival level, where it does not matter.</param>
    public readonly record struct Outcome(bool IsWon, float HeroHealth, float EnemyHealth);

    /// <param name="Shortest">The shortest line, as moves for <see cref="PuzzlePlayer.Play"/>.</param>
    public readonly record struct Lines(long Count, string Shortest);

    /// <summary>What can come of a position.</summary>
    /// <param name="Ends">All possible results, with the lines that lead to them.</param>
    /// <param name="Chance">How often a player wins who plays any card that can be played, and ends the turn when there is none.</param>
    /// <param name="BestCard">The same for a player who always plays the card that does most at once: damage, or Block where one must survive.</param>
    public readonly record struct Prospect(Dictionary<Outcome, Lines> Ends, double Chance, double BestCard)
    {
        public static Prospect Decided(Outcome outcome) => new(new() { [outcome] = new(1, "") }, outcome.IsWon ? 1 : 0, outcome.IsWon ? 1 : 0);
    }

    /// <param name="Cards">How many cards of the hand it stands for; a part of one if that card can be played with different cards given up.</param>
    readonly record struct Move(string Name, double Cards);

    public static Outcome OutcomeOf(PuzzlePlayer player) => new(player.IsWon == true, player.Battle.playerUnit.unitHealthManager.CurrentHP,
        player.Mode.levelRecord.isRequiredToKillEnemy ? player.Battle.enemyUnit.unitHealthManager.CurrentHP : 0);

    public Prospect Run()
    {
        Replay("");
        return Explore("");
    }

    Prospect Explore(string line)
    {
        if (player.IsWon is not null) return Prospect.Decided(OutcomeOf(player));
        string position = Describe(line);
        if (_known.TryGetValue(position, out var known)) return known;
        Dictionary<Outcome, Lines> ends = [];
        List<(double Share, float Gain, Prospect Next)> cards = [];
        Prospect ended = default;
        float before = Standing();
        foreach (var (move, share) in Moves().ToList())
        {
            Replay(line);
            if (!player.TryPlay(move)) continue;
            float gain = Standing() - before;
            var next = Explore(_played = $"{line} {move}");
            if (move == PuzzlePlayer.End) ended = next;
            else cards.Add((share, gain, next));
            foreach (var (outcome, rest) in next.Ends)
            {
                string moves = $"{move} {rest.Shortest}".TrimEnd();
                var counted = ends.GetValueOrDefault(outcome, new(0, moves));
                ends[outcome] = new(counted.Count + rest.Count, moves.Length < counted.Shortest.Length ? moves : counted.Shortest);
            }
        }
        if (cards.Count == 0) return _known[position] = ended with { Ends = ends };
        float most = cards.Max(card => card.Gain);
        var best = cards.FindAll(card => card.Gain >= most - Tie);
        return _known[position] = new(ends, cards.Sum(card => card.Share * card.Next.Chance) / cards.Sum(card => card.Share),
            best.Sum(card => card.Share * card.Next.BestCard) / best.Sum(card => card.Share));
    }

    /// <summary>What a player who looks at one card at a time wants to be high.</summary>
    float Standing() => level.isRequiredToKillEnemy ? -player.Battle.enemyUnit.unitHealthManager.CurrentHP : player.Battle.playerUnit.armorManager.CurrentBlock;

    void Replay(string line)
    {
        if (_played == line) return;
        // Played with an empty record, so that a win isn't saved.
        player.Begin(level, seed, new());
        player.Play(_played = line);
    }

    /// <summary>Equal cards count as one move.</summary>
    IEnumerable<Move> Moves()
    {
        var (hand, hero) = (player.Hand, player.Battle.playerUnit);
        int[] places = [.. Enumerable.Range(0, hand.Count)];
        foreach (var equal in places.GroupBy(place => Describe(hand[place])))
        {
            int place = equal.First();
            if (!HandRules.IsHasEnoughMana(hand[place]) || !HandRules.IsAllowToPlay(hero, hand[place])) continue;
            List<int[]> choices = [.. Choices([.. places.Where(other => other != place)], hand[place].record!.requiredDiscardTime)];
            foreach (var alike in choices.GroupBy(given => string.Concat(given.Select(other => Describe(hand[other])).Order())))
                yield return new(string.Join('>', alike.First().Prepend(place).Select(player.NameOf)), (double)equal.Count() * alike.Count() / choices.Count);
        }
        yield return new(PuzzlePlayer.End, 0);
    }

    static IEnumerable<int[]> Choices(int[] places, int count) =>
        count == 0 ? [[]] : places.SelectMany((first, i) => Choices(places[(i + 1)..], count - 1).Select(int[] (rest) => [first, .. rest]));

    /// <summary>The description includes the cards played in each turn, because counters and copying cards depend on them.</summary>
    string Describe(string line)
    {
        var turns = line.Replace("'", "").Split(PuzzlePlayer.End).Select(turn => turn.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToList();
        var hero = player.Battle.playerUnit;
        bool isCopying = player.Hand.Exists(card => card.id.x == Loop);
        return string.Join('|', string.Join('/', turns.Select(turn => string.Join(' ', turn.Order()))), isCopying ? turns[^1].LastOrDefault() : "",
            string.Concat(player.Hand.Select(Describe)), hero.GetEnergy(CardCostType.Mana), hero.GetEnergy(CardCostType.EarthEssence), hero.GetCurrentCombo(),
            Describe(hero), Describe(player.Battle.enemyUnit));
    }

    static string Describe(CardBehaviorData card) =>
        $"[{card.id.x} {card.Cost} {card.lifeTime} {card.GetDynamicValue()} {string.Join(' ', card.mods.Select(mod => (mod.ID, mod.currentStack)))}]";

    static string Describe(UnitIngame unit)
    {
        var (passives, buffs) = unit.passiveManager.GetCurrent();
        var effects = passives.Select(one => (one.Key, one.Value.CurrentStack)).Concat(buffs.Select(one => (one.Key, one.Value.CurrentStack)));
        return $"{unit.unitHealthManager.CurrentHP} {unit.armorManager.CurrentBlock} {string.Concat(effects.Order())}";
    }
}
