namespace Mythloom.Game.Events;

/// <summary>A handler that is asked before a passive is added.</summary>
public interface IGodBlessWithConditionHandler : IGodBlessHandler
{
    /// <summary>False stops the confirmation, and the handler takes over.</summary>
    bool IsAllowToAddPassive();
}
