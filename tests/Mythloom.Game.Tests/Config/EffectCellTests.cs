/*
 * Pins down the small languages written inside table cells and the objects they become. Most tests
 * hand TableFiles.Read a header and a row as text, then inspect the typed record; the first calls
 * the constructor of ExecuterTargetData directly. Semicolons part entries, while tildes and commas
 * part the fields within them. Mistakes are observed through LogLines, which has to exist before
 * the table is read.
 */
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config;

/// <summary>The formats for the cells of cards, passives and characters, and the resulting values.</summary>
public class EffectCellTests
{
    /// <summary>
    /// The fields are target, id, numbers, feedback, one not checked here, condition and count. In
    /// the last case 0.5~spark splits into the number 0.5 and the inner feedback "spark", while
    /// "cut" belongs to the step itself. Left-out fields give one number 0, empty names, condition
    /// 0 and count 1.
    /// </summary>
    [Theory]
    [InlineData("2,15", TargetType.Enemy, 15, new float[] { 0 }, "", "", 0, 1)]
    [InlineData("1,7,3~2", TargetType.Self, 7, new float[] { 3, 2 }, "", "", 0, 1)]
    [InlineData("2,1,0.5~spark,cut,0,71,4", TargetType.Enemy, 1, new float[] { 0.5f }, "spark", "cut", 71, 4)]
    public void A_step_reads_from_its_target_to_its_count(string cell, TargetType target, int id, float[] numbers, string inner, string feedback, int condition,
        int count)
    {
        ExecuterTargetData step = new(cell);
        Assert.Equal(target, step.target);
        Assert.Equal(id, step.id);
        Assert.Equal(inner, step.parameters.feedbackEntity);
        Assert.Equal(feedback, step.feedbackEntity);
        Assert.Equal(condition, step.idCondition);
        Assert.Equal(count, step.executeTime);
        Assert.Equal(numbers, step.parameters.parameters);
    }

    /// <summary>
    /// The unreadable step stays in the list with id 0 and count 0, where a merely short step would
    /// count 1. Texts refer to steps by position, such as step2, so dropping one would shift the
    /// numbers of those after it. Even the empty piece after a final semicolon counts as a step and
    /// is logged.
    /// </summary>
    [Theory]
    [InlineData("1,4,word", 1)]
    [InlineData("0,4,,x", 1)]
    [InlineData("2,1,1;7", 2)]
    [InlineData("2,1,1;", 2)]
    public void A_step_that_cannot_be_read_does_nothing_but_keeps_its_place(string cell, int steps)
    {
        using var log = new LogLines();
        // The cell is quoted because its own commas would otherwise split it into columns.
        var card = TableFiles.Read<ConfigComboPowerTrigger>($"id,milestone,executerData\n1,5,\"{cell}\"").Records[0];
        Assert.Equal(steps, card.executerData.Count);
        Assert.Equal((0, 0), (card.executerData[^1].id, card.executerData[^1].executeTime));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_passive_effect_may_ask_that_something_does_not_hold()
    {
        var effects =
            TableFiles.Read<ConfigPassiveClass>("id,type,conditions,param,effects\n5,0,3~7;;16~120,,\"3~2~105;1~1~2007~4,2,hit_fx~2~-12\"").Records[0];
        // The empty piece between the two semicolons adds no condition, and here it is no mistake
        // either.
        Assert.Equal([(WorldConditionType.PlayingCharacter, 7), (WorldConditionType.HighestEndlessStage, 120)],
            effects.activeConditions.Select(condition => (condition.type, condition.paramaters[0])));
        // The third field is the id, the fifth the count and the sixth the condition. The first
        // effect stops after its id and so gets count 1 and condition 0. The minus in -12 is kept
        // in the value, as it marks a condition that must not hold.
        Assert.Equal([(PassiveActiveEffect.ActiveBuff, 105, 1, 0), (PassiveActiveEffect.ActiveExecter, 2007, 2, -12)],
            effects.effects.Select(effect => (effect.type, effect.idEffect, effect.ExecuteTime, effect.activeCondition)));
        // The fourth field, 4,2,hit_fx, mixes kinds: the numbers go to the list and the word
        // becomes the feedback.
        Assert.Equal([4, 2], effects.effects[1].parameters.parameters);
        Assert.Equal("hit_fx", effects.effects[1].parameters.feedbackEntity);
    }

    [Fact]
    public void Arguments_of_descriptions_know_where_they_come_from()
    {
        var arguments = TableFiles.Read<ConfigAdditionalSkill>("id,name,des,parameters\n1,,,\"Style,burn;CardName,1001,2;0,40\"").Records[0].localizeParameters;
        // A source may be given by name or by number, as 0 for String. The word after Style is
        // turned into an empty pair of style tags, while other arguments stay as written.
        Assert.Equal([LocalizeParameterType.Style, LocalizeParameterType.CardName, LocalizeParameterType.String], arguments.Select(argument => argument.Type));
        Assert.Equal([["<style=burn></style>"], ["1001", "2"], ["40"]], arguments.Select(argument => argument.Param));
    }

    [Fact]
    public void A_character_skips_stats_that_do_not_exist()
    {
        using var log = new LogLines();
        var hero = TableFiles.Read<ConfigCharacter>(
            "id,isNPC,isMale,tier,stats,resistances,passives,skill\n17,false,false,Rare,1~10~2~0.1;99~5~1~1,3~4;,171~1;172~8,\"705,20\"").Records[0];
        // Stat 99 is unknown, so it is logged and left out while stat 1 of the same cell survives.
        Assert.Contains("99", Assert.Single(log.Errors));
        // From 1~10~2~0.1 the base is 10. Enhance level 3 adds two steps of 2, and level 5 adds
        // four steps of 0.1 to the factor: 14 * 1.4 = 19.6.
        Assert.Equal((10 + 2 * 2) * 1.4f, GameConfig.GetCharacterStat(Assert.Single(hero.statData), levelEnhance: 3, level: 5), 4);
        Assert.Equal((DamageElemental.Fire, 4), (hero.lsResistanceData[0].elemental, hero.lsResistanceData[0].stack));
        Assert.Equal([1, 8], hero.lsPassiveData.Select(passive => passive.unlockLevel));
        // The skill cell 705,20 opens the skill at level 20 itself, not after it.
        Assert.Equal((false, true), (hero.HasUnlockUniqueSkill(19), hero.HasUnlockUniqueSkill(20)));
    }

    [Fact]
    public void Go_buttons_and_quarry_floors_read_their_own_forms()
    {
        var quest = TableFiles.Read<ConfigEventDailyQuest>("id,task,text,goto\n1,2,3,OPEN_POPUP=12~3\n2,2,3,0=").Records;
        Assert.Equal([SingleGotoViewType.OPEN_POPUP, SingleGotoViewType.GOTO_VIEW], quest.Select(record => record.gotoViewData!.type));
        // The part after the equals sign may be empty, which gives an empty list and not null.
        Assert.Equal([[12, 3], []], quest.Select(record => record.gotoViewData!.listParam));

        var floor = TableFiles.Read<ConfigCelestialQuarryData>("floor,rows,columns,stiff,rewards\n1,3,3,1~1,3~2;1~1;;4").Records[0];
        // The spawner is a flat list with one entry for each object: 3~2 puts two chests into it.
        Assert.Equal([QuarryState.NormalChest, QuarryState.NormalChest, QuarryState.Tool], floor.rewardsSpawner);
    }

    [Fact]
    public void A_map_changes_its_background_and_sorts_its_rewards_but_not_their_saved_flags()
    {
        // The header names only the first cells, yet the rewards far to their right are read, so
        // cells are found by position.
        var map = TableFiles.Read<ConfigCampaignMap>("idMap,,,backgrounds\n1,,,1~forest;20~cave,,,,,,,,,,,\"25=2~7~1;;10=1~3~100,1~2~5\"").Records[0];
        Assert.Equal([(1, "forest"), (20, "cave")], map.customCampaignBG.Select(step => (step.stageChange, step.bgName)));
        Assert.Equal([10, 25], map.listReward.Select(milestone => milestone.requiredPoint));
        // Saved flags follow the order of the cell, where 25 comes before 10. So [true, false]
        // means that 25 is paid, and after sorting by points the flag has to move to the second
        // place.
        Assert.Equal([false, true], map.PaidRewards([true, false]));
        Assert.Equal([Item.Currency(3, 100), Item.Currency(2, 5)], map.listReward[0].rewards);
        Assert.Equal(25, map.HighestRequiredPoint);
    }
}
