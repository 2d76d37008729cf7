using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Deck;

/// <summary>
/// Everything that card effects can do with a unit's cards. This base class is used for enemies, which have no cards: it changes nothing, returns
/// neutral values, and can only play a card that is passed to it.
/// </summary>
public class UnitDrawManager(IUnit parent)
{
    /// <summary>Number of cards drawn per turn; null for a unit without cards.</summary>
    public CharacterStat? drawStats;

    public IUnit parent = parent;

    /// <summary>The lowest mana cost to which a card can be reduced.</summary>
    public int MinimumManaCost;

    public bool IsAllowToDraw { get; private set; } = true;

    public virtual int CardNumber => 0;

    public int GetDrawTime() => (int)(drawStats?.Value ?? 0);

    [UnusedByGame]
    public int GetDrawTime(int drawTime) => drawStats is null ? drawTime : (int)CharacterStat.CalculateFinalValue(drawTime, [.. drawStats.StatModifiers]);

    public void AddInitDrawModifier(StatModifier mod)
    {
        if (drawStats is null) return;
        if (IsDrawBlock(mod)) SetAllowToDraw(false);
        drawStats.AddModifier(mod);
    }

    public void RemoveInitDrawModifier(string key)
    {
        if (drawStats is null) return;
        drawStats.RemoveModifiersFromKey(key, out var mod);
        if (mod is not null && IsDrawBlock(mod)) SetAllowToDraw(true);
    }

    public virtual int GetColorInHand() => 0;

    public virtual int GetColorInDeck() => 0;

    /// <summary>Whether the card was drawn more than once since the player's last decision.</summary>
    public virtual bool IsDrawnAgain(CardBehaviorData card) => false;

    /// <summary>A copy of the list; null for a unit without a hand.</summary>
    public virtual List<CardBehaviorData>? GetHand() => null;

    public virtual void RefreshDeckMod() { }

    public virtual List<CardBehaviorData>? TickDeckEndTurn() => GetHand();

    public virtual void TickDeckStartTurn() { }

    public virtual void OnAddModifierToAllCard(DeckIndex deckIndex, CardType cardType, int id, int stack, int repeat) { }

    public virtual void OnAddModifierToRandomCard(DeckIndex deckIndex, CardType cardType, int id, int stack, int count, int repeat) { }

    [UnusedByGame]
    public virtual void OnAddModifierToAllCard(DeckIndex deckIndex, Int2 idCard, int id, int stack, int repeat) { }

    public virtual CardBehaviorData? GetOldestCard(IExecuteSource? source) => null;

    /// <summary>Only picks ids and adds no cards; null if no card matches.</summary>
    public virtual List<Int2>? GetRandomAddByCardType(int time, Func<ConfigCardDataRecord, bool> condition) => null;

    public virtual void DrawByCondition(Func<CardBehaviorData, bool> condition) { }

    public virtual void OnBlindDrawButNotWithId(int amount, int idx) { }

    public virtual void OnMultiplyModifierStackForAllCard(DeckIndex deckIndex, CardType cardType, int id, float mul) { }

    public virtual void OnMultiplyModifierStackForRandomCard(DeckIndex deckIndex, CardType cardType, int id, float mul, int count) { }

    public virtual void OnSwapHand(int IDx, DeckIndex from, DeckIndex to) { }

    public virtual bool AnyCardCardIn(DeckIndex pile, Func<CardBehaviorData, bool> condition) => true;

    public virtual void CloningCard(int index) { }

    public virtual void CloningCardToDiscardPile(CardBehaviorData card) { }

    public virtual void AddGemToRandomCard(int gemID, int count) { }

    public virtual void IncreaseLifeTimeRandomCard(int count, int time) { }

    public virtual void DrawThenExecute(int time, Func<ConfigCardDataRecord, bool> condition) { }

    /// <summary>An enemy plays the card at once.</summary>
    public virtual void AddThenExecute(CardBehaviorData card, bool isAuto)
    {
        if (parent is not EnemyUnit) return;
        parent.AddLog(UnitChange.ForcePlayCard(parent, card));
        UnitIngame.AutoRollDiceThenExecute(parent, card, dice =>
        {
            CardBehavior behaviour = new();
            behaviour.Init(parent.self, card, cardIndex: 1, handCount: -1, dice);
            behaviour.OnExecute(Vector2.Zero, isAuto, isPlayed: false, isFirstExecute: true);
        });
    }

    public virtual void DuplicatePile(DeckIndex deckIndex) { }

    public virtual void BurnCard(int count) { }

    public virtual void AddCardByData(CardBehaviorData card, Action? callback = null) { }

    public virtual void AddCardByData(Int2 id, int count, Action? callback = null) { }

    public virtual void AddCardToDrawPile(CardBehaviorData[] cards, int each) { }

    public virtual void AddCardToDiscardPile(CardBehaviorData[] cards, int each) { }

    public virtual void DrawAndExecuteUntil(int max, Func<CardBehaviorData, bool> until) { }

    public virtual bool IsValidCard(CardBehaviorData card) => true;

    public virtual void BurnCardByID(DeckIndex deckIndex, int count, int id) { }

    public virtual int GetDeckKeywordCount(CardEffect keyword) => 0;

    public virtual void LookThenDraw(int time) { }

    public virtual void SetDoubleActiveActiveWhenDraw() { }

    public virtual void RemoveDoubleActiveActiveWhenDraw() { }

    /// <summary>The index of the most expensive card, and whether it is the first or last in hand.</summary>
    public virtual (int Index, bool IsAtEdge) GetHighestCostCardInHand() => (-1, false);

    /// <summary>(0, 0) when there is none.</summary>
    public virtual Int2 GetHighestCostCardInDrawPile() => Int2.Zero;

    public virtual List<CardBehaviorData>? GetCardDataByCardType(CardType type) => null;

    public virtual void TransformAllCard(int from, int to) { }

    public virtual void TransformAllCard(Func<CardBehaviorData, bool> condition, Func<ConfigCardDataRecord> transform) { }

    public virtual void SwapWholePile() { }

    public virtual void ShuffleHand() { }

    /// <summary>Returns how many were discarded.</summary>
    public virtual int DiscardByID(int id, int amount) => 0;

    public virtual void LookThenDraw(List<CardBehaviorData> pool) { }

    public virtual void DiscardByCardData(CardBehaviorData card) { }

    public virtual void LookThenAddMultiple(int amount, List<CardBehaviorData> pool) { }

    public virtual void ChooseToActive(List<CardBehaviorData> pool) { }

    /// <summary>Returns how many were moved.</summary>
    public virtual int MoveAllCardToDrawPile() => CardNumber;

    public virtual CardBehaviorData? HandAt(int index) => null;

    public virtual void OnAddModifierToHandWithCostCondition(int id, int stack, int repeat, Func<int, bool> costCondition) { }

    public virtual void OnAddModIntoCards(int id, int stack, IEnumerable<CardBehaviorData> cards) { }

    public virtual void RerollDynamicCost() { }

    public virtual void OnRandomAddByCardType(int time, CardType type) { }

    /// <summary>The card that the next draw would take; it stays in the pile.</summary>
    public virtual CardBehaviorData? RevealTopCard() => null;

    /// <summary>The same card, to show it to the player. It then comes next even if the turn ends first.</summary>
    public virtual CardBehaviorData? ShowTopCard() => null;

    [UnusedByGame]
    public virtual void SetAllDynamicValue(int cost, int value) { }

    public virtual void SetAllDynamicValueAsTheirRange(bool isHighest) { }

    public virtual bool IsHaveAnyCardLeft() => false;

    public virtual void RerollDynamicValues() { }

    public virtual List<CardBehaviorData>? RemoveHand() => null;

    public virtual void AddCardByData(ConfigCardDataRecord cf) { }

    /// <summary>Marks all cards in hand to be redrawn.</summary>
    public virtual void SetDirtyForHand() => GetHand()?.ForEach(card => card.IsDirty = true);

    static bool IsDrawBlock(StatModifier mod) => mod.Type == StatModType.FinalMultiplier && mod.Value == 0;

    void SetAllowToDraw(bool isAllowed)
    {
        IsAllowToDraw = isAllowed;
        parent.AddLog(UnitChange.SetDrawPileState(parent, isAllowed));
    }
}
