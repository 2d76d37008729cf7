namespace Mythloom.Game.Services;

/// <summary>
/// Unsaved data of the services for the current save: caches, countdowns and listeners. It is discarded as a whole before another save is created or checked,
/// so that nothing of one player affects the next.
/// </summary>
static class ServiceSession
{
    static readonly Dictionary<Type, ISessionMemory> Memories = [];

    /// <summary>The only object of this type, created on first use.</summary>
    public static T Of<T>() where T : class, ISessionMemory, new()
    {
        if (Memories.TryGetValue(typeof(T), out var memory)) return (T)memory;
        T fresh = new();
        Memories[typeof(T)] = fresh;
        return fresh;
    }

    /// <summary>Disposes the data of a service that stops, including its listeners.</summary>
    public static void Forget<T>() where T : class, ISessionMemory
    {
        if (Memories.Remove(typeof(T), out var memory)) (memory as IDisposable)?.Dispose();
    }

    public static void Begin()
    {
        ISessionMemory[] before = [.. Memories.Values];
        Memories.Clear();
        foreach (var memory in before.OfType<IDisposable>()) memory.Dispose();
    }

    /// <summary>Tells all of them that the save was rolled back.</summary>
    public static void OnBattleUndone()
    {
        foreach (var memory in Memories.Values.ToArray()) Log.CallSafely(static memory => memory.OnBattleUndone(), memory);
    }
}
