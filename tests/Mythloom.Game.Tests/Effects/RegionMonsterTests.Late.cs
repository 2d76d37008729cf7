using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Tests.Combat;

namespace Mythloom.Tests.Effects;

/// <summary>The monsters of the Heights, Below and the Fray.</summary>
public partial class RegionMonsterTests
{
    const int PocketLint = 5, Sprint = 70171, Ice = 14, Gale = 7652;

    [Theory]
    [InlineData(763, 1, 2, 2.4f)]
    [InlineData(763, 1, 3, .8f)]
    [InlineData(774, 1, 2, 2.65f * 1.2f)]
    [InlineData(774, 1, 3, 1.4f * 1.2f)]
    [InlineData(774, 2, 2, 1.4f * 1.2f)]
    [InlineData(774, 2, 3, 2.65f * 1.2f)]
    public void The_cards_left_in_hand_change_how_hard_the_monster_hits(int monster, int idleTurns, int held, float share)
    {
        using Table table = new(Isis, monster);
        for (int i = 0; i < idleTurns; i++) LostToTheMonster(table.Hold());
        table.Hold([.. Enumerable.Repeat(Needle, held)]);
        Assert.Equal(share, LostToTheMonster(table) / table.Monster.GetStatValue(StatType.PhysicalPower), .05);
    }

    /// <summary>The share of full health, in percent, that the monster loses in its own turn.</summary>
    [Theory]
    [InlineData(764, 2, 0, 15)]
    [InlineData(764, 2, 0, 0, Needle)]
    [InlineData(769, 0, 1, 0)]
    [InlineData(769, 0, 99, 20)]
    [InlineData(775, 1, 0, 5, Thimble, Needle)]
    [InlineData(775, 1, 0, 0, Needle, Thimble)]
    public void The_right_answer_makes_the_monster_hurt_itself(int monster, int idleTurns, int block, float percent, params int[] cards)
    {
        using Table table = new(Isis, monster);
        for (int i = 0; i < idleTurns; i++) LostToTheMonster(table.Hold());
        table.Hold(cards);
        foreach (int card in cards) table.Play(card);
        float before = Percent(table.Monster);
        LostToTheMonster(table, block);
        Assert.Equal(percent, before - Percent(table.Monster), .5);
    }

    /// <summary>Cipactli has no mouth left to bite with.</summary>
    [Fact]
    public void An_attack_that_would_not_hit_uses_up_dodge()
    {
        const int Cipactli = 651, Dodge = 29;
        using Table table = new(Isis, Cipactli);
        for (int i = 0; i < 2; i++) LostToTheMonster(table.Hold());
        table.Hold(Thimble, Thimble).Give(TargetType.Self, PassiveActiveEffect.ActiveBuff, Dodge, 1).Play(Thimble).Play(Thimble);
        table.EndTurn();
        Assert.Equal(0, table.Hero.GetStackBuff(StringUtility.ToBuffKey(Dodge)));
    }

    [Fact]
    public void Only_the_seventh_hit_opens_dijiang()
    {
        using Table table = new(Isis, 760);
        List<float> wounds = [];
        for (int i = 0; i < 8; i++) wounds.Add(Percent(table.Monster) - Percent(table.Hold(Needle).Play(Needle).Monster));
        Assert.Equal(6, Assert.Single(wounds.Index(), wound => wound.Item > 20).Index);
    }

    /// <summary>Her first card adds 3 more.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(7, Needle, Needle)]
    public void Held_cards_freeze_before_yuki_onna(int ice, params int[] held)
    {
        using Table table = new(Isis, 761);
        Assert.Equal(ice, Stacks(table.Hold(held).EndTurn().Hero, Ice));
    }

    [Fact]
    public void A_skill_shakes_quills_loose_and_pays_the_ferry()
    {
        const int BloodMoon = 20201;
        using Table table = new(Isis, 762, Sprint);
        Curse(table, 211);
        table.Give(TargetType.Self, PassiveActiveEffect.ActivePassive, BloodMoon, 1);
        float before = Health(table.Hold().Hero);
        Assert.True(table.Hero.skillManager.skillBehaviors[0].OnActiveSkill());
        table.Play(Needle);
        // The fare is one loss of 2, so what answers a loss acts once.
        Assert.Equal((1, before - 2, 1), (Stacks(table.Monster, 7622), Health(table.Hero), Stacks(table.Hero, Fury)));
    }

    [Fact]
    public void A_reshuffle_feeds_typhon()
    {
        using Table table = new(Isis, 765);
        Reshuffle(table);
        Assert.Equal(1, Stacks(table.Monster, Gale));
    }

    [Fact]
    public void Only_an_empty_hand_calms_typhon()
    {
        using Table calm = new(Isis, 765);
        Assert.Equal(1, Stacks(calm.Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, Gale, 2).Hold().EndTurn().Monster, Gale));
        Assert.Equal(1, Stacks(calm.Hold(Needle).EndTurn().Monster, Gale));
    }

    [Fact]
    public void Steep_going_makes_cards_dearer_after_a_reshuffle()
    {
        using Table table = new();
        Curse(table, 202);
        Reshuffle(table);
        Assert.Equal(2, table.Hero.GetHand()!.Single().GetCost() + DrawThePile(table));
    }

    [Fact]
    public void Karkinos_takes_half_of_a_hit_that_is_halved() => CardScript.Check("theirB7302=1 theirB7=1 +1 1", "damage 1.3");

    [Fact]
    public void Steep_going_also_counts_the_draw_of_a_turn() => CardScript.Check("P338=1 end 1 1 end", "M300 2");

    [Theory]
    [InlineData(.7f, Thimble, Needle)]
    [InlineData(1, Needle, Thimble)]
    public void Attacks_spill_block_near_the_danaid(float kept, int first, int second)
    {
        using Table table = new(Isis, 768);
        table.Hold(first, second).Play(first).Play(second);
        Assert.Equal(kept * 1.1f * table.Hero.GetStatValue(StatType.AmplifyBlock), table.Hero.armorManager.CurrentBlock, .6);
    }

    [Theory]
    [InlineData(1.5f, Thimble, Knot)]
    [InlineData(0, Knot, Thimble)]
    public void The_fray_answers_an_opening_defence_with_block(float share, int first, int second)
    {
        using Table table = new(Isis, 772);
        table.Hold(first, second).Play(first).Play(second);
        Assert.Equal(share * table.Monster.GetStatValue(StatType.AmplifyBlock), table.Monster.armorManager.CurrentBlock, .6);
    }

    [Fact]
    public void The_patched_fray_makes_repeated_cards_dearer()
    {
        using Table table = new(Isis, 773);
        table.Hold().EndTurn().Hold(Needle, Needle, Needle, Thimble).Play(Needle).Play(Needle);
        Assert.Equal([2f, 1f], table.Hero.GetHand()!.Select(card => (float)card.GetCost()));
    }

    /// <summary>A new phase acts at once, before the player has seen its next cards.</summary>
    [Theory]
    [InlineData(773)]
    [InlineData(774)]
    [InlineData(775)]
    public void No_later_shape_of_the_fray_opens_with_an_attack(int monster)
    {
        using Table table = new(Isis, monster);
        Assert.Equal(0, LostToTheMonster(table.Hold()));
    }

    [Theory]
    [InlineData(772)]
    [InlineData(773)]
    [InlineData(774)]
    [InlineData(775)]
    public void Each_later_turn_of_the_fray_hurts(int monster)
    {
        using Table table = new(Isis, monster);
        LostToTheMonster(table.Hold());
        for (int turn = 2; turn <= 7; turn++) Assert.True(LostToTheMonster(table.Hold()) > 0, $"turn {turn}");
    }

    [Fact]
    public void The_curses_of_the_fray_work()
    {
        using Table table = new();
        float might = table.Monster.GetStatValue(StatType.PhysicalPower);
        Curse(table, 223);
        Curse(table, 232);
        table.Hold().EndTurn();
        Assert.Equal(might * 1.06f, table.Monster.GetStatValue(StatType.PhysicalPower), .01);
        table.Monster.armorManager.SetBlock(0);
        Wound(table, .51f);
        Assert.Equal(3 * table.Monster.GetStatValue(StatType.AmplifyBlock), table.Monster.armorManager.CurrentBlock, .6);
        table.Hold(Needle).Play(Needle);
        Assert.Equal((0f, null), (table.Monster.armorManager.CurrentBlock, table.IsWon));
    }

    static float Percent(IUnit unit) => unit.unitHealthManager.GetCurrentHPPercent();

    static void Curse(Table table, int id)
    {
        foreach (var effect in ConfigController.ConfigMapCurse.GetRecordByKeySearch(id)!.activeEffectData)
            table.Hero.OnActiveEffect(effect, default, EffectSource.Cursed, 1);
    }

    /// <summary>Discards eight Needles and draws until the discard pile has been shuffled back once.</summary>
    static void Reshuffle(Table table)
    {
        // A card created in battle, which stays free even if it is played several times.
        const int made = 5807;
        DrawThePile(table);
        for (int i = 0; i < 8; i++) table.Hold(made).Play(made);
        table.Hold(PocketLint).Play(PocketLint);
    }

    /// <summary>Returns the total cost of the drawn cards.</summary>
    static float DrawThePile(Table table)
    {
        float costs = 0;
        while (table.Hero.GetCardNumberByCardType(CardType.Attack, DeckIndex.InDrawPipe) > 0)
            costs += table.Hold(PocketLint).Play(PocketLint).Hero.GetHand()!.Sum(card => card.GetCost());
        return costs;
    }
}
