using Mythloom.Game.Combat;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;

namespace Mythloom.Game.Tutorial;

/// <summary>The only state of the first battle: starts it and reports its result to the mode.</summary>
public sealed class TutorialExecuteState(TutorialGameplayMode mode) : BaseStateEventManager, ICombatListerner
{
    public override bool canTransitionToSelf => false;

    public bool IsHaveMulligan => false;

    public override void OnEnter()
    {
        mode.Provider.CombatController.AssignCombatListener(this, null, null);
        mode.OnStartBattle();
    }

    public void CombatOverPreprocess(IUnit winner) => mode.Provider.CombatController.CombatEnded(winner.self);

    public void CombatIsOver(bool isWin) => mode.OnEndStageEvent(isWin);

    public void OnFinishCombat() => EventBattle.Forget();

    public void OnDefeatedCharacter(int enemyUnitID) { }
}
