using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>
/// The phase between two stages in which special events run. It works on the temporary copy of the save and makes it permanent at checkpoints: when a
/// branch continues with more lines, before a battle, and when an event ends. A restart returns to the last checkpoint.
/// </summary>
public sealed class SpecialEventHandlingState : BaseStateEventManager
{
    const float Uncovering = .5f;
    const int RobbedShare = 3;

    readonly SpecialEventDialogueSystem _specialEventDialogueSystem;
    readonly EndlessSpecialEventCombatManager _combatManager;
    readonly SpecialEventActionHandler _actionHandler;

    /// <summary>The events of this phase; the first one runs.</summary>
    readonly List<SpecialEvent> _activating = [];

    SpecialEventPool _pool = new([]);
    BaseGameplayMode _parent = null!;

    /// <summary>The path of the last branch chosen in the running event.</summary>
    int[] _branch = [];

    public SpecialEventHandlingState()
    {
        _specialEventDialogueSystem = new(this);
        _combatManager = new(this);
        _actionHandler = new(this);
    }

    /// <summary>Raised when an event starts, or is resumed outside a battle.</summary>
    [UnusedByGame]
    public static event Action<SpecialEventDataSO>? Started;

    public SpecialEventState state { get; private set; }

    public SpecialEventDataSO? Running => _activating.FirstOrDefault()?.data;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        _parent = (BaseGameplayMode)parent;
        var record = DataAPIController.GetData<CurrentSpecialEventData>(DataPath.SPECIAL_EVENT_DATA);
        _pool = new(record.currentPool);
        _activating.AddRange(record.activatingEvent.Select(SpecialEvent.FromData).OfType<SpecialEvent>());
        foreach (var entry in _activating) _pool.InertIntoOnGoingEventPool(entry.data);
        // The saved position belongs to the first saved event only.
        if (Running is { } running && running.Key == record.activatingEvent[0].key) (_branch, state) = (record.keyBranch, record.state);
    }

    public override void OnEnter()
    {
        Action goOn;
        try
        {
            goOn = _activating.Count > 0 ? FindPlace() : SelectEvents();
        }
        catch (Exception failure)
        {
            Log.Error($"The special event {Running} is left out: {failure}");
            ClearRunning();
            goOn = FinishPhase;
        }
        // Not inside the try block: without a screen, the rest of the run is processed inside this call.
        goOn();
    }

    public void OnEnterBranch(SpecialEventBranchSO choice)
    {
        SetPlace(SpecialEventState.HandlingAction, choice.BranchID);
        if (choice.Actions is [var first, ..]) HandlingAction(first);
        else DialogueEventBroadcaster.AdvanceDialogue?.Invoke();
    }

    public void HandlingAction(SpecialEventBranchActionSO action)
    {
        if (!isDispose) action.OnExecuteAction(_actionHandler);
    }

    /// <summary>Called when the actions of a branch are done and more lines follow. An event's last actions are saved when it ends.</summary>
    public void OnFinishBranch() => Checkpoint();

    public void OnFinishEvent()
    {
        if (isDispose || _parent.IsOver || state == SpecialEventState.Battling) return;
        CloseEvent();
        GoOn();
    }

    public void AddEventToPool(SpecialEventDataSO asset, int delay) => _pool.Add(asset, delay);

    /// <summary>Adds an entry even if the pool contains its event already.</summary>
    [UnusedByGame]
    public void AddEventToPool(SpecialEvent entry) => _pool.Add(entry);

    /// <summary>Runs an event directly after the current one. A branching point that has to wait is skipped.</summary>
    public void InsertEventToActivatingEvent(SpecialEventDataSO asset)
    {
        if (asset.Resolve() is not { } resolved) return;
        _pool.InertIntoOnGoingEventPool(resolved);
        _activating.Insert(1, new(resolved, 0, inserted: true));
    }

    /// <summary>Returns to the event's dialogue after another one has replaced it.</summary>
    public void ReRegisteringProvider() => DialogueEventBroadcaster.ReRegisteringProvider(_specialEventDialogueSystem);

    public void HandleBattle(FixBattleEventBranchActionSO battle)
    {
        SetPlace(SpecialEventState.Battling, _branch);
        Checkpoint();
        _combatManager.HandleBattle(battle);
    }

    public void ContinueLastBattle(FixBattleEventBranchActionSO battle) => _combatManager.ContinueLastBattle(battle);

    public void OnLoseBattle()
    {
        WorldInformation.SaveIfDirty();
        DataAPIController.SwitchToMainData(true);
        _parent.OnLose();
    }

    /// <summary>
    /// Called when the rewards of a won battle are taken and saved. Ends the event in the same step, or a restart would look for a battle record that
    /// no longer exists.
    /// </summary>
    public void OnFinishBattle(SpecialEventDataSO? winEvent)
    {
        if (winEvent is not null) InsertEventToActivatingEvent(winEvent);
        CloseEvent();
        EventBattle.Leave(GoOn);
    }

    /// <summary>Wraps a callback so that it does nothing once the run was left.</summary>
    public Action InThisRun(Action action) => _parent.InThisRun(() =>
    {
        if (!isDispose) action();
    });

    public override void Dispose(bool isAutoDisposed)
    {
        if (isDispose) return;
        base.Dispose(isAutoDisposed);
        DialogueEventBroadcaster.EndDialogue(_specialEventDialogueSystem);
        _pool.Dispose();
        ClearRunning();
    }

    /// <summary>The branch at the end of a path; null for an empty path.</summary>
    static SpecialEventBranchSO? GetBranchFromID(SpecialEventDialogueData dialogue, int[] ids) =>
        ids.Aggregate(null, (SpecialEventBranchSO? branch, int index) => (branch?.NextDialogue ?? dialogue).Choices[index]);

    Action SelectEvents()
    {
        _pool.GetQuestPool();
        _activating.AddRange(_pool.SelectPool());
        if (Running is not { } first)
        {
            // Also if only the waiting times have changed: a run that is left between stages must not lose them.
            _pool.Save();
            WorldInformation.SaveQuestIfDirty();
            return _parent.OnFinishSpecialEvent;
        }
        StoryDueCondition.CountMeeting();
        SetPlace(default, []);
        Checkpoint();
        return () => ExecuteEvent(first.DialogueLines, hasBanner: true);
    }

    /// <summary>Finds the point at which to resume a run that was left during this phase.</summary>
    Action FindPlace()
    {
        Chance.Seed(DataAPIController.GetData<int>(DataPath.BRANCH_SEED));
        var (asset, isInserted) = (_activating[0].data, _activating[0].isInserted);
        var branch = GetBranchFromID(asset.DialogueLines, _branch);
        var dialogue = branch?.NextDialogue ?? asset.DialogueLines;
        if (state != SpecialEventState.Battling) return () => ExecuteEvent(dialogue, hasBanner: branch is null && !isInserted);

        SpecialEventBranchActionSO[] actions = [.. branch?.Actions ?? [], .. dialogue.finishAction, .. asset.DefaultActions];
        var battle = actions.OfType<FixBattleEventBranchActionSO>().First();
        return () =>
        {
            DataAPIController.SwitchToTempData();
            ContinueLastBattle(battle);
        };
    }

    void ExecuteEvent(SpecialEventDialogueData dialogue, bool hasBanner)
    {
        var (asset, ui) = (Running!, IngameUIController.instance);
        DataAPIController.SwitchToTempData();
        if (asset.Key == SpecialEvent.EVENT_ROBBERY_KEY)
        {
            int gold = DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold);
            LocalizeUtility.UpdateLocalizeValue(gold / RobbedShare, "dialogue", "robbery-lucky-money");
        }
        Started?.Invoke(asset);
        ui.UnlockStageEventView(null, Uncovering);
        IngameViewUIManager.instance.OnSwitchView(ViewIndex.EmptyView);
        if (hasBanner && dialogue.DialogueLines.Count > 0) ui.OnStartSpecialEvent(InThisRun(Show));
        else Show();

        void Show()
        {
            _specialEventDialogueSystem.InitNewData(asset, dialogue);
            DialogueEventBroadcaster.ShowDialogue(_specialEventDialogueSystem);
        }
    }

    void CloseEvent()
    {
        DialogueEventBroadcaster.EndDialogue();
        _activating[0].Dispose();
        _activating.RemoveAt(0);
        SetPlace(SpecialEventState.AdvancingDialogue, []);
        Checkpoint();
    }

    void GoOn()
    {
        if (Running is { } next) ExecuteEvent(next.DialogueLines, hasBanner: false);
        else FinishPhase();
    }

    void FinishPhase()
    {
        SetPlace(default, []);
        Checkpoint();
        DataAPIController.SwitchToMainData(true);
        _parent.OnFinishSpecialEvent();
    }

    void SetPlace(SpecialEventState next, int[] branch)
    {
        (state, _branch) = (next, branch);
        DataAPIController.SetData(state, DataPath.CURRENT_SPECIAL_EVENT_STATE);
        DataAPIController.SetData(branch.ToArray(), DataPath.CURRENT_SPECIAL_BRANCH_ID);
    }

    /// <summary>Makes all changes permanent. Later random draws start from a saved seed, so that a restart doesn't change them.</summary>
    void Checkpoint()
    {
        int seed = Chance.Range(0, int.MaxValue);
        Chance.Seed(seed);
        DataAPIController.SetData(seed, DataPath.BRANCH_SEED);
        DataAPIController.SetData(_activating.ConvertAll(entry => entry.ToData()), DataPath.CURRENT_ACTIVATING_EVENT);
        _pool.Save();
        WorldInformation.SaveIfDirty();
        DataAPIController.SaveTempData();
    }

    void ClearRunning()
    {
        _activating.ForEach(entry => entry.Dispose());
        _activating.Clear();
    }
}
