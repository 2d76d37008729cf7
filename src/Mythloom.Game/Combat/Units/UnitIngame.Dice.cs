using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Quests;

namespace Mythloom.Game.Combat;

/// <summary>Dice for cards that require them.</summary>
public partial class UnitIngame
{
    const int MostDice = 20;

    static readonly string RollsAgainAtOne = BuffBehavior.REWRITTEN_DESTINY_KEY;

    public virtual async Task<List<int>> RollADice(CardBehaviorData? cardBehaviorData)
    {
        MiniBlockJob();
        var rolls = await new UnitDiceRoller(this, cardBehaviorData, DiceRollingType.D6).Start();
        return rolls.ConvertAll(static roll => roll.x);
    }

    /// <summary>Rolls two dice at once.</summary>
    public async Task<List<Int2>> RollA2D6Dice()
    {
        MiniBlockJob();
        return await new UnitDiceRoller(this, DiceRollingType.D6_2).Start();
    }

    /// <summary>The player rolls if the card requires it. The action receives the last die, or -1.</summary>
    public static void RollDiceThenExecute(IUnit unit, CardBehaviorData card, Action<int> action)
    {
        if (card.CardEffects.Contains(CardEffect.CheckDice)) Roll(unit, card, action).Forget();
        else action(-1);

        static async System.Threading.Tasks.Task Roll(IUnit unit, CardBehaviorData card, Action<int> action)
        {
            var dice = await unit.RollADice(card);
            action(dice[^1]);
            foreach (int die in dice) unit.AddCounter(UnitCounterType.DiceRolled, die, 1);
        }
    }

    /// <summary>The same for cards that are played automatically: the dice are rolled without the player.</summary>
    public static void AutoRollDiceThenExecute(IUnit unit, CardBehaviorData card, Action<int> action)
    {
        if (!card.CardEffects.Contains(CardEffect.CheckDice))
        {
            action(-1);
            return;
        }
        Battle.MiniBlockJob(null);
        var dice = GetRollResult(unit);
        QuestnAchievementController.instance.Add(TaskType.RollDiceInBattle, dice.Count, true);
        Battle.AddRollDiceLog([.. dice], UnitDiceRoller.GetDiceResults(unit, card, dice[^1]));
        foreach (int die in dice) unit.TriggerPassiveCondition(PassiveConditionType.RollDice, default, (float)die);
        action(dice[^1]);
    }

    public static List<int> GetRollResult(IUnit unit)
    {
        int most = unit.GetStackBuff(RollsAgainAtOne) > 0 ? MostDice : 1;
        List<int> dice = [];
        do dice.Add((int)(6 * Battle.combatRNG.NextDouble()) + 1);
        while (dice[^1] == 1 && dice.Count < most);
        return dice;
    }
}
