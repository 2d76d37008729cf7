using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>How a node is drawn. Drawing only reads: it never changes the state of the game.</summary>
public partial class Node
{
    float _alpha = 1;
    bool _cannotDraw;

    /// <summary>Multiplied into everything that the branch paints. It does not affect presses or layout.</summary>
    public float Alpha
    {
        get => _alpha;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (_alpha == value) return;
            _alpha = value;
            LookChanged();
        }
    }

    /// <summary>
    /// Valid while drawing: this node's alpha times that of all its parents. <see cref="Draw"/> must apply it to its paints, because the branch is not
    /// flattened.
    /// </summary>
    protected float DrawnAlpha { get; private set; } = 1;

    /// <summary>Paints the node, y down from its upper left corner.</summary>
    protected virtual void Draw(SKCanvas canvas, Vector2 size) { }

    /// <summary>The branch alone, as large as the node. It need not be on the stage.</summary>
    /// <param name="scale">Pixels per unit.</param>
    /// <param name="margin">Units around the node, for what reaches beyond it.</param>
    public SKImage TakePicture(float scale = 1, float margin = 0)
    {
        Rebuild();
        var pixels = new SKImageInfo(Pixels(_size.X), Pixels(_size.Y));
        using var surface = SKSurface.Create(pixels);
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate(margin, margin);
        DrawInside(surface.Canvas, _alpha);
        return surface.Snapshot();

        int Pixels(float length) => Math.Max(1, (int)MathF.Ceiling((length + 2 * margin) * scale));
    }

    /// <summary>
    /// To be called when <see cref="Draw"/> would paint something else than before: otherwise neither the frame nor a <see cref="Cached"/> parent is painted
    /// again. Changes of place, size and children do this by themselves.
    /// </summary>
    protected void LookChanged()
    {
        if (Active) Repaint.Ask();
        ForgetPictures(_parent);
    }

    /// <summary>For properties that only affect how the node is painted.</summary>
    protected void SetLook<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        LookChanged();
    }

    /// <summary>Draws the branch onto a canvas that stands at the parent's upper left corner, y down.</summary>
    internal void DrawBranch(SKCanvas canvas, float alpha)
    {
        if (!_on || alpha * _alpha <= 0) return;
        int saved = canvas.Save();
        var pivot = AnchorPoint + _place;
        canvas.Translate(pivot.X, ParentSize.Y - pivot.Y);
        if (_angle != 0) canvas.RotateDegrees(-_angle);
        var scale = SeenScale;
        if (scale != Vector2.One) canvas.Scale(scale.X, scale.Y);
        canvas.Translate(-_pivot.X * _size.X, (_pivot.Y - 1) * _size.Y);
        DrawInside(canvas, alpha * _alpha);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Draws the node and its children onto a canvas that stands at the node's own upper left corner.</summary>
    internal virtual void DrawInside(SKCanvas canvas, float alpha)
    {
        DrawnAlpha = alpha;
        if (!_cannotDraw) TryDraw(canvas);
        DrawChildren(canvas, alpha);
    }

    private protected virtual void DrawChildren(SKCanvas canvas, float alpha)
    {
        foreach (var child in _children) child.DrawBranch(canvas, alpha);
    }

    static void ForgetPictures(Node? above)
    {
        if (Cached.Pictures == 0) return;
        for (var node = above; node != null; node = node._parent)
            if (node is Cached cached)
                cached.Forget();
    }

    void TryDraw(SKCanvas canvas)
    {
        try
        {
            Draw(canvas, _size);
        }
        catch (Exception error)
        {
            // It would fail again in every frame.
            _cannotDraw = true;
            Log.Exception(error, Path);
        }
    }
}
