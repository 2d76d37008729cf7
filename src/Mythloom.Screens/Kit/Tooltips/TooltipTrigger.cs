using System.Numerics;
using Mythloom.Game.App;
using R3;

namespace Mythloom.Screens.Tooltips;

/// <summary>
/// Put into what it explains, it covers that and shows tooltips beside it. It is asked to show them: by itself it answers to nothing.
/// </summary>
public class TooltipTrigger : Node
{
    const float Gap = 16;

    IDisposable? _timer;

    public TooltipTrigger()
    {
        Fill = true;
        Add(rectAnchor = new Node { Anchor = Anchor.TopRight, Place = new(Gap, 0) });
    }

    /// <summary>The tooltip stands at this node's place.</summary>
    public Node rectAnchor { get; }

    public SpaceType spaceType { get; init; }

    /// <summary>Seconds that the pointer has to rest.</summary>
    public float delay { get; init; } = 0.35f;

    /// <summary>Added to a jump to the other side, and to the pointer's place where the tooltip follows it.</summary>
    public Vector2 offset { get; init; }

    /// <summary>The corner of the tooltip that is put on the anchor.</summary>
    public Anchor anchor { get; set; } = Anchor.TopLeft;

    public TooltipFixedData tooltipFixedData { get; set; } = TooltipFixedData.Beside;

    /// <summary>This trigger's tooltip is open.</summary>
    public bool isActived => TooltipSystem.Trigger == this;

    /// <summary>For triggers that move while their tooltip is open.</summary>
    public bool isAutoUpdatePosWhenActive { get; init; }

    /// <summary>While it answers false, nothing is shown.</summary>
    public Func<bool>? IsActive { get; private set; }

    /// <summary>The tooltip stands centred above what it explains, or below where there is no room.</summary>
    public static TooltipTrigger Above() => Upright(new() { anchor = Anchor.Bottom, tooltipFixedData = TooltipFixedData.Above }, 1);

    /// <inheritdoc cref="Above"/>
    public static TooltipTrigger Below() => Upright(new() { anchor = Anchor.Top, tooltipFixedData = TooltipFixedData.Below }, -1);

    public void Init(Func<bool>? isActive) => IsActive = isActive;

    /// <summary>Shows the entries when the pointer has rested for the delay.</summary>
    /// <param name="parentID">The card to which the tooltip belongs, which is not shown again.</param>
    public void Set(IReadOnlyList<TooltipData> listData, Int2 parentID = default)
    {
        if (!MayShow(listData)) return;
        _timer?.Dispose();
        _timer = Observable.Timer(TimeSpan.FromSeconds(delay)).Subscribe(_ => Show(listData, rectAnchor.ScreenPlace, parentID)).AddTo(this);
    }

    public void SetImmediately(IReadOnlyList<TooltipData> listData, Int2 parentID = default) => SetImmediately(listData, rectAnchor.ScreenPlace, parentID);

    /// <param name="pixels">Where the tooltip stands in place of the anchor.</param>
    public void SetImmediately(IReadOnlyList<TooltipData> listData, Vector2 pixels, Int2 parentID = default)
    {
        _timer?.Dispose();
        if (MayShow(listData)) Show(listData, pixels, parentID);
    }

    /// <summary>The pointer's place along the axes that follow it.</summary>
    public Vector2 Position(Vector2 pixels) => new(
        tooltipFixedData.xAnchorType == AnchorType.Dynamic ? Pointer.Place.X : pixels.X,
        tooltipFixedData.yAnchorType == AnchorType.Dynamic ? Pointer.Place.Y : pixels.Y);

    public void UpdatePos()
    {
        if (isActived) TooltipSystem.instance.SetPos(Position(rectAnchor.ScreenPlace));
    }

    /// <summary>Closes the tooltip, whoever opened it.</summary>
    public virtual void Hide()
    {
        _timer?.Dispose();
        TooltipSystem.HideOpen();
    }

    /// <summary>It lies below everything else in the element, which stays within reach of the pointer.</summary>
    protected override void OnWake() => Order = 0;

    protected override void OnUpdate()
    {
        if (isAutoUpdatePosWhenActive) UpdatePos();
    }

    protected override void OnDisabled()
    {
        _timer?.Dispose();
        // What it explained is gone, and nobody else would close it.
        if (isActived) TooltipSystem.HideOpen();
    }

    /// <summary>From now on the tooltip stands on this side, where there is room.</summary>
    protected void StandBeside(bool isLeft)
    {
        (anchor, tooltipFixedData) = isLeft ? (Anchor.TopRight, TooltipFixedData.Left) : (Anchor.TopLeft, TooltipFixedData.Beside);
        (rectAnchor.Anchor, rectAnchor.Place) = (isLeft ? Anchor.TopLeft : Anchor.TopRight, new(isLeft ? -Gap : Gap, 0));
    }

    static TooltipTrigger Upright(TooltipTrigger trigger, int side)
    {
        trigger.rectAnchor.Anchor = side > 0 ? Anchor.Top : Anchor.Bottom;
        trigger.rectAnchor.Place = new(0, side * Gap);
        return trigger;
    }

    bool MayShow(IReadOnlyList<TooltipData> listData) => listData.Count > 0 && IsActive?.Invoke() != false;

    void Show(IReadOnlyList<TooltipData> listData, Vector2 pixels, Int2 parentID)
    {
        var (bottomLeft, topLeft, _, bottomRight) = ScreenCorners;
        var size = new Vector2(Vector2.Distance(bottomLeft, bottomRight), Vector2.Distance(bottomLeft, topLeft)) / Layers.CanvasScale;
        var gap = Vector2.Abs(rectAnchor.Place) * (Width > 0 ? size.X / Width : 1);
        // A tooltip that jumps to the other side stands as far from what it explains as before.
        TooltipSystem.instance.Show(listData, Position(pixels), anchor, size + 2 * gap + offset, tooltipFixedData, parentID, offset);
        TooltipSystem.Trigger = this;
    }
}
