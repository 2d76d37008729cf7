using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

/// <summary>What passives set off, and what happens to all effects of a unit at once.</summary>
public partial class UnitPassiveManager
{
    /// <summary>Carries out what a passive sets off, and lets others react to it.</summary>
    public void OnActiveEffect(PassiveActiveEffectData passiveActiveEffectData, ExecuteStepData stepData, float strengthMul, EffectSource effectSource) =>
        throw new NotImplementedException();

    /// <summary>The same, without a wait for what is queued.</summary>
    public void ActiveEffectImmediatelyPassive(PassiveActiveEffectData passiveActiveEffectData, ExecuteStepData stepData, float strengthMul,
        EffectSource effectSource) => throw new NotImplementedException();

    /// <summary>Carries it out as a step of its own, without a reaction to the effect as such.</summary>
    public void OnPlayEffect(PassiveActiveEffectData passiveActiveEffectData, ExecuteStepData stepData, int strenghMul, EffectSource effectSource) =>
        throw new NotImplementedException();

    public virtual void OnEndTurn() => throw new NotImplementedException();

    public void OnStartTurn() => throw new NotImplementedException();

    /// <summary>The opponent's turn begins.</summary>
    public void OnStartTurnTarget() => throw new NotImplementedException();

    /// <summary>Drops every effect that came from nothing else.</summary>
    public void ClearEffectFromSource(EffectSource source) => throw new NotImplementedException();

    public void MulStackPassive(string keyID, float mul) => throw new NotImplementedException();

    public void MulStackBuff(string keyID, float mul) => throw new NotImplementedException();

    public void MulStackEffect(IEffect effect, float mul) => throw new NotImplementedException();

    public void SwapPassiveStack(int idEffect1, int idEffect2) => throw new NotImplementedException();

    public void SwapBuffStack(int idEffect1, int idEffect2) => throw new NotImplementedException();

    public bool CheckEffectAffectivity(IEffect e, float affectivity, bool isCleansing) => throw new NotImplementedException();

    public (List<(int id, int stack)> passives, List<(int id, int stack)> buffs) GetAllRandomEffectByAffectivity(float affectivity, bool isCleansing) =>
        throw new NotImplementedException();

    /// <summary>One by chance; of the other family when this one has none.</summary>
    public IEffect? GetRandomEffectByAffectivity(bool isPassive, float affectivity, bool isCleansing) => throw new NotImplementedException();

    public int GetEffectStackByAffectivity(float affectivity) => throw new NotImplementedException();

    public void SetMaxEffectStack(string modKey, string targetKey, int change) => throw new NotImplementedException();

    public void RemoveMaxEffectStack(string modKey, string targetKey) => throw new NotImplementedException();

    /// <summary>How many more stacks an effect may have than its record says.</summary>
    public int GetMaxStackBuff(string key) => throw new NotImplementedException();

    public virtual void OnTransformPassive(int from, int to, Action? callback) => throw new NotImplementedException();

    public virtual void OnTransformBuff(int from, int to, Action? callback) => throw new NotImplementedException();
}
