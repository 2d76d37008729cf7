using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Scenery;

/// <summary>The dark house behind a menu, with the lamp's beams in it.</summary>
sealed class Hall : Node
{
    static readonly SKColor Evening = new(0xFF5A3A86);
    static readonly Vector2 Lamp = new(0, 20);

    public Hall()
    {
        (Fill, Blocks) = (true, false);
        Add(new Surface(static size => new HallFace(size)));
        Add(new Lantern { Place = Lamp });
        Add(new Dust(50) { Size = new(1800, 960) });
    }

    sealed record HallFace(Vector2 Size) : SoftLight(Size)
    {
        protected override bool KeepsEnlargedCopy => true;

        protected override bool IsOpaque => true;

        protected override SKShader Light => Brush.Ball(Middle.X + Lamp.X, Middle.Y - Lamp.Y, Size.X * .65f, Evening, Colour.Plum, Colour.Ink);

        public override void Paint(SKCanvas canvas)
        {
            base.Paint(canvas);
            canvas.Translate(Middle.X + Lamp.X, Middle.Y - Lamp.Y);
            Lantern.Beams.Paint(canvas);
        }
    }
}
