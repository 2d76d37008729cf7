using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Game.Combat;

public partial class UnitIngame
{
    public TargetType target => self == TargetType.Self ? TargetType.Enemy : TargetType.Self;

    /// <summary>The record that the unit was made from.</summary>
    public int ID { get; set; }

    public int Level { get; set; }

    public bool isDead { get; protected set; }

    /// <summary>Where effects on the unit are shown.</summary>
    public Vector2 centerPos { get; set; }

    public bool IsImmuneWithNegativeEffect { get; set; }

    public Dictionary<string, CounterData> combatCounters { get; set; } = [];

    public List<CardType> blockedCardType { get; set; } = [];

    public List<CardCostType> blockedCardCostType { get; set; } = [];

    public virtual void Init() => throw new NotImplementedException();
    public virtual void InitCharacterPassive() => throw new NotImplementedException();
    public virtual void OnSetupNewTurn() => throw new NotImplementedException();
    public bool OnTakeTurn() => throw new NotImplementedException();
    public virtual void OnActiveTurn(bool isSuccess) => throw new NotImplementedException();
    public virtual void OnItsTurn() => throw new NotImplementedException();
    public virtual void OnEndTurn(TargetType turnOwner) => throw new NotImplementedException();
    public virtual void EndItsTurn() => throw new NotImplementedException();
    public virtual void ResetTurnCounter() => throw new NotImplementedException();
    public virtual void ResetMana() => throw new NotImplementedException();
    public virtual void OnEndGame(bool isWin) => throw new NotImplementedException();
    public virtual void OnDead() => throw new NotImplementedException();
    public virtual bool IsOutOfCombat() => throw new NotImplementedException();
    public virtual void CheckFleetingCard() => throw new NotImplementedException();
    public virtual void AddCard(CardBehaviorData card) => throw new NotImplementedException();
    public virtual void AddCardPlayCounter(CardBehaviorData card) => throw new NotImplementedException();
    public virtual int OnAddEarthEssence(int strength, ExecuteStepData stepData) => throw new NotImplementedException();
    public virtual void OnMiniExecuted(IExecuteSource? source, ExecuterTargetData executeData, ExecuteStepData stepData, Vector2 position, int executeTime, float strengthMul) => throw new NotImplementedException();
    public virtual void OnActiveExecuteEffect(ExecuterTargetData executeData, ExecuteStepData stepData, int executeTime, float strengthMul, EffectSource effectSource) => throw new NotImplementedException();
    public virtual void ChangeHP(float strength, ExecuteStepData stepData, EffectType effectType) => throw new NotImplementedException();
    public virtual uint NewStepUID() => throw new NotImplementedException();
    public virtual void MiniBlockJob() => throw new NotImplementedException();
    public virtual void PostExecute() => throw new NotImplementedException();
    public float GetHPByPercent(float percent) => throw new NotImplementedException();
    public float GetCurrentHPPercent() => throw new NotImplementedException();
    public Dictionary<string, float> GetStats() => throw new NotImplementedException();
    public void StopAction() => throw new NotImplementedException();
    public void SetFixedCounter(string key, object value) => throw new NotImplementedException();
    public bool TryDodge() => throw new NotImplementedException();
    public void CheckWet(Action? onSuccess, Action? onFail) => throw new NotImplementedException();
    public void CheckDazzle(Action? onSuccess, Action? onFail) => throw new NotImplementedException();
    public bool UnFreezeCardCostType(CardCostType cardCostType) => throw new NotImplementedException();
    public bool CheckStackGlobal(StatModLifeTimeType lifeTimeType, bool refresh) => throw new NotImplementedException();
    public DamageElemental ConvertDamageElemental(DamageElemental damageElemental) => throw new NotImplementedException();
    public void RegisterConvertDamageElemental(IConverter<DamageElemental> converter) => throw new NotImplementedException();
    public void UnregisterConvertDamageElemental(IConverter<DamageElemental> converter) => throw new NotImplementedException();
    public void CloneCardToDiscardPile(CardBehaviorData card) => throw new NotImplementedException();
    public static void RollDiceThenExecute(IUnit unit, CardBehaviorData card, Action<int> action) => throw new NotImplementedException();
    public static void AutoRollDiceThenExecute(IUnit unit, CardBehaviorData card, Action<int> action) => throw new NotImplementedException();
    public static List<int> GetRollResult(IUnit unit) => throw new NotImplementedException();
}
