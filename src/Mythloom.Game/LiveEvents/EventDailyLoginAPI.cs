using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>Gifts for logging in on seven days, at most one in 24 hours. Currently disabled; saves still contain its record.</summary>
public static class EventDailyLoginAPI
{
    public const int MAX_DAY_LOGIN = 7;
    public const string TIMER_KEY = "";

    /// <summary>Raised with -1 after the last gift was shown.</summary>
    public static event Action<int>? EventEnded;

    /// <summary>Raised when a day of login was counted.</summary>
    public static event Action? DataChangeCallback;

    /// <summary>Whether to show the gifts when the player next enters the home screen.</summary>
    public static bool IsFirstTimeAppear { get; set; }

    public static bool IsOpenEvent() => false;

    public static void Initialize()
    {
        IsFirstTimeAppear = false;
        if (!IsOpenEvent()) return;
        TimerUtility.ON_RESUME.Add(OnGameResume);
        DataTrigger.RegisterValueChange(UnlockPath, UnlockCallback);
        OnGameResume(0);
    }

    public static void Dispose()
    {
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        DataTrigger.UnRegisterValueChange(UnlockPath, UnlockCallback);
    }

    public static EventDailyLoginData CreateNewData() => new();

    public static EventDailyLoginData? GetCurrentData() => DataAPIController.GetData<EventDailyLoginData?>(DataPath.EVENT_DAILY_LOGIN_DATA);

    public static bool IsEndEvent() => GetCurrentData() is not { CurrentClaimed: < MAX_DAY_LOGIN };

    /// <param name="currentDay">The day, starting at 1.</param>
    public static bool IsClaimed(int currentDay) => Data.CurrentClaimed >= currentDay;

    public static bool IsLocked(int currentDay) => Data.CurrentClaimed + 1 < currentDay;

    public static bool IsCanClaim(int currentDay) => currentDay == Data.CurrentClaimed + 1 && Data.CurrentLogin >= currentDay && GetTimeLeft() <= 0;

    /// <summary>Seconds until a day has passed since the last claim; negative afterwards.</summary>
    public static float GetTimeLeft() => (float)(Data.LastTime.AddDays(1) - TimerUtility.GetNow()).TotalSeconds;

    public static bool IsHasReward() => !IsEndEvent() && IsCanClaim(Data.CurrentClaimed + 1);

    /// <summary>Gives the next gift. Returns false if it isn't due, or the table has none.</summary>
    public static bool ClaimDaily()
    {
        var data = Data;
        if (!IsHasReward() || ConfigController.ConfigEventDailyLogin.GetRecordByKeySearch(data.CurrentClaimed + 1) is not { } day) return false;
        (data.LastTime, data.CurrentClaimed) = (TimerUtility.GetNow(), day.day);
        DataAPIController.SetData(data, DataPath.EVENT_DAILY_LOGIN_DATA);
        RewardGiver.Give(day.rewards, static () =>
        {
            if (IsEndEvent()) EventEnded?.Invoke(-1);
        });
        return true;
    }

    /// <summary>Counts a day of login each time the game is resumed a day or more after the last claim.</summary>
    public static void OnGameResume(double gameTime)
    {
        if (GetCurrentData() is not { } data || GetTimeLeft() > 0) return;
        data.CurrentLogin = Math.Min(MAX_DAY_LOGIN, data.CurrentLogin + 1);
        DataAPIController.SetData(data, DataPath.EVENT_DAILY_LOGIN_DATA);
        DataChangeCallback?.Invoke();
        IsFirstTimeAppear = true;
    }

    /// <summary>The gifts are shown for the first time when the endless mode is unlocked.</summary>
    public static void UnlockCallback(object? value)
    {
        IsFirstTimeAppear = value is true;
        DataTrigger.UnRegisterValueChange(UnlockPath, UnlockCallback);
    }

    static EventDailyLoginData Data => GetCurrentData() ?? CreateNewData();

    static string UnlockPath => $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedEndless)}";
}
