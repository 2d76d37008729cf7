using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>The same conditions for the preview of a card, calculated as if the card had left the hand already.</summary>
public static class PredictCondition
{
    /// <param name="conditionValue">The number of cards played by then.</param>
    public static bool CheckConditionExecuter(TargetType owner, IExecuterSourceData? sourceData, ConfigConditionExecuterRecord data, bool isEdge,
        int conditionValue)
    {
        var foretold = PredictionManager.instance;
        int hand = foretold.GetUnitSelfOf(TargetType.Self).drawManager.CardNumber;
        return data.type switch
        {
            ExecuterConditionType.CheckCardInHand => CheckCondition.IsIn(data.target == owner ? hand : conditionValue, data.rangeCondition),
            ExecuterConditionType.CheckHandOdd => int.IsEvenInteger(data.target == owner ? hand : conditionValue),
            ExecuterConditionType.CheckCardEdge => isEdge,
            ExecuterConditionType.CheckSourceModifyStack =>
                sourceData is not null && CheckCondition.IsIn(sourceData.GetModStack(data.idEffect), data.rangeCondition),
            ExecuterConditionType.CheckUniqueCard => sourceData is CardBehaviorData card && foretold.GetUnitSelfOf(owner).CardCount(card.id) == 1,
            // Not known before the card is played.
            ExecuterConditionType.CheckDiscardedCard or ExecuterConditionType.CheckDiscardableCard or ExecuterConditionType.CheckDeckCard or
                ExecuterConditionType.CheckCardColorCount => true,
            ExecuterConditionType.CheckForetell or ExecuterConditionType.CheckDice => false,
            ExecuterConditionType.CompareStat when data.idEffect <= 0 =>
                Stat(foretold.GetUnitSelfOf(owner), -data.idEffect) <= Stat(foretold.GetUnitSelfOf(data.target), -data.idEffect),
            _ => CheckCondition.Check(owner, data, foretold.GetUnitTarget(owner, data.target), foretold.GetUnitSelfOf),
        };
    }

    static float Stat(IUnit unit, int stat) => unit.GetStatValue((StatType)stat);
}
