using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.LiveEvents;

/// <summary>The schedule of the limited events: which are running, when they end, and which ended ones still have unclaimed rewards.</summary>
public static class LimitedEventAPI
{
    static readonly Slot[] Slots =
    [
        new(EventType.MiniGame, 12, nameof(PlayerData.quarryEventData), Midnight(2025, 3, 1), static () => ConfigController.QuarrryEventConfig),
        new(EventType.RaCharacter, 13, nameof(PlayerData.egyptEventData), Midnight(2025, 1, 28), static () => ConfigController.EgyptEventConfig),
        new(EventType.NuwaCharacter, 14, nameof(PlayerData.nuwaEventData), Midnight(2025, 3, 1), static () => ConfigController.NuwaEventConfig),
    ];

    static readonly Dictionary<int, ConfigEvent> CONFIG_EVENT = [];

    /// <summary>An event remains here after its end until its rewards were paid out.</summary>
    static readonly Dictionary<int, IEventAPI> EVENT_APIS = [];

    static readonly Queue<int> FINISHED_EVENT = new();

    /// <summary>Raised with the id of an event that has just ended and has a record.</summary>
    public static event Action<int>? EventEnded;

    /// <summary>Without rules no event starts, and existing records in a save are left unchanged.</summary>
    public static IEventRules? Rules { get; set; }

    public static IReadOnlyDictionary<EventType, int> CURRENT_EVENT { get; } = Slots.ToDictionary(slot => slot.Type, slot => slot.Id);

    /// <summary>The save path of an event's record, which is also the key of its countdown.</summary>
    public static IReadOnlyDictionary<int, string> EVENT_KEY { get; } = Slots.ToDictionary(slot => slot.Id, slot => slot.Key);

    public static IReadOnlyDictionary<string, int> EVENT_ID { get; } = Slots.ToDictionary(slot => slot.Key, slot => slot.Id);

    /// <summary>For repeating events, the end of the round that was started last.</summary>
    public static Dictionary<int, DateTime> END_EVENT_TIME { get; } = Slots.ToDictionary(slot => slot.Id, slot => slot.End);

    /// <summary>Assigns the tables to their events. Called whenever the tables were loaded.</summary>
    public static void InitializeConfig()
    {
        foreach (var slot in Slots) CONFIG_EVENT[slot.Id] = slot.Config();
    }

    public static void CreateNewData(PlayerData playerData) => CheckData(playerData);

    /// <summary>Creates the missing records of running events.</summary>
    /// <returns>Whether a record was missing.</returns>
    public static bool CheckData(PlayerData playerData)
    {
        bool wasMissing = false;
        FindRounds(playerData);
        foreach (var slot in Slots)
        {
            var root = typeof(PlayerData).GetField(slot.Key)!;
            if (root.GetValue(playerData) is not null) continue;
            wasMissing = true;
            string roundKey = StringUtility.ToKey(slot.RoundKey);
            // Otherwise a clock that was set back would restart a round whose rewards were already paid out.
            if (playerData.cacheIntFlag.GetValueOrDefault(roundKey) == RoundOf(slot)) continue;
            if (InitializeData(playerData.dataCollection ??= [], slot.Key) is not { } record) continue;
            root.SetValue(playerData, record);
            playerData.cacheIntFlag[roundKey] = RoundOf(slot);
        }
        return wasMissing;
    }

    /// <summary>Finds the round of each event at the current date.</summary>
    internal static void FindRounds(PlayerData playerData)
    {
        foreach (var slot in Slots)
        {
            END_EVENT_TIME[slot.Id] = slot.EndOfRound(TimerUtility.GetNow());
            string roundKey = StringUtility.ToKey(slot.RoundKey);
            int round = playerData.cacheIntFlag.GetValueOrDefault(roundKey);
            // Saved while the clock ran ahead. The record, or its payment, then belongs to the current round.
            if (round > RoundOf(slot) + slot.Days) playerData.cacheIntFlag[roundKey] = round = RoundOf(slot);
            // If the clock was set back, the player's current round continues.
            bool hasRecord = typeof(PlayerData).GetField(slot.Key)!.GetValue(playerData) is not null;
            if (hasRecord && round > RoundOf(slot) && IsInTime(slot.Id)) END_EVENT_TIME[slot.Id] = DateTime.UnixEpoch.AddDays(round);
        }
    }

    /// <summary>Null if the event has ended.</summary>
    public static NorseEventData? InitializeData(Dictionary<string, int> source, string key) =>
        EVENT_ID.TryGetValue(key, out int id) && IsInTime(id) ? Rules?.CreateNewEvent(source, id) : null;

    public static void Initialize()
    {
        Dispose();
        foreach (var slot in Slots.Where(slot => HasRecord(slot.Id)))
        {
            FINISHED_EVENT.Enqueue(slot.Id);
            // A record of an earlier round is only paid out. The current round starts at the next loading.
            int round = DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, slot.RoundKey);
            if (IsInTime(slot.Id) && (round == 0 || round == RoundOf(slot)) && Rules is { } rules)
                EVENT_APIS[slot.Id] = rules.Start(slot.Type, slot.Id, CONFIG_EVENT[slot.Id]);
        }
    }

    public static void Dispose()
    {
        foreach (var running in EVENT_APIS.Values.ToArray()) running.Dispose(true);
        EVENT_APIS.Clear();
        FINISHED_EVENT.Clear();
    }

    /// <summary>Called when an event's time is over.</summary>
    public static void OnEventEnded(int idEvent)
    {
        if (!HasRecord(idEvent)) return;
        FINISHED_EVENT.Enqueue(idEvent);
        EventEnded?.Invoke(idEvent);
    }

    /// <summary>Pays out the rewards of ended events and removes their records. Their next rounds start when the save is loaded again.</summary>
    /// <param name="rewards">The rewards, which are already given.</param>
    public static bool TryWithdrawEventData(out List<Item> rewards)
    {
        rewards = [];
        while (Rules is { } rules && FINISHED_EVENT.TryDequeue(out int id))
        {
            if (!HasRecord(id) || !IsEventEnded(id)) continue;
            var slot = Slots.Single(slot => slot.Id == id);
            rewards.AddRange(rules.RecollectAllReward(CONFIG_EVENT[id], slot.Type == EventType.MiniGame, slot.Key));
            DataAPIController.SetData<NorseEventData?>(null, slot.Key);
            EVENT_APIS.Remove(id);
        }
        return rewards.Count > 0;
    }

    public static bool IsStillHasEventAvailable() => EVENT_APIS.Count > 0;

    public static bool IsEventEnded(int idEvent) => EVENT_APIS.GetValueOrDefault(idEvent)?.HasEnded ?? true;

    public static int GetMainCharacter(int idEvent) => EVENT_APIS.GetValueOrDefault(idEvent)?.MainCharacter ?? -1;

    public static int GetSubCharacter(int idEvent) => EVENT_APIS.GetValueOrDefault(idEvent)?.SubCharacter ?? -1;

    [UnusedByGame]
    public static int GetCurrencyId(int idEvent) => EVENT_APIS.GetValueOrDefault(idEvent)?.CurrencyId ?? 0;

    public static string GetTimeKey(int idEvent) => EVENT_APIS.GetValueOrDefault(idEvent)?.TimerID ?? "";

    public static T? GetCurrentEvent<T>(int idEvent) where T : class, IEventAPI => (T?)EVENT_APIS.GetValueOrDefault(idEvent);

    public static ConfigEvent? GetConfigEvent(int index) => CONFIG_EVENT.GetValueOrDefault(index);

    /// <summary>The hero after whom an event's coin is named.</summary>
    [UnusedByGame]
    public static int GetMainCharacterByCurrencyType(CurrencyType type) => LocalizeConfig.HeroOf(type);

    /// <summary>The coins of events that are still running.</summary>
    internal static int[] CoinsOfRunningEvents() => [.. EVENT_APIS.Values.Where(running => !running.HasEnded).Select(running => running.CurrencyId)];

    internal static bool IsHeroOfRunningEvent(int hero) => Array.Exists(Slots, slot =>
        slot.Type != EventType.MiniGame && !IsEventEnded(slot.Id) && (hero == GetMainCharacter(slot.Id) || hero == GetSubCharacter(slot.Id)));

    /// <summary>Until the end of the event's round. Negative once that has passed.</summary>
    public static double SecondsLeft(int id) => (END_EVENT_TIME[id] - TimerUtility.GetNow()).TotalSeconds;

    static bool HasRecord(int id) => EVENT_KEY.TryGetValue(id, out string? key) && DataAPIController.IsHasData<NorseEventData>(key);

    static bool IsInTime(int id) => TimerUtility.GetNow() < END_EVENT_TIME[id];

    static int RoundOf(Slot slot) => (END_EVENT_TIME[slot.Id] - DateTime.UnixEpoch).Days;

    static DateTime Midnight(int year, int month, int day) => new(year, month, day, 0, 0, 0, DateTimeKind.Utc);

    /// <param name="End">The end of the event, unless the schedule repeats it.</param>
    sealed record Slot(EventType Type, int Id, string Key, DateTime End, Func<ConfigEvent> Config)
    {
        /// <summary>The key under which the save stores the round to which the record belongs.</summary>
        public string RoundKey => $"event_end_{Id}";

        /// <summary>The length of a round; 0 if the event does not repeat.</summary>
        public int Days => Schedule?.days ?? 0;

        ConfigEventScheduleRecord? Schedule => ConfigController.ConfigEventSchedule?.GetRecordByKeySearch(Id);

        public DateTime EndOfRound(DateTime now)
        {
            if (Schedule is not { days: > 0 } row) return End;
            return now < row.end ? row.end : row.end.AddDays(((now - row.end).Days / row.days + 1) * row.days);
        }
    }
}
