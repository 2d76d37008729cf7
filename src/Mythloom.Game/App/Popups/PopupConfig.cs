namespace Mythloom.Game.App;

public static class PopupConfig
{
    /// <summary>The popups that are created while the game starts, in this order. The others are created when they are first shown.</summary>
    public static readonly PopupIndex[] preloadPopupIndices =
    [
        PopupIndex.CommonPopup, PopupIndex.CommonPopup1, PopupIndex.SettingPopup, PopupIndex.LoginSettingMobile, PopupIndex.AchievementPopup,
        PopupIndex.SettingLanguagePopup, PopupIndex.AutoModeRunInspectingPopup, PopupIndex.RewardPopup, PopupIndex.FeatherSupplyPopup,
        PopupIndex.MysteriousMerchantPopup, PopupIndex.GetTicketSummonPopup, PopupIndex.SkillTreePopup,
        PopupIndex.MirageEquippedClassesInformationPopup, PopupIndex.NoticeClassPopup, PopupIndex.SelectClassPopup,
    ];
}
