using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>New cards and copies. Of random ones, only their number is known.</summary>
sealed partial class PredictHeroDrawManager
{
    public override void LookThenAddMultiple(int amount, List<CardBehaviorData> pool) =>
        _choices.Enqueue(() => AddUnknown(amount, pool));

    public CardBehaviorData? AddCardById(Int2 id, bool isFromPool)
    {
        var card = NewCard(id, DeckIndex.InHand);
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
        AddUnknown(1, WithKeywords(ConfigController.ConfigCardData.Records.Where(card => ConfigCardData.ColourOf(card.id) == ConfigCardData.ColourOf(cf.id))));

    public override void OnRandomAddByCardType(int time, CardType type) =>
        AddUnknown(time, WithKeywords(ConfigController.ConfigCardData.GetCardByCardType(type)));

    public void OnRandomAddByCondition(int time, Func<ConfigCardDataRecord, bool> condition) =>
        AddUnknown(time, WithKeywords(ConfigController.ConfigCardData.GetDrawableRecords(condition, false)));

    public override void CloningCard(int index)
    {
        if (Room == 0 || HandAt(index) is not { } card) return;
        Trigger(PassiveConditionType.PreProcessCardAdding);
        Trigger(PassiveConditionType.CardAdded);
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
        for (; count > 0; count--) _drawPile.Known.Add(NewCard(id, DeckIndex.InDrawPipe));
    }

    public void AddRandomToDrawPile(int count, Func<ConfigCardDataRecord, bool> condition)
    {
        _drawPile.AddOthers(count);
        _drawPile.Possible.AddRange(WithKeywords(ConfigController.ConfigCardData.GetDrawableRecords(condition, true)));
    }

    public override void AddCardToDrawPile(CardBehaviorData[] cards, int each) => _drawPile.AddOthers(cards.Length * each);

    public override void AddCardToDiscardPile(CardBehaviorData[] cards, int each)
    {
        for (int i = 0; i < cards.Length * each; i++) Trigger(PassiveConditionType.MoveToDiscardPile);
        _discardPile.AddOthers(cards.Length * each);
    }

    public override void CloningCardToDiscardPile(CardBehaviorData card) => AddCardToDiscardPile([card], 1);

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

    CardBehaviorData NewCard(Int2 id, DeckIndex deckIndex) => new(ConfigController.ConfigCardData.GetRecordByKeySearch(id)!, Unit, deckIndex);

    List<CardBehaviorData> WithKeywords(IEnumerable<ConfigCardDataRecord> records) =>
        [.. records.Where(static card => card.cardEffects.Count > 0).Select(card => new CardBehaviorData(card, Unit, DeckIndex.InDrawPipe))];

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
        if (!isActing)
        {
            card.OnSwapPipe(DeckIndex.InHand);
            _hand.Known.Add(card);
        }
        Show();
        Unit.PostExecute();
        return true;
    }
}
