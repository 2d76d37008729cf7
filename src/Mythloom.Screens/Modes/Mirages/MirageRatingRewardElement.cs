/*
 * One row of the rating list. Setup fills it from a rating and its state, and Show then fades and
 * slides it in after a delay. The row does not claim anything itself: it hands the action from its
 * constructor to the button and the reward cells, and the owner calls Setup again once the save
 * has changed.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>A rating with its icon, the required score, its rewards, and whether they can be claimed.</summary>
sealed class MirageRatingRewardElement : Node
{
    public const float RowWidth = 920;

    const float Slide = -75, StateX = 320;
    const double Revealing = .15;

    /// <summary>
    /// Holds everything visible. Show moves and fades this node instead of the row, so the row's
    /// own place in the list is not touched by the animation.
    /// </summary>
    readonly Node _content = new() { Fill = true };
    readonly Surface _face = new(static size => new PanelFace(size));
    readonly RatingSeal _iconRate = new(112) { Place = new(-380, 0) };
    readonly Label _textMilestone = MirageLook.Line(Theme.Type.Number(42), 240, Anchor.Left, new(-180, 0));
    readonly Row _containerElement = new() { Place = new(70, 0), Spacing = Space.Medium };
    /// <summary>
    /// Kept between calls of Setup, as the number of rewards can differ from one rating to the
    /// next.
    /// </summary>
    readonly List<ClaimableCell> _cells = [];
    readonly Label _state = MirageLook.Line(Theme.Type.Strong with { Size = 24 }, 220, Anchor.Centre, new(StateX, 0));
    readonly TextButton _claim;
    readonly Action _onClaim;

    public MirageRatingRewardElement(Action onClaim)
    {
        (Size, _onClaim) = (new(RowWidth, 132), onClaim);
        _claim = new TextButton("") { Size = new(210, 72), Place = new(StateX, 0), Dye = Colour.Deed, Clicked = onClaim };
        Add(_content.With(_face, _iconRate, _textMilestone, _containerElement, _state, _claim));
    }

    public void Setup(MirageModeRatingReward rating, MirageRatingRewardState state)
    {
        // Any state other than these two is shown as not reached.
        var (isReady, isClaimed) = (state == MirageRatingRewardState.Unlocked, state == MirageRatingRewardState.Claimed);
        var (tint, edge) = isReady ? (Colour.Button, Colour.Brass) : (Colour.Night, Colour.Haze);
        _face.Show(size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Tint = tint, Edge = edge });
        Name = $"Rating {rating.ratingType}";
        _iconRate.Rating = rating.ratingType;
        _textMilestone.Text = Texts.Compose($"{rating.point:N0}+");
        // The button and the state text share the same spot at StateX, so exactly one of them is
        // on: the button while the reward is ready, the text otherwise.
        _claim.On = isReady;
        _claim.Caption.Text = Texts.General("claim_btn");
        _state.On = !isReady;
        (_state.Text, _state.Colour) = isClaimed ? (Texts.General("mirage_claimed"), Colour.Good) : (Texts.General("mirage_not_reached"), Colour.Muted);
        foreach (var (i, cell) in _cells.Use(rating.rewardItems.Count, () => _containerElement.Add(new ClaimableCell(96))))
            cell.Init(rating.rewardItems[i], isReady, isClaimed, _onClaim);
    }

    public void Show(double delay)
    {
        // Setup and Show run again after a claim, perhaps while the row is still moving. The old
        // tweens have to end before the start values are set, or they would keep changing the same
        // properties.
        Tweens.Kill(_content);
        (_content.Alpha, _content.Place) = (0, new(Slide, 0));
        // Both tweens have the same delay and length, so a row with a delay of .1 is fully visible
        // and in place at .25 seconds.
        _content.TweenAlpha(1, Revealing).Delay(delay).OnRealTime();
        _content.TweenPlaceX(0, Revealing).Delay(delay).OnRealTime();
    }
}
