using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Events;

/// <summary>A puzzle battle inside a run, with its own hero and cards. A defeat costs no health and doesn't end the run.</summary>
/// <param name="onLost">Called when the battle was stopped after a defeat. The units are still displayed.</param>
public sealed class ChallengeBattle(ConfigChallangeLevelRecord level, Action onWon, Action onLost)
    : TimedBattle(onWon, level.turnCheck, level.isRequiredToKillEnemy), IFixCombatListener
{
    const float MissionSeconds = 1;

    public override bool IsReapplyDataIntoMain => false;

    public override bool IsHaveMulligan => false;

    public int LevelEnhance => level.playerLevelEnhance;

    public override void OnBattlePrepared()
    {
        base.OnBattlePrepared();
        Combat.enemyUnit.SetFixActionQueue(level.monsterActionPool, level.monsterDeckColor, isOverrideQueueIndex: true);
    }

    public override bool TryEndRound(TargetType nextTurnOwner)
    {
        if (Combat.CurrentTurn <= 1)
            FlashNoti.ShowPopup(LocalizeUtility.GetChallengeLocalize(1, level.turnCheck, false, level.isRequiredToKillEnemy).Mission, MissionSeconds);
        return base.TryEndRound(nextTurnOwner);
    }

    protected override bool IsTimeUp(TargetType nextTurnOwner) => Combat.CurrentTurn >= level.turnCheck;

    protected override void OnDecided(bool isWin)
    {
        if (isWin)
        {
            base.OnDecided(isWin);
            return;
        }
        Stop();
        onLost();
    }
}
