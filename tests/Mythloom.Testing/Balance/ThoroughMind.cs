using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Balance;

/// <summary>Like <see cref="SensibleMind"/>, but also uses skills, replaces a poor first hand, and sets gems into the best cards that take them.</summary>
public sealed class ThoroughMind : SensibleMind
{
    public override bool TryUseSkill() => Fighter.TryUseSkill();

    public override bool KeepsFirstHand(IReadOnlyList<CardBehaviorData> cards) => SensiblePlayer.KeepsFirstHand(cards);

    public override int ChooseEvent(IReadOnlyList<CurrentStageEventSelectionData> offer)
    {
        SetGems();
        return base.ChooseEvent(offer);
    }

    public static void SetGems()
    {
        foreach (var gem in DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM))
            for (int left = gem.stack; left > 0 && BestCardFor(gem.id) is { } card; left--) GemService.SetOwnedGem(gem.id, card);
    }

    protected override void SpendTheRest(MerchantShop shop)
    {
        foreach (var gem in shop.Offer.lsAttachmentGem.FindAll(item => item is { type: ConsumableItemType.AttachmentGem, isBought: false }))
        {
            if (shop.PriceOf(gem) > Coins || BestCardFor(gem.idItem) is null) continue;
            shop.Buy(gem);
            SetGems();
        }
    }

    static CardInHandData? BestCardFor(int gem) => DataAdventureAPI.Deck()
        .Where(card => card.GetGemID() == 0 && ConfigController.ConfigCardData.GetRecordByKeySearch(card.id)!.listAvailableGem.Contains(gem))
        .MaxBy(card => CardTaste.Plain(card.id));
}
