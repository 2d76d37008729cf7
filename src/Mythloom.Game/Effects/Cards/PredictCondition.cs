using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>The same conditions for the forecast of a card, which has left the hand already.</summary>
public static class PredictCondition
{
    /// <param name="unit">The simulated unit that plays the card.</param>
    public static bool CheckConditionExecuter(IUnit unit, IExecuterSourceData? sourceData, ConfigConditionExecuterRecord data, bool isEdge)
    {
        // Only certain after the card was played.
        if (data.type is ExecuterConditionType.CheckForetell or ExecuterConditionType.CheckDice)
        {
            PredictionManager.instance.LeaveOpen();
            return false;
        }
        return CheckCondition.CheckConditionExecuter(unit, sourceData, data, isEdge, isForetell: false, diceRolled: -1);
    }
}
