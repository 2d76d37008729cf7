using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Newtonsoft.Json;

namespace Mythloom.Game.Tutorial;

/// <summary>
/// Runs one tutorial at a time, step by step. Screens register the steps that they can show and report them as done; the order of the steps is defined only by
/// the table.
/// </summary>
public sealed class TutorialManager : Singleton<TutorialManager>
{
    readonly Dictionary<string, GameEvent<DataTutorial, TutorialRecord>> dicStepTutorialEvent = [];

    /// <summary>Kept when the scene changes, because a tutorial can lead from the menus into a run.</summary>
    public TutorialManager() => Kept = true;

    /// <summary>While this is true, other messages to the player are delayed.</summary>
    public static bool IsTutorialRunning { get; private set; }

    public static bool IsFinishStep { get; private set; }

    public static ITutorial? FinishTutorialListener { get; set; }

    /// <summary>The last requested tutorial.</summary>
    public TutorialRecord? CurrentTutorialRecord { get; private set; }

    public DataTutorial? CurrentDataTutorial { get; private set; }

    public static bool CheckUnlockedState(string tutorialName) => StateOf(tutorialName) == TutorialDataState.Unlocked;

    public static bool CheckFinishedState(string tutorialName) => StateOf(tutorialName) == TutorialDataState.Finished;

    /// <summary>Marks the tutorial as finished. If it is currently running, it continues.</summary>
    public static void ForceFinishTutorial(string tutorialName) =>
        DataAPIController.SetData(TutorialDataState.Finished, DataPath.DATA_FINISH_TUTORIAL, tutorialName);

    /// <summary>Shows the step immediately if the tutorial is waiting at it, otherwise when it gets there; never for a tutorial that is locked.</summary>
    public static void RegisterEvent(TutorialRecord record, string step, Action<DataTutorial, TutorialRecord> action) =>
        instance.RegisterGuarded(record.id, record.name, step, action);

    public static void UnregisterEvent(TutorialRecord record, string step) => instance.UnRegisterEventAll(record.id, record.name, step);

    /// <summary>Reports the current step as done, whichever it is.</summary>
    public static void ForceFinishCurrentStep(TutorialRecord record, string step)
    {
        UnregisterEvent(record, step);
        IsFinishStep = true;
    }

    public void RegisterEvent(int tutorialId, string tutorialName, string stepKey, Action<DataTutorial, TutorialRecord> callback)
    {
        string key = KeyOf(tutorialId, tutorialName, stepKey);
        if (!dicStepTutorialEvent.TryGetValue(key, out var step)) dicStepTutorialEvent[key] = step = new();
        step.Add(callback);
    }

    public void UnRegisterEvent(int tutorialId, string tutorialName, string stepKey, Action<DataTutorial, TutorialRecord> callback) =>
        dicStepTutorialEvent.GetValueOrDefault(KeyOf(tutorialId, tutorialName, stepKey))?.Remove(callback);

    public void UnRegisterEventAll(int tutorialId, string tutorialName, string stepKey) =>
        dicStepTutorialEvent.Remove(KeyOf(tutorialId, tutorialName, stepKey));

    public void TriggerEvent(string stepKey, DataTutorial dataTutorial, TutorialRecord tutorialRecord) =>
        dicStepTutorialEvent.GetValueOrDefault(KeyOf(tutorialRecord.id, tutorialRecord.name, stepKey))?.Raise(dataTutorial, tutorialRecord);

    /// <summary>Only starts if the saved progress of the tutorial is at this step.</summary>
    public void RunTutorial(int idTutorial, string stepKey)
    {
        if (IsTutorialRunning || ConfigController.ConfigTutorial.GetRecordByKeySearch(idTutorial) is not { } record) return;
        var progress = DataAPIController.GetData<DataTutorial?>(DataPath.DATA_DIC_TUTORIAL, idTutorial) ?? new() { id = idTutorial };
        (CurrentTutorialRecord, CurrentDataTutorial) = (record, progress);
        if (CheckFinishedState(record.name)) FinishTutorialListener?.OnFinishTutorial(record);
        if (!CheckUnlockedState(record.name) || record.stepKeys is not [var first, ..]) return;
        if (stepKey != (progress.currentStepKey is "" ? first : progress.currentStepKey)) return;
        (progress.currentStepKey, IsTutorialRunning) = (stepKey, true);
        StartRoutine(Run(record, progress));
    }

    /// <summary>Late and repeated reports are ignored.</summary>
    /// <param name="isSavedStep">Whether a restarted tutorial continues after this step.</param>
    /// <param name="data">For the next step.</param>
    public void FinishStep(string stepKey, bool isSavedStep = false, object? data = null)
    {
        if (CurrentDataTutorial is not { } progress || progress.currentStepKey != stepKey) return;
        if (data != null) progress.dataPrevStep = JsonConvert.SerializeObject(data);
        // The save keeps this object itself, so that it also contains the following step.
        if (isSavedStep) DataAPIController.SetData(progress, DataPath.DATA_DIC_TUTORIAL, progress.id);
        IsFinishStep = true;
    }

    /// <summary>Jumps to a step and reports it as done.</summary>
    public void ForceFinishStep(string stepKey)
    {
        CurrentDataTutorial?.currentStepKey = stepKey;
        IsFinishStep = true;
    }

    public void SkipTutorial()
    {
        if (CurrentTutorialRecord is not { canSkip: true } record) return;
        StopRoutines();
        ForceFinishTutorial(record.name);
        IsTutorialRunning = false;
    }

    /// <summary>Stops the tutorial without finishing it, so that it is offered again the next time. Called when its screen has closed.</summary>
    public static void Interrupt()
    {
        if (IsTutorialRunning) instance.StopRoutines();
        IsTutorialRunning = false;
    }

    /// <returns>Whether the action was kept for later.</returns>
    internal bool RegisterGuarded(int id, string name, string step, Action<DataTutorial, TutorialRecord> action)
    {
        if (IsTutorialRunning && CurrentDataTutorial is { } progress && progress.id == id && progress.currentStepKey == step)
        {
            action(progress, CurrentTutorialRecord!);
            return false;
        }
        if (!CheckUnlockedState(name)) return false;
        RegisterEvent(id, name, step, action);
        return true;
    }

    /// <summary>The routine ends with its node, so nothing must wait for it any longer.</summary>
    protected override void OnDisabled() => IsTutorialRunning = false;

    static TutorialDataState StateOf(string name) => DataAPIController.GetData<TutorialDataState>(DataPath.DATA_FINISH_TUTORIAL, name);

    static string KeyOf(int id, string name, string step) => $"{id}_{name}_{step}";

    IEnumerator<Wait> Run(TutorialRecord record, DataTutorial progress)
    {
        while (true)
        {
            IsFinishStep = false;
            TriggerEvent(progress.currentStepKey, progress, record);
            yield return Wait.Until(static () => IsFinishStep);
            int next = record.stepKeys.IndexOf(progress.currentStepKey) + 1;
            if (next == record.stepKeys.Count) break;
            progress.currentStepKey = record.stepKeys[next];
        }
        IsTutorialRunning = false;
        ForceFinishTutorial(record.name);
        AnalyticsEventManager.PushEvent($"first_tutorial_{record.name}");
        FinishTutorialListener?.OnFinishTutorial(record);
    }
}
