using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

public sealed class StageChoiceTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_impatient_player_takes_one_offer_and_fights_its_enemy(bool byDoubleClick)
    {
        using var game = new StartedGame();
        var view = game.BeginAtChoice(null, (StageEventType.Monster, 605), (StageEventType.EliteMonster, 612), (StageEventType.Merchant, 0));
        game.Stage.RestOn("Offer 1", .5);
        game.Stage.Picture("run-choice");

        if (byDoubleClick)
        {
            game.Stage.Tap("Offer 0");
            game.Stage.Tap("Offer 0");
        }
        else game.Choose(0);
        game.Stage.Tap(view.lsContainer[1].ScreenPlace);
        game.Stage.Tap(view.lsContainer[1].ScreenPlace);

        game.Stage.RunUntil(() => RunScene.Current!.Views.currentView is CombatView { StartingHand.IsAsking: true });
        Assert.Equal("scorpionman", RunScene.Current!.Boards.Enemy.Figure.Puppet!.Id);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_chosen_offer_stays_in_the_window_as_it_comes_forward()
    {
        using var game = new StartedGame();
        var offer = game.BeginAtChoice().lsContainer[1];
        game.Choose(1);
        float lowest = float.MaxValue;
        game.Stage.RunUntil(() =>
        {
            lowest = Math.Min(lowest, offer.Children[0].ScreenCorners.BottomLeft.Y);
            return !offer.Active;
        });
        Assert.InRange(lowest, 0, Stage.PixelSize.Y / 2);
    }

    [Fact]
    public void A_purse_pays_once_and_a_wall_leads_nowhere()
    {
        using var game = new StartedGame();
        var view = game.BeginAtChoice(null, (StageEventType.Trap, 0), (StageEventType.ConvertReward, 77), (StageEventType.Block, 0));
        int before = Money();
        game.Stage.Run(.5);
        game.Stage.Picture("run-choice-purse");
        game.Choose(1);
        int paid = Money();
        game.Stage.Run(2);
        PopupController.instance.HideAllPopup();
        game.Stage.Run(1);

        foreach (string offer in new[] { "Offer 1", "Offer 1", "Offer 2", "Offer 2" }) game.Stage.Tap(offer);
        game.Stage.Run(1);
        Assert.True(paid > before);
        Assert.Equal(paid, Money());
        Assert.Same(view, RunScene.Current!.Views.currentView);
        Assert.Empty(game.Complaints);

        static int Money() => DataAPIController.GetData<Dictionary<string, int>>(DataPath.IN_RUN_CURRENCY_DATA).Values.Sum();
    }

    [Fact]
    public void Whatever_the_maps_can_offer_has_its_words_and_its_picture()
    {
        using var game = new StartedGame();
        var card = game.BeginAtChoice().lsContainer[0];
        foreach (var type in ConfigController.ConfigStageEventSource.Records.SelectMany(source => source.data).Select(entry => entry.eventType).Distinct())
            if (type is not (StageEventType.Monster or StageEventType.EliteMonster)) card.Init(type, 0, isShowVisualGroup: true);
        var maps = ConfigController.ConfigMonsterCollection.Records;
        foreach (var monster in maps.SelectMany(map => map.normalMonsterCollection.Concat(map.eliteMonsterCollection)))
            card.Init(StageEventType.Monster, monster.id, isShowVisualGroup: true);
        Assert.Empty(game.Complaints);
    }

    [Theory]
    [InlineData(1280, 720)]
    [InlineData(2560, 1080)]
    public void Offers_header_and_bag_are_within_reach_in_other_windows(int width, int height)
    {
        using var game = new StartedGame(width, height);
        game.BeginAtChoice(null, (StageEventType.Monster, 604), (StageEventType.Gambler, 0), (StageEventType.Treasure, 0));
        foreach (string spot in new[] { "Hero sheet", "Menu", "Deck", "Offer 0", "Offer 2" }) game.Stage.Hover(spot);
        game.Stage.Run(.3);
        game.Stage.Picture($"run-choice-{width}");
        // The offer grows under the pointer, and its button stays there, even under a pointer at its rim.
        var (low, _, high, _) = InSight.Named<Node>("Information 0")!.ScreenCorners;
        game.Stage.RestOn(new Vector2(low.X + 2, (low.Y + high.Y) / 2), .5);
        game.Stage.Tap(Pointer.Place);
        game.Stage.Run(.5);
        Assert.Equal(PopupIndex.PlayerInfomationPopup, PopupController.instance.GetTopPopupIndex());
        game.Stage.Escape();
        game.Stage.Tap("Bag");
        game.Stage.Run(.5);
        game.Stage.Hover(Texts.General("no_usable_items"));
        game.Stage.Picture($"run-bag-{width}");
    }

    [Fact]
    public void A_cover_that_is_turned_round_still_calls_everybody_once_and_in_order()
    {
        using var stage = new Headless();
        var cover = Layers.Canvas().Add(new StageCover());
        List<string> heard = [];
        cover.Fade(true, 1, () => heard.Add("dark already"));
        cover.Fade(false, 1, () => heard.Add("open"));
        stage.Run(.4);
        cover.Fade(true, .5, () =>
        {
            heard.Add("dark");
            cover.Fade(false, .5, () => heard.Add("open again"));
        });
        stage.Run(.6);
        Assert.Equal(["dark already", "open", "dark"], heard);
        stage.Run(2);
        Assert.Equal(["dark already", "open", "dark", "open again"], heard);
        Assert.False(cover.On);
    }
}
