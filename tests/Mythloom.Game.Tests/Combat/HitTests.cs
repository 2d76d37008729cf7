using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Combat;

/// <summary>The calculation of a hit: the modifiers of the attacker, the defences of the target, and the changes of block and health.</summary>
public sealed class HitTests : IDisposable
{
    readonly Arena _arena = new();

    public HitTests() => _arena.Begin();

    PlayerUnit Hero => _arena.Hero;

    public void Dispose() => _arena.Dispose();

    [Theory]
    [InlineData(34.5f, "FinalMultiplier 2", "FinalAddition 3", "BasePercent 0.5")]
    [InlineData(13, "BasePercent 0.1", "BasePercent 0.2")]
    [InlineData(14, "Set 4")]
    [InlineData(0, "FinalMultiplier 0")]
    [InlineData(10)]
    [InlineData(4, "BasePercent -0.7", "BasePercent -0.7", "BaseAddition 4")]
    [InlineData(0, "FinalAddition -12")]
    public void Changes_of_a_hit_act_in_a_fixed_order(float expected, params string[] changes)
    {
        List<DamageModifier> modifiers = [.. changes.Reverse().Select(change => Change(change))];
        Assert.Equal(expected, DamageModifier.Fold(modifiers, DamageTable.PhysicDamage(10, TargetType.Self, DamageType.Normal), TargetType.Self), 0.001f);
    }

    [Fact]
    public void An_attack_grows_with_its_element_and_its_modifiers()
    {
        OutputDamageManager output = new(Hero, new() { [DamageElemental.Fire] = 3 });
        output.AddStatMod(Change("BasePercent 0.5"));
        output.AddAttackingStatMod(Change("FinalAddition 4"));
        output.AddPierceStatMod(Change("FinalMultiplier 0"));
        Assert.Equal(19.9f, output.ActiveOutputDamageModifier(10, DamageType.Normal, DamageElemental.Fire, isAttacking: true), 0.001f);
        Assert.Equal(15, output.ActiveOutputDamageModifier(10, DamageType.Normal, DamageElemental.Physical, isAttacking: false), 0.001f);
        Assert.Equal(0, output.ActiveOutputDamageModifier(10, DamageType.Pierce, DamageElemental.Physical, isAttacking: false));
    }

    [Fact]
    public void Modifiers_that_last_for_one_use_all_end_with_it()
    {
        OutputDamageManager output = new(Hero, []);
        int ended = 0;
        foreach (string key in new[] { "a", "b" })
        {
            output.AddStatMod(new(0.5f, TargetType.Both, StatModType.BasePercent, 1, StatModLifeTimeType.UseTime, key, () =>
            {
                ended++;
                output.RemoveStatMod(key);
            }));
        }
        Assert.Equal([20, 10], [Strike(), Strike()]);
        Assert.Equal(2, ended);

        float Strike() => output.ActiveOutputDamageModifier(10, DamageType.Normal, DamageElemental.Physical, isAttacking: true);
    }

    [Theory]
    [InlineData(DamageElemental.Water, 6, 1, 16)]
    [InlineData(DamageElemental.Water, 25, 0, 5)]
    [InlineData(DamageElemental.Fire, 0, 0, 28)]
    [InlineData(DamageElemental.HighestStat, 25, 25, 20)]
    public void Stacks_of_an_element_hold_off_its_hits_unless_the_next_in_the_ring_has_more(DamageElemental element, int water, int fire, float left)
    {
        InputDamageManager input = new(Hero, [], new() { [DamageElemental.Water] = water, [DamageElemental.Fire] = fire, [DamageElemental.Nature] = 10 });
        Assert.Equal(left, input.ApplyResistance(20, element), 0.001f);
    }

    [Fact]
    public void Of_two_last_chances_only_the_first_is_used_up()
    {
        Guard strong = new(), weak = new();
        Hero.inputDamageManager.RegisteringFatalDamageEvent(new LastChanceDamageCallback(weak, 3));
        Hero.inputDamageManager.RegisteringFatalDamageEvent(new LastChanceDamageCallback(strong, 5));
        Hero.armorManager.SetBlock(8);

        Receive(10);
        Assert.Equal((0, 0), (strong.Used, weak.Used));
        Receive(10_000);
        Assert.Equal(1, strong.Used);
        Assert.Equal(0, weak.Used);
        Assert.Equal(1f, Hero.unitHealthManager.CurrentHP);
        Assert.Equal(0f, Hero.armorManager.CurrentBlock);
        Receive(10_000);
        Assert.Equal((1, 1, 1f), (strong.Used, weak.Used, Hero.unitHealthManager.CurrentHP));
    }

    [Fact]
    public void Block_takes_a_hit_before_health_does_and_never_more_than_its_last_cap()
    {
        var (health, block) = (Hero.unitHealthManager, Hero.armorManager);
        float full = health.CurrentHP;
        block.SetBlock(0);
        block.AddBlock(10);
        Receive(15);
        Assert.Equal((full - 5, 0), (health.CurrentHP, block.CurrentBlock));

        block.SetMaxArmor("first", _ => 30);
        block.SetMaxArmor("last", _ => 50);
        Assert.Equal(50, block.AddBlock(100));
        block.RemoveMaxAmor("last");
        Assert.Equal(30, block.AddBlock(100));
        Assert.Equal(0, block.SetBlock(-3));
        block.Multiply(0.5f, out float lost);
        Assert.Equal((15, -15), (block.CurrentBlock, lost));

        // An effect that keeps block between turns reads the amount from the save.
        block.RegisteringFatalDamageEvent("keep", new(_ => Hero.Ledger.Block));
        block.ResetBlock();
        Assert.Equal(15, block.CurrentBlock);
        block.UnregisteringFatalDamageEvent("keep");
        block.ResetBlock();
        Assert.Equal(0, block.CurrentBlock);
    }

    [Fact]
    public void Health_is_saved_as_the_share_of_what_the_unit_has_without_effects()
    {
        var health = Hero.unitHealthManager;
        float most = health.MaxHp;
        Hero.AddStatModifier(new(1, StatModType.BasePercent, 1, StatModLifeTimeType.None, "doubled", null), StatType.MaxHP);
        Assert.Equal(most * 2, health.MaxHp);
        foreach (var change in new Action[]
        {
            () => health.SetHPByPercent(0.5f, default), () => health.SetHp(most, default), () => health.ChangeHP(-0.25f, default, EffectType.Percent, out _),
        })
        {
            change();
            Assert.Equal(health.CurrentHP / 2, Hero.Ledger.Health, 0.01f);
        }
        health.SetHPByPercent(0, default);
        Assert.Equal(1, health.CurrentHP);
    }

    [Fact]
    public void Who_is_invincible_can_be_healed_but_not_hurt()
    {
        var health = Hero.unitHealthManager;
        health.SetHp(20, default);
        Hero.passiveManager.InitBuff(BuffBehavior.INVINCIBLE_ID, 1, EffectSource.General);
        Assert.Equal((20, 0, 0), (health.ChangeHP(-5, default, EffectType.Flat, out _), health.SetHp(10, default), health.SetHPByPercent(0.01f, default)));
        Assert.Equal(25, health.ChangeHP(5, default, EffectType.Flat, out float over));
        Assert.Equal(25 - health.MaxHp, over);
    }

    [Fact]
    public void However_many_effects_weaken_a_unit_its_attacks_do_not_hurt_more_and_its_healing_does_not_hurt()
    {
        const int chill = 6;
        float health = Hero.unitHealthManager.CurrentHP;
        _arena.Monster.passiveManager.InitBuff(chill, 12, EffectSource.General);
        _arena.EndTurn();
        Assert.Equal(health, Hero.unitHealthManager.CurrentHP);

        foreach (string key in new[] { "a", "b" }) Hero.AddHealModifier(new(-.7f, StatModType.BasePercent, 1, StatModLifeTimeType.None, key, null));
        Assert.Equal(0, Hero.unitHealthManager.ActiveHealModifier(10));
    }

    void Receive(float strength)
    {
        var hit = Hero.inputDamageManager.ActiveInputDamageModifier(new(strength, TargetType.Enemy, DamageElemental.NotFound, DamageType.Normal), default);
        Hero.OnDamaged(hit, TargetType.Enemy, default);
    }

    static DamageModifier Change(string text)
    {
        string[] parts = text.Split(' ');
        return new(float.Parse(parts[1]), TargetType.Both, Enum.Parse<StatModType>(parts[0]), 1, StatModLifeTimeType.None, text, null);
    }

    sealed class Guard : IFatalDamageCallback
    {
        public int Used { get; private set; }

        public bool IsActive => true;

        public void OnTrigger(ExecuteStepData stepData, object? data) => Used++;
    }
}
