using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Which cards the unit can play, modifiers for all its cards, and default results for units without cards.</summary>
public partial class UnitIngame
{
    /// <summary>From this number of freeze stacks on, attacks are blocked by an odd number and defences by an even one.</summary>
    public const int FreezeLimit = 10;

    public int ReshuffleTime { get; protected set; }

    public int Freezy { get; private set; }

    public int CardPlayedInTurn { get; protected set; }

    public int CardActivedInTurn { get; set; }

    public List<ICardModifier> globalCardModifiers { get; protected set; } = [];

    public List<ICardModifier> GlobalModifiers => globalCardModifiers;

    public List<CardType> blockedCardType { get; set; } = [];

    public List<CardCostType> blockedCardCostType { get; set; } = [];

    public virtual int CardNumber => 0;

    public bool IsPlayable(CardBehaviorData card)
    {
        var types = card.CardType;
        if (Freezy >= FreezeLimit && types.Contains(Freezy % 2 == 1 ? CardType.Attack : CardType.Defense)) return false;
        if (blockedCardType.Count > 0)
        {
            foreach (var type in types)
            {
                if (blockedCardType.Contains(CardType.All) || blockedCardType.Contains(type)) return false;
            }
        }
        return !blockedCardCostType.Contains(card.CostType);
    }

    public void SetFreeze(int currentStack)
    {
        if (Freezy == currentStack) return;
        Freezy = currentStack;
        RefreshCardMods(false);
    }

    public void FreezeCardType(CardType cardType) => Block(blockedCardType, cardType);

    public bool UnFreezeCardType(CardType cardType) => Unblock(blockedCardType, cardType);

    public void FreezeCardCostType(CardCostType cardCostType) => Block(blockedCardCostType, cardCostType);

    public bool UnFreezeCardCostType(CardCostType cardCostType) => Unblock(blockedCardCostType, cardCostType);

    public void AddGlobalCardModifier(int id, int stack)
    {
        string key = id.ToString();
        if (globalCardModifiers.Find(mod => mod.ID == key) is { } held)
        {
            held.AddModStack(stack);
            SaveGlobalCardModifiers();
            RefreshCardMods(false);
            return;
        }
        CardBehaviorModifier added = new(id, stack);
        globalCardModifiers.Add(added);
        SaveGlobalCardModifiers();
        RefreshCardMods(added.modifierType == CardBehaviorModifierType.AddCardEffect);
    }

    public void AddGlobalCardModifier(ICardModifier condition)
    {
        int place = globalCardModifiers.FindIndex(mod => mod.ID == condition.ID);
        if (place < 0) globalCardModifiers.Add(condition);
        else globalCardModifiers[place] = condition;
        drawManager.SetDirtyForHand();
        RefreshCardMods(false);
    }

    public void RemoveGlobalCardModifier(string id)
    {
        int place = globalCardModifiers.FindIndex(mod => mod.ID == id);
        if (place < 0) return;
        drawManager.SetDirtyForHand();
        globalCardModifiers.RemoveAt(place);
        RefreshCardMods(false);
    }

    /// <summary>Reduces the duration of the modifiers for all cards that end at this moment.</summary>
    public void CheckStackGlobal(StatModLifeTimeType lifeTimeType, bool refresh)
    {
        if (globalCardModifiers.Count == 0) return;
        bool isAnyExpired = false;
        // Copied, because a buff removes its modifier from the list when it loses the last stack.
        foreach (var mod in globalCardModifiers.ToArray())
        {
            if (!mod.OnCheckStack(lifeTimeType)) continue;
            isAnyExpired = true;
            if (mod is not BuffBehavior) globalCardModifiers.Remove(mod);
        }
        SaveGlobalCardModifiers();
        if (isAnyExpired && refresh) RefreshCardMods(false);
    }

    public void OnActivedCard() => CheckStackGlobal(StatModLifeTimeType.UseTime, refresh: true);

    public virtual void CheckCardModDirtyState()
    {
        bool isDirty = false;
        foreach (var mod in globalCardModifiers) isDirty |= mod.IsDirty;
        if (isDirty) RefreshCardMods(false);
    }

    public void ApplyCardMod(ref CardExecutingInfo info, CardBehaviorData dataOwner)
    {
        foreach (var mod in globalCardModifiers) mod.Apply(ref info, dataOwner, this, DeckIndex.InHand);
    }

    public virtual void RefreshCardMods(bool isDirty) { }

    public virtual void UpdateCardMods() { }

    public virtual void PlayedCard(CardBehaviorData card, bool isAuto, bool isDiscarded) { }

    public virtual void AddCardPlayCounter(CardBehaviorData card)
    {
        AddCounter(UnitCounterType.CardPlayed, CardBehaviorModifier.PlayedKey(card.id), 1);
        CardPlayedInTurn++;
        // Cards that copy the last card are not stored, because two of them would copy each other endlessly.
        if (!card.record!.executerData.Exists(IsCopyingLastCard)) SetFixedCounter(CombatConfig.LAST_CARD_PLAYED_KEY, card.ToData());
        foreach (var type in card.CardType) AddCounter(UnitCounterType.CardPlayedByCardType, (int)type, 1);
    }

    public void OnSwappedDiscardPileToDrawPile()
    {
        ReshuffleTime++;
        TriggerPassiveCondition(PassiveConditionType.ReshuffledFromDiscardPile, default, (float)ReshuffleTime);
    }

    public List<CardBehaviorData>? GetHand() => drawManager.GetHand();

    public CardBehaviorData? GetOldestCardInHand(IExecuteSource? source) => source is null ? null : drawManager.GetOldestCard(source);

    public void DrawByCondition(Func<CardBehaviorData, bool> condition) => drawManager.DrawByCondition(condition);

    public void MultiplyModifierStackForAllCard(DeckIndex deckIndex, CardType cardType, int id, float mul) =>
        drawManager.OnMultiplyModifierStackForAllCard(deckIndex, cardType, id, mul);

    public void MultiplyModifierStackForRandomCard(DeckIndex deckIndex, CardType cardType, int id, float mul, int amount) =>
        drawManager.OnMultiplyModifierStackForRandomCard(deckIndex, cardType, id, mul, amount);

    public void CloningCard(int index) => drawManager.CloningCard(index);

    [UnusedByGame]
    public void CloneCardToDiscardPile(CardBehaviorData card) => drawManager.CloningCardToDiscardPile(card);

    public void OnSwapDeckIndex(int IDx, DeckIndex from, DeckIndex to) => drawManager.OnSwapHand(IDx, from, to);

    public int GetDrawTime() => drawManager.GetDrawTime();

    public virtual void ExecuteCardById(ICardContainer card, List<CardBehaviorData> consumedCard, bool isAuto, bool isTriggerCondition) { }

    public virtual void ExecuteCardById(Int2 id) { }

    public virtual void ExecuteCardByIndex(int index) { }

    public virtual void ExecuteCardByEffect(CardEffect effect, Action? callback) { }

    public virtual void CheckFivePieceSet() { }

    public virtual void OnDraw(int time, Action? callback) { }

    public virtual void DrawByType(int t, CardType cardType) { }

    [UnusedByGame]
    public virtual void DrawThenDiscard(int t) { }

    public virtual void DrawThenDiscard(int t, CardType cardType) { }

    public virtual void TryDrawFromPool(Action? onSuccess, Action? onFail) { }

    public virtual List<CardBehaviorData>? GetPreviewDraw(int time) => null;

    public virtual void OnRandomAddCardByCondition(int time, Func<ConfigCardDataRecord, bool> condition, Action? callback) { }

    public virtual void OnAddRandomCardToDrawPipe(int time, Func<ConfigCardDataRecord, bool> condition) { }

    /// <summary>A unit without a hand only returns the card that would be created.</summary>
    public virtual CardBehaviorData? AddCardById(Int2 id, bool isFromPool, Action? callback) => new(id, this, DeckIndex.InHand);

    public virtual void AddCard(CardBehaviorData card) { }

    public virtual void AddCardToDrawPile(Int2 id, int num, Vector2 position, Action? callback) { }

    public virtual void TransformCard(CardBehaviorData? from, CardBehaviorData to) { }

    public virtual int DiscardAllHand() => 0;

    public virtual void DiscardRandom() { }

    public virtual int BurnHand() => CardNumber - 1;

    public virtual void CheckFleetingCard() { }

    [UnusedByGame]
    public virtual void SetDoubleActiveActiveWhenDraw() { }

    [UnusedByGame]
    public virtual void RemoveDoubleActiveActiveWhenDraw() { }

    [UnusedByGame]
    public virtual (int Index, bool IsAtEdge) GetHighestCostCardInHand() => (-1, false);

    [UnusedByGame]
    public virtual Int2 GetHighestCostCardInDrawPile() => Int2.Zero;

    [UnusedByGame]
    public virtual List<CardBehaviorData>? GetCardDataByCardType(CardType type) => null;

    public virtual int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) => 0;

    public virtual int GetColorInHand() => 0;

    public virtual int GetColorInDeck() => 0;

    public virtual int CardCount(Int2 id) => 1;

    static bool IsCopyingLastCard(ExecuterTargetData step) =>
        ConfigController.ConfigExecuter.GetRecordByKeySearch(step.id)?.executerType == ExecuterType.CloneLastCard;

    void LoadGlobalCardModifiers()
    {
        globalCardModifiers = [];
        foreach (var saved in Ledger.GlobalCardModifiers)
        {
            if (ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(saved.id) is { } record)
                globalCardModifiers.Add(new CardBehaviorModifier(record, saved.currentStack));
        }
    }

    void SaveGlobalCardModifiers() => Ledger.GlobalCardModifiers = [.. globalCardModifiers.OfType<CardBehaviorModifier>().Select(static mod => mod.ToData())];

    void Block<T>(List<T> blocked, T kind)
    {
        if (!blocked.Contains(kind)) blocked.Add(kind);
        RefreshCardMods(false);
    }

    bool Unblock<T>(List<T> blocked, T kind)
    {
        if (!blocked.Remove(kind)) return false;
        RefreshCardMods(false);
        return true;
    }
}
