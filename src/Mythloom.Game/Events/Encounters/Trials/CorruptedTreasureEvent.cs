using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A guarded treasure: the sooner the guard is defeated, the more it pays. Leaving, or running out of rounds, brings curses.</summary>
public sealed class CorruptedTreasureEvent : Encounter
{
    const int Guard = 4040, Curses = 2;
    const string BeforeBattle = "Fight", Failed = "TooLate";

    public override StageEventType Type => StageEventType.CorruptedTreasure;

    static int Rounds => Settings.corruptedTreasureReward.Count;

    /// <summary>In turns of both sides.</summary>
    static int TurnLimit => 2 * Rounds;

    public override void OnPerform(int index, Vector2 pos) => GoOn(BeforeBattle);

    protected override void QuoteValues() => Quote("treasure-rounds", Rounds);

    protected override void GoOn(string place) => Say(place, place switch
    {
        BeforeBattle => () => FightElite(Guard),
        Failed => () => EndWithCurses(ConfigCardData.PetrifiedID, Curses),
        _ => () => EndWithCurses(ConfigCardData.HellFireID, Curses),
    });

    protected override EventBattle CreateBattle() => new TimedGuardBattle(this) { ReportsDefeated = false };

    sealed class TimedGuardBattle(CorruptedTreasureEvent parent) : TimedBattle(EndAfterBattle, TurnLimit, isRequiredToKillEnemy: true)
    {
        public override void CombatOverPreprocess(IUnit winner)
        {
            if (winner.self == TargetType.Self)
            {
                var reward = DataAPIController.GetData<CombatRewardData>(DataPath.COMBAT_REWARD);
                reward.listItemRewards = [.. reward.listItemRewards, .. Settings.corruptedTreasureReward[Math.Min(Round, Rounds) - 1].data];
                DataAPIController.SetData(reward, DataPath.COMBAT_REWARD);
            }
            base.CombatOverPreprocess(winner);
        }

        protected override bool IsTimeUp(TargetType nextTurnOwner) => nextTurnOwner == TargetType.Enemy && Round >= Rounds;

        /// <summary>Saved together with the result, so that after a restart this loss can be told from the hero's death.</summary>
        protected override void OnTimeUp()
        {
            Store(static record => record.isRerolled = true);
            base.OnTimeUp();
        }

        protected override void OnDecided(bool isWin)
        {
            if (!Saved.isRerolled)
            {
                base.OnDecided(isWin);
                return;
            }
            Stop();
            parent.GoOnAfterBattle(Failed);
        }
    }
}
