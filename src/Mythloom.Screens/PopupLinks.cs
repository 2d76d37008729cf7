using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.TradeHall;

namespace Mythloom.Screens;

/// <summary>Opens the popups to which the links of quests refer.</summary>
static class PopupLinks
{
    public static void Join()
    {
        var links = PopupController.GoToActions;
        foreach (var popup in (PopupIndex[])[PopupIndex.WatchAdsPopup, PopupIndex.MysteriousMerchantPopup, PopupIndex.ExchangeStaminaPopup])
            links[popup] = () => PopupController.instance.ShowPopup(popup);
        links[PopupIndex.FeatherSupplyPopup] = static () => FeatherSupplyPopup.Open();
        links[PopupIndex.SelectGameModePopup] = static () => ShowAtHome(PopupIndex.SelectGameModePopup);
        links[PopupIndex.AchievementPopup] = static () =>
        {
            if (FeatureUnlockAPI.IS_UNLOCK_ACHIEVEMENT) ShowAtHome(PopupIndex.AchievementPopup);
        };
        links[PopupIndex.DailyQuestPopup] = static () =>
        {
            if (GotoViewUltility.CheckIfBeAbleToGoToDailyQuest()) ViewController.instance.OnSwitchView(ViewIndex.DailyQuestView);
        };
        GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.OPEN_POPUP, static list => PopupController.instance.HandleGoToPopup(list),
            typeof(PopupController));
    }

    static void ShowAtHome(PopupIndex popup) => ViewController.instance.OnSwitchView(ViewIndex.HomeView, () => PopupController.instance.ShowPopup(popup));
}
