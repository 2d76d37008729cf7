using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A clock animation that announces a skipped turn.</summary>
public sealed class CombatClock : Node
{
    readonly Node clockHandTrans;
    Sequence? sequence;

    public CombatClock()
    {
        Anchor = Anchor.Top;
        Pivot = Anchor.Centre;
        Size = new(300);
        Blocks = false;
        On = false;
        Add(new Surface(static size => new DialFace(size)));
        Add(clockHandTrans = new Surface(static size => new HandFace(size)) { Fill = false, Size = new(24, 220) });
    }

    public void Show(Action callback)
    {
        sequence?.Complete();
        On = true;
        Alpha = 0;
        clockHandTrans.Angle = 0;
        Place = new(0, -490);
        sequence = new Sequence(this)
            .Then(this.TweenAlpha(1, .15)).Together(this.TweenPlaceY(-375, .2).Ease(Eases.OutBack))
            .Interval(.3)
            .Then(clockHandTrans.TweenAngle(-360, 1, fullAngle: true).Ease(Eases.InOutCubic))
            .Interval(.5)
            .Then(this.TweenAlpha(0, .15));
        sequence.OnCompleted(() =>
        {
            On = false;
            callback();
        });
    }

    sealed record DialFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            float r = Size.X / 2;
            using var dial = Outlines.Circle(r, r, r);
            canvas.DrawShadow(dial, 30, 10);
            canvas.FillPath(dial, Brush.Ball(r, r * .7f, r * 1.4f, Colour.Glow, Colour.Paper, Colour.PaperShade));
            canvas.DrawLinen(dial);
            canvas.DrawMetal(dial, Metals.Gold, 12);
            using var mark = Brush.Line(Colour.OnPaper, 8);
            for (int i = 0; i < 12; i++)
            {
                var (y, x) = MathF.SinCos(i * MathF.PI / 6);
                float inner = i % 3 == 0 ? .7f : .78f;
                canvas.DrawLine(r + x * r * inner, r + y * r * inner, r + x * r * .86f, r + y * r * .86f, mark);
            }
        }
    }

    sealed record HandFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            float x = Size.X / 2, y = Size.Y / 2;
            using var hand = Outlines.Smooth([new(x, 0), new(x + 11, y), new(x, y + 34), new(x - 11, y)], [true, true, true, true]);
            canvas.StrokePath(hand, Colour.Ink, 5);
            canvas.FillPath(hand, Colour.Alarm);
            using var pin = Outlines.Circle(x, y, 12);
            canvas.FillPath(pin, Colour.Ink);
        }
    }
}
