using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The last phase. The battle is decided and saved, and its listener continues, also after a restart.</summary>
public sealed class CombatGameOverPhase : CombatPhase
{
    public override void OnEnter()
    {
        DataAPIController.SwitchToTempData();
        // So that leaving doesn't change what the treasure holds.
        parent.SetSavedSeed();
        bool isWin = DataAPIController.GetData<bool>(DataPath.IS_WIN_COMBAT);
        if (isWin && parent.TurnOwner == TargetType.Enemy) QuestnAchievementController.instance.Add(TaskType.DefeatEnemyInTheirTurn, 1, true);
        parent.ContinueAfter(parent.Shown.View.ShowEmpty, () => parent.CombatListerner?.CombatIsOver(isWin));
    }
}
