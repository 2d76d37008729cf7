using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

/// <summary>Shortcuts for tests of the limited events.</summary>
public static class EventPlay
{
    public static NorseEventAPI Ra => NorseEventAPI.Running(EventType.RaCharacter)!;
    public static NorseEventAPI Nuwa => NorseEventAPI.Running(EventType.NuwaCharacter)!;

    /// <summary>Reports exactly the progress that these quests still need.</summary>
    public static void Complete(params IEnumerable<WordedQuest> quests)
    {
        foreach (var quest in quests.ToList().Where(quest => !quest.IsCompleted()))
        {
            int[] about = [.. ConfigController.ConfigTask.GetRecordByKeySearch(quest.task.ID)!.listParams];
            QuestnAchievementController.instance.Add(quest.task.TaskType, quest.task.GoalValue - quest.task.Progress, true, about);
        }
    }

    public static void Report(TaskType type, int amount) => QuestnAchievementController.instance.Add(type, amount, true);

    /// <summary>A pack with the first choice of its pool selected.</summary>
    public static ChainPackUIData Picked(this PackChain chain, int pack) => chain.GetPack(pack) with { SelectedItem = chain.PoolOf(pack)[0] };

    /// <summary>Sets the date and waits for the next tick, so that the game notices it.</summary>
    public static void SetClock(this Headless stage, DateTime now)
    {
        stage.UtcNow = now;
        stage.Run(1.2);
    }

    /// <summary>Closes the save and opens it again at a date, with quests and clock running.</summary>
    public static void StartAt(this SavedGame game, DateTime now)
    {
        DataAPIController.FinalizeDataAPI();
        DataAPIController.SaveIntoDeviceIfDirty();
        DataAPIController.IsSaveData = false;
        game.Stage.UtcNow = now;
        game.Stage.Step();
        game.Start();
        QuestnAchievementController.instance.Load();
        TimerUtility.SetupGlobalTimer();
    }

    /// <summary>Like <see cref="StartAt"/>, after the clock was set back: the game follows it only a day later.</summary>
    public static void StartBackAt(this SavedGame game, DateTime now)
    {
        game.StartAt(now.AddDays(-1));
        game.StartAt(now);
    }

    /// <summary>Presses Escape until no popup is left, and returns those that were shown.</summary>
    /// <param name="read">Called before each popup is closed.</param>
    public static List<PopupIndex> ClosePopups(this Headless stage, Action? read = null)
    {
        List<PopupIndex> shown = [];
        for (; PopupController.instance.GetTopPopupIndex() is var popup and not PopupIndex.None && shown.Count < 12; stage.Run(1.2))
        {
            shown.Add(popup);
            read?.Invoke();
            stage.Press(Key.Escape);
        }
        return shown;
    }
}
