using Mythloom.Game.Combat;
using Mythloom.Game.Events;

namespace Mythloom.Game.Modes;

/// <summary>The only state that a challenge enters: starts the battle and passes the result to the mode.</summary>
public sealed class ChallengeModeExecuteState : BaseStateEventManager, ICombatListerner
{
    GameplayChallengeMode mode = null!;

    public override bool canTransitionToSelf => false;

    CombatController Battle => mode.Provider.CombatController;

    public override void Initialize(FSMSystem parent)
    {
        base.Initialize(parent);
        mode = (GameplayChallengeMode)parent;
    }

    public override void OnEnter()
    {
        Battle.AssignCombatListener(this, null, null);
        mode.OnStartBattle();
    }

    public void CombatOverPreprocess(IUnit winner) => Battle.CombatEnded(winner.self);

    public void CombatIsOver(bool isWin) => mode.OnBattleEnded(isWin);

    public void OnFinishCombat() => EventBattle.Forget();

    public void OnDefeatedCharacter(int enemyUnitID) { }
}
