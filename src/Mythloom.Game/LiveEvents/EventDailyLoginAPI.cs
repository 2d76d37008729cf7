using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>Seven days of gifts for coming back, at most one in 24 hours. They are switched off; saves still carry their record.</summary>
public static class EventDailyLoginAPI
{
    public const int MAX_DAY_LOGIN = 7;
    public const string TIMER_KEY = "";

    /// <summary>With -1, when the last gift has been seen.</summary>
    public static event Action<int>? EventEnded;

    /// <summary>A day of login was counted.</summary>
    public static event Action? DataChangeCallback;

    /// <summary>Home is to show the gifts at the next arrival.</summary>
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

    /// <param name="currentDay">From 1.</param>
    public static bool IsClaimed(int currentDay) => Data.CurrentClaimed >= currentDay;

    public static bool IsLocked(int currentDay) => Data.CurrentClaimed + 1 < currentDay;

    public static bool IsCanClaim(int currentDay) => currentDay == Data.CurrentClaimed + 1 && Data.CurrentLogin >= currentDay && GetTimeLeft() <= 0;

    /// <summary>Seconds until a day has passed since the last claim; negative after that.</summary>
    public static float GetTimeLeft() => (float)(Data.LastTime.AddDays(1) - TimerUtility.GetNow()).TotalSeconds;

    public static bool IsHasReward() => !IsEndEvent() && IsCanClaim(Data.CurrentClaimed + 1);

    /// <summary>Grants the next day's gift; false while it is not due, or if the table has none.</summary>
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

    /// <summary>Every return a day or more after the last claim counts as a day of login.</summary>
    public static void OnGameResume(double gameTime)
    {
        if (GetCurrentData() is not { } data || GetTimeLeft() > 0) return;
        data.CurrentLogin = Math.Min(MAX_DAY_LOGIN, data.CurrentLogin + 1);
        DataAPIController.SetData(data, DataPath.EVENT_DAILY_LOGIN_DATA);
        DataChangeCallback?.Invoke();
        IsFirstTimeAppear = true;
    }

    /// <summary>The gifts are first shown when the endless mode opens.</summary>
    public static void UnlockCallback(object? value)
    {
        IsFirstTimeAppear = value is true;
        DataTrigger.UnRegisterValueChange(UnlockPath, UnlockCallback);
    }

    static EventDailyLoginData Data => GetCurrentData() ?? CreateNewData();

    static string UnlockPath => $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedEndless)}";
}
