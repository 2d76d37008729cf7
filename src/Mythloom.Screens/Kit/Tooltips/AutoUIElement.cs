using System.Numerics;
using Mythloom.Game.App;

namespace Mythloom.Screens.Tooltips;

/// <summary>A panel that opens at a point on screen and stays inside the window.</summary>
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

    /// <summary>Whether the panel had to be placed on the opposite side of its target.</summary>
    public bool isOverflowedX { get; private set; }

    public bool IsActive => On;

    /// <summary>Adds the hidden panel to its canvas.</summary>
    public void Init()
    {
        On = false;
        if (Parent == null) Layers.Canvas(LayerOrder.Tooltips).Add(this);
    }

    /// <param name="position">In pixels.</param>
    /// <param name="pivot">The corner of the panel that is placed there.</param>
    /// <param name="swapPosition">Extra distance when the panel is moved to the opposite side, in addition to its own size.</param>
    /// <param name="onOverflowX">Called with whether the panel was moved to the opposite side.</param>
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
