using System.Globalization;
using System.Runtime.InteropServices;

namespace Mythloom.Engine;

/// <summary>The engine's log file of one run. If the disk refuses a line, the line is lost and the game goes on.</summary>
sealed class LogFile(TextWriter writer) : IDisposable
{
    /// <summary>An error that repeats in every frame must not fill the player's disk.</summary>
    const int MostLetters = 10_000_000;

    readonly LossyWriter _writer = new(writer);
    int _letters;

    /// <summary>Opens the log of this run, which begins with version and system, and keeps that of the previous run in a second file.</summary>
    public static LogFile In(string folder)
    {
        string path = PathIn(folder);
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, "log.old.txt"), overwrite: true);
            LogFile log = new(new StreamWriter(path) { AutoFlush = true });
            log.Write(new(LogLevel.Information, $"Version {Device.Version} on {RuntimeInformation.OSDescription}", null));
            return log;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"No log can be kept in {folder}: {error.Message}");
            return new(TextWriter.Null);
        }
    }

    public static string PathIn(string folder) => Path.Combine(folder, "log.txt");

    public void Write(LogLine line)
    {
        string text = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss.fff} {line.Level}: {line.Text}");
        if (line.Exception != null) text += Environment.NewLine + line.Exception;
        if (line.Level >= LogLevel.Error) Console.Error.WriteLine(text);
        if (_letters > MostLetters) return;
        _letters += text.Length;
        _writer.WriteLine(text);
    }

    public void Dispose() => _writer.Dispose();
}
