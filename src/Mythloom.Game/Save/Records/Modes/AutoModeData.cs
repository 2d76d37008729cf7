using System.Globalization;
using System.Runtime.Serialization;
using Mythloom.Game.Config;
using Newtonsoft.Json;

namespace Mythloom.Game.Save;

/// <summary>The expeditions: heroes that are sent away one after another.</summary>
public sealed class AutoModeData : SaveRecord<AutoModeData>
{
    public const int MAX_SLOT = 12;
    public const int MIN_SLOT = 2;
    public const int MAX_UNLOCKABLE_SLOT = 6;

    public int currentAvailableSlot = MIN_SLOT;
    public int bonusSlot;

    public List<AutoModeRun> runs = [];

    /// <summary>When the current hero returns and the next one leaves.</summary>
    public DateTime nextQueueTime;

    /// <summary>When the last hero returns. Calculated after each load.</summary>
    [JsonIgnore]
    public DateTime finishedTime;

    /// <summary>The choices after successful expeditions that the player has not left yet, the oldest first.</summary>
    public List<ExpeditionRewardData> rewards = [];

    /// <summary>Minutes per expedition.</summary>
    public static int GetTimeInMinRequiredToComplete() => 60;

    public void AddNewRun(int idCharacter, int diffLevel)
    {
        if (FindCurrentRun() >= 0)
        {
            finishedTime = finishedTime.AddMinutes(GetTimeInMinRequiredToComplete());
            runs.Add(new(idCharacter, diffLevel, AutoRunState.INQUEUE));
            return;
        }
        var run = new AutoModeRun(idCharacter, diffLevel, AutoRunState.ONGOING);
        nextQueueTime = finishedTime = run.Start(Clock.UtcNow);
        runs.Add(run);
    }

    /// <summary>The current run, or -1.</summary>
    public int FindCurrentRun() => runs.FindIndex(run => run.state == AutoRunState.ONGOING);

    /// <summary>The next run in the queue, or -1.</summary>
    public int FindTopQueue() => runs.FindIndex(run => run.state == AutoRunState.INQUEUE);

    public bool IsAlreadyInRun(int idCharacter) => runs.Exists(run => run.idCharacter == idCharacter);

    [UnusedByGame]
    public static List<(int idCharacter, AutoRunState state)> GetRunStatusByIndex(List<AutoModeRun> runs) =>
        runs.ConvertAll(run => (run.idCharacter, run.state));

    [UnusedByGame]
    public static List<(int idCharacter, int diffLevel, AutoRunState state)> GetRunBasicInfo(List<AutoModeRun> runs) =>
        runs.ConvertAll(run => (run.idCharacter, run.diffLevel, run.state));

    [UnusedByGame]
    public static List<int> GetAllHeroInRun(List<AutoModeRun> runs) => runs.ConvertAll(run => run.idCharacter);

    // Saves can contain empty entries for missing runs.
    [OnDeserialized]
    void DropMissingRuns(StreamingContext context) => runs.RemoveAll(run => run is null);
}

/// <summary>One hero's expedition.</summary>
[JsonConverter(typeof(AutoModeRunConverter))]
public sealed class AutoModeRun : SaveRecord<AutoModeRun>
{
    public readonly int idCharacter;
    public readonly int diffLevel;
    public AutoRunState state;

    /// <summary>The booster taken along; 0 for none.</summary>
    public int itemIDUsed;

    public AutoModeRun() { }

    public AutoModeRun(int idCharacter, int diffLevel, AutoRunState state, int itemIDUsed = 0)
    {
        this.idCharacter = idCharacter;
        this.diffLevel = diffLevel;
        this.state = state;
        this.itemIDUsed = itemIDUsed;
    }

    /// <summary>Whether it has a result and can be claimed.</summary>
    public bool IsFinished => (state & ~AutoRunState.FINISHED) == 0;

    /// <summary>Starts the expedition and returns the time of its end.</summary>
    public DateTime Start(DateTime startTime)
    {
        state = AutoRunState.ONGOING;
        return startTime.AddMinutes(AutoModeData.GetTimeInMinRequiredToComplete());
    }

    [UnusedByGame]
    public static float GetSuccessBaseRate(float baseRate, int itemIDUsed) => baseRate + GetSuccessBaseItem(itemIDUsed);

    /// <summary>What a booster adds to the chance of success.</summary>
    public static float GetSuccessBaseItem(int itemIDUsed) => ConfigController.ConfigAutomodeItem.GetRecordByKeySearch(itemIDUsed)?.argument ?? 0;

    public static AutoRunState CalculateResult(float successRate) => successRate < Chance.Value ? AutoRunState.FAILED : AutoRunState.SUCCESS;
}

[Flags]
public enum AutoRunState
{
    NONE = 0,
    INQUEUE = 1,
    ONGOING = 2,
    WAITING = 3,
    SUCCESS = 4,
    FAILED = 8,
    FINISHED = SUCCESS | FAILED,
}

/// <summary>An expedition is saved as "hero~difficulty~state~booster".</summary>
sealed class AutoModeRunConverter : JsonConverter
{
    public override bool CanConvert(Type objectType) => true;

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is AutoModeRun run) writer.WriteValue($"{run.idCharacter}~{run.diffLevel}~{(int)run.state}~{run.itemIDUsed}");
        else writer.WriteNull();
    }

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.Value is not string text) return null;
        int[] parts = [.. text.Split('~').Select(part => int.Parse(part, CultureInfo.InvariantCulture))];
        return new AutoModeRun(parts[0], parts[1], (AutoRunState)parts[2], parts[3]);
    }
}
