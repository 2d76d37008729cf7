using System.Numerics;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>If it is not known yet which card is given, the condition must be met by every card in hand.</summary>
sealed class Predict_BurnCardThenCheckCardTypeExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        var candidates = SubCards();
        if (candidates.Exists(static card => card.IsUnknown) && ownerEntity.GetHand() is { Count: > 0 } hand) candidates = hand;
        int met = candidates.Count(card => card.CardType.Contains(Type(0)) == Number(1) > 0);
        if (met == candidates.Count) RunNested(Nested(2, 3), stepData, position, 1, strengthMul);
        else if (met > 0) PredictionManager.instance.LeaveOpen();
    }
}

/// <summary>Removes all stacks of the effects or none, because otherwise chance decides which.</summary>
sealed class Predict_DeactiveStackEffectByAffectivityExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int count = (int)(strengthMul * Number(1));
        var (passives, buffs) = targetEntity.passiveManager.GetAllRandomEffectByAffectivity(Number(0), true);
        if (passives.Count + buffs.Count > 1 && passives.Concat(buffs).Sum(static effect => effect.stack) > count)
        {
            PredictionManager.instance.LeaveOpen();
            return;
        }
        foreach (var (id, stack) in passives) targetEntity.passiveManager.DeactivePassive(id, Math.Min(stack, count));
        foreach (var (id, stack) in buffs) targetEntity.passiveManager.DeactiveBuff(id, Math.Min(stack, count));
    }
}

/// <summary>Draws no random numbers, which the battle will need.</summary>
sealed class Predict_AddRandomGemToRandomCardExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => (ownerEntity.drawManager as PredictHeroDrawManager)?.ChangeAtRandom();
}
