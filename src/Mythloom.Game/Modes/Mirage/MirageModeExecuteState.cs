using Mythloom.Game.Combat;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The only state of a mirage: starts the battle, and calculates the score whoever has won.</summary>
public sealed class MirageModeExecuteState : IState, ICombatListerner
{
    MirageGameplayMode _mode = null!;

    public bool canTransitionToSelf => false;

    public void Initialize(FSMSystem parent) => _mode = (MirageGameplayMode)parent;

    public void OnEnter() => _mode.OnStartBattle();

    public void CombatOverPreprocess(IUnit winner) => _mode.Provider.CombatController.CombatEnded(winner.self);

    public void CombatIsOver(bool isWin) => _mode.OnWin();

    public void OnFinishCombat() => DataAPIController.SetData(new CombatData(), DataPath.COMBAT_DATA);

    public void OnDefeatedCharacter(int enemyUnitID) { }
}
