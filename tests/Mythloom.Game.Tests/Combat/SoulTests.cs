/*
 * Adds souls to the hero's PlayerComboManager and reads from his block which milestones fired. The
 * constructor installs a table of marks before the arena begins, and each mark's power gives
 * either First or Second units of block. Fired splits the sum back into two counts and sets the
 * block to zero, so every read starts a new count.
 */
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Combat;

/// <summary>Souls and their powers. Each power gives block, with a different amount for each milestone.</summary>
public sealed class SoulTests : IDisposable
{
    /// <summary>
    /// Two counts share one number: two first marks and one second make 102, which splits into 102
    /// % 100 = 2 and 102 / 100 = 1. This holds as long as the first fires fewer than 100 times
    /// between two reads.
    /// </summary>
    const int First = 1, Second = 100;

    readonly Arena _arena = new();
    readonly SmallTables _tables = new();

    public SoulTests()
    {
        // Pairs of id and number of souls. Ids 1 and 2 are the green marks at 5 and 10, and id 11
        // is the red one at 5.
        ConfigController.ConfigComboPowerTrigger = SmallTables.Of<ConfigComboPowerTrigger, ConfigComboPowerTriggerRecord>(
            [.. new[] { (1, 5), (2, 10), (11, 5), (21, 6), (22, 12), (31, 5), (41, 10), (42, 20), (1001, 5), (2001, 5), (2002, 25), (4001, 5) }.Select(Mark)]);
        _arena.Begin();
        _arena.Hero.armorManager.SetBlock(0);
    }

    PlayerComboManager Souls => _arena.Hero.playerComboManager;

    /// <summary>How often each milestone was triggered since the last call.</summary>
    (int, int) Fired
    {
        // Reading has a side effect, which is why some tests read it into a discard to drop
        // earlier triggers. Rounding comes before the cast, as the division can land just below a
        // whole number.
        get
        {
            int fired = (int)MathF.Round(_arena.Hero.armorManager.CurrentBlock / _arena.Hero.GetStatValue(StatType.AmplifyBlock));
            _arena.Hero.armorManager.SetBlock(0);
            return (fired % Second, fired / Second);
        }
    }

    public void Dispose()
    {
        _arena.Dispose();
        _tables.Dispose();
    }

    [Fact]
    public void A_mark_fires_at_each_of_its_multiples()
    {
        // Twelve souls at once pass 5 and 10, so the first mark fires twice and the second once.
        // Fourteen reach nothing new, and fifteen fire the first again.
        Souls.OnAddCombo(ComboType.GreenCombo, 12);
        Assert.Equal((2, 1), Fired);
        Souls.OnAddCombo(ComboType.GreenCombo, 2);
        Assert.Equal((0, 0), Fired);
        Souls.OnAddCombo(ComboType.GreenCombo, 1);
        Assert.Equal((1, 0), Fired);
    }

    [Fact]
    public void Quests_hear_which_marks_were_reached()
    {
        // A quest gets one message per mark with the number of times, not one per firing. The
        // registration ends with the test.
        List<string> heard = [];
        using var listening = QuestnAchievementController.instance.RegisterEvent(TaskType.ReachComboMilestone,
            (times, _, about) => heard.Add($"{times} times {about[0]} of {(ComboType)about[1]}"));
        Souls.OnAddCombo(ComboType.GreenCombo, 12);
        Assert.Equal(["2 times 5 of GreenCombo", "1 times 10 of GreenCombo"], heard);
    }

    [Fact]
    public void A_mark_that_was_moved_away_from_the_first_one_fires_once_all_the_same()
    {
        // The milestones 5 and 10 become 6 and 11.
        Souls.AddMilestoneMod(ComboType.GreenCombo, new(1, StatModType.BaseAddition, 1, StatModLifeTimeType.None, "later", null));
        List<(int, int)> fired = [];
        for (int souls = 1; souls <= 13; souls++)
        {
            Souls.OnAddCombo(ComboType.GreenCombo, 1);
            fired.Add(Fired);
        }
        // The change moves the mark itself and not each multiple, so the first fires at 6 and 12,
        // not at 6 and 11. Entry 0 of the list belongs to one soul.
        Assert.Equal([6, 12], Enumerable.Range(1, 13).Where(souls => fired[souls - 1].Item1 > 0));
        Assert.Equal([11], Enumerable.Range(1, 13).Where(souls => fired[souls - 1].Item2 > 0));
    }

    [Fact]
    public void Another_colour_begins_anew_but_pure_souls_are_kept()
    {
        // Red drops the 4 green souls and starts at 3. Pure adds to them, giving 7, and green then
        // goes on from there to 8. At 10 both green marks fire, but the 5 that was passed earlier
        // is not made up for.
        Souls.OnAddCombo(ComboType.GreenCombo, 4);
        Souls.OnAddCombo(ComboType.RedCombo, 3);
        Assert.Equal((ComboType.RedCombo, 3), Souls.GetCurrentCombo());
        Souls.OnAddCombo(ComboType.PureCombo, 4);
        Assert.Equal((ComboType.PureCombo, 7), Souls.GetCurrentCombo());
        _ = Fired;
        // The first seven souls have already triggered everything they could.
        Souls.OnAddCombo(ComboType.GreenCombo, 1);
        Assert.Equal((ComboType.GreenCombo, 8), Souls.GetCurrentCombo());
        Assert.Equal((0, 0), Fired);
        Souls.OnAddCombo(ComboType.GreenCombo, 2);
        Assert.Equal((1, 1), Fired);
    }

    [Fact]
    public void An_effect_turns_souls_into_a_stronger_kind_while_it_lasts()
    {
        // Green is first turned into red by bloom, and just then does mastery find something to
        // match, though it was registered earlier. The souls are still reported as red. Without
        // mastery, the fourth soul fires nothing.
        Turn mastery = new(ComboType.RedCombo, ComboType.DefenseMasteryComboLv3), bloom = new(ComboType.GreenCombo, ComboType.RedCombo);
        Souls.OnAddCombo(ComboType.RedCombo, 2);
        Souls.RegisterComboConverter(1, mastery);
        Souls.RegisterComboConverter(0, bloom);
        Souls.OnAddCombo(ComboType.GreenCombo, 1);
        Assert.Equal((ComboType.RedCombo, 3), Souls.GetCurrentCombo());
        Assert.Equal((1, 0), Fired);
        Souls.UnregisterComboConverter(1, mastery);
        Souls.OnAddCombo(ComboType.RedCombo, 1);
        Assert.Equal((0, 0), Fired);
    }

    [Fact]
    public void A_condition_that_does_not_hold_lets_its_opposite_happen_once()
    {
        using SmallTables tables = new();
        ConfigController.ConfigConditionExecuter = SmallTables.Of<ConfigConditionExecuter, ConfigConditionExecuterRecord>(
            new ConfigConditionExecuterRecord { id = 1, type = ExecuterConditionType.CheckHPPercent, target = TargetType.Self, rangeCondition = new(0, 10) });
        // This changes the record in place, which is possible because the constructor builds a new
        // table for every test. The last number links a step to condition 1, and -1 to its
        // opposite.
        var steps = ConfigController.ConfigComboPowerTrigger.GetRecordByKeySearch(11)!.executerData;
        steps.Clear();
        steps.AddRange([new($"1,2,{First},,0,1"), new($"1,2,{Second},,0,-1")]);
        // Fifteen souls reach the red mark three times. Outside the health range this gives the
        // first step twice and the opposite once; at 5 percent, inside the range of 0 to 10, it
        // gives the first step three times.
        Souls.OnAddCombo(ComboType.RedCombo, 15);
        Assert.Equal((2, 1), Fired);
        _arena.Hero.SetHPByPercent(0.05f, default);
        Souls.OnAddCombo(ComboType.RedCombo, 15);
        Assert.Equal((3, 0), Fired);
    }

    [Fact]
    public void Souls_last_until_the_battle_goes_on()
    {
        Souls.OnAddCombo(ComboType.BlueCombo, 8);
        // Init on the same manager reads back what was saved. Marks reached by the first 8 souls
        // must not fire again when 3 more arrive.
        Souls.SaveData();
        Souls.Init();
        _ = Fired;
        Assert.Equal((ComboType.BlueCombo, 8), Souls.GetCurrentCombo());
        Souls.OnAddCombo(ComboType.BlueCombo, 3);
        Assert.Equal((0, 0), Fired);
    }

    /// <summary>
    /// Ids that end in 2 are second marks and give 100 units, the others 1.
    /// </summary>
    static ConfigComboPowerTriggerRecord Mark((int Id, int Souls) mark) =>
        new() { id = mark.Id, milestone = mark.Souls, executerData = [new($"1,2,{(mark.Id % 10 == 2 ? Second : First)}")] };

    sealed class Turn(ComboType from, ComboType to) : IConverter<ComboType>
    {
        public ComboType Converter(ComboType type) => type == from ? to : type;
    }
}
