using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>
/// The hero's cards in a forecast. Which cards will be drawn or given up is not known, only how many. What depends on it is not foretold.
/// </summary>
sealed class PredictHeroDrawManager : PredictUnitDrawManager
{
    readonly PredictPile _hand, _drawPile, _discardPile;

    /// <summary>Known cards that may be among those drawn since the forecast began.</summary>
    readonly List<CardBehaviorData> _maybeDrawn = [];

    /// <summary>For each card of the hand that has changed since the forecast began, the copy that has taken its place.</summary>
    readonly Dictionary<CardBehaviorData, CardBehaviorData> _changed = [];

    bool _isDoubleActiveWhenDraw;

    /// <summary>Whether chance has changed some cards in hand.</summary>
    bool _isHandOpen;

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

    int Room => Math.Max(PlayerDeckDataManager.MAX_CARD_IN_HAND - _hand.Count, 0);

    /// <summary>Stands for all cards that are not known. Effects may change it, but nothing depends on it.</summary>
    CardBehaviorData Unknown => field ??= new(ConfigController.ConfigCardData.Records[0], null, DeckIndex.InDrawPipe) { IsUnknown = true };

    bool IsAllowToReshuffle => Unit.GetStackBuff(StringUtility.ToBuffKey(BuffBehavior.DISRUPTOR_BUFF_ID)) < 1;

    /// <summary>The known cards. They belong to the real hand and must not be changed.</summary>
    public override List<CardBehaviorData> GetHand() => [.. _hand.Known];

    public override void SetDirtyForHand()
    {
    }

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

    public override int GetColorInHand() => PlayerDeckDataManager.CountColours(_hand.Known.Select(static card => card.id));

    public override bool IsHaveAnyCardLeft() => _drawPile.Count > 0 || _discardPile.Count > 0 && IsAllowToReshuffle;

    public override void SetDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = true;

    public override void RemoveDoubleActiveActiveWhenDraw() => _isDoubleActiveWhenDraw = false;

    public override bool AnyCardCardIn(DeckIndex pile, Func<CardBehaviorData, bool> condition) => PileAt(pile).Known.Exists(card => condition(card));

    /// <summary>The number of cards of a type that are certainly there.</summary>
    public int Count(CardType type, DeckIndex deckIndex) => PileAt(deckIndex).CountOf(type);

    /// <summary>Removes a card and returns the index it had. If the card has changed since the forecast began, it is replaced by what it has become.</summary>
    public int Remove(ref CardBehaviorData card)
    {
        card = Latest(card);
        int index = _hand.Known.IndexOf(card);
        if (index >= 0) _hand.Known.RemoveAt(index);
        return index;
    }

    /// <summary>Puts a card that has run into its pile, unless it is consumed.</summary>
    public void PutAway(CardBehaviorData card, bool isReturning = false)
    {
        if (card.CardConsumeType == CardConsumeType.Normal && !card.IsEcho) AddToPile(card, isReturning);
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
            if (effect != CardEffect.All && !Latest(card).CardEffects.Contains(effect) || Remove(ref card) < 0) continue;
            if (_isHandOpen || _hand.IsAnyKnownMissing) Forecast.LeaveOpen();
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

    public void RemoveFleeting(IEnumerable<CardBehaviorData> held)
    {
        foreach (var original in held.Where(card => Latest(card).CardEffects.Contains(CardEffect.Fleeting)).ToArray())
        {
            var card = original;
            Remove(ref card);
        }
        _isNumberOpen = IsMaybeDrawn(CardEffect.Fleeting);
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

    public void DrawByType(int count, CardType type)
    {
        for (count = TakeFromPile(Math.Min(count, Room), type); count > 0; count--) Receive();
    }

    public override void DrawByCondition(Func<CardBehaviorData, bool> condition)
    {
        if (_drawPile.Count == 0) Reshuffle();
        if (!AnyCardCardIn(DeckIndex.InDrawPipe, condition) || TakeFromPile(1) == 0 || Room == 0) return;
        Receive();
        Trigger(PassiveConditionType.CardDrawn);
    }

    public override void OnBlindDrawButNotWithId(int amount, int idx) => DrawByType(amount, CardType.All);

    /// <summary>The player picks one of the cards. The others are drawn next.</summary>
    public override void LookThenDraw(int time)
    {
        if (time <= 0 || Room == 0 || TakeFromPile(time) is not (> 0 and var offered)) return;
        _drawPile.AddOthers(offered - 1);
        TakePicked();
    }

    public override void LookThenDraw(List<CardBehaviorData> pool)
    {
        if (pool.Count == 0 || Room == 0) return;
        _maybeDrawn.AddRange(pool);
        TakePicked();
    }

    public override void LookThenAddMultiple(int amount, List<CardBehaviorData> pool) => AddUnknown(amount, pool);

    public override void ChooseToActive(List<CardBehaviorData> pool) => Forecast.LeaveOpen();

    public override void DrawThenExecute(int time, Func<ConfigCardDataRecord, bool> condition) => Forecast.LeaveOpen();

    public override void DrawAndExecuteUntil(int max, Func<CardBehaviorData, bool> until) => Forecast.LeaveOpen();

    public void DrawThenDiscard(int count, CardType type)
    {
        NoticeCardsThatAct(_drawPile, CardEffect.ActiveWhenDiscard, type);
        count = Math.Min(count, _drawPile.CountOf(type));
        _drawPile.AddOthers(-count);
        for (int i = 0; i < count; i++) Trigger(PassiveConditionType.PreProcessCardAdding);
        CountDiscarded(count);
        DiscardUnknown(count);
        Unit.PostExecute();
    }

    public CardBehaviorData? AddCardById(Int2 id, bool isFromPool)
    {
        CardBehaviorData card = new(id, Unit, DeckIndex.InHand);
        if (isFromPool) _drawPile.AddOthers(-1);
        return TryAdd(card, isFromPool ? PassiveConditionType.CardDrawn : PassiveConditionType.CardAdded) ? card : null;
    }

    /// <summary>Counts as added even if the hand is full.</summary>
    public override void AddCardByData(CardBehaviorData card, Action? callback = null)
    {
        if (!TryAdd(card, PassiveConditionType.CardAdded)) Trigger(PassiveConditionType.CardAdded);
    }

    public override void AddCardByData(Int2 id, int count, Action? callback = null)
    {
        for (; count > 0 && Room > 0; count--) AddCardById(id, isFromPool: false);
    }

    /// <summary>Chance has chosen the card among those of its colour.</summary>
    public override void AddCardByData(ConfigCardDataRecord cf) =>
        AddUnknown(1, WithKeywords(ConfigController.ConfigCardData.Records.Where(card => card.id.x / 1000 == cf.id.x / 1000)));

    public override void OnRandomAddByCardType(int time, CardType type) =>
        AddUnknown(time, WithKeywords(ConfigController.ConfigCardData.GetCardByCardType(type)));

    public void OnRandomAddByCondition(int time, Func<ConfigCardDataRecord, bool> condition) =>
        AddUnknown(time, WithKeywords(ConfigController.ConfigCardData.GetDrawableRecords(condition, false)));

    /// <summary>Adds new cards that are not known yet.</summary>
    /// <param name="possible">Those that they can be. Only cards with keywords matter.</param>
    void AddUnknown(int count, List<CardBehaviorData> possible)
    {
        if (count > 0 && Room > 0)
        {
            NoticeCardsThatAct(possible, CardEffect.ActiveWhenDraw);
            NoticeCardsThatAct(possible, CardEffect.BurnWhenDrawThenDraw);
            _maybeDrawn.AddRange(possible);
        }
        for (; count > 0 && Room > 0; count--)
        {
            Trigger(PassiveConditionType.PreProcessCardAdding);
            Trigger(PassiveConditionType.CardAdded);
            _hand.AddOthers(1);
            Show();
        }
        Unit.PostExecute();
    }

    public override void OnAddModifierToAllCard(DeckIndex pile, CardType type, int id, int stack, int repeat)
    {
        if (pile == DeckIndex.InHand) AddModifier(id, stack * repeat, OfType(type));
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

    /// <summary>If it is not certain which card is there, returns one that stands for it.</summary>
    public override CardBehaviorData? HandAt(int index) => index < 0 || index >= CardNumber ? null : _hand.IsCertain ? _hand.Known[index] : Unknown;

    public override void CloningCard(int index)
    {
        if (Room == 0 || HandAt(index) is not { } card) return;
        if (_hand.IsCertain)
        {
            _hand.Known.Insert(index + 1, card.Clone());
            return;
        }
        _maybeDrawn.AddRange(_hand.Known);
        _hand.AddOthers(1);
    }

    public override void DuplicatePile(DeckIndex pile)
    {
        if (pile != DeckIndex.InHand) PileAt(pile).Duplicate();
    }

    public void AddToDrawPile(Int2 id, int count)
    {
        for (; count > 0; count--) _drawPile.Known.Add(new(id, Unit, DeckIndex.InDrawPipe));
    }

    public void AddRandomToDrawPile(int count, Func<ConfigCardDataRecord, bool> condition)
    {
        _drawPile.AddOthers(count);
        _drawPile.Possible.AddRange(WithKeywords(ConfigController.ConfigCardData.GetDrawableRecords(condition, true)));
    }

    public override void AddCardToDrawPile(CardBehaviorData[] cards, int each) => _drawPile.AddOthers(cards.Length * each);

    public override void OnSwapHand(int IDx, DeckIndex from, DeckIndex to)
    {
        if (to == DeckIndex.InHand) return;
        var moved = PileAt(from).Known.FindAll(card => card.id.x == IDx);
        PileAt(from).Known.RemoveAll(moved.Contains);
        PileAt(to).Known.AddRange(moved);
    }

    public override void AddCardToDiscardPile(CardBehaviorData[] cards, int each)
    {
        for (int i = 0; i < cards.Length * each; i++) Trigger(PassiveConditionType.MoveToDiscardPile);
        _discardPile.AddOthers(cards.Length * each);
    }

    public override void CloningCardToDiscardPile(CardBehaviorData card) => AddCardToDiscardPile([card], 1);

    public override void TransformAllCard(int from, int to)
    {
        void Transform(CardBehaviorData card) => card.Transform(DrawDataManager.SameVariant(card.id, to));

        Change(_hand.Known.FindAll(card => card.id.x == from), Transform);
        foreach (var pile in (PredictPile[])[_drawPile, _discardPile])
        {
            var changed = Clones(pile.Known.FindAll(card => card.id.x == from));
            pile.Known.RemoveAll(card => card.id.x == from);
            changed.ForEach(Transform);
            pile.Known.AddRange(changed);
        }
    }

    /// <summary>Chance decides what the cards become.</summary>
    public override void TransformAllCard(Func<CardBehaviorData, bool> condition, Func<ConfigCardDataRecord> transform)
    {
        int changed = _hand.Known.RemoveAll(card => condition(card));
        _hand.AddOthers(changed);
        if (changed > 0) Forecast.LeaveOpen();
    }

    public override List<CardBehaviorData> GetCardDataByCardType(CardType type) => Clones(_hand.Known.FindAll(card => card.CardType.Contains(type)));

    public override List<CardBehaviorData> RemoveHand()
    {
        List<CardBehaviorData> cards = [.. Clones(_hand.Known), .. Unknowns(CardNumber - _hand.Known.Count)];
        _hand.Clear();
        return cards;
    }

    public override int MoveAllCardToDrawPile()
    {
        int moved = CardNumber;
        _hand.MoveTo(_drawPile);
        return moved;
    }

    public override void SwapWholePile()
    {
        PredictPile between = new([]);
        _drawPile.MoveTo(between);
        _discardPile.MoveTo(_drawPile);
        between.MoveTo(_discardPile);
    }

    public override int DiscardByID(int id, int amount) => Discard(_hand.Known.FindAll(card => card.id.x == id && DeckHandDataManager.IsDiscardable(card)), 0);

    public int DiscardAllHand() => Discard(_hand.Known.FindAll(DeckHandDataManager.IsDiscardable), CardNumber - _hand.Known.Count);

    public void DiscardRandom()
    {
        if (_hand.Known.Count(DeckHandDataManager.IsDiscardable) + CardNumber - _hand.Known.Count < 1) return;
        NoticeCardsThatAct(_hand, CardEffect.ActiveWhenDiscard);
        Discard([], 1);
    }

    public int BurnHand()
    {
        int burnt = CardNumber;
        if (burnt > _hand.Known.Count) NoticeDrawn(CardEffect.ExecuteThenBurn);
        var acting = _hand.Known.FindAll(static card => card.CardEffects.Contains(CardEffect.ExecuteThenBurn));
        _hand.Clear();
        foreach (var card in acting) Activate(card, isDrawn: false);
        TriggerBurn(burnt);
        return burnt;
    }

    /// <summary>Takes the cards from the hand that the player has to select to play another one. Returns what stands for them.</summary>
    public List<CardBehaviorData> GiveUp(int count, ModifyHandType type)
    {
        count = Math.Min(count, CardNumber);
        // Only if all must be given, it is known which.
        List<CardBehaviorData> known = count == CardNumber && _hand.IsCertain ? GetHand() : [];
        switch (type)
        {
            case ModifyHandType.ConsumeDiscard or ModifyHandType.BurnToActivate:
                NoticeCardsThatAct(_hand, type == ModifyHandType.BurnToActivate ? null : CardEffect.ExecuteThenBurn);
                _hand.AddOthers(-count);
                TriggerBurn(count);
                break;
            case ModifyHandType.SelectCardThenReturn:
                _hand.AddOthers(-count);
                break;
            case ModifyHandType.SwapCardTypeInDrawPile:
                _hand.AddOthers(-count);
                _drawPile.AddOthers(count);
                break;
            default:
                if (known.Count == 0) NoticeCardsThatAct(_hand, CardEffect.ActiveWhenDiscard);
                Discard(known, count - known.Count);
                break;
        }
        return known.Count > 0 ? Clones(known) : Unknowns(count);
    }

    List<CardBehaviorData> WithKeywords(IEnumerable<ConfigCardDataRecord> records) =>
        [.. records.Where(static card => card.cardEffects.Count > 0).Select(card => new CardBehaviorData(card, Unit, DeckIndex.InDrawPipe))];

    static List<CardBehaviorData> Clones(List<CardBehaviorData> cards) => cards.ConvertAll(static card => card.Clone());

    List<CardBehaviorData> Unknowns(int count) => [.. Enumerable.Repeat(Unknown, Math.Max(count, 0))];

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

    void CountDiscarded(int count)
    {
        Unit.AddCounter(UnitCounterType.CardDiscarded, 0, count);
        Unit.TriggerPassiveCondition(PassiveConditionType.CardDiscarded, default, (float)count);
    }

    /// <summary>Discards these cards and a number of others. Returns how many that were.</summary>
    int Discard(List<CardBehaviorData> cards, int others)
    {
        others = Math.Max(others, 0);
        CountDiscarded(cards.Count + others);
        foreach (var original in cards)
        {
            var card = original;
            if (Remove(ref card) < 0) continue;
            if (card.CardEffects.Contains(CardEffect.ActiveWhenDiscard))
            {
                Activate(card, isDrawn: false);
                PutAway(card, isReturning: true);
                continue;
            }
            Show();
            AddToPile(card, isReturning: true);
        }
        _hand.AddOthers(-others);
        DiscardUnknown(others);
        return cards.Count + others;
    }

    /// <param name="isReturning">Whether a card with enough hydro charges returns to the draw pile.</param>
    void AddToPile(CardBehaviorData card, bool isReturning)
    {
        if (isReturning && card.HydroChargeCount >= PlayerUnitDrawManager.HydroReturn)
        {
            _drawPile.Known.Add(card);
            return;
        }
        Trigger(PassiveConditionType.MoveToDiscardPile);
        _discardPile.Known.Add(card);
    }

    void DiscardUnknown(int count)
    {
        if (count > 0) NoticeDrawn(CardEffect.ActiveWhenDiscard);
        AddCardToDiscardPile([Unknown], count);
    }

    void TriggerBurn(int count) => Forecast.TriggerCondition(PassiveConditionType.ExceuteConsumeCard, default,
        new ModifyHandPassiveData(Unknowns(count), ModifyHandType.ConsumeDiscard), TargetType.Self);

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

    bool TryAdd(CardBehaviorData card, PassiveConditionType trigger)
    {
        Trigger(PassiveConditionType.PreProcessCardAdding);
        bool isActing = card.CardEffects.Contains(CardEffect.ActiveWhenDraw);
        if (isActing)
        {
            Activate(card, isDrawn: true);
            PutAway(card);
        }
        else if (Room == 0) return false;
        Trigger(trigger);
        if (!isActing) _hand.Known.Add(card);
        Show();
        Unit.PostExecute();
        return true;
    }

    /// <summary>Removes cards from the draw pile, into which the discard pile is shuffled when too few are left. Returns how many there were.</summary>
    int TakeFromPile(int count, CardType type = CardType.All)
    {
        if (_drawPile.CountOf(type) < count) Reshuffle();
        NoticeCardsThatAct(_drawPile, CardEffect.ActiveWhenDraw, type);
        NoticeCardsThatAct(_drawPile, CardEffect.BurnWhenDrawThenDraw, type);
        count = Math.Min(count, _drawPile.CountOf(type));
        if (count > 0) _maybeDrawn.AddRange(_drawPile.Known.Concat(_drawPile.Possible));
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
