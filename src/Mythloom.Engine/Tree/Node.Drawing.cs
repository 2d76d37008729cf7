using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>How a node shows. Drawing only reads: it never changes the state of the game.</summary>
public partial class Node
{
    float _alpha = 1;

    /// <summary>Multiplied into everything the branch paints. It never decides about presses or layout.</summary>
    public float Alpha { get => _alpha; set => _alpha = Math.Clamp(value, 0, 1); }

    /// <summary>While drawing: this node's alpha times that of all its parents. Paints take it in themselves, nothing is flattened.</summary>
    protected float DrawnAlpha { get; private set; } = 1;

    /// <summary>Paints the node, y down from its upper left corner.</summary>
    protected virtual void Draw(SKCanvas canvas, Vector2 size)
    {
    }

    /// <summary>Draws the branch onto a canvas that stands at the parent's upper left corner, y down.</summary>
    internal void DrawBranch(SKCanvas canvas, float alpha)
    {
        DrawnAlpha = alpha * _alpha;
        if (!Active || DrawnAlpha <= 0) return;
        int saved = canvas.Save();
        var pivot = AnchorPoint + _place;
        canvas.Translate(pivot.X, ParentSize.Y - pivot.Y);
        if (_angle != 0) canvas.RotateDegrees(-_angle);
        if (_scale != Vector2.One) canvas.Scale(_scale.X, _scale.Y);
        canvas.Translate(-_pivot.X * _size.X, (_pivot.Y - 1) * _size.Y);
        Draw(canvas, _size);
        foreach (var child in _children) child.DrawBranch(canvas, DrawnAlpha);
        canvas.RestoreToCount(saved);
    }
}
