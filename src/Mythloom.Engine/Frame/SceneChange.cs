using System.Runtime.CompilerServices;

namespace Mythloom.Engine;

/// <summary>
/// A requested change of scene. Awaiting it ends when the new scene has started; if the change is cancelled, the awaiting task is cancelled silently.
/// </summary>
public sealed class SceneChange
{
    readonly TaskCompletionSource _done = new();

    internal SceneChange(int number) => Number = number;

    public int Number { get; }

    /// <summary>The frame in which it was requested.</summary>
    internal long Frame { get; } = Clock.Frame;

    public bool IsDone => _done.Task.IsCompletedSuccessfully;

    [UnusedByGame]
    public bool IsCancelled => _done.Task.IsCanceled;

    /// <summary>0 to 1.</summary>
    public float Progress => IsDone ? 1 : 0;

    public TaskAwaiter GetAwaiter() => _done.Task.GetAwaiter();

    internal void Cancel() => _done.TrySetCanceled();

    internal void Finish() => _done.TrySetResult();
}
