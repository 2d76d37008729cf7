namespace Mythloom.Engine;

public enum LogLevel { Information, Warning, Error, Exception }

public readonly record struct LogLine(LogLevel Level, string Text, Exception? Exception);

/// <summary>Logs messages and failures. A line goes first to the engine's own file, then to the game's handler, which may drop it.</summary>
public static class Log
{
    static readonly Lock Gate = new();

    /// <summary>Writes a line to the engine's own log, whatever the game's handler does with it. Set by the host.</summary>
    public static Action<LogLine>? Sink { get; set; }

    /// <summary>The game's replaceable handler. It may run on any thread.</summary>
    public static Action<LogLine>? Handler { get; set; }

    public static void Information(string text) => Write(new(LogLevel.Information, text, null));

    public static void Warning(string text) => Write(new(LogLevel.Warning, text, null));

    public static void Error(string text) => Write(new(LogLevel.Error, text, null));

    public static void Exception(Exception exception, string text = "") => Write(new(LogLevel.Exception, text, exception));

    /// <summary>Calls a callback whose exception must not stop the caller: it is logged instead.</summary>
    /// <param name="call">What to do with the argument.</param>
    /// <param name="argument">Spares the call a closure.</param>
    /// <param name="place">Where it happens: a node, whose path is logged, or a text.</param>
    public static void CallSafely<T>(Action<T> call, T argument, object? place = null)
    {
        try
        {
            call(argument);
        }
        catch (Exception failure)
        {
            Exception(failure, place is Node node ? node.Path : place as string ?? "");
        }
    }

    /// <summary>Calls each listener of an event, even if an earlier one fails.</summary>
    public static void CallEachSafely<T>(T? listeners, Action<T> call, object? place = null) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) CallSafely(call, listener, place);
    }

    static void Write(LogLine line)
    {
        lock (Gate) Sink?.Invoke(line);
        Handler?.Invoke(line);
    }
}
