/*
 * Plays the score of a finished battle as a timed reveal. Setup fills the lines, total, rating and
 * hint from the result, and Show then hides the parts and brings them back in order: lines, total,
 * seal. When the seal has landed, OnSealLanded adds sound and shaking and shows the mark for a new
 * best. Show can be repeated, as it resets all it animates.
 */
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>Shows the score of a battle step by step: the five factors, the total, and the rating.</summary>
sealed class MirageClearedPointFactorsView : Node
{
    const float FirstLine = 256, LineStep = 74, SealFrom = 2, SealAngle = 10;
    const double LineInterval = .05, BeforeTotal = .4, TotalFading = .2, BeforeSeal = .02, SealFalling = .1;

    /// <summary>
    /// The index of a line is also its factor type. Setup relies on this, so the enum's values have
    /// to count up from 0 without gaps.
    /// </summary>
    readonly MirageClearedPointFactorElement[] _lines;
    readonly Node _total = new() { Place = new(-150, -206) };
    readonly Label _totalTitle = MirageLook.Line(Theme.Type.Carved(36, Colour.OnFlame, drop: false), 540, Anchor.Left, new(0, 76));
    readonly Label _textTotalPoint = MirageLook.Line(Theme.Type.OnPaper with { Size = 96, Weight = FontWeight.ExtraBold }, 540, Anchor.Left, default);
    readonly Label _next = MirageLook.Line(Theme.Type.OnPaper with { Size = 26 }, 540, Anchor.Left, new(0, -78));
    readonly RatingSeal _imageRating = new(250) { Place = new(280, -214), Angle = SealAngle };
    readonly Tag _newBest = new(size: 24, icon: MaterialIconKind.Star) { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(280, 0) };
    Tween? _reveal;
    /// <summary>
    /// Kept from Setup, because the mark must stay hidden until the seal has landed.
    /// </summary>
    bool _isNewBest;

    public MirageClearedPointFactorsView()
    {
        Size = new(960, 720);
        Add(new Surface(static size => new PaperFace(size)));
        // Lines go down from 256 in steps of 74, so the third one, with value 2, lies at 256 - 148
        // = 108.
        _lines =
        [
            .. Enum.GetValues<PointFactorType>()
                .Select(type => Add(new MirageClearedPointFactorElement(type) { Place = new(0, FirstLine - (int)type * LineStep) })),
        ];
        Add(_total.With(_totalTitle, _textTotalPoint, _next), _imageRating, _newBest);
    }

    public void Setup(MirageResult param)
    {
        // A result without factors still fills each line, with zeros. Their weight of 0 also dims
        // them.
        foreach (var (i, line) in _lines.Index()) line.Setup(param.PointFactor?[i] ?? new((PointFactorType)i, 0, 0));
        _totalTitle.Text = Texts.General("mirage_total");
        _textTotalPoint.Text = Texts.Compose($"{param.TotalPoint:N0}");
        _imageRating.Rating = param.RatingType;
        // Without a mirage record there are no ratings to compare with, so the hint stays empty.
        _next.Text = param.ConfigMirageModeRecord is { } mirage ? MirageLook.NextRatingText(mirage, param.TotalPoint) : "";
        (_newBest.Text, _isNewBest) = (Texts.General("mirage_new_best"), param.IsNewBest);
    }

    /// <param name="callBack">Called when the rating begins to appear.</param>
    public void Show(Action? callBack)
    {
        // Stops a reveal that is still running, which would otherwise go on changing the values
        // reset below.
        _reveal?.Kill();
        _total.Alpha = 0;
        _imageRating.Alpha = 0;
        _imageRating.Scale = new(SealFrom);
        _newBest.On = false;
        // The lines overlap in time: each starts .05 seconds after the one before, and the total
        // waits for .4 seconds regardless of them.
        foreach (var (i, line) in _lines.Index()) line.ShowAnim(i * LineInterval);
        // .4 + .2 + .02 = .62 seconds. The callback runs at this moment, and the seal shrinks from
        // double size until .72, when OnSealLanded follows.
        const double sealAt = BeforeTotal + TotalFading + BeforeSeal;
        _reveal = new Sequence(this).At(BeforeTotal, _total.TweenAlpha(1, TotalFading)).At(sealAt, () => callBack?.Invoke())
            .At(sealAt, _imageRating.TweenAlpha(1, SealFalling)).At(sealAt, _imageRating.TweenScale(1, SealFalling)).OnCompleted(OnSealLanded);
    }

    void OnSealLanded()
    {
        Sounds.Play("stone_breaks");
        this.Shake(new(7), Timing.Slide.Seconds);
        _newBest.On = _isNewBest;
        _newBest.Pop();
    }
}
