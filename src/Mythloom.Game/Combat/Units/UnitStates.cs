namespace Mythloom.Game.Combat;

/// <summary>A state of a unit. It starts from the beginning each time it is entered.</summary>
public abstract class UnitStates : IState
{
    public virtual bool canTransitionToSelf => true;

    public virtual void Initialize(FSMSystem parent) { }

    public virtual void OnEnter() { }

    public virtual void OnEnterFromSameState() => OnEnter();

    public virtual void OnUpdate() { }

    public virtual void OnExit() { }
}

public sealed class UnitIdleState : UnitStates;

public sealed class PlayerUnitAttackState : UnitStates
{
    public override void OnEnter() => Log.Information("Anim attack");
}

public sealed class PlayerUnitDamagedState : UnitStates
{
    PlayerUnit parent = null!;

    public override void Initialize(FSMSystem parent) => this.parent = (PlayerUnit)parent;

    public override void OnEnter()
    {
        Log.Information("Cry in pain");
        parent.GotoState(parent.idleState);
    }
}
