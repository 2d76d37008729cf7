/*
 * Queues continuations and runs them at two points of the frame. Run delivers finished jobs first,
 * so that callbacks they post still run in the same call, then goes through the waits;
 * RunEndOfFrame handles only waits that end with the frame.
 */
using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>Continues every task on the thread of the stage, at a fixed point of the frame.</summary>
sealed class MainThread : SynchronizationContext
{
    /// <summary>
    /// Other threads may post, so this queue is concurrent; Waiting is a plain list for one thread.
    /// </summary>
    static readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> Posted = new();
    static readonly FrameList<(Wait.Begun Wait, Action Continuation)> Waiting = new();
    static readonly Func<(Wait.Begun Wait, Action Continuation), bool> GoOnInFrame = static entry => entry.Wait.EndsWithFrame || GoOn(entry);
    static readonly Func<(Wait.Begun Wait, Action Continuation), bool> GoOnAtEnd = static entry => !entry.Wait.EndsWithFrame || GoOn(entry);

    public override void Post(SendOrPostCallback callback, object? state) => Posted.Enqueue((callback, state));

    public static void Continue(Wait.Begun wait, Action continuation) => Waiting.Add((wait, continuation));

    public static void Run()
    {
        Jobs.DeliverResults();
        // Counted once, so a callback that posts another can't keep this loop going; the new one
        // waits for the next call.
        for (int left = Posted.Count; left > 0 && Posted.TryDequeue(out var post); left--)
            Log.CallSafely(static post => post.Callback(post.State), post);
        Waiting.Run(GoOnInFrame);
    }

    public static void RunEndOfFrame() => Waiting.Run(GoOnAtEnd);

    public static void Clear()
    {
        Posted.Clear();
        Waiting.Clear();
    }

    /// <summary>
    /// True keeps the entry listed. A condition that throws counts as over, so its continuation
    /// still runs, once.
    /// </summary>
    static bool GoOn((Wait.Begun Wait, Action Continuation) entry)
    {
        try
        {
            if (!entry.Wait.IsOver) return true;
        }
        catch (Exception error)
        {
            // A failing condition would fail again in every frame.
            Log.Exception(error);
        }
        Log.CallSafely(static entry => entry.Continuation(), entry);
        return false;
    }
}
