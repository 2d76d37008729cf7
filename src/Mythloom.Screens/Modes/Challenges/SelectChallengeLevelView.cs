using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Challenges;

/// <summary>The levels of a challenge.</summary>
public sealed class SelectChallengeLevelView : BaseView, IViewWith<ChallengeParam>
{
    const float BoardX = -716, CardsX = 212, CardStep = 462, CardsRoom = 3 * CardStep;

    readonly ChallengeBoard _board = new(360) { Place = new(BoardX, 40) };
    readonly Label _about = new(Theme.Type.Body with { Size = 26 })
    {
        Place = new(BoardX, -380), Size = new(380, 130), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, 26),
    };
    readonly Node container = new() { Place = new(CardsX, -10) };
    readonly List<ChallengeLevelSelectionElement> elements = [];
    readonly ViewHeader _header;
    readonly PressShield _shield = new() { On = false };
    ChallengeData data = new();
    ChallengeLevelSelectionElement? current;

    public SelectChallengeLevelView()
    {
        (openAudio, canTransitionToSelf) = ("map_open", true);
        Add(new Hall(), _board, _about, container);
        Add(_header = new ViewHeader(Hide), _shield);
    }

    [UnusedByGame]
    public IReadOnlyList<ChallengeLevelSelectionElement> Levels => elements;

    public void OnSetup(ChallengeParam param)
    {
        data = param.Challenge;
        OnSetup();
    }

    /// <summary>Shows the same challenge again, or else the first, with its progress from the save.</summary>
    public override void OnSetup() => Init(DataChallengeModeAPI.GetChallenge(data.challengeID) ?? DataChallengeModeAPI.Challenges.First());

    public override void OnReopen(Action? callBack) => callBack?.Invoke();

    public void Init(ChallengeData challenge)
    {
        var (row, levels) = (ChallengeLook.Challenge(challenge.challengeID), challenge.challengeLevelDatas);
        data = challenge;
        current = null;
        _shield.On = false;
        (_header.Title, _about.Text) = (row.Name, Texts.Character($"class_{row.unlockClass}_des"));
        _board.Show(challenge);
        container.Scale = new(Math.Min(1, CardsRoom / (levels.Count * CardStep)));
        foreach (var (i, card) in elements.Use(levels.Count, () => container.Add(new ChallengeLevelSelectionElement())))
        {
            card.Place = new((i - (levels.Count - 1) / 2f) * CardStep, 0);
            card.Init(levels[i], this, i, levels.Count);
        }
    }

    public void InitTutorialIntroduceLevelInfo(Lesson lesson, string step) => lesson.Highlight(step, () => elements.FirstOrDefault());

    public void InitTutorialIntroduceRewardInfo(Lesson lesson, string step) => lesson.Step(
        new() { stepKey = step, cloneObject = () => elements.FirstOrDefault()?.Reward, isHightlighObjectCloned = true, isAllowToFreeClick = true },
        Lesson.Soon);

    public override void OnBack() => Hide();

    public void Hide()
    {
        if (!_shield.On) ViewController.instance.OnSwitchView(ViewIndex.SelectChallengeModeView);
    }

    public void OnClickOn(ChallengeLevelSelectionElement element)
    {
        current?.OnDeselected();
        current = element;
    }

    /// <summary>Keeps the levels visible until the loading screen covers them.</summary>
    public void OnSelectLevel(ChallengeLevelData level)
    {
        if (_shield.On) return;
        _shield.Raise();
        GameManager.StartChallengeMode(ConfigController.ConfigChallengeLevel.GetRecordByKeySearch(level.levelID)!, data);
    }
}
