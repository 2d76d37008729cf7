using Mythloom.Game.Config;

namespace Mythloom.Game.Modes;

/// <summary>A state of a mode that has states of its own, such as choosing an event and playing it. It is a child of its mode, which it lives with.</summary>
public abstract class BaseStateEventManager : FSMSystem, IState
{
    public virtual bool canTransitionToSelf => true;

    /// <summary>The mode is set up, for a new run or one that goes on.</summary>
    public virtual void Initialize(FSMSystem parent)
    {
        isDispose = false;
        InitState();
    }

    public virtual void OnEnter(object[] data)
    {
    }

    public virtual void OnEnterFromSameState(object[] data) => OnEnter(data);

    public virtual void OnExit()
    {
    }

    public virtual void ExecuteEvent(StageEventType type)
    {
    }

    void IStateSteps.Dispose() => Dispose(false);

    /// <summary>For registering states.</summary>
    protected virtual void InitState()
    {
    }
}
