using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A battle with a turn limit, which the header shows in place of the stages.</summary>
/// <param name="turnCheck">The limit to display, counted in turns of both sides.</param>
public abstract class TimedBattle(Action onFinish, int turnCheck, bool isRequiredToKillEnemy) : EventBattle(onFinish), ICombatRoundListener
{
    protected static int Round => DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER);

    public override void OnBattlePrepared() =>
        IngameUIController.instance.SwitchProgressChallengeType(Combat.CurrentTurn, false, turnCheck, isRequiredToKillEnemy);

    public virtual bool TryEndRound(TargetType nextTurnOwner)
    {
        bool isOver = IsTimeUp(nextTurnOwner);
        // The turn that didn't begin any more is not counted.
        IngameUIController.instance.SetChallengeContentText(Combat.CurrentTurn - (isOver ? 1 : 0), isOver && !isRequiredToKillEnemy);
        if (isOver) OnTimeUp();
        return !isOver;
    }

    public sealed override void CombatIsOver(bool isWin)
    {
        IngameUIController.instance.SwitchProgressNormalType();
        OnDecided(isWin);
    }

    protected abstract bool IsTimeUp(TargetType nextTurnOwner);

    protected virtual void OnTimeUp() => Combat.PhaseEnded(isRequiredToKillEnemy ? Combat.enemyUnit : Combat.playerUnit);

    /// <summary>By default a win shows the rewards and a loss ends the run.</summary>
    protected virtual void OnDecided(bool isWin) => base.CombatIsOver(isWin);

    /// <summary>Ends the decided battle without rewards; the run goes on.</summary>
    protected static void Stop()
    {
        Combat.OnStopCombat();
        AudioController.instance.ContinuePlayPreviousAudio();
        DataAPIController.SwitchToMainData(true);
        Forget();
    }
}
