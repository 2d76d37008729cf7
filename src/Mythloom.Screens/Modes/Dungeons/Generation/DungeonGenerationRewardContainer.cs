using Mythloom.Game.Config;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Dungeons;

/// <summary>The possible rewards of a tier in up to three sections. For loot, only the types are shown.</summary>
sealed class DungeonGenerationRewardContainer : Column
{
    readonly (Node Section, ItemList Items) firstRewardObj, dailyTierClearingRewardObj, lootRewardObj;

    public DungeonGenerationRewardContainer(float width)
    {
        (Spacing, Align) = (Space.Wide, Anchor.Top);
        firstRewardObj = AddSection(width, "dungeon_first_clear", showsAmount: true);
        dailyTierClearingRewardObj = AddSection(width, "dungeon_daily_title", showsAmount: true);
        lootRewardObj = AddSection(width, "dungeon_loot", showsAmount: false);
    }

    public void InitData(IReadOnlyList<Item> firstClearRewards, IReadOnlyList<Item> dailyTierClearingRewards, IReadOnlyList<Item> lootRewards)
    {
        Show(firstRewardObj, firstClearRewards);
        Show(dailyTierClearingRewardObj, dailyTierClearingRewards);
        Show(lootRewardObj, lootRewards);

        static void Show((Node Section, ItemList Items) part, IReadOnlyList<Item> items)
        {
            part.Section.On = items.Count > 0;
            part.Items.Init(items);
        }
    }

    (Node, ItemList) AddSection(float width, string title, bool showsAmount)
    {
        ItemList items = new(112) { isShowAmount = showsAmount, Anchor = Anchor.Bottom, Place = new(0, Space.Small) };
        items.SizeChanged += () => items.Scale = new(Math.Min(1, width / Math.Max(1, items.Width)));
        var section = Add(new Node { Size = new(width, 176) });
        section.Add(new LocalLabel(Theme.Type.Carved(32), new(GameConfig.GENERAL_LOCALIZE_TABLE, title)) { Anchor = Anchor.Top, Wraps = false }, items);
        return (section, items);
    }
}
