using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>What effects do with the cards of a simulated unit. An enemy has only a number of cards, which belongs to its current action.</summary>
public sealed partial class SimulatorUnitIngame
{
    internal PredictHeroDrawManager Cards => _cards!;

    /// <summary>The card as it will be then. Effects may change it, and those of the unit may have changed since the forecast began.</summary>
    internal CardBehaviorData Copy(CardBehaviorData card)
    {
        var copy = card.Clone();
        (copy.owner, copy.Given) = (this, card.Given);
        copy.Refresh();
        return copy;
    }

    public override int GetColorInHand() => _cards?.GetColorInHand() ?? 0;

    public override int GetColorInDeck() => Real.GetColorInDeck();

    public override int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) => _cards is null ? actionData?.cardNumberByCardType ?? 0
        : _cards.Count(type, deckIndex);

    public override int CardCount(Int2 id) => IsHero ? Hero.CardCount(id) - 1 : Math.Max(actionData?.cardInHandCount ?? 0, 1);

    public override bool GetFixedCounter(string key, CounterType type, out object? value) =>
        IsHero ? FindFixedCounter(key, type, out value) : base.GetFixedCounter(key, type, out value);

    public override void AddInitDrawModifier(StatModifier mod) => drawManager.AddInitDrawModifier(mod);

    public override void RemoveInitDrawModifier(string key) => drawManager.RemoveInitDrawModifier(key);

    public override void OnDraw(int time, Action? callback) => _cards?.OnDraw(time);

    public override void TryDrawFromPool(Action? onSuccess, Action? onFail)
    {
        if (_cards is { IsAllowToDraw: true }) onSuccess?.Invoke();
    }

    public override void DrawByType(int t, CardType cardType) => _cards?.DrawByType(t, cardType);

    public override void DrawThenDiscard(int t) => _cards?.DrawThenDiscard(t, CardType.All);

    public override void DrawThenDiscard(int t, CardType cardType) => _cards?.DrawThenDiscard(t, cardType);

    public override CardBehaviorData? AddCardById(Int2 id, bool isFromPool, Action? callback) =>
        IsHero ? _cards!.AddCardById(id, isFromPool) : base.AddCardById(id, isFromPool, callback);

    public override void AddCard(CardBehaviorData card) => _cards?.AddCardByData(card);

    public override void TransformCard(CardBehaviorData? from, CardBehaviorData to)
    {
        // A played card becomes the copy only when it reaches its pile, which a forecast doesn't show.
        if (from is null) AddCard(to);
    }

    public override void AddCardToDrawPile(Int2 id, int num, Vector2 position, Action? callback) =>
        _cards?.AddToDrawPile(id, num);

    public override void OnAddRandomCardToDrawPipe(int time, Func<ConfigCardDataRecord, bool> condition) => _cards?.AddRandomToDrawPile(time, condition);

    public override void OnRandomAddCardByCondition(int time, Func<ConfigCardDataRecord, bool> condition, Action? callback) =>
        _cards?.OnRandomAddByCondition(time, condition);

    public override int DiscardAllHand() => _cards?.DiscardAllHand() ?? actionData?.cardInHandCount ?? 0;

    public override void DiscardRandom() => _cards?.DiscardRandom();

    public override int BurnHand() => _cards?.BurnHand() ?? actionData?.cardInHandCount ?? 0;

    public override void ExecuteCardByEffect(CardEffect effect, Action? callback) => _cards?.ActivateHeld(effect);

    public override void ExecuteCardByIndex(int index) => _forecast.LeaveOpen();

    /// <summary>The result is not known, but some effects react to every roll.</summary>
    public void RollDice()
    {
        _forecast.LeaveOpen();
        TriggerPassiveCondition(PassiveConditionType.RollDice, default, 1f);
    }
}
