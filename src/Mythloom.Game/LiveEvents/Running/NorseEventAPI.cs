/*
 * Runs one limited event from Initialize until Dispose. Initialize creates a handler for each part
 * that the config has, loads the day's quests and subscribes to the daily reset, the resume and
 * the tick. From then on SetupNewDay replaces the daily quests, and both it and OnGameResume check
 * the date for the end of the round. OnEventEnded then disposes the event and hands over to
 * LimitedEventAPI. HasEnded guards these steps, so a late tick or reset does nothing.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.LiveEvents;

/// <summary>A running limited event: its runes and its pass, with the daily change of quests and the end of the round.</summary>
public sealed partial class NorseEventAPI(EventType eventType, int idEvent) : IEventAPI
{
    /// <summary>
    /// Stays null if the config has no runes. The methods for start, new day and end skip a missing
    /// handler, while the Runes property throws.
    /// </summary>
    RuneQuestHandler? _questHandler;
    BattlePassHandler? _battlePassHandler;

    /// <summary>Raised when the new day's quests are available.</summary>
    [UnusedByGame]
    public event Action? RefreshDay;

    public int EventID => idEvent;
    public EventType EventType => eventType;
    public int MainCharacter { get; private set; }
    public int SubCharacter { get; private set; }
    public int CurrencyId { get; private set; }
    /// <summary>
    /// Empty until Initialize has run and again after Dispose.
    /// </summary>
    public string TimerID { get; private set; } = "";
    /// <summary>
    /// Set by Dispose and never reset. From then on Running no longer returns this event.
    /// </summary>
    public bool HasEnded { get; private set; }

    public RuneQuestHandler Runes => _questHandler ?? throw new InvalidOperationException($"Event {idEvent} has no runes.");
    public BattlePassHandler Pass => _battlePassHandler ?? throw new InvalidOperationException($"Event {idEvent} has no pass.");

    /// <summary>
    /// Serves as the timer's key and also as the path of the saved record, which both handlers
    /// receive.
    /// </summary>
    string DEFAULT_TIMER_ID => LimitedEventAPI.EVENT_KEY[idEvent];
    double SecondsLeft => LimitedEventAPI.SecondsLeft(idEvent);

    /// <summary>Null unless an event of this kind is running.</summary>
    public static NorseEventAPI? Running(EventType type) =>
        LimitedEventAPI.CURRENT_EVENT.TryGetValue(type, out int id) && LimitedEventAPI.GetCurrentEvent<IEventAPI>(id) is NorseEventAPI { HasEnded: false } found
            ? found
            : null;

    /// <summary>
    /// Only builds the data and doesn't save it. A part that the config lacks keeps the default
    /// values of NorseEventData.
    /// </summary>
    public static NorseEventData CreateNewEvent(Dictionary<string, int> source, int eventID)
    {
        var config = LimitedEventAPI.GetConfigEvent(eventID)!;
        NorseEventData data = new();
        if (config.ConfigEventGodQuest is not null)
            (data.dailyQuestStack, data.heroQuestStacks, data.stackUnlocked) = RuneQuestHandler.CreateNewEventData(source, config);
        if (config.ConfigDozuBattlePass is not null)
        {
            (data.dailyPassQuests, data.mainPassQuests, data.mainPassQuestsIndex, data.freeBattlePassRewardClaimed, data.premiumBattlePassRewardClaimed,
                data.deluxeBattlePassRewardClaimed) = BattlePassHandler.CreateNewEventData(source, config);
        }
        return data;
    }

    public void Initialize(ConfigEvent configEvent)
    {
        if (configEvent.ConfigDozuEventBattlePass is { } settings)
        {
            MainCharacter = settings.mainCharacter;
            SubCharacter = settings.subCharacter;
            CurrencyId = settings.currencyId;
            (_battlePassHandler = new()).Initialize(eventType, idEvent, DEFAULT_TIMER_ID);
        }
        if (configEvent.ConfigEventGodQuest is not null)
        {
            (_questHandler = new()).Initialize(idEvent, DEFAULT_TIMER_ID);
            // Subscribed after the handler has been initialized, so a status change during its
            // Initialize would not reach the badge.
            _questHandler.OnEventQuestComplete += RaiseRuneBadge;
        }
        // If a new day is due, the daily reset generates the quests instead.
        if (DataAPIController.DailyQuestNexResetTime >= TimerUtility.GetNow())
        {
            var saved = new EventRecord(DEFAULT_TIMER_ID).Data;
            _questHandler?.LoadDailyQuest(saved.dailyQuestStack);
            _battlePassHandler?.LoadDailyQuest(saved.dailyPassQuests);
        }
        // These three subscriptions keep this object reachable and called, so Dispose must remove
        // each of them.
        QuestnAchievementController.OnResetDataDailyQuestEvent += SetupNewDay;
        TimerUtility.ON_RESUME.Add(OnGameResume);
        TimerUtility.OnTick.Add(OnGameResume);
        TimerID = TimerUtility.AssignTracking(DEFAULT_TIMER_ID, new(SecondsLeft, null));
    }

    public void SetupNewDay()
    {
        // A round ends at midnight too. The quests of its last day must be paid out, not replaced.
        if (SecondsLeft <= 0) OnEventEnded();
        // Also stops right after the OnEventEnded above, so an ended round gets no new quests and
        // RefreshDay isn't raised.
        if (HasEnded) return;
        _questHandler?.SetupNewDay();
        _battlePassHandler?.SetupNewDay();
        RefreshDay?.Invoke();
    }

    /// <summary>Sets the countdown from the date, which alone determines the end. Counting ticks would be wrong after a pause or at double speed.</summary>
    public void OnGameResume(double offset)
    {
        if (HasEnded) return;
        // Runs on every tick, so the timer is set again only if it is off by a second or more.
        // With 100 on the timer and 97 by the date it is corrected; with 99.5 and 99.9 it is left
        // alone.
        if (SecondsLeft <= 0) OnEventEnded();
        else if (Math.Abs(TimerUtility.GetCurrentTime(TimerID) - SecondsLeft) >= 1) TimerUtility.AssignTracking(TimerID, new(SecondsLeft, null));
    }

    public void OnEventEnded()
    {
        if (HasEnded) return;
        // Comes first because it sets HasEnded and stops the handlers. A nested call then returns
        // at the guard, and LimitedEventAPI gets an event that no longer reacts to ticks or
        // resets.
        Dispose(false);
        DataNotiTrigger.TriggerEventData(NotiType.LimitedEventNoti, false);
        DataNotiTrigger.TriggerEventData(NotiType.LimitedEventClaimNoti, false);
        LimitedEventAPI.OnEventEnded(idEvent);
    }

    public void Dispose(bool isForced)
    {
        // Forcing repeats the teardown even for an ended event.
        if (HasEnded && !isForced) return;
        TimerUtility.UnAssignTracking(TimerID);
        (HasEnded, TimerID) = (true, "");
        QuestnAchievementController.OnResetDataDailyQuestEvent -= SetupNewDay;
        TimerUtility.ON_RESUME.Remove(OnGameResume);
        TimerUtility.OnTick.Remove(OnGameResume);
        // The handler fields stay set, so Runes and Pass don't throw after the end.
        _questHandler?.OnEndEvent();
        _battlePassHandler?.OnEndEvent();
    }

    /// <summary>Notifies the player of quests that were completed before events were unlocked.</summary>
    public void PushAllPendingNotification()
    {
        _questHandler?.PushAllPendingNoti();
        _battlePassHandler?.PushAllPendingNoti();
    }

    [UnusedByGame]
    public void QuestCompletedRegistering(Action<int, int> onQuestCompleted) => Runes.OnEventQuestComplete += onQuestCompleted;

    [UnusedByGame]
    public void QuestCompletedUnregistering(Action<int, int> onQuestCompleted) => Runes.OnEventQuestComplete -= onQuestCompleted;

    /// <summary>Claims the daily rune's reward in every running event.</summary>
    [Command("event.claim-daily-stack")]
    public static int ClaimDailyStacks() => LimitedEventAPI.CURRENT_EVENT.Keys.Count(type => Running(type)?._questHandler?.TryClaimDailyQuestStack() == true);

    internal static void AddPassExp(int type, int amount)
    {
        // Running gives null for a type without a current event and for an ended one. The
        // experience is then dropped with a log entry.
        if (Running((EventType)type) is { } running) running.AddEXP(amount);
        else Log.Information($"No event of type {type} runs to take {amount} experience.");
    }

    internal static void OnFeatureOpened(GameFeature feature)
    {
        if (feature != GameFeature.GodEvent) return;
        foreach (var type in LimitedEventAPI.CURRENT_EVENT.Keys) Running(type)?.PushAllPendingNotification();
    }

    /// <summary>
    /// The quest index isn't used: the badge shows whether the whole rune has anything to claim. If
    /// a lost battle undoes one quest while another still waits, the badge therefore stays on.
    /// </summary>
    void RaiseRuneBadge(int rune, int quest) => DataNotiTrigger.TriggerEventData(
        NotiType.LimitedHeroEventQuestRewardNoti, new MissionPassEventNotiData(eventType, rune, GetUnClaimRuneQuest()[rune]));
}
