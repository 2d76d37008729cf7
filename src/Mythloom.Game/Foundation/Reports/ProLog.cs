using System.Text;

namespace Mythloom.Game.Foundation;

/// <summary>The latest exceptions, kept for the player's next problem report.</summary>
public static class ProLog
{
    /// <summary>More would make the report too large to send, and an exception in every frame would fill the memory.</summary>
    const int Most = 500;

    static readonly Lock Gate = new();
    static readonly Queue<(long Number, string Text)> Entries = [];
    static long _last;

    public static void Append(Exception exception)
    {
        lock (Gate)
        {
            if (Entries.Count == Most) Entries.Dequeue();
            Entries.Enqueue((++_last, $"---- {exception}\n------------\n"));
        }
    }

    [UnusedByGame]
    public static string Extract() => Extract(out _);

    /// <param name="last">Identifies the end of this text, to clear it, and nothing later, once it has arrived.</param>
    public static string Extract(out long last)
    {
        lock (Gate)
        {
            last = _last;
            return Entries.Aggregate(new StringBuilder(), (text, entry) => text.Append(entry.Text)).ToString();
        }
    }

    public static void Clear(long last = long.MaxValue)
    {
        lock (Gate)
        {
            while (Entries.TryPeek(out var entry) && entry.Number <= last) Entries.Dequeue();
        }
    }

    /// <summary>Logs every value that is saved at the path, for debugging.</summary>
    [Command("AppendLog")]
    public static IDisposable AppendLog(string path) => DataTrigger.RegisterValueChange(path, value => Log.Information($"{value}"));
}

/// <summary>The game's log handler. It keeps exceptions for the problem report and drops the rest, which the engine has already written to its file.</summary>
public sealed class PrologHandler(bool enable = true)
{
    public void Handle(LogLine line)
    {
        if (enable && line.Exception is { } exception) ProLog.Append(exception);
    }
}
