using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Conditions on effect steps, passives and card modifiers.</summary>
public static class CheckCondition
{
    public static bool CheckConditionExecuter(TargetType owner, CardBehaviorData? card, ConfigConditionExecuterRecord condition, bool isEdge, bool isForetell,
        int diceRolled) => throw new NotImplementedException();
}
