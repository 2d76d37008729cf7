/*
 * Lists the ratings of a mirage with their rewards and lets the player claim them. OnSetup keeps
 * the parameter and builds the rows from the states in it. A claim in any row goes to OnClaim,
 * which claims through the save, rebuilds the rows from the save's new states and then tells the
 * opener through OnClaimed. The help button shows the factor weights from the same parameter.
 */
using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Lessons;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>The ratings of the current mirage with their rewards, best first. Claiming one claims all that were reached.</summary>
public sealed class RatingPopup : PanelPopup
{
    const double RevealInterval = .05;

    readonly Column _rows = new() { Spacing = Space.Small, Padding = new(Space.Wide, Space.Small) };
    readonly List<MirageRatingRewardElement> _elements = [];
    readonly ScrollArea _scrollRect;
    readonly Label _best = new(Theme.Type.Heading) { Wraps = false }, _textPoint = new(Theme.Type.Number(46)) { Wraps = false };
    /// <summary>
    /// Has no lists until OnSetup has received a Param, so the rows and the help button depend on
    /// that call.
    /// </summary>
    Param _param;

    public RatingPopup() : base(new(1060, 900), "mirage_ratings", closesBeside: true)
    {
        Panel.Add(new Row { Place = new(0, 348), Align = Anchor.Centre, Spacing = Space.Wide }).Add(_best, _textPoint,
            ButtonInfo = new RoundButton(MaterialIconKind.Help, 26) { Name = "Score help", Clicked = OnClickInfo });
        Panel.Add(_scrollRect = new ScrollArea(_rows)
        {
            Size = new(MirageRatingRewardElement.RowWidth + 2 * Space.Wide, 712), Place = new(0, -56), Horizontal = false, Vertical = true,
        });
    }

    /// <summary>The tutorial of the lobby points at it.</summary>
    public RoundButton ButtonInfo { get; }

    public override void OnSetup(IPopupParam? param)
    {
        // A parameter of another type, or null, leaves the popup as it was. For a valid one,
        // NoScore is displayed as 0, so the marker value never reaches the player.
        if (param is not Param given) return;
        _param = given;
        (_best.Text, _textPoint.Text) = (Texts.General("mirage_best"),
            Texts.Compose($"{(given.CurrentPoint == DataMirageModeAPI.NoScore ? 0 : given.CurrentPoint):N0}"));
        SetupElements(given.ClaimedRatings);
    }

    /// <summary>Updates all rows from the save.</summary>
    public void ResetState() => SetupElements(DataMirageModeAPI.ClaimedRatings);

    /// <summary>
    /// The step runs the same method as a real click on the button, so the tutorial opens the same
    /// help.
    /// </summary>
    public void InitTutorialIntroduceFormula(Lesson lesson, string step) => lesson.Press(step, () => ButtonInfo, OnClickInfo);

    /// <summary>
    /// The weights fill the places in the help text by position, rounded to whole numbers, so their
    /// order has to match that text.
    /// </summary>
    public void OnClickInfo() => PopupController.instance.ShowPopup(HelpPopupParam.GeneralPopupParam("mirage_point_help",
        [.. _param.PointFactorWeights.Select(weight => $"{weight:F0}")]));

    void SetupElements(IReadOnlyDictionary<RatingType, MirageRatingRewardState> claimedRatings)
    {
        foreach (var (i, row) in _elements.Use(_param.Records.Count, () => _rows.Add(new MirageRatingRewardElement(OnClaim))))
        {
            // A rating without an entry in the dictionary counts as locked.
            row.Setup(_param.Records[i], claimedRatings.GetValueOrDefault(_param.Records[i].ratingType, MirageRatingRewardState.Locked));
            // Rows appear one after another, starting at .05, .1 and .15 seconds. After a claim
            // the whole list is revealed again.
            row.Show((i + 1) * RevealInterval);
        }
        _scrollRect.NormalizedPosition = new(0, 1);
    }

    void OnClaim()
    {
        // When nothing was claimed, the rows stay untouched and the opener is not told.
        if (!DataMirageModeAPI.TryClaimAllRewards()) return;
        // Reads the states from the save again, because those in _param were handed over before
        // the claim. It comes before OnClaimed, so the rows are already up to date when the opener
        // reacts.
        ResetState();
        _param.OnClaimed?.Invoke();
    }

    /// <param name="CurrentPoint">The best score, or <see cref="DataMirageModeAPI.NoScore"/>.</param>
    public readonly record struct Param(
        IReadOnlyList<int> PointFactorWeights, IReadOnlyList<MirageModeRatingReward> Records,
        IReadOnlyDictionary<RatingType, MirageRatingRewardState> ClaimedRatings, int CurrentPoint) : IPopupParam
    {
        public PopupIndex Popup => PopupIndex.MirageRatingPopup;

        /// <summary>
        /// Optional. It runs after each successful claim, not when the popup closes.
        /// </summary>
        public Action? OnClaimed { get; init; }
    }
}
