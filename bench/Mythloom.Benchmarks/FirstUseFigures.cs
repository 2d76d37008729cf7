using System.Diagnostics;
using Mythloom.Screens;

namespace Mythloom.Benchmarks;

/// <summary>
/// Writes the lists of <see cref="FirstUse"/> anew: what the frames' thread compiles until the title, and then on several ways through the game.
/// </summary>
static class FirstUseFigures
{
    public const string Name = "first-use", Title = "title";

    const string Folder = "src/Mythloom.Screens/";

    static readonly string[] Ways = [Title, "road", "seen-menus", "seen-modes", "seen-events", "seen-dungeon"];

    /// <summary>Called in the folder of the repository. Each way needs a process of its own, since nothing is compiled twice.</summary>
    public static void Write()
    {
        var recordings = Ways.Select(static way => (Way: way, Path: Path.GetTempFileName())).ToList();
        var folder = Directory.CreateTempSubdirectory("mythloom-");
        var processes = recordings.ConvertAll(recording => Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Name, recording.Way, recording.Path])
        {
            // Only one game at a time may use the saved data of a player.
            Environment = { ["XDG_DATA_HOME"] = folder.CreateSubdirectory(recording.Way).FullName },
        })!);
        foreach (var process in processes) process.WaitForExit();
        folder.Delete(recursive: true);
        HashSet<string> known = [];
        List<string> first = [], later = [];
        foreach (var (way, path) in recordings)
        {
            var added = File.ReadLines(path).Select(line => WithoutKnown(line.Split('\t'))).Where(static line => line.Contains('\t')).ToList();
            (way == Title ? first : later).AddRange(added);
            File.Delete(path);
        }
        File.WriteAllLines(Folder + "FirstUse.Title.txt", first);
        File.WriteAllLines(Folder + "FirstUse.txt", later);

        string WithoutKnown(string[] line) => string.Join('\t', line.Skip(1).Where(method => known.Add($"{line[0]}\t{method}")).Prepend(line[0]));
    }

    public static void Record(Action way, string path)
    {
        FirstUse.IsOff = true;
        using CompiledMethods methods = new();
        way();
        // The runtime reports with a delay.
        Thread.Sleep(1000);
        File.WriteAllLines(path, methods.Lines());
    }
}
