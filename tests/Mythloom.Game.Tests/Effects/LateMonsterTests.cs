using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Effects;

/// <summary>
/// Checks the cards and passives of the monsters of maps 4 and 5. Damage is measured relative to their Might, which can change with balancing.
/// </summary>
public class LateMonsterTests
{
    const int Needle = 1, Thimble = 2, Knot = 3, Spark = 3052, Isis = 19;

    /// <summary>The hero plays the cards and ends the turn, after a number of turns without any action.</summary>
    [Theory]
    [InlineData(633, 1, 1.2f + 6 * .2f)]
    [InlineData(633, 1, 1.2f + 4 * .2f, Needle, Needle)]
    [InlineData(635, 1, 1.5f)]
    [InlineData(635, 1, 1.5f + 3 * .12f, Needle, Needle, Needle)]
    [InlineData(634, 0, 1.4f, Needle, Needle)]
    [InlineData(634, 0, 1.4f + .5f, Needle, Needle, Needle)]
    [InlineData(636, 0, 1.75f, Needle)]
    [InlineData(636, 0, 1.25f, Thimble, Thimble)]
    [InlineData(638, 0, 1.8f, Needle)]
    [InlineData(638, 0, 1.8f * .8f, Spark)]
    [InlineData(638, 0, 1.8f * .6f, Needle, Needle, Needle, Needle)]
    public void What_the_hero_plays_changes_how_hard_the_monster_hits(int monster, int idleTurns, float share, params int[] cards)
    {
        using Table table = new(Isis, monster);
        for (int i = 0; i < idleTurns; i++) table.Hold().EndTurn();
        float before = Health(table);
        table.Hold(cards);
        foreach (int card in cards) table.Play(card);
        table.Hero.armorManager.SetBlock(0);
        table.EndTurn();
        Assert.Equal(share, (before - Health(table)) / Might(monster), .02);
        Assert.Empty(table.Errors);
    }

    [Theory]
    [InlineData(8018, 3, 3, Needle, 0, true)]
    [InlineData(8019, 4, 2, Needle, 0, true)]
    [InlineData(8020, 4, 3, Needle, 1, true)]
    [InlineData(8037, 4, 3, Knot, 1, false)]
    [InlineData(8045, 4, 3, Needle, 0, false)]
    public void A_hindrance_lasts_for_the_next_turn_alone(int played, int drawn, int mana, int card, int cost, bool isPlayable)
    {
        using Table table = new();
        table.Monster.SetFixActionQueue([Turn(played), Turn(8003)], 0, isOverrideQueueIndex: true);
        Assert.Equal((drawn, mana, cost, isPlayable), NextTurn());
        Assert.Equal((4, 3, card == Needle ? 0 : 1, true), NextTurn());

        static ListMonsterActionCollection Turn(int card) => new([new(new(card, 0), [])]);

        (int, int, int, bool) NextTurn()
        {
            table.Hold().EndTurn();
            (int cards, int energy) = (table.Hero.CardNumber, (int)table.Hero.GetEnergy(CardCostType.Mana));
            var held = table.Hold(card).Hero.GetHand()![0];
            return (cards, energy, (int)held.GetCost(), table.Hero.IsPlayable(held));
        }
    }

    [Theory]
    [InlineData(.6f, 2)]
    [InlineData(.4f, 3.5f)]
    public void The_night_knife_cuts_deeper_below_half_health(float health, float share)
    {
        using Table table = new(Isis, 641);
        table.Hero.SetHPByPercent(health, default);
        table.Hero.armorManager.SetBlock(100);
        table.Act(8026);
        Assert.Equal(share * Might(641), 100 - table.Hero.armorManager.CurrentBlock, .02);
    }

    [Fact]
    public void The_dawn_dart_turns_block_against_the_hero()
    {
        using Table table = new(Isis, 642);
        table.Hero.armorManager.SetBlock(50);
        float before = Health(table);
        table.Act(8027);
        Assert.Equal(10 + .35f * Might(642), before - Health(table), .02);
    }

    [Fact]
    public void Xingtian_swings_what_is_left_of_his_block()
    {
        using Table table = new(Isis, 643);
        table.Hold().EndTurn().Monster.armorManager.SetBlock(7);
        float before = Health(table);
        table.Hold().EndTurn();
        Assert.Equal(7 + 1.2f * Might(643), before - Health(table), .02);
        Assert.Equal(0, table.Monster.armorManager.CurrentBlock);
    }

    [Theory]
    [InlineData(.05f, 1, 5)]
    [InlineData(.35f, 4, 3)]
    [InlineData(.95f, 10, 1)]
    public void Wounds_open_the_mouths_of_Cipactli_and_put_the_heads_of_Xiangliu_to_sleep(float lost, int mouths, int heads)
    {
        Assert.Equal(mouths, Wounded(651, monster => monster.GetStackBuff(StringUtility.ToBuffKey(6512))));
        Assert.Equal(heads, Wounded(652, monster => monster.CurrentCardBehaviorData.Count(monster.IsPlayable)));

        int Wounded(int id, Func<EnemyUnit, int> count)
        {
            using Table table = new(Isis, id);
            var monster = table.Monster;
            monster.OnDamaged(DamageTable.PhysicDamage(monster.unitHealthManager.MaxHp * lost, TargetType.Self, DamageType.Pierce), TargetType.Self, default);
            // A Defence card, which closes one of the mouths.
            table.Hold(Thimble).Play(Thimble);
            return count(monster);
        }
    }

    [Fact]
    public void Every_curse_of_a_map_changes_the_battle_and_each_level_in_another_way()
    {
        using (new Table()) Assert.NotEmpty(ConfigController.ConfigMapCurse.Records);
        Dictionary<string, ConfigMapPassiveRecord> seen = [];
        foreach (var curse in ConfigController.ConfigMapCurse.Records.Where(curse => curse.type == WorldEffectType.ProvideBattleEffect).ToList())
        {
            using Table table = new();
            foreach (var effect in curse.activeEffectData) table.Hero.OnActiveEffect(effect, default, EffectSource.Cursed, 1);
            table.Hero.SaveDeckData();
            var cursed = DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DRAW_CARD_IN_DECK).Where(CardInHandData.IsCursedCard);
            string change = table.Changes() + string.Concat(cursed.Select(card => card.id));
            string whole = change + string.Concat(curse.enemyTierApply);
            bool isNew = change != "" && (seen.TryAdd(whole, curse) || IsOfOtherDifficulty(seen[whole], curse));
            Assert.True(isNew, $"Curse {curse.id} does nothing new.");
            Assert.Empty(table.EndTurn().Errors);
        }

        // The price of the secret gate is the same curse, with levels of its own for some difficulties.
        static bool IsOfOtherDifficulty(ConfigMapPassiveRecord one, ConfigMapPassiveRecord other) =>
            one.localizeKeyName == other.localizeKeyName && one.id / 10 != other.id / 10;
    }

    static float Health(Table table) => table.Hero.unitHealthManager.CurrentHP;

    static float Might(int monster) => ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(monster)!.statData[0].statBase;
}
