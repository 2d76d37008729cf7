using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Plays a card in a forecast: with the same rules, on the simulated units, and without saving or reporting anything.</summary>
/// <param name="cardPlayed">The number of cards that the side has played before this one in that turn.</param>
/// <param name="dataPredict">Receives whether a condition of the card is met.</param>
public sealed class PredictCardBehavior(int cardPlayed, ExecutersPredictData? dataPredict) : CardBehavior
{
    int mana;

    static PredictionManager Forecast => PredictionManager.instance;

    /// <summary>Stores the energy that is available before the card is paid.</summary>
    public void GetMana(IUnit unit) => mana = (int)unit.GetEnergy(data.CostType);

    protected override IUnit GetUnitSelf() => Forecast.GetUnitSelfOf(owner);

    protected override bool TryExecute() =>
        !data.CardType.Contains(CardType.Attack) || Forecast.GetUnitEnemyOf(owner) is not UnitIngame target || target.TryDodge();

    protected override bool GetConditionValue(ConfigConditionExecuterRecord condition, bool isEdge) =>
        PredictCondition.CheckConditionExecuter(owner, data, condition, isEdge, cardPlayed + 1);

    protected override void OnTriggerCondition()
    {
        if (dataPredict is not null) dataPredict.isTriggerCondition = true;
    }

    protected override void OnApplyExecuters(Vector2 position, ExecuteStepData stepData, int mana, List<ExecuterTargetData> executerData)
    {
        foreach (var step in executerData)
        {
            bool isUsingXCost = isUseSpecialMana && step.xCostPower != XCostPower.None;
            int count = isUsingXCost ? CountOfX(step.xCostPower, this.mana) : 1;
            if (count < 1) continue;
            bool isRepeated = isUsingXCost && step.xCostPower is XCostPower.MultipilerUseTime or XCostPower.XTimeMultipilerUseTime;
            if (isRepeated) Run(step, stepData, count, 1);
            else Run(step, stepData, step.executeTime, count);
        }
    }

    protected override void OnFinishExecute(bool isAuto, ExecuteStepData stepData, IUnit unitSelf, int mana)
    {
        int combo = data.cardExecutingInfo.combo;
        unitSelf.OnAddCombo(combo >= 0 ? combo : mana - combo - 1, data.SoulType);
        Forecast.TriggerCardEvents(stepData, new(data, isEdge), owner, isAuto);
    }

    /// <summary>Runs a step. The opponent also runs a step for both sides, as its own.</summary>
    void Run(ExecuterTargetData step, ExecuteStepData stepData, int executeTime, int strengthMul)
    {
        GetUnitSelf().OnExecuted(this, step, stepData, Vector2.Zero, executeTime, strengthMul);
        if (step.target == TargetType.Both) Forecast.GetUnitEnemyOf(owner).OnExecuted(this, step, stepData, Vector2.Zero, executeTime, strengthMul);
    }
}

/// <summary>Plays the copied card within the forecast.</summary>
sealed class Predict_CloneCardExecuterPassive : PassiveBehavior
{
    protected override PassiveCondition GetCondition() => new CloneCardCondition(parent.self);

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is not CardExecutePassiveData { _data: { } card } played) return;
        PredictCardBehavior play = new(0, null);
        play.Init(parent.self, card, played._isEdge ? 0 : -1, 1, -1);
        play.OnExecute(Vector2.Zero, isAuto: true, isPlayed: true, isFirstExecute: true);
    }
}

/// <summary>Unlike the step in a real battle, it also runs without mana, with a strength of 0.</summary>
sealed class Predict_UsingRemainingManaAsStrengthMulExecuterType : Executer
{
    public Predict_UsingRemainingManaAsStrengthMulExecuterType(TargetType target) => this.target = target;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        RunNested(Nested(0, 1), stepData, position, 1, ownerEntity.GetEnergy(CardCostType.Mana));
}

/// <summary>Counts the cards that the player will have to give up, because they are selected only when the card is played.</summary>
sealed class Predict_UsingSubSourceCountAsStrengthMulExecuterType : Executer
{
    public Predict_UsingSubSourceCountAsStrengthMulExecuterType(TargetType target) => this.target = target;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int required = (source as CardBehavior)?.data.record!.requiredDiscardTime ?? 0, given = Math.Min(required, ownerEntity.drawManager.CardNumber);
        if (given > 0) RunNested(Nested(0, 1), stepData, position, 1, given);
    }
}
