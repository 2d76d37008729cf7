namespace Mythloom.Game.Services;

/// <summary>
/// What the services remember of the save in use and never store: caches, countdowns and listeners. It begins anew before a save is made or
/// checked and goes as a whole, so that nothing of one player reaches the next.
/// </summary>
static class ServiceSession
{
    static readonly Dictionary<Type, object> Memories = [];

    /// <summary>The one memory of its kind, made when it is first asked for.</summary>
    public static T Of<T>() where T : class, new()
    {
        if (Memories.TryGetValue(typeof(T), out object? memory)) return (T)memory;
        T fresh = new();
        Memories[typeof(T)] = fresh;
        return fresh;
    }

    /// <summary>A service stops: its memory goes, with all that it listens to.</summary>
    public static void Forget<T>() where T : class
    {
        if (Memories.Remove(typeof(T), out object? memory)) (memory as IDisposable)?.Dispose();
    }

    public static void Begin()
    {
        object[] before = [.. Memories.Values];
        Memories.Clear();
        foreach (var memory in before.OfType<IDisposable>()) memory.Dispose();
    }
}
