namespace Mythloom.Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run by itself. A failure is logged; being cancelled is none.</summary>
    public static async void Forget(this Task task)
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
