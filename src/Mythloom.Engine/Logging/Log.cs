namespace Mythloom.Engine;

public enum LogLevel { Information, Warning, Error, Exception }

public readonly record struct LogLine(LogLevel Level, string Text, Exception? Exception);

/// <summary>Where failures are told once. The engine's own file comes first, then the game's handler, which may drop lines.</summary>
public static class Log
{
    static readonly Lock Gate = new();

    /// <summary>Writes a line for good, whatever the game's handler does with it later. Set by the host.</summary>
    public static Action<LogLine>? Sink { get; set; }

    /// <summary>The game's replaceable handler. It may run on any thread.</summary>
    public static Action<LogLine>? Handler { get; set; }

    public static void Information(string text) => Write(new(LogLevel.Information, text, null));

    public static void Warning(string text) => Write(new(LogLevel.Warning, text, null));

    public static void Error(string text) => Write(new(LogLevel.Error, text, null));

    public static void Exception(Exception exception, string text = "") => Write(new(LogLevel.Exception, text, exception));

    static void Write(LogLine line)
    {
        lock (Gate) Sink?.Invoke(line);
        Handler?.Invoke(line);
    }
}
