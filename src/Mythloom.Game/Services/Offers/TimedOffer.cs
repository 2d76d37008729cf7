using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>One of the two temporary benefits of the endless mode that can be started a few times a day, in the form that screens need.</summary>
public sealed class TimedOffer
{
    public static readonly TimedOffer FreeStamina = new()
    {
        RunningPath = DataPath.ENDLESS_IS_FREE_STAMINA_ON, UsedPath = DataPath.ENDLESS_FREE_STAMINA_REFRESHED_DAILY,
        EndPath = DataPath.FREE_STAMINA_FINISH_TIME, Trigger = DataInventoryAPI.CanTriggerFreeStamina,
        Rules = static () => (ConfigController.ConfigEndlessFreeStamina.activeCondition, ConfigController.ConfigEndlessFreeStamina.duration),
        Request = static answer => AdsController.instance.GetFreeStamina(null, answer),
    };

    public static readonly TimedOffer TempEnhance = new()
    {
        RunningPath = DataPath.ENDLESS_HAS_APPLY_TEMP_LEVEL, UsedPath = DataPath.ENDLESS_TEMP_ENHANCE_REFRESHES_DAILY,
        EndPath = DataPath.TEMP_ENHANCE_FINISH_TIME, Trigger = DataInventoryAPI.CanTriggerTempEnhance,
        Rules = static () => (ConfigController.ConfigEndlessTemporaryEnhance.activeCondition, ConfigController.ConfigEndlessTemporaryEnhance.duration),
        Request = static answer => AdsController.instance.GetTrialEnhance(new(placementName: "trialEnhance"), answer),
    };

    TimedOffer() { }

    /// <summary>The path of the saved flag, for listeners to its start and end.</summary>
    public string RunningPath { get; private init; } = "";

    public bool IsRunning => DataAPIController.GetData<bool>(RunningPath);

    public float SecondsLeft => (float)(DataAPIController.GetData<DateTime>(EndPath) - TimerUtility.GetNow()).TotalSeconds;

    public float Hours => Rules().Seconds / TimerUtility.SECOND_PER_HOUR;

    public int PerDay => Rules().Conditions.Count;

    public int LeftToday => Math.Max(0, PerDay - Used);

    public bool CanStart => LeftToday > 0 && !IsRunning;

    /// <summary>Whether the next start requires a rewarded offer.</summary>
    public bool NeedsRequest => Rules().Conditions.GetSafe(Used, 0) != 0;

    string UsedPath { get; init; } = "";

    string EndPath { get; init; } = "";

    Func<bool> Trigger { get; init; } = null!;

    Func<(List<int> Conditions, float Seconds)> Rules { get; init; } = null!;

    Action<Action<AdsResultType, DataResultRewardVieo?>> Request { get; init; } = null!;

    int Used => DataAPIController.GetData<int>(UsedPath);

    /// <summary>Does nothing if the benefit is active, if today's uses are spent, or if the rewarded offer fails.</summary>
    public void Start(Action started)
    {
        if (!CanStart) return;
        if (NeedsRequest) Request((result, _) => Begin(result == AdsResultType.SUCCESS));
        else Begin(isGranted: true);

        void Begin(bool isGranted)
        {
            if (isGranted && Trigger()) started();
        }
    }
}
