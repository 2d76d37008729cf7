using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

namespace Mythloom.Tests;

/// <summary>Checks that the lower rooms do not use the higher ones.</summary>
public partial class RoomTests
{
    /// <summary>From the lowest floor up. Rooms on the same floor may use each other, because cards, effects and units depend on each other.</summary>
    static readonly Dictionary<string, string[][]> Floors = new()
    {
        ["Mythloom.Game"] =
        [
            ["Foundation"], ["Config"], ["Save"], ["App"], ["Services", "Quests"], ["Combat", "Effects", "Deck"], ["Run", "Events", "Maps", "Modes"],
            ["Heroes", "Collection", "Gacha", "Shops", "LiveEvents", "Server", "Tutorial"], ["Debugging"],
        ],
        ["Mythloom.Screens"] =
        [
            ["Theme"],
            ["Scenery", "Widgets", "Tooltips", "Items", "Information", "Shell"],
            ["Title", "Settings", "Account", "Console", "Rewards", "Lessons", "Hand"],
            ["Battle"],
            ["Cards", "Goods", "Dialogue", "Island", "DungeonMap"],
            [
                "Home", "Campaign", "Endless", "Challenges", "Mirages", "Expeditions", "Dungeons", "Heroes", "Growth", "Skins", "Souls", "Library", "Decks",
                "Help", "Storage", "Summon", "TradeHall", "Shop", "Tasks", "Passes", "LimitedEvents", "Quarry",
            ],
            ["Run"],
        ],
    };

    [Theory]
    [InlineData("Mythloom.Game")]
    [InlineData("Mythloom.Screens")]
    public void No_room_names_one_above_it(string project)
    {
        var types = Assembly.Load(project).GetTypes().Select(type => type.FullName!.Split('`')[0]).ToHashSet();
        string house = Path.GetFullPath(Path.Combine(Here(), "../../../src", project));
        Regex usings = new($@"\b{Regex.Escape(project)}\.(\w+)");
        List<string> wrong = [];
        foreach (string file in Directory.GetFiles(house, "*.cs", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(house, file), text = File.ReadAllText(file);
            string[] folders = name.Split(Path.DirectorySeparatorChar)[..^1];
            // The rooms of Screens are grouped in wings.
            int depth = project == "Mythloom.Screens" ? 1 : 0;
            // Files outside of the rooms connect them and may use all.
            if (folders.Length <= depth || folders[0] is "obj" or "bin") continue;
            string room = folders[depth];
            if (FloorOf(room) < 0) wrong.Add($"{name}: which floor is {room} on?");
            if (!text.Contains($"namespace {project}.{room}")) wrong.Add($"{name}: the namespace is not that of the room.");
            var named = usings.Matches(text).Concat(Qualified().Matches(text).Where(match => types.Contains($"{project}.{match.Value}")));
            var above = named.Select(match => match.Groups[1].Value).Distinct().Where(other => FloorOf(other) > FloorOf(room));
            wrong.AddRange(above.Select(other => $"{name}: names {other}."));
        }
        Assert.Empty(wrong);

        int FloorOf(string room) => Array.FindIndex(Floors[project], floor => floor.Contains(room));
    }

    static string Here([CallerFilePath] string path = "") => path;

    /// <summary>Inside the game's namespace, "Save.PlayerData" needs no using directive.</summary>
    [GeneratedRegex(@"(?<![\w.])([A-Z]\w+)\.[A-Z]\w+")]
    private static partial Regex Qualified();
}
