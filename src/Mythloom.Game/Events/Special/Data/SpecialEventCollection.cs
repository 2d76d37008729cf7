using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>All special events and their actions, by key.</summary>
public sealed class SpecialEventCollection
{
    const string Folder = "stories", Extension = ".story";

    static SpecialEventCollection? _instance;

    /// <param name="scripts">Name and text of each file.</param>
    /// <param name="complain">Receives an error message with file and line for each mistake. Such lines are left out.</param>
    public SpecialEventCollection(IEnumerable<(string File, string Text)> scripts, Action<string> complain)
    {
        StoryReader reader = new(complain);
        (Records, Entries) = (reader.Read(scripts), reader.Entries);
        ActionRecords = [.. Records.SelectMany(meeting => meeting.AllActions)];
    }

    /// <summary>Loaded on first use. Set to null to load it again.</summary>
    [System.Diagnostics.CodeAnalysis.AllowNull]
    public static SpecialEventCollection instance { get => _instance ??= new(Scripts, Log.Error); set => _instance = value; }

    public static IEnumerable<(string File, string Text)> Scripts =>
        ContentFiles.Names(Folder, Extension).Select(name => $"{Folder}/{name}{Extension}").Select(file => (file, ContentFiles.ReadText(file)));

    public List<SpecialEventDataSO> Records { get; }

    public List<SpecialEventBranchActionSO> ActionRecords { get; }

    /// <summary>The English texts of all lines, answers and quests, by table and key, in the order of the scripts.</summary>
    [UnusedByGame]
    public IReadOnlyDictionary<(string Table, string Key), string> Entries { get; }

    /// <summary>Loads the stories while the game starts, so that no run has to wait for it.</summary>
    public static void PreProcess() => _ = instance;

    public static WorldItemDataSO? GetItems(string key) => ConfigController.ConfigWorldItem.GetItems(key);

    public static WorldItemDataSO? GetQuestItem(int id) => ConfigController.ConfigWorldItem.GetQuestItem(id);

    public SpecialEventDataSO? GetSpecialEvent(string key) => Records.Find(meeting => meeting.Key == key);

    /// <summary>For tools. An event has no name apart from its key.</summary>
    [UnusedByGame]
    public SpecialEventDataSO? GetEventByName(string name) => GetSpecialEvent(name);

    /// <summary>Only quests have keys.</summary>
    public SpecialEventBranchActionSO? GetSpecialEventAction(string key) => key == "" ? null : ActionRecords.Find(action => action.Key == key);
}
