using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Quests;

namespace Mythloom.Game.Deck;

/// <summary>
/// The player's cards in one battle and all operations on them. Piles and hand change at once; the animations are queued as hand jobs and shown in
/// order.
/// </summary>
public sealed partial class PlayerUnitDrawManager : UnitDrawManager
{
    readonly PlayerDeckDataManager _deckDataManager;
    bool _isDoubleActiveWhenDraw;
    int _doubleActiveID = 1;

    public PlayerUnitDrawManager(IUnit parent, float baseDraw) : base(parent)
    {
        drawStats = new(baseDraw);
        _deckDataManager = new(parent);
    }

    public override int CardNumber => _deckDataManager.CardNumber;

    /// <summary>Loads the piles and the hand from the saved battle.</summary>
    public void Initialize()
    {
        _deckDataManager.Initialize();
        parent.OnHPChanged += NotifyHandOfHealth;
    }

    public void Save() => _deckDataManager.Save();

    public void SetDrawSeed(int seed, bool isSave) => _deckDataManager.SetSeed(seed, isSave);

    /// <summary>Runs the draw at once unless drawing is locked. Returns whether it ran.</summary>
    public bool TryDrawFromPool(Action? onSuccess = null)
    {
        if (IsAllowToDraw) onSuccess?.Invoke();
        return IsAllowToDraw;
    }

    /// <summary>While set, cards that act when drawn run one more time.</summary>
    public override void SetDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = true;

    public override void RemoveDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = false;

    /// <summary>A new key for showing a card that acts outside the hand.</summary>
    public int GetCardInVisualID() => _doubleActiveID++;

    public override List<CardBehaviorData> GetHand() => _deckDataManager.GetHand();

    public override CardBehaviorData? HandAt(int index) => _deckDataManager.GetHandAt(index);

    public override bool IsValidCard(CardBehaviorData card) => _deckDataManager.IsValidCardInHand(card);

    public int TryGetIndex(CardBehaviorData card) => _deckDataManager.TryGetInHand(card);

    public CardBehaviorData? RemoveAtHand(int index)
    {
        var card = _deckDataManager.RemoveAtHand(index);
        if (card is not null) _leaving.Remove(card);
        return card;
    }

    /// <summary>The index that exactly this card object had, or -1.</summary>
    public int RemoveRef(CardBehaviorData card)
    {
        // If it is drawn again, it stays.
        _leaving.Remove(card);
        return _deckDataManager.RemoveHandRef(card);
    }

    public void InsertCard(ICardContainer card, int index, CardBehaviorData cardData) => card.SetIndex(_deckDataManager.InsertHand(cardData, index));

    /// <summary>Adds the card to the hand without animation or triggers.</summary>
    public void DirectAdd(CardBehaviorData card) => _deckDataManager.AddHand(card);

    public void AddCardToDrawPile(CardBehaviorData card) => _deckDataManager.AddDrawPile(card);

    public void AddCardToDiscardPile(CardBehaviorData card)
    {
        card.TryTransform();
        Trigger(PassiveConditionType.MoveToDiscardPile, card);
        _deckDataManager.AddDiscardPile(card);
    }

    /// <summary>Removes the card from the hand; the caller plays it. (-1, null) if there is none.</summary>
    public (int Index, CardBehaviorData? Card) ExecuteCardById(Int2 id) => _deckDataManager.ExecuteCardById(id);

    /// <summary>The cards of a pile, in no certain order.</summary>
    public List<CardBehaviorData> GetPile(DeckIndex deckIndex) => _deckDataManager.GetPile(deckIndex);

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

    public override CardBehaviorData? ShowTopCard()
    {
        var next = RevealTopCard();
        if (next is not null) _deckDataManager.KeepNext(next);
        return next;
    }

    public override bool IsHaveAnyCardLeft() => _deckDataManager.IsAllowToDraw();

    public override int GetDeckKeywordCount(CardEffect keyword) => _deckDataManager.GetKeywordCount(keyword);

    [UnusedByGame]
    public string HandInfo() => _deckDataManager.GetHandInfo();

    public void ModifyCard(ICardContainer card) { }

    [UnusedByGame]
    public void ModifyHand(DiscardParam param) { }

    /// <summary>Adds one of every card, except curses and cards of enemies, to the queue of cards to draw next.</summary>
    [UnusedByGame]
    public void AddManyIntoQueue() =>
        _deckDataManager.AddManyIntoQueue(ConfigController.ConfigCardData.Records.Where(static card => card.id.x < ConfigCardData.FirstCurse)
            .Select(card => new CardBehaviorData(card, parent, DeckIndex.InDrawPipe)));

    /// <summary>Reports burnt cards to the quests.</summary>
    public void CountBurned(int count)
    {
        if (count > 0) QuestnAchievementController.instance.Add(TaskType.BurnCard, count, true);
    }

    public void AddHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => AddHandExecuteJob(new(type, args, callback));

    /// <summary>Also appends to the queue: hand jobs always run in order.</summary>
    [UnusedByGame]
    public void InsertHandExecuteJob(HandExecutingJobType type, Action? callback, params object?[] args) => AddHandExecuteJob(type, callback, args);

    /// <summary>Shows the animation at once, before all queued jobs.</summary>
    static void PlayAtOnce(HandLogData change) => CombatController.instance.ForceExecuteDeckJob(change, null);

    static void AddHandExecuteJob(HandLogData change) => CombatController.instance.Jobs.AddHandExecuteJob(change);

    static void EndBlock(Action? callback = null) => CombatController.instance.BlockJob(callback);

    void Trigger(PassiveConditionType type, CardBehaviorData card) => parent.TriggerPassiveCondition(type, default, card);

    /// <summary>Counts discarded cards and triggers the passives that react to discarding.</summary>
    void CountDiscarded(int count)
    {
        parent.AddCounter(UnitCounterType.CardDiscarded, 0, count);
        parent.TriggerPassiveCondition(PassiveConditionType.CardDiscarded, default, (float)count);
    }

    /// <summary>Passes a change of Health on to the cards in hand, because some change their kind of cost when it is low.</summary>
    void NotifyHandOfHealth(float old, float current)
    {
        for (int i = 0; i < CardNumber; i++) HandAt(i)?.OnHPChanged(old, current);
    }
}
