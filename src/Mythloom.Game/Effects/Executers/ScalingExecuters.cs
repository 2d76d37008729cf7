using System.Numerics;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

public partial class Executer
{
    /// <summary>A counter of the owner, given by three parameters: which counter, its scope, its index.</summary>
    protected float Counter(int index) => ownerEntity.GetCounter((CounterType)Whole(index + 1), (UnitCounterType)Whole(index), Whole(index + 2));

    /// <summary>The unit whose side a parameter gives.</summary>
    protected IUnit Unit(int index) => ownerEntity.GetUnitTarget((TargetType)Whole(index));

    /// <summary>Stacks of an effect: a passive if the parameter <paramref name="kind"/> is 1, otherwise a buff.</summary>
    protected int Stacks(IUnit unit, int kind, int id) => Whole(kind) == 1
        ? unit.GetStackPassive(StringUtility.ToPassiveKey(Whole(id)))
        : unit.GetStackBuff(StringUtility.ToBuffKey(Whole(id)));

    /// <summary>Removes all stacks and returns how many there were.</summary>
    protected int Consume(IUnit unit, int kind, int id)
    {
        int stacks = Stacks(unit, kind, id);
        if (Whole(kind) == 1) unit.OnMultiplyPassive(Whole(id), 0);
        else unit.OnMultiplyBuff(Whole(id), 0);
        return stacks;
    }
}

/// <summary>Is not queued if there is nothing to do.</summary>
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

/// <summary>Like <see cref="ExecuterThatTriggerExecuter"/>, for executers that act once per run.</summary>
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

/// <summary>Runs a nested step whose strength is a count. Counted before queueing, to skip useless jobs, and again when the job runs.</summary>
/// <param name="step">Index of the parameter at which the nested step begins.</param>
public abstract class CountingExecuter(int step) : ExecuterThatTriggerExecuter
{
    protected abstract float Count();

    /// <summary>Also applies the strength that comes from the energy spent.</summary>
    protected float Multiplied(float count) => strengthMul > 0 ? strengthMul * count : count;

    protected override bool IsAllowToTrigger() => Count() > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float count = Count();
        if (count > 0) RunNested(Nested(step, step + 1), stepData, position, 1, count);
    }
}

/// <summary>Parameters: counter, scope, index, a number to add, the nested step.</summary>
public sealed class UsingCounterAsStrengthExecuterType : ExecuterThatTriggerExecuterMultipleTime
{
    float Count() => Number(3) + UtilitiesFunction.IntValue(Counter(0));

    protected override bool IsAllowToTrigger() => Count() > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        float count = Count();
        if (count != 0) RunNested(Nested(4, 5), stepData, position, 1, count);
    }
}

/// <summary>Parameters: counter, scope, index, the nested step, which runs that many times.</summary>
public sealed class MultiplyExecuterTimeByCounterExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        RunNested(Nested(3, 4), stepData, position, UtilitiesFunction.IntValue(Counter(0)), 1);
}

/// <summary>Scales with the Health that is left. Parameters: its share, the nested step.</summary>
public sealed class UsingMissingHealthAsStrengthExecuterType : MultipleExcuter
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) =>
        RunNested(Nested(1, 2), stepData, position, 1, ownerEntity.unitHealthManager.CurrentHP * Number(0));
}

/// <summary>Parameters: card type, pile, the nested step, which runs once per card.</summary>
public sealed class MultiplyExecuteTimeByCardTypeExecuterType : ExecuterThatTriggerExecuter
{
    int Cards => ownerEntity.GetCardNumberByCardType(Type(0), Pile(1));

    protected override bool IsAllowToTrigger() => Cards > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData) => RunNested(Nested(2, 3), stepData, position, Cards, 1);
}

/// <summary>Parameters: side, 1 for a passive, the effect, a number to add, the nested step.</summary>
public sealed class UsingEffectStackAsExcuteTimeExecuterType() : CountingExecuter(4)
{
    protected override float Count() => Multiplied(Stacks(Unit(0), 1, 2) + Whole(3));
}

/// <summary>Strength is an amount of mana minus the mana spent this turn. Parameters: the amount, the nested step.</summary>
public sealed class SubtractManaUsedExecuterType() : CountingExecuter(1)
{
    protected override float Count() => Multiplied(Number(0) - (int)ownerEntity.GetCounter(CounterType.Turn, UnitCounterType.ManaUsed, 0));
}

/// <summary>Parameters: side, element, a number to add, the nested step.</summary>
public sealed class UsingResistanceStackAsStrengthExecuterType() : CountingExecuter(3)
{
    protected override float Count() => Number(2) + Unit(0).GetResistanceStat((DamageElemental)Whole(1));
}

/// <summary>The card being played counts as in hand. Parameters: card type, pile, a number to add, the nested step.</summary>
public sealed class UsingCardTypeCountAsMultiplyStrengthExecuterType() : CountingExecuter(3)
{
    protected override float Count()
    {
        bool isPlayedOne = Pile(1) == DeckIndex.InHand && source?.sourceData is CardBehaviorData card && card.CardType.Contains(Type(0));
        return ownerEntity.GetCardNumberByCardType(Type(0), Pile(1)) + Number(2) + (isPlayedOne ? 1 : 0);
    }
}

/// <summary>Removes all stacks of the effect. Parameters: side, 1 for a passive, the effect, the nested step.</summary>
public sealed class ConsumeEffectAndUseAsStrengthMulExecuterType : ExecuterThatTriggerExecuter
{
    protected override bool IsAllowToTrigger() => Stacks(Unit(0), 1, 2) > 0;

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int stacks = Consume(Unit(0), 1, 2);
        if (stacks > 0) RunNested(Nested(3, 4), stepData, position, 1, stacks);
    }
}

/// <summary>Removes all stacks and multiplies the strength of the card's later steps by their number. Parameters: side, 1 for passives, the effects.</summary>
public sealed class ConsumeEffectForNextExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int stacks = 0;
        for (int i = 2; i < Params.Count; i++) stacks += Consume(Unit(0), 1, i);
        if (source is not null) source.StrengthMul *= stacks;
    }
}

/// <summary>Parameters: strength per turn so far, a number to add, the nested step.</summary>
public sealed class UsingCurrentTurnAsStrengthMulExecuterType() : CountingExecuter(2)
{
    int Turns => UtilitiesFunction.IntValue(Number(0) * ownerEntity.GetCurrentTurn());

    protected override bool IsAllowToTrigger() => Turns > 0;

    protected override float Count() => Turns + Number(1);
}

/// <summary>Strength is the Health that the owner had some rounds ago. Parameters: how many rounds, the nested step.</summary>
public sealed class UsingSavedHealthValueAsStrengthMulExecuterType : Executer
{
    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        int current = DataAPIController.GetData<int>(DataPath.CURRENT_ROUND_DATA_CHARACTER);
        int round = current - Whole(0) - 1;
        float health = Saved(Math.Max(round, 0));
        // Index 0 stands for the starting Health, but the counter returns the sum of all rounds for it, so the others are subtracted.
        for (int i = 1; round <= 0 && i <= current; i++) health -= Saved(i);
        RunNested(Nested(1, 2), stepData, position, 1, health);
    }

    float Saved(int round) => ownerEntity.GetCounter(CounterType.Combat, UnitCounterType.SavedHealthValue, round);
}

/// <summary>Strength is the Health lost. Parameters: 1 for percent (otherwise points), the nested step.</summary>
public sealed class UsingLostHPValueAsStrengthMulExecuterType() : CountingExecuter(1)
{
    protected override float Count() => Number(0) == 1
        ? 100 - ownerEntity.unitHealthManager.GetCurrentHPPercent()
        : ownerEntity.GetStatValue(StatType.MaxHP) - ownerEntity.unitHealthManager.CurrentHP;
}

/// <summary>Parameter: the nested step.</summary>
public sealed class UsingRemainingManaAsStrengthMulExecuterType() : CountingExecuter(0)
{
    protected override float Count() => ownerEntity.GetEnergy(CardCostType.Mana);
}

/// <summary>Strength is what is left after paying for the card. Parameters: cost type, a number to add, the nested step.</summary>
public sealed class UsingRemainingEnergyAsStrengthExecuterType() : CountingExecuter(2)
{
    protected override float Count() => ownerEntity.GetEnergy((CardCostType)Whole(0)) + Number(1);
}

/// <summary>Parameters: below 0 for harmful effects, a number to add, the nested step.</summary>
public sealed class UsingAffectivityEffectStackAsStrengthMulExecuterType() : CountingExecuter(2)
{
    protected override float Count() => ownerEntity.passiveManager.GetEffectStackByAffectivity(Number(0)) + Number(1);
}

/// <summary>Parameters: soul type, the nested step.</summary>
public sealed class UsingComboAsStrengthMulExecuterType : ExecuterThatTriggerExecuter
{
    protected override bool IsAllowToTrigger() => (int)ownerEntity.GetCurrentCombo().Item1 == Whole(0);

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        (var type, int souls) = ownerEntity.GetCurrentCombo();
        if ((int)type == Whole(0)) RunNested(Nested(1, 2), stepData, position, 1, strengthMul * souls);
    }
}

/// <summary>Counts dice rolled in this battle. Parameters: the lowest face, or below 0 the highest one; a number to add; the nested step.</summary>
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

/// <summary>Spends the souls. Parameters: soul type (-1 for any), strength per soul, the nested step.</summary>
public sealed class ConsumeComboAndUseAsStrengthType : ExecuterThatTriggerExecuter
{
    protected override bool IsAllowToTrigger() => Whole(0) == -1 || (int)ownerEntity.GetCurrentCombo().Item1 == Whole(0);

    public override void OnExecuted(Vector2 position, ExecuteStepData stepData)
    {
        if (!IsAllowToTrigger()) return;
        (var type, int souls) = ownerEntity.GetCurrentCombo();
        RunNested(Nested(2, 3), stepData, position, 1, Number(1) * strengthMul * souls);
        ownerEntity.OnAddCombo(-souls, type);
    }
}
