using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Effects;

/// <summary>When passives are triggered, and how the stacks of passives and buffs change.</summary>
public sealed class PassiveRuleTests : IDisposable
{
    readonly Table _table = new();

    PlayerUnit Hero => _table.Hero;

    public void Dispose() => _table.Dispose();

    /// <summary>The events are the numbers, one after the other. Each reaction gives one block.</summary>
    [Theory]
    [InlineData("3,5", false, new float[] { 1, 1, 1, 1, 1, 1 }, new[] { 0, 0, 1, 0, 0, 1 })]
    [InlineData("3,10", false, new float[] { 7, 2 }, new[] { 2, 1 })]
    [InlineData("10,10", true, new float[] { 25, 4, 2 }, new[] { 2, 0, 1 })]
    [InlineData("10,10", false, new[] { 9.999999f, 10 }, new[] { 1, 1 })] // rounding errors
    [InlineData("10,10", true, new[] { 9.999999f, 10 }, new[] { 1, 1 })]
    [InlineData("0,0", false, new float[] { 1, 1 }, new[] { 1, 1 })]
    public void What_counts_acts_whenever_there_is_enough(string range, bool isResetEachTurn, float[] amounts, int[] reactions)
    {
        int[] ends = [.. range.Split(',').Select(int.Parse)];
        Passive(PassiveConditionType.UseMana, record =>
        {
            record.isStackCondition = true;
            record.rangeCondition = new(ends[0], ends[1]);
            if (isResetEachTurn) record.conditionStackAttribute = ConditionStackAttribute.ResetStackAfterEndTurn;
        });
        Assert.Equal(reactions, amounts.Select(amount => Reactions(() => Happen(PassiveConditionType.UseMana, amount))));
    }

    [Fact]
    public void Falling_into_a_range_of_health_counts_once_until_it_was_left()
    {
        Passive(PassiveConditionType.CheckHPByPercent, record => record.rangeCondition = new(0, 50));
        Assert.Equal([1, 0, 0, 1], new[] { 40f, 30, 60, 50.000004f }.Select(health => Reactions(() => Happen(PassiveConditionType.CheckHPByPercent, health))));
    }

    [Fact]
    public void A_cooldown_lets_moments_pass()
    {
        Passive(PassiveConditionType.UseMana, record => (record.initCooldown, record.cooldown) = (1, 2));
        Assert.Equal([0, 0, 1, 0, 1, 0, 1], Enumerable.Range(0, 7).Select(_ => Reactions(() => Happen(PassiveConditionType.UseMana, 1))));
    }

    [Fact]
    public void Turns_set_off_the_passives_of_the_right_side()
    {
        Passive(PassiveConditionType.StartItsTurn, _ => { });
        Passive(PassiveConditionType.StartEnemyTurn, _ => { });
        var step = Step();
        Assert.Equal([1, 1, 0], new[] { TargetType.Self, TargetType.Enemy, TargetType.Self }
            .Select((side, i) => Reactions(() => Hero.TriggerPassiveCondition(PassiveConditionType.StartTurn, i < 2 ? Step() : step with { step = 9 }, side))));
    }

    [Fact]
    public void Stacks_know_their_side_and_stop_at_the_cap()
    {
        var passive = Passive(PassiveConditionType.UseMana, record => record.maxStack = 6);
        passive.AddStack(2, false, EffectSource.General);
        passive.AddStack(1, true, EffectSource.ClassEffect);
        Assert.Equal([(true, 1), (false, 2), (true, 1)], passive.GetRawData()!.Select(entry => (entry.isSelf, entry.count)));
        passive.AddStack(5, true, EffectSource.General);
        Assert.Equal((6, true), (passive.CurrentStack, passive.Sources.HasFlag(EffectSource.ClassEffect)));

        PassiveBehavior restored = new();
        restored.Init(99, passive.Data, (ConfigPassiveDataRecord)passive.GetIconData()!, new(), Hero);
        Assert.Equal(6, restored.CurrentStack);

        Assert.False(passive.RemoveStack(2, false));
        Assert.Equal((4, 1), (passive.CurrentStack, passive.GetRawData()![0].count));
        Assert.True(passive.MulStack(0.5f));
        Assert.False(passive.MulStack(0));
    }

    [Fact]
    public void A_buff_waits_before_it_grows_old_and_then_loses_a_stack_at_a_time()
    {
        ConfigBuffDataRecord record = new()
        {
            id = 70000, buffType = BuffType.Stat, strength = 2, parameter = [1], maxStack = 3, modType = StatModType.BaseAddition,
        };
        record.initCooldown = 2;
        record.timer = 1;
        record.lifeTimeType = StatModLifeTimeType.EndPhase;
        float might = Hero.GetStatValue(StatType.PhysicalPower);
        BuffBehavior buff = new StatBuff();
        buff.Init(record, 2, Hero, EffectSource.General);
        buff.AddStack(5, EffectSource.General);

        List<(int, float)> turns = [];
        for (int i = 0; i < 8; i++)
        {
            buff.OnEndTurn();
            turns.Add((buff.CurrentStack, Hero.GetStatValue(StatType.PhysicalPower) - might));
        }
        Assert.Equal([(3, 6), (3, 6), (3, 6), (2, 4), (2, 4), (1, 2), (1, 2), (0, 0)], turns);
    }

    [Theory]
    [InlineData(3, 0.5f, 2)]
    [InlineData(3, 2, 6)]
    [InlineData(3, 10, 8)]
    public void Multiplied_stacks_are_rounded_up_and_capped(int stacks, float factor, int expected)
    {
        BuffBehavior buff = new();
        buff.Init(new() { id = 70000, maxStack = 8 }, stacks, Hero, EffectSource.General);
        Assert.True(buff.MulStack(factor));
        Assert.Equal(expected, buff.CurrentStack);
    }

    PassiveBehavior Passive(PassiveConditionType condition, Action<ConfigPassiveDataRecord> change)
    {
        ConfigPassiveDataRecord record = new()
        {
            id = 70000, passiveType = PassiveType.ActiveEffect, passiveCondition = condition, isStackable = true, maxStack = -1,
            triggerStackType = TriggerStackType.AlwaysTriggerOnce, activeEffectData = [PassiveActiveEffectData.FromString("1~1~125~1")],
        };
        change(record);
        return Hero.passiveManager.CreatePassiveInstance(Hero, EffectSource.General, record, 1)!;
    }

    int Reactions(Action happen)
    {
        float before = Hero.armorManager.CurrentBlock;
        happen();
        return (int)(Hero.armorManager.CurrentBlock - before);
    }

    void Happen(PassiveConditionType type, float amount) => Hero.TriggerPassiveCondition(type, Step(), amount);

    ExecuteStepData Step() => new() { id = Hero.NewStepUID() };
}
