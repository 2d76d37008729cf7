using Mythloom.Game.Save;

namespace Mythloom.Game.App;

/// <summary>The steps that run each time a save is entered, in this order.</summary>
public enum EntryPlace { OfferQuotas, HeroQuests, Popups, Quests, GlobalTimer, Views, Saving }

/// <summary>Enters a save: it is loaded or created, all services and screens read it, and only then is saving switched on.</summary>
public static class SaveEntry
{
    /// <summary>How many views or popups are set up for the save in one frame, if they don't take long.</summary>
    const int PerFrame = 3;

    /// <summary>The rooms of the quests and offers join their steps when the game starts.</summary>
    public static OrderedSteps<EntryPlace, Func<Task>> Steps { get; } = new(
        (EntryPlace.Popups, static () => OneByOne(PopupController.instance.InitSteps)),
        (EntryPlace.GlobalTimer, static () => RunSynchronously(TimerUtility.SetupGlobalTimer)),
        (EntryPlace.Views, static () => OneByOne(UIController.InitSteps)),
        (EntryPlace.Saving, static () => RunSynchronously(static () => DataAPIController.IsSaveData = true)));

    /// <summary>Joins a step that is complete when the call returns.</summary>
    public static IDisposable Join(EntryPlace place, Action step) => Steps.Join(place, () => RunSynchronously(step));

    /// <summary>Enters the stored save, or a new one.</summary>
    /// <returns>Whether it is a new one; null if the save belongs to a newer game, in which case nothing happened.</returns>
    public static async Task<bool?> Enter(bool isInitNew = false)
    {
        // Separates this work from the frame of the click that led here.
        await Wait.NextFrame;
        await BootLoader.CreateScreens();
        if (Stage.IsLate) await Wait.NextFrame;
        DataAPIController.FinalizeDataAPI();
        DataAPIController.IsSaveData = false;
        if (await DataAPIController.OnInitAsync(isInitNew) is not { } isNew) return null;
        GameManager.UUID = DataAPIController.GetData<string?>(DataPath.UUID) ?? "";
        List<Func<Task>> steps = [];
        Steps.Run(steps.Add);
        foreach (var step in steps)
        {
            try
            {
                await Wait.NextFrame;
                await step();
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                // A fault in one feature must not lock players out of their save.
                Log.Exception(failure);
            }
        }
        return isNew;
    }

    static Task RunSynchronously(Action step)
    {
        step();
        return Task.CompletedTask;
    }

    static async Task OneByOne(IEnumerable<Action> steps)
    {
        int done = 0;
        foreach (var step in steps)
        {
            Log.CallSafely(static step => step(), step);
            if (++done % PerFrame == 0 || Stage.IsLate) await Wait.NextFrame;
        }
    }
}
