using Mythloom.Game.App;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.Screens.Account;

namespace Mythloom.Screens.Home;

/// <summary>The entries of the content queue, with their conditions.</summary>
static class HomeContents
{
    const int FirstEndlessPassStage = 20, DaysUntilReminder = 3;

    public static readonly ContentAppearAtHomeSO[] All =
    [
        new("dungeon_pass_reward", ContentAppearTimeType.Manual, 40, ConditionDungeonPassReward, DungeonPassAPI.FinishPass),
        new("first_arcanum", ContentAppearTimeType.OneTime, 35, ConditionNewArcanum,
            static () => PopupController.instance.ShowPopup(NewFeatureUnlockedPopup.ArcanumUnlocked())),
        new("first_endless_pass", ContentAppearTimeType.OneTime, 30, static () => ConditionReachFirstPointEndlessPass(FirstEndlessPassStage),
            static () => Message.Notice("first_time_unlock_chaos_pass", GotoViewUltility.GoToEndlessPass)),
        new("remind_save", ContentAppearTimeType.Daily, 20, ConditionRemidSaveData, Popup(PopupIndex.RemidSaveDataPopup)),
        new("rate_us", ContentAppearTimeType.Daily, 10, ConditionRateUs, Popup(PopupIndex.RateUsPopup)),
    ];

    static bool ConditionDungeonPassReward() => FeatureUnlockAPI.IS_UNLOCK_DUNGEON && DungeonPassAPI.SecondsLeft <= 0;

    /// <summary>Players who have the Secret Library as well have long known the Arcanum.</summary>
    static bool ConditionNewArcanum() => FeatureUnlockAPI.IS_UNLOCK_MERCHANT && !FeatureUnlockAPI.IS_UNLOCK_SECRET_LIBRARY;

    static bool ConditionReachFirstPointEndlessPass(int stage) => DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE) >= stage;

    static bool ConditionRemidSaveData() =>
        ServerManager.HasAccounts && ServerManager.instance.GetTimeUpdate() is var saved && saved != default
        && (TimerUtility.GetNow() - saved).TotalDays >= DaysUntilReminder;

    /// <summary>Clears the flag set by a lucky summon.</summary>
    static bool ConditionRateUs()
    {
        if (!DataAPIController.GetData<bool>(DataPath.CACHE_BOOL_FLAG, nameof(PopupIndex.RateUsPopup))) return false;
        DataAPIController.SetData(false, DataPath.CACHE_BOOL_FLAG, nameof(PopupIndex.RateUsPopup));
        return RateUsPopup.IsOffered;
    }

    static Action Popup(PopupIndex popup) => () => PopupController.instance.ShowPopup(popup);
}
