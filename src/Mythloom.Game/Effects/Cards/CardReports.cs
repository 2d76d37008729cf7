using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Effects;

/// <summary>Reports the player's card plays to quests and achievements.</summary>
static class CardReports
{
    /// <summary>Cards with this number or a higher one are curses and the like, which are not part of the collection.</summary>
    const int FirstCurse = 6000;

    const int FullCharge = 10;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    /// <summary>Called when one card killed an enemy that had full Health.</summary>
    public static void KilledAtOnce() => Quests.TriggerNonDC(TaskType.KillEnemyByACardWithHPPercent, 100);

    public static void Executed(CardBehaviorData card, bool isAuto)
    {
        Quests.Register(KeyEvent.CardsInTurn, KeyEventFlags.Count(KeyEvent.CardsInTurn));
        MarkSeen(card.id.x);
        if (!isAuto)
        {
            Quests.Add(TaskType.PlayCardByColor, 1, true, card.id.x / 1000);
            Quests.AddNonDC(TaskType.PlayCardByCostType, 1, (int)card.CostType);
        }
        Quests.Add(TaskType.ExecuteCard, 1, true, card.id.x, card.id.y);
        if (GameManager.CurrentGameMode != GameMode.Challenge)
            Charged(card.id.x, card.GetModStack(CardBehaviorData.LIGHTNING_CHARGE_ID), card.HydroChargeCount);
    }

    static void MarkSeen(int number)
    {
        if (number >= FirstCurse) return;
        var seen = DataAPIController.GetRefData<List<int>>(DataPath.LIST_CARD_ACTIVATED);
        if (seen.Contains(number)) return;
        DataAPIController.SetDataArray(number, DataPath.LIST_CARD_ACTIVATED, -1);
        int all = ConfigController.ConfigCardData.Records.Where(card => card.id.x < FirstCurse).DistinctBy(card => card.id.x).Count();
        if (seen.Count == all) Quests.Register(KeyEvent.EveryCardPlayed, 1);
    }

    static void Charged(int number, int lightning, int hydro)
    {
        Quests.AddNonDC(TaskType.PlayChargeCard, 1, lightning);
        if (lightning >= FullCharge)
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
        if (lightning >= FullCharge) Quests.AddNonDC(TaskType.ActiveHydroChargeAndFullyChargeCard, 1, hydro);
        if (hydro >= FullCharge) DataAdventureAPI.ChangeTaskDataRun(1, TaskType.ActiveHydroChargeSecondStageCardIn1Run);
    }
}
