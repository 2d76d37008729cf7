namespace Mythloom.Game.Services;

/// <summary>
/// Unsaved data of the services for the current save: caches, countdowns and listeners. It is discarded as a whole before another save is created or checked,
/// so that nothing of one player affects the next.
/// </summary>
static class ServiceSession
{
    static readonly Dictionary<Type, object> Memories = [];

    /// <summary>The only object of this type, created on first use.</summary>
    public static T Of<T>() where T : class, new()
    {
        if (Memories.TryGetValue(typeof(T), out object? memory)) return (T)memory;
        T fresh = new();
        Memories[typeof(T)] = fresh;
        return fresh;
    }

    /// <summary>Disposes the data of a service that stops, including its listeners.</summary>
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
