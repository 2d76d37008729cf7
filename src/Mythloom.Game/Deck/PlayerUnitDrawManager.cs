using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Deck;

/// <summary>
/// The player's cards in one battle, and all that can happen to them. Piles and hand change at once; what the player should see is
/// written down as hand jobs, which the hand plays in their order.
/// </summary>
public sealed partial class PlayerUnitDrawManager : UnitDrawManager
{
    /// <summary>From so many hydro charges on, a card goes back to the draw pile when others are discarded.</summary>
    const int HydroReturn = 10;

    readonly PlayerDeckDataManager _deckDataManager;
    bool _isDoubleActiveWhenDraw;
    int _doubleActiveID = 1;

    public PlayerUnitDrawManager(IUnit parent, float baseDraw) : base(parent)
    {
        drawStats = new(baseDraw);
        _deckDataManager = new(parent);
    }

    public override int CardNumber => _deckDataManager.CardNumber;

    /// <summary>Reads the piles and the hand from the saved battle.</summary>
    public void Initialize()
    {
        _deckDataManager.Initialize();
        parent.OnHPChanged += TellHand;
    }

    public void Save() => _deckDataManager.Save();

    public void SetDrawSeed(int seed, bool isSave) => _deckDataManager.SetSeed(seed, isSave);

    public override int GetDrawTime() => (int)drawStats!.Value;

    public override int GetDrawTime(int drawTime) => (int)CharacterStat.CalculateFinalValue(drawTime, [.. drawStats!.StatModifiers]);

    public override void AddInitDrawModifier(StatModifier mod)
    {
        if (IsDrawBlock(mod)) SetAllowToDraw(false);
        drawStats!.AddModifier(mod);
    }

    public override void RemoveInitDrawModifier(string key)
    {
        drawStats!.RemoveModifiersFromKey(key, out var mod);
        if (mod is not null && IsDrawBlock(mod)) SetAllowToDraw(true);
    }

    /// <summary>Runs the draw at once unless drawing is locked, and answers whether it may.</summary>
    public bool TryDrawFromPool(Action? onSuccess = null)
    {
        if (IsAllowToDraw) onSuccess?.Invoke();
        return IsAllowToDraw;
    }

    /// <summary>While it is set, a card that acts because it was drawn acts once more.</summary>
    public override void SetDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = true;

    public override void RemoveDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = false;

    /// <summary>A new name for a card that acts without being in the hand.</summary>
    public int GetCardInVisualID() => _doubleActiveID++;

    public override List<CardBehaviorData> GetHand() => _deckDataManager.GetHand();

    public override CardBehaviorData? HandAt(int index) => _deckDataManager.GetHandAt(index);

    public override bool IsValidCard(CardBehaviorData card) => _deckDataManager.IsValidCardInHand(card);

    public int TryGetIndex(CardBehaviorData card) => _deckDataManager.TryGetInHand(card);

    public CardBehaviorData? RemoveAtHand(int index) => _deckDataManager.RemoveAtHand(index);

    /// <summary>The place that this very card had, or -1.</summary>
    public int RemoveRef(CardBehaviorData card) => _deckDataManager.RemoveHandRef(card);

    public void InsertCard(ICardContainer card, int index, CardBehaviorData cardData) => card.SetIndex(_deckDataManager.InsertHand(cardData, index));

    /// <summary>Into the hand, unseen and unheard.</summary>
    public void DirectAdd(CardBehaviorData card) => _deckDataManager.AddHand(card);

    public void AddCardToDrawPile(CardBehaviorData card) => _deckDataManager.AddDrawPile(card);

    public void AddCardToDiscardPile(CardBehaviorData card)
    {
        Trigger(PassiveConditionType.MoveToDiscardPile, card);
        _deckDataManager.AddDiscardPile(card);
    }

    /// <summary>Takes the card out of the hand; the caller plays it. (-1, null) when there is none.</summary>
    public (int Index, CardBehaviorData? Card) ExecuteCardById(Int2 id) => _deckDataManager.ExecuteCardById(id);

    public override int GetColorInHand() => _deckDataManager.GetColorInHand();

    public override int GetColorInDeck() => _deckDataManager.ColorInDeck;

    public override CardBehaviorData? GetOldestCard(IExecuteSource? source) => _deckDataManager.GetOldestCard(source);

    public override (int Index, bool IsAtEdge) GetHighestCostCardInHand() => _deckDataManager.GetHighestCostCardInHand();

    public override List<CardBehaviorData> GetCardDataByCardType(CardType type) => _deckDataManager.GetCardDataByCardType(type);

    public int GetDiscardableCard() => _deckDataManager.GetDiscardableCard();

    public int GetUnqueDiscardableCard() => _deckDataManager.GetUnqueDiscardableCard();

    public int GetCardNumberByCardType(CardType type, DeckIndex deckIndex) => _deckDataManager.GetCardByCardType(type, deckIndex);

    public int CardCount(Int2 id) => _deckDataManager.CardCount(id);

    public override bool AnyCardCardIn(DeckIndex pile, Func<CardBehaviorData, bool> condition) => _deckDataManager.AnyCardCardInHand(pile, condition);

    public override CardBehaviorData? RevealTopCard() => _deckDataManager.OnLookAtWhatWillBeDrawn();

    public override bool IsHaveAnyCardLeft() => _deckDataManager.IsAllowToDraw();

    public override int GetDeckKeywordCount(CardEffect keyword) => _deckDataManager.GetKeywordCount(keyword);

    public string HandInfo() => _deckDataManager.GetHandInfo();

    public void ModifyCard(ICardContainer card)
    {
    }

    public void ModifyHand(DiscardParam param)
    {
    }

    /// <summary>Puts one of every card that is neither a curse nor an enemy's into the forced draws.</summary>
    public void AddManyIntoQueue()
    {
        const int firstCurse = 6000;
        _deckDataManager.AddManyIntoQueue(ConfigController.ConfigCardData.Records.Where(static card => card.id.x < firstCurse)
            .Select(card => new CardBehaviorData(card, parent, DeckIndex.InDrawPipe)));
    }

    /// <summary>For the quests, whether or not anybody saw the cards burn.</summary>
    public void CountBurned(int count)
    {
        if (count > 0) QuestnAchievementController.instance.Add(TaskType.BurnCard, count, true);
    }

    public void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) =>
        CombatController.instance.AddHandExecuteJob(type, args, callback);

    /// <summary>Appends as well: hand jobs are never put ahead of others.</summary>
    public void InsertHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => AddHandExecuteJob(type, callback, args);

    /// <summary>Shown now, ahead of everything that waits to be shown.</summary>
    static void PlayAtOnce(HandExecutingJobType type, params object?[] args) =>
        CombatController.instance.ForceExecuteDeckJob(new HandLogData(type, args, null), null);

    static void EndBlock(Action? callback = null) => CombatController.instance.BlockJob(callback);

    static bool IsDrawBlock(StatModifier mod) => mod.Type == StatModType.FinalMultiplier && mod.Value == 0;

    void SetAllowToDraw(bool isAllowed)
    {
        IsAllowToDraw = isAllowed;
        parent.AddLog(ExecutingJobType.SetDrawPileState, parent, isAllowed);
    }

    void Trigger(PassiveConditionType type, CardBehaviorData card) => parent.TriggerPassiveCondition(type, default, card);

    /// <summary>Counts discarded cards and tells those that wait for it.</summary>
    void CountDiscarded(int count)
    {
        parent.AddCounter(UnitCounterType.CardDiscarded, 0, count);
        parent.TriggerPassiveCondition(PassiveConditionType.CardDiscarded, default, (float)count);
    }

    /// <summary>Some cards are paid in another way when health is low.</summary>
    void TellHand(float old, float current)
    {
        for (int i = 0; i < CardNumber; i++) HandAt(i)?.OnHPChanged(old, current);
    }
}
