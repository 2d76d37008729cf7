namespace Mythloom.Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run without waiting for it. An exception is logged, a cancellation is not.</summary>
    /// <remarks>It does not use await, because a test runner would then wait too, for a frame that never comes.</remarks>
    public static void Forget(this Task task)
    {
        if (task.IsCompletedSuccessfully) return;
        task.ContinueWith(LogFailure, default, TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    static void LogFailure(Task failed)
    {
        if (failed.Exception!.InnerException is { } error and not OperationCanceledException) Log.Exception(error);
    }
}
