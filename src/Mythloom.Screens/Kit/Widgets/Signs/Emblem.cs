/*
 * Paints an icon on a round burst of rays. The constructor and Show both hand the surface a
 * function that makes an EmblemFace for a size, so Show replaces icon and dye together and leaves
 * the size alone.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A large icon that illustrates a small popup.</summary>
public sealed class Emblem : Surface
{
    public Emblem(MaterialIconKind sign, SKColor dye, float size) : base(measure => new EmblemFace(measure, sign, dye))
    {
        Anchor = Anchor.Centre;
        Size = new(size);
        Blocks = false;
    }

    /// <summary>
    /// Needs a new function, since the one from the constructor keeps the sign and dye it was
    /// given.
    /// </summary>
    public void Show(MaterialIconKind sign, SKColor dye) => Show(size => new EmblemFace(size, sign, dye));

    sealed record EmblemFace(Vector2 Size, MaterialIconKind Sign, SKColor Dye) : Ornament(Size)
    {
        protected override float Reach => 44;

        public override void Paint(SKCanvas canvas)
        {
            float radius = Size.X / 2;
            using var rays = Outlines.Star(Middle.X, Middle.Y, radius, 18, .86f);
            canvas.DrawGlow(rays, Colour.Flame, 28, .45f);
            canvas.FillPath(rays, Brush.Ball(Middle.X, Middle.Y, radius, Colour.Glow, Colour.Lamp, Colour.Flame, Colour.Ember));
            canvas.DrawLinen(rays, .3f);
            canvas.DrawMetal(rays, Metals.Gold, 2.5f);
            // Comes after the rays and their metal edge so that it lies on top. For a size of 120
            // the radius is 60 and the icon gets 72.
            using var sign = Icons.Outline(Sign, Middle.X, Middle.Y, radius * 1.2f);
            new Leather(Dye, LeatherEdge.Line).Paint(canvas, sign);
        }
    }
}
