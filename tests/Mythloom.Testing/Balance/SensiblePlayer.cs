using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>
/// Plays a turn like someone who understands the game: considers the enemy's next action, follows the two most promising sequences of cards, and
/// looks no further than the enemy's answer. It uses the game's own forecast, so it doesn't know cards that are still to be drawn.
/// </summary>
public sealed class SensiblePlayer
{
    const int Lines = 2;

    static readonly IEqualityComparer<CardBehaviorData[]> SameCards =
        EqualityComparer<CardBehaviorData[]>.Create(static (a, b) => a.AsSpan().SequenceEqual(b), static cards => cards.Sum(static card => card.id.x));

    readonly Queue<CardBehaviorData> _plan = [];
    readonly SkillCards _skills = new();

    /// <summary>Turn and number of cards at which the current plan remains valid. A different number means that new cards were drawn.</summary>
    (int Turn, int Cards) _expected = (-1, 0);

    bool _usesSkills;

    /// <summary>Chooses each card by itself, without planning a second one.</summary>
    public bool IsHasty { get; set; }

    static CombatController Battle => CombatController.instance;

    static List<CardBehaviorData> Hand => Battle.playerUnit.GetHand()!;

    /// <summary>Returns false for a first hand with two curses, no attack, or too little to spend the mana on.</summary>
    public static bool KeepsFirstHand(IReadOnlyList<CardBehaviorData> cards) =>
        cards.Count(IsCurse) < 2 && cards.Any(card => card.CardType.Contains(CardType.Attack))
        && cards.Where(card => !IsCurse(card)).Sum(card => Math.Max(card.Cost, 1)) >= Battle.playerUnit.GetMaxEnergy(CardCostType.Mana);

    /// <summary>Chooses one of the cards that an effect offers.</summary>
    public static int Pick(IReadOnlyList<CardBehaviorData> cards) => Enumerable.Range(0, cards.Count).MaxBy(place => GivingUp.KeepValue(cards[place]));

    /// <summary>Uses a skill if the best plan continues with one. Without calls to this method, no skills are used.</summary>
    public bool TryUseSkill()
    {
        _usesSkills = true;
        PlanIfNeeded();
        if (!_plan.TryPeek(out var next) || !_skills.Holds(next)) return false;
        _skills.Use(_plan.Dequeue());
        _expected = (-1, 0);
        return true;
    }

    /// <summary>The index of the card to play now, or -1 to end the turn.</summary>
    public int Choose()
    {
        PlanIfNeeded();
        if (!_plan.TryDequeue(out var card))
        {
            _expected = (-1, 0);
            return -1;
        }
        // The hasty player plans only one card, so a new plan is needed after each.
        _expected = IsHasty ? (-1, 0) : (Battle.CurrentTurn, Hand.Count - 1);
        return Hand.IndexOf(card);
    }

    static bool IsCurse(CardBehaviorData card) => card.CardType.Contains(CardType.Cursed);

    void PlanIfNeeded()
    {
        bool isAsPlanned = _expected == (Battle.CurrentTurn, Hand.Count) && _plan.All(card => Hand.Contains(card) || _skills.Holds(card));
        if (isAsPlanned && !(_plan.TryPeek(out var next) && Hand.Contains(next) && !HandRules.IsHasEnoughMana(next))) return;
        Plan();
        _expected = (Battle.CurrentTurn, Hand.Count);
    }

    void Plan()
    {
        if (_usesSkills) _skills.Refresh();
        Judgement judgement = new();
        var best = judgement.Of([])!;
        List<Line> followed = [best];
        while (followed.Count > 0 && !best.IsWon)
        {
            // Two lines that are followed can lead to the same cards in the same order.
            List<Line> longer = [.. followed.SelectMany(Longer).Distinct(SameCards).Select(judgement.Of).OfType<Line>()];
            foreach (var line in longer)
            {
                if (line.Worth > best.Worth) best = line;
            }
            if (IsHasty) break;
            // The same cards in another, worse order are not followed separately.
            followed = [.. longer.OrderByDescending(line => line.Promise).DistinctBy(line => line.Cards.Sum(card => (long)card.id.x * card.id.x)).Take(Lines)];
        }
        _plan.Clear();
        foreach (var card in best.Cards) _plan.Enqueue(card);
        if (Battle.Shown.Hand is UnseenHand hand) hand.KeepValue = card => _plan.Contains(card) ? float.MaxValue : GivingUp.KeepValue(card);
    }

    /// <summary>Extends the line by one card, at its end or at its start.</summary>
    IEnumerable<CardBehaviorData[]> Longer(Line line)
    {
        foreach (var card in Playable(line))
        {
            if (!line.Cards.Any(GivingUp.EmptiesHand)) yield return [.. line.Cards, card];
            if (line.Cards.Length > 0 && !GivingUp.EmptiesHand(card)) yield return [card, .. line.Cards];
        }
    }

    /// <summary>Only one of several equal cards.</summary>
    IEnumerable<CardBehaviorData> Playable(Line line) => Hand.Concat(_skills.Ready).Except(line.Cards)
        .Where(card => (card.CostType != CardCostType.Mana || card.GetCost() <= line.Mana)
        && HandRules.IsAllowToPlay(Battle.playerUnit, card))
        .DistinctBy(card => (card.id, card.GetGemID(), card.mods.Sum(mod => mod.currentStack)));
}
