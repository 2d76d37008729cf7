namespace Mythloom.Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run by itself. A failure is logged; being cancelled is none.</summary>
    /// <remarks>It awaits nothing: a test runner would wait with it, for a frame that never comes.</remarks>
    public static void Forget(this Task task) =>
        task.ContinueWith(Tell, default, TaskContinuationOptions.OnlyOnFaulted | TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    static void Tell(Task failed)
    {
        if (failed.Exception!.InnerException is { } error and not OperationCanceledException) Log.Exception(error);
    }
}
