using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Home;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Spare;

/// <summary>The buttons of <see cref="HomeView"/>: a column of modes with their progress, and a row of everything else.</summary>
sealed class HomeViewModeContainer : Node
{
    const double Sliding = .2;

    readonly Node rectBtnContainer = new() { Anchor = Anchor.Right }, rectBtnCoContainer = new() { Anchor = Anchor.BottomLeft };
    readonly Label txtProgress = Line(), txtScore = Line(), txtCampaignSubTitle = Line(), txtEndlessSubTitle = Line();
    readonly GateButton[] _buttons;
    Tween? _slide;

    /// <param name="modes">Campaign and endless come first.</param>
    public HomeViewModeContainer(GateButton[] modes, GateButton[] others)
    {
        (Fill, _buttons) = (true, [.. modes, .. others]);
        Add(rectBtnContainer, rectBtnCoContainer);
        rectBtnContainer.Add(new Panel { Size = new(440, 740), Place = new(-240, 65) });
        foreach (var (i, button) in modes.Index()) rectBtnContainer.Add(button).Place = new(-360, 320 - 170 * i);
        foreach (var (i, button) in others.Index()) rectBtnCoContainer.Add(button).Place = new(160 + 200 * i, 150);
        modes[0].Add(txtCampaignSubTitle, txtProgress);
        modes[1].Add(txtEndlessSubTitle, txtScore);
        txtScore.Place = txtScore.Place with { Y = -62 };
    }

    public void OnSetup()
    {
        _slide?.Kill();
        foreach (var button in _buttons) button.Refresh();
        SetupCampaign();
        SetupEndless();
        (rectBtnContainer.Place, rectBtnCoContainer.Place) = (default, new(0, -50));
        (txtProgress.Alpha, txtProgress.Place) = (0, txtProgress.Place with { Y = -102 });
    }

    /// <param name="callback">Called when the mode buttons have appeared; their progress is shown afterwards.</param>
    public void OnShow(Action callback)
    {
        On = true;
        _slide = new Sequence(this).Then(rectBtnContainer.TweenPlaceX(-50, Sliding)).Together(rectBtnCoContainer.TweenPlaceY(0, Sliding))
            .Then(callback).Then(txtProgress.TweenPlaceY(-62, Sliding)).Together(txtProgress.TweenAlpha(1, Sliding));
    }

    static Label Line() => new(Screens.Theme.Type.Number(22)) { Anchor = Anchor.Right, Pivot = Anchor.Left, Place = new(Space.Large, -34), Wraps = false };

    static string SubTitle(bool hasRun) => Texts.General(hasRun ? "continue_last_run" : "new_run");

    void SetupCampaign()
    {
        var run = DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA);
        (txtCampaignSubTitle.Text, txtProgress.On) = (SubTitle(run != null), run != null);
        if (run?.adventureData is { } adventure && ConfigController.ConfigCampaignMap.GetRecordByKeySearch(run.currentMapID) is { } map)
            txtProgress.Text = Texts.Compose($"{Texts.General("progress")}: {Math.Max(0, adventure.stage - 1) * 100 / map.mapDuration}%");
    }

    void SetupEndless()
    {
        txtEndlessSubTitle.Text = SubTitle(DataAPIController.IsHasData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA));
        txtScore.Text = Texts.Compose($"{Texts.General("highest_stage")}: {DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE)}");
    }
}
