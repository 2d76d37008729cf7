using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A flat puff of dust where a body has fallen. It destroys itself.</summary>
sealed class LandingDust : Node
{
    const double Seconds = .3;

    public LandingDust(float width)
    {
        Size = System.Numerics.Vector2.Zero;
        float full = width / PuffArt.Width;
        var puff = Add(new Picture(new PuffArt()) { Pivot = Anchor.Bottom, Scale = new(full * .7f, .5f) });
        puff.TweenScale(new System.Numerics.Vector2(full * 1.15f, 1.1f), Seconds).Ease(Eases.OutCubic);
        puff.TweenAlpha(0, Seconds).Ease(Eases.InQuad).OnCompleted(Destroy);
    }

    /// <summary>Paints it ahead.</summary>
    public static Task Prepare() => new PuffArt().Prepare();

    /// <summary>Clouds of paper, lowest at both ends.</summary>
    sealed record PuffArt : Artwork
    {
        public const float Width = 420;

        const float Height = 60;

        public override SKRect Bounds => SKRect.Inflate(Box, 10, 10);

        public override SKRect Box => new(-Width / 2, -Height, Width / 2, 0);

        protected override bool MayComeLate => true;

        protected override bool HasOneSize => true;

        public override void Paint(SKCanvas canvas)
        {
            (float X, float Radius)[] clouds = [(-180, 22), (-140, 32), (-90, 26), (-40, 38), (15, 28), (70, 40), (125, 27), (165, 31), (192, 17)];
            using var puff = Outlines.Join(clouds.Select(static cloud => Outlines.Circle(cloud.X, -cloud.Radius * .6f, cloud.Radius))
                .Append(Outlines.Box(new(-180, -10, 180, 0))));
            canvas.ClipRect(new(-Width, -Height * 2, Width, 0));
            canvas.StrokePath(puff, Colour.Ink.Fade(.5f), 6);
            canvas.FillPath(puff, Brush.Down(puff.Bounds, Colour.Glow, Colour.PaperShade));
        }
    }
}
