namespace Mythloom.Game.Foundation;

/// <summary>
/// Tells who shows a saved value that it has changed. The save raises the paths that a write touches; a path is only a name here, and
/// whoever wants to hear of it needs it letter for letter.
/// </summary>
public static class DataTrigger
{
    static readonly Dictionary<string, GameEvent<object?>> dicOnValueChange = [];

    /// <summary>How many paths somebody has ever listened to. It never falls.</summary>
    public static int KnownPaths => dicOnValueChange.Count;

    public static bool IsKnown(string path) => dicOnValueChange.ContainsKey(path);

    public static bool IsAnyKnownBelow(string path) => dicOnValueChange.Keys.Any(known => known.StartsWith(path + "/", StringComparison.Ordinal));

    /// <summary>The listener gets the value that now stands at the path, until it is removed or the handle is disposed.</summary>
    public static IDisposable RegisterValueChange(string s, Action<object?> delegateDataChange)
    {
        if (!dicOnValueChange.TryGetValue(s, out var change)) dicOnValueChange[s] = change = new();
        return change.Subscribe(delegateDataChange);
    }

    public static void UnRegisterValueChange(string s, Action<object?> delegateDataChange) => dicOnValueChange.GetValueOrDefault(s)?.Remove(delegateDataChange);

    public static void TriggerEventData(object? data, string path) => dicOnValueChange.GetValueOrDefault(path)?.Raise(data);

    public static void RemoveAllListerner(string path) => dicOnValueChange.GetValueOrDefault(path)?.Clear();
}

/// <summary>The version of the data that a save root holds.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DataVersion(int version) : Attribute
{
    public int Version = version;
}
