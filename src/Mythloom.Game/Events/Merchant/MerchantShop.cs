using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>
/// The rules of one visit to a merchant, with or without a screen. Each purchase is paid, handed over and saved in one call; a refused one tells the
/// player why and changes nothing. The constructor takes the two parameters of the shop's view.
/// </summary>
public sealed class MerchantShop(IMerchantShopManager manager, MerchantEventData offer) : IRemoveCardManager, ICardModifyGemManager
{
    /// <summary>The id under which quests count coins spent at merchants.</summary>
    const int SpentAtMerchant = 1;

    bool _isLeft;

    /// <summary>Called when something was sold, a service used or a part of the offer refilled.</summary>
    public Action? Changed { get; set; }

    public MerchantEventData Offer => offer;

    public bool IsFree => manager.IsFree;

    public bool CanBuyCard => offer.lsCard.Exists(card => !card.isBought);

    /// <summary>Rises with every card that was removed during the run.</summary>
    public int RemovalPrice => Charged(GameConfig.GetRemoveCardCost(DataAPIController.GetData<int>(DataPath.CURRENT_REMOVED_CARD)).amount);

    public int AttachPrice => Charged(GameConfig.instance.GetAttachGemCost.amount);

    ICostUIDriven ICardModifyGemManager.Cost => CostOf(AttachPrice);

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    public int PriceOf(MerchantShopCardData card) => Charged(RecordOf(card).price);

    public int PriceOf(MerchantShopConsumableData item) => Charged(item.type == ConsumableItemType.AttachmentGem ? GemOf(item).price : item.price);

    /// <param name="position">The card's position on the screen.</param>
    public bool Buy(MerchantShopCardData card, Vector2 position = default)
    {
        if (_isLeft || card.isBought || !offer.lsCard.Contains(card) || !Pay(PriceOf(card))) return false;
        card.isBought = true;
        manager.OnBuyCard(offer, RecordOf(card), position);
        Store();
        return true;
    }

    /// <inheritdoc cref="Buy(MerchantShopCardData, Vector2)"/>
    public bool Buy(MerchantShopConsumableData item, Vector2 position = default)
    {
        if (_isLeft || item.isBought || item.idItem < 1 || !offer.lsAttachmentGem.Contains(item) || !HasRoomFor(item) || !Pay(PriceOf(item))) return false;
        item.isBought = true;
        if (item.type == ConsumableItemType.AttachmentGem) manager.OnBuyGem(offer, GemOf(item), position);
        else manager.OnBuyUsableItem(offer, (UsableConsumableItemType)item.idItem, item.amount, position);
        Store();
        return true;
    }

    public bool CanReroll(RerollType shelf) => shelf == RerollType.Card ? offer.canRerollCard : offer.canRerollConsume;

    public void Reroll(RerollType shelf)
    {
        if (_isLeft || !CanReroll(shelf)) return;
        AdsController.instance.RerollMerchantShop(null, (result, _) =>
        {
            if (result != AdsResultType.SUCCESS) return;
            manager.Reroll(offer, shelf);
            Store();
        });
    }

    /// <summary>Asks the player for a card. The price is paid when one was chosen.</summary>
    public void UseRemovalService()
    {
        if (!_isLeft && !offer.isRemovedCard && CanPay(RemovalPrice)) manager.OnUseCardRemoveService(offer, this);
    }

    /// <inheritdoc cref="UseRemovalService"/>
    public void UseAttachService()
    {
        if (!_isLeft && !offer.isAttachGem && CanPay(AttachPrice)) manager.OnUseAttachGemService(offer, this);
    }

    /// <summary>Removes the chosen card and takes the price.</summary>
    public bool Remove(CardInHandData card)
    {
        if (_isLeft || offer.isRemovedCard || !DataAdventureAPI.Deck().Contains(card) || !Pay(RemovalPrice)) return false;
        DataAdventureAPI.RemoveCardToAdventureDeck(card);
        DataAPIController.ChangeAmountIntData(1, DataPath.CURRENT_REMOVED_CARD, true);
        offer.isRemovedCard = true;
        manager.OnRemovedCard();
        Quests.Add(TaskType.RemoveCardInRun, 1, true);
        if (CardInHandData.IsCursedCard(card)) Quests.Add(TaskType.RemoveCursedCard, 1, true);
        Store();
        return true;
    }

    public void Leave()
    {
        if (_isLeft) return;
        _isLeft = true;
        manager.OnLeave(offer);
    }

    List<CardInHandData> IRemoveCardManager.GetCardData() => DataAdventureAPI.Deck();

    ICostUIDriven IRemoveCardManager.GetCost(int amount) => CostOf(RemovalPrice);

    void IRemoveCardManager.OnRemove(List<CardInHandData> cards)
    {
        Remove(cards[0]);
        IngameUIController.instance.HideRemoveCard();
    }

    void IRemoveCardManager.OnLeave() => IngameUIController.instance.HideRemoveCard();

    bool ICardModifyGemManager.OnAction(CardModifyGemState state, CardInHandData card, int gemId, out CardModifyGemStatus status)
    {
        ReportSpent(AttachPrice);
        if (!IsFree) CardRewards.MarkDeckChanged();
        manager.OnAttachedGem();
        GemService.SetOwnedGem(gemId, card);
        offer.isAttachGem = true;
        Store();
        status = CardModifyGemStatus.Success;
        return false;
    }

    // Nothing to do: the shop is still open behind the popup and was updated already.
    void ICardModifyGemManager.OnReturn() { }

    void ICardModifyGemManager.OnAutoReturn() { }

    static ConfigCardDataRecord RecordOf(MerchantShopCardData card) => ConfigController.ConfigCardData.GetRecordByKeySearch(card.idCard)!;

    static ConfigCardModifierGemRecord GemOf(MerchantShopConsumableData item) => ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(item.idItem)!;

    static CurrencyCost CostOf(int price) => price > 0 ? new(Item.Currency(CurrencyType.Coin, price)) : CurrencyCost.Free;

    /// <summary>Checked before buying, because what doesn't fit into the bag would be lost.</summary>
    static bool HasRoomFor(MerchantShopConsumableData item)
    {
        if (item.type == ConsumableItemType.AttachmentGem) return true;
        if (WorldInformation.HasRoomFor((UsableConsumableItemType)item.idItem, item.amount)) return true;
        FlashNoti.OnShow("bag_has_no_room");
        return false;
    }

    static bool CanPay(int price)
    {
        if (DataAdventureAPI.IsEnoughCurrencyAdventureShort(price, CurrencyType.Coin)) return true;
        FlashNoti.OnShow("not_enough_currency");
        return false;
    }

    static bool Pay(int price)
    {
        if (!CanPay(price)) return false;
        if (price > 0) DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, -price);
        ReportSpent(price);
        return true;
    }

    static void ReportSpent(int price)
    {
        if (price < 1) return;
        Quests.Add(TaskType.SpendCoinWith, price, true, SpentAtMerchant);
        Quests.Add(TaskType.SpendCoin, price, true);
    }

    int Charged(int price) => IsFree ? 0 : price;

    void Store()
    {
        manager.SaveData();
        Changed?.Invoke();
    }
}
