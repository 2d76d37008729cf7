using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Config.Content;

namespace Mythloom.Tests.Effects;

/// <summary>Kinds of effects that no content uses yet must already work in a battle.</summary>
public sealed class EveryKindTests : IDisposable
{
    const int NewId = 70000;

    Table _table = new();

    public void Dispose() => _table.Dispose();

    [Fact]
    public void Every_kind_has_a_class_of_its_own()
    {
        ExecuterType[] doNothing = [ExecuterType.Discard, ExecuterType.Charge, ExecuterType.UniqueDiscard];
        string[] faults =
        [
            .. WithoutOwnClass(doNothing, type => Executer.GetExecuter(type, default)),
            .. WithoutOwnClass([PassiveType.None], PassiveBehavior.GetPassiveByType),
            .. WithoutOwnClass([BuffType.None], BuffBehavior.GetBuffByType),
        ];
        Assert.Empty(faults);

        static IEnumerable<string> WithoutOwnClass<TKind, TEffect>(TKind[] exceptions, Func<TKind, TEffect?> create) where TKind : struct, Enum =>
            from kind in Enum.GetValues<TKind>().Except(exceptions)
            group kind by create(kind)?.GetType() into kinds
            where kinds.Key is null || kinds.Key == typeof(TEffect) || kinds.Count() > 1
            select $"{kinds.Key?.Name ?? "no class"}: {string.Join(", ", kinds)}";
    }

    /// <summary>With a plain "n", texts would say a wrong strength.</summary>
    [Fact]
    public void A_number_in_front_of_a_carried_step_says_what_it_does_to_its_strength() =>
        Assert.Empty(Enum.GetValues<ExecuterType>().Where(static type => EffectShapes.Of(type) is var shape && shape.Contains('S') && shape.Contains('n')));

    [Theory]
    [InlineData(TargetType.Self)]
    [InlineData(TargetType.Enemy)]
    public void Every_executer_runs_for_both_sides(TargetType side)
    {
        foreach (var type in Enum.GetValues<ExecuterType>())
        {
            SetTable();
            var unit = Unit(side);
            CardBehavior play = new() { StrengthMul = 1, subData = _table.Hero.GetHand()!.GetRange(0, 2) };
            play.Init(side, new(new Int2(1004, 0), unit, DeckIndex.InHand), 0, 3, 4);
            foreach (var target in new[] { TargetType.Self, TargetType.Enemy })
            {
                var executer = Executer.GetExecuter(type, target);
                executer.Init(new((int)type, target, new(EffectExamples.Of(EffectShapes.Of(type)), ""), "", XCostPower.None, 0, 1),
                    new() { id = (int)type, executerType = type, strengthType = StrengthType.Percent, damageType = DamageType.Normal },
                    unit, unit.GetUnitTarget(target), 1, play);
                executer.Execute(2, default, default);
                executer.Play(1, default);
            }
            AssertSound($"{type}");
        }
    }

    [Theory]
    [InlineData(TargetType.Self)]
    [InlineData(TargetType.Enemy)]
    public void Every_passive_reacts_to_everything_and_can_grow_shrink_and_go(TargetType side)
    {
        SetTable();
        var card = _table.Hero.GetHand()![0];
        DamageTable hit = new(4, TargetType.Enemy, DamageElemental.General, DamageType.Normal);
        object?[] moments = [null, 2, 3f, hit, (hit, 2f), new CardExecutePassiveData(card, true), card, TargetType.Self];
        foreach (var type in Enum.GetValues<PassiveType>())
        {
            foreach (bool isStackable in new[] { true, false })
            {
                SetTable();
                ConfigPassiveDataRecord record = new()
                {
                    id = NewId, passiveType = type, passiveCondition = PassiveConditionType.RollDice, passiveConditionParam = [1, 1, 1], maxStack = -1,
                    strength = EffectExamples.Of(EffectShapes.Of(type)), isStackable = isStackable, lifeTimeType = StatModLifeTimeType.StartPhase,
                    activeEffectData = [new(PassiveActiveEffect.ActiveExecter, TargetType.Enemy, 1, new([0.1f, 0], ""), 1, 0)],
                };
                var passive = Unit(side).passiveManager.CreatePassiveInstance(Unit(side), EffectSource.General, record, 3)!;
                foreach (object? moment in moments) passive.OnTrigger(default, moment);
                passive.MulStack(2);
                passive.MulStack(0.5f);
                passive.OnStartTurn();
                passive.OnStartTurnTarget();
                passive.OnEndTurn();
                _ = passive.GetStackText(passive.CurrentStack);
                passive.Save();
                Unit(side).RemovePassive(passive.EffectID);
                passive.Dispose();
                AssertSound($"{type}");
            }
        }
    }

    [Theory]
    [InlineData(TargetType.Self)]
    [InlineData(TargetType.Enemy)]
    public void Every_buff_leaves_nothing_behind(TargetType side)
    {
        foreach (var type in Enum.GetValues<BuffType>())
        {
            // One turn has not enough cards for all kinds.
            _table.Dispose();
            _table = new();
            SetTable();
            ConfigBuffDataRecord record = new()
            {
                id = NewId, buffType = type, strength = 1, modType = StatModType.BasePercent,
                parameter = EffectExamples.Of(EffectShapes.Of(type)), maxStack = -1,
                lifeTimeType = StatModLifeTimeType.EndPhase,
            };
            var buff = BuffBehavior.GetBuffByType(type);
            buff.Init(record, 3, Unit(side), EffectSource.General);
            Unit(side).OnExecuted(null, new("2,1,0.1~0"), default, default, 1, 1);
            _table.Play(2014);
            buff.MulStack(2);
            buff.OnStartTurn();
            buff.OnStartTurnTarget();
            buff.OnEndTurn();
            _ = buff.GetStackText(buff.CurrentStack);
            buff.OnRemoveBuff();
            Unit(side).RemoveBuff(buff.EffectID);

            SetTable();
            _table.RememberState();
            string changes = _table.Play(1004).Changes();
            Assert.True(changes == "monster -7, mana -1", $"{type}: {changes}");
            AssertSound($"{type}");
        }
    }

    UnitIngame Unit(TargetType side) => side == TargetType.Self ? _table.Hero : _table.Monster;

    /// <summary>Resets both sides, so that no kind influences the next.</summary>
    void SetTable()
    {
        foreach (var side in new[] { TargetType.Self, TargetType.Enemy })
        {
            Unit(side).SetHPByPercent(1, default);
            Unit(side).armorManager.SetBlock(0);
            foreach (string key in Unit(side).passiveManager.GetCurrent().buffs.Keys.ToList()) Unit(side).OnMultiplyBuff(int.Parse(key["kBuff_".Length..]), 0);
        }
        (var souls, int count) = _table.Hero.GetCurrentCombo();
        _table.Hero.OnAddCombo(-count, souls);
        _table.Hold(1004, 1005, 3003, 2014);
    }

    void AssertSound(string kind)
    {
        string[] crashes = [.. _table.Errors.Where(line => line.Contains("Level = Exception"))];
        Assert.True(crashes.Length == 0, $"{kind}: {crashes.FirstOrDefault()}");
    }
}
