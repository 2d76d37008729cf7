using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The battle is decided and saved. Whoever started it goes on from here, also after a restart.</summary>
public sealed class CombatGameOverPhase : CombatPhase
{
    public override void OnEnter(object[] data)
    {
        DataAPIController.SwitchToTempData();
        bool isWin = DataAPIController.GetData<bool>(DataPath.IS_WIN_COMBAT);
        if (isWin && parent.TurnOwner == TargetType.Enemy) QuestnAchievementController.instance.Add(TaskType.DefeatEnemyInTheirTurn, 1, true);
        parent.Shown.View.ShowEmpty(parent.InThisBattle(() => parent.CombatListerner?.CombatIsOver(isWin)));
    }
}
