using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Campaign;

/// <summary>
/// The result of a campaign run: outcome, points and quests, then the rewards, then the button to leave. It only displays; everything was granted
/// before.
/// </summary>
public sealed class CampaignModeOverView : BaseView, IViewWith<CampaignRunParam>, IViewWith<CampaignModeOverViewData>
{
    /// <summary>Distance of title, panel and button from the middle of the canvas.</summary>
    const float Aside = 330;

    /// <summary>The lines left of the button.</summary>
    const float LinesRight = -290, LinesY = -449, LineStep = 54, LinesWidth = 940;

    const double Coming = .5;

    const string Arachne = "arachne";

    readonly BattleStage _boards;
    readonly ResultScene _scene;
    readonly Node _front;
    readonly Label _title;
    readonly Tag _line = new(size: 26) { Anchor = Anchor.Centre, Pivot = Anchor.Right };

    /// <summary>What to expect of the enemy who won.</summary>
    readonly Tag _habit = new(size: 26) { Anchor = Anchor.Centre, Pivot = Anchor.Right, MostWidth = LinesWidth };

    /// <summary>After a defeat, what its rewards are good for.</summary>
    readonly Tag _advice = new(size: 26) { Anchor = Anchor.Centre, Pivot = Anchor.Right, MostWidth = LinesWidth };

    /// <summary>Names a class of the hero that can be raised now.</summary>
    readonly Tag _books = new(size: 26) { Anchor = Anchor.Centre, Pivot = Anchor.Right, MostWidth = LinesWidth };

    readonly CampaignQuestUIManager questUIManager;
    readonly TextButton performBtn, leave;
    CampaignMapData oldData = new();
    int idMap = -1, _hero;
    bool isWin;

    /// <summary>The callback of the code that opened the view; it shows the rewards.</summary>
    Action? _shown;

    public CampaignModeOverView(BattleStage boards)
    {
        (_boards, Catches) = (boards, true);
        Add(_scene = new ResultScene(), _front = new Node { Place = new(Aside, 0) });
        _front.Add(_title = new Label(Theme.Type.Title) { Place = new(0, 394), Wraps = false }, _line, _habit, _advice, _books);
        _front.Add(questUIManager = new CampaignQuestUIManager { Place = new(0, -45) });
        _front.Add(performBtn = new TextButton(Texts.CampaignMode("result_skip"))
        {
            Size = new(300, 80), Place = new(0, -449), Clicked = questUIManager.OnSkip,
        });
        _front.Add(leave = new TextButton(Texts.CampaignMode("result_continue"), isCall: true)
        {
            Size = new(460, 106), Place = performBtn.Place, Clicked = OnLeave,
        });
    }

    static PopupController Popups => PopupController.instance;

    Tag[] Lines => [_line, _habit, _advice, _books];

    /// <summary>Whether a popup with advice follows.</summary>
    bool IsAdvised => !isWin && idMap > 1;

    ConfigCampaignMapRecord? Map => ConfigController.ConfigCampaignMap.GetRecordByKeySearch(idMap);

    /// <summary>Called when the run begins or continues, because its data no longer exists when the view is shown.</summary>
    public void OnSetup(CampaignRunParam param)
    {
        idMap = param.Map;
        (oldData, _hero) = (Map?.Saved ?? new(), DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));
    }

    public void OnSetup(CampaignModeOverViewData param)
    {
        isWin = param.IsWon;
        AudioController.instance.PlayResult(isWin);
        _title.Text = Texts.CampaignMode(isWin ? "result_won" : "result_lost");
        _title.Style = Theme.Type.Outcome(isWin);
        _scene.Show(_boards.Scenery, DataAPIController.GetEquippedSkinId(_hero), isWin);
        if (Map is null) ShowArachne();
        else WriteLines(param.Stop);
        questUIManager.On = Map != null;
        performBtn.On = false;
        leave.On = false;
        if (Map is { } map) questUIManager.Init(map, oldData, param.Points, OnFinishAnim);
    }

    public override void OnShowView(Action? callBack)
    {
        _shown = callBack;
        IngameUIController.instance.HideHeader();
        Alpha = 0;
        _title.Scale = new(1.6f);
        questUIManager.Alpha = 0;
        new Sequence(this).Then(this.TweenAlpha(1, Coming)).Together(_title.TweenScale(1, Coming).Ease(Eases.OutBack))
            .Then(() => _boards.On = false).Then(questUIManager.TweenAlpha(1, Timing.Panel.Seconds)).OnCompleted(Count);
    }

    public override void OnBack()
    {
        if (performBtn.On) questUIManager.OnSkip();
        else if (leave is { On: true, Blocks: true }) OnLeave();
    }

    public void OnLeave()
    {
        leave.Blocks = false;
        BootLoader.GoToMain(Map is null || (isWin && HasLessonAtHome()) ? ViewIndex.HomeView : ViewIndex.SelectMapCampaignView);
    }

    /// <summary>The first battle has no quests. Arachne stands in their place, and the title hangs between her and the hero.</summary>
    void ShowArachne()
    {
        foreach (var line in Lines) line.On = false;
        _front.Place = default;
        _scene.AddGuest(Arachne);
        Node words = new() { Size = new(540, 190), Place = new(16, 90) };
        _front.Add(words).Add(
            new Surface(static size => new PaperFace(size, PointsTo: 1)),
            new Label(Theme.Type.OnPaper with { Size = 31 }, Texts.Dialogue(isWin ? "lesson_first_victory" : "lesson_first_defeat"))
            {
                Fill = true, SizeOffset = new(-72, -44), Align = Anchor.Left, AutoSize = (22, 31),
            });
    }

    void WriteLines(RunStop? stop)
    {
        _line.Text = isWin ? Texts.CampaignMode("result_won_line", Map!.Name) : Stopped(stop ?? default);
        _habit.Text = !isWin && stop is { Enemy: > 0 and var enemy } ? CharacterNameLocalizer.HabitOf(enemy) : "";
        _habit.On = _habit.Text.Length > 0;
        bool isToldLater = IsAdvised && EndCampaignPopupParam.AfterMap(idMap).IsAboutGrowth;
        var raisable = isToldLater ? null : OwnedHeroes.Find(_hero)?.ClassToRaise;
        _books.On = raisable != null;
        _books.Text = raisable is null ? "" : Texts.CampaignMode("result_books_line", raisable.Name, CharacterNameLocalizer.GetCharacterNameLocalized(_hero));
        // There is room for three lines.
        _advice.On = !isWin && !isToldLater && raisable is null && HeroCollection.isEnhance;
        _advice.Text = Texts.CampaignMode("result_shards_line");
        Tag[] lines = [.. Lines.Where(static line => line.On)];
        foreach (var (i, line) in lines.Index()) line.Place = new(LinesRight, LinesY + ((lines.Length - 1) / 2f - i) * LineStep);
    }

    static string Stopped(RunStop stop) => stop.Enemy > 0
        ? Texts.CampaignMode("result_lost_line", CharacterNameLocalizer.GetCharacterNameLocalized(stop.Enemy), stop.Stage, stop.Stages)
        : Texts.CampaignMode("result_left_line", stop.Stage, stop.Stages);

    bool HasLessonAtHome()
    {
        var needed = ConfigController.ConfigMechanicUnlockRequirement;
        return (idMap == needed.campaignMapToUnlockChallenge && TutorialManager.CheckUnlockedState(DataTutorials.KEY_TUT_GO_TO_CHALLENGE))
            || (idMap == needed.campaignMapToUnlockEndless && TutorialManager.CheckUnlockedState(DataTutorials.KEY_TUT_GO_TO_ENDLESS));
    }

    void Count()
    {
        performBtn.On = questUIManager.On;
        if (questUIManager.On) questUIManager.Play();
        else OnFinishAnim();
    }

    void OnFinishAnim()
    {
        performBtn.On = false;
        _shown?.Invoke();
        StartRoutine(Finish());
    }

    IEnumerator<Wait> Finish()
    {
        yield return Wait.Until(static () => Popups.TopPopup is null);
        // Appears in the position of the skip button, so it must ignore the second half of a double click.
        leave.On = true;
        leave.Blocks = false;
        leave.Alpha = 0;
        leave.TweenAlpha(1, Coming * .7).OnCompleted(() => leave.Blocks = true);
        if (IsAdvised) Popups.ShowPopup(EndCampaignPopupParam.AfterMap(idMap));
    }
}
