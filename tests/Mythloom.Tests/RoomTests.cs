using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Mythloom.Game.Save;

namespace Mythloom.Tests;

/// <summary>The rooms of the game stand on each other: what lies below must work without what lies above.</summary>
public partial class RoomTests
{
    /// <summary>Ground floor first. Rooms on one floor may name each other: a card, its effects and the unit that plays it are one conversation.</summary>
    static readonly string[][] Floors =
    [
        ["Foundation"], ["Config"], ["Save"], ["App"], ["Services", "Quests"], ["Combat", "Effects", "Deck"], ["Run", "Events", "Maps", "Modes"],
        ["Heroes", "Collection", "Gacha", "Shops", "LiveEvents", "Server", "Tutorial"],
    ];

    [Fact]
    public void No_room_names_one_above_it()
    {
        var types = typeof(PlayerData).Assembly.GetTypes().Select(type => type.FullName!.Split('`')[0]).ToHashSet();
        string game = Path.GetFullPath(Path.Combine(Here(), "../../../src/Mythloom.Game"));
        List<string> wrong = [];
        foreach (string file in Directory.GetFiles(game, "*.cs", SearchOption.AllDirectories))
        {
            string name = Path.GetRelativePath(game, file), room = name.Split(Path.DirectorySeparatorChar)[0], text = File.ReadAllText(file);
            if (room is "obj" or "bin") continue;
            if (FloorOf(room) < 0) wrong.Add($"{name}: which floor is {room} on?");
            if (!text.Contains($"namespace Mythloom.Game.{room}")) wrong.Add($"{name}: the namespace is not that of the room.");
            var named = Using().Matches(text).Concat(Qualified().Matches(text).Where(match => types.Contains("Mythloom.Game." + match.Value)));
            wrong.AddRange(named.Select(match => match.Groups[1].Value).Distinct().Where(other => FloorOf(other) > FloorOf(room)).Select(other => $"{name}: names {other}."));
        }
        Assert.Empty(wrong);
    }

    static int FloorOf(string room) => Array.FindIndex(Floors, floor => floor.Contains(room));

    static string Here([CallerFilePath] string path = "") => path;

    [GeneratedRegex(@"\bMythloom\.Game\.(\w+)")]
    private static partial Regex Using();

    /// <summary>Inside the game, "Save.PlayerData" needs no using.</summary>
    [GeneratedRegex(@"(?<![\w.])([A-Z]\w+)\.[A-Z]\w+")]
    private static partial Regex Qualified();
}
