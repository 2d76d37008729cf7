using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>Surviving five rounds against an elite lifts one curse of the difficulty. Running away brings two curse cards.</summary>
public sealed class DeathDoorEvent : Encounter
{
    const int MAX_ROUND = 5, MAX_RECEIVE_CARD = 2, REMOVE_CURSE_QUANTITY = 3;
    const int Hound = 5502, Stand = 1, ShownLimit = 8;
    const string BeforeBattle = "Fight", Ran = "Run", Survived = "Survived";

    public override StageEventType Type => StageEventType.DeathDoor;

    public override void OnPerform(int index, Vector2 pos) => GoOn(index == Stand ? BeforeBattle : Ran);

    protected override void GoOn(string place) => Say(place, place switch
    {
        Ran => () => EndWithCurses(ConfigCardData.PetrifiedID, MAX_RECEIVE_CARD),
        Survived => () => Ui.ShowAndRemoveMonsterPassive([.. Saved.arrayEventData], LiftCurse),
        _ => () => FightElite(Hound, isHeroFirst: false),
    });

    protected override EventBattle CreateBattle() => new SurvivalBattle(this) { ReportsDefeated = false };

    void OnSurvived()
    {
        QuestnAchievementController.instance.AddNonDC(TaskType.SurviveDeathDoor, 1);
        Store(static record => record.arrayEventData = [.. BaseGameplayMode.instance!.GetDiffCurseIndices().GetRandomElements(REMOVE_CURSE_QUANTITY)]);
        GoOnAfterBattle(Survived);
    }

    void LiftCurse(int curse)
    {
        if (curse > 0)
        {
            var lifted = DataAPIController.GetData<List<int>?>(DataPath.STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID) ?? [];
            DataAPIController.SetData<List<int>>([.. lifted, curse], DataPath.STAGE_EVENT_REMOVE_MONSTER_PASSIVE_ID);
            WorldInformation.instance!.ActiveWorldActionStack.RemoveCurse(curse);
        }
        End();
    }

    sealed class SurvivalBattle(DeathDoorEvent parent) : TimedBattle(EndAfterBattle, ShownLimit, isRequiredToKillEnemy: false)
    {
        protected override bool IsTimeUp(TargetType nextTurnOwner) =>
            Round > MAX_ROUND && nextTurnOwner != DataAPIController.GetData<TargetType>(DataPath.END_ROUND_OWNER);

        protected override void OnDecided(bool isWin)
        {
            if (!isWin)
            {
                base.OnDecided(isWin);
                return;
            }
            Stop();
            parent.OnSurvived();
        }
    }
}
