using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Effects;

/// <summary>Checks the duration of the effects of cards, relics, classes and monsters.</summary>
public class LastingEffectTests
{
    /// <summary>Each text is one round. The Straw Man hits for 5 in the first round, and gains block before he hits in the second.</summary>
    [Theory]
    [InlineData(2014, "block -11")]
    [InlineData(2002, "block -5, passive 20101 -1", "health -1, block -4")]
    [InlineData(2008, "health -5, block 5", "")]
    [InlineData(2010, "monster -3.5, block -11, passive 20104 -1", "health -5")]
    [InlineData(2005, "block -6, monster's buff 6 -1", "health -5")]
    [InlineData(12, "health -5, block 5, passive 12 -1", "passive 12 -1", "passive 12 -1", "block -5, passive 12 -1", "health -5")]
    [InlineData(3, "health -5, monster's buff 4 -1", "health -5, monster's buff 4 -1", "health -5, monster's buff 4 -1", "health -5")]
    [InlineData(3002, "monster -4, health -5, monster's passive 1501 -1", "monster -3, health -5, monster's passive 1501 -1")]
    [InlineData(3058, "health -5, block 3, monster's passive 1501 2", "monster -2, health -2, monster's passive 1501 1")]
    [InlineData(9, "monster's passive 100001 -1", "health -5")]
    [InlineData(1010, "health -5, buff 10104 -1")]
    public void A_card_works_on_in_the_rounds_that_follow(int card, params string[] rounds)
    {
        using Table table = new();
        table.Hold(card).Play(card);
        foreach (string changes in rounds)
        {
            table.RememberState();
            Assert.Equal(changes, table.EndTurn().Changes("mana", "hand", "shell"));
        }
        Assert.Empty(table.Errors);
    }

    [Fact]
    public void Ten_ice_melt_in_a_turn_wherever_the_ice_came_from()
    {
        const int FrostBreath = 8452;
        using Table table = new();
        for (int i = 0; i < 4; i++) table.Act(FrostBreath);
        table.Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, 14, 12).EndTurn();
        Assert.Equal((2, 2), (table.Hero.GetStackBuff("kBuff_14"), table.Monster.GetStackBuff("kBuff_14")));
    }

    [Fact]
    public void What_answers_attacks_until_the_next_turn_ends_then_however_often_it_was_played()
    {
        using Table table = new();
        table.Hold(2010, 2010).Play(2010).Play(2010).RememberState();
        Assert.Equal("monster -7, block -22, passive 20104 -2", table.EndTurn().Changes("mana", "hand"));
    }

    [Fact]
    public void After_three_twin_tracks_three_cards_work_twice()
    {
        using Table table = new();
        table.Hold(1070, 1070, 1070, 1004, 1004, 1004, 1004).Play(1070).Play(1070).Play(1070).RememberState();
        Assert.Equal("monster -49, mana -4, passive 10408 -3", table.Play(1004).Play(1004).Play(1004).Play(1004).Changes("hand"));
    }

    [Fact]
    public void The_next_turn_alone_brings_more_cards_and_mana()
    {
        using Table table = new();
        table.Hold(1012).Play(1012).Give(TargetType.Self, PassiveActiveEffect.ActiveBuff, 8, 1);
        List<(int, float)> turns = [];
        for (int i = 0; i < 2; i++)
        {
            table.Hold().EndTurn();
            turns.Add((table.Hero.CardNumber, table.Hero.GetEnergy(CardCostType.Mana)));
        }
        Assert.Equal([(5, 4), (4, 3)], turns);
    }

    [Theory]
    [InlineData("3~2~6~2", "monster's buff 6 2", "monster -7, health -2.5, monster's buff 6 -1")]
    [InlineData("1~1~2~1.5", "block 15", "monster -7, block -15")]
    [InlineData("3~1~11~2", "buff 11 2", "monster -8.4, health -5")]
    [InlineData("1~1~22~1", "health 8", "monster -7, health -5")]
    [InlineData("2~1~900~1", "passive 900 1", "monster -7, health -4.65")]
    public void A_relic_begins_the_battle_and_helps_as_it_says(string relic, string begin, string round)
    {
        using Table table = new();
        table.Hero.SetHP(40, default);
        table.RememberState();
        table.Hero.OnActiveEffect(PassiveActiveEffectData.FromString(relic), default, EffectSource.RelicEffect, 1);
        Assert.Equal(begin, table.Changes());

        table.Hold(1004).Play(1004).EndTurn();
        Assert.Equal(round, table.Changes("hand", "mana"));
    }

    [Theory]
    [InlineData(1, "monster -7, mana -1")]
    [InlineData(2, "monster -7")]
    [InlineData(5, "monster -7, block 3, mana -1")]
    [InlineData(6, "monster -7, mana -1, hand 1")]
    [InlineData(7, "monster -9.1, mana -1")]
    [InlineData(8, "monster -10, mana -1")]
    [InlineData(9, "monster -14, mana -2")]
    [InlineData(10, "monster -7, mana -1, hand 1")]
    [InlineData(11, "monster -7, health 2.4, mana -1")]
    [InlineData(12, "monster -7, mana -1, monster's passive 1501 2")]
    public void A_gem_changes_every_play_of_its_card(int gem, string changes)
    {
        using Table table = new();
        table.Hold(1004);
        table.Hero.GetHand()![0].AddGem(gem);
        table.Hero.SetHP(40, default);
        table.RememberState();
        Assert.Equal(changes, table.Play(1004).Changes());
    }

    [Fact]
    public void The_swallow_strikes_by_itself_with_every_third_card_of_a_turn()
    {
        using Table table = new();
        table.Give(TargetType.Self, PassiveActiveEffect.ActivePassive, 10110, 1).Hold(1013, 1013, 1013, 1013, 1013);
        Assert.Equal([0, 0, 2.8f, 0, 0], Wounds(5));
        // The two cards of the last turn are no longer counted.
        table.EndTurn().Hold(1013, 1013, 1013);
        Assert.Equal([0, 0, 2.8f], Wounds(3));

        List<float> Wounds(int cards) => [.. Enumerable.Range(0, cards).Select(_ =>
        {
            float before = table.Monster.unitHealthManager.CurrentHP;
            return MathF.Round(before - table.Play(1013).Monster.unitHealthManager.CurrentHP, 2);
        })];
    }

    [Fact]
    public void The_bull_strikes_with_defence_cards_and_the_lantern_lays_burn_each_turn()
    {
        using Table table = new();
        table.Give(TargetType.Self, PassiveActiveEffect.ActivePassive, 20110, 1).Hold(1013, 1004);
        Assert.Equal("monster -1.4, block 4.5", table.Play(1013).Changes());
        table.RememberState();
        Assert.Equal("monster -7, mana -1", table.Play(1004).Changes());

        table.Give(TargetType.Self, PassiveActiveEffect.ActivePassive, 30410, 1).EndTurn();
        Assert.Equal("monster's passive 1501 2", table.Changes("health", "block", "mana", "hand"));
    }

    [Fact]
    public void Curses_work_when_drawn_or_when_the_turn_ends_and_a_snag_is_gone_then()
    {
        using Table table = new();
        table.Hold(1004, 1005);
        Assert.Equal("mana -1", Draw(6004));
        Assert.Equal("hand -1", Draw(6005));
        Assert.Equal("hand 1", Draw(6001));
        int held = table.Hero.CardNumber;
        Assert.Equal(held - 1 + 4, table.EndTurn().Hero.CardNumber);

        // Five damage from bleeding, five from the Straw Man, and two from burning, which has lost one stack.
        table.Hold(6002, 6006).EndTurn();
        Assert.Equal("health -12, passive 1501 2", table.Changes("mana", "hand", "shell"));

        string Draw(int curse)
        {
            table.RememberState();
            table.Hero.AddCardById(new Int2(curse, 0), false, null);
            return table.Changes();
        }
    }

    [Fact]
    public void Whoever_is_dazzled_misses_with_the_first_card_and_whoever_dodges_is_missed_once()
    {
        using Table table = new(monster: 603);
        table.EndTurn().Hold(1004, 1004, 1004).Play(1004);
        Assert.Equal("mana -1", table.Changes());
        table.Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, 29, 1).Play(1004);
        Assert.Equal("mana -1, monster's buff 29 -1", table.Changes());
        table.RememberState();
        Assert.Equal("monster -7, mana -1", table.Play(1004).Changes());
    }

    [Fact]
    public void Monsters_have_their_own_ways()
    {
        using (Table draugr = new(monster: 606))
        {
            draugr.Monster.SetHP(3, default);
            draugr.Hold(1004);
            Assert.Equal("monster -2, shell 15, mana -1, monster's passive 6061 -1", draugr.Play(1004).Changes());
        }
        using (Table ammit = new(monster: 612))
        {
            ammit.Monster.SetHP(50, default);
            ammit.Hold(2).Play(2).RememberState();
            Assert.Equal("monster 3.1, shell 8, health -3.1, block -11", ammit.EndTurn().Changes("mana", "hand"));
        }
        using (Table lamassu = new(monster: 613))
        {
            Assert.Equal("monster -14, health -6, mana -1", lamassu.Hold(1009).Play(1009).Changes());
        }
        using (Table polyphemus = new(monster: 4621))
        {
            polyphemus.Monster.SetHP(150, default);
            polyphemus.RememberState();
            Assert.Equal("monster's buff 5 1", polyphemus.EndTurn().Changes("mana", "hand"));
        }
        using (Table humbaba = new(monster: 622))
        {
            humbaba.EndTurn().Hold(1009, 1009).Play(1009);
            Assert.Equal("monster -7, mana -1, monster's buff 7 -4", humbaba.Changes());
            humbaba.RememberState();
            Assert.Equal("monster -8.75, mana -1, monster's buff 7 -3", humbaba.Play(1009).Changes());
        }
    }

    [Fact]
    public void Monsters_shed_what_harms_them_and_throw_curses_into_the_draw_pile()
    {
        using Table table = new();
        table.Give(TargetType.Enemy, PassiveActiveEffect.ActivePassive, 1501, 9).Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, 4, 8)
            .Give(TargetType.Enemy, PassiveActiveEffect.ActiveBuff, 11, 3);
        table.Act(8016);
        Assert.Equal(5, table.Monster.GetStackPassive("kPassive_1501") + table.Monster.GetStackBuff("kBuff_4"));
        Assert.Equal(3, table.Monster.GetStackBuff("kBuff_11"));

        table.Act(8006);
        Assert.Equal(2, table.Hero.GetCardNumberByCardType(CardType.Cursed, DeckIndex.InDrawPipe));
    }
}
