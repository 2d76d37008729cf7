using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Expeditions;
using Mythloom.Screens.Home;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class ExpeditionScreenTests
{
    static List<AutoModeRun> Runs => AutoModeDataAPI.Data.runs;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    static int Energy => Item.GetItemAmount(Item.Currency(CurrencyType.Energy, 0));

    static int Feathers => Item.GetItemAmount(Item.Currency(CurrencyType.PhoenixFeather, 0));

    static int Cost => AutoModeDataAPI.DifficultyOf(1).staminaRequired;

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(1280, 720)]
    public void Heroes_are_sent_given_a_booster_and_called_back_by_pointer(int width, int height)
    {
        using var game = AtTheExpeditions(width, height);
        game.Stage.Picture($"expeditions-empty-{width}");
        game.Stage.DoubleClick("Hero 17", apart: .1, pause: 1);
        Assert.Equal((1, 240 - Cost), (Runs.Count, Energy));
        game.Stage.TapEach(1, "Send all", Texts.General("no"));
        Assert.Equal((1, 240 - Cost), (Runs.Count, Energy));
        game.Stage.TapEach(1, "Send all", Texts.General("confirm"));
        Assert.Equal((7, 240 - 7 * Cost), (Runs.Count, Energy));
        // Nobody is left to go.
        game.Stage.TapEach(1, "Send all", Texts.General("no"));
        Assert.Equal((7, PopupIndex.None), (Runs.Count, Popup));

        Pass(game, minutes: 110);
        game.Stage.Picture($"expeditions-{width}");
        DataInventoryAPI.AddItems([Item.AutoModeItem(2, 1), Item.AutoModeItem(4, 3)]);
        game.Stage.TapEach(.5, "Slot 3", "Booster 4", "Pack");
        Assert.Contains("The chance of success is 100% already.", Words());
        game.Stage.Escape();
        game.Stage.TapEach(1, "Slot 2", "Booster 2", "Pack");
        Assert.Equal((2, 4), (Runs[1].itemIDUsed, Runs[2].itemIDUsed));
        Assert.Contains($"{AutoModeDataAPI.GetSuccessRate(Runs[1].diffLevel, 2):0%}", Words(Named<Node>("Slot 2")));
        game.Stage.Picture($"expedition-details-{width}");
        game.Stage.TapEach(1, "Rates");
        game.Stage.Picture($"expedition-rates-{width}");
        game.Stage.Escape();

        int hero = Runs[1].idCharacter, energy = Energy;
        game.Stage.TapEach(1, "Call back", Texts.General("confirm"));
        Assert.Equal((PopupIndex.RewardPopup, false, energy + Cost), (Popup, AutoModeDataAPI.Data.IsAlreadyInRun(hero), Energy));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_run_that_ends_closes_its_popup_and_the_question_about_it()
    {
        using var game = AtTheExpeditions();
        game.Stage.TapEach(1, "Hero 17", "Hero 18");
        Pass(game, minutes: 59.9);
        game.Stage.TapEach(1, "Slot 1", "Call back");
        game.Stage.Run(6);
        Assert.Equal((true, AutoRunState.ONGOING), (Runs[0].IsFinished, Runs[1].state));
        Assert.Empty(Seen<BasePopup>());
        Assert.Contains(Texts.General("claim_btn"), Words(Named<Node>("Slot 1")));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_tile_leads_to_a_success_that_is_paid_once_and_offers_a_free_and_a_paid_reward()
    {
        using var game = AtTheExpeditions();
        DataInventoryAPI.AddItems([Item.AutoModeItem(4, 1), Item.Currency(CurrencyType.PhoenixFeather, 25)]);
        game.Stage.TapEach(1, "Hero 17", "Hero 18", "Hero 19");
        AutoModeDataAPI.TryChangeItem(4, 0);
        game.Stage.UtcNow += TimeSpan.FromMinutes(130);
        game.SkipAnnouncements();
        game.Restart();
        game.EnterHome();
        Gates.Modes.TryEnter();
        game.Stage.Run(2.5);
        game.Stage.Picture("expedition-tile");
        Assert.NotEmpty(Seen<NewsMark>(Named<Node>("expedition")));
        game.Stage.TapEach(1.5, "expedition");

        game.Stage.DoubleClick("Slot 1", apart: .1, pause: 1.5);
        Assert.Equal([18, 19], Runs.Select(run => run.idCharacter));

        // The game is closed before the player has seen the choice.
        game.Restart();
        game.EnterHome();
        Gates.Expedition.TryEnter();
        game.Stage.Run(1.5);
        game.Stage.Press(Key.Escape);
        game.Stage.Picture("expedition-rewards");
        int feathers = Feathers;
        game.Stage.TapEach(1, "Loop consumables", Texts.General("confirm"));
        game.CloseRewards();
        Assert.Equal((feathers, true), (Feathers, DataAPIController.GetData<Dictionary<string, Item>>(DataPath.CONSUMABLE_ITEM_DATA).Count > 0));
        game.Restart();
        game.EnterHome();
        Gates.Expedition.TryEnter();
        game.Stage.Run(1.5);
        game.Stage.DoubleClick("Loop summon", apart: .05, pause: 1.5);
        game.Stage.Picture("expedition-summon");
        game.CloseRewards();
        Assert.Equal(feathers - 20, Feathers);
        Assert.Empty(Seen<AutoModeEndRunRewardContainer>());
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_run_that_ends_leaves_a_message_of_the_game_open()
    {
        using var game = AtTheExpeditions();
        game.Stage.TapEach(1, "Hero 17");
        Message.Warn("save_to_disk_failed");
        Pass(game, minutes: 61);
        Assert.Equal((true, PopupIndex.CommonPopup), (Runs[0].IsFinished, Popup));
        game.Stage.Escape();
        Assert.Contains(Texts.General("no_run_in_queue_des"), Words());
    }

    [Fact]
    public void A_slot_that_becomes_empty_under_the_pointer_rests()
    {
        using var game = AtTheExpeditions();
        game.Stage.TapEach(1, "Hero 17");
        Pass(game, minutes: 61);
        var slot = Named<AutoModeExplorererElement>("Slot 1")!;
        game.Stage.RestOn(slot, .5);
        Assert.True(slot.Children[0].Scale.X > 1);
        Assert.True(AutoModeDataAPI.TryClaimReward(0, out _, out _, out _));
        game.Stage.Run(.5);
        Assert.Equal(1, slot.Children[0].Scale.X);
    }

    [Fact]
    public void A_locked_slot_opens_the_difficulty_that_it_names()
    {
        using var game = AtTheExpeditions();
        var tile = Seen<AutoModeSlotLocked>().First();
        string asked = Words(tile).Single();
        game.Stage.TapEach(1.5, tile);
        var opened = EndlessEntry.Difficulties[Seen<ChooseEndlessDifficultyView>().Single().CurrentDiff];
        Assert.Contains(Texts.Adventure($"endless_difficulty_name_{opened.idDiffGroup:00}", NumberUtility.IntToRoman(opened.levelDiffInGroup)), asked);
    }

    [Fact]
    public void The_way_back_leads_to_where_the_player_came_from()
    {
        using var game = AtTheExpeditions();
        game.SkipAnnouncements();
        foreach (var view in new[] { ViewIndex.HomeView, ViewIndex.HeroCollectionView })
        {
            ViewController.instance.OnSwitchView(view);
            game.Stage.Run(1);
            Assert.True(Gates.Expedition.TryEnter());
            game.Stage.Run(1);
            game.Stage.TapEach(1, "Back");
            Assert.Equal(view, ViewController.instance.currentView!.index);
        }
    }

    static StartedGame AtTheExpeditions(int width = 1920, int height = 1080)
    {
        StartedGame game = new(width, height);
        game.EnterHome();
        game.Command("unlock-endless");
        foreach (var (hero, stage) in ((int, int)[])[(17, 120), (18, 60), (19, 60), (25, 120), (31, 60), (34, 60), (71, 60), (78, 60)])
        {
            if (hero > 19) game.Command($"add-character {hero}");
            game.Command($"character.high-score {hero} {stage}");
        }
        DataAPIController.SetData(3, DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT);
        Assert.True(Gates.Expedition.TryEnter());
        game.Stage.Run(1.5);
        return game;
    }

    /// <summary>As when the computer sleeps with the screen open.</summary>
    static void Pass(StartedGame game, double minutes)
    {
        game.Stage.Minimise();
        game.Stage.Step();
        game.Stage.UtcNow += TimeSpan.FromMinutes(minutes);
        game.Stage.Restore();
        game.Stage.Run(1);
    }
}
