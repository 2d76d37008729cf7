using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Events;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>The effect of a relic at the start of a battle.</summary>
sealed class RelicEffect(WorldItemDataSO relic) : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.ProvideBattleEffect;

    bool IsWorldEffect => relic.kind == RelicKind.WorldEffectDataSO;

    bool Holds => relic.activeConditions.TrueForAll(WorldCondition.GetConditionValue);

    public bool IsAllowToActive() => !IsWorldEffect || Holds;

    public void ActiveEffect(IUnit self, int executeTime)
    {
        int stack = IsWorldEffect || relic.isMultipleEffect ? WorldInformation.GetStackWorldItem(relic.worldItemType, relic.key) : 1;
        EffectConditions conditions = new(self);
        foreach (var effect in Holds ? relic.effect : [])
            if (conditions.Holds(effect.activeCondition)) self.OnActiveEffect(effect, default, EffectSource.RelicEffect, executeTime * stack);
        if (relic.ConsumeWhenUse) WorldInformation.RemoveWorldItem(relic.key, 1);
    }
}

/// <summary>The effect of a class passive at the start of a battle.</summary>
sealed class ClassPassiveEffectProvider(PassiveClassRecord record) : IEffectProvider
{
    public WorldEffectType type => WorldEffectType.ProvideBattleEffect;

    public void ActiveEffect(IUnit self, int executeTime)
    {
        EffectConditions conditions = new(self);
        foreach (var effect in record.effects)
            if (conditions.Holds(effect.activeCondition)) self.OnActiveEffect(effect, default, EffectSource.ClassEffect, 1);
    }
}
