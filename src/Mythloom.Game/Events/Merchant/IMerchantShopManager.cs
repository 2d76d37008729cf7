using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>
/// The merchant behind a <see cref="MerchantShop"/>, who hands over what was bought. The default methods are those of the normal merchant. Positions
/// are those of the goods on the screen.
/// </summary>
public interface IMerchantShopManager
{
    /// <summary>Everything is free.</summary>
    bool IsFree { get; }

    void OnBuyCard(MerchantEventData data, ConfigCardDataRecord card, Vector2 position)
    {
        CardRewards.Add(new(card.id));
        IRunView.Current.FlyCardFrom(position, new(card.id));
        QuestnAchievementController.instance.Add(TaskType.BuyArcanumCard, 1, true);
    }

    void OnBuyGem(MerchantEventData data, ConfigCardModifierGemRecord gem, Vector2 position) =>
        TreasureContainer.ClaimConsumableItem(position, PlayerConsumableItem.AttachmentGem(gem.id, 1));

    void OnBuyUsableItem(MerchantEventData data, UsableConsumableItemType type, int amount, Vector2 position)
    {
        TreasureContainer.ClaimConsumableItem(position, new(ConsumableItemType.UsableConsumableItem, (int)type, amount));
        WorldInformation.SaveIfDirty();
    }

    void OnUseCardRemoveService(MerchantEventData data, MerchantShop shop) => IngameUIController.instance.ShowRemoveCard(shop);

    void OnUseAttachGemService(MerchantEventData data, MerchantShop shop) =>
        IngameUIController.instance.ShowCardModifyGem(GemService.CardsForOwnedGems(), BlackSmithData.OneTimeAttach(), shop, isShowGemValue: true);

    /// <summary>Closes the shop's view and continues.</summary>
    void OnLeave(MerchantEventData data);

    /// <summary>Refills one part of the offer, which is possible once per visit.</summary>
    void Reroll(MerchantEventData data, RerollType type)
    {
        if (type == RerollType.Card) (data.lsCard, data.canRerollCard) = (MerchantStock.Cards(), false);
        else (data.lsAttachmentGem, data.canRerollConsume) = (MerchantStock.Goods(), false);
    }

    void OnRemovedCard() => QuestnAchievementController.instance.Add(TaskType.UseMerchantService, 1, true);

    void OnAttachedGem() => QuestnAchievementController.instance.Add(TaskType.UseMerchantService, 1, true);

    /// <summary>Called when the offer has changed. Merchants that can be resumed after a restart save it.</summary>
    void SaveData() { }
}
