using Mythloom.Game.Combat;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>The first turn keeps exactly the level's hand: no draw and no redraw.</summary>
public sealed class ChallengeModeStartBattleState : CombatStartPhase
{
    protected override void StartPlayerPhase()
    {
        parent.playerUnit.ResetMana();
        IEStartPlayerPhase(DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER));
    }

    protected override bool IsAllowToDraw(int round) => round > 1;
}
