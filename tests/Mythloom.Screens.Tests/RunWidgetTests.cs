using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Information;
using Mythloom.Screens.Items;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

public sealed class RunWidgetTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(1, "1", "2", "")]
    [InlineData(9, "2", "1", "Works twice.")]
    public void A_card_outside_a_battle_reads_as_its_bead_makes_it(int gem, string cost, string souls, string end)
    {
        var card = Layers.Canvas().Add(new CardContainerUI());
        card.Init(new CardInHandData(new Int2(1004, 0)) { gems = [gem] }, false);
        Assert.Equal((cost, souls), (card.Cost, card.Souls));
        Assert.EndsWith(end, card.Rules);
    }

    [Fact]
    public void A_price_follows_the_purse()
    {
        DataAPIController.SetData(10, DataPath.DIC_CURRENCY_DATA, CurrencyType.Diamonds);
        DataAPIController.SetData(0, DataPath.DIC_CURRENCY_DATA, CurrencyType.PremiumSummonTicket);
        var price = Layers.Canvas().Add(new CostCurrencyUI());
        price.Init(Item.Currency(CurrencyType.PremiumSummonTicket, 1), Item.Currency(CurrencyType.Diamonds, 50));
        Assert.False(price.IsAffordable);
        DataAPIController.SetData(50, DataPath.DIC_CURRENCY_DATA, CurrencyType.Diamonds);
        Assert.Equal((true, CurrencyType.Diamonds, "50"), Shown());
        DataAPIController.SetData(1, DataPath.DIC_CURRENCY_DATA, CurrencyType.PremiumSummonTicket);
        Assert.Equal((true, CurrencyType.PremiumSummonTicket, "1"), Shown());

        (bool, CurrencyType, string) Shown() =>
            (price.IsAffordable, (CurrencyType)price.ShownCost.id, price.Children[0].Children.OfType<Label>().Single().Text);
    }

    [Fact]
    public void The_last_stage_before_the_boss_leaves_his_number_free()
    {
        var road = Layers.Canvas().Add(new CurrentStageProgressBar());
        road.SetMap(23, 1, 24);
        var (stage, boss) = (Number("23"), Number("24"));
        Assert.True(stage.ScreenCorners.Item3.X < boss.ScreenCorners.Item1.X);

        Label Number(string text) => InSight.Seen<Label>(road).Single(label => label.Text == text);
    }

    /// <summary>The first slot opens the skill tree, the others are unlocked at the levels given by the rules.</summary>
    [Fact]
    public void A_hero_carries_skills_in_the_places_that_the_level_opened()
    {
        var config = GameConfig.instance.config;
        HeroSkillEquippedUI first = new(0, 40), second = new(1, 40), beyond = new(9, 40);
        first.Setup(101, config.levelUnlockSkillTree - 1, true);
        Assert.Equal((false, true, true), (first.IsUnlocked, first.IsDark, first.IsLocked));
        first.Setup(101, config.levelUnlockEquippedSkillSlot[0], true);
        Assert.Equal((true, false, 101), (first.IsUnlocked, first.IsDark, first.Id));
        second.Setup(-1, config.levelUnlockEquippedSkillSlot[1] - 1, true);
        Assert.True(second.IsLocked);
        second.Setup(-1, config.levelUnlockEquippedSkillSlot[1], true);
        Assert.False(second.IsLocked);
        beyond.Setup(-1, 1000, true);
        Assert.True(beyond.IsLocked);
    }

    [Fact]
    public void A_click_explains_a_skill_and_the_next_one_closes_it()
    {
        Stage.Root.Add(new InputController());
        GlobalTooltipController.RegisterInputEvent();
        var skills = Layers.Canvas().Add(new HeroSkillEquippedContainer());
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17);
        skills.Setup(ConfigController.ConfigCharacter.GetRecordByKeySearch(17)!, hero.equippedSkillTreeDatas, 99, true, false, false, true);
        _game.Stage.Step();
        Node unique = skills.Children[0].Children[0], first = skills.Children[0].Children[1];
        string name = Texts.Adventure("additional_skill_101_name");
        _game.Stage.Tap(first);
        _game.Stage.Run(.3);
        _game.Stage.Hover(name);
        _game.Stage.Tap(unique);
        _game.Stage.Run(.3);
        Assert.Throws<InvalidOperationException>(() => _game.Stage.Hover(name));
        _game.Stage.Tap(unique);
        _game.Stage.Run(.3);
        Assert.Null(GlobalTooltipController.currentTooltipShower);
    }

    [Fact]
    public void Shaken_things_end_where_they_were()
    {
        var stage = Layers.Canvas().Add(new Node { Place = new(7, 3) });
        Stage.Root.Add(new CameraShakerManager(stage) { Channel = 2 });
        CameraShake.Trigger(.5f, 20, 30);
        _game.Stage.Run(.1);
        Assert.Equal(new(7, 3), stage.Place);
        CameraShake.Trigger(.5f, 20, 30, channel: 2);
        _game.Stage.Run(.1);
        Assert.NotEqual(new(7, 3), stage.Place);
        CameraShake.Trigger(.5f, 20, 30, channel: 2);
        _game.Stage.Run(.6);
        Assert.Equal(new(7, 3), stage.Place);
    }

    [Fact]
    public void A_second_card_burns_only_when_the_first_is_gone()
    {
        List<string> gone = [];
        CardFace first = Layers.Canvas().Add(new CardFace()), second = Layers.Canvas().Add(new CardFace());
        CardMaskingObject mask = new();
        mask.SetMask(first, () => gone.Add("first"));
        _game.Stage.Run(.5);
        Assert.InRange(first.FadeAmount, .2f, .9f);
        mask.SetMask(second, () => gone.Add("second"));
        Assert.Equal(["first"], gone);
        _game.Stage.Run(1.1);
        Assert.Equal(["first", "second"], gone);
    }

    [Fact]
    public void A_film_that_does_not_loop_ends_on_its_last_picture()
    {
        Artwork[] frames = [.. new[] { "icon_skill_active_101", "icon_skill_active_111", "icon_skill_active_121" }.Select(name => Pictures.Find(name)!)];
        int ends = 0;
        var film = Layers.Canvas().Add(new ImageAnimator { loop = false, onLoop = () => ends++ });
        film.Setup(frames, 10);
        _game.Stage.Run(.15);
        Assert.Equal((true, frames[1]), (film.IsActive, film.Art));
        _game.Stage.Run(.5);
        Assert.Equal((false, frames[2], 1), (film.IsActive, film.Art, ends));
    }

    [Fact]
    public void Empty_frames_fill_the_last_row_of_a_store()
    {
        StorageItemUIElementRow row = new(4);
        row.SetData(null, [.. Enumerable.Range(1, 6).Select(id => Item.Consumable(id, id))], 4, isShow: false);
        var cells = row.cells;
        Assert.Equal(["5", "6", "", ""], cells.Select(cell => cell.Amount));
    }

    [Fact]
    public void Treasures_lie_in_cells_as_what_they_hold()
    {
        OpenRewardData[] treasure =
        [
            new(TreasureType.Currency, (CurrencyType.Coin, 12)), new(TreasureType.ClassCurrency, Item.ClassCurrency(101, 3)),
            new(TreasureType.ConsumableItem, PlayerConsumableItem.AttachmentGem(5, 1)), OpenRewardData.Of(new WorldItemData("frostseal", 2)),
            new(TreasureType.Card, new List<Int2> { new(12, 0), new(9, 0), new(7, 0) }),
        ];
        var cell = Layers.Canvas().Add(new RewardCell());
        List<string> amounts = [];
        foreach (var reward in treasure)
        {
            cell.Init(reward);
            amounts.Add(cell.Amount);
        }
        Assert.Equal(["12", "3", "1", "2", "3"], amounts);
        Assert.DoesNotContain(_game.Stage.Lines, line => line.Level >= LogLevel.Warning);
    }

    /// <summary>Content with a height of 1000 in a window of 400, with a marked position measured from the bottom.</summary>
    [Theory]
    [InlineData(200, 0)]
    [InlineData(500, .5f)]
    [InlineData(900, 1)]
    public void A_long_list_brings_the_chosen_entry_into_the_middle(float height, float position)
    {
        Node content = new() { Size = new(100, 1000) }, mark = new() { Size = new(10), Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, height) };
        content.Add(mark);
        var list = Layers.Canvas().Add(new ScrollArea(content) { Size = new(100, 400) });
        list.FocusOnItem(mark);
        Assert.Equal(position, list.NormalizedPosition.Y, 3);
    }
}
