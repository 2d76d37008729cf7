using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The mirage part of the save. Each mirage lasts for two days, in the order of the table's rows.</summary>
public static partial class DataMirageModeAPI
{
    public const string RESET_MIRAGE_KEY = "reset_mirage_timer";
    public const int MIRAGE_MODE_DURATION_DAYS = 2;
    public const int CURRENT_MODE_VERSION = 2;

    /// <summary>Seconds until the next check of an ended period, if a battle prevented its replacement.</summary>
    const double RetrySeconds = 1;

    public static readonly DateTime MIRAGE_START_TIME = new(2024, 3, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Raised after the countdown was restarted, because it ended or the game was resumed.</summary>
    [UnusedByGame]
    public static event Action? OnResetMirageEvent;

    /// <summary>Null if the stored id is no longer in the table.</summary>
    public static ConfigMirageModeRecord? Current => Stored is { } data ? Table.GetRecordByKeySearch(data.currentMirageID) : null;

    /// <summary>0 if the period has ended.</summary>
    public static double SecondsLeft => IsCurrentMirageEnded(out var now, out var end) ? 0 : (end - now).TotalSeconds;

    /// <summary>The start of the current period.</summary>
    internal static DateTime PeriodStart => MIRAGE_START_TIME.AddDays(Period * MIRAGE_MODE_DURATION_DAYS);

    /// <summary>The number of the current period, counted from 0.</summary>
    static int Period => Math.Max(0, (TimerUtility.GetNow() - MIRAGE_START_TIME).Days / MIRAGE_MODE_DURATION_DAYS);

    static ConfigMirageMode Table => ConfigController.ConfigMirageMode;

    /// <summary>The stored record, not a copy.</summary>
    static MirageModeData? Stored => DataAPIController.GetRefData<MirageModeData?>(DataPath.MirageMode.DATA);

    /// <summary>
    /// The record can't be replaced during a mirage battle, which is stored in it, or during any other battle, because losing that would undo the rewards that
    /// are paid with the replacement.
    /// </summary>
    static bool CanReplace => !DataAPIController.IsUsingTemporaryData && GameManager.CurrentGameMode != GameMode.Mirage;

    public static void Initialize()
    {
        if (Stored?.mirageVersion != CURRENT_MODE_VERSION || (Current is null && Table.Records.Count > 0)) Replace();
        StartTrackingTime();
        ViewController.instance.OnSwitchViewEvent.Remove(ViewController_OnSwitchViewEvent);
        ViewController.instance.OnSwitchViewEvent.Add(ViewController_OnSwitchViewEvent);
    }

    public static void Dispose() => StopTrackingTime();

    /// <summary>Replaces a mirage that has ended, and starts the countdown to the end of the current one.</summary>
    public static void StartTrackingTime()
    {
        CheckEndAndCountDown();
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        TimerUtility.ON_RESUME.Add(OnGameResume);
    }

    public static void StopTrackingTime()
    {
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        TimerUtility.UnAssignTracking(RESET_MIRAGE_KEY);
    }

    public static bool IsCurrentMirageEnded(out DateTime now, out DateTime endTime)
    {
        (now, endTime) = (TimerUtility.GetNow(), (Stored?.currentMirageStartTime ?? default).AddDays(MIRAGE_MODE_DURATION_DAYS));
        return now >= endTime;
    }

    /// <summary>Creates a record for the current period, without saving it.</summary>
    public static MirageModeData CreateNewMirageModeData()
    {
        MirageModeData data = new() { mirageVersion = CURRENT_MODE_VERSION, currentMirageStartTime = PeriodStart };
        if (Table.Records.Count == 0) return data;
        data.currentMirageID = Period % Table.Records.Count + 1;
        foreach (var rating in Table.GetRecordByKeySearch(data.currentMirageID)!.ratings)
            data.claimedRatings[rating.ratingType] = MirageRatingRewardState.Locked;
        return data;
    }

    /// <summary>
    /// Updates the save to the current period. It does nothing before the stored period has ended, because the rewards could be won twice otherwise.
    /// </summary>
    public static void ProcessNextMirageData()
    {
        if (!IsCurrentMirageEnded(out _, out _) || !CanReplace || Stored is not { } old) return;
        var unshown = CollectUnclaimedRatingsFromLastMirage();
        var next = CreateNewMirageModeData();
        (next.lastMirageID, next.currentMirageData, next.unshownRewards) = (old.currentMirageID, old.currentMirageData, unshown);
        DataAPIController.SetData(next, DataPath.MirageMode.DATA);
    }

    public static bool CanUnlockMirageMode(EndlessInfoData endlessInfoData) =>
        endlessInfoData.LoopsReached() >= ConfigController.ConfigMechanicUnlockRequirement.campaignMapToUnlockMirage;

    [UnusedByGame]
    public static bool CanUnlockMirageMode(int stage) => CanUnlockMirageMode(new EndlessInfoData { highestStage = stage });

    static void OnGameResume(double delta) => OnFinish();

    static void OnFinish()
    {
        CheckEndAndCountDown();
        OnResetMirageEvent?.Invoke();
    }

    static void ViewController_OnSwitchViewEvent(BaseView view)
    {
        if (view.index == ViewIndex.MirageLobbyView && !DataAPIController.IsModelNull) CheckEnd();
    }

    static void CheckEndAndCountDown()
    {
        CheckEnd();
        TimerUtility.AssignTracking(RESET_MIRAGE_KEY, new(Math.Max(SecondsLeft, RetrySeconds), OnFinish));
    }

    static void CheckEnd()
    {
        if (CanReplace && IsCurrentMirageEnded(out _, out _)) Replace();
    }

    static void Replace()
    {
        var unshown = CollectUnclaimedRatingsFromLastMirage();
        var next = CreateNewMirageModeData();
        next.unshownRewards = unshown;
        DataAPIController.SetData(next, DataPath.MirageMode.DATA);
    }
}
