#pragma warning disable CS9113
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>The passives and buffs that a unit holds during a battle.</summary>
public partial class UnitPassiveManager(UnitIngame parent, PassiveConditionEventChannel passiveConditionEventChannel)
{
    public virtual void Init() => throw new NotImplementedException();

    /// <summary>Takes up what the save holds.</summary>
    protected virtual void InitEffectData(bool isAddIcon) => throw new NotImplementedException();

    /// <summary>A new listener hears of everything that is held.</summary>
    public void AddPassiveListener(IUnitPassiveListener listener) => throw new NotImplementedException();

    public void AddBuffListener(IUnitBuffListener listener) => throw new NotImplementedException();

    public void RemovePassiveListener(IUnitPassiveListener listener) => throw new NotImplementedException();

    public void RemoveBuffListener(IUnitBuffListener listener) => throw new NotImplementedException();

    /// <summary>It is held, with a stack at least.</summary>
    public bool ContainPassive(string keyID) => throw new NotImplementedException();

    public bool ContainBuff(string keyID) => throw new NotImplementedException();

    public int GetStackPassive(string keyID) => throw new NotImplementedException();

    public int GetStackBuff(string keyID) => throw new NotImplementedException();

    /// <summary>Everything held, in the order in which it came.</summary>
    public (OrderedDictionary<string, PassiveBehavior> passives, OrderedDictionary<string, BuffBehavior> buffs) GetCurrent() => throw new NotImplementedException();

    /// <summary>How many conditions wait for a trigger on this side.</summary>
    public int GetListernerByCount(PassiveConditionType type) => throw new NotImplementedException();

    public void AddPassiveEffectSourceTag(int id, EffectSource source) => throw new NotImplementedException();

    public void AddBuffEffectSourceTag(int id, EffectSource source) => throw new NotImplementedException();

    /// <summary>Answers the stacks that will be there once the queue comes to it.</summary>
    public virtual int InitPassive(IUnit source, int idPassive, int stack, EffectSource effectSource, Action? callback = null) =>
        throw new NotImplementedException();

    /// <summary>Answers the stacks that will be there once the queue comes to it.</summary>
    public virtual int InitBuff(int idBuff, int stack, EffectSource effectSource, Action? callback = null) => throw new NotImplementedException();

    /// <summary>Whoever asks for it keeps it.</summary>
    public PassiveBehavior CreatePassiveInstance(IUnit source, EffectSource effectSource, ConfigPassiveDataRecord dataConfig, int stackApplied) =>
        throw new NotImplementedException();

    /// <summary>What luminosity leaves of a harmful effect.</summary>
    public int GetApplyEffectStack(int stack, bool isCleanable, EffectSide affectivity) => throw new NotImplementedException();

    public void DeactivePassive(int idPassive, int stack) => throw new NotImplementedException();

    public virtual void DeactiveBuff(int idBuff, int stack) => throw new NotImplementedException();

    public void OnDeactiveEffect(PassiveActiveEffect type, int idEffect, int stack) => throw new NotImplementedException();

    /// <summary>Takes a passive away whose condition no longer listens.</summary>
    public virtual void RemovePassive(string id) => throw new NotImplementedException();

    public virtual void RemoveBuff(string id) => throw new NotImplementedException();

    public virtual void SetDataPassive(DataPassive data, string keyID) => throw new NotImplementedException();

    public virtual void SetDataBuff(DataBuff data, string keyID) => throw new NotImplementedException();

    /// <summary>Writes down every effect that changed since the last time.</summary>
    public void Save() => throw new NotImplementedException();

    public virtual void Dispose() => throw new NotImplementedException();
}
