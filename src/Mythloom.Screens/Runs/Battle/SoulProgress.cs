using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Battle;

/// <summary>A segment for each soul up to the next threshold.</summary>
public sealed class SoulProgress : Node
{
    const float HEIGHT = 12, MAX_WIDHT = 322, SPACE = 3;

    /// <summary>How long the full row shines at a threshold before it goes out.</summary>
    public const double FullSeconds = .12;

    readonly SKPaint _paint = new(), _shine = new() { BlendMode = SKBlendMode.Plus };
    SegmentFace? _dark, _lit;
    Soul _soul = Soul.None;
    int currentMileStone, _value;

    public SoulProgress()
    {
        (Size, Blocks) = (new(MAX_WIDHT + 14, 24), false);
        Add(new Surface(static size => new BedFace(size)));
        Add(new Segments(this) { Size = new(MAX_WIDHT, HEIGHT) });
    }

    /// <summary>Number of lit segments; 0 at a threshold.</summary>
    public int Lit => currentMileStone switch { > 0 => Math.Max(0, _value % currentMileStone), 0 => _value, _ => 0 };

    /// <summary>How many souls came before the latest one since the last threshold.</summary>
    public int Step => Math.Max(0, currentMileStone > 0 ? (_value - 1) % currentMileStone : _value - 1);

    public void SetMilestone(int milestone)
    {
        currentMileStone = milestone;
        (_dark, _lit) = (null, null);
        LookChanged();
    }

    /// <summary>Whether all segments shine, because a threshold has just been reached.</summary>
    bool IsFull { get; set; }

    public void SetValue(int value)
    {
        _value = value;
        LookChanged();
    }

    /// <summary>Like <see cref="SetValue"/>, and shows the full row for a moment if a threshold was reached.</summary>
    public void Gain(int value)
    {
        bool isReached = currentMileStone > 0 && value / currentMileStone > _value / currentMileStone;
        SetValue(value);
        if (!isReached) return;
        IsFull = true;
        Tweens.Kill(this);
        Tweens.Call(FullSeconds, () =>
        {
            IsFull = false;
            LookChanged();
        }).For(this);
    }

    public void SetType(Soul soul)
    {
        (_soul, _lit) = (soul, null);
        LookChanged();
    }

    sealed class Segments(SoulProgress progress) : Node
    {
        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            int count = Math.Max(progress.currentMileStone, progress.Lit);
            if (count < 1) return;
            Vector2 one = new((size.X - SPACE * (count - 1)) / count, size.Y);
            progress._dark ??= new(one, null);
            progress._lit ??= new(one, progress._soul.Key);
            progress._paint.Color = progress._shine.Color = SKColors.White.Fade(DrawnAlpha);
            canvas.Save();
            for (int i = 0; i < count; i++)
            {
                (i < progress.Lit || progress.IsFull ? progress._lit : progress._dark).Draw(canvas, progress._paint);
                if (progress.IsFull) progress._lit.Draw(canvas, progress._shine);
                canvas.Translate(one.X + SPACE, 0);
            }
            canvas.Restore();
        }
    }

    sealed record BedFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var bed = Outlines.Pill(Box);
            canvas.DrawShadow(bed, 8, 3);
            canvas.FillPath(bed, Colour.Ink);
            canvas.StrokePath(bed, Colour.Brass, 2);
        }
    }

    sealed record SegmentFace(Vector2 Size, SKColor? Light) : Ornament(Size)
    {
        protected override float Reach => 12;

        public override void Paint(SKCanvas canvas)
        {
            using var segment = Outlines.Rounded(Box, 4);
            if (Light is { } light)
            {
                canvas.DrawGlow(segment, light, 12, .9f);
                canvas.FillPath(segment, Brush.Down(Box, light.Hot, light));
            }
            else
            {
                canvas.FillPath(segment, Brush.Down(Box, Colour.Night, Colour.Plum));
            }
        }
    }
}
