using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Growth;
using Mythloom.Screens.TradeHall;

namespace Mythloom.Screens;

/// <summary>Shows the messages and rewards of the services in popups and notices.</summary>
sealed class PopupPresenter : IServicePresenter
{
    public void ShowRewards(IReadOnlyList<Item> items, IReadOnlyList<GachaResultData> results, Action? onClose) =>
        Show(items.Count > 0 && items.All(static item => item.itemType == ItemType.CardCollection)
            ? new RewardPopupParam(items.Select(static card => new CardCollectionData(card)), null, onClose)
            : new RewardPopupParam([.. items], [.. results], onClose));

    public void Confirm(string contentKey, Action onConfirm) => Show(CommonPopupParam.ConfirmPopup(onConfirm, contentKey));

    public void HandleNotEnoughCurrency(Item cost)
    {
        if (cost.CompareKind(DailyGift.Feathers.Gift)) FeatherSupplyPopup.Open();
        else ShopScene.Refuse(cost.itemType switch
        {
            ItemType.CardPackCurrency => "not_enough_card_pack",
            ItemType.Currency => "not_enough_currency",
            _ => "not_enough_material",
        });
    }

    public void ShowSkillTree(SkillTreeData tree, ISkillTreeHandler handler, int skillPointAvailable, int idCharacter) =>
        Show(new SkillTreePopup.SkillTreePopupParam(idCharacter, tree, handler));

    public void ChooseSkillTree(ISelectSkillHandler handler, List<int> equippedRoots) =>
        Show(new SelectSkillToEquipPopup.Param(handler, equippedRoots));

    public void ConfirmSkillTreeReset(int cost, int pointsReturned, Action onConfirm) =>
        Show(new ResetSkillTreeCostPopup.Param(cost, pointsReturned, onConfirm));

    static void Show(IPopupParam param) => PopupController.instance.ShowPopup(param);
}
