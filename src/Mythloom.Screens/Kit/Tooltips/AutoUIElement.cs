using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>A panel of any content that finds its place at a point of the screen and stays in the window.</summary>
public class AutoUIElement : Node
{
    public const float padding = 16;

    TooltipFixedData _customData = TooltipFixedData.Beside;
    Vector2 _originalPosition, _swapOffset;

    public AutoUIElement()
    {
        On = false;
        Anchor = Anchor.BottomLeft;
    }

    /// <summary>The last place lies on the other side of what the panel belongs to.</summary>
    public bool isOverflowedX { get; private set; }

    public bool IsActive => On;

    /// <summary>Brings the panel onto its canvas, hidden.</summary>
    public void Init()
    {
        On = false;
        if (Parent == null) Layers.Canvas(LayerOrder.Tooltips).Add(this);
    }

    /// <param name="position">In pixels.</param>
    /// <param name="pivot">The corner that is put there.</param>
    /// <param name="swapPosition">How far a jump goes beyond the panel's own size.</param>
    /// <param name="onOverflowX">Hears whether it jumped.</param>
    public void Show(Vector2 position, Anchor pivot, Vector2 swapPosition, TooltipFixedData customData, Action<bool>? onOverflowX = null)
    {
        (_swapOffset, _customData) = (swapPosition, customData);
        SetPos(position);
        On = true;
        Pivot = pivot;
        Rebuild();
        FindPlace();
        onOverflowX?.Invoke(isOverflowedX);
    }

    public void SetPos(Vector2 position) => _originalPosition = Layers.PixelsToCanvas(position);

    public void Hide() => On = false;

    protected override void OnLateUpdate() => FindPlace();

    void FindPlace()
    {
        var place = new TooltipPlace(Size * Scale, Pivot, Parent?.Size ?? Stage.CanvasSize, padding) { JumpPadding = padding };
        (Place, isOverflowedX) = place.Find(_customData, _originalPosition, Layers.PixelsToCanvas(Pointer.Place), _swapOffset);
    }
}
