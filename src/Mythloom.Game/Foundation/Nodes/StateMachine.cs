namespace Mythloom.Game.Foundation;

/// <summary>
/// The common part of both kinds of state machine. States are registered, the machine is initialised, and it then changes between them until it is disposed:
/// with its node, by its pool or by a call. Afterwards it can be set up again.
/// </summary>
public abstract class StateMachine<TState> : Node, IPoolable where TState : class, IStateSteps
{
    readonly List<TState> _states = [];
    TState? _entryState, _leaving;

    /// <summary>Enters a state with the data of the entry state; null without such data.</summary>
    Action<TState>? _enterWithData;

    /// <summary>Also true until the machine is initialised.</summary>
    public bool isDispose { get; protected set; } = true;

    public TState? currentState { get; protected set; }

    public IReadOnlyList<TState> states => _states;

    public void RegisterState(TState state)
    {
        if (_states.Contains(state)) return;
        _states.Add(state);
        Introduce(state);
    }

    /// <summary>Registers the state in which the machine begins. Without one, it begins in the first that was registered.</summary>
    public void SetEntryState(TState state)
    {
        RegisterState(state);
        _entryState = state;
    }

    /// <summary>
    /// Also sets what the machine begins with. It is kept if another entry state is set afterwards, and given to that one if it takes such data.
    /// </summary>
    [UnusedByGame]
    public void SetEntryState<TEntry, TData>(TEntry state, TData entryData) where TEntry : class, TState, IStateWith<TData>
    {
        SetEntryState(state);
        _enterWithData = entered =>
        {
            if (entered is IStateWith<TData> taker) taker.OnEnter(entryData);
            else entered.OnEnter();
        };
    }

    /// <summary>Leaves the current state and enters the new one, if there is one.</summary>
    public void GotoState(TState? newState) => Change(newState, static state => state.OnEnter(), static state => state.OnEnterFromSameState());

    /// <summary>Leaves the current state and enters one that takes such data.</summary>
    public void GotoState<TNext, TData>(TNext newState, TData data) where TNext : class, TState, IStateWith<TData> =>
        Change(newState, _ => newState.OnEnter(data), _ => newState.OnEnterFromSameState(data));

    /// <summary>Removes a state. If it is the current one, it remains so.</summary>
    public void DisposeState(TState state)
    {
        if (_states.Remove(state)) state.Dispose();
    }

    /// <param name="isAutoDisposed">Whether it comes with the machine's own end, not from a pool or by call.</param>
    public virtual void Dispose(bool isAutoDisposed)
    {
        if (isDispose) return;
        isDispose = true;
        for (int i = 0; i < _states.Count; i++) _states[i].Dispose();
        _states.Clear();
        currentState = null;
        _entryState = null;
        _enterWithData = null;
    }

    public void OnSpawned() { }

    public void OnDespawned() => Dispose(false);

    /// <summary>The machine's own work in each frame, before the current state's.</summary>
    protected virtual void SystemUpdate() { }

    /// <inheritdoc cref="SystemUpdate"/>
    protected virtual void SystemFixedUpdate() { }

    /// <inheritdoc cref="SystemUpdate"/>
    protected virtual void SystemLateUpdate() { }

    protected override void OnUpdate()
    {
        SystemUpdate();
        currentState?.OnUpdate();
    }

    protected override void OnFixedStep()
    {
        SystemFixedUpdate();
        currentState?.OnFixedUpdate();
    }

    protected override void OnLateUpdate()
    {
        SystemLateUpdate();
        currentState?.OnLateUpdate();
    }

    protected override void OnDestroyed() => Dispose(true);

    private protected abstract string EventWord { get; }

    private protected abstract bool FollowsItself(TState state);

    private protected abstract void Introduce(TState state);

    private protected void Begin()
    {
        isDispose = false;
        _entryState ??= _states.FirstOrDefault();
        currentState = _entryState;
        if (currentState is null) return;
        if (_enterWithData is null) currentState.OnEnter();
        else _enterWithData(currentState);
    }

    void Change(TState? newState, Action<TState> enter, Action<TState> enterAgain)
    {
        if (isDispose)
        {
            Log.Error($"{Name} Trying to enter {newState} but it been disposed then nothing will {EventWord}");
            return;
        }
        ExitCurrentState();
        // Leaving may have changed the state already, or disposed the machine.
        if (isDispose) return;
        if (newState is null || newState != currentState)
        {
            currentState = newState;
            if (newState is not null) enter(newState);
        }
        else if (FollowsItself(newState))
        {
            enterAgain(newState);
        }
    }

    void ExitCurrentState()
    {
        // A state that changes the machine's state while it is being left must not be left a second time.
        if (currentState is not { } state || state == _leaving) return;
        var outer = _leaving;
        _leaving = state;
        try
        {
            state.OnExit();
        }
        finally
        {
            _leaving = outer;
        }
    }
}

/// <summary>The state machine of the modes, the events of a run, the battle, its units and every card in hand.</summary>
public class FSMSystem : StateMachine<IState>
{
    private protected override string EventWord => "happend";

    /// <summary>Enters the first state.</summary>
    public virtual void Initialize() => Begin();

    private protected override bool FollowsItself(IState state) => state.canTransitionToSelf;

    private protected override void Introduce(IState state) => state.Initialize(this);
}

/// <summary>A state machine whose states share a context.</summary>
public class FSMSystem<T> : StateMachine<IState<T>>
{
    /// <summary>The value with which the machine was initialised.</summary>
    public T Context { get; private set; } = default!;

    private protected override string EventWord => "happened";

    /// <summary>Enters the first state, if there is one.</summary>
    public virtual void Initialize(T context)
    {
        Context = context;
        Begin();
    }

    private protected override bool FollowsItself(IState<T> state) => state.CanTransitionToSelf;

    private protected override void Introduce(IState<T> state) => state.Initialize(this);
}
