using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Config;
using Mythloom.Tests.Modes;
using static Mythloom.Tests.Save.Purse;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>The endless mode with its real screens.</summary>
public sealed class EndlessRunTests
{
    static bool IsAt<TView>() => RunScene.Current is { IsSettled: true, Views.currentView: TView };

    [Fact]
    public void A_whole_loop_is_played_to_its_overview_and_every_word_on_the_way_is_whole()
    {
        using StartedGame game = new();
        game.EnterHome();
        EndlessPointerPlayer player = new(game);
        HashSet<string> flaws = [];
        player.Hands.Doing = _ => flaws.UnionWith(WholeRunTests.RawWords());
        player.Begin(difficulty: 1);
        player.Hands.PlayUntil(player.Hands.HasEnded);
        game.Stage.Run(2);
        game.Stage.Picture("endless-overview-won");
        Assert.Contains("Loose Threads I - 60", Words());
        player.PlayToTheEnd();

        Assert.Equal(60, DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE_CLEARED));
        Assert.Empty(flaws);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Both_rewards_the_first_clear_and_the_doubled_diamonds_are_taken_by_pointer()
    {
        using StartedGame game = new(1280, 720);
        var stage = game.Stage;
        game.EnterHome();
        EndlessPointerPlayer player = new(game);
        player.Begin(difficulty: 1);
        player.Hands.PlayUntil(IsAt<StageEventView>);
        DataAPIController.SetData<List<int>>([601, 35, 31, 71], DataPath.LIST_DEFEATED_CHARACTER);
        DataAPIController.SetData(0, DataPath.DIC_CURRENCY_DATA, CurrencyType.PhoenixFeather);
        GoThroughTheGate(stage, "Answer 2");
        player.Hands.PlayUntil(IsAt<EndLoopRewardView>);
        CloseRewards(stage);
        stage.Picture("endless-rewards");
        Assert.Null(Named<Button>("Leave rewards"));

        Press(stage, "Loop consumables", "Confirm");
        CloseRewards(stage);
        Press(stage, "Loop summon");
        Assert.Equal(PopupIndex.FeatherSupplyPopup, PopupController.instance.GetTopPopupIndex());
        stage.Press(Key.Escape);
        DataInventoryAPI.AddItem(Item.Currency(CurrencyType.PhoenixFeather, 65));
        stage.Run(1);
        stage.Picture("endless-rewards-second");
        // A summon that is closed without being used costs nothing.
        Press(stage, "Loop summon");
        Leave();
        Assert.Equal(65, Owned(CurrencyType.PhoenixFeather));
        Press(stage, "Loop summon");
        stage.Picture("endless-summon");
        Assert.Equal(20, Named<PriceButton>("Summon heroes")!.Price.ShownCost.amount);
        Press(stage, "Summon heroes", "Skip");
        stage.Picture("endless-summon-results");
        Leave();
        stage.Picture("endless-first-clear");
        Press(stage, "First clear");
        CloseRewards(stage);
        stage.RunUntil(() => EndlessPointerPlayer.IsAtOverview);
        stage.Run(2);

        int diamonds = Owned(CurrencyType.Diamonds);
        Press(stage, "Double diamonds");
        Assert.Contains(Words(), word => word.Contains("+150%"));
        Assert.True(Owned(CurrencyType.Diamonds) > diamonds);
        Assert.Equal(5, Owned(CurrencyType.PhoenixFeather));
        Assert.Null(Named<Button>("Double diamonds"));
        Assert.Empty(game.Complaints);

        void Leave()
        {
            stage.Escape(1.2);
        }
    }

    [Fact]
    public void The_gate_leads_over_the_island_to_the_final_boss_and_the_game_can_be_closed_at_each_step_there()
    {
        using StartedGame game = new(1280, 720);
        game.EnterHome();
        EndlessPointerPlayer player = new(game);
        player.Begin(difficulty: 1, prepare: static () => DataAdventureAPI.ChangeCurrency(CurrencyType.Diamonds, 50));
        player.Hands.PlayUntil(IsAt<StageEventView>);
        GoThroughTheGate(game.Stage, "Answer 1");
        game.Stage.TravelTo(game.Stage.AwaitIsland().Markers.Last());
        Assert.Equal(0, DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Diamonds));

        RestartWhen(static () => Named<Button>("Answer 1") is not null);
        RestartWhen(static () => DataAPIController.GetData<int>(DataPath.CURRENT_ENEMY_PHASE_INDEX) == 1 && RunScene.Current!.Dialogue.IsShower);
        RestartWhen(static () => Named<Button>("Chest") is not null);
        RestartWhen(static () => Named<Button>("Leave rewards") is not null);
        RestartWhen(static () => Named<Button>("First clear") is not null);
        player.PlayToTheEnd();
        Assert.Equal((1, 60), (Owned(CurrencyType.MysteriousCoin), DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE_CLEARED)));
        Assert.Empty(game.Complaints);

        void RestartWhen(Func<bool> isThere)
        {
            player.Hands.PlayUntil(isThere);
            game.Restart();
            game.EnterHome();
            GameManager.StartEndlessMode();
            game.Stage.RunUntil(static () => RunScene.Current is { Ui.Island: not null, IsSettled: true } && !LoadingController.IsCovered, atMost: 60);
        }
    }

    [Fact]
    public void A_run_given_up_at_home_shows_its_defeat_and_what_came_back()
    {
        using StartedGame game = new();
        game.EnterHome();
        new EndlessItinerary { Energy = 30 }.CreateRun(2, 18);
        DataAPIController.SetData(94, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        ViewController.instance.OnSwitchView(new AbandonedEndlessRunParam(IsForced: false));
        CloseRewards(game.Stage);
        game.Stage.Picture("endless-overview-lost");

        Assert.Contains("Loose Threads II - 34", Words());
        Assert.Contains("Defeat", Words());
        Assert.Null(Named<Button>("Double diamonds"));
        Assert.Null(DataAPIController.GetData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_stored_run_with_things_that_are_gone_is_paid_in_full_at_the_gate()
    {
        using var game = AtHomeWithRun(static run =>
        {
            run.playerInventory.listDeck.AddRange([new(new Int2(7777, 1)), new(run.playerInventory.listDeck[0].id) { gems = [777] }]);
            run.playerInventory.consumableItemInventory.carryUsableConsumableItems.Add(new(ConsumableItemType.UsableConsumableItem, 777, 1));
        });
        int gold = Owned(CurrencyType.Gold);

        Press(game.Stage, "Confirm");

        Assert.True(EndlessPointerPlayer.IsAtOverview);
        Assert.Equal((gold + 125, false), (Owned(CurrencyType.Gold), EndlessEntry.HasRun));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void A_stored_run_that_is_won_cannot_be_given_up_at_home_and_goes_on_to_its_rewards()
    {
        using var game = AtHomeWithRun(static run =>
        {
            run.stage = 60;
            run.adventureState = GameplayState.FightingFinalBoss;
            run.combatData = null;
        });

        Assert.DoesNotContain("No", Words());
        Press(game.Stage, "Confirm");

        game.Stage.RunUntil(IsAt<EndLoopRewardView>);
    }

    [Fact]
    public void Enemy_enhancements_are_revealed_one_after_the_other()
    {
        using StartedGame game = new();
        using ChangedTables tables = new();
        tables.Add(ConfigController.ConfigMonsterEnhancePassivePool, new() { id = 1 });
        game.EnterHome();
        game.BeginRun();
        int completions = 0;
        IngameViewUIManager.instance.OnSwitchView(new EnhanceMonsterPassiveParam([1, 1]), () => completions++);
        foreach (int expected in (int[])[0, 1])
        {
            game.Stage.Run(2);
            Assert.DoesNotContain("Continue", Words());
            game.Stage.RunUntil(() => Words().Contains("Continue"));
            Press(game.Stage, "Continue");
            Assert.Equal(expected, completions);
        }
    }

    /// <summary>Stores a run with 100 gold, starts the game again and presses the gate of the mode.</summary>
    static StartedGame AtHomeWithRun(Action<AdventureData> change)
    {
        StartedGame game = new();
        game.EnterHome();
        game.Command("unlock-endless");
        game.SkipAnnouncements();
        new EndlessItinerary().CreateRun(1, 17);
        DataAPIController.SetData(DataEndlessModeAPI.CURRENT_MODE_VERSION, DataPath.CURRENT_ENDLESS_MODE_VERSION);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 100);
        var run = DataAPIController.GetData<AdventureData>(DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        change(run);
        DataAPIController.SetData(run, DataPath.ENDLESS_MODE_ADVENTURE_DATA);
        game.Restart();
        game.EnterHome();
        PopupController.instance.HideAllPopup();
        game.Stage.Run(1);
        GotoViewUltility.TryGotoEndlessDiff();
        game.Stage.Run(1);
        return game;
    }

    static void GoThroughTheGate(Headless stage, string way)
    {
        EndlessPointerPlayer.EnterGate();
        stage.RunUntil(() => Named<Button>(way) is { } answer && stage.CanPress(answer));
        Press(stage, way);
    }

    static void Press(Headless stage, params string[] buttons)
    {
        foreach (string button in buttons)
        {
            stage.Tap(button);
            stage.Run(1.2);
        }
    }

    static void CloseRewards(Headless stage)
    {
        stage.RunUntil(() => PopupController.instance.GetTopPopupIndex() == PopupIndex.RewardPopup);
        while (PopupController.instance.TopPopup is not null)
        {
            stage.Run(1.5);
            stage.Escape();
        }
    }
}
