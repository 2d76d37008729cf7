/*
 * Shows the current mirage before its battle and controls when that mirage may change. OnSetup has
 * to run first: it starts time tracking and gives the current record to Init, which fills the
 * panels and keeps the record in _config for the battle and the rewards. OnShowView then starts
 * the countdown and stops tracking, and Hide starts tracking again on the way home. The reward
 * button opens RatingPopup, which calls RefreshDot after a successful claim so that the mark on
 * the button follows the save.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The lobby of the current mirage: hero and enemy on the water, the provided deck, the best score, and the button that starts the battle.</summary>
public sealed class MirageLobbyView : BaseView
{
    /// <summary>Positions relative to the middle of the canvas: centre of the free part of the lake, feet of the figures, and distance between them.</summary>
    const float Lake = -335, Feet = -130, Apart = 310;
    static readonly Vector2 FigureRoom = new(440, 360);

    readonly ViewHeader _header;
    readonly CharacterInformationView _characterInformationView;
    readonly MirageDetailView _viewDetail = new() { Place = new(Lake, 328) };
    readonly MirageHighestPointView _viewMirageHighestPoint = new() { Place = new(-390, 0) };
    readonly IMirageView[] _panels;
    readonly Tag _goal = new(size: 26, icon: MaterialIconKind.FlagCheckered) { Place = new(Lake, Feet - 40) };
    readonly MirageTimerCountdown _mirageTimerCountdown = new(Theme.Type.Strong with { Size = 28 })
    {
        Anchor = Anchor.TopRight, Pivot = Anchor.Right, Place = new(-Space.Huge, -34), Wraps = false,
        colorGradient = new(Colour.Bad, Colour.Flame, Colour.Lamp, Colour.Text),
    };
    readonly TextButton _buttonBattle, _buttonReward;
    readonly NewsMark _dot = new() { Anchor = Anchor.TopRight, Pivot = Anchor.Centre, Place = new(-6) };
    readonly MirageFooterTweening _mirageFooterTweening;
    /// <summary>
    /// Null until Init has run, so StartBattle and ShowRewardView must not be called before setup.
    /// </summary>
    ConfigMirageModeRecord _config = null!;

    public MirageLobbyView()
    {
        openAudio = "page_turn";
        // The far shore lies 24 above the feet, at -130 + 24 = -106, so the figures stand on the
        // water and not at its edge. Both figure views take this node, so it has to exist before
        // them.
        var water = Add(new StillWater(Feet + 24));
        Add(_characterInformationView = new(water, new(Lake - Apart, Feet), FigureRoom));
        var enemy = Add(new MirageEnemyView(water, new(Lake + Apart, Feet), FigureRoom));
        Add(_viewDetail, _goal);
        var footer = Add(new Node { Place = new(Lake, -446) });
        footer.Add(_viewMirageHighestPoint);
        footer.Add(_buttonReward = new TextButton("", icon: MaterialIconKind.Gift) { Size = new(300, 84), Place = new(-10, 0), Clicked = ShowRewardView });
        footer.Add(_buttonBattle = new TextButton("", isCall: true) { Size = new(400, 110), Place = new(380, 0), Clicked = StartBattle });
        _buttonReward.Add(_dot);
        _mirageFooterTweening = new(footer);
        // Everything that is filled from the mirage record alone. The hero is not among them,
        // because its view takes a character record, which Init looks up separately.
        _panels = [Add(new MirageLobbyDetailTabView { Place = new(616, -70) }), _viewDetail, enemy, _viewMirageHighestPoint];
        Add(_header = new ViewHeader(Hide), _mirageTimerCountdown);
    }

    public override void OnSetup()
    {
        // Tracking starts before Current is read. A current mirage must exist by then, as the
        // record is passed on without a null check.
        DataMirageModeAPI.StartTrackingTime();
        Init(DataMirageModeAPI.Current!);
    }

    public void Init(ConfigMirageModeRecord config)
    {
        // Stored first, because the buttons use this record later and not whatever is current when
        // they are clicked.
        _config = config;
        foreach (var panel in _panels) panel.Init(config);
        _characterInformationView.Init(ConfigController.ConfigCharacter.GetRecordByKeySearch(config.playerCharacterID)!);
        (_header.Title, _goal.Text) = (Texts.General("memory_mirage"), MirageLook.GoalText(config.goal));
        (_buttonReward.Caption.Text, _buttonBattle.Caption.Text) = (Texts.General("rewards"), Texts.General("mirage_enter"));
        RefreshDot();
    }

    /// <summary>Stops the mirage from changing while the lobby is open.</summary>
    public override void OnShowView(Action? callBack)
    {
        // Read once, so that both arguments of the countdown are the same number.
        float left = (float)DataMirageModeAPI.SecondsLeft;
        _mirageTimerCountdown.StartTime(left, left, static () => Texts.General("reset_in") + " ", null);
        _mirageFooterTweening.Show();
        DataMirageModeAPI.TryClaimPendingRewards();
        DataMirageModeAPI.StopTrackingTime();
        callBack?.Invoke();
        if (Lesson.IsDue(DataTutorials.KEY_TUT_GO_TO_MIRAGE)) InitTutorial();
    }

    /// <summary>
    /// The back key takes the same way out as the button in the header, so tracking resumes in both
    /// cases.
    /// </summary>
    public override void OnBack() => Hide();

    public void Hide()
    {
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        // Counterpart of StopTrackingTime in OnShowView. Without it, tracking would still be
        // stopped after the player has gone home.
        DataMirageModeAPI.StartTrackingTime();
    }

    /// <summary>
    /// The battle starts from the callback of the switch to the empty view, not directly from the
    /// click.
    /// </summary>
    public void StartBattle() => ViewController.instance.OnSwitchView(ViewIndex.EmptyView, () => GameManager.StartMirageMode(_config));

    public void ShowRewardView()
    {
        // Read once, so that the update of the ratings and the popup work with the same score. The
        // update comes before ClaimedRatings is read for the popup, which would otherwise be given
        // the states from before it.
        int point = DataMirageModeAPI.HighestPoint;
        DataMirageModeAPI.TryUpdateClaimedRatings(_config, point);
        PopupController.instance.ShowPopup(
            new RatingPopup.Param(_config.pointFactorWeights, _config.ratings, DataMirageModeAPI.ClaimedRatings, point) { OnClaimed = RefreshDot });
    }

    /// <summary>
    /// The countdown was started by OnShowView and has no use while the view is disabled.
    /// </summary>
    protected override void OnDisabled() => _mirageTimerCountdown.StopTime();

    void InitTutorial()
    {
        var lesson = new Lesson(DataTutorials.KEY_TUT_GO_TO_MIRAGE, "tutorial_goto_mirage_")
            .ShowText("mirage_welcome")
            .Highlight("mirage_detail", () => _viewDetail, wait: Lesson.Soon)
            .Press("mirage_rewards", () => _buttonReward, ShowRewardView, Lesson.Soon)
            .Highlight("mirage_score", static () => PopupController.instance.GetPopup<HelpPopup>(PopupIndex.HelpPopup)?.Board);
        PopupController.instance.GetPopup<RatingPopup>(PopupIndex.MirageRatingPopup)!.InitTutorialIntroduceFormula(lesson, "mirage_formula");
        lesson.Run();
    }

    void RefreshDot() => _dot.On = DataMirageModeAPI.HasRewardToClaim;
}
