using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Deck;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    /// <summary>Something the owner has counted: what, since when, which of its kind.</summary>
    protected float Counter(int index) => ownerEntity.GetCounter((CounterType)Whole(index + 1), (UnitCounterType)Whole(index), Whole(index + 2));

    /// <summary>The unit that a number of the step means.</summary>
    protected IUnit Unit(int index) => ownerEntity.GetUnitTarget((TargetType)Whole(index));

    /// <summary>Stacks of a passive, where the first number is 1, or else of a buff.</summary>
    protected int Stacks(IUnit unit, int kind, int id) => Whole(kind) == 1
        ? unit.GetStackPassive(StringUtility.ToPassiveKey(Whole(id)))
        : unit.GetStackBuff(StringUtility.ToBuffKey(Whole(id)));

    /// <summary>Takes all stacks away and answers how many there were.</summary>
    protected int Consume(IUnit unit, int kind, int id)
    {
        int stacks = Stacks(unit, kind, id);
        if (Whole(kind) == 1) unit.OnMultiplyPassive(Whole(id), 0);
        else unit.OnMultiplyBuff(Whole(id), 0);
        return stacks;
    }
}

/// <summary>Isn't even queued when there is nothing to do.</summary>
public abstract class ExecuterThatTriggerExecuter : Executer
{
    protected abstract bool IsAllowToTrigger();

    public override void Execute(int executeTime, ExecuteStepData stepData, Vector2 position)
    {
        if (IsAllowToTrigger()) base.Execute(executeTime, stepData, position);
    }

    public override void Play(int executeTime, ExecuteStepData stepData)
    {
        if (IsAllowToTrigger()) base.Play(executeTime, stepData);
    }
}

/// <summary>The same for executers that act once for each time.</summary>
public abstract class ExecuterThatTriggerExecuterMultipleTime : MultipleExcuter
{
    protected abstract bool IsAllowToTrigger();

    public override void Execute(int executeTime, ExecuteStepData stepData, Vector2 position)
    {
        if (IsAllowToTrigger()) base.Execute(executeTime, stepData, position);
    }

    public override void Play(int executeTime, ExecuteStepData stepData)
    {
        if (IsAllowToTrigger()) base.Play(executeTime, stepData);
    }
}

/// <summary>Runs the step within its numbers as strong as what it counts. It counts twice: to see whether it is worth a job, and when the job comes.</summary>
/// <param name="step">The place of the step.</param>
public abstract class CountingExecuter(int step) : ExecuterThatTriggerExecuter
{
    protected abstract float Count();

    /// <summary>For those that grow with the energy spent, too.</summary>
    protected float Multiplied(float count) => strengthMul > 0 ? strengthMul * count : count;

    protected override bool IsAllowToTrigger() => Count() > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float count = Count();
        if (count > 0) Launch(Nested(step, step + 1), stepData, position, 1, count);
    }
}

/// <summary>Counter, scope, index, what is added, the step.</summary>
public sealed class UsingCounterAsStrengthExecuterType : ExecuterThatTriggerExecuterMultipleTime
{
    float Count() => Number(3) + UtilitiesFunction.IntValue(Counter(0));

    protected override bool IsAllowToTrigger() => Count() > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float count = Count();
        if (count != 0) Launch(Nested(4, 5), stepData, position, 1, count);
    }
}

/// <summary>Counter, scope, index, the step that runs so many times.</summary>
public sealed class MultiplyExecuterTimeByCounterExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        Launch(Nested(3, 4), stepData, position, UtilitiesFunction.IntValue(Counter(0)), 1);
}

/// <summary>A share of the Health that is left, the step.</summary>
public sealed class UsingMissingHealthAsStrengthExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        Launch(Nested(1, 2), stepData, position, 1, ownerEntity.unitHealthManager.CurrentHP * Number(0));
}

/// <summary>Card type, pile, the step that runs once for each card.</summary>
public sealed class MultiplyExecuteTimeByCardTypeExecuterType : ExecuterThatTriggerExecuter
{
    int Cards => ownerEntity.GetCardNumberByCardType(Type(0), Pile(1));

    protected override bool IsAllowToTrigger() => Cards > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => Launch(Nested(2, 3), stepData, position, Cards, 1);
}

/// <summary>Whose, 1 for a passive, which effect, what is added, the step.</summary>
public sealed class UsingEffectStackAsExcuteTimeExecuterType() : CountingExecuter(4)
{
    protected override float Count() => Multiplied(Stacks(Unit(0), 1, 2) + Whole(3));
}

/// <summary>So much mana, less what was spent this turn; the step.</summary>
public sealed class SubtractManaUsedExecuterType() : CountingExecuter(1)
{
    protected override float Count() => Multiplied(Number(0) - (int)ownerEntity.GetCounter(CounterType.Turn, UnitCounterType.ManaUsed, 0));
}

/// <summary>Whose, element, what is added, the step.</summary>
public sealed class UsingResistanceStackAsStrengthExecuterType() : CountingExecuter(3)
{
    protected override float Count() => Number(2) + Unit(0).GetResistanceStat((DamageElemental)Whole(1));
}

/// <summary>Card type, pile, what is added, the step. The card that is being played counts as in hand.</summary>
public sealed class UsingCardTypeCountAsMultiplyStrengthExecuterType() : CountingExecuter(3)
{
    protected override float Count()
    {
        bool isPlayedOne = Pile(1) == DeckIndex.InHand && source?.sourceData is CardBehaviorData card && card.CardType.Contains(Type(0));
        return ownerEntity.GetCardNumberByCardType(Type(0), Pile(1)) + Number(2) + (isPlayedOne ? 1 : 0);
    }
}

/// <summary>Whose, 1 for a passive, which effect, the step. All stacks go.</summary>
public sealed class ConsumeEffectAndUseAsStrengthMulExecuterType : ExecuterThatTriggerExecuter
{
    protected override bool IsAllowToTrigger() => Stacks(Unit(0), 1, 2) > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int stacks = Consume(Unit(0), 1, 2);
        if (stacks > 0) Launch(Nested(3, 4), stepData, position, 1, stacks);
    }
}

/// <summary>Whose, 1 for passives, which effects. All stacks go, and the steps that follow on the same card grow with them.</summary>
public sealed class ConsumeEffectForNextExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int stacks = 0;
        for (int i = 2; i < Params.Count; i++) stacks += Consume(Unit(0), 1, i);
        if (source is not null) source.StrengthMul *= stacks;
    }
}

/// <summary>For each turn so far, what is added, the step.</summary>
public sealed class UsingCurrentTurnAsStrengthMulExecuterType() : CountingExecuter(2)
{
    int Turns => UtilitiesFunction.IntValue(Number(0) * ownerEntity.GetCurrentTurn());

    protected override bool IsAllowToTrigger() => Turns > 0;

    protected override float Count() => Turns + Number(1);
}

/// <summary>How many rounds ago, the step. It grows with the Health the owner had then.</summary>
public sealed class UsingSavedHealthValueAsStrengthMulExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int current = DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER);
        int round = current - Whole(0) - 1;
        float health = Saved(Math.Max(round, 0));
        // The health at the start has the number 0, by which the unit answers the sum of all.
        for (int i = 1; round <= 0 && i <= current; i++) health -= Saved(i);
        Launch(Nested(1, 2), stepData, position, 1, health);
    }

    float Saved(int round) => ownerEntity.GetCounter(CounterType.Combat, UnitCounterType.SavedHealthValue, round);
}

/// <summary>1 for percent, otherwise points of lost Health; the step.</summary>
public sealed class UsingLostHPValueAsStrengthMulExecuterType() : CountingExecuter(1)
{
    protected override float Count() => Number(0) == 1
        ? 100 - ownerEntity.unitHealthManager.GetCurrentHPPercent()
        : ownerEntity.GetStatValue(StatType.MaxHP) - ownerEntity.unitHealthManager.CurrentHP;
}

/// <summary>The step.</summary>
public sealed class UsingRemainingManaAsStrengthMulExecuterType() : CountingExecuter(0)
{
    protected override float Count() => ownerEntity.GetEnergy(CardCostType.Mana);
}

/// <summary>Below 0 for harmful effects, what is added, the step.</summary>
public sealed class UsingAffectivityEffectStackAsStrengthMulExecuterType() : CountingExecuter(2)
{
    protected override float Count() => ownerEntity.passiveManager.GetEffectStackByAffectivity(Number(0)) + Number(1);
}

/// <summary>Souls of which type, the step.</summary>
public sealed class UsingComboAsStrengthMulExecuterType : ExecuterThatTriggerExecuter
{
    protected override bool IsAllowToTrigger() => (int)ownerEntity.GetCurrentCombo().Item1 == Whole(0);

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        (var type, int souls) = ownerEntity.GetCurrentCombo();
        if ((int)type == Whole(0)) Launch(Nested(1, 2), stepData, position, 1, strengthMul * souls);
    }
}

/// <summary>From this face up or, below 0, up to this face; what is added; the step.</summary>
public sealed class UsingDiceAsStrengthMulExecuterType() : CountingExecuter(2)
{
    const int Faces = 6;

    protected override bool IsAllowToTrigger() => Dice() > 0;

    protected override float Count() => Dice() * strengthMul;

    float Dice()
    {
        int face = Whole(0);
        if (face == 0) return Number(1);
        (int from, int to) = face > 0 ? (face, Faces) : (1, -face);
        float dice = Number(1);
        for (int i = from; i <= to; i++) dice += ownerEntity.GetCounter(CounterType.Combat, UnitCounterType.DiceRolled, i);
        return dice;
    }
}

/// <summary>Souls of which type, -1 for any; strength for each; the step. The souls are spent.</summary>
public sealed class ConsumeComboAndUseAsStrengthType : ExecuterThatTriggerExecuter
{
    protected override bool IsAllowToTrigger() => Whole(0) == -1 || (int)ownerEntity.GetCurrentCombo().Item1 == Whole(0);

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (!IsAllowToTrigger()) return;
        (var type, int souls) = ownerEntity.GetCurrentCombo();
        Launch(Nested(2, 3), stepData, position, 1, Number(1) * strengthMul * souls);
        ownerEntity.OnAddCombo(-souls, type);
    }
}
