using System.Numerics;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Island;

/// <summary>The background of the island: dark cloth with a wave pattern.</summary>
sealed record SeaArt(Vector2 Size) : Ornament(Size)
{
    protected override float Reach => 0;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas)
    {
        using var all = Outlines.Box(Box);
        canvas.FillPath(all, Brush.Ball(Middle.X, Middle.Y, Size.X * .62f, MapVisualShapeParams.Sea.Hot.Mix(MapVisualShapeParams.Sea, .8f),
            MapVisualShapeParams.Sea, MapVisualShapeParams.DeepSea));
        canvas.Quilt(Box, Quilting.Waves, MapVisualShapeParams.SeaThread.Fade(.2f), side: 64);
    }
}
