using Mythloom.Game.Combat;

namespace Mythloom.Game.Modes;

/// <summary>Checks the turn limit after every turn, once the effects of that turn's end have been settled.</summary>
public sealed class ChallengeModeEndBattleState(GameplayChallengeMode mode) : CombatEndPhase
{
    protected override void StartNextTurn()
    {
        if (!mode.CheckChallangeStatus()) base.StartNextTurn();
    }
}
