using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Changes to cards in hand. Where chance does not decide, the forecast continues with the changed cards.</summary>
sealed partial class PredictHeroDrawManager
{
    /// <summary>For each card of the hand that has changed since the forecast began, the copy that has taken its place.</summary>
    readonly Dictionary<CardBehaviorData, CardBehaviorData> _changed = [];

    /// <summary>Whether chance has changed some cards in hand.</summary>
    bool _isHandOpen;

    public override void OnAddModifierToAllCard(DeckIndex pile, CardType type, int id, int stack, int repeat)
    {
        if (pile != DeckIndex.InHand) return;
        AddModifier(id, stack * repeat, OfType(type));
        if (_hand.Count <= _hand.Known.Count) return;
        Unknown.AddMod(id, stack * repeat);
        // Conductors take the charges of the cards that are not known, too.
        if (id == CardBehaviorData.LIGHTNING_CHARGE_ID && _hand.Known.Exists(DeckHandDataManager.IsConductor)) ChangeAtRandom();
    }

    public override void OnAddModifierToRandomCard(DeckIndex pile, CardType type, int id, int stack, int count, int repeat)
    {
        if (pile == DeckIndex.InHand)
            ChangeRandom(OfType(type).FindAll(card => !DeckHandDataManager.HasAlready(card, id, type)), count, cards => AddModifier(id, stack * repeat, cards));
    }

    public override void OnAddModifierToHandWithCostCondition(int id, int stack, int repeat, Func<int, bool> costCondition) =>
        AddModifier(id, stack * repeat, _hand.Known.FindAll(card => card.CostType == CardCostType.Mana && costCondition((int)card.Cost)));

    public override void OnAddModIntoCards(int id, int stack, IEnumerable<CardBehaviorData> cards) => AddModifier(id, stack, [.. cards]);

    public override void OnMultiplyModifierStackForAllCard(DeckIndex pile, CardType type, int id, float factor)
    {
        if (pile == DeckIndex.InHand) Change(OfType(type), card => card.MulMod(id, factor));
    }

    public override void OnMultiplyModifierStackForRandomCard(DeckIndex pile, CardType type, int id, float factor, int count)
    {
        if (pile == DeckIndex.InHand) ChangeRandom(OfType(type), count, cards => Change(cards, card => card.MulMod(id, factor)));
    }

    public override void AddGemToRandomCard(int gemID, int count) =>
        ChangeRandom(_hand.Known.FindAll(card => PlayerUnitDrawManager.IsRoomForGem(card, gemID)), count, cards => Change(cards, card => card.AddGem(gemID)));

    public override void IncreaseLifeTimeRandomCard(int count, int time)
    {
        if (count < 1) Change(GetHand(), card => card.lifeTime += time);
        else ChangeRandom(_hand.Known.FindAll(PlayerUnitDrawManager.IsUsingLifeTime), count, cards => Change(cards, card => card.lifeTime += time));
    }

    public override void SetAllDynamicValueAsTheirRange(bool isHighest) => Change(GetHand(), card => card.SetDynamicValueAsTheirRange(isHighest));

    public override void RerollDynamicValues() => ChangeAtRandom();

    public override void RerollDynamicCost() => ChangeAtRandom();

    /// <summary>Called when chance decides how cards in hand change. If one of them acts later in this forecast, the result is not certain.</summary>
    public void ChangeAtRandom() => _isHandOpen |= _hand.Count > 0;

    /// <summary>Passes the lightning charges of a played card on.</summary>
    /// <param name="index">The index it had.</param>
    public void SpreadLightning(CardBehaviorData card, int index)
    {
        foreach (var (stacks, place) in PlayerUnitDrawManager.SharesOfLightning(card, index - 1, CardNumber))
            if (HandAt(place) is { } neighbour) AddModifier(CardBehaviorData.LIGHTNING_CHARGE_ID, stacks, [neighbour]);
    }

    public override void TransformAllCard(int from, int to) =>
        Change(_hand.Known.FindAll(card => card.id.x == from), card => card.Transform(DrawDataManager.SameVariant(card.id, to)));

    /// <summary>Chance decides what the cards become.</summary>
    public override void TransformAllCard(Func<CardBehaviorData, bool> condition, Func<ConfigCardDataRecord> transform)
    {
        int changed = _hand.Known.RemoveAll(card => condition(card));
        _hand.AddOthers(changed);
        if (changed > 0) Forecast.LeaveOpen();
    }

    List<CardBehaviorData> OfType(CardType type) => _hand.Known.FindAll(card => DrawDataManager.IsOfType(card, type));

    CardBehaviorData Latest(CardBehaviorData card)
    {
        while (_changed.TryGetValue(card, out var copy)) card = copy;
        return card;
    }

    /// <summary>Changes cards in hand. Those of the real hand must stay as they are, so copies take their places.</summary>
    void Change(List<CardBehaviorData> cards, Action<CardBehaviorData> change)
    {
        foreach (var card in cards)
        {
            int index = _hand.Known.IndexOf(Latest(card));
            if (index < 0)
            {
                // Given up for another card, or not known.
                ChangeAtRandom();
                continue;
            }
            var copy = Unit.Copy(_hand.Known[index]);
            change(copy);
            _changed[_hand.Known[index]] = copy;
            _hand.Known[index] = copy;
        }
    }

    /// <summary>Chance only decides if there are more cards than are to be changed.</summary>
    void ChangeRandom(List<CardBehaviorData> candidates, int count, Action<List<CardBehaviorData>> change)
    {
        if (candidates.Count <= count && _hand.IsCertain) change(candidates);
        else ChangeAtRandom();
    }

    /// <summary>Conductors receive all lightning charges that other cards would get. If there are several, chance chooses one.</summary>
    void AddModifier(int id, int stack, List<CardBehaviorData> cards)
    {
        var conductors = id == CardBehaviorData.LIGHTNING_CHARGE_ID ? _hand.Known.FindAll(DeckHandDataManager.IsConductor) : [];
        if (conductors.Count > 1) ChangeAtRandom();
        else Change(conductors.Count == 0 ? cards : [.. Enumerable.Repeat(conductors[0], cards.Count)], card => card.AddMod(id, stack));
    }
}
