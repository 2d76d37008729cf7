using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Modes;

/// <summary>The end of a turn in a mirage. When the goal is reached, the battle ends after the enemy's turn.</summary>
public sealed class MirageModeEndBattleState(MirageGameplayMode mode) : CombatEndPhase, ICombatRoundListener
{
    int _lastRound;

    /// <summary>Called after all effects at the end of the turn, so that they count for the score.</summary>
    public bool TryEndRound(TargetType nextTurnOwner)
    {
        int cards = mode.GetNumberOfCardsPlayed();
        if (nextTurnOwner == TargetType.Self && mode.IsBattleGoalAchieved(_lastRound, cards))
        {
            parent.CombatEnded(TargetType.Self);
            return false;
        }
        mode.UpdateQuestStatus(mode.GetCurrentRound(), cards, isFinished: false);
        return true;
    }

    protected override IEnumerator<Wait> IEEndTurn(TargetType turnOwner)
    {
        _lastRound = mode.GetCurrentRound();
        return base.IEEndTurn(turnOwner);
    }
}
