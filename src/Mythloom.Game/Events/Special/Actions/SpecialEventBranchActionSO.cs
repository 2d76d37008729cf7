namespace Mythloom.Game.Events;

/// <summary>Something that a special event does to the run.</summary>
public abstract class SpecialEventBranchActionSO
{
    /// <summary>Empty unless a save refers to the action.</summary>
    public string Key { get; init; } = "";

    /// <summary>File and line, for messages to the author.</summary>
    public string Source { get; set; } = "";

    /// <summary>The events that this action can bring about.</summary>
    public virtual IEnumerable<SpecialEventDataSO> FollowUps => [];

    /// <summary>The action itself, and those that it may run.</summary>
    public virtual IEnumerable<SpecialEventBranchActionSO> WithNested => [this];

    /// <summary>The handler advances the dialogue when the action is done.</summary>
    public abstract void OnExecuteAction(IBranchActionHandler handler);

    protected static IEnumerable<SpecialEventDataSO> Present(params SpecialEventDataSO?[] events) => events.OfType<SpecialEventDataSO>();
}
