using System.Globalization;

namespace Mythloom.Engine;

/// <summary>The engine's own record of a run. The file of the run before is kept beside it.</summary>
sealed class LogFile : IDisposable
{
    /// <summary>An error that repeats with every frame must not fill the player's disk.</summary>
    const int MostLetters = 10_000_000;

    readonly StreamWriter? _writer;
    int _letters;

    public LogFile(string folder)
    {
        string path = Path.Combine(folder, "log.txt");
        try
        {
            Directory.CreateDirectory(folder);
            if (File.Exists(path)) File.Move(path, Path.Combine(folder, "log.old.txt"), overwrite: true);
            _writer = new(path) { AutoFlush = true };
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"No log can be kept in {folder}: {error.Message}");
        }
    }

    public void Write(LogLine line)
    {
        string text = string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:yyyy-MM-dd HH:mm:ss.fff} {line.Level}: {line.Text}");
        if (line.Exception != null) text += Environment.NewLine + line.Exception;
        if (line.Level >= LogLevel.Error) Console.Error.WriteLine(text);
        if (_letters > MostLetters) return;
        _letters += text.Length;
        _writer?.WriteLine(text);
    }

    public void Dispose() => _writer?.Dispose();
}
