using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>
/// What happens on a stage. There is one object per type, and it holds no lasting state: everything that was rolled or reached is in the run's record
/// of the event, so that a resumed run continues at the same point. <see cref="InitNewEventData"/> is called once, then <see cref="SetData"/> and
/// <see cref="InitEvent"/>; these two again after every restart.
/// </summary>
public class NewStageEvent : IDisposable
{
    /// <summary>Saved in place of the current dialogue if none must be shown after a restart.</summary>
    public const string KEY_SKIP_DIALOGUE = "non_dialogue";

    protected const float Covering = EventBattle.Covering, Uncovering = EventBattle.Uncovering;

    bool _disposed;

    /// <summary>The first dialogue; null for events without one.</summary>
    public DialogueDataSO? startDialogue { get; set; }

    public virtual StageEventType Type { get; set; }

    /// <summary>True if the run was decided or left, perhaps through this event. Its record may no longer exist.</summary>
    protected static bool IsRunOver => BaseGameplayMode.instance is { IsOver: true };

    protected static IIngameUI Ui => IngameUIController.instance;

    protected static StageEventDataPlayer Saved => DataAPIController.GetData<StageEventDataPlayer>(DataPath.STAGE_EVENT_DATA_PLAYER);

    /// <summary>Makes the event receive the player's choices.</summary>
    public virtual void RegisterEvent() => DialogueEventBroadcaster.PerformAction += OnPerform;

    public virtual void UnregisterEvent() => DialogueEventBroadcaster.PerformAction -= OnPerform;

    /// <summary>Writes the initial record. Its type determines which event a resumed run continues with.</summary>
    public virtual void InitNewEventData(EventSetup setup) { }

    /// <summary>Receives data that isn't saved.</summary>
    public virtual void SetData(EventEntry entry) { }

    /// <summary>Starts the event, or continues it as the record says.</summary>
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

    /// <summary>Called when the event is over.</summary>
    public virtual void OnEndCallback()
    {
        UnregisterEvent();
        if (IsRunOver) return;
        ForgetProgress();
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView, InThisRun(FinishStage));
    }

    /// <summary>Called when the player has made a choice.</summary>
    /// <param name="index">The number of the choice.</param>
    /// <param name="pos">The position that was tapped.</param>
    public virtual void OnPerform(int index, Vector2 pos) { }

    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        UnregisterEvent();
        GC.SuppressFinalize(this);
    }

    /// <summary>Marks in the save that no event is in progress.</summary>
    protected static void ForgetProgress()
    {
        if (!IsRunOver) DataAPIController.SetData(new StageEventDataPlayer(), DataPath.STAGE_EVENT_DATA_PLAYER);
    }

    /// <summary>Ends an event whose last step was a battle.</summary>
    protected static void EndAfterBattle()
    {
        ForgetProgress();
        EventBattle.Leave(FinishStage);
    }

    /// <summary>Wraps a callback so that it does nothing once the run was left.</summary>
    protected static Action InThisRun(Action action) => BaseGameplayMode.instance?.InThisRun(action) ?? action;

    /// <summary>Lets the mode continue with the next stage.</summary>
    protected static void FinishStage() => BaseGameplayMode.instance?.OnStageEventFinish();
}
