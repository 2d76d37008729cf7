using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>What a relic does as a battle begins.</summary>
sealed class RelicEffect(WorldItemDataSO relic) : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.ProvideBattleEffect;

    public bool IsAllowToActive() => relic.activeConditions.TrueForAll(WorldCondition.GetConditionValue);

    public void ActiveEffect(IUnit self, int executeTime)
    {
        int strength = relic.isMultipleEffect ? executeTime * WorldInformation.GetStackWorldItem(relic.worldItemType, relic.key) : executeTime;
        foreach (var effect in relic.effect)
            if (IsMet(effect.activeCondition)) self.OnActiveEffect(effect, default, EffectSource.RelicEffect, strength);
        if (relic.ConsumeWhenUse) WorldInformation.RemoveWorldItem(relic.key, 1);
    }

    static bool IsMet(int condition) =>
        ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(condition) is not { } row ||
        CheckCondition.CheckConditionExecuter(TargetType.Self, null, row, false, false, -1);
}

/// <summary>What a class does as a battle begins.</summary>
sealed class ClassPassiveEffectProvider(PassiveClassRecord record) : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.ProvideBattleEffect;

    public void ActiveEffect(IUnit self, int executeTime)
    {
        foreach (var effect in record.effects) self.OnActiveEffect(effect, default, EffectSource.ClassEffect, 1);
    }
}
