using System.Reflection;

namespace Mythloom.Tests.Screens;

/// <summary>
/// A save of 4c5712cf in which weeks were played. It stands in a run of the campaign, of the endless mode and of a dungeon. Never make it anew:
/// it shows that saves of that build can be played on.
/// </summary>
public static class GrownSave
{
    const int Age = 80;

    /// <summary>Starts the game again with this save, some days after it was last played.</summary>
    public static void TakeGrownSave(this StartedGame game)
    {
        string folder = Preferences.Folder!;
        game.Restart(() => Write(folder), daysAway: Age);
    }

    public static void Write(string folder)
    {
        using var save = Assembly.GetExecutingAssembly().GetManifestResourceStream("grown.txt")!;
        using var file = File.Create(Path.Combine(folder, "preferences.txt"));
        save.CopyTo(file);
    }
}
