namespace Mythloom.Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run by itself. A failure is logged; being cancelled is none.</summary>
    public static void Forget(this Task task) => _ = Watch(task);

    // Not "async void": whoever hosts the stage would wait for tasks that end with it, unfinished.
    static async Task Watch(Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }
}
