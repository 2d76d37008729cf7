using Mythloom.Game.Config;

namespace Mythloom.Game.Modes;

/// <summary>A state of a mode that has states of its own, such as choosing an event and playing it.</summary>
public abstract class BaseStateEventManager : FSMSystem, IState
{
    public virtual bool canTransitionToSelf => true;

    /// <summary>Called when the mode is set up, for both new and resumed runs.</summary>
    public virtual void Initialize(FSMSystem parent)
    {
        isDispose = false;
        InitState();
    }

    public virtual void OnEnter() { }

    public virtual void OnEnterFromSameState() => OnEnter();

    public virtual void OnExit() { }

    [UnusedByGame]
    public virtual void ExecuteEvent(StageEventType type) { }

    void IStateSteps.Dispose() => Dispose(false);

    /// <summary>Registers the inner states.</summary>
    protected virtual void InitState() { }
}
