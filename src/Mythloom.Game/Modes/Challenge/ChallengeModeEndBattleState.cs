using Mythloom.Game.Combat;

namespace Mythloom.Game.Modes;

/// <summary>Checks the turn limit after every turn, when the effects at the end of the turn have finished.</summary>
public sealed class ChallengeModeEndBattleState(GameplayChallengeMode mode) : CombatEndPhase
{
    protected override void StartNextTurn()
    {
        if (!mode.CheckChallangeStatus()) base.StartNextTurn();
    }
}
