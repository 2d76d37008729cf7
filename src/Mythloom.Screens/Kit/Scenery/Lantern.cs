using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>The lamp behind the scenery, which flickers a little.</summary>
sealed class Lantern : Node
{
    /// <summary>Cover the whole window and never change, so that the scenery has them in its picture.</summary>
    public static readonly BeamsArt Beams = new(1100, 15, .14f);

    public Lantern() => Add(new Picture(new FlickerArt()));

    protected override void OnUpdate()
    {
        if (Ambience.IsMoving) Alpha = .5f + .5f * MathF.Sin((float)Clock.Time * 7) * MathF.Sin((float)Clock.Time * 2.3f);
    }

    sealed record FlickerArt : Artwork
    {
        const float Reach = 220, Strength = .05f;

        public override SKRect Bounds => new(-Reach, -Reach, Reach, Reach);

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Circle(0, 0, Reach);
            canvas.FillPath(all, Brush.Ball(0, 0, Reach, Colour.Glow.Fade(Strength), Colour.Glow.Fade(0)));
        }
    }
}
