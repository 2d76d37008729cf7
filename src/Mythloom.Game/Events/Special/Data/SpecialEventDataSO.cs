using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>One event of a story: its dialogue, and when it can happen. "content/STORIES.md" describes the file format.</summary>
public class SpecialEventDataSO(string key)
{
    /// <summary>Saves refer to the event by this key.</summary>
    public string Key => key;

    /// <summary>The key of the story's first event.</summary>
    public string RootKey { get; private set; } = "";

    /// <summary>File and line of the story, for error messages.</summary>
    public string Source { get; init; } = "";

    /// <summary>The number of selections after the cooldown after which the event is forced; -1 for never.</summary>
    public int MaxStageHappens { get; set; } = -1;

    /// <summary>Whether the pool of every new endless run contains it.</summary>
    public bool IsInFirstPool { get; set; }

    public SpeicalEventCategory Category { get; set; } = SpeicalEventCategory.CommonEvent;

    /// <summary>The chance to qualify in one selection.</summary>
    public float Probability { get; set; } = .5f;

    public List<SpecialEventConditionData> UnlockCondition { get; } = [];

    public SpecialEventDialogueData DialogueLines { get; } = new();

    /// <summary>Run when a dialogue of the event ends with neither a choice nor actions of its own.</summary>
    public List<SpecialEventBranchActionSO> DefaultActions { get; } = [];

    public IEnumerable<SpecialEventBranchActionSO> AllActions => DialogueLines.AllActions.Concat(DefaultActions).SelectMany(action => action.WithNested);

    /// <summary>The events that this one can lead to.</summary>
    [UnusedByGame]
    public virtual IEnumerable<SpecialEventDataSO> FollowUps => AllActions.SelectMany(action => action.FollowUps);

    /// <summary>The event to run when this one is selected; null if it has to wait.</summary>
    public virtual SpecialEventDataSO? GetEvent() => this;

    /// <summary>Like <see cref="GetEvent"/>, repeated while one branching point leads to another.</summary>
    public SpecialEventDataSO? Resolve()
    {
        HashSet<SpecialEventDataSO> seen = [];
        var current = this;
        while (current is not null && seen.Add(current)) current = current.GetEvent();
        return current;
    }

    public bool IsRoot() => RootKey == key;

    public void SetRootKey(string rootKey) => RootKey = rootKey;

    // For tools that edit a story, which must call SetBranchId after changing the choices.

    [UnusedByGame]
    public void AddChoice(SpecialEventBranchSO branch) => DialogueLines.Choices.Add(branch);

    [UnusedByGame]
    public void DeleteChoice(SpecialEventBranchSO branch) => DialogueLines.Choices.Remove(branch);

    public void AddDefaultAction(SpecialEventBranchActionSO action) => DefaultActions.Add(action);

    [UnusedByGame]
    public void RemoveDefaultAction(SpecialEventBranchActionSO action) => DefaultActions.Remove(action);

    public void SetBranchId() => DialogueLines.SetBranchID([]);

    public override string ToString() => key;
}
