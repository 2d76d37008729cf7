using Mythloom.Game.Save;

namespace Mythloom.Game.App;

/// <summary>What happens each time a save is entered, in this order.</summary>
public enum EntryPlace { OfferQuotas, HeroQuests, Popups, Quests, GlobalTimer, Views, Saving }

/// <summary>The way into a save: it is loaded or made, everybody takes up what it says, and only then is anything saved again.</summary>
public static class SaveEntry
{
    /// <summary>How many views or popups take up a new save in one frame.</summary>
    const int AtOnce = 3;

    /// <summary>The rooms that keep quests and offers take their places when the game starts.</summary>
    public static OrderedSteps<EntryPlace, Func<Task>> Steps { get; } = new(
        (EntryPlace.Popups, static () => OneByOne(PopupController.instance.InitSteps)),
        (EntryPlace.GlobalTimer, static () => AtOnceDone(TimerUtility.SetupGlobalTimer)),
        (EntryPlace.Views, static () => OneByOne(UIController.InitSteps)),
        (EntryPlace.Saving, static () => AtOnceDone(static () => DataAPIController.IsSaveData = true)));

    /// <summary>Takes a place for something that is done when the call returns.</summary>
    public static IDisposable Join(EntryPlace place, Action step) => Steps.Join(place, () => AtOnceDone(step));

    /// <summary>Enters the stored save, or a new one.</summary>
    /// <returns>Whether it is a new one; none when the save belongs to a newer game, and nothing happened.</returns>
    public static async Task<bool?> Enter(bool isInitNew = false)
    {
        // The click that led here has its own frame.
        await Wait.NextFrame;
        DataAPIController.FinalizeDataAPI();
        DataAPIController.IsSaveData = false;
        bool isLoaded = false, isNew = DataAPIController.OnInit(() => isLoaded = true, isInitNew);
        if (!isLoaded) return null;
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

    static Task AtOnceDone(Action step)
    {
        step();
        return Task.CompletedTask;
    }

    static async Task OneByOne(IEnumerable<Action> steps)
    {
        int done = 0;
        foreach (var step in steps)
        {
            Log.Guard(static step => step(), step);
            if (++done % AtOnce == 0) await Wait.NextFrame;
        }
    }
}
