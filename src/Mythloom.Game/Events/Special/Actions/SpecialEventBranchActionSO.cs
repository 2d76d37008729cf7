namespace Mythloom.Game.Events;

/// <summary>Something that a special event does to the run.</summary>
public abstract class SpecialEventBranchActionSO
{
    /// <summary>Empty unless a save refers to the action.</summary>
    public string Key { get; private set; } = "";

    /// <summary>File and line, for messages to the author.</summary>
    public string Source { get; set; } = "";

    /// <summary>The events that this action can bring about.</summary>
    public virtual IEnumerable<SpecialEventDataSO> FollowUps => [];

    /// <summary>The action itself, and those that it may run.</summary>
    public virtual IEnumerable<SpecialEventBranchActionSO> WithNested => [this];

    /// <summary>The handler advances the dialogue when the action is done.</summary>
    public abstract void OnExecuteAction(IBranchActionHandler handler);

    /// <summary>Makes the key of a name: lower case, with "_" for blanks.</summary>
    public void SetKey(string name) => Key = ToKey(name);

    /// <summary>For tools that move a branch: the events that follow it become part of this story.</summary>
    public virtual void AssignRootNode(SpecialEventDataSO root)
    {
        foreach (var next in FollowUps) next.SetRootKey(root.Key);
    }

    public override string ToString() => GetType().Name;

    internal static string ToKey(string name) => name.Replace(' ', '_').ToLowerInvariant();

    protected static IEnumerable<SpecialEventDataSO> Present(params SpecialEventDataSO?[] events) => events.OfType<SpecialEventDataSO>();
}
