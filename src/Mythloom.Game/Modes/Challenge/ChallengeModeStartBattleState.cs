using Mythloom.Game.Combat;
using Mythloom.Game.Save;

namespace Mythloom.Game.Modes;

/// <summary>In the first turn, the hand is exactly the one defined by the level: no cards are drawn or replaced.</summary>
public sealed class ChallengeModeStartBattleState : CombatStartPhase
{
    protected override void StartPlayerPhase()
    {
        parent.playerUnit.ResetMana();
        IEStartPlayerPhase(DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER));
    }

    protected override bool IsAllowToDraw(int round) => round > 1;
}
