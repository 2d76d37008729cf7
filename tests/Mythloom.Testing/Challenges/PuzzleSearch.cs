using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Challenges;

/// <summary>Tries every order of plays in a level. Orders that reach the same position are followed once and counted together.</summary>
public sealed class PuzzleSearch(PuzzlePlayer player, ConfigChallangeLevelRecord level, int seed = 1)
{
    const int Loop = 1033;

    readonly Dictionary<string, Dictionary<Outcome, Lines>> _known = [];
    string? _played;

    /// <param name="EnemyHealth">0 in a survival level, where it does not matter.</param>
    public readonly record struct Outcome(bool IsWon, float HeroHealth, float EnemyHealth);

    /// <param name="Shortest">The shortest line, as moves for <see cref="PuzzlePlayer.Play"/>.</param>
    public readonly record struct Lines(long Count, string Shortest);

    public static Outcome OutcomeOf(PuzzlePlayer player) => new(player.IsWon == true, player.Battle.playerUnit.unitHealthManager.CurrentHP,
        player.Mode.levelRecord.isRequiredToKillEnemy ? player.Battle.enemyUnit.unitHealthManager.CurrentHP : 0);

    /// <summary>All possible results of the level, with the lines that lead to them.</summary>
    public Dictionary<Outcome, Lines> Run()
    {
        Replay("");
        return Explore("");
    }

    Dictionary<Outcome, Lines> Explore(string line)
    {
        if (player.IsWon is not null) return new() { [OutcomeOf(player)] = new(1, "") };
        string position = Describe(line);
        if (_known.TryGetValue(position, out var found)) return found;
        found = [];
        foreach (string move in Moves().ToList())
        {
            Replay(line);
            if (!player.TryPlay(move)) continue;
            foreach (var (outcome, rest) in Explore(_played = $"{line} {move}"))
            {
                string moves = $"{move} {rest.Shortest}".TrimEnd();
                var before = found.GetValueOrDefault(outcome, new(0, moves));
                found[outcome] = new(before.Count + rest.Count, moves.Length < before.Shortest.Length ? moves : before.Shortest);
            }
        }
        return _known[position] = found;
    }

    void Replay(string line)
    {
        if (_played == line) return;
        // Played with an empty record, so that a win isn't saved.
        player.Begin(level, seed, new());
        player.Play(_played = line);
    }

    /// <summary>Equal cards count as one move.</summary>
    IEnumerable<string> Moves()
    {
        var (hand, hero) = (player.Hand, player.Battle.playerUnit);
        int[] places = [.. Enumerable.Range(0, hand.Count)];
        foreach (int place in places.DistinctBy(place => Describe(hand[place])))
        {
            if (!HandRules.IsHasEnoughMana(hand[place]) || !HandRules.IsAllowToPlay(hero, hand[place])) continue;
            foreach (int[] given in Choices([.. places.Where(other => other != place)], hand[place].record!.requiredDiscardTime)
                .DistinctBy(given => string.Concat(given.Select(other => Describe(hand[other])).Order())))
                yield return string.Join('>', given.Prepend(place).Select(player.NameOf));
        }
        yield return PuzzlePlayer.End;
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
