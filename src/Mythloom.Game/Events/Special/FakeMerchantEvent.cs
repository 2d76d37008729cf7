/*
 * Runs a shop whose goods are swapped on purchase: the record keeps the chosen card's id and
 * price, while the deck receives the petrified card. OnEnter opens the shop view with this object
 * as its manager, OnBuyCard books a purchase, and OnLeave updates the visit counter and returns
 * control to the parent. The methods share their state through the saved record, which is read
 * anew each time and written back after a change.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Events;

/// <summary>One visit to the false merchant, who sells rare cards but delivers petrified ones. There are no other goods and no services.</summary>
public sealed class FakeMerchantEvent(SpecialEventActionHandler parent, EncounterFakeMerchantActionSO encounter) : IMerchantShopManager
{
    /// <summary>The id of the character who is shown.</summary>
    public const int Figure = 802;

    const int Cards = 6;

    public static FakeMerchantEventData Record => DataAPIController.GetData<FakeMerchantEventData>(DataPath.FAKE_MERCHANT_DATA);

    public bool IsFree => false;

    public void OnEnter() => IngameViewUIManager.instance.OnSwitchView(new MerchantShopParam(this, new()
    {
        lsCard = RewardController.instance!.GetCardRewardsByCardRarity(Cards, [CardRarity.Epic, CardRarity.Legendary])
            .ConvertAll(id => new MerchantShopCardData { idCard = id }),
        isRemovedCard = true,
        isAttachGem = true,
        canRerollCard = false,
        canRerollConsume = false,
    }));

    public void OnBuyCard(MerchantEventData data, ConfigCardDataRecord card, Vector2 position)
    {
        var record = Record;
        record.coinSpent += card.price;
        record.cardBought.Add(card.id);
        DataAPIController.SetData(record, DataPath.FAKE_MERCHANT_DATA);
        DataAdventureAPI.AddCardToAdventureDeck(new(ConfigCardData.PetrifiedID));
        IRunView.Current.FlyCardFrom(position, new(ConfigCardData.PetrifiedID));
    }

    public void OnLeave(MerchantEventData data)
    {
        // Looks at the cards of this visit's shop, not at the ids in the saved record.
        var (record, isBuy) = (Record, data.lsCard.Exists(card => card.isBought));
        // Counts visits in a row without a purchase: 2 becomes 3 on walking away and 0 after
        // buying.
        record.passTime = isBuy ? 0 : record.passTime + 1;
        DataAPIController.SetData(record, DataPath.FAKE_MERCHANT_DATA);
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView,
            () => EventDialogueProvider.ShowProviderNonSave(isBuy ? encounter.dialogue : null, () => parent.OnFinishFakeMerchant(isBuy, encounter)));
    }
}
