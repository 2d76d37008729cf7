using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Campaign;
using Mythloom.Screens.Hand;
using Mythloom.Screens.Run;
using Mythloom.Screens.Tooltips;
using static Mythloom.Game.Config.StageEventType;

namespace Mythloom.Tests.Screens;

public sealed class EventScreenTests
{
    static int StageNumber => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    [Theory]
    [InlineData(1920, ForgottenLake, BloodyGoblet, HiddenSpring, SafeHarbor, BlazingPact, CursedCommotion, CustomCampaign3)]
    [InlineData(1280, CorruptedTreasure, DeathDoor, CorruptedCleansingFountain, Ambushed, CustomChallenge, ChallengeOrBattle, CustomCampaign5)]
    [InlineData(1920, BlessingOfKnowledgeStory, BlessingOfKnowledge, AbandonedForge, BlackSmith, WishingWell, TreeOfSouls)]
    [InlineData(1280, SacredExchange, MirrorOfEchoes, QuestionStory, SequenceQuestionStory, CelestialCrossroads)]
    public void Events_are_played_to_their_end_with_the_pointer(int width, params StageEventType[] types)
    {
        using StartedGame game = new(width, width * 9 / 16);
        game.BeginAtChoice(Strengthen);
        PointerPlayer player = new(game);
        foreach (var type in types) Play(game, player, type);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void Deaths_door_lifts_a_curse_of_the_difficulty()
    {
        const int difficulty = 4;
        using StartedGame game = new();
        game.EnterHome();
        EndlessPointerPlayer road = new(game);
        road.Begin(difficulty);
        var player = road.Hands;
        player.PlayUntil(() => RunScene.Current!.Views.currentView is StageEventView, mostDeeds: 10);
        var curses = BaseGameplayMode.instance!.GetDiffCurseIndices();
        string[] pressed = ["Answer 1", "Lift curse", .. curses.Select(static curse => $"Curse {curse}")];
        player.Habits.Add(buttons => pressed.Any(name => player.PressNamed(buttons, name)));
        Play(game, player, DeathDoor);
        Assert.Equal(curses.Count - 1, BaseGameplayMode.instance.GetDiffCurseIndices().Count);
        Assert.Empty(game.Complaints);
    }

    [Fact]
    public void An_answer_shows_the_curse_that_it_can_bring()
    {
        using StartedGame game = new();
        game.BeginAtChoice(null, (Trap, 0), (Campfire, 0), (Merchant, 0));
        game.Choose(0);
        new PointerPlayer(game).PlayUntil(() => InSight.Named<Button>("Answer 1") is { Interactable: true }, mostDeeds: 5);
        Assert.False(SubCardTooltip.instance.IsActive);
        game.Stage.RestOn("Answer 1", 1);
        Assert.True(SubCardTooltip.instance.IsActive);
        game.Stage.Picture("event-answer-explained");
    }

    /// <param name="choice">The beginning of the name of the last button.</param>
    [Theory]
    [InlineData(BlackSmith, "Smith service ")]
    [InlineData(LuckyGodBlessing, "Take reward")]
    [InlineData(TreeOfSouls, "Take blessing")]
    [InlineData(CelestialCrossroads, "Take blessing")]
    public void A_run_that_is_given_up_right_after_a_choice_shows_its_result(StageEventType type, string choice)
    {
        using StartedGame game = new();
        game.BeginAtChoice(null, (type, 0), (Campfire, 0), (Merchant, 0));
        game.Choose(0);
        Button? Chosen() => InSight.Seen<Button>().FirstOrDefault(button => button.Name.StartsWith(choice) && game.Stage.CanPress(button));
        PointerPlayer player = new(game);
        player.Habits.Add(buttons => player.PickAny(buttons, "Blessing "));
        player.PlayUntil(() => Chosen() is not null, mostDeeds: 20);
        game.Stage.Tap(Chosen()!);
        BaseGameplayMode.instance!.OnAbandon();
        game.Stage.Run(5);
        Assert.IsType<CampaignModeOverView>(RunScene.Current!.Views.currentView);
        Assert.Empty(game.Complaints);
    }

    /// <param name="answers">Those that lead to the dice, or behind the line that brings the object.</param>
    [Theory]
    [InlineData(Gambler, 2)]
    [InlineData(CursedCommotion, 1)]
    public void Whoever_and_whatever_stands_on_the_stage_is_still_there_after_a_restart(StageEventType type, int answers)
    {
        using StartedGame game = new();
        game.BeginAtChoice(null, (type, 0), (Campfire, 0), (Merchant, 0));
        game.Choose(0);
        for (int i = 0; i < answers; i++) game.Stage.Answer(1);
        game.Stage.Run(2);
        var before = Scene();
        game.LeaveRun();
        new PointerPlayer(game).PlayUntil(static () => RunScene.Current is not null && !LoadingController.IsCovered, mostDeeds: 10);
        game.Stage.Run(3);
        game.Stage.Picture($"{type}-after-restart");
        Assert.Equal(before, Scene());

        static (string Place, int Figures) Scene() =>
            (DataAPIController.GetData<string>(DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER),
                InSight.Seen<Figure>(InSight.Named<Button>("Dialogue")).Count());
    }

    [Fact]
    public void The_parade_locks_the_deck_until_it_is_answered()
    {
        using StartedGame game = new();
        game.BeginAtChoice(null, (CursedCommotion, 0), (Campfire, 0), (Merchant, 0));
        game.Choose(0);
        game.Stage.Run(2);
        var deck = RunScene.Current!.Ui.cardDeckPopupUIManager;
        Assert.IsType<CursedCommotionEvent>(deck.Locker);
        new PointerPlayer(game).PlayUntil(() => DataAPIController.GetData<string>(DataPath.CURRENT_DIALOGUE_STAGE_EVENT_DATA_PLAYER) is "Win" or "Lose");
        Assert.Null(deck.Locker);
    }

    [Fact]
    public void The_title_of_a_special_event_a_trail_of_cards_and_a_breaking_gem_each_call_back_once()
    {
        using StartedGame game = new();
        game.BeginAtChoice();
        List<string> done = [];
        IngameUIController.instance.OnStartSpecialEvent(() => done.Add("title"));
        RunScene.Current!.StartRoutine(CardTrailControl.ShowTrail(2, ConfigCardData.BleedID, .3, .75, () => done.Add("trail")));
        var card = CardTrailControl.Get();
        card.uiContainer.Init(new CardInHandData(new Int2(1004, 0)) { gems = [1] }, true);
        card.PerformDestroyGem(new(1004, 0), () => done.Add("gem"));
        game.Stage.Run(2);
        Assert.Equal(["trail", "gem", "title"], done);
        Assert.Empty(card.uiContainer.data!.gems);
    }

    static void Strengthen()
    {
        DataAPIController.SetData(5000f, DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);
        DataAPIController.SetData(5000f, DataPath.CURRENT_HP_DATA_CHARACTER);
        DataAPIController.SetData(200f, DataPath.CHARACTER_SOUL_STAT, StatType.PhysicalPower);
    }

    /// <summary>Replaces the current offer by this event and plays it.</summary>
    static void Play(StartedGame game, PointerPlayer player, StageEventType type)
    {
        int stage = StageNumber;
        game.AwaitChoice();
        RunScene.Current!.Views.OnSwitchView(ViewIndex.EmptyView);
        game.Stage.Run(1);
        BaseGameplayMode.instance!.states.OfType<StageEventManager>().Single().OnEnterNewEvent(type, 0);
        player.PlayUntil(() => StageNumber > stage, mostDeeds: 200);
    }
}
