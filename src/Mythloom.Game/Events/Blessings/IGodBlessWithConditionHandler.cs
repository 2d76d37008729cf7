namespace Mythloom.Game.Events;

/// <summary>A handler that is asked before a passive is added.</summary>
public interface IGodBlessWithConditionHandler : IGodBlessHandler
{
    /// <summary>Returns false to stop the confirmation; the handler then continues by itself.</summary>
    bool IsAllowToAddPassive();
}
