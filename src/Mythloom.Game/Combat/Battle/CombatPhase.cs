namespace Mythloom.Game.Combat;

/// <summary>A phase of a battle. Modes can replace the start and end phases.</summary>
public abstract class CombatPhase : IState
{
    public CombatController parent { get; private set; } = null!;

    public virtual bool canTransitionToSelf => false;

    public virtual void Initialize(FSMSystem parent) => this.parent = (CombatController)parent;

    public virtual void OnEnter() { }

    public virtual void OnEnterFromSameState() => OnEnter();

    public virtual void OnUpdate() { }

    public virtual void OnLateUpdate() { }

    public virtual void OnFixedUpdate() { }

    public virtual void OnExit() { }

    public virtual void Dispose() { }
}
