using Mythloom.Game.Combat;

namespace Mythloom.Game.Modes;

/// <summary>The start of a turn in a mirage. The first hand is always chosen in the view for the starting hand.</summary>
public sealed class MirageModeStartBattleState : CombatStartPhase
{
    protected override bool IsAllowToDraw(int round) => round > 1;
}
