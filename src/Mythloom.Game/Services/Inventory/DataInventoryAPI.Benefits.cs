using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// Two temporary benefits of the endless mode that can be used a few times a day: runs without an energy cost, and stronger event heroes. Their ends are saved
/// as dates, so that they are not extended by a pause or while the game is closed.
/// </summary>
public static partial class DataInventoryAPI
{
    const string FREE_STAMINA_TIMER_ID = "free_stamina_timer_id", TEMP_ENHANCE_TIMER_ID = "temp_enhance_timer_id";

    static readonly Benefit FreeStamina = new(FREE_STAMINA_TIMER_ID, DataPath.ENDLESS_IS_FREE_STAMINA_ON, DataPath.ENDLESS_FREE_STAMINA_REFRESHED_DAILY,
        DataPath.FREE_STAMINA_FINISH_TIME);

    static readonly Benefit TempEnhance = new(TEMP_ENHANCE_TIMER_ID, DataPath.ENDLESS_HAS_APPLY_TEMP_LEVEL, DataPath.ENDLESS_TEMP_ENHANCE_REFRESHES_DAILY,
        DataPath.TEMP_ENHANCE_FINISH_TIME);

    /// <summary>Starts the benefit, or restarts it if it is active. False if today's uses are spent.</summary>
    public static bool CanTriggerFreeStamina()
    {
        var rules = ConfigController.ConfigEndlessFreeStamina;
        if (!FreeStamina.TryStart(rules.activeCondition.Count, rules.duration)) return false;
        Quests.Add(TaskType.ActiveFreeEnergy, 1, true);
        return true;
    }

    /// <inheritdoc cref="CanTriggerFreeStamina"/>
    public static bool CanTriggerTempEnhance()
    {
        var rules = ConfigController.ConfigEndlessTemporaryEnhance;
        return TempEnhance.TryStart(rules.activeCondition.Count, rules.duration);
    }

    /// <summary>Whether it was not used today.</summary>
    public static bool IsShowFreeStaminaNoti() => FreeStamina.UsedToday == 0;

    public static void ResetFreeStaminaDaily() => FreeStamina.UsedToday = 0;

    public static void ResetTempEnhanceDaily() => TempEnhance.UsedToday = 0;

    public static void CheckStateFreeStamina() => FreeStamina.CatchUp();

    public static void CheckStateTempEnhance() => TempEnhance.CatchUp();

    [UnusedByGame]
    public static void RegisterFreeStaminaTimer(float duration) => FreeStamina.CountDown(duration);

    [UnusedByGame]
    public static void RegisterTempEnhanceTimer(float duration) => TempEnhance.CountDown(duration);

    [UnusedByGame]
    public static void UnRegisterFreeStaminaTimer() => FreeStamina.End();

    [UnusedByGame]
    public static void UnRegisterTempEnhanceTimer() => TempEnhance.End();

    public static void OnResume(double delta)
    {
        FreeStamina.CatchUp();
        TempEnhance.CatchUp();
    }

    public static void SetBoolData(string path, bool state) => DataAPIController.SetData(state, path);

    sealed class Benefit(string timer, string isOnPath, string usedPath, string endPath)
    {
        public int UsedToday { get => DataAPIController.GetData<int>(usedPath); set => DataAPIController.SetData(value, usedPath); }

        public bool TryStart(int timesADay, float seconds)
        {
            if (UsedToday >= timesADay) return false;
            UsedToday++;
            DataAPIController.SetData(TimerUtility.GetNow().AddSeconds(seconds), endPath);
            // Set last, because its listeners read the count and the date.
            SetBoolData(isOnPath, true);
            CountDown(seconds);
            return true;
        }

        public void CatchUp()
        {
            float left = (float)(DataAPIController.GetData<DateTime>(endPath) - TimerUtility.GetNow()).TotalSeconds;
            if (left > 0) CountDown(left);
            else End();
        }

        public void CountDown(float seconds) => TimerUtility.ResignTrackingTime(timer, new(seconds, () => SetBoolData(isOnPath, false)));

        public void End()
        {
            TimerUtility.UnAssignTracking(timer);
            SetBoolData(isOnPath, false);
        }
    }
}
