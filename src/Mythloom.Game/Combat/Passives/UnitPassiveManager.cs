using System.Numerics;
using System.Text;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The passives and buffs that a unit holds during a battle, each under its key and in the order in which they came.</summary>
/// <param name="parent">The unit.</param>
/// <param name="passiveConditionEventChannel">Where its side's passives listen.</param>
public partial class UnitPassiveManager(UnitIngame parent, PassiveConditionEventChannel passiveConditionEventChannel)
{
    protected readonly UnitIngame parent = parent;
    protected readonly PassiveConditionEventChannel passiveConditionEventChannel = passiveConditionEventChannel;
    protected readonly OrderedDictionary<string, PassiveBehavior> dicPassive = [];
    protected readonly OrderedDictionary<string, BuffBehavior> dicBuff = [];

    readonly List<IUnitPassiveListener> passiveListeners = [];
    readonly List<IUnitBuffListener> buffListeners = [];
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
            passive.Init(++_guid, data.DeepClone(), record, passiveConditionEventChannel, parent);
            dicPassive[StringUtility.ToPassiveKey(data.id)] = passive;
            if (isAddIcon) effectUIContainer.Add(passive);
            NotifyListeners(passive);
        }
        foreach (var data in saved.buffData.Values.ToArray())
        {
            if (ConfigController.ConfigBuffData.GetRecordByKeySearch(data.id) is not { } record) continue;
            var buff = BuffBehavior.GetBuffByType(record.buffType);
            buff.Init(data.DeepClone(), record, parent);
            dicBuff[StringUtility.ToBuffKey(data.id)] = buff;
            if (isAddIcon) effectUIContainer.Add(buff);
            NotifyListeners(buff);
        }
    }

    /// <summary>A new listener hears of everything that is held.</summary>
    public void AddPassiveListener(IUnitPassiveListener listener)
    {
        if (passiveListeners.Contains(listener)) return;
        passiveListeners.Add(listener);
        foreach (var passive in dicPassive.Values.ToArray()) listener.OnPassiveChanged(passive);
    }

    /// <summary>A new listener hears of everything that is held.</summary>
    public void AddBuffListener(IUnitBuffListener listener)
    {
        if (buffListeners.Contains(listener)) return;
        buffListeners.Add(listener);
        foreach (var buff in dicBuff.Values.ToArray()) listener.OnBuffChanged(buff);
    }

    public void RemovePassiveListener(IUnitPassiveListener listener) => passiveListeners.Remove(listener);

    public void RemoveBuffListener(IUnitBuffListener listener) => buffListeners.Remove(listener);

    /// <summary>Whether the unit holds it with at least one stack.</summary>
    public bool ContainPassive(string keyID) => GetStackPassive(keyID) > 0;

    /// <summary>Whether the unit holds it with at least one stack.</summary>
    public bool ContainBuff(string keyID) => GetStackBuff(keyID) > 0;

    public int GetStackPassive(string keyID) => dicPassive.TryGetValue(keyID, out var passive) ? passive.CurrentStack : 0;

    public int GetStackBuff(string keyID) => dicBuff.TryGetValue(keyID, out var buff) ? buff.CurrentStack : 0;

    /// <summary>Everything held, in the order in which it came.</summary>
    public (OrderedDictionary<string, PassiveBehavior> passives, OrderedDictionary<string, BuffBehavior> buffs) GetCurrent() => (dicPassive, dicBuff);

    /// <summary>How many conditions wait for a trigger on this side.</summary>
    public int GetListernerByCount(PassiveConditionType type) => passiveConditionEventChannel.GetListenerByType(type);

    public void AddPassiveEffectSourceTag(int id, EffectSource source) => dicPassive.GetValueOrDefault(StringUtility.ToPassiveKey(id))?.AddSource(source);

    public void AddBuffEffectSourceTag(int id, EffectSource source) => dicBuff.GetValueOrDefault(StringUtility.ToBuffKey(id))?.AddSource(source);

    /// <summary>Answers the stacks that will be there once the queue comes to it.</summary>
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

    /// <summary>Answers the stacks that will be there once the queue comes to it.</summary>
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

    /// <summary>The caller owns the new instance.</summary>
    public PassiveBehavior CreatePassiveInstance(IUnit source, EffectSource effectSource, ConfigPassiveDataRecord dataConfig, int stackApplied)
    {
        var passive = GetPassiveByType(dataConfig.passiveType) ?? new PassiveBehavior();
        passive.Init(++_guid, source, dataConfig, stackApplied, passiveConditionEventChannel, parent, effectSource);
        NotifyListeners(passive);
        return passive;
    }

    /// <summary>The stacks of a harmful effect that remain after luminosity. It loses a stack for each that it stops.</summary>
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

    /// <summary>Takes a passive away whose condition no longer listens.</summary>
    public virtual void RemovePassive(string id)
    {
        if (!dicPassive.Remove(id, out var passive)) return;
        parent.AddLog(ExecutingJobType.RemoveEffect, parent, id);
        parent.Ledger.RemovePassive(id);
        NotifyListeners(passive);
    }

    /// <summary>Takes a buff away whose effect has been taken back.</summary>
    public virtual void RemoveBuff(string id)
    {
        if (!dicBuff.Remove(id, out var buff)) return;
        parent.AddLog(ExecutingJobType.RemoveEffect, parent, id);
        parent.Ledger.RemoveBuff(id);
        buff.ClearStacks();
        NotifyListeners(buff);
    }

    public virtual void SetDataPassive(DataPassive data, string keyID) => parent.Ledger.SetPassive(keyID, data);

    public virtual void SetDataBuff(DataBuff data, string keyID) => parent.Ledger.SetBuff(keyID, data);

    /// <summary>Writes down every effect that changed since the last time.</summary>
    public void Save()
    {
        foreach (var (_, passive) in dicPassive) passive.Save();
        foreach (var (_, buff) in dicBuff) buff.Save();
    }

    public void ToString(StringBuilder sb)
    {
        sb.AppendLine("Passive");
        foreach (var (_, passive) in dicPassive) sb.AppendLine($"{passive.id}: {passive.CurrentStack}");
        sb.AppendLine("Buff");
        foreach (var (_, buff) in dicBuff) sb.AppendLine($"{buff.id}: {buff.CurrentStack}");
    }

    /// <summary>The unit's battle is over.</summary>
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

    /// <summary>An immune unit refuses harm that could be cleansed, and shows it.</summary>
    protected bool IsImmuneTo(bool isCleanable, int affectivity)
    {
        if (!parent.IsImmuneWithNegativeEffect || !isCleanable || affectivity >= 0) return false;
        parent.AddLog(ExecutingJobType.ImmuneWithNegativeEffect, parent);
        return true;
    }

    /// <summary>Changes the unit's effects when the queue comes to it, so that they are seen in order.</summary>
    void Insert(string feedback, Action change) =>
        parent.InsertJob(feedback, new InvokeCallbackExecuter(_ => change(), parent, parent, 1), default, Vector2.Zero);

    void Clear()
    {
        dicPassive.Clear();
        dicBuff.Clear();
        _maxStackModifer.Clear();
        _maxStackModiferKey.Clear();
    }
}
