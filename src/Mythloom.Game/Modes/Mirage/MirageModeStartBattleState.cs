using Mythloom.Game.Combat;

namespace Mythloom.Game.Modes;

/// <summary>The start of a turn in a mirage. The first hand always comes from the choice of a starting hand.</summary>
public sealed class MirageModeStartBattleState : CombatStartPhase
{
    protected override bool IsAllowToDraw(int round) => round > 1;
}
