using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Mirages;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;

namespace Mythloom.Tests.Screens;

public sealed class MirageTests
{
    static ViewIndex View => ViewController.instance.currentView!.index;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    static bool IsAtResult => RunScene.Current?.Views.currentView is MirageClearedView;

    static MirageRatingRewardState StateOfC => DataMirageModeAPI.ClaimedRatings[RatingType.C];

    [Theory]
    [InlineData(90061, "1D 01H")]
    [InlineData(86399, "23:59:59")]
    [InlineData(-.2f, "00:00:00")]
    public void The_countdown_shows_days_or_a_clock(float seconds, string text) => Assert.Equal(text, MirageTimerCountdown.GetTime(seconds));

    [Fact]
    public void A_mirage_is_played_by_pointer_across_the_end_of_its_period_and_what_it_earned_comes_with_a_notice()
    {
        using var game = InLobby(mirage: 9);
        // The player picks cards at random from a deck that the clock shuffles, so any score has to earn the lowest rank.
        var ratings = DataMirageModeAPI.Current!.ratings;
        var lowest = ratings[^1];
        ratings[^1] = new(0, lowest.ratingType, lowest.rewardItems);
        using var restore = R3.Disposable.Create(() => ratings[^1] = lowest);
        Enter(game, "Step in");
        Assert.Equal("15", InSight.Named<Label>("Goal left")!.Text);
        // What a mirage neither gives nor takes is not offered.
        Assert.DoesNotContain(InSight.Seen<Node>(), static node => node.Name is "Bag" or "Relics" or "Run Coin");
        game.Stage.UtcNow = game.Stage.UtcNow.AddDays(2);
        PointerPlayer player = new(game) { HasEnded = () => IsAtResult };
        player.PlayUntil(() => CombatController.instance.playerUnit.NumberOfCardsPlayedInBattle == 4);
        game.Stage.Picture("mirage-battle");
        Assert.Equal("11", InSight.Named<Label>("Goal left")!.Text);
        player.PlayUntil(() => IsAtResult);
        game.Stage.Run(2);
        game.Stage.Picture("mirage-result");
        Assert.Equal(15, CombatController.instance.playerUnit.NumberOfCardsPlayedInBattle);
        Assert.Contains($"{DataMirageModeAPI.HighestPoint:N0}", InSight.Words());
        Assert.Equal((9, MirageRatingRewardState.Unlocked), (DataMirageModeAPI.Current!.id, StateOfC));

        game.Stage.Tap("Return");
        AwaitLobby(game);
        Assert.Equal((1, DataMirageModeAPI.NoScore, PopupIndex.CommonPopup), (DataMirageModeAPI.Current!.id, DataMirageModeAPI.HighestPoint, Popup));
        game.Stage.TapEach(1, "Confirm");
        Assert.Equal(PopupIndex.RewardPopup, Popup);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Retry_and_quit_in_the_middle_of_an_animation_score_nothing_and_leave_the_save_usable()
    {
        using var game = InLobby(mirage: 1);
        Enter(game, "Step in");
        foreach (string way in (string[])["Retry", "Quit"])
        {
            game.Stage.TapEach(2.5, "Keep");
            CombatController.instance.OnPlayerEndTurn();
            game.Stage.RunUntil(() => UnitFeedbackJobManager.instance.IsExecuting && CombatController.instance.TurnOwner == TargetType.Enemy);
            game.Stage.Escape(.5);
            game.Stage.TapEach(.8, way);
            Assert.Contains(Texts.General("mirage_leave_des"), InSight.Words());
            if (way == "Quit") break;
            Enter(game, "Confirm");
            Assert.Equal((1, "6"), (CombatController.instance.CurrentTurn, InSight.Named<Label>("Goal left")!.Text));
        }
        game.Stage.Tap("Confirm");
        AwaitLobby(game);
        Assert.Equal((DataMirageModeAPI.NoScore, true, 1f), (DataMirageModeAPI.HighestPoint, DataAPIController.IsSaveData, Clock.TimeScale));

        // From the result, before its seal has fallen.
        Enter(game, "Step in");
        var first = BaseGameplayMode.instance;
        CombatController.instance.CombatEnded(TargetType.Self);
        game.Stage.RunUntil(() => IsAtResult);
        game.Stage.Run(ClickJudge.Reaction);
        Enter(game, "Try again");
        Assert.NotSame(first, BaseGameplayMode.instance);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_lobby_shows_what_is_lent_pays_once_and_keeps_its_mirage_until_it_is_left()
    {
        using var game = InLobby(mirage: 3, 1280, 720);
        game.Stage.Picture("mirage-lobby-1280");
        foreach (string tab in (string[])["Hero", "Score", "Deck"])
        {
            game.Stage.TapEach(1, tab);
            game.Stage.Picture($"mirage-{tab}");
        }
        // Without a score there is no rank.
        Assert.Empty(InSight.Seen<RatingSeal>());
        (string, PopupIndex)[] sheets = [("Enemy", PopupIndex.PlayerInfomationPopup), ("Lent class 1", PopupIndex.MirageEquippedClassesInformationPopup)];
        foreach (var (button, popup) in sheets)
        {
            game.Stage.TapEach(.6, button);
            Assert.Equal(popup, Popup);
            game.Stage.Escape();
        }

        DataMirageModeAPI.TryUpdateHighestPoint(3, DataMirageModeAPI.Current!.ratings[^1].point);
        game.Stage.TapEach(1, "Rewards");
        game.Stage.Picture("mirage-ratings");
        game.Stage.TapEach(.6, "Score help");
        Assert.Contains(InSight.Words(), words => words.Contains("up to 100%: <b>15</b>"));
        game.Stage.Escape();
        game.Stage.DoubleClick("Claim", .05, 1);
        Assert.Equal(MirageRatingRewardState.Claimed, StateOfC);
        PopupController.instance.HideAllPopup();
        game.Stage.Run(1);
        Assert.Equal(PopupIndex.None, Popup);
        game.Stage.Escape();
        game.Stage.TapEach(1.5, "Play");
        game.Stage.Picture("mirage-tile");
        Assert.Equal(RatingType.C, Assert.Single(InSight.Seen<RatingSeal>()).Rating);
        game.Stage.TapEach(1, "Mirage");
        game.Stage.Picture("mirage-lobby-scored");

        game.Stage.UtcNow = game.Stage.UtcNow.AddDays(2);
        game.Stage.Run(.1);
        TimerUtility.Tick(2 * TimerUtility.SECOND_PER_DAY);
        Assert.Equal(3, DataMirageModeAPI.Current!.id);
        game.Stage.Escape();
        Assert.Equal((ViewIndex.HomeView, 4, false), (View, DataMirageModeAPI.Current!.id, DataMirageModeAPI.TakePendingRewards().HasAny));
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Every_mirage_fills_every_page_of_the_lobby()
    {
        using var game = InLobby(mirage: 1);
        foreach (var mirage in ConfigController.ConfigMirageMode.Records)
        {
            ((MirageLobbyView)ViewController.instance.currentView!).Init(mirage);
            game.Stage.TapEach(.2, "Hero", "Score", "Deck");
            Assert.Equal(mirage.playerCardIDs.Distinct().Count(), InSight.Seen<CircleCard>().Count());
        }
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void The_compact_rows_show_passives_skills_and_forms()
    {
        using StartedGame game = new();
        var passives = Stage.Root.Add(new CharacterPassiveView(3));
        passives.Init([new(171, 1), new(172, 8)], [181], levelEnhance: 4, TargetType.Self);
        Assert.Equal([false, false, true], InSight.Seen<SkillMedal>(passives).Select(medal => medal.IsLocked));
        var skills = Stage.Root.Add(new CharacterAdditionalSkillView(3));
        skills.Init([new(101), ClassData.NotAvailable]);
        Assert.Single(InSight.Seen<SkillMedal>(skills));
        var form = Stage.Root.Add(new CharacterFormView(2));
        form.Init(0);
        Assert.False(form.On);
        form.Init(501);
        Assert.Equal(2, InSight.Seen<SkillMedal>(form).Count());
        Stage.Root.Add(new CharacterAdditionalPassiveView(1)).Init([171, 172]);
        Assert.Equal(["There are more passive than item"], game.Complaints);
    }

    static StartedGame InLobby(int mirage, int width = 1920, int height = 1080)
    {
        StartedGame game = new(width, height);
        game.EnterHome();
        FeatureUnlockAPI.OnFinishCampaignMap(3);
        game.SkipAnnouncements();
        while (DataMirageModeAPI.CreateNewMirageModeData().currentMirageID != mirage)
        {
            game.Stage.UtcNow = game.Stage.UtcNow.AddDays(2);
            game.Stage.Run(.02);
        }
        game.Command("go-to-mirage-lobby-view");
        game.Stage.Run(1);
        return game;
    }

    static void Enter(StartedGame game, string button)
    {
        game.Stage.Tap(button);
        game.Stage.RunUntil(() => LoadingController.IsCovered);
        game.Stage.RunUntil(() => !LoadingController.IsCovered);
        game.Stage.Run(4);
    }

    static void AwaitLobby(StartedGame game)
    {
        game.Stage.RunUntil(() => View == ViewIndex.MirageLobbyView && !LoadingController.IsCovered);
        game.Stage.Run(1);
    }
}
