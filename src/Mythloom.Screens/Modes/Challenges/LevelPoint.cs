using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Challenges;

/// <summary>The mark of a level below its board: a loose loop around its number, or a tied knot after a victory.</summary>
public sealed class LevelPoint : Node
{
    readonly Surface _knot;
    readonly Label txtPoint;

    public LevelPoint(float side)
    {
        (Size, Blocks) = (new(side), false);
        Add(_knot = new Surface(static size => new KnotFace(size, false)));
        Add(txtPoint = new Label(Theme.Type.Number(side * .42f, Colour.Muted)) { Wraps = false });
    }

    public bool IsFinished { get; private set; }

    public void Init(int number, bool isFinished)
    {
        IsFinished = isFinished;
        txtPoint.Text = $"{number}";
        txtPoint.On = !isFinished;
        _knot.Show(size => new KnotFace(size, isFinished));
    }

    sealed record KnotFace(Vector2 Size, bool IsTied) : Ornament(Size)
    {
        const int Loops = 5;

        public override void Paint(SKCanvas canvas)
        {
            float radius = Size.X / 2;
            using var middle = Outlines.Circle(Middle.X, Middle.Y, radius * (IsTied ? .56f : .72f));
            if (!IsTied)
            {
                canvas.FillPath(middle, Colour.Night);
                PaintRope(canvas, middle, Colour.Haze);
                return;
            }
            canvas.DrawGlow(middle, Colour.Flame, 16, .9f);
            for (int i = 0; i < Loops; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Loops);
                using var loop = Outlines.Circle(Middle.X + sin * radius * .62f, Middle.Y - cos * radius * .62f, radius * .36f);
                PaintRope(canvas, loop, Colour.Gold);
            }
            canvas.FillPath(middle, Brush.Ball(Middle.X, Middle.Y, radius * .7f, Colour.Glow, Colour.Lamp, Colour.Flame));
            canvas.StrokePath(middle, Colour.Ink, 2);
            using var tick = Icons.Outline(MaterialIconKind.CheckBold, Middle.X, Middle.Y, radius * .75f);
            canvas.FillPath(tick, Colour.OnFlame);
        }

        void PaintRope(SKCanvas canvas, SKPath rope, SKColor colour)
        {
            canvas.StrokePath(rope, Colour.Ink, Size.X * .17f);
            canvas.StrokePath(rope, colour, Size.X * .09f);
        }
    }
}
