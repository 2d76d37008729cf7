using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The mirage part of the save. One mirage is current for two days; the rows of the table take turns.</summary>
public static partial class DataMirageModeAPI
{
    public const string RESET_MIRAGE_KEY = "reset_mirage_timer";
    public const int MIRAGE_MODE_DURATION_DAYS = 2;
    public const int CURRENT_MODE_VERSION = 2;

    /// <summary>Seconds until an ended period is checked again, when a battle kept it from being replaced.</summary>
    const double RetrySeconds = 1;

    public static readonly DateTime MIRAGE_START_TIME = new(2024, 3, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>After the countdown was set anew, because it ran out or the game was resumed.</summary>
    public static event Action? OnResetMirageEvent;

    /// <summary>None if the table no longer has the stored id.</summary>
    public static ConfigMirageModeRecord? Current => Stored is { } data ? Table.GetRecordByKeySearch(data.currentMirageID) : null;

    /// <summary>0 when the period has ended.</summary>
    public static double SecondsLeft => IsCurrentMirageEnded(out var now, out var end) ? 0 : (end - now).TotalSeconds;

    static ConfigMirageMode Table => ConfigController.ConfigMirageMode;

    /// <summary>The live record.</summary>
    static MirageModeData? Stored => DataAPIController.GetRefData<MirageModeData?>(DataPath.MirageMode.DATA);

    /// <summary>A mirage battle lives in the record, and any other battle could be rolled back together with the rewards that a change pays.</summary>
    static bool CanReplace => !DataAPIController.IsUsingTemporaryData && GameManager.CurrentGameMode != GameMode.Mirage;

    public static void Initialize()
    {
        if (Stored?.mirageVersion != CURRENT_MODE_VERSION || (Current is null && Table.Records.Count > 0)) Replace();
        StartTrackingTime();
        ViewController.instance.OnSwitchViewEvent.Remove(ViewController_OnSwitchViewEvent);
        ViewController.instance.OnSwitchViewEvent.Add(ViewController_OnSwitchViewEvent);
    }

    public static void Dispose() => StopTrackingTime();

    /// <summary>Replaces a mirage that has ended, and counts down to the end of the current one.</summary>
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

    /// <summary>A record for the running period. It is not saved.</summary>
    public static MirageModeData CreateNewMirageModeData()
    {
        int period = Math.Max(0, (TimerUtility.GetNow() - MIRAGE_START_TIME).Days / MIRAGE_MODE_DURATION_DAYS);
        MirageModeData data = new()
        {
            mirageVersion = CURRENT_MODE_VERSION, currentMirageStartTime = MIRAGE_START_TIME.AddDays(period * MIRAGE_MODE_DURATION_DAYS),
        };
        if (Table.Records.Count == 0) return data;
        data.currentMirageID = period % Table.Records.Count + 1;
        foreach (var rating in Table.GetRecordByKeySearch(data.currentMirageID)!.ratings)
            data.claimedRatings[rating.ratingType] = MirageRatingRewardState.Locked;
        return data;
    }

    /// <summary>Moves the save on to the running period. Nothing happens before the stored one has ended, or its rewards could be won twice.</summary>
    public static void ProcessNextMirageData()
    {
        if (!IsCurrentMirageEnded(out _, out _) || !CanReplace || Stored is not { } old) return;
        CollectUnclaimedRatingsFromLastMirage();
        var next = CreateNewMirageModeData();
        (next.lastMirageID, next.currentMirageData) = (old.currentMirageID, old.currentMirageData);
        DataAPIController.SetData(next, DataPath.MirageMode.DATA);
    }

    public static bool CanUnlockMirageMode(EndlessInfoData endlessInfoData) =>
        endlessInfoData.LoopsReached() >= ConfigController.ConfigMechanicUnlockRequirement.campaignMapToUnlockMirage;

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
        if (!CanReplace) return;
        if (IsCurrentMirageEnded(out _, out _)) Replace();
        // The clock was set far back. The mirage keeps its score and claims, but must not last until the old date returns.
        else if (SecondsLeft > 2 * MIRAGE_MODE_DURATION_DAYS * TimerUtility.SECOND_PER_DAY && TimerUtility.GetNow() >= MIRAGE_START_TIME)
            DataAPIController.SetData(CreateNewMirageModeData().currentMirageStartTime, DataPath.MirageMode.CURRENT_MIRAGE_START_TIME);
    }

    static void Replace()
    {
        CollectUnclaimedRatingsFromLastMirage();
        DataAPIController.SetData(CreateNewMirageModeData(), DataPath.MirageMode.DATA);
    }
}
