using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Effects;

/// <summary>Reports the player's card plays to quests and achievements.</summary>
static class CardReports
{
    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    /// <summary>Called when one card killed an enemy that had full Health.</summary>
    public static void KilledAtOnce() => Quests.TriggerNonDC(TaskType.KillEnemyByACardWithHPPercent, 100);

    public static void Executed(CardBehaviorData card, bool isAuto)
    {
        Quests.Register(KeyEvent.CardsInTurn, KeyEventFlags.Count(KeyEvent.CardsInTurn));
        MarkSeen(card.id.x);
        if (!isAuto)
        {
            Quests.Add(TaskType.PlayCardByColor, 1, true, ConfigCardData.ColourOf(card.id));
            Quests.AddNonDC(TaskType.PlayCardByCostType, 1, (int)card.CostType);
        }
        Quests.Add(TaskType.ExecuteCard, 1, true, card.id.x, card.id.y);
        if (GameManager.CurrentGameMode != GameMode.Challenge)
            Charged(card.id.x, card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID), card.HydroChargeCount);
    }

    static void MarkSeen(int number)
    {
        if (number >= ConfigCardData.FirstCurse) return;
        var seen = DataAPIController.GetRefData<List<int>>(DataPath.LIST_CARD_ACTIVATED);
        if (seen.Contains(number)) return;
        DataAPIController.SetDataArray(number, DataPath.LIST_CARD_ACTIVATED, -1);
        int all = ConfigController.ConfigCardData.Records.Where(card => card.id.x < ConfigCardData.FirstCurse).DistinctBy(card => card.id.x).Count();
        if (seen.Count == all) Quests.Register(KeyEvent.EveryCardPlayed, 1);
    }

    static void Charged(int number, int lightning, int hydro)
    {
        Quests.AddNonDC(TaskType.PlayChargeCard, 1, lightning);
        if (lightning >= CardBehaviorData.LIGHTNING_CHARGE_FULL)
        {
            Quests.AddNonDC(TaskType.ActiveFullyChargeCard, 1);
            Quests.AddNonDC(TaskType.ActiveFullyChargeSpecificCard, 1, number);
            DataAdventureAPI.ChangeTaskDataRun(1, TaskType.ActiveFullyChargeCardInRun);
            DataAdventureAPI.ChangeTaskDataRun(1, TaskType.ActiveFullyChargeSpecificCardInRun, number);
        }
        if (lightning >= 20) DataAdventureAPI.ChangeTaskDataRun(1, TaskType.PlayChargeCardIn1Run, 20);
        if (lightning >= 50) DataAdventureAPI.ChangeTaskDataRun(1, TaskType.PlayChargeCardIn1Run, 50);
        if (hydro < 1) return;
        Quests.AddNonDC(TaskType.ActiveHydroChargeCard, 1, hydro);
        if (lightning >= CardBehaviorData.LIGHTNING_CHARGE_FULL) Quests.AddNonDC(TaskType.ActiveHydroChargeAndFullyChargeCard, 1, hydro);
        if (hydro >= CardBehaviorData.HYDRO_CHARGE_SECOND_STAGE) DataAdventureAPI.ChangeTaskDataRun(1, TaskType.ActiveHydroChargeSecondStageCardIn1Run);
    }
}
