using Mythloom.Game.Config;
using Mythloom.Game.Quests;

namespace Mythloom.Game.Events;

/// <summary>Starts and resumes the battles of special events, and passes the result to <see cref="SpecialEventHandlingState"/>.</summary>
public sealed class EndlessSpecialEventCombatManager(SpecialEventHandlingState parent)
{
    public void HandleBattle(FixBattleEventBranchActionSO battle)
    {
        DialogueEventBroadcaster.EndDialogue();
        var start = parent.InThisRun(() => ContinueLastBattle(battle));
        if (battle.prepareForBattleSO is { } words) EventDialogueProvider.ShowProviderNonSave(words, start);
        else DialogueUIController.instance.CloseUIDialogue(start);
    }

    public void ContinueLastBattle(FixBattleEventBranchActionSO battle) => new Listener(parent, battle).CoverAndStart();

    sealed class Listener(SpecialEventHandlingState phase, FixBattleEventBranchActionSO battle)
        : EventBattle(() => phase.OnFinishBattle(battle.winBattleActions))
    {
        public override void OnDefeatedCharacter(int enemyUnitID) => QuestnAchievementController.instance.Add(TaskType.DefeatEnemyInSE, 1, true, enemyUnitID);

        public override void CombatIsOver(bool isWin)
        {
            if (isWin) base.CombatIsOver(true);
            else phase.OnLoseBattle();
        }
    }
}
