using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Effects;

/// <summary>
/// Checks the monsters of the first maps, and the monsters and curses of the five regions and the Fray. Damage is measured relative to stats, which can change
/// with balancing.
/// </summary>
public partial class RegionMonsterTests
{
    const int Needle = 1, Thimble = 2, Knot = 3, Salve = 4, Patchwork = 10, Spark = 3052, Supper = 5900, Isis = 19;
    const int Mark = 4, Fury = 11, Wet = 13, Dazzle = 24;

    /// <summary>The hero plays the cards and ends the turn without block, after a number of turns without any action.</summary>
    [Theory]
    [InlineData(609, 0, .7f, Needle, Needle, Needle)]
    [InlineData(609, 0, .7f * 1.2f, Needle, Needle, Needle, Needle)]
    [InlineData(4602, 1, 1.2f + 13 / 20f)]
    [InlineData(4602, 1, 1.2f, Needle, Needle, Needle, Needle)]
    [InlineData(732, 1, 1.2f + .3f)]
    [InlineData(732, 1, 1.2f + .7f, Needle, Needle)]
    [InlineData(734, 2, 0)]
    [InlineData(734, 3, 2.1f)]
    [InlineData(738, 0, 2 * 1.1f, Needle, Needle)]
    [InlineData(738, 0, 1, Spark, Spark, Spark, Spark, Needle, Needle, Needle, Needle, Needle)]
    [InlineData(739, 0, 1.3f)]
    [InlineData(739, 0, 1.15f, Needle)]
    [InlineData(739, 1, 1.6f, Needle)]
    [InlineData(740, 0, 1.5f * 2.25f)]
    [InlineData(740, 2, 1.5f * 1.75f)]
    [InlineData(747, 1, .65f + 4 * .28f)]
    [InlineData(747, 1, .65f, Supper)]
    [InlineData(764, 2, 3.2f * 1.2f, Needle)]
    [InlineData(764, 2, 0, Knot)]
    [InlineData(766, 2, 1 + 12 * .2f)]
    [InlineData(766, 2, 1 + 10 * .2f, Needle, Needle)]
    [InlineData(767, 1, 1.7f, Needle, Needle, Needle)]
    [InlineData(767, 1, 1, Needle, Knot, Needle, Thimble, Needle)]
    [InlineData(767, 1, 1.35f, Patchwork, Needle)]
    [InlineData(770, 2, 3.2f)]
    [InlineData(771, 1, 3 * .92f * 1.2f, Needle, Thimble)]
    [InlineData(771, 1, 2 * .92f * 1.2f, Needle, Needle)]
    [InlineData(771, 1, 2 * .92f * 1.2f, Thimble, Thimble)]
    [InlineData(771, 1, 0, Needle, Thimble, Knot, Thimble, Needle)]
    [InlineData(772, 0, 4.9f * 1.5f, Needle, Knot)]
    [InlineData(772, 0, 4.9f, Knot, Needle)]
    [InlineData(772, 1, 4.1f * 1.5f, Needle)]
    [InlineData(773, 1, 3.65f * 1.2f, Needle, Thimble, Knot)]
    [InlineData(773, 1, 5.9f * 1.2f, Needle, Thimble, Knot, Needle)]
    [InlineData(773, 2, 4.7f * 1.2f, Needle, Thimble, Knot, Needle)]
    [InlineData(775, 1, 2.15f * 1.2f, Thimble, Needle)]
    [InlineData(775, 1, 1.3f, Needle, Thimble, Knot)]
    public void What_the_hero_plays_changes_how_hard_the_monster_hits(int monster, int idleTurns, float share, params int[] cards)
    {
        using Table table = new(Isis, monster);
        float might = ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(monster)!.statData[0].statBase;
        for (int i = 0; i < idleTurns; i++) table.Hold().EndTurn();
        table.Hold(cards);
        foreach (int card in cards) table.Play(card);
        Assert.Equal(share, LostToTheMonster(table) / might, .03);
        Assert.Empty(table.Errors);
    }

    /// <summary>The same, but the stacks are counted before the end of the turn.</summary>
    [Theory]
    [InlineData(736, 0, false, 7362, 2, Knot, Needle, Knot)]
    [InlineData(737, 3, false, 7372, 1)]
    [InlineData(741, 2, false, 7412, 4, Needle)]
    [InlineData(745, 1, true, 7452, 3, Needle)]
    [InlineData(745, 1, true, 7452, 2, Needle, Thimble, Needle)]
    public void What_the_hero_plays_changes_the_stacks(int monster, int idleTurns, bool isOnHero, int buff, int stacks, params int[] cards)
    {
        using Table table = new(Isis, monster);
        for (int i = 0; i < idleTurns; i++) LostToTheMonster(table.Hold());
        table.Hold(cards);
        foreach (int card in cards) table.Play(card);
        Assert.Equal(stacks, Stacks(isOnHero ? table.Hero : table.Monster, buff));
    }

    /// <summary>The damage of the first hit in a turn, relative to the usual damage of the card Needle.</summary>
    [Theory]
    [InlineData(730, 0, .5f)]
    [InlineData(730, 1, 1.5f)]
    [InlineData(730, 2, .5f)]
    [InlineData(742, 0, 2)]
    [InlineData(742, 1, 2)]
    [InlineData(742, 0, 2 * 1.25f, 1)]
    public void The_first_hit_of_a_turn_counts_more_or_less(int monster, int idleTurns, float needles, int marks = 0)
    {
        using Table table = new(Isis, monster);
        for (int i = 0; i < idleTurns; i++) table.Hold().EndTurn();
        if (marks > 0) table.Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, Mark, marks);
        float before = Health(table.Monster);
        table.Hold(Needle).Play(Needle);
        Assert.Equal(needles * table.Hero.GetStatValue(StatType.PhysicalPower) / 2, before - Health(table.Monster), .51);
    }

    [Fact]
    public void A_second_hit_heals_the_ghul()
    {
        using Table table = new(Isis, 742);
        float afterOne = Health(table.Hold(Needle, Needle).Play(Needle).Monster);
        Assert.True(Health(table.Play(Needle).Monster) > afterOne);
    }

    [Theory]
    [InlineData(.51f, .9f)]
    [InlineData(.49f, 1.8f)]
    public void Sigrun_strikes_twice_below_half_health(float health, float share)
    {
        using Table table = new(Isis, 610);
        table.Hold().EndTurn();
        Assert.Equal(share, LostToTheMonster(table.Hold(), health: health) / table.Monster.GetStatValue(StatType.PhysicalPower), .03);
    }

    [Theory]
    [InlineData(0, .4f)]
    [InlineData(1, 2.2f)]
    public void The_serpopard_bites_harder_over_a_wall(int block, float share)
    {
        using Table table = new(Isis, 731);
        table.Hold().EndTurn();
        Assert.Equal(share, (LostToTheMonster(table.Hold(), block) + block) / table.Monster.GetStatValue(StatType.PhysicalPower), .03);
    }

    /// <summary>Humbaba, Sigrun and Ratatoskr.</summary>
    [Theory]
    [InlineData(4622, .7f)]
    [InlineData(610, .4f)]
    [InlineData(4767, .5f)]
    public void Some_enemies_begin_with_a_blow_through_block(int monster, float share)
    {
        using Table table = new(Isis, monster);
        Assert.Equal(share, LostToTheMonster(table.Hold(), block: 100) / table.Monster.GetStatValue(StatType.PhysicalPower), .03);
    }

    [Fact]
    public void Nidhogg_gnaws_at_a_wall_before_it_crushes_but_a_part_holds()
    {
        using Table table = new(Isis, 4623);
        table.Hold().EndTurn().Hold().EndTurn();
        const int block = 10;
        Assert.Equal(2, (LostToTheMonster(table.Hold(), block) + block * .4f) / table.Monster.GetStatValue(StatType.PhysicalPower), .05);
    }

    [Fact]
    public void Wounds_heal_slowly_after_the_bite_of_nidhogg()
    {
        using Table table = new(Isis, 4623);
        table.Hold().EndTurn().Hold(Salve).Hero.SetHPByPercent(.5f, default);
        float before = Health(table.Hero);
        Assert.Equal(.6f, (Health(table.Play(Salve).Hero) - before) / table.Hero.GetStatValue(StatType.AmplifyHealing), .03);
    }

    [Theory]
    [InlineData(0, 2 * .7f + 1.6f)]
    [InlineData(1, (2 * .7f + 1.6f) / 2)]
    [InlineData(1, (2 * .7f + 1.6f) * 1.2f / 2, 2)]
    public void Mana_that_is_left_halves_the_attacks_of_charybdis(int mana, float share, int fury = 0)
    {
        using Table table = new(Isis, 735);
        if (fury > 0) table.Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, Fury, fury);
        table.Hold().EndTurn().Hold().Hero.OnAddMana(mana - (int)table.Hero.GetEnergy(CardCostType.Mana), default);
        Assert.Equal(share, LostToTheMonster(table) / table.Monster.GetStatValue(StatType.PhysicalPower), .05);
    }

    [Theory]
    [InlineData(5621)]
    [InlineData(5622)]
    [InlineData(5623)]
    [InlineData(5651)]
    [InlineData(5652)]
    [InlineData(735)]
    [InlineData(741)]
    [InlineData(747)]
    [InlineData(765)]
    [InlineData(771)]
    public void A_boss_on_the_endless_roads_wounds_through_any_wall(int monster)
    {
        using Table table = new(Isis, monster);
        Assert.True(Enumerable.Range(0, 4).Count(_ => LostToTheMonster(table.Hold(), block: 10_000) > 0) >= 2);
        Assert.Empty(table.Errors);
    }

    /// <summary>What no Block stops, in a turn after some idle ones.</summary>
    [Theory]
    [InlineData(5621, 0, new[] { Knot, Knot, Knot }, new[] { Knot, Knot, Knot, Knot })]
    [InlineData(5622, 1, new[] { Needle, Needle, Needle }, new int[0])]
    [InlineData(5623, 1, new[] { Knot, Knot }, new int[0])]
    [InlineData(5623, 1, new[] { Thimble, Thimble }, new int[0])]
    [InlineData(5621, 2, new[] { Knot, Knot, Knot }, new[] { Knot, Knot, Knot, Knot })]
    [InlineData(5651, 0, new[] { Thimble, Thimble }, new int[0])]
    [InlineData(5651, 2, new[] { Thimble, Thimble }, new int[0])]
    [InlineData(5652, 1, new[] { Thimble, Needle }, new[] { Needle, Thimble })]
    [InlineData(765, 1, new[] { Knot, Needle }, new[] { Knot, Needle, Knot })]
    [InlineData(765, 3, new[] { Knot, Needle }, new[] { Knot })]
    [InlineData(773, 1, new[] { Knot, Thimble, Knot }, new[] { Knot, Thimble, Knot, Thimble })]
    public void Who_knows_the_answer_to_a_boss_loses_less(int monster, int idleTurns, int[] wise, int[] careless)
    {
        Assert.True(Lost(wise) < Lost(careless) - .5f);

        float Lost(int[] cards)
        {
            using Table table = new(Isis, monster);
            for (int i = 0; i < idleTurns; i++) table.Hold().EndTurn();
            table.Hold(cards);
            foreach (int card in cards) table.Play(card);
            return LostToTheMonster(table, block: 10_000);
        }
    }

    [Fact]
    public void Ngu_tinh_stops_at_a_third_and_misses_its_card()
    {
        using Table table = new(Isis, 733);
        Wound(table, .5f);
        Assert.Equal(66, table.Monster.unitHealthManager.GetCurrentHPPercent(), 1d);
        Assert.Equal((1, 2), table.Monster.passiveManager.GetCurrent().passives.Values.First().Progress);
        Assert.Equal(4 * .2f * table.Monster.GetStatValue(StatType.PhysicalPower), LostToTheMonster(table), .01); // one of two cards
    }

    /// <summary>The first third is cut off in the hero's turn, the second by Poison as its own turn begins.</summary>
    [Fact]
    public void Ngu_tinh_misses_in_two_turns_if_it_is_dazzled_again_as_the_first_begins()
    {
        const int poison = 1;
        using Table table = new(Isis, 733);
        table.Give(TargetType.Enemy, PassiveActiveEffect.ActivePassive, poison, 34);
        Wound(table, .5f);
        LostToTheMonster(table);
        Assert.Equal(2.6f * table.Monster.GetStatValue(StatType.PhysicalPower), LostToTheMonster(table), .01); // only the second card
    }

    /// <summary>Ngu Tinh is hurt below two thirds, and the kettle boils over, by an answer to their own hits.</summary>
    [Theory]
    [InlineData(733)]
    [InlineData(738)]
    public void Who_is_dazzled_after_the_first_card_of_a_turn_misses_with_that_of_the_next(int monster)
    {
        Assert.InRange(LostAfterwards(isAnswered: true), 0, LostAfterwards(isAnswered: false) - 1);

        float LostAfterwards(bool isAnswered)
        {
            const int counterweight = 20104, pressure = 7382;
            using Table table = new(Isis, monster);
            table.Monster.SetHPByPercent(.67f, default);
            if (monster == 738) table.Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, pressure, 8);
            if (isAnswered) table.Give(TargetType.Self, PassiveActiveEffect.ActivePassive, counterweight, 1);
            LostToTheMonster(table, block: 10_000);
            float lost = LostToTheMonster(table);
            Assert.Equal(0, Stacks(table.Monster, Dazzle));
            return lost;
        }
    }

    [Theory]
    [InlineData(734, .2f, 7342, 3)]
    [InlineData(734, .3f, 7342, 0)]
    [InlineData(741, .11f, 7412, 0)]
    public void A_deep_wound_takes_stacks_away(int monster, float wound, int buff, int stacks)
    {
        using Table table = new(Isis, monster);
        Wound(table, wound);
        Assert.Equal(stacks, Stacks(table.Monster, buff));
    }

    [Fact]
    public void Wounds_of_different_turns_knock_out_no_jewel()
    {
        using Table table = new(Isis, 741);
        Wound(table, .06f);
        table.EndTurn();
        Wound(table, .06f);
        Assert.Equal(3, Stacks(table.Monster, 7412));
    }

    [Fact]
    public void Daybreak_leaves_the_troll_as_much_health_as_his_guard()
    {
        using Table table = new(Isis, 737);
        for (int i = 0; i < 5; i++) LostToTheMonster(table.Hold());
        Assert.Equal(table.Monster.GetStatValue(StatType.AmplifyBlock), Health(table.Monster), .5);
    }

    [Fact]
    public void The_fangs_lay_poison_for_each_sac()
    {
        using Table table = new(Isis, 736);
        table.Hold(Knot).Play(Knot).EndTurn().Hold().EndTurn();

        // Two of the four stacks were used up by the first damage of the poison.
        Assert.Equal(2, table.Hero.GetStackPassive(StringUtility.ToPassiveKey(1)));
    }

    [Fact]
    public void Chores_make_four_cards_dearer()
    {
        using Table table = new();
        table.Act(8333);
        float costs = 0;
        for (int turn = 0; turn < 4; turn++) costs += table.Hold().EndTurn().Hero.GetHand()!.Sum(card => card.GetCost());
        Assert.Equal(4, costs);
    }

    [Fact]
    public void Cards_played_in_the_dry_season_are_consumed_and_held_ones_are_not()
    {
        using Table table = new(Isis, 744);
        table.Hold().EndTurn().Hold(Thimble, Knot).Play(Thimble).EndTurn().Play(Knot);
        Assert.Equal((0, 1), (table.Hero.CardCount(new Int2(Thimble, 0)), table.Hero.CardCount(new Int2(Knot, 0))));
    }

    [Fact]
    public void Akvan_is_hurt_by_defence_and_shielded_by_attacks()
    {
        using Table table = new(Isis, 746);
        table.Hold(Thimble, Needle).Play(Thimble);
        Assert.Equal(97, table.Monster.unitHealthManager.GetCurrentHPPercent(), .5);
        table.Play(Needle).RememberState();
        Assert.Equal(table.Monster.GetStatValue(StatType.AmplifyBlock) * .4f, table.Monster.armorManager.CurrentBlock, .5);
    }

    [Fact]
    public void Each_turn_against_zahhak_brings_one_supper()
    {
        using Table table = new(Isis, 747);
        Assert.Single(table.Hold().EndTurn().EndTurn().Hero.GetHand()!, card => card.id.x == Supper);
    }

    /// <summary>It comes before the cards that are drawn.</summary>
    [Fact]
    public void A_hand_that_was_full_gets_its_supper()
    {
        using Table table = new(Isis, 747);
        table.Hold([.. Enumerable.Repeat(Knot, 12)]).Play(Knot).EndTurn();
        Assert.Single(table.Hero.GetHand()!, card => card.id.x == Supper);
    }

    [Fact]
    public void The_curses_of_the_places_work()
    {
        using Table table = new();
        float guard = table.Hero.GetStatValue(StatType.AmplifyBlock);
        foreach (int curse in new[] { 131, 141, 151 }) Curse(table, curse);
        table.Monster.SetHPByPercent(.5f, default);
        table.Hold().EndTurn();
        Assert.Equal(3, Stacks(table.Hero, Wet));
        Assert.Equal(52, table.Monster.unitHealthManager.GetCurrentHPPercent(), .1);
        Assert.Equal(guard * .95f, table.Hero.GetStatValue(StatType.AmplifyBlock), .1);
    }

    /// <summary>Poison that is older than the moss acts before it.</summary>
    [Fact]
    public void Moss_heals_no_enemy_that_poison_has_killed()
    {
        const int Poison = 1, MossySeams = 141;
        using Table table = new();
        table.Give(TargetType.Enemy, PassiveActiveEffect.ActivePassive, Poison, 1);
        Curse(table, MossySeams);
        table.Monster.SetHP(.1f, default);
        table.Hold().EndTurn();
        Assert.True(Health(table.Monster) <= 0);
    }

    static float Health(IUnit unit) => unit.unitHealthManager.CurrentHP;

    static int Stacks(IUnit unit, int buff) => unit.GetStackBuff(StringUtility.ToBuffKey(buff));

    /// <summary>Ends the turn at full health with this amount of block. Returns the damage of the monster's cards.</summary>
    static float LostToTheMonster(Table table, int block = 0, float health = 1)
    {
        table.Hero.SetHPByPercent(health, default);
        table.Hero.armorManager.SetBlock(block);
        float before = Health(table.Hero);
        return before - Health(table.EndTurn().Hero);
    }

    /// <summary>Plays one Needle with enough Fury to remove about this share of the monster's health.</summary>
    static void Wound(Table table, float share)
    {
        const int fury = 11;
        float needle = table.Hero.GetStatValue(StatType.PhysicalPower) / 2;
        int stacks = (int)((table.Monster.unitHealthManager.MaxHp * share / needle - 1) * 10);
        table.Give(TargetType.Self, PassiveActiveEffect.ActiveBuff, fury, stacks - Stacks(table.Hero, fury)).Hold(Needle).Play(Needle);
    }
}
