using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>
/// Adds modifiers to many cards of the hand. While the hand holds cards with the conductor keyword, they receive all lightning charges that other
/// cards would get.
/// </summary>
public sealed partial class DeckHandDataManager
{
    internal static bool IsConductor(CardBehaviorData card) => card.CardEffects.Contains(CardEffect.Conductor);

    /// <summary>Adds a modifier to the card at an index. Returns the card that received it, or no card if the index is outside the hand.</summary>
    public (int Index, CardBehaviorData? Card) AddModiferToSomeCard(int id, int stack, int which)
    {
        if (Hand(which) is not { } card) return (0, null);
        var target = Conductors(id) is { Count: > 0 } conductors ? _parent.GetRandomElement(conductors) : (Index: which, Card: card);
        target.Card.AddMod(id, stack);
        return target;
    }

    /// <summary>The cards may be outside the hand.</summary>
    public void OnAddModIntoCards(int id, int stack, IEnumerable<CardBehaviorData> cards)
    {
        if (Conductors(id) is { Count: > 0 } conductors) cards = [_parent.GetRandomElement(conductors).Card];
        foreach (var card in cards) card.AddMod(id, stack);
    }

    /// <summary>If the modifier is the lightning charge and the hand has conductors, gives them the charges of all cards that would get some.</summary>
    /// <param name="getChargeCount">Counts the cards of the hand that would get charges.</param>
    /// <param name="ints">The indices of the conductors that were charged.</param>
    public bool TryChargeConductorCard(int id, Func<List<CardBehaviorData>, int> getChargeCount, int stack, int repeat, out List<int>? ints)
    {
        ints = null;
        if (Conductors(id) is not { Count: > 0 } conductors) return false;
        ints = [.. Give(id, stack, Draw(conductors, repeat * getChargeCount(_cards))).Select(entry => entry.Index)];
        return true;
    }

    /// <summary>Adds to every card that is paid in mana and whose cost meets the condition.</summary>
    public List<int> OnAddModifierToHandWithCostCondition(int id, int stack, int repeat, Func<int, bool> costCondition)
    {
        bool Passes(CardBehaviorData card) => card.CostType == CardCostType.Mana && costCondition((int)card.Cost);
        if (TryChargeConductorCard(id, hand => hand.Count(Passes), stack, repeat, out var charged)) return charged!;
        return ChangeAll(Passes, card => card.AddMod(id, stack * repeat));
    }

    /// <summary>Returns the indices of the changed cards, or null for the whole hand.</summary>
    public List<int>? AddModiferToAllCard(int id, CardType cardType, int stack, int repeat)
    {
        bool Passes(CardBehaviorData card) => DrawDataManager.IsOfType(card, cardType);
        if (TryChargeConductorCard(id, hand => hand.Count(Passes), stack, repeat, out var charged)) return charged;
        var changed = ChangeAll(Passes, card => card.AddMod(id, stack * repeat));
        return cardType == CardType.All ? null : changed;
    }

    /// <summary>Chooses up to <paramref name="count"/> random cards, <paramref name="repeat"/> times over. Null for an empty hand.</summary>
    public List<(int Index, CardBehaviorData Card)>? AddModiferToRandomCard(CardType cardType, int id, int stack, int count, int repeat)
    {
        if (_cards.Count == 0) return null;
        if (Conductors(id) is { Count: > 0 } conductors)
        {
            return Give(id, stack, Draw(conductors, repeat * Math.Min(count, _cards.Count(card => DrawDataManager.IsOfType(card, cardType)))));
        }
        var candidates = IndexedWhere(card => DrawDataManager.IsOfType(card, cardType) && !HasAlready(card, id, cardType));
        List<(int Index, CardBehaviorData Card)> drawn = [];
        for (int pass = 0; pass < repeat; pass++) drawn.AddRange(DrawOnce(candidates, count));
        return Give(id, stack, drawn);
    }

    /// <summary>Returns the indices of the changed cards, or null for the whole hand.</summary>
    public List<int>? MultiplyModiferForAllCard(int id, CardType cardType, float mul)
    {
        var changed = ChangeAll(card => DrawDataManager.IsOfType(card, cardType), card => card.MulMod(id, mul));
        return cardType == CardType.All ? null : changed;
    }

    /// <summary>Null if there was no card to change.</summary>
    public List<(int Index, CardBehaviorData Card)>? MultiplyModiferForRandomCard(CardType cardType, int id, float mul, int count)
    {
        if (_cards.Count == 0) return null;
        if (Conductors(id) is { Count: > 0 } conductors)
        {
            var charged = Draw(conductors, count).GroupBy(entry => entry.Index).Select(group => (Entry: group.First(), Times: group.Count())).ToList();
            foreach (var (entry, times) in charged) entry.Card.MulMod(id, MathF.Pow(mul, times));
            return charged.ConvertAll(one => one.Entry);
        }
        var candidates = IndexedWhere(card => DrawDataManager.IsOfType(card, cardType));
        if (candidates.Count == 0) return null;
        var drawn = DrawOnce(candidates, count);
        foreach (var (_, card) in drawn) card.MulMod(id, mul);
        return drawn;
    }

    /// <summary>Whether the card already has the keyword or way of being consumed that the modifier gives, so that adding it would have no effect.</summary>
    internal static bool HasAlready(CardBehaviorData card, int id, CardType type) => ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(id) switch
    {
        { modifierType: CardBehaviorModifierType.AddCardEffect } mod => card.CardEffects.Contains((CardEffect)(int)mod.parameter[0]),
        { modifierType: CardBehaviorModifierType.ChangeCardConsumeType } mod =>
            type != CardType.All && card.CardConsumeType == (CardConsumeType)(int)mod.parameter[0],
        _ => false,
    };

    /// <summary>The conductors in hand; empty unless the modifier is the lightning charge.</summary>
    List<(int Index, CardBehaviorData Card)> Conductors(int id) => id == CardBehaviorData.LIGHTNING_CHARGE_ID ? IndexedWhere(IsConductor) : [];

    /// <summary>Picks random cards; the same card may be picked several times.</summary>
    List<(int Index, CardBehaviorData Card)> Draw(List<(int Index, CardBehaviorData Card)> candidates, int count)
    {
        List<(int, CardBehaviorData)> drawn = [];
        for (; count > 0; count--) drawn.Add(_parent.GetRandomElement(candidates));
        return drawn;
    }

    /// <summary>Picks random cards, each at most once.</summary>
    List<(int Index, CardBehaviorData Card)> DrawOnce(List<(int Index, CardBehaviorData Card)> candidates, int count)
    {
        List<(int, CardBehaviorData)> drawn = [], left = [.. candidates];
        for (; count > 0 && left.Count > 0; count--)
        {
            int index = _parent.GetRandomElement(left.Count);
            drawn.Add(left[index]);
            left.RemoveAt(index);
        }
        return drawn;
    }

    /// <summary>Adds the combined stacks of all its picks to each card. Returns each card once.</summary>
    static List<(int Index, CardBehaviorData Card)> Give(int id, int stack, List<(int Index, CardBehaviorData Card)> drawn)
    {
        var groups = drawn.GroupBy(entry => entry.Index).ToList();
        foreach (var group in groups) group.First().Card.AddMod(id, stack * group.Count());
        return groups.ConvertAll(group => group.First());
    }

    List<int> ChangeAll(Func<CardBehaviorData, bool> condition, Action<CardBehaviorData> change)
    {
        var changed = IndexedWhere(condition);
        foreach (var (_, card) in changed) change(card);
        return changed.ConvertAll(entry => entry.Index);
    }
}
