using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Services;
using Mythloom.Screens.Information;
using Mythloom.Screens.Run;
using Mythloom.Spare;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>Widgets and helpers that no screen of the game uses.</summary>
public sealed class SpareWidgetTests
{
    static T Put<T>(T node) where T : Node => Layers.Canvas().Add(node);

    [Fact]
    public void The_ring_of_the_stick_trails_the_pointer_and_returns()
    {
        using SavedGame game = new();
        var stick = Put(new JoyStickInput(100));
        game.Stage.Press(stick);
        foreach (int x in (int[])[20, 300]) game.Stage.Hover(stick.ScreenPlace + new Vector2(x, 0));
        Assert.Equal((Vector2.UnitX, 300, 200), (stick.moveDir, stick.knod.Place.X, stick.outImage.Place.X));
        game.Stage.Release();
        Assert.Equal((Vector2.Zero, 300, 0), (stick.moveDir, stick.knod.Place.X, stick.outImage.Place.X));
    }

    [Fact]
    public void A_header_shows_its_second_text_on_demand_and_its_feedback_plays_at_each_show()
    {
        using SavedGame game = new();
        int plays = 0;
        var header = Put(new CustomHeaderView(new("General", "heroes")).With(new UnitParticleManager(() => plays++)));
        Assert.Equal(["Heroes"], Words(header));
        header.On = false;
        new BaseViewAnimation().OnShowAnim(() => header.On = true);
        header.SetString("Gods");
        header.SetAdditionalInfo("3/8");
        Assert.Equal(["Gods", "3/8"], Words(header));
        Assert.Equal(2, plays);
    }

    [Fact]
    public void The_single_list_of_stats_holds_both_pages_and_a_locked_passive_shows_no_icon()
    {
        using SavedGame game = new();
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(17)!;
        HeroStatUIContainer pages = Put(new HeroStatUIContainer()), list = Put(new HeroStatUIContainer(isShowGrid: false));
        pages.SetupStats(hero, 5);
        list.SetupStats(hero, 5);
        List<string> both = [.. pages.Stats.Select(line => line.Reading)];
        pages.ShowResistanceStat();
        both.AddRange(pages.Stats.SkipLast(1).Select(line => line.Reading));
        Assert.Equal(both, list.Stats.Select(line => line.Reading));

        var passive = Put(new HeroPassiveElement());
        passive.Init(hero.lsPassiveData[0].id, level: 1, unlockLevel: 6, disableEmptySkillComponent: true);
        Assert.Equal((true, false), (passive.On, passive.IsLocked));
    }

    [Theory]
    [InlineData(1, "1", 0)]
    [InlineData(4, "1 2", 2)]
    public void Resistances_fill_the_widgets_there_are(int resistances, string shown, int errors)
    {
        using SavedGame game = new();
        HeroResistanceUIElement[] widgets = [new(), new()];
        var row = Put(new Row().With(widgets[0], widgets[1]));
        var data = Enumerable.Range(1, resistances).Select(i => new CharacterResistanceData(DamageElemental.Fire, i));
        CharacterResistanceData.SetupElemental([.. data], widgets);
        Assert.Equal((shown, errors), (string.Join(' ', Words(row)), game.Stage.Lines.Count(line => line.Text == "There are more element than 4")));
    }

    [Fact]
    public void A_list_of_rewards_is_granted_whole()
    {
        using SavedGame game = new();
        var gold = Item.Currency(CurrencyType.Gold, 5);
        var before = Item.GetItemAmount(gold);
        Extentions.AddItemsReward([gold, gold]);
        Assert.Equal(before + 10, Item.GetItemAmount(gold));
    }

    [Fact]
    public void The_texts_of_effects_are_dropped_with_their_scene()
    {
        using SavedGame game = new();
        ConfigMapPassiveRecord passive = new() { id = 987651, localizeKeyName = "wet", localizeKeyDes = "wet" };
        EffectLocalizeCollection.GetMapPassiveLocalize(passive);
        passive.localizeKeyName = "immune";
        ResourceLoader.instance.ReleaseBattleSprites();
        Assert.Equal(Texts.Adventure("immune"), EffectLocalizeCollection.GetMapPassiveLocalize(passive).Name);
    }

    [Fact]
    public void A_level_up_can_be_closed_only_after_three_stats_are_revealed()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.BeginRun();
        IngameUIController.instance.LevelupPlayer(
            new() { ["K_MaxHP"] = 120, ["K_PhysicalPower"] = 1.25f }, new() { ["K_MaxHP"] = 135.6f, ["K_PhysicalPower"] = 1.5f }, 2);
        var popup = Seen<HeroLevelupPopup>().Single();
        game.Stage.Run(.6);
        game.Stage.Tap(new Vector2(960, 540));
        Assert.True(popup.On);
        game.Stage.Run(1);
        game.Stage.Picture("level-up");
        Assert.Subset(Words(popup).ToHashSet(), new HashSet<string> { "Lv. 2", "120", "136", "x1.25", "1.5" });
        game.Stage.Tap(new Vector2(960, 540));
        Assert.False(popup.On);
    }
}
