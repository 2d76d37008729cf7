using System.Numerics;
using System.Text;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The passives and buffs of a unit during a battle, by their keys and in the order in which they were added.</summary>
/// <param name="parent">The unit.</param>
/// <param name="passiveConditionEventChannel">The channel on which the passives of its side listen.</param>
public partial class UnitPassiveManager(UnitIngame parent, PassiveConditionEventChannel passiveConditionEventChannel)
{
    protected readonly UnitIngame parent = parent;
    protected readonly PassiveConditionEventChannel passiveConditionEventChannel = passiveConditionEventChannel;
    protected readonly OrderedDictionary<string, PassiveBehavior> dicPassive = [];
    protected readonly OrderedDictionary<string, BuffBehavior> dicBuff = [];

    readonly List<IUnitPassiveListener> passiveListeners = [];
    readonly List<IUnitBuffListener> buffListeners = [];

    /// <summary>What the icons say about turns and other counts.</summary>
    readonly Dictionary<string, (int Turns, (int, int)? Progress)> _shownCounts = [];

    bool _disposed;
    uint _guid;

    public IEffectIconContainer effectUIContainer { get; set; } = IEffectIconContainer.Unseen;

    public virtual void Init()
    {
        _disposed = false;
        effectUIContainer.Init(parent.self);
        passiveListeners.Clear();
        buffListeners.Clear();
        InitEffectData(isAddIcon: true);
    }

    /// <summary>Restores the effects from the save.</summary>
    protected virtual void InitEffectData(bool isAddIcon)
    {
        foreach (var (_, passive) in dicPassive) passive.UnregisteringPassive();
        Clear();
        if (parent.Ledger.Effects is not { } saved) return;
        foreach (var data in saved.passiveData.Values.ToArray())
        {
            if (ConfigController.ConfigPassiveData.GetRecordByKeySearch(data.id) is not { } record
                || GetPassiveByType(record.passiveType) is not { } passive) continue;
            passive.Init(++_guid, data, record, passiveConditionEventChannel, parent);
            dicPassive[StringUtility.ToPassiveKey(data.id)] = passive;
            NotifyListeners(passive);
        }
        foreach (var data in saved.buffData.Values.ToArray())
        {
            if (ConfigController.ConfigBuffData.GetRecordByKeySearch(data.id) is not { } record) continue;
            var buff = BuffBehavior.GetBuffByType(record.buffType);
            buff.Init(data, record, parent);
            dicBuff[StringUtility.ToBuffKey(data.id)] = buff;
            NotifyListeners(buff);
        }
        if (!isAddIcon) return;
        // What an icon shows can depend on the other effects.
        foreach (var (_, passive) in dicPassive) effectUIContainer.Add(passive);
        foreach (var (_, buff) in dicBuff) effectUIContainer.Add(buff);
    }

    /// <summary>The new listener is notified of all current passives.</summary>
    public void AddPassiveListener(IUnitPassiveListener listener)
    {
        if (passiveListeners.Contains(listener)) return;
        passiveListeners.Add(listener);
        foreach (var passive in dicPassive.Values.ToArray()) listener.OnPassiveChanged(passive);
    }

    /// <summary>The new listener is notified of all current buffs.</summary>
    public void AddBuffListener(IUnitBuffListener listener)
    {
        if (buffListeners.Contains(listener)) return;
        buffListeners.Add(listener);
        foreach (var buff in dicBuff.Values.ToArray()) listener.OnBuffChanged(buff);
    }

    public void RemovePassiveListener(IUnitPassiveListener listener) => passiveListeners.Remove(listener);

    public void RemoveBuffListener(IUnitBuffListener listener) => buffListeners.Remove(listener);

    /// <summary>Whether the unit has at least one stack of the passive.</summary>
    public bool ContainPassive(string keyID) => GetStackPassive(keyID) > 0;

    /// <summary>Whether the unit has at least one stack of the buff.</summary>
    [UnusedByGame]
    public bool ContainBuff(string keyID) => GetStackBuff(keyID) > 0;

    public int GetStackPassive(string keyID) => dicPassive.TryGetValue(keyID, out var passive) ? passive.CurrentStack : 0;

    public int GetStackBuff(string keyID) => dicBuff.TryGetValue(keyID, out var buff) ? buff.CurrentStack : 0;

    /// <summary>All passives and buffs in the order in which they were added.</summary>
    public (OrderedDictionary<string, PassiveBehavior> passives, OrderedDictionary<string, BuffBehavior> buffs) GetCurrent() => (dicPassive, dicBuff);

    /// <summary>Whether the unit has as many stacks of a buff as it can have.</summary>
    public bool IsFull(string buffKey) =>
        dicBuff.TryGetValue(buffKey, out var buff) && buff.MaxStack > 0 && buff.CurrentStack >= buff.MaxStack;

    /// <summary>The number of conditions on this side that listen for a trigger.</summary>
    public int GetListernerByCount(PassiveConditionType type) => passiveConditionEventChannel.GetListenerByType(type);

    public void AddPassiveEffectSourceTag(int id, EffectSource source) => dicPassive.GetValueOrDefault(StringUtility.ToPassiveKey(id))?.AddSource(source);

    public void AddBuffEffectSourceTag(int id, EffectSource source) => dicBuff.GetValueOrDefault(StringUtility.ToBuffKey(id))?.AddSource(source);

    /// <summary>Queues the change and returns the number of stacks that will be added.</summary>
    /// <param name="source">The unit that gives the passive.</param>
    public virtual int InitPassive(IUnit source, int idPassive, int stack, EffectSource effectSource, Action? callback = null)
    {
        if (stack < 1 || ConfigController.ConfigPassiveData.GetRecordByKeySearch(idPassive) is not { } record) return 0;
        if (IsImmuneTo(record.isCleanable, record.affectivity)) return 0;
        stack = GetApplyEffectStack(stack, record.isCleanable, record.effectSide);
        if (stack < 1) return 0;
        Insert(record.initFeedback, () =>
        {
            string key = StringUtility.ToPassiveKey(idPassive);
            if (dicPassive.TryGetValue(key, out var passive))
            {
                passive.AddStack(stack, source.self == parent.self, effectSource);
                NotifyListeners(passive);
            }
            else dicPassive[key] = passive = CreatePassiveInstance(source, effectSource, record, stack);
            SetDataPassive(passive.Data, key);
            parent.AddCounter(UnitCounterType.PassiveGain, idPassive, stack);
            callback?.Invoke();
        });
        return stack;
    }

    /// <summary>Queues the change and returns the number of stacks that will be added.</summary>
    public virtual int InitBuff(int idBuff, int stack, EffectSource effectSource, Action? callback = null)
    {
        if (stack < 1 || ConfigController.ConfigBuffData.GetRecordByKeySearch(idBuff) is not { } record) return 0;
        if (IsImmuneTo(record.isCleanable, record.affectivity)) return 0;
        stack = GetApplyEffectStack(stack, record.isCleanable, record.effectSide);
        if (stack < 1) return 0;
        Insert(record.feedbackEntity, () =>
        {
            string key = StringUtility.ToBuffKey(idBuff);
            if (dicBuff.TryGetValue(key, out var buff)) buff.AddStack(stack, effectSource);
            else
            {
                buff = BuffBehavior.GetBuffByType(record.buffType);
                buff.Init(record, stack, parent, effectSource);
                dicBuff[key] = buff;
            }
            SetDataBuff(buff.Data, key);
            NotifyListeners(buff);
            parent.AddCounter(UnitCounterType.BuffGain, idBuff, stack);
            callback?.Invoke();
        });
        return stack;
    }

    /// <summary>The caller must store and dispose the new instance.</summary>
    public PassiveBehavior CreatePassiveInstance(IUnit source, EffectSource effectSource, ConfigPassiveDataRecord dataConfig, int stackApplied)
    {
        var passive = GetPassiveByType(dataConfig.passiveType) ?? new PassiveBehavior();
        passive.Init(++_guid, source, dataConfig, stackApplied, passiveConditionEventChannel, parent, effectSource);
        NotifyListeners(passive);
        return passive;
    }

    /// <summary>Returns the stacks of a negative effect that remain after luminosity, which loses one stack for each that it prevents.</summary>
    public int GetApplyEffectStack(int stack, bool isCleanable, EffectSide affectivity)
    {
        if (!isCleanable || affectivity != EffectSide.Negative) return stack;
        int stopped = Math.Min(stack, GetStackBuff(StringUtility.ToBuffKey(BuffBehavior.LUMINOSITY_ID)));
        if (stopped < 1) return stack;
        DeactiveBuff(BuffBehavior.LUMINOSITY_ID, stopped);
        parent.PlayFeedback("luminosity");
        return stack - stopped;
    }

    public void DeactivePassive(int idPassive, int stack)
    {
        string key = StringUtility.ToPassiveKey(idPassive);
        if (stack < 1 || !dicPassive.TryGetValue(key, out var passive)) return;
        if (!passive.RemoveStack(stack, true)) SaveAndNotify(passive);
    }

    public virtual void DeactiveBuff(int idBuff, int stack)
    {
        string key = StringUtility.ToBuffKey(idBuff);
        if (stack < 1 || !dicBuff.TryGetValue(key, out var buff)) return;
        if (!buff.RemoveStack(stack, true)) SaveAndNotify(buff);
    }

    public void OnDeactiveEffect(PassiveActiveEffect type, int idEffect, int stack)
    {
        if (type == PassiveActiveEffect.ActivePassive) DeactivePassive(idEffect, stack);
        else if (type == PassiveActiveEffect.ActiveBuff) DeactiveBuff(idEffect, stack);
    }

    /// <summary>Removes a passive whose condition is already unregistered.</summary>
    public virtual void RemovePassive(string id)
    {
        if (!dicPassive.Remove(id, out var passive)) return;
        parent.AddLog(UnitChange.RemoveEffect(parent, id));
        parent.Ledger.RemovePassive(id);
        NotifyListeners(passive);
    }

    /// <summary>Removes a buff whose effect was already reverted.</summary>
    public virtual void RemoveBuff(string id)
    {
        if (!dicBuff.Remove(id, out var buff)) return;
        parent.AddLog(UnitChange.RemoveEffect(parent, id));
        parent.Ledger.RemoveBuff(id);
        buff.ClearStacks();
        NotifyListeners(buff);
    }

    public virtual void SetDataPassive(DataPassive data, string keyID) => parent.Ledger.SetPassive(keyID, data);

    public virtual void SetDataBuff(DataBuff data, string keyID) => parent.Ledger.SetBuff(keyID, data);

    /// <summary>Saves all effects that have changed since the last call.</summary>
    public void Save()
    {
        foreach (var (_, passive) in dicPassive) passive.Save();
        foreach (var (_, buff) in dicBuff) buff.Save();
    }

    /// <summary>Updates the icons of all effects whose counts are not what the player sees.</summary>
    public void ShowCounts()
    {
        if (effectUIContainer == IEffectIconContainer.Unseen) return;
        foreach (var (_, passive) in dicPassive) LogCount(passive);
        foreach (var (_, buff) in dicBuff) LogCount(buff);
    }

    /// <summary>Updates the count of an icon. What the log of a battle says after a death is never shown, so only this remembers the count.</summary>
    public void ShowCount(IEffect effect)
    {
        _shownCounts[effect.EffectID] = CountOf(effect);
        effectUIContainer.UpdateCooldown(effect);
    }

    [UnusedByGame]
    public void ToString(StringBuilder sb)
    {
        sb.AppendLine("Passive");
        foreach (var (_, passive) in dicPassive) sb.AppendLine($"{passive.id}: {passive.CurrentStack}");
        sb.AppendLine("Buff");
        foreach (var (_, buff) in dicBuff) sb.AppendLine($"{buff.id}: {buff.CurrentStack}");
    }

    /// <summary>Called at the end of the unit's battle.</summary>
    public virtual void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        passiveConditionEventChannel.Dispose();
        foreach (var listener in buffListeners.ToArray()) listener.OnBuffDisposed();
        foreach (var listener in passiveListeners.ToArray()) listener.OnPassiveDisposed();
        buffListeners.Clear();
        passiveListeners.Clear();
        foreach (var buff in dicBuff.Values.ToArray()) buff.Dispose();
        foreach (var passive in dicPassive.Values.ToArray()) passive.Dispose();
        effectUIContainer.Dispose();
        Clear();
    }

    /// <summary>Null for an unknown type.</summary>
    protected virtual PassiveBehavior? GetPassiveByType(PassiveType type) => PassiveBehavior.GetPassiveByType(type);

    protected void NotifyListeners(PassiveBehavior passive)
    {
        for (int i = 0; i < passiveListeners.Count; i++) passiveListeners[i].OnPassiveChanged(passive);
    }

    protected void NotifyListeners(BuffBehavior buff)
    {
        for (int i = 0; i < buffListeners.Count; i++) buffListeners[i].OnBuffChanged(buff);
    }

    void SaveAndNotify(PassiveBehavior passive)
    {
        SetDataPassive(passive.Data, passive.EffectID);
        NotifyListeners(passive);
    }

    void SaveAndNotify(BuffBehavior buff)
    {
        SetDataBuff(buff.Data, buff.EffectID);
        NotifyListeners(buff);
    }

    /// <summary>Whether the unit is immune to an effect because it is negative and cleanable. Also shows the immunity.</summary>
    protected bool IsImmuneTo(bool isCleanable, int affectivity)
    {
        if (!parent.IsImmuneWithNegativeEffect || !isCleanable || affectivity >= 0) return false;
        parent.AddLog(UnitChange.ImmuneWithNegativeEffect(parent));
        return true;
    }

    /// <summary>Queues a change of the unit's effects, so that it is shown in order.</summary>
    void Insert(string feedback, Action change) =>
        parent.InsertJob(feedback, new InvokeCallbackExecuter(_ => change(), parent, parent, 1), default, Vector2.Zero);

    static (int, (int, int)?) CountOf(IEffect effect) => (effect.CurrentCooldown, effect.Progress);

    void LogCount(IEffect effect)
    {
        if (effect.IsShowIcon && _shownCounts.GetValueOrDefault(effect.EffectID) != CountOf(effect))
            parent.AddLog(UnitChange.UpdateEffectCooldown(parent, effect));
    }

    void Clear()
    {
        _shownCounts.Clear();
        dicPassive.Clear();
        dicBuff.Clear();
        _maxStackModifer.Clear();
        _maxStackModiferKey.Clear();
    }
}
