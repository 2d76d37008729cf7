using System.Numerics;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>Soft light or shade over the whole window.</summary>
abstract record SoftLight(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 0;

    protected override float Detail => .25f;

    protected override bool IsSoft => true;

    protected abstract SKShader Light { get; }

    public override void Paint(SKCanvas canvas)
    {
        using var all = Outlines.Box(Box);
        canvas.FillPath(all, Light);
    }
}
