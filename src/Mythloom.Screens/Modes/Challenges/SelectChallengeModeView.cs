using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>The list of all challenges, the unlocked ones first.</summary>
public sealed class SelectChallengeModeView : BaseView
{
    const float HeaderRoom = 130;

    readonly ScrollGrid<ChallengeModeSelectionElement> container;
    readonly ViewHeader _header;
    readonly Tag _solved = new(size: 24) { Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Large, -42) };
    List<ChallengeData> _challenges = [];

    public SelectChallengeModeView()
    {
        openAudio = "map_open";
        Add(new Hall());
        Add(container = new(ChallengeBoard.SizeFor(ChallengeModeSelectionElement.BoardWidth), static () => new(), (card, i) => card.Init(_challenges[i], i))
        {
            Fill = true, SizeOffset = new(0, -HeaderRoom), Place = new(Space.Small, -HeaderRoom / 2), Spacing = new(20, 36), MaxColumns = 8,
        });
        Add(_header = new ViewHeader(Hide), _solved);
    }

    /// <summary>Null while the element is not visible.</summary>
    public ChallengeModeSelectionElement? GetMode(int index) => container.CellAt(index);

    public override void OnInit()
    {
        base.OnInit();
        GotoQuestViewController.instance.RegisterValueChange(SingleGotoViewType.GO_TO_CHALLENGE_MODE_LEVEL, GoToChallengeModeID);
    }

    public override void OnSetup()
    {
        _challenges =
        [
            .. DataChallengeModeAPI.Challenges.Where(challenge => ConfigController.ConfigChallangeMode.HasRecord(challenge.challengeID))
                .OrderByDescending(challenge => challenge.state),
        ];
        var (solved, all) = DataChallengeModeAPI.CountLevels();
        _header.Title = Texts.CampaignMode("challenges_title");
        _solved.Text = Texts.CampaignMode("challenges_solved", solved, all);
    }

    public override void OnShowView(Action? callBack)
    {
        container.Show(_challenges.Count);
        base.OnShowView(callBack);
        // The callback may have switched the view.
        if (Active && _challenges is [{ state: ChallengeModeState.Unlocked }, ..] && Lesson.IsDue(DataTutorials.KEY_TUT_GO_TO_CHALLENGE))
            InitChallengeTutorial();
    }

    public void InitChallengeTutorial()
    {
        var levels = ViewController.instance.GetView<SelectChallengeLevelView>(ViewIndex.SelectChallengeLevelView)!;
        var lesson = new Lesson(DataTutorials.KEY_TUT_GO_TO_CHALLENGE, "tutorial_goto_challenge_")
            .Press("challenge_board", () => GetMode(0), () => GetMode(0)!.OnSelect());
        levels.InitTutorialIntroduceLevelInfo(lesson, "challenge_level");
        levels.InitTutorialIntroduceRewardInfo(lesson, "challenge_reward");
        lesson.Run();
    }

    public override void OnBack() => Hide();

    public void Hide() => ViewController.instance.OnSwitchView(ViewIndex.HomeView);

    public void GoToChallengeModeID(List<int> args)
    {
        if (args is [int id, ..]) GotoViewUltility.TryGotoChallengeMode(id);
    }
}
