using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The stars of a rank: lit ones first, then dark ones up to the maximum.</summary>
public class StarRow : Surface
{
    const float Step = 2.3f;

    readonly float _radius;

    public StarRow(float radius = 15) : base(static size => new StarRowFace(size, 0, 0))
    {
        _radius = radius;
        Anchor = Anchor.Centre;
        Blocks = false;
    }

    /// <summary>Arranges the stars vertically.</summary>
    protected bool IsColumn { get; init; }

    public void Show(int lit, int most = 0)
    {
        int count = Math.Max(lit, most);
        Size = IsColumn ? new(_radius * 2, count * _radius * Step) : new(count * _radius * Step, _radius * 2);
        Show(size => new StarRowFace(size, lit, count, IsColumn));
    }

    sealed record StarRowFace(Vector2 Size, int Lit, int Count, bool IsColumn = false) : Ornament(Size)
    {
        protected override float Reach => 18;

        public override void Paint(SKCanvas canvas)
        {
            for (int i = 0; i < Count; i++)
            {
                var along = Size * (i + .5f) / Count;
                using var star = IsColumn ? Outlines.Star(Middle.X, along.Y, Middle.X, 5, .5f) : Outlines.Star(along.X, Middle.Y, Middle.Y, 5, .5f);
                if (i < Lit) canvas.DrawGlow(star, Colour.Flame, 12, .8f);
                canvas.StrokePath(star, Colour.Ink, 4);
                canvas.FillPath(star, i < Lit ? Brush.Down(Box, Colour.Glow, Colour.Lamp, Colour.Flame) : Brush.Down(Box, Colour.Dusk, Colour.Plum));
            }
        }
    }
}
