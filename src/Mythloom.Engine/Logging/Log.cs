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

    /// <summary>Calls somebody whose failure must not hold up anybody else: it is told, and everything goes on.</summary>
    /// <param name="call">What to do with the argument.</param>
    /// <param name="argument">Spares the call a closure.</param>
    /// <param name="place">Where it happens: a node, which tells its path, or a text.</param>
    public static void Guard<T>(Action<T> call, T argument, object? place = null)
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

    /// <summary>Calls each listener of an event, whatever happens to the one before.</summary>
    public static void GuardEach<T>(T? listeners, Action<T> call, object? place = null) where T : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guard(call, listener, place);
    }

    static void Write(LogLine line)
    {
        lock (Gate) Sink?.Invoke(line);
        Handler?.Invoke(line);
    }
}
