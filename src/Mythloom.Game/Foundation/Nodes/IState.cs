namespace Mythloom.Game.Foundation;

/// <summary>The callbacks of a state, in every kind of state machine.</summary>
public interface IStateSteps
{
    /// <summary>The state has become the current one. A state that cannot do without data implements only <see cref="IStateWith{TData}"/>.</summary>
    void OnEnter() => Log.Error($"{GetType().Name} was entered without its data.");

    /// <summary>Called after <see cref="OnExit"/>, instead of <see cref="OnEnter"/>, when the state changes to itself.</summary>
    void OnEnterFromSameState() { }

    void OnUpdate() { }

    void OnLateUpdate() { }

    void OnFixedUpdate() { }

    /// <summary>Called before any other state is entered. Also called before a change of the state to itself, even if the state then refuses it.</summary>
    void OnExit() { }

    /// <summary>The machine was disposed or has removed the state. <see cref="OnExit"/> is not called in this case.</summary>
    void Dispose() { }
}

/// <summary>A state that is entered with data.</summary>
public interface IStateWith<in TData> : IStateSteps
{
    /// <inheritdoc cref="IStateSteps.OnEnter"/>
    void OnEnter(TData data);

    /// <inheritdoc cref="IStateSteps.OnEnterFromSameState"/>
    void OnEnterFromSameState(TData data) => OnEnter(data);
}

/// <summary>A state of an <see cref="FSMSystem"/>.</summary>
public interface IState : IStateSteps
{
    /// <summary>Whether a change from this state to itself enters it again. If not, it is left and simply stays.</summary>
    bool canTransitionToSelf { get; }

    /// <summary>Called once, when the state is registered.</summary>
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
