using System.Numerics;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dialogue;

/// <summary>A die that is thrown in from the side, bounces, and comes to rest slightly tilted.</summary>
sealed class DiceElement : Node
{
    public const double EffectSeconds = 1.25;

    const float DieSize = 230, Askew = 9, Thrown = 640, Bounce = 110;

    readonly Node _die = new() { Size = new(DieSize) };
    readonly Surface[] _sides = [.. Enumerable.Range(1, 6).Select(pips => new Surface(size => new DieFace(size, pips)))];
    readonly Sparks _sparks = new(14) { Size = new(DieSize * 2.4f) };
    readonly DialogueIconEffectTagElement iconEffectTag = new(DialogueIconEffectTagElement.IconSize.Big) { On = false };
    readonly int _from;

    /// <param name="from">-1 if thrown from the left, 1 from the right.</param>
    public DiceElement(int from)
    {
        Size = Vector2.Zero;
        Blocks = false;
        _from = from;
        Add(_sparks, _die, iconEffectTag);
        foreach (var side in _sides) _die.Add(side);
    }

    /// <summary>The number shown by the die.</summary>
    public int Value
    {
        get;
        private set
        {
            field = value;
            // All sides remain in the scene, so that none has to be painted during the animation.
            foreach (var (i, side) in _sides.Index()) side.Alpha = i == value - 1 ? 1 : 0;
        }
    }

    public void OnShow(double seconds)
    {
        Tweens.Kill(iconEffectTag);
        iconEffectTag.Hide();
        Tweens.Kill(_die);
        _die.Scale = Vector2.One;
        Fly(0);
        Tweens.Number(0, 1, seconds, Fly).Ease(Eases.Linear).For(_die);
    }

    /// <summary>Shows a random other side.</summary>
    public void Tumble() => Value = (Value + Chance.Looks.Next(5)) % 6 + 1;

    public void SetResult(int value)
    {
        Tweens.Complete(_die);
        Value = value;
        _die.PunchScale(new(.12f), Timing.RiseNumber.Seconds, 3);
        _sparks.Burst();
    }

    /// <summary>Plays the icon of the effect that causes a reroll.</summary>
    public void ShowEffect(string effect)
    {
        const double fadeIn = .5;
        iconEffectTag.Show(effect);
        (iconEffectTag.Alpha, iconEffectTag.Scale) = (0, new(.15f));
        iconEffectTag.TweenScale(1, .8);
        new Sequence(iconEffectTag).Then(iconEffectTag.TweenAlpha(1, fadeIn)).Then(iconEffectTag.TweenAlpha(0, EffectSeconds - fadeIn))
            .OnCompleted(iconEffectTag.Hide);
    }

    void Fly(float progress)
    {
        float left = 1 - progress, way = left * left;
        _die.Place = new(_from * Thrown * way, Bounce * left * (MathF.Abs(MathF.Cos(progress * MathF.PI * 2.5f)) * 2 - 1));
        _die.Angle = -_from * (Askew + 800 * way);
        _die.Alpha = Math.Min(1, progress * 8);
    }

    sealed record DieFace(Vector2 Size, int Pips) : Ornament(Size)
    {
        static readonly SKColor Pip = new(0xFF8A2F3C);

        protected override float Reach => 100;

        public override void Paint(SKCanvas canvas)
        {
            using var body = Outlines.Rounded(Box, Size.X * .17f);
            canvas.DrawShadow(body, 50, 22, .7f);
            canvas.DrawGlow(body, Colour.Lamp, 64, .8f);
            canvas.FillPath(body, Brush.Ball(Size.X * .4f, Size.Y * .35f, Size.X, Colour.Glow.Mix(SKColors.White, .7f), Colour.Paper, Colour.Brass));
            canvas.DrawLinen(body);
            canvas.DrawMetal(body, Metals.Gold, 7);
            if (int.IsOddInteger(Pips)) PaintPip(canvas, 0, 0);
            foreach (var (x, y) in new[] { (1, 1), (1, -1), (1, 0) }.Take(Pips / 2))
            {
                PaintPip(canvas, x, y);
                PaintPip(canvas, -x, -y);
            }
        }

        void PaintPip(SKCanvas canvas, int column, int row)
        {
            float x = Middle.X + column * Size.X * .26f, y = Middle.Y + row * Size.Y * .26f;
            using var pip = Outlines.Circle(x, y, Size.X * .09f);
            canvas.FillPath(pip, Brush.Ball(x, y + 6, Size.X * .12f, Pip, Pip.Deep));
        }
    }
}
