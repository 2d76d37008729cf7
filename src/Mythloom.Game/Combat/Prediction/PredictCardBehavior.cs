using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Plays a card in a forecast: with the same rules, on the simulated units, and without saving or reporting anything.</summary>
/// <param name="dataPredict">Receives whether a condition of the card is met.</param>
public sealed class PredictCardBehavior(ExecutersPredictData? dataPredict) : CardBehavior
{
    static PredictionManager Forecast => PredictionManager.instance;

    /// <summary>Whether every run of the card so far was dodged.</summary>
    public bool IsDodged { get; private set; } = true;

    /// <summary>Whether the card did nothing so far, as when its condition is not met.</summary>
    public bool IsIdle { get; private set; } = true;

    /// <summary>Pays the card and runs only its first steps, so that the next one finds both units as in the battle.</summary>
    public void Begin(int steps)
    {
        StrengthMul = 1;
        var unit = GetUnitSelf();
        int mana = unit.ApplyCost(data.CostType, data.GetCost(), isAuto: false, isUseSpecialMana, isMissed: false);
        var first = StepsInForce([.. data.record!.executerData.Take(steps)]);
        unit.OnActivedCard();
        OnApplyExecuters(Vector2.Zero, default, mana, first);
    }

    protected override IUnit GetUnitSelf() => Forecast.GetUnitSelfOf(owner);

    protected override bool TryExecute()
    {
        bool isMet = base.TryExecute();
        IsDodged &= !isMet;
        return isMet;
    }

    protected override bool GetConditionValue(ConfigConditionExecuterRecord condition, bool isEdge) =>
        PredictCondition.CheckConditionExecuter(GetUnitSelf(), data, condition, isEdge);

    protected override void OnTriggerCondition()
    {
        if (dataPredict is not null) dataPredict.isTriggerCondition = true;
    }

    protected override void Queue(List<DataToExecute> steps, ExecuteStepData stepData, Vector2 position)
    {
        IsIdle &= steps.Count == 0;
        Forecast.Jobs.ApplyExecuter(this, steps, owner, stepData, position);
    }

    protected override void OnFinishExecute(bool isAuto, ExecuteStepData stepData, IUnit unitSelf, int mana)
    {
        int combo = data.cardExecutingInfo.combo;
        unitSelf.OnAddCombo(combo >= 0 ? combo : mana - combo - 1, data.SoulType);
        Forecast.TriggerCardEvents(stepData, new(data, isEdge, subData), owner, isAuto);
    }
}

/// <summary>Plays the copied card within the forecast.</summary>
sealed class Predict_CloneCardExecuterPassive : PassiveBehavior
{
    protected override PassiveCondition GetCondition() => new CloneCardCondition(parent.self);

    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (data is CardExecutePassiveData { _data: not null } played) new PredictCardBehavior(null).Repeat(played, parent.self, Vector2.Zero);
    }
}

/// <summary>The copy in the discard pile only matters if something reacts to it.</summary>
sealed class Predict_CloneCardByChancePassive : PassiveBehavior
{
    public override void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
        if (parent.passiveManager.GetListernerByCount(PassiveConditionType.MoveToDiscardPile) > 0) PredictionManager.instance.LeaveOpen();
    }
}
