using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Challenges;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using Mythloom.Tests.Challenges;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class ChallengeScreenTests : IDisposable
{
    const int Swallow = 101, Fox = 102;

    readonly StartedGame _game = new();

    public ChallengeScreenTests()
    {
        _game.EnterHome();
        _game.SkipAnnouncements();
    }

    Headless Player => _game.Stage;

    static BaseView? Menu => ViewController.instance.currentView;

    static BaseView? RunView => RunScene.Current?.Views.currentView;

    static int Diamonds => Item.GetItemAmount(Item.Currency(CurrencyType.Diamonds, 0));

    static bool MayPlay => !LoadingController.IsCovered && !UnitFeedbackJobManager.instance.IsExecuting
        && RunView is CombatView { playerDeck: { IsPlayable: true, isExecuting: false } };

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_challenge_is_chosen_lost_won_and_left_by_pointer()
    {
        OpenMode();
        Assert.True(Gates.Challenge.TryEnter());
        Player.Run(2);
        Player.Picture("challenges");
        Assert.Equal([101, 201, 304, 102], Enumerable.Range(0, 4).Select(i => ((SelectChallengeModeView)Menu!).GetMode(i)!.challengeData.challengeID));
        Player.TapEach(.5, $"Challenge {Fox}");
        Assert.IsType<SelectChallengeModeView>(Menu);
        Player.TapEach(1, $"Challenge {Swallow}");
        Assert.Null(Named<Button>("Play level"));
        Player.TapEach(1, "Level 2");
        Assert.Null(Named<Button>("Play level"));
        Player.TapEach(3, "Level 1");
        Player.Picture("challenge_levels");
        int before = Diamonds;

        StartBy("Play level");
        Player.Picture("challenge_battle");
        Finish("end");
        Player.Picture("challenge_lost");
        Assert.Contains(Texts.CampaignMode("challenge_level_10101_hint"), Words());
        StartBy("Retry");
        Finish(PuzzleSolutions.ByLevel[10101]);
        Assert.Equal(before + 30, Diamonds);
        CloseRewards();
        Player.Picture("challenge_won");
        // The hero has celebrated by now, and does so again after a rest.
        Player.Run(2);
        Player.RunUntil(static () => Seen<Figure>().Any(static hero => hero.Place.Y > 0), 5);

        StartBy("Next level");
        Finish(PuzzleSolutions.ByLevel[10102]);
        CloseRewards();
        Player.TapEach(1, "Next level");
        Assert.Contains("Raise the class Swallow to Lv. 2 with any hero.", Words());
        Player.Tap(Texts.General("confirm"));
        WaitForLevels();
        Player.Picture("challenge_levels_won");
        Assert.Equal([true, true, false], Seen<LevelPoint>().Select(knot => knot.IsFinished));
        Player.TapEach(1, "Level 3", "Play level");
        Assert.Null(RunScene.Current);
        Player.Escape();
        Assert.IsType<SelectChallengeModeView>(Menu);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Retrying_leaving_and_closing_the_game_in_the_middle_of_a_blow_leave_nothing_behind()
    {
        OpenMode();
        GotoViewUltility.TryGotoChallengeMode(Swallow);
        Player.Run(1);
        StartFirstLevel();
        float health = CombatController.instance.enemyUnit.unitHealthManager.CurrentHP;
        Drag("1004");
        Player.DoubleClick("Start again", .05, 1);
        Player.RunUntil(() => MayPlay, 20);
        Assert.Equal((health, 5), (CombatController.instance.enemyUnit.unitHealthManager.CurrentHP, CombatController.instance.CardNumber));

        Drag("1004");
        Player.TapEach(.5, "Options", "Leave", Texts.General("confirm"));
        WaitForLevels();
        Assert.Equal((false, 1f, GameMode.None), (DataAPIController.IsUsingTemporaryData, Clock.TimeScale, GameManager.CurrentGameMode));

        StartFirstLevel();
        Drag("1004");
        _game.Restart();
        _game.EnterHome();
        Assert.Equal(ChallengeLevelState.Unlocked, DataChallengeModeAPI.GetChallenge(Swallow)!.challengeLevelDatas[0].state);
        GotoViewUltility.TryGotoChallengeMode(Swallow);
        Player.Run(1);
        StartFirstLevel();
        Finish(PuzzleSolutions.ByLevel[10101]);
        int paid = Diamonds;
        _game.Restart();
        _game.EnterHome();
        Assert.Equal((paid, 1), (Diamonds, DataChallengeModeAPI.GetMaxChallengeLevelClear()));
        Gates.Modes.TryEnter();
        Player.Run(1);
        Assert.Contains("1/48", Words(Named<Node>("challenge_mode")));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Links_lead_only_to_open_challenges_and_a_save_from_before_the_challenges_gets_them()
    {
        Assert.False(GotoViewUltility.TryGotoChallengeMode(Swallow));
        OpenMode();
        DataAPIController.SetData(new Dictionary<string, ChallengeData>(), DataPath.CHALLENGE_DATAS);
        _game.Restart();
        _game.EnterHome();
        Assert.Equal(16, DataChallengeModeAPI.Challenges.Count());
        Assert.False(GotoViewUltility.TryGotoChallengeMode(Fox));
        Assert.False(GotoViewUltility.TryGotoChallengeMode(999));
        GotoViewUltility.Follow(new(SingleGotoViewType.GO_TO_CHALLENGE_MODE_LEVEL, [Swallow]));
        Player.Run(1);
        Assert.IsType<SelectChallengeLevelView>(Menu);
    }

    void OpenMode()
    {
        _game.Command("unlock-map 4");
        _game.SkipAnnouncements();
    }

    [Fact]
    public void A_level_can_be_started_again_at_any_moment_of_its_opening()
    {
        OpenMode();
        GotoViewUltility.TryGotoChallengeMode(Swallow);
        Player.Run(1);
        Player.TapEach(1, "Level 1");
        Player.Tap("Play level");
        for (double waited = 0; waited < 2; waited += .1)
        {
            Player.RunUntil(() => LoadingController.IsCovered);
            Player.RunUntil(() => !LoadingController.IsCovered && Named<Button>("Start again") is { } again && Player.CanPress(again));
            Player.Run(waited);
            Player.Tap("Start again");
        }
        Assert.Empty(_game.Complaints);
    }

    void StartFirstLevel()
    {
        Player.TapEach(1, "Level 1");
        StartBy("Play level");
    }

    void StartBy(string button)
    {
        Player.Tap(button);
        Player.Run(1);
        Player.RunUntil(() => MayPlay, 20);
        Player.Run(1.5);
    }

    void WaitForLevels()
    {
        Player.RunUntil(() => Menu is SelectChallengeLevelView && !LoadingController.IsCovered);
        Player.Run(1);
    }

    void CloseRewards()
    {
        Assert.Equal(PopupIndex.RewardPopup, PopupController.instance.GetTopPopupIndex());
        PopupController.instance.HideAllPopup();
        Player.Run(1);
    }

    /// <summary>Plays the moves and waits for the result.</summary>
    void Finish(string moves)
    {
        foreach (string move in moves.Split(' '))
        {
            if (RunView is not CombatView view) break;
            if (move == PuzzlePlayer.End) Player.Tap(view.endButtonUI);
            else Drag(move);
            Player.Run(.5);
            Player.RunUntil(() => MayPlay || RunView is ChallengeModeOverView, 30);
            Player.Run(.6);
        }
        Player.RunUntil(() => RunView is ChallengeModeOverView);
        Player.Run(2);
    }

    void Drag(string move)
    {
        var hand = ((CombatView)RunView!).playerDeck;
        var card = hand.listCard.First(card => $"{card.cardData.id.x}" == move);
        Player.Drag(card.ScreenPlace - new Vector2(70, 0), Stage.PixelSize * new Vector2(.5f, .6f));
    }
}
