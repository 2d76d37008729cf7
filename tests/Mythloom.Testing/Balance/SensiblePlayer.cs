using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Balance;

/// <summary>
/// Plays a turn as somebody does who has understood the game: sees what the enemy does next, follows the two most promising lines of play
/// card by card, and looks no further than the enemy's answer. What cards do it learns from the game's own forecast, so it knows no card
/// that it has yet to draw.
/// </summary>
public sealed class SensiblePlayer
{
    const int Lines = 2;

    readonly Queue<CardBehaviorData> _plan = [];

    /// <summary>The hand as it will be when the last card of the plan has brought nothing new.</summary>
    (int Turn, int Cards) _expected = (-1, 0);

    static CombatController Battle => CombatController.instance;

    static List<CardBehaviorData> Hand => Battle.playerUnit.GetHand()!;

    /// <summary>The place of the card to play now, or -1 to end the turn.</summary>
    public int Choose()
    {
        if (_expected != (Battle.CurrentTurn, Hand.Count) || !_plan.All(Hand.Contains)) Plan();
        if (!_plan.TryDequeue(out var card))
        {
            _expected = (-1, 0);
            return -1;
        }
        _expected = (Battle.CurrentTurn, Hand.Count - 1);
        return Hand.IndexOf(card);
    }

    void Plan()
    {
        Judgement judgement = new();
        var best = judgement.Of([])!;
        List<Line> followed = [best];
        while (followed.Count > 0 && !best.IsWon)
        {
            List<Line> longer = [.. followed.SelectMany(Longer).Select(judgement.Of).OfType<Line>()];
            foreach (var line in longer)
            {
                if (line.Worth > best.Worth) best = line;
            }
            // The same cards in a worse order are no second line.
            followed = [.. longer.OrderByDescending(line => line.Promise).DistinctBy(line => line.Cards.Sum(card => (long)card.id.x * card.id.x)).Take(Lines)];
        }
        _plan.Clear();
        foreach (var card in best.Cards) _plan.Enqueue(card);
        if (Battle.Shown.Hand is UnseenHand hand) hand.KeepValue = card => _plan.Contains(card) ? float.MaxValue : GivingUp.KeepValue(card);
    }

    /// <summary>One more card may come after the others, or prepare them.</summary>
    static IEnumerable<CardBehaviorData[]> Longer(Line line)
    {
        foreach (var card in Playable(line))
        {
            if (!line.Cards.Any(GivingUp.EmptiesHand)) yield return [.. line.Cards, card];
            if (line.Cards.Length > 0 && !GivingUp.EmptiesHand(card)) yield return [card, .. line.Cards];
        }
    }

    /// <summary>Each kind of card once.</summary>
    static IEnumerable<CardBehaviorData> Playable(Line line) => Hand.Except(line.Cards)
        .Where(card => (card.CostType != CardCostType.Mana || card.GetCost() <= line.Mana)
        && HandRules.IsAllowToPlay(Battle.playerUnit, card))
        .DistinctBy(card => (card.id, card.GetGemID(), card.mods.Sum(mod => mod.currentStack)));
}
