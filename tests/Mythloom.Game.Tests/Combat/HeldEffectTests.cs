using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Combat;

/// <summary>The passives and buffs of a unit: adding, storing and removing them.</summary>
public sealed class HeldEffectTests : IDisposable
{
    const int Mark = 4, Rile = 5, Fury = 11, Poison = 1;
    static readonly string MarkKey = StringUtility.ToBuffKey(Mark), RileKey = StringUtility.ToBuffKey(Rile), PoisonKey = StringUtility.ToPassiveKey(Poison);

    readonly Arena _arena = new();

    public HeldEffectTests()
    {
        _arena.Begin();
        // Removes the effects that the hero has at the start.
        foreach (var buff in Effects.GetCurrent().buffs.Values.ToList()) Effects.DeactiveBuff(buff.id, buff.CurrentStack);
    }

    PlayerUnit Hero => _arena.Hero;

    UnitPassiveManager Effects => Hero.passiveManager;

    public void Dispose() => _arena.Dispose();

    [Theory]
    [InlineData(2, 3, 1, 0)]
    [InlineData(5, 3, 0, 2)]
    public void Luminosity_stops_harm_stack_by_stack(int light, int harm, int applied, int lightLeft)
    {
        using SmallTables tables = new();
        var luminosity = ConfigController.ConfigBuffData.Records.Find(buff => buff.id == Rile)!;
        ConfigController.ConfigBuffData = SmallTables.Of<ConfigBuffData, ConfigBuffDataRecord>(
            ConfigController.ConfigBuffData.GetRecordByKeySearch(Mark)!, luminosity, new() { id = BuffBehavior.LUMINOSITY_ID, maxStack = -1 });
        Effects.InitBuff(BuffBehavior.LUMINOSITY_ID, light, EffectSource.General);

        Assert.Equal(applied, Effects.InitBuff(Mark, harm, EffectSource.General));
        Assert.Equal((applied, lightLeft), (Effects.GetStackBuff(MarkKey), Effects.GetStackBuff(StringUtility.ToBuffKey(BuffBehavior.LUMINOSITY_ID))));
    }

    [Fact]
    public void An_immune_unit_refuses_harm_but_no_help()
    {
        Hero.SetImmuneToNegativeEffect(true);
        Assert.Equal((0, 0, 2), (Effects.InitBuff(Mark, 2, EffectSource.General), Effects.InitPassive(_arena.Monster, Poison, 2, EffectSource.General),
            Effects.InitBuff(Rile, 2, EffectSource.General)));
    }

    [Fact]
    public void A_battle_that_goes_on_has_the_same_effects_in_the_same_order()
    {
        Effects.InitPassive(_arena.Monster, Poison, 3, EffectSource.General);
        Effects.InitBuff(Fury, 2, EffectSource.General);
        Effects.InitBuff(Rile, 1, EffectSource.General);
        Effects.InitBuff(Rile, 2, EffectSource.General);
        float power = Hero.GetStatValue(StatType.PhysicalPower);
        string before = Describe();

        Hero.Init();
        Assert.Equal(before, Describe());
        Assert.Equal(power, Hero.GetStatValue(StatType.PhysicalPower));
        // Each passive must be registered only once, even if the unit was set up several times.
        Assert.Equal(1, Effects.GetListernerByCount(PassiveConditionType.StartTurn));
    }

    [Fact]
    public void Whoever_listens_hears_of_everything_that_is_held_and_of_the_end()
    {
        Listener listener = new();
        Effects.InitBuff(Rile, 1, EffectSource.General);
        Effects.AddBuffListener(listener);
        Effects.AddBuffListener(listener);
        Effects.InitBuff(Mark, 1, EffectSource.General);
        Effects.DeactiveBuff(Mark, 1);
        Effects.Dispose();
        Assert.Equal([$"{Rile}: 1", $"{Mark}: 1", $"{Mark}: 0", "end"], listener.Heard);
    }

    [Fact]
    public void Effects_that_lost_their_last_stack_go_with_the_turn()
    {
        Effects.InitBuff(Mark, 1, EffectSource.General);
        Effects.InitBuff(Rile, 1, EffectSource.FormEffect);
        _arena.EndTurn();
        Assert.Equal((false, true), (Effects.GetCurrent().buffs.ContainsKey(MarkKey), Effects.ContainBuff(RileKey)));
        Assert.DoesNotContain(MarkKey, Hero.Ledger.Effects!.buffData.Keys);

        Effects.ClearEffectFromSource(EffectSource.FormEffect);
        Assert.False(Effects.ContainBuff(RileKey));
    }

    [Fact]
    public void Stacks_change_places_and_an_effect_that_got_none_lets_go()
    {
        float power = Hero.GetStatValue(StatType.PhysicalPower);
        Effects.InitBuff(Rile, 4, EffectSource.General);
        Effects.SwapBuffStack(Rile, Fury);
        Assert.Equal((0, 4), (Effects.GetStackBuff(RileKey), Effects.GetStackBuff(StringUtility.ToBuffKey(Fury))));
        Assert.Equal(power, Hero.GetStatValue(StatType.PhysicalPower));

        Effects.InitPassive(Hero, Poison, 2, EffectSource.General);
        Effects.SwapPassiveStack(Poison, PassiveBehavior.BURN_ID);
        Assert.Equal((0, 2), (Effects.GetStackPassive(PoisonKey), Effects.GetStackPassive(StringUtility.ToPassiveKey(PassiveBehavior.BURN_ID))));
    }

    [Fact]
    public void A_passive_that_is_multiplied_away_no_longer_reacts()
    {
        Effects.InitPassive(Hero, Poison, 2, EffectSource.General);
        Effects.MulStackPassive(PoisonKey, 2);
        Assert.Equal(4, Effects.GetStackPassive(PoisonKey));
        Effects.MulStackPassive(PoisonKey, 0);
        Assert.Equal((0, 0), (Effects.GetCurrent().passives.Count(held => held.Key == PoisonKey), Effects.GetListernerByCount(PassiveConditionType.StartTurn)));
    }

    [Fact]
    public void A_cleanse_finds_harm_of_the_other_kind_when_there_is_none_of_the_first()
    {
        Effects.InitBuff(Rile, 1, EffectSource.General);
        Effects.InitBuff(Mark, 1, EffectSource.General);
        Assert.Equal(MarkKey, Effects.GetRandomEffectByAffectivity(isPassive: true, -1, isCleansing: true)?.EffectID);
        Assert.Equal((1, 1), (Effects.GetEffectStackByAffectivity(-1), Effects.GetAllRandomEffectByAffectivity(1, false).buffs.Count));
    }

    [Fact]
    public void Effects_that_move_the_limit_of_another_add_up()
    {
        Effects.SetMaxEffectStack("a", MarkKey, 2);
        Effects.SetMaxEffectStack("b", MarkKey, 3);
        Effects.SetMaxEffectStack("a", MarkKey, 4);
        Assert.Equal(7, Effects.GetMaxStackBuff(MarkKey));
        Effects.RemoveMaxEffectStack("b", MarkKey);
        Assert.Equal(4, Effects.GetMaxStackBuff(MarkKey));
    }

    [Theory]
    [InlineData(2, 0, 2, 0, 0)]
    [InlineData(0, 12, 1, 0, 2)]
    [InlineData(1, 10, 1, 0, 0)]
    public void Turns_are_lost_to_a_spell_and_to_paralysis(int skips, int paralysis, int lostTurns, int skipsLeft, int paralysisLeft)
    {
        Effects.InitPassive(Hero, PassiveBehavior.TIME_SKIPPER_ID, skips, EffectSource.General);
        Effects.InitBuff(BuffBehavior.PARALYZE_ID, paralysis, EffectSource.General);
        int lost = 0;
        while (!Hero.turnManager.TurnPassed()) lost++;
        Assert.Equal((lostTurns, skipsLeft, paralysisLeft), (lost, Effects.GetStackPassive(UnitTurnManager.TIME_SKIPPER_PASSIVE_KEY),
            Effects.GetStackBuff(StringUtility.ToBuffKey(BuffBehavior.PARALYZE_ID))));
    }

    string Describe()
    {
        System.Text.StringBuilder text = new();
        Effects.ToString(text);
        return text.ToString();
    }

    sealed class Listener : IUnitBuffListener
    {
        public List<string> Heard { get; } = [];

        public void OnBuffChanged(BuffBehavior buff) => Heard.Add($"{buff.id}: {buff.CurrentStack}");

        public void OnBuffDisposed() => Heard.Add("end");
    }
}
