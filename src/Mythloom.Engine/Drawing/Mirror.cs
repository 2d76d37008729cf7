using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Draws another branch a second time, elsewhere in the drawing order, and receives the presses there itself. It stays on top of the original unless it gets a
/// place of its own.
/// </summary>
public class Mirror : Node, IClickHandler
{
    bool _isDrawing;

    public Mirror(Node original)
    {
        Original = original;
        Catches = true;
    }

    public Node Original { get; }

    public Action? Clicked { get; set; }

    /// <summary>If false, it keeps the place that it was given.</summary>
    public bool Follows { get; init; } = true;

    public void OnClick(PointerTouch touch) => Clicked?.Invoke();

    internal override void DrawInside(SKCanvas canvas, float alpha)
    {
        // The mirror can be part of the branch that it shows.
        if (_isDrawing || !Original.Alive) return;
        _isDrawing = true;
        Original.DrawInside(canvas, alpha * Original.Alpha);
        _isDrawing = false;
        base.DrawInside(canvas, alpha);
    }

    protected override void OnEnabled() => Follow();

    protected override void OnLateUpdate() => Follow();

    void Follow()
    {
        if (Follows) CoverNode(Original);
        else Size = Original.Size;
    }
}
