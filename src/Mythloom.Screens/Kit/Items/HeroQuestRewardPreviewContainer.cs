using System.Numerics;
using Mythloom.Game.App;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Items;

/// <summary>
/// A bubble that lists several rewards next to the element they belong to. It follows that element and closes on a click elsewhere or Escape.
/// </summary>
public sealed class HeroQuestRewardPreviewContainer : AutoUIElement, ITooltipShower
{
    const int MostColumns = 4;

    const float Side = 96, Gap = 22;

    readonly Grid gridLayout = new(new(Side)) { Spacing = new(Space.Large), Padding = new(Space.Wide) };
    readonly List<RewardCell> rewardPreviewElements = [];
    readonly Node arrowRect = new() { Size = new(32, 18), Pivot = Anchor.Top };
    Node? _target;
    bool _isAbove;

    public HeroQuestRewardPreviewContainer()
    {
        (Catches, Kept) = (true, true);
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Edge = Colour.Brass }));
        Add(gridLayout, arrowRect.With(new Surface(static size => new ArrowFace(size))));
        gridLayout.SizeChanged += () => Size = gridLayout.Size;
    }

    /// <summary>For a target inside a scrolling area: the bubble closes when the target leaves this node.</summary>
    public Node? Limits { get; init; }

    public Node gameObject => this;

    public SpaceType spaceType => SpaceType.ScreenSpace;

    public TooltipTurnOffType turnOffType => TooltipTurnOffType.RequiredClickOusideObject;

    Vector2 TargetPlace
    {
        get
        {
            var (bottomLeft, _, topRight, _) = _target!.ScreenCorners;
            float gap = Gap * Layers.CanvasScale;
            return new((bottomLeft.X + topRight.X) / 2, _isAbove ? topRight.Y + gap : bottomLeft.Y - gap);
        }
    }

    /// <summary>An empty list leaves the content unchanged.</summary>
    public void InitRewardPreview(IReadOnlyList<Item> rewardData)
    {
        if (rewardData.Count == 0) return;
        gridLayout.Columns = Math.Min(rewardData.Count, MostColumns);
        foreach (var (i, cell) in rewardPreviewElements.Use(rewardData.Count, () => gridLayout.Add(new RewardCell(Side, .25f))))
            cell.Init(rewardData[i]);
    }

    /// <summary>Opens the bubble for a clicked target. A click on another target, like any click elsewhere, closes it.</summary>
    /// <param name="pivot">A pivot on its lower edge puts the bubble above the target, one on its upper edge below.</param>
    public void Show(Node target, Anchor pivot)
    {
        if (On && _target == target) return;
        Hide();
        GlobalTooltipController.RegisteredTooltip(this);
        _target = target;
        _isAbove = pivot.Y < .5f;
        On = true;
        gridLayout.Rebuild();
        Show(TargetPlace, pivot, target.Size + new Vector2(Gap), _isAbove ? TooltipFixedData.Above : TooltipFixedData.Below);
        Tweens.Kill(this);
        Alpha = 0;
        this.TweenAlpha(1, Timing.Hover.Seconds).OnRealTime();
    }

    protected override void OnDisabled()
    {
        GlobalTooltipController.HideTooltipOf(this);
    }

    protected override void OnLateUpdate()
    {
        if (_target is not { Active: true } || Limits?.Covers(_target.ScreenPlace) == false)
        {
            Hide();
            return;
        }
        SetPos(TargetPlace);
        base.OnLateUpdate();
        // The bubble moves to stay inside the window, while its arrow keeps pointing at the target.
        bool pointsDown = ScreenPlace.Y > _target.ScreenPlace.Y;
        arrowRect.Anchor = pointsDown ? Anchor.Bottom : Anchor.Top;
        arrowRect.Pivot = Anchor.Top;
        arrowRect.Angle = pointsDown ? 0 : 180;
        arrowRect.Place = new((TargetPlace.X - ToScreen((new Vector2(.5f) - Pivot) * Size).X) / Layers.CanvasScale, 0);
    }

    sealed record ArrowFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var tip = Outlines.Smooth([new(0, 0), new(Size.X, 0), new(Middle.X, Size.Y)], [true, true, true]);
            canvas.FillPath(tip, Brush.Down(Box, Colour.Brass, Colour.BrassLight));
        }
    }
}
