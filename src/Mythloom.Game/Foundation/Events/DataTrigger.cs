namespace Mythloom.Game.Foundation;

/// <summary>
/// Notifies the screens when a saved value has changed. The save raises the paths that a write touches. A path is only a name here, so listeners must register
/// for it letter for letter.
/// </summary>
public static class DataTrigger
{
    static readonly Dictionary<string, GameEvent<object?>> dicOnValueChange = [];

    /// <summary>The number of paths that have ever had a listener. It never falls.</summary>
    public static int KnownPaths => dicOnValueChange.Count;

    public static bool IsKnown(string path) => dicOnValueChange.ContainsKey(path);

    public static bool IsAnyKnownBelow(string path) => dicOnValueChange.Keys.Any(known => known.StartsWith(path + "/", StringComparison.Ordinal));

    /// <summary>The listener gets the new value at the path, until it is removed or the handle is disposed.</summary>
    public static IDisposable RegisterValueChange(string s, Action<object?> delegateDataChange)
    {
        if (!dicOnValueChange.TryGetValue(s, out var change)) dicOnValueChange[s] = change = new();
        return change.Subscribe(delegateDataChange);
    }

    public static void UnRegisterValueChange(string s, Action<object?> delegateDataChange) => dicOnValueChange.GetValueOrDefault(s)?.Remove(delegateDataChange);

    public static void TriggerEventData(object? data, string path) => dicOnValueChange.GetValueOrDefault(path)?.Raise(data);

    [UnusedByGame]
    public static void RemoveAllListerner(string path) => dicOnValueChange.GetValueOrDefault(path)?.Clear();
}

/// <summary>The version of the data that a save root holds.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DataVersion(int version) : Attribute
{
    public int Version = version;
}
