using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>
/// What happens on a stage. There is one object for each type, and it owns nothing that must last: whatever was rolled or reached stands in the
/// run's record of the event, so that a run that was left comes back to the same. <see cref="InitNewEventData"/> comes once, then
/// <see cref="SetData"/> and <see cref="InitEvent"/>, and these two again after every return.
/// </summary>
public class NewStageEvent : IDisposable
{
    /// <summary>Stands for the current dialogue while none shall be shown on return.</summary>
    public const string KEY_SKIP_DIALOGUE = "non_dialogue";

    protected const float Covering = EventBattle.Covering, Uncovering = EventBattle.Uncovering;

    bool _disposed;

    /// <summary>The event opens with it. Events that open without words have none.</summary>
    public DialogueDataSO? startDialogue { get; set; }

    public virtual StageEventType Type { get; set; }

    /// <summary>The run was decided or left, perhaps by what the event has just done to the hero. Its record may be gone.</summary>
    protected static bool IsRunOver => BaseGameplayMode.instance is { IsOver: true };

    protected static IIngameUI Ui => IngameUIController.instance;

    protected static StageEventDataPlayer Saved => DataAPIController.GetData<StageEventDataPlayer>(DataPath.STAGE_EVENT_DATA_PLAYER);

    /// <summary>From now on the event hears the player's choices.</summary>
    public virtual void RegisterEvent() => DialogueEventBroadcaster.PerformAction += OnPerform;

    public virtual void UnregisterEvent() => DialogueEventBroadcaster.PerformAction -= OnPerform;

    /// <summary>Writes what the event begins with. The record's type makes the run come back to it.</summary>
    /// <param name="data">The special id and the type as it was chosen, unless the mode says otherwise.</param>
    public virtual void InitNewEventData(object?[] data)
    {
    }

    /// <summary>Takes what isn't saved.</summary>
    public virtual void SetData(object?[] newData)
    {
    }

    /// <summary>Begins, or goes on where the record says.</summary>
    public virtual void InitEvent()
    {
        Ui.UnlockStageEventView(null, Uncovering);
        RegisterEvent();
        var (type, current) = (Saved.eventType, Saved.currentDialogue);
        var dialogue = current is null || current == startDialogue?.name
            ? startDialogue
            : ResourceLoader.instance.GetDialogue<DialogueDataSO>($"{type}/{current}");
        EventDialogueProvider.ShowProvider(dialogue, OnEndCallback);
    }

    /// <summary>The event is over.</summary>
    public virtual void OnEndCallback()
    {
        UnregisterEvent();
        if (IsRunOver) return;
        ForgetProgress();
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, InThisRun(FinishStage));
    }

    /// <summary>The player chose something.</summary>
    /// <param name="index">The number that the choice carries.</param>
    /// <param name="pos">Where it was tapped.</param>
    public virtual void OnPerform(int index, Vector2 pos)
    {
    }

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        UnregisterEvent();
        GC.SuppressFinalize(this);
    }

    /// <summary>No event is in progress any more.</summary>
    protected static void ForgetProgress()
    {
        if (!IsRunOver) DataAPIController.SetData(new StageEventDataPlayer(), DataPath.STAGE_EVENT_DATA_PLAYER);
    }

    /// <summary>The end of an event whose last step was a battle.</summary>
    protected static void EndAfterBattle()
    {
        ForgetProgress();
        EventBattle.Leave(FinishStage);
    }

    /// <summary>An answer that comes after its run was left does nothing.</summary>
    protected static Action InThisRun(Action action) => BaseGameplayMode.instance?.InThisRun(action) ?? action;

    /// <summary>The mode goes on.</summary>
    protected static void FinishStage() => BaseGameplayMode.instance?.OnStageEventFinish();
}
