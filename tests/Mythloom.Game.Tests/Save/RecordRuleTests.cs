/*
 * Pins down small rules of single records, mostly without a saved game: text forms, equality,
 * arithmetic on stacks, queues and reachability on a map. Each test builds its own records and
 * shares nothing with the others. Card equality is not symmetric: the numbers of gems must match
 * and each gem of the first must occur in the second, so 4, 4 equals 4, 5 but not the other way
 * round.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Tests.Save;

public class RecordRuleTests
{
    [Theory]
    [InlineData("3_1/2/7_1~9_4/5")]
    [InlineData("3_1/0//")]
    public void A_card_fits_on_a_line_and_comes_back_from_it(string line)
    {
        // The second line has empty parts, which must survive the round trip too.
        var card = CardInHandData.FromCompact(line);
        Assert.Equal(line, card.ToCompact());
        // Neither value is part of the line, so both come back the same for any card.
        Assert.Equal((-1, false), (card.dynamicCost, card.isOriginal));
    }

    /// <summary>The gems of two copies of a card, and whether the first copy equals the second.</summary>
    [Theory]
    [InlineData(new[] { 4 }, new[] { 4 }, true)]
    [InlineData(new[] { 4 }, new[] { 5 }, false)]
    [InlineData(new[] { 4 }, new[] { 4, 5 }, false)]
    [InlineData(new[] { 5, 4 }, new[] { 4, 5 }, true)]
    [InlineData(new[] { 4, 4 }, new[] { 4, 5 }, true)]
    [InlineData(new[] { 4, 5 }, new[] { 4, 4 }, false)]
    public void Cards_with_the_same_gems_are_equal_however_old(int[] gems, int[] others, bool isEqual) =>
        Assert.Equal(isEqual, new CardInHandData("7,2") { gems = [.. gems] }.Equals(new(new Int2(7, 2)) { gems = [.. others], lifeTime = 9 }));

    [Fact]
    public void A_hero_uses_the_classes_whose_slots_are_open()
    {
        PlayerHeroData hero = new() { level = 10, currentEquipedClass = [101, 102, 103], listUnlockedClasses = [101, 1011, 1012, 102] };
        // The result keeps one place per slot, with -1 where no class can be used. At level 10 two
        // classes come through, at level 5 just the first.
        Assert.Equal([101, 102, -1], hero.GetAvailableClass());
        Assert.Equal([101, -1, -1], hero.GetAvailableClass(5));
        // Both 101 and 1011 lead to 1012, the highest unlocked of their line. For 103 nothing is
        // unlocked, and it comes back unchanged.
        Assert.Equal([1012, 1012, 103], new[] { 101, 1011, 103 }.Select(hero.HighestClassUnlocked));
    }

    /// <summary>
    /// Cloning replaces each null slot by an object with id -1. A slot left null would show up here
    /// as null.
    /// </summary>
    [Fact]
    public void A_copied_fighter_has_a_slot_for_every_skill() =>
        Assert.Equal([-1, 7, -1, -1], new DataCharacterInCombat { classData = [null, new(7), null, null] }.Clone().classData.Select(slot => slot?.id));

    [Fact]
    public void Only_stacks_of_the_same_thing_add_up()
    {
        Assert.Equal(7, (PlayerConsumableItem.AttachmentGem(3, 2) + PlayerConsumableItem.AttachmentGem(3, 5)).stack);
        // Integer division cuts toward zero, so -7 / 2 is -3 and not -4.
        Assert.Equal(-3, (new WorldItemData("a", -7) / 2).stack);
        Assert.Throws<ArgumentException>(() => PlayerConsumableItem.AttachmentGem(3, 1) + PlayerConsumableItem.AttachmentGem(4, 1));
        // The id is the same here; the different item type alone is enough to throw.
        Assert.Throws<ArgumentException>(() =>
            PlayerConsumableItem.AttachmentGem(3, 1) - new PlayerConsumableItem(ConsumableItemType.UsableConsumableItem, 3, 1));
        Assert.Throws<ArgumentException>(() => new WorldItemData("a", 1) + new WorldItemData("b", 1));
    }

    [Fact]
    public void Expeditions_leave_one_after_another()
    {
        AutoModeData expeditions = new();
        for (int hero = 17; hero < 20; hero++) expeditions.AddNewRun(hero, 1);
        Assert.Equal([AutoRunState.ONGOING, AutoRunState.INQUEUE, AutoRunState.INQUEUE], expeditions.runs.Select(run => run.state));
        // The first run takes one hour, and nextQueueTime is when it ends. The two waiting runs
        // follow one by one, which makes two hours more.
        Assert.Equal(TimeSpan.FromHours(2), expeditions.finishedTime - expeditions.nextQueueTime);
        Assert.Equal((0, 1), (expeditions.FindCurrentRun(), expeditions.FindTopQueue()));
    }

    [Fact]
    public void Only_places_up_the_road_can_be_reached()
    {
        Node camp = new(11, new(0, 0)), left = new(1, new(0, 1)), right = new(2, new(1, 1)), goal = new(-1, new(0, 2));
        // Each road has to be entered at both of its ends.
        foreach (var (from, to) in new[] { (camp, left), (camp, right), (left, goal) })
        {
            from.AddOutgoing(to.Point);
            to.AddIncoming(from.Point);
        }
        NodeMap map = new([[camp], [left, right], [goal]], []);
        // With an empty path not even the camp can be reached.
        Assert.False(map.IsMapAvailable(11));
        map.path.Add(camp);
        // Reaching looks ahead over several steps: the goal is available through the left node.
        Assert.True(map.IsMapAvailable(2) && map.IsMapAvailable(goal.Point));
        map.path.Add(right);
        Assert.True(map.IsMapAvailable(2));
        // No road leads from the right node to the goal, so taking it closes both the left node
        // and the goal.
        Assert.False(map.IsMapAvailable(1) || map.IsMapAvailable(goal.Point));
    }
}
