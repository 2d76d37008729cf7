using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>Running the effects of passives, and operations on all effects of a unit.</summary>
public partial class UnitPassiveManager
{
    /// <summary>The first by the effect whose limit is changed, the second by the effect that changes it.</summary>
    readonly Dictionary<string, int> _maxStackModifer = [], _maxStackModiferKey = [];

    /// <summary>Runs an effect of a passive and triggers the reactions to it.</summary>
    public void OnActiveEffect(PassiveActiveEffectData passiveActiveEffectData, ExecuteStepData stepData, float strengthMul, EffectSource effectSource)
    {
        var effect = passiveActiveEffectData;
        if (effect.type == PassiveActiveEffect.ActiveExecter)
        {
            parent.OnActiveExecuteEffect(Step(effect), stepData, effect.ExecuteTime, strengthMul, effectSource);
            return;
        }
        // The reactions to a buff are numbered from 1, those to a passive from 0.
        Grant(effect, stepData, strengthMul, effectSource, isFirstNumbered: effect.type == PassiveActiveEffect.ActiveBuff);
    }

    /// <summary>The same, but an executer runs before the waiting effects.</summary>
    public void ActiveEffectImmediatelyPassive(PassiveActiveEffectData passiveActiveEffectData, ExecuteStepData stepData, float strengthMul,
        EffectSource effectSource)
    {
        var effect = passiveActiveEffectData;
        if (effect.type == PassiveActiveEffect.ActiveExecter)
        {
            parent.MiniBlockJob();
            parent.OnMiniExecuted(null, Step(effect), stepData, Vector2.Zero, effect.ExecuteTime, strengthMul);
            return;
        }
        Grant(effect, stepData, strengthMul, effectSource, isFirstNumbered: true);
    }

    /// <summary>Runs the effect as a separate step, without triggering the reactions to the effect itself.</summary>
    public void OnPlayEffect(PassiveActiveEffectData passiveActiveEffectData, ExecuteStepData stepData, int strenghMul, EffectSource effectSource)
    {
        var effect = passiveActiveEffectData;
        if (stepData.step < ExecuteStepData.MAX_STEP && !stepData.splited)
            stepData = new() { id = parent.NewStepUID(), sourceUid = stepData.sourceUid, splited = true };
        if (effect.type == PassiveActiveEffect.ActiveExecter)
        {
            parent.OnMiniExecuted(null, Step(effect), stepData, Vector2.Zero, effect.ExecuteTime, strenghMul);
            return;
        }
        if (effect.type is not (PassiveActiveEffect.ActivePassive or PassiveActiveEffect.ActiveBuff)) return;
        var receiver = parent.GetUnitTarget(effect.target);
        int count = Count(effect, strenghMul);
        Give(receiver, effect, count, effectSource);
        Report(receiver, effect, count);
    }

    public virtual void OnEndTurn() => ForEachEffect(static passive => passive.OnEndTurn(), static buff => buff.OnEndTurn());

    public void OnStartTurn() => ForEachEffect(static passive => passive.OnStartTurn(), static buff => buff.OnStartTurn());

    /// <summary>Called at the start of the opponent's turn.</summary>
    public void OnStartTurnTarget() => ForEachEffect(static passive => passive.OnStartTurnTarget(), static buff => buff.OnStartTurnTarget());

    /// <summary>Removes the effects that have no other source.</summary>
    public void ClearEffectFromSource(EffectSource source) => ForEachEffect(passive => passive.RemoveSource(source), buff =>
    {
        buff.RemoveSource(source);
        if (buff.IsForcedCompleted) buff.ClearBySource();
    }, source);

    public void MulStackPassive(string keyID, float mul)
    {
        if (!dicPassive.TryGetValue(keyID, out var passive) || mul > 1 && IsImmuneTo(passive.IsCleanable, passive.Affectivity)) return;
        if (passive.MulStack(mul)) SaveAndNotify(passive);
        else Drop(keyID, passive);
    }

    public void MulStackBuff(string keyID, float mul)
    {
        if (!dicBuff.TryGetValue(keyID, out var buff) || mul > 1 && IsImmuneTo(buff.IsCleanable, buff.Affectivity)) return;
        if (buff.MulStack(mul)) SaveAndNotify(buff);
        else Drop(keyID, buff);
    }

    public void MulStackEffect(IEffect effect, float mul)
    {
        if (effect is BuffBehavior) MulStackBuff(effect.EffectID, mul);
        else if (effect is PassiveBehavior) MulStackPassive(effect.EffectID, mul);
    }

    public void SwapPassiveStack(int idEffect1, int idEffect2)
    {
        string key1 = StringUtility.ToPassiveKey(idEffect1), key2 = StringUtility.ToPassiveKey(idEffect2);
        int stack1 = GetStackPassive(key1), stack2 = GetStackPassive(key2);
        Set(idEffect1, key1, stack2);
        Set(idEffect2, key2, stack1);

        void Set(int id, string key, int stack)
        {
            if (!dicPassive.TryGetValue(key, out var passive)) InitPassive(parent, id, stack, EffectSource.General);
            else if (stack < 1 && passive.IsStackable) DeactivePassive(id, passive.CurrentStack);
            else if (passive.SetStack(stack)) SaveAndNotify(passive);
        }
    }

    public void SwapBuffStack(int idEffect1, int idEffect2)
    {
        string key1 = StringUtility.ToBuffKey(idEffect1), key2 = StringUtility.ToBuffKey(idEffect2);
        int stack1 = GetStackBuff(key1), stack2 = GetStackBuff(key2);
        Set(idEffect1, key1, stack2);
        Set(idEffect2, key2, stack1);

        void Set(int id, string key, int stack)
        {
            if (!dicBuff.TryGetValue(key, out var buff)) InitBuff(id, stack, EffectSource.General);
            else if (!buff.SetStack(stack)) Drop(key, buff);
            else SaveAndNotify(buff);
        }
    }

    /// <summary>Whether an effect is positive (above 0), negative (below 0) or neutral (0). Neutral effects also count as positive.</summary>
    public bool CheckEffectAffectivity(IEffect e, float affectivity, bool isCleansing)
    {
        if (isCleansing && !e.IsCleanable || !e.IsShowIcon) return false;
        return affectivity == 0 ? e.Affectivity == 0 : e.Affectivity < 0 == affectivity < 0;
    }

    public (List<(int id, int stack)> passives, List<(int id, int stack)> buffs) GetAllRandomEffectByAffectivity(float affectivity, bool isCleansing)
    {
        List<(int, int)> passives = [], buffs = [];
        foreach (var (_, passive) in dicPassive)
            if (CheckEffectAffectivity(passive, affectivity, isCleansing)) passives.Add((passive.id, passive.CurrentStack));
        foreach (var (_, buff) in dicBuff)
            if (CheckEffectAffectivity(buff, affectivity, isCleansing)) buffs.Add((buff.id, buff.CurrentStack));
        return (passives, buffs);
    }

    /// <summary>A random passive or buff. If the unit has none of the requested kind, the other kind is used.</summary>
    public virtual IEffect? GetRandomEffectByAffectivity(bool isPassive, float affectivity, bool isCleansing)
    {
        List<IEffect> found = [];
        Collect(isPassive);
        if (found.Count == 0) Collect(!isPassive);
        return found.Count == 0 ? null : found[CombatController.instance.combatRNG.Next(found.Count)];

        void Collect(bool passives)
        {
            foreach (IEffect effect in passives ? (IEnumerable<IEffect>)dicPassive.Values : dicBuff.Values)
                if (CheckEffectAffectivity(effect, affectivity, isCleansing)) found.Add(effect);
        }
    }

    public int GetEffectStackByAffectivity(float affectivity)
    {
        int sum = 0;
        foreach (var (_, passive) in dicPassive)
            if (CheckEffectAffectivity(passive, affectivity, false)) sum += passive.CurrentStack;
        foreach (var (_, buff) in dicBuff)
            if (CheckEffectAffectivity(buff, affectivity, false)) sum += buff.CurrentStack;
        return sum;
    }

    /// <summary>Changes the stack limit of another effect. A new change by the same effect replaces its previous one.</summary>
    public void SetMaxEffectStack(string modKey, string targetKey, int change)
    {
        _maxStackModifer[targetKey] = _maxStackModifer.TryGetValue(targetKey, out int sum)
            ? sum + change - _maxStackModiferKey.GetValueOrDefault(modKey)
            : change;
        _maxStackModiferKey[modKey] = change;
    }

    public void RemoveMaxEffectStack(string modKey, string targetKey)
    {
        if (_maxStackModiferKey.Remove(modKey, out int change)) _maxStackModifer[targetKey] = GetMaxStackBuff(targetKey) - change;
    }

    /// <summary>The total change to the stack limit of an effect.</summary>
    public int GetMaxStackBuff(string key) => _maxStackModifer.GetValueOrDefault(key);

    /// <summary>Converts a passive into another. If the unit already has that one, the stacks are added to it.</summary>
    [UnusedByGame]
    public virtual void OnTransformPassive(int from, int to, Action? callback) => Insert("", () =>
    {
        string key = StringUtility.ToPassiveKey(from), newKey = StringUtility.ToPassiveKey(to);
        if (dicPassive.TryGetValue(key, out var passive) && key != newKey)
        {
            if (dicPassive.TryGetValue(newKey, out var other))
            {
                other.AddStack(passive.GetRawData() ?? [], passive.Sources);
                Drop(key, passive);
                SaveAndNotify(other);
            }
            else
            {
                dicPassive.Remove(key);
                dicPassive[newKey] = passive;
                parent.Ledger.RemovePassive(key);
                if (passive.Transform(to)) SetDataPassive(passive.Data, newKey);
                parent.AddLog(UnitChange.TransformEffect(parent, key));
                NotifyListeners(passive);
            }
        }
        callback?.Invoke();
    });

    /// <summary>Converts a buff into another. If the unit already has that one, the stacks are added to it.</summary>
    [UnusedByGame]
    public virtual void OnTransformBuff(int from, int to, Action? callback) => Insert("", () =>
    {
        string key = StringUtility.ToBuffKey(from), newKey = StringUtility.ToBuffKey(to);
        if (dicBuff.TryGetValue(key, out var buff) && key != newKey)
        {
            if (dicBuff.TryGetValue(newKey, out var other))
            {
                other.AddStack(buff.CurrentStack, buff.Sources);
                Drop(key, buff);
                SaveAndNotify(other);
            }
            else
            {
                dicBuff.Remove(key);
                dicBuff[newKey] = buff;
                parent.Ledger.RemoveBuff(key);
                if (buff.Transform(to)) SetDataBuff(buff.Data, newKey);
                parent.AddLog(UnitChange.TransformEffect(parent, key));
                NotifyListeners(buff);
            }
        }
        callback?.Invoke();
    });

    /// <summary>Calls an action for every effect, or for those of a source, and then removes the effects that have ended.</summary>
    void ForEachEffect(Action<PassiveBehavior> visitPassive, Action<BuffBehavior> visitBuff, EffectSource? source = null)
    {
        List<PassiveBehavior>? endedPassives = null;
        foreach (var passive in dicPassive.Values.ToArray())
        {
            if (source is { } only && (passive.Sources & only) == 0) continue;
            visitPassive(passive);
            if (passive.IsForcedCompleted) (endedPassives ??= []).Add(passive);
            NotifyListeners(passive);
        }
        endedPassives?.ForEach(passive => Drop(passive.EffectID, passive));

        List<BuffBehavior>? endedBuffs = null;
        foreach (var buff in dicBuff.Values.ToArray())
        {
            if (source is { } only && (buff.Sources & only) == 0) continue;
            visitBuff(buff);
            if (buff.IsForcedCompleted) (endedBuffs ??= []).Add(buff);
            NotifyListeners(buff);
        }
        endedBuffs?.ForEach(buff => Drop(buff.EffectID, buff));
    }

    void Drop(string key, PassiveBehavior passive)
    {
        passive.UnregisteringPassive();
        RemovePassive(key);
    }

    void Drop(string key, BuffBehavior buff)
    {
        if (!buff.Disposed) buff.OnRemoveBuff();
        RemoveBuff(key);
    }

    /// <summary>
    /// Gives a passive or buff and triggers the reactions of both sides. Each has its own mini step, because a passive reacts only once per step.
    /// </summary>
    void Grant(PassiveActiveEffectData effect, ExecuteStepData stepData, float strengthMul, EffectSource effectSource, bool isFirstNumbered)
    {
        bool isPassive = effect.type == PassiveActiveEffect.ActivePassive;
        if (!isPassive && effect.type != PassiveActiveEffect.ActiveBuff) return;
        var receiver = parent.GetUnitTarget(effect.target);
        int applied = Give(receiver, effect, Count(effect, strengthMul), effectSource);
        if (isFirstNumbered) stepData.miniStep = stepData.miniStep * 10 + 1;
        parent.TriggerPassiveCondition(PassiveConditionType.ActiveEffect, stepData,
            new ActiveEffectPassiveParam(receiver.self, isPassive, effect.idEffect, applied));
        stepData.miniStep = isFirstNumbered ? stepData.miniStep + 1 : stepData.miniStep * 10 + 1;
        receiver.TriggerPassiveCondition(PassiveConditionType.ReceiveEffect, stepData,
            new ActiveEffectPassiveParam(TargetType.Self, isPassive, effect.idEffect, applied));
        Report(receiver, effect, applied);
    }

    int Give(IUnit receiver, PassiveActiveEffectData effect, int count, EffectSource effectSource) => effect.type == PassiveActiveEffect.ActivePassive
        ? receiver.passiveManager.InitPassive(parent, effect.idEffect, count, effectSource)
        : receiver.passiveManager.InitBuff(effect.idEffect, count, effectSource);

    void Report(IUnit receiver, PassiveActiveEffectData effect, int count) =>
        parent.AddNegativeEffectOnEnemy(effect.idEffect, count, effect.type, receiver.self == parent.self);

    static int Count(PassiveActiveEffectData effect, float strengthMul) =>
        (int)MathF.Floor(effect.parameters.parameters[0] * effect.ExecuteTime * strengthMul);

    static ExecuterTargetData Step(PassiveActiveEffectData effect) =>
        new(effect.idEffect, effect.target, effect.parameters, effect.parameters.feedbackEntity, XCostPower.None, 0, 1);
}
