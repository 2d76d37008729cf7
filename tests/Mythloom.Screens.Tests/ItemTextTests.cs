using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

public sealed class ItemTextTests : IDisposable
{
    const int Hero = 17, Class = 101;

    readonly SavedGame _game = new();
    readonly string _hero = CharacterNameLocalizer.GetCharacterNameLocalized(Hero), _class = Texts.Character("class_101_name");

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_reward_is_called_by_what_the_player_knows()
    {
        Assert.Equal(_hero, Item.GetItemNameOnly(Item.Hero(Hero)));
        Assert.Contains(_hero, Item.GetItemNameOnly(Item.Shard(Hero, 3)));
        Assert.Contains(_class, Item.GetItemNameOnly(Item.ClassCurrency(Class, 3)));
        Assert.StartsWith(Texts.Adventure("consumable_item_01_name") + " - ", Item.GetItemNameOnly(Item.Consumable(1, 3)));
        Assert.Equal(Texts.General("slot_item_name"), Item.GetItemNameOnly(Item.AutoModeItem(-1, 0)));
        Assert.Equal("", Item.GetItemNameOnly(Item.CardCollectionItem(12, 3, 1)));
    }

    [Fact]
    public void A_tooltip_names_whose_shards_and_books_they_are()
    {
        Assert.Contains(_hero, Item.GetTooltip(Item.Shard(Hero, 1))!.HeaderText);
        var book = Item.GetTooltip(Item.ClassShard(Class, 1))!;
        Assert.Contains(_class, book.HeaderText);
        Assert.Contains(_class, book.ContentText);
        Assert.Equal(("", TooltipData.TooltipType.Text), (Item.GetTooltip(Item.Currency(1, 1))!.header, Item.GetTooltip(Item.Currency(1, 1))!.type));
        Assert.Equal(TooltipData.TooltipType.NonLocalze, Item.GetTooltip(Item.Currency(CurrencyType.RaCoin, 1))!.type);
        Assert.Null(Item.GetTooltip(Item.Hero(Hero)));
        Assert.Null(Item.GetTooltip(Item.CardCollectionItem(12, 3, 1)));
    }

    [Fact]
    public void Where_only_a_picture_is_shown_its_tooltip_names_the_item_and_counts_shards()
    {
        DataInventoryAPI.AddItem(Item.Shard(Hero, 3));
        Item[] items =
        [
            Item.Currency(CurrencyType.Diamonds, 1), new(ItemType.ClassCurrencySummon, 1, 1), Item.DungeonKey(1, 1),
            .. Enum.GetValues<QuarryTool>().Where(static tool => tool > 0).Select(static tool => new Item(ItemType.QuarryEvent, (int)tool, 1)),
        ];
        foreach (var item in items)
        {
            string[] lines = ItemTexts.NamedTooltip(item)!.ContentText.Split('\n');
            Assert.Equal($"<b>{Item.GetPlainName(item)}</b>", lines[0]);
            Assert.DoesNotContain(Item.GetPlainName(item), lines[1]);
        }
        Assert.EndsWith($" 3/{GameConfig.instance.GetShardRequiredToEnhance(1)}", ItemTexts.NamedTooltip(Item.Shard(Hero, 1))!.ContentText);
    }

    [Fact]
    public void A_booster_says_what_expeditions_need_until_they_are_unlocked()
    {
        string need = Texts.General("expedition_nobody");
        Assert.Contains(need, ItemTexts.AboutOf(Item.AutoModeItem(1, 1)));
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(ConfigController.ConfigMechanicUnlockRequirement.ciDiffLevelToUnlockAutoMode);
        Assert.DoesNotContain(need, ItemTexts.AboutOf(Item.AutoModeItem(1, 1)));
    }

    [Fact]
    public void The_log_tells_items_by_name_once_names_are_known()
    {
        Assert.Equal(["Gold 5", "Shard: 17", "Dungeon Key: 03", "Cannot find item type"],
            new[] { Item.Currency(1, 5), Item.Shard(Hero, 2), Item.DungeonKey(3, 1), Item.AutoModeItem(1, 1) }.Select(item => item.ToNonLocalizedString()));
        Assert.Equal($"Shard: {_hero} 2", ItemTexts.Describe(Item.Shard(Hero, 2)));
    }

    [Fact]
    public void A_cell_shows_each_kind_in_its_own_way()
    {
        Assert.Equal([(ItemLayout.Hero, ""), (ItemLayout.Shard, "3"), (ItemLayout.Currency, "5"), (ItemLayout.Currency, "1"), (ItemLayout.None, "")],
            new[] { Item.Hero(Hero), Item.Shard(Hero, 3), Item.Currency(1, 5), Item.CardCollectionItem(12, 3, 1), new(ItemType.Check, 1) }.Select(item =>
            {
                var look = ItemLook.Of(item);
                Assert.Equal(look.Layout != ItemLayout.None, look.Picture is not null);
                return (look.Layout, look.Amount);
            }));
        Assert.Equal((null, ItemRarity.Rare), (ItemLook.Of(Item.CharacterSkin(1701)).Rarity, ItemLook.Of(Item.Hero(Hero)).Rarity));
        Assert.NotNull(ItemLook.Of(Item.CardPackItem(Class, 1)).Sign);
        Assert.Null(ItemLook.Of(Item.CardPackItem(100, 1)).Sign);
    }

    [Fact]
    public void A_cell_forgets_what_it_showed_before()
    {
        Cell cell = new();
        Item.Shard(Hero, 3).SetupUI(cell);
        Assert.Equal(("3", true), (cell.Amount, cell.Mark is not null));
        Item.Currency(1, 5).SetupUI(cell, isShowAmount: false);
        Assert.Equal(("", false), (cell.Amount, cell.Mark is not null));
    }
}
