using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// Draws another branch a second time, elsewhere in the order, and takes the presses there itself. It stays over its original unless it
/// is given a place of its own.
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

    /// <summary>Off: keeps the place that it was given.</summary>
    public bool Follows { get; init; } = true;

    public void OnClick(PointerTouch touch) => Clicked?.Invoke();

    internal override void DrawInside(SKCanvas canvas, float alpha)
    {
        // A mirror may hang in the branch that it shows.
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
