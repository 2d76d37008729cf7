using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// The hero's cards in a forecast. Which cards will be drawn or given up is not known, only how many. What depends on it is not foretold.
/// </summary>
sealed partial class PredictHeroDrawManager : PredictUnitDrawManager
{
    readonly PredictPile _hand, _drawPile, _discardPile;

    /// <summary>Known cards that may be among those drawn since the forecast began.</summary>
    readonly List<CardBehaviorData> _maybeDrawn = [];

    /// <summary>What follows when the player has made the choices that were offered.</summary>
    readonly Queue<Action> _choices = [];

    bool _isDoubleActiveWhenDraw;

    /// <summary>Whether a card that was drawn may have disappeared again at the end of the turn.</summary>
    bool _isNumberOpen;

    public PredictHeroDrawManager(SimulatorUnitIngame unit, PredictionManager forecast, PlayerUnitDrawManager real) : base(unit, forecast)
    {
        _hand = new(real.GetHand());
        _drawPile = new(real.GetPile(DeckIndex.InDrawPipe));
        _discardPile = new(real.GetPile(DeckIndex.InDiscardPipe));
        drawStats = new(DataAPIController.GetData<int>(DataPath.INIT_DRAW_STAT));
    }

    public override int CardNumber
    {
        get
        {
            if (_isNumberOpen) Forecast.LeaveOpen();
            return _hand.Count;
        }
    }

    int Room
    {
        get
        {
            int room = Math.Max(PlayerDeckDataManager.MAX_CARD_IN_HAND - _hand.Count, 0);
            if (room == 0 && _isNumberOpen) Forecast.LeaveOpen();
            return room;
        }
    }

    /// <summary>Whether chance has changed some of the known cards in hand, or decided which of them have left.</summary>
    bool IsKnownHandOpen => _isHandOpen || _hand.IsAnyKnownMissing;

    /// <summary>Stands for all cards that are not known. Effects may change it, but nothing depends on it.</summary>
    CardBehaviorData Unknown => field ??= new(ConfigController.ConfigCardData.Records[0], null, DeckIndex.InDrawPipe) { IsUnknown = true };

    bool IsAllowToReshuffle => Unit.GetStackBuff(StringUtility.ToBuffKey(BuffBehavior.DISRUPTOR_BUFF_ID)) < 1;

    /// <summary>The known cards. They belong to the real hand and must not be changed.</summary>
    public override List<CardBehaviorData> GetHand() => [.. _hand.Known];

    public override void SetDirtyForHand() { }

    /// <summary>The card that has been in hand longest, if it is certain which that is.</summary>
    public override CardBehaviorData? GetOldestCard(IExecuteSource? source)
    {
        if (_hand.Known.Count == 0) return null;
        int age = _hand.Known.Max(static card => card.lifeTime);
        return OnlyOne(_hand.Known.FindAll(card => card.lifeTime == age));
    }

    public override (int Index, bool IsAtEdge) GetHighestCostCardInHand()
    {
        if (CardNumber > 0) Forecast.LeaveOpen();
        return (-1, false);
    }

    public override Int2 GetHighestCostCardInDrawPile()
    {
        if (IsHaveAnyCardLeft()) Forecast.LeaveOpen();
        return Int2.Zero;
    }

    public override int GetColorInHand()
    {
        if (!_hand.IsCertain) Forecast.LeaveOpen();
        return PlayerDeckDataManager.CountColours(_hand.Known.Select(static card => card.id));
    }

    public override bool IsHaveAnyCardLeft() => _drawPile.Count > 0 || _discardPile.Count > 0 && IsAllowToReshuffle;

    public override void SetDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = true;

    public override void RemoveDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = false;

    public override bool AnyCardCardIn(DeckIndex pile, Func<CardBehaviorData, bool> condition) => PileAt(pile).Known.Exists(card => condition(card));

    /// <summary>The number of cards of a type that are certainly there.</summary>
    public int Count(CardType type, DeckIndex deckIndex)
    {
        var pile = PileAt(deckIndex);
        if (type != CardType.All && !pile.IsCertain) Forecast.LeaveOpen();
        return pile.CountOf(type);
    }

    public override void AddThenExecute(CardBehaviorData card, bool isAuto) => Activate(card, isDrawn: true, isAuto);

    /// <summary>Runs a card that acts by itself.</summary>
    public void Activate(CardBehaviorData card, bool isDrawn, bool isAuto = true)
    {
        var copy = Unit.Copy(card);
        copy.SetAutoActive();
        Show();
        Run(copy, -1, _hand.Count + 1, copy.cardExecutingInfo.executeTime + (isDrawn && _isDoubleActiveWhenDraw ? 1 : 0), isAuto);
        Unit.PostExecute();
        Unit.CardActivedInTurn++;
    }

    /// <summary>Runs the cards in hand with a keyword, or all.</summary>
    public void ActivateHeld(CardEffect effect, IEnumerable<CardBehaviorData> held)
    {
        foreach (var original in held.ToArray())
        {
            var card = original;
            // One of the cards before it may have changed it or removed it from the hand.
            if (effect != CardEffect.All && !Latest(card).CardEffects.Contains(effect)) continue;
            if (Remove(ref card) < 0)
            {
                // It may have come back with the cards that were drawn since.
                if (_maybeDrawn.Contains(card)) Forecast.LeaveOpen();
                continue;
            }
            if (IsKnownHandOpen) Forecast.LeaveOpen();
            Activate(card, isDrawn: effect == CardEffect.ActiveWhenDraw);
            Trigger(PassiveConditionType.CardDrawn);
            PutAway(card, isReturning: true);
        }
        Unit.PostExecute();
    }

    public void ActivateHeld(CardEffect effect)
    {
        if (!_hand.IsCertain) Forecast.LeaveOpen();
        ActivateHeld(effect, _hand.Known);
    }

    public void OnDraw(int count)
    {
        if (_isNumberOpen && count > Room) Forecast.LeaveOpen();
        for (count = TakeFromPile(Math.Min(count, Room)); count > 0; count--)
        {
            Receive();
            Trigger(PassiveConditionType.CardDrawn);
        }
        Unit.PostExecute();
    }

    public void DrawByType(int count, CardType type) => Draw(count, type == CardType.All ? null : card => DrawDataManager.IsOfType(card, type));

    public override void DrawByCondition(Func<CardBehaviorData, bool> condition)
    {
        if (_drawPile.Count == 0) Reshuffle();
        if (_drawPile.CountOf(condition) == 0 || TakeFromPile(1, condition) == 0 || Room == 0) return;
        Receive();
        Trigger(PassiveConditionType.CardDrawn);
    }

    public override void OnBlindDrawButNotWithId(int amount, int idx) => Draw(amount, card => card.id.x != idx);

    /// <summary>The player picks one of the cards. The others are drawn next.</summary>
    public override void LookThenDraw(int time)
    {
        if (time <= 0 || Room == 0 || TakeFromPile(time) is not (> 0 and var offered)) return;
        _drawPile.AddOthers(offered - 1);
        _choices.Enqueue(TakePicked);
    }

    public override void LookThenDraw(List<CardBehaviorData> pool)
    {
        if (pool.Count == 0 || Room == 0) return;
        _maybeDrawn.AddRange(pool);
        _choices.Enqueue(TakePicked);
    }

    /// <summary>Called when everything has happened that the player sees before he chooses.</summary>
    public void Choose()
    {
        while (_choices.TryDequeue(out var choice)) choice();
        Unit.PostExecute();
    }

    public override void ChooseToActive(List<CardBehaviorData> pool) => Forecast.LeaveOpen();

    public override void DrawThenExecute(int time, Func<ConfigCardDataRecord, bool> condition) => Forecast.LeaveOpen();

    public override void DrawAndExecuteUntil(int max, Func<CardBehaviorData, bool> until) => Forecast.LeaveOpen();

    /// <summary>If it is not certain which card is there, returns one that stands for it.</summary>
    public override CardBehaviorData? HandAt(int index) => index < 0 || index >= CardNumber ? null : _hand.IsCertain ? _hand.Known[index] : Unknown;

    public override List<CardBehaviorData> GetCardDataByCardType(CardType type)
    {
        // Drawn cards are not known, and may be of the type too.
        if (_hand.Count > _hand.Known.Count) ChangeAtRandom();
        return Clones(_hand.Known.FindAll(card => card.CardType.Contains(type)));
    }

    static List<CardBehaviorData> Clones(List<CardBehaviorData> cards) => cards.ConvertAll(static card => card.Clone());

    List<CardBehaviorData> Unknowns(int count) => [.. Enumerable.Repeat(Unknown, Math.Max(count, 0))];

    PredictPile PileAt(DeckIndex index) => index switch
    {
        DeckIndex.InHand => _hand,
        DeckIndex.InDrawPipe => _drawPile,
        _ => _discardPile,
    };

    /// <summary>The first of these cards if all are the same.</summary>
    CardBehaviorData? OnlyOne(List<CardBehaviorData> cards)
    {
        if (cards.TrueForAll(card => card.id == cards[0].id)) return cards[0];
        Forecast.LeaveOpen();
        return null;
    }

    void Trigger(PassiveConditionType type) => Unit.TriggerPassiveCondition(type, default, Unknown);

    void Draw(int count, Func<CardBehaviorData, bool>? isMeant)
    {
        for (count = TakeFromPile(Math.Min(count, Room), isMeant); count > 0; count--) Receive();
    }

    void Receive()
    {
        Trigger(PassiveConditionType.PreProcessCardAdding);
        _hand.AddOthers(1);
        Show();
    }

    void TakePicked()
    {
        _hand.AddOthers(1);
        Trigger(PassiveConditionType.CardDrawn);
    }

    /// <summary>Removes cards from the draw pile, into which the discard pile is shuffled when too few are left. Returns how many there were.</summary>
    /// <param name="isMeant">Null for all cards.</param>
    int TakeFromPile(int count, Func<CardBehaviorData, bool>? isMeant = null)
    {
        if (_drawPile.CountOf(isMeant) < count) Reshuffle();
        List<CardBehaviorData> candidates = [.. _drawPile.Known.Concat(_drawPile.Possible).Where(card => isMeant?.Invoke(card) != false)];
        NoticeCardsThatAct(candidates, CardEffect.ActiveWhenDraw);
        NoticeCardsThatAct(candidates, CardEffect.BurnWhenDrawThenDraw);
        count = Math.Min(count, _drawPile.CountOf(isMeant));
        if (count > 0) _maybeDrawn.AddRange(candidates);
        _drawPile.AddOthers(-count);
        return count;
    }

    void Reshuffle()
    {
        if (_discardPile.Count == 0 || !IsAllowToReshuffle) return;
        Unit.OnSwappedDiscardPileToDrawPile();
        Show();
        _discardPile.MoveTo(_drawPile);
    }

    /// <summary>If one of the cards that may have been drawn acts now, the result is not certain. Effects may have given this to all of them.</summary>
    public void NoticeDrawn(CardEffect moment)
    {
        if (IsMaybeDrawn(moment)) Forecast.LeaveOpen();
    }

    bool IsMaybeDrawn(CardEffect effect) => _maybeDrawn.Append(Unknown).Any(card => card.CardEffects.Contains(effect));

    /// <summary>If one of the cards that may come or go acts then, the result is not certain.</summary>
    /// <param name="moment">Null if each card acts.</param>
    void NoticeCardsThatAct(PredictPile pile, CardEffect? moment, CardType type = CardType.All) =>
        NoticeCardsThatAct(pile.Known.Concat(pile.Possible), moment, type);

    void NoticeCardsThatAct(IEnumerable<CardBehaviorData> cards, CardEffect? moment, CardType type = CardType.All)
    {
        bool IsActing(CardBehaviorData card) => moment is null || card.CardEffects.Contains(moment.Value);
        if (cards.Any(card => IsActing(card) && DrawDataManager.IsOfType(card, type))) Forecast.LeaveOpen();
    }
}
