using System.Numerics;
using Mythloom.Game.App;
using R3;

namespace Mythloom.Screens.Tooltips;

/// <summary>A child node that covers its parent and shows tooltips next to it. It opens them only when asked; subclasses decide on which input.</summary>
public class TooltipTrigger : Node
{
    const float Gap = 16;

    IDisposable? _timer;

    public TooltipTrigger()
    {
        Fill = true;
        Add(rectAnchor = new Node { Anchor = Anchor.TopRight, Place = new(Gap, 0) });
    }

    /// <summary>The node at which the tooltip is placed.</summary>
    public Node rectAnchor { get; }

    [UnusedByGame]
    public SpaceType spaceType { get; init; }

    /// <summary>Seconds of hovering before the tooltip opens.</summary>
    public float delay { get; init; } = 0.35f;

    /// <summary>Extra distance to the opposite side, and from the pointer if the tooltip follows it.</summary>
    public Vector2 offset { get; init; }

    /// <summary>The corner of the tooltip that is placed at the anchor.</summary>
    public Anchor anchor { get; set; } = Anchor.TopLeft;

    public TooltipFixedData tooltipFixedData { get; set; } = TooltipFixedData.Beside;

    /// <summary>Whether this trigger's tooltip is open.</summary>
    public bool isActived => TooltipSystem.Trigger == this;

    /// <summary>For triggers that move while their tooltip is open.</summary>
    public bool isAutoUpdatePosWhenActive { get; init; }

    /// <summary>Lets the tooltip stand beside its target where it hides the fewest texts and buttons.</summary>
    public bool seeksQuietPlace { get; init; }

    /// <summary>What that tooltip leaves free, if more than the trigger's own area.</summary>
    public Node? keepsFree { get; init; }

    /// <summary>Lets that place be anywhere in the window, for things that lie close together.</summary>
    public bool mayLeaveTarget { get; init; }

    /// <summary>No tooltip is shown while this returns false.</summary>
    public Func<bool>? IsActive { get; private set; }

    public void Init(Func<bool>? isActive) => IsActive = isActive;

    /// <summary>Shows the entries after the hover delay.</summary>
    /// <param name="parentID">The card to which the tooltip belongs; no picture of it is added.</param>
    public void Set(IReadOnlyList<TooltipData> listData, Int2 parentID = default)
    {
        if (!MayShow(listData)) return;
        _timer?.Dispose();
        _timer = Observable.Timer(TimeSpan.FromSeconds(delay)).Subscribe(_ => SetImmediately(listData, parentID));
    }

    public void SetImmediately(IReadOnlyList<TooltipData> listData, Int2 parentID = default) => SetImmediately(listData, rectAnchor.ScreenPlace, parentID);

    /// <param name="pixels">Position of the tooltip, replacing that of the anchor.</param>
    public void SetImmediately(IReadOnlyList<TooltipData> listData, Vector2 pixels, Int2 parentID = default)
    {
        _timer?.Dispose();
        if (MayShow(listData)) Show(listData, pixels, parentID);
    }

    /// <summary>The pointer's position on axes that follow the pointer, the given one on the others.</summary>
    public Vector2 Position(Vector2 pixels) => new(
        tooltipFixedData.xAnchorType == AnchorType.Dynamic ? Pointer.Place.X : pixels.X,
        tooltipFixedData.yAnchorType == AnchorType.Dynamic ? Pointer.Place.Y : pixels.Y);

    public void UpdatePos()
    {
        if (isActived) TooltipSystem.instance.SetPos(Position(rectAnchor.ScreenPlace));
    }

    /// <summary>Closes the tooltip, even if another trigger opened it.</summary>
    public virtual void Hide()
    {
        _timer?.Dispose();
        TooltipSystem.HideOpen();
    }

    /// <summary>Lies behind the other children of the parent, so that they still receive the pointer.</summary>
    protected override void OnWake() => Order = 0;

    protected override void OnUpdate()
    {
        if (isAutoUpdatePosWhenActive) UpdatePos();
    }

    protected override void OnDisabled()
    {
        _timer?.Dispose();
        // Closes the tooltip, because its target no longer exists.
        if (isActived) TooltipSystem.HideOpen();
    }

    /// <summary>Sets the preferred side of the tooltip.</summary>
    protected void StandBeside(bool isLeft)
    {
        (anchor, tooltipFixedData) = isLeft ? (Anchor.TopRight, TooltipFixedData.Left) : (Anchor.TopLeft, TooltipFixedData.Beside);
        (rectAnchor.Anchor, rectAnchor.Place) = (isLeft ? Anchor.TopLeft : Anchor.TopRight, new(isLeft ? -Gap : Gap, 0));
    }

    bool MayShow(IReadOnlyList<TooltipData> listData) => listData.Count > 0 && IsActive?.Invoke() != false;

    void Show(IReadOnlyList<TooltipData> listData, Vector2 pixels, Int2 parentID)
    {
        var (bottomLeft, topLeft, _, bottomRight) = ScreenCorners;
        var size = new Vector2(Vector2.Distance(bottomLeft, bottomRight), Vector2.Distance(bottomLeft, topLeft)) / Layers.CanvasScale;
        var gap = Vector2.Abs(rectAnchor.Place) * (Width > 0 ? size.X / Width : 1);
        // Keeps the same distance to the target when the tooltip moves to the opposite side.
        TooltipSystem.instance.Show(listData, Position(pixels), anchor, size + 2 * gap + offset, tooltipFixedData, parentID, offset);
        TooltipSystem.Trigger = this;
        // A tall one can lack room both above and below its target.
        bool hasNoPlace = tooltipFixedData.yOverflowedFixer == FixOverflowedType.ChangePos && TooltipSystem.instance.Covers(this);
        if (!seeksQuietPlace && !hasNoPlace) return;
        var (low, _, high, _) = (keepsFree ?? this).ScreenCorners;
        TooltipSystem.instance.MoveToQuietPlace(Layers.PixelsToCanvas(low), Layers.PixelsToCanvas(high), Gap, mayLeaveTarget || hasNoPlace);
    }
}
