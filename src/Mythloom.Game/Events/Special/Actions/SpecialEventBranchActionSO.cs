namespace Mythloom.Game.Events;

/// <summary>A change that a special event makes to the run.</summary>
public abstract class SpecialEventBranchActionSO
{
    /// <summary>Empty unless saves refer to the action.</summary>
    public string Key { get; private set; } = "";

    /// <summary>File and line of the story, for error messages.</summary>
    public string Source { get; set; } = "";

    /// <summary>The events to which this action can lead.</summary>
    public virtual IEnumerable<SpecialEventDataSO> FollowUps => [];

    /// <summary>The action itself, and the actions that it may run.</summary>
    public virtual IEnumerable<SpecialEventBranchActionSO> WithNested => [this];

    /// <summary>The cards and relics that it gives or takes, and other warnings, as links.</summary>
    public virtual IEnumerable<string> Links => [];

    /// <summary>Whether it takes a relic or gems, or brings something harmful.</summary>
    public virtual bool IsPrice => false;

    /// <summary>The handler advances the dialogue when the action is done.</summary>
    public abstract void OnExecuteAction(IBranchActionHandler handler);

    /// <summary>Sets the key from a name: lower case, with "_" for spaces.</summary>
    public void SetKey(string name) => Key = ToKey(name);

    /// <summary>For tools that move a part of a story: makes the events that follow it belong to this story.</summary>
    [UnusedByGame]
    public virtual void AssignRootNode(SpecialEventDataSO root)
    {
        foreach (var next in FollowUps) next.SetRootKey(root.Key);
    }

    public override string ToString() => GetType().Name;

    internal static string ToKey(string name) => name.Replace(' ', '_').ToLowerInvariant();

    protected static IEnumerable<SpecialEventDataSO> Present(params SpecialEventDataSO?[] events) => events.OfType<SpecialEventDataSO>();
}
