using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>From one stage to the next.</summary>
public sealed partial class CampaignGameplayMode
{
    /// <summary>The map and the stage behind which a mirror and a shard lie.</summary>
    const int MirrorMap = 4, MirrorStage = 20;

    /// <summary>
    /// A stage is passed. What it gives is granted with the step itself, and shown afterwards: who leaves in between has lost nothing.
    /// </summary>
    /// <param name="recordFixedData">What the map says about the stage.</param>
    public void OnEndStageEvent(FixEventData? recordFixedData)
    {
        OnEnterNewStage();
        DataAPIController.SetData(CurrentStage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        Quests.SetNonDC(TaskType.PassStage, CurrentStage);
        bool isLast = CurrentStage > GoalStage;
        if (!isLast) SetPhase(GameplayState.SpecialEvent);
        var show = GrantRewards(recordFixedData);
        Tell(recordFixedData?.endEventDialogue, InThisRun(() => show(InThisRun(isLast ? OnWin : () => GotoState(specialEvent)))));
    }

    /// <summary>Says something that belongs to the map. An empty name says nothing.</summary>
    internal static void Tell(string? dialogue, Action onFinish, bool isSaved = false)
    {
        var said = string.IsNullOrEmpty(dialogue) ? null : ResourceLoader.instance.GetFixedDialogue<DialogueDataSO>(dialogue);
        if (isSaved) EventDialogueProvider.ShowProvider(said, onFinish);
        else EventDialogueProvider.ShowProviderNonSave(said, onFinish);
    }

    /// <summary>Gives at once, and returns what is left to be shown.</summary>
    Action<Action> GrantRewards(FixEventData? data)
    {
        if (MapID == MirrorMap && CurrentStage == MirrorStage + 1)
        {
            var found = WorldInformation.AddWorldItem([new("mirror_of_truth", 1), new("the_epoch_shard", 1)]);
            WorldInformation.SaveIfDirty();
            DataAPIController.SetData(new StageEventDataPlayer(), DataPath.STAGE_EVENT_DATA_PLAYER);
            return next => IRunView.Current.ShowFound(found, () => WorldInformation.ActivePendingAction(next));
        }
        if (data is not { rewards.Count: > 0 }) return WorldInformation.ActivePendingAction;
        DataAdventureAPI.AddItems(data.rewards);
        return next => IRunView.Current.ShowRewards(data.rewards, next);
    }
}
