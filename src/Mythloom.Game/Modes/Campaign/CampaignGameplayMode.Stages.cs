using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Moving from one stage to the next.</summary>
public sealed partial class CampaignGameplayMode
{
    /// <summary>After this stage of this map, the hero receives a mirror and a shard.</summary>
    const int MirrorMap = 4, MirrorStage = 20;

    /// <summary>
    /// Called when a stage is completed. Its rewards are saved in the same step and shown afterwards, so that leaving in between loses nothing.
    /// </summary>
    /// <param name="recordFixedData">What the map says about the stage.</param>
    public void OnEndStageEvent(FixEventData? recordFixedData)
    {
        var show = PassStage(recordFixedData);
        bool isLast = CurrentStage > GoalStage;
        if (!isLast) SetPhase(GameplayState.SpecialEvent);
        ShowMapDialogue(recordFixedData?.endEventDialogue, InThisRun(() => show(InThisRun(isLast ? OnWin : () => GotoState(specialEvent)))));
    }

    /// <summary>Shows a dialogue of the map. Does nothing for an empty name.</summary>
    internal static void ShowMapDialogue(string? dialogue, Action onFinish, bool isSaved = false)
    {
        var said = string.IsNullOrEmpty(dialogue) ? null : ResourceLoader.instance.GetFixedDialogue<DialogueDataSO>(dialogue);
        if (isSaved) EventDialogueProvider.ShowProvider(said, onFinish);
        else EventDialogueProvider.ShowProviderNonSave(said, onFinish);
    }

    /// <summary>Gives the rewards of the stage at once, and returns an action that shows them.</summary>
    Action<Action> PassStage(FixEventData? data)
    {
        OnEnterNewStage();
        DataAPIController.SetData(CurrentStage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        Quests.SetNonDC(TaskType.PassStage, CurrentStage);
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
