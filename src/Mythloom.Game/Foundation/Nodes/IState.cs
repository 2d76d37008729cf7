namespace Mythloom.Game.Foundation;

/// <summary>What every state of a machine can hear, whatever the machine.</summary>
public interface IStateSteps
{
    /// <summary>The state is current now.</summary>
    void OnEnter(object[] data);

    /// <summary>After <see cref="OnExit"/>, in place of <see cref="OnEnter"/>, when the state follows itself.</summary>
    void OnEnterFromSameState(object[] data)
    {
    }

    void OnUpdate()
    {
    }

    void OnLateUpdate()
    {
    }

    void OnFixedUpdate()
    {
    }

    /// <summary>Before any other state is entered, and also before the state is asked to follow itself, even if it then refuses.</summary>
    void OnExit()
    {
    }

    /// <summary>The machine ends or lets go of the state. <see cref="OnExit"/> is not called for it.</summary>
    void Dispose()
    {
    }
}

/// <summary>A state of an <see cref="FSMSystem"/>.</summary>
public interface IState : IStateSteps
{
    /// <summary>Whether a change from this state to itself enters it again. If not, it is left and simply stays.</summary>
    bool canTransitionToSelf { get; }

    /// <summary>Once, when the machine gets to know the state.</summary>
    void Initialize(FSMSystem parent);
}

/// <summary>A state of an <see cref="FSMSystem{T}"/>.</summary>
public interface IState<T> : IStateSteps
{
    /// <inheritdoc cref="IState.canTransitionToSelf"/>
    bool CanTransitionToSelf { get; }

    /// <inheritdoc cref="IState.Initialize"/>
    void Initialize(FSMSystem<T> parent);
}
