using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>One meeting of a story: what is said, and when it may happen. "content/STORIES.md" says how it is written.</summary>
public class SpecialEventDataSO(string key)
{
    /// <summary>Saves refer to the event by it.</summary>
    public string Key => key;

    /// <summary>The key of the story's first meeting.</summary>
    public string RootKey { get; private set; } = "";

    /// <summary>File and line, for messages to the author.</summary>
    public string Source { get; init; } = "";

    /// <summary>Selections after its cooldown until it is forced; -1 for never.</summary>
    public int MaxStageHappens { get; set; } = -1;

    /// <summary>Every new endless run has it in its pool.</summary>
    public bool IsInFirstPool { get; set; }

    public SpeicalEventCategory Category { get; set; } = SpeicalEventCategory.CommonEvent;

    /// <summary>Of qualifying at one selection.</summary>
    public float Probability { get; set; } = .5f;

    public List<SpecialEventConditionData> UnlockCondition { get; } = [];

    public SpecialEventDialogueData DialogueLines { get; } = new();

    /// <summary>Run when a dialogue of the event ends with neither a choice nor actions of its own.</summary>
    public List<SpecialEventBranchActionSO> DefaultActions { get; } = [];

    public IEnumerable<SpecialEventBranchActionSO> AllActions => DialogueLines.AllActions.Concat(DefaultActions).SelectMany(action => action.WithNested);

    /// <summary>The events that this one can lead to.</summary>
    public virtual IEnumerable<SpecialEventDataSO> FollowUps => AllActions.SelectMany(action => action.FollowUps);

    /// <summary>What happens when this event's turn has come; none if it has to wait.</summary>
    public virtual SpecialEventDataSO? GetEvent() => this;

    /// <summary><see cref="GetEvent"/>, repeated while a fork leads to another fork.</summary>
    public SpecialEventDataSO? Resolve()
    {
        HashSet<SpecialEventDataSO> seen = [];
        var current = this;
        while (current is not null && seen.Add(current)) current = current.GetEvent();
        return current;
    }

    public bool IsRoot() => RootKey == key;

    public void SetRootKey(string rootKey) => RootKey = rootKey;

    // For tools that edit a story. They call SetBranchId when the choices have changed.

    public void AddChoice(SpecialEventBranchSO branch) => DialogueLines.Choices.Add(branch);

    public void DeleteChoice(SpecialEventBranchSO branch) => DialogueLines.Choices.Remove(branch);

    public void AddDefaultAction(SpecialEventBranchActionSO action) => DefaultActions.Add(action);

    public void RemoveDefaultAction(SpecialEventBranchActionSO action) => DefaultActions.Remove(action);

    public void SetBranchId() => DialogueLines.SetBranchID([]);

    public override string ToString() => key;
}
