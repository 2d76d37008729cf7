using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>One play of one card, and the source of every step it puts into the job queue. It may run the card several times.</summary>
public class CardBehavior : IExecuteSource
{
    const float FullHealth = 100;

    public CardBehaviorData data = null!;

    /// <summary>Cards that the player gave up to play this one.</summary>
    public List<CardBehaviorData>? subData;

    public TargetType owner;

    /// <summary>The card spends all the energy of its kind.</summary>
    public bool isUseSpecialMana;

    /// <summary>The card was the leftmost or the rightmost in hand.</summary>
    public bool isEdge;

    [UnusedByGame]
    public float cost => data.Cost;

    public int LifeTime => data.lifeTime;

    public int StrengthMul { get; set; }

    public bool IsForetell { get; set; }

    public int DiceRolled { get; set; }

    public EffectSource effectSource => EffectSource.General;

    public IExecuterSourceData? sourceData => data;

    public IReadOnlyList<IExecuterSourceData>? subSourceData => subData;

    public int IDx => data.id.x;

    /// <param name="cardIndex">The card's index in hand, -1 if it doesn't matter.</param>
    public void Init(TargetType owner, CardBehaviorData data, int cardIndex, int handCount, int diceRolled)
    {
        this.owner = owner;
        this.data = data;
        subData = data.Given;
        DiceRolled = diceRolled;
        isEdge = cardIndex == 0 || cardIndex > 0 && cardIndex + 1 == handCount;
        isUseSpecialMana = data.record!.cost < 0;
    }

    public void SetSubSource(List<CardBehaviorData>? subData) => this.subData = subData;

    /// <summary>Runs a played card once more, with the cards that were given up for it, but without its die and its prediction.</summary>
    public void Repeat(CardExecutePassiveData played, TargetType owner, Vector2 position)
    {
        Init(owner, played._data, played._isEdge ? 0 : -1, 1, -1);
        SetSubSource(played._given);
        OnExecute(position, isAuto: true, isPlayed: false, isFirstExecute: true);
    }

    public int GetModifierStack(int idCharge, bool isConsumed)
    {
        int stack = data.GetModStack(idCharge);
        if (isConsumed) data.RemoveMod(idCharge);
        return stack;
    }

    /// <summary>Runs the card once.</summary>
    /// <param name="position">The position on the screen at which its effects start.</param>
    /// <param name="isAuto">False if the player plays the card. True for repetitions and cards that act automatically, which cost nothing.</param>
    /// <param name="isPlayed">Whether the card was played, and not just activated by an effect.</param>
    /// <param name="isFirstExecute">Whether this is the first run of the play.</param>
    public virtual void OnExecute(Vector2 position, bool isAuto, bool isPlayed, bool isFirstExecute)
    {
        StrengthMul = 1;
        bool isEnemyUnhurt = EnemyHealth() >= FullHealth;
        OnMainExecute(position, isAuto, isPlayed, isFirstExecute);
        if (isEnemyUnhurt && EnemyHealth() <= 0) CardReports.KilledAtOnce();
    }

    protected virtual void OnMainExecute(Vector2 position, bool isAuto, bool isPlayed, bool isFirstExecute)
    {
        var unit = GetUnitSelf();
        int mana = unit.ApplyCost(data.CostType, data.GetCost(), isAuto, isUseSpecialMana, false);
        bool isOnlyWhenPlayed = data.CardEffects.Contains(CardEffect.OnPlay);
        if (!TryExecute())
        {
            unit.OnActivedCard();
            return;
        }

        if (!isOnlyWhenPlayed || !isAuto || isPlayed)
        {
            var steps = StepsInForce(data.record!.executerData);
            if (!isAuto) unit.OnActivedCard();
            OnApplyExecuters(position, default, mana, steps);
        }
        if (data.GetBonusExecuter(isFirstExecute, DiceRolled) is { Count: > 0 } bonus) OnApplyExecuters(position, default, 1, bonus);
        unit.CheckCardModDirtyState();
        OnFinishExecute(isAuto, default, unit, mana);
    }

    /// <summary>False when the attack was dodged.</summary>
    protected virtual bool TryExecute() =>
        !data.CardType.Contains(CardType.Attack) || GetUnitSelf().GetUnitEnemyOf(owner) is not UnitIngame target || target.TryDodge();

    /// <summary>Called when a step runs because its condition holds.</summary>
    protected virtual void OnTriggerCondition() { }

    protected virtual void OnFinishExecute(bool isAuto, ExecuteStepData stepData, IUnit unitSelf, int mana)
    {
        int combo = data.cardExecutingInfo.combo;
        unitSelf.OnAddCombo(combo >= 0 ? combo : mana - combo - 1, data.SoulType);
        if (owner == TargetType.Self) CardReports.Executed(data, isAuto);
        CombatEnvironmentController.instance.TriggerCardEvents(stepData, new(data, isEdge, subData), owner, isAuto);
        if (!isAuto && owner == TargetType.Self) DataAPIController.ChangeAmountIntData(1, DataPath.PLAYER_CARD_PLAYED_IN_TURN, true);
    }

    /// <param name="mana">The energy that was available before the card was paid.</param>
    protected void OnApplyExecuters(Vector2 position, ExecuteStepData stepData, int mana, List<ExecuterTargetData> executerData)
    {
        List<DataToExecute> steps = new(executerData.Count);
        foreach (var step in executerData)
        {
            bool isUsingXCost = isUseSpecialMana && step.xCostPower != XCostPower.None;
            int count = isUsingXCost ? CountOfX(step.xCostPower, mana) : 1;
            if (count >= 1) steps.Add(new(step, count, isUsingXCost));
        }
        Queue(steps, stepData, position);
    }

    protected virtual void Queue(List<DataToExecute> steps, ExecuteStepData stepData, Vector2 position) =>
        CombatController.instance.ApplyExecuter(this, stepData, steps, owner, position);

    protected virtual IUnit GetUnitSelf() => CombatController.instance.GetUnitSelf(owner);

    protected virtual bool GetConditionValue(ConfigConditionExecuterRecord condition, bool isEdge) =>
        CheckCondition.CheckConditionExecuter(owner, data, condition, isEdge, IsForetell, DiceRolled);

    int CountOfX(XCostPower power, int mana)
    {
        int additional = data.record!.additionalExecuteTime;
        return power == XCostPower.MultipilerUseTime ? mana + additional : mana * additional;
    }

    /// <summary>The steps whose conditions hold. A negative id means that the condition must not hold. Each condition is checked once.</summary>
    protected List<ExecuterTargetData> StepsInForce(List<ExecuterTargetData> steps)
    {
        if (!steps.Exists(static step => step.idCondition != 0)) return steps;
        List<ExecuterTargetData> inForce = new(steps.Count);
        Dictionary<int, bool> answers = [];
        foreach (var step in steps)
        {
            if (step.idCondition != 0)
            {
                int id = Math.Abs(step.idCondition);
                if (!answers.TryGetValue(id, out bool holds))
                    answers[id] = holds = ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(id) is not { } condition
                        || GetConditionValue(condition, isEdge);
                if (holds != step.idCondition > 0) continue;
                if (holds) OnTriggerCondition();
            }
            inForce.Add(step);
        }
        return inForce;
    }

    static float EnemyHealth() => CombatController.instance.GetUnitSelf(TargetType.Enemy).unitHealthManager.GetCurrentHPPercent();
}
