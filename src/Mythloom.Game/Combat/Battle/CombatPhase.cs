using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>A phase of the battle's state machine.</summary>
public abstract class CombatPhase : IState
{
    public CombatController parent { get; private set; } = null!;

    public virtual bool canTransitionToSelf => false;

    public virtual void Initialize(FSMSystem parent) => this.parent = (CombatController)parent;

    public abstract void OnEnter(object[] data);

    public virtual void OnExit()
    {
    }
}
