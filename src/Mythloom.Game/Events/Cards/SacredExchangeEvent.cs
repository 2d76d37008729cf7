using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// Trades a card for one of its rarity, or for two of a lower one; a curse is traded for curses. The record holds the deal as its die, and once the
/// trade is confirmed the offered cards and the id and gems of the given one, which stays in the deck until the new cards are taken.
/// </summary>
public sealed class SacredExchangeEvent : Encounter, IRemoveCardManager, ICardRewardManager
{
    const int OneForOne = 1, OneForTwo = 2, OfferedPerCard = 2;
    const string Picking = "Picking", Curse = "Curse", Taking = "Taking";

    CardInHandData? _cardSelection;

    public override StageEventType Type => StageEventType.SacredExchange;

    public bool IsShowingExchange => _cardSelection is not null;

    public string OnFreeBtnTitle => "confirm";

    public string OnHeaderTitle => IsShowingExchange ? "card_drop" : "removal_card_tip";

    public string Hint => IsShowingExchange ? "exchange_hint" : "trade_card_hint";

    public string OnEmptyTitle => IsShowingExchange ? "deck_drop_empty" : "deck_empty";

    public int MaxCardSelect => Math.Min(Deal, Saved.luckyGodBlessingData.Count);

    /// <summary>The kind of trade, which equals the number of cards that it gives.</summary>
    static int Deal => Saved.rollingValue;

    public override void OnPerform(int index, Vector2 pos)
    {
        if (index is not (OneForOne or OneForTwo))
        {
            DialogueEventBroadcaster.ForceEndDialogue();
            return;
        }
        Store(record => record.rollingValue = index);
        CloseDialogueAndGoOn(Picking);
    }

    public List<CardInHandData> GetCardData() =>
        _cardSelection is null ? DataAdventureAPI.Deck() : LoadCardData(_cardSelection, Deal).ConvertAll(id => new CardInHandData(id));

    public ICostUIDriven GetCost(int amount) => CurrencyCost.Free;

    public void OnSelect(List<CardInHandData> cards) => _cardSelection = cards.FirstOrDefault();

    public void OnLeave()
    {
        if (IsShowingExchange)
        {
            GoOn(Picking);
            return;
        }
        Ui.HideRemoveCard();
        GoOn(Opening);
    }

    public void OnRemove(List<CardInHandData> cards)
    {
        var given = cards[0];
        var offer = Draw(LoadCardData(given, Deal), OfferedPerCard * Deal);
        string next = CardInHandData.IsCursedCard(given) ? Curse : Taking;
        Store(record =>
        {
            record.luckyGodBlessingData = offer;
            record.doubleDiceValue = given.id;
            record.arrayEventData = [.. given.gems];
        });
        ComeBackTo(next);
        Ui.HideRemoveCard();
        if (offer.Count > 0) GoOn(next);
        else End();
    }

    public bool IsSkipable() => false;

    public void OnSelected()
    {
        var record = Saved;
        var copies = DataAdventureAPI.Deck().FindAll(card => card.id == record.doubleDiceValue);
        // The card may have received a gem from an item since it was picked.
        if ((copies.Find(card => card.gems.SequenceEqual(record.arrayEventData)) ?? copies.FirstOrDefault()) is { } given)
        {
            QuestnAchievementController.instance.Add(TaskType.RemoveCardInRun, 1, true);
            if (CardInHandData.IsCursedCard(given)) DataAdventureAPI.ChangeTaskDataRun(1, TaskType.RemoveCursedCardIn1Run);
            DataAdventureAPI.RemoveCardToAdventureDeck(given);
        }
        End();
    }

    protected override void GoOn(string place)
    {
        _cardSelection = null;
        if (place == Picking) Ui.ShowRemoveCard(this);
        else if (place == Taking) OfferCards();
        else if (place == Curse) Say(place, OfferCards);
        else Say(DataAdventureAPI.Deck().Exists(CanBeTraded) ? Opening : "Empty");
    }

    static bool CanBeTraded(CardInHandData card) => LoadCardData(card, OneForOne).Count > 0 || LoadCardData(card, OneForTwo).Count > 0;

    static List<Int2> LoadCardData(CardInHandData given, int deal)
    {
        var cards = ConfigController.ConfigCardData;
        var others = cards.Records.Where(card => !card.isSubCard && card.id != given.id);
        if (CardInHandData.IsCursedCard(given)) return [.. others.Where(card => card.cardType.Contains(CardType.Cursed)).Select(card => card.id)];
        var rarity = cards.GetRecordByKeySearch(given.id)!.rarity;
        var classes = (OwnedHeroes.Find(WorldInformation.instance!.IdCharacter)?.currentEquipedClass ?? [])
            .Where(ConfigInitCardDeckRecord.IsValid).Select(ConfigInitCardDeckRecord.RootOf).ToList();
        bool isSameRarity = deal == OneForOne || rarity == CardRarity.Common;
        return [.. others.Where(card => classes.Contains(card.classId) && (isSameRarity ? card.rarity == rarity : card.rarity < rarity))
            .Select(card => card.id)];
    }

    void OfferCards()
    {
        ComeBackTo(Taking);
        Ui.ShowCardReward(Saved.luckyGodBlessingData.ConvertAll(id => new CardInHandData(id)), this);
    }
}
