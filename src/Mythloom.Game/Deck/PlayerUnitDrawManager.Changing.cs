using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>Changes to cards in piles and hand. Queues a job for each card in hand that must be redrawn.</summary>
public sealed partial class PlayerUnitDrawManager
{
    public override void OnAddModifierToAllCard(DeckIndex deckIndex, CardType cardType, int id, int stack, int repeat)
    {
        var places = _deckDataManager.AddModifierToAllCard(deckIndex, cardType, id, stack, repeat);
        if (deckIndex == DeckIndex.InHand) ShowChanged(places ?? AllPlaces());
    }

    public override void OnAddModifierToRandomCard(DeckIndex deckIndex, CardType cardType, int id, int stack, int count, int repeat) =>
        ShowChanged(_deckDataManager.AddModifierToRandomCard(deckIndex, cardType, id, stack, count, repeat));

    public override void OnAddModifierToHandWithCostCondition(int id, int stack, int repeat, Func<int, bool> costCondition) =>
        ShowChanged(_deckDataManager.OnAddModifierToHandWithCostCondition(id, stack, repeat, costCondition));

    public override void OnAddModIntoCards(int id, int stack, IEnumerable<CardBehaviorData> cards) => _deckDataManager.OnAddModIntoCards(id, stack, cards);

    public override void OnMultiplyModifierStackForAllCard(DeckIndex deckIndex, CardType cardType, int id, float mul)
    {
        var places = _deckDataManager.OnMultiplyModifierStackForAllCard(deckIndex, cardType, id, mul);
        if (deckIndex == DeckIndex.InHand) ShowChanged(places ?? AllPlaces());
    }

    public override void OnMultiplyModifierStackForRandomCard(DeckIndex deckIndex, CardType cardType, int id, float mul, int count) =>
        ShowChanged(_deckDataManager.OnMultiplyModifierStackForRandomCard(deckIndex, cardType, id, mul, count));

    public override void AddGemToRandomCard(int gemID, int count)
    {
        var picked = GetRandomCardByCondition(count, card => IsRoomForGem(card, gemID));
        if (picked is null) return;
        foreach (var (card, _) in picked) card.AddGem(gemID);
        AddHandExecuteJob(HandChange.InsertGemInHand(picked));
    }

    /// <summary>A count below 1 means every card, including those that don't age.</summary>
    public override void IncreaseLifeTimeRandomCard(int count, int time)
    {
        if (count < 1)
        {
            foreach (var card in GetHand()) card.lifeTime += time;
            AddHandExecuteJob(HandChange.UpdateTimeLife());
            return;
        }
        var picked = GetRandomCardByCondition(count, IsUsingLifeTime);
        if (picked is null) return;
        foreach (var (card, _) in picked) card.lifeTime += time;
        ShowChanged(picked.ConvertAll(entry => entry.Index));
    }

    /// <summary>Up to that many cards in hand that meet the condition, in the hand's order; null if there are none.</summary>
    public List<(CardBehaviorData Card, int Index)>? GetRandomCardByCondition(int count, Func<CardBehaviorData, bool> condition)
    {
        List<(CardBehaviorData Card, int Index)> picked =
            [.. GetHand().Index().Where(entry => condition(entry.Item)).Select(entry => (entry.Item, entry.Index))];
        if (picked.Count == 0) return null;
        while (picked.Count > Math.Max(0, count)) picked.RemoveAt(_deckDataManager.GetRandomElement(picked.Count));
        return picked;
    }

    public override void RerollDynamicValues() => ChangeHand(card => card.IsDynamicCost >= 0 || card.IsDynamicValue >= 0, card =>
    {
        card.RerollDynamicValue();
        card.RerollDynamicCost();
        card.Refresh();
    });

    public override void RerollDynamicCost() => ChangeHand(card => card.IsDynamicCost >= 0, card =>
    {
        card.RerollDynamicCost();
        card.Refresh();
    });

    public override void SetAllDynamicValueAsTheirRange(bool isHighest) => ChangeHand(_ => true, card => card.SetDynamicValueAsTheirRange(isHighest));

    /// <summary>Does nothing if both values are -1.</summary>
    public override void SetAllDynamicValue(int cost, int value)
    {
        if (cost != -1 || value != -1) ChangeHand(_ => true, card => card.SetDynamicValue(cost, value));
    }

    public override void TickDeckStartTurn()
    {
        OnDecided();
        ShowChanged(_deckDataManager.OnStartTurn());
    }

    public override List<CardBehaviorData> TickDeckEndTurn()
    {
        OnDecided();
        _deckDataManager.OnEndTurn();
        return GetHand();
    }

    public override void RefreshDeckMod() => _deckDataManager.Refresh();

    internal static bool IsRoomForGem(CardBehaviorData card, int gem) => card.GetGemID() == 0 && card.record?.listAvailableGem.Contains(gem) == true;

    internal static bool IsUsingLifeTime(CardBehaviorData card) => card.CardEffects.Contains(CardEffect.UsingCardLifeTime);

    void ChangeHand(Func<CardBehaviorData, bool> condition, Action<CardBehaviorData> change)
    {
        List<int> dirty = [];
        foreach (var (i, card) in GetHand().Index().Where(entry => condition(entry.Item)))
        {
            change(card);
            if (card.IsDirty) dirty.Add(i);
        }
        ShowChanged(dirty);
    }

    void ShowChanged(List<(int Index, CardBehaviorData Card)>? changed)
    {
        if (changed is not null) ShowChanged(changed.ConvertAll(entry => entry.Index));
    }

    void ShowChanged(List<int> places) =>
        AddHandExecuteJob(HandChange.InteractWithCMiltipleardBehaviorData(places, places.ConvertAll(HandAt)));

    List<int> AllPlaces() => [.. Enumerable.Range(0, CardNumber)];
}
