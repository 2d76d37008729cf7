using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>
/// Whoever stands behind the counter of a <see cref="MerchantShop"/> and hands over what has been paid for. As it stands here he is an honest
/// merchant. The positions are where the thing lay on the screen.
/// </summary>
public interface IMerchantShopManager
{
    /// <summary>He takes no money.</summary>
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

    /// <summary>Switches the shop's view away and goes on.</summary>
    void OnLeave(MerchantEventData data);

    /// <summary>Fills one shelf of the offer anew, for the last time.</summary>
    void Reroll(MerchantEventData data, RerollType type)
    {
        if (type == RerollType.Card) (data.lsCard, data.canRerollCard) = (MerchantStock.Cards(), false);
        else (data.lsAttachmentGem, data.canRerollConsume) = (MerchantStock.Goods(), false);
    }

    void OnRemovedCard() => QuestnAchievementController.instance.Add(TaskType.UseMerchantService, 1, true);

    void OnAttachedGem() => QuestnAchievementController.instance.Add(TaskType.UseMerchantService, 1, true);

    /// <summary>The offer has changed. A merchant to whom a run comes back stores it.</summary>
    void SaveData()
    {
    }
}
