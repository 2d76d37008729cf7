using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A bar for health, progress or experience. The part that was just lost stays highlighted for a moment.</summary>
public class Bar : Node
{
    readonly TubeFill _fill, _lost;
    readonly Label _label;

    public Bar(SKColor dye, int segments = 1)
    {
        Size = new(280, 34);
        Add(new Surface(size => new TubeFace(size, segments, TubePart.Bed)));
        Add(_lost = new TubeFill(size => new TubeOil(size, Colour.Lamp, IsPlain: true)));
        Add(_fill = new TubeFill(size => new TubeOil(size, dye)));
        Add(new Surface(size => new TubeFace(size, segments, TubePart.Glass)));
        // Off while empty, because the loading screen's bar must not wait for the fonts.
        Add(_label = new Label(Theme.Type.Number(24)) { Fill = true, Align = Anchor.Centre, Wraps = false, On = false });
    }

    /// <summary>Current value, 0 to 1.</summary>
    public float Value { get => _fill.Share; set => _fill.Share = value; }

    /// <summary>Value before the last loss, 0 to 1.</summary>
    public float Before { get => _lost.Share; set => _lost.Share = value; }

    public string Text { get => _label.Text; set => (_label.Text, _label.On) = (value, value.Length > 0); }

    protected override void OnSizeChanged()
    {
        if (_label == null) return;
        float letters = Height * .72f;
        // Higher than the tube, so that only the width decides whether words are written smaller.
        _label.Style = Theme.Type.Number(letters);
        _label.AutoSize = (letters * .6f, letters);
        _label.SizeOffset = new(-Height, Height);
    }

    /// <summary>Draws the left part of a completely filled bar.</summary>
    sealed class TubeFill : Node
    {
        readonly SKPaint _paint = new();
        readonly Func<Vector2, TubeOil> _make;
        TubeOil? _oil;
        TubeTip? _tip;
        float _share;

        public TubeFill(Func<Vector2, TubeOil> make)
        {
            _make = make;
            Fill = true;
        }

        public float Share
        {
            get => _share;
            set
            {
                value = Math.Clamp(value, 0, 1);
                if (_share == value) return;
                _share = value;
                LookChanged();
            }
        }

        protected override void Draw(SKCanvas canvas, Vector2 size)
        {
            if (_share <= 0) return;
            if (_oil?.Size != size) _oil = _make(size);
            _paint.Color = SKColors.White.Fade(DrawnAlpha);
            _oil.DrawPart(canvas, new(0, 0, size.X * _share, size.Y), _paint);
            if (_share < 1 && !_oil.IsPlain) DrawTip(canvas, size, size.X * _share);
        }

        /// <summary>Draws the brighter end of the filled part.</summary>
        void DrawTip(SKCanvas canvas, Vector2 size, float end)
        {
            if (end < size.Y) return;
            if (_tip?.Size.Y != size.Y) _tip = new(new(TubeTip.Length, size.Y));
            canvas.Save();
            canvas.Translate(end - TubeTip.Length, 0);
            _tip.DrawPart(canvas, new(Math.Max(0, TubeTip.Length - end + size.Y / 2), 0, TubeTip.Length, size.Y), _paint);
            canvas.Restore();
        }
    }
}

enum TubePart { Bed, Glass }

/// <summary>The bar without its filling, either the part behind it or the part in front.</summary>
sealed record TubeFace(Vector2 Size, int Segments, TubePart Part) : Ornament(Size)
{
    protected override float Reach => 10;

    public override void Paint(SKCanvas canvas)
    {
        using var tube = Outlines.Pill(Box);
        if (Part == TubePart.Bed)
        {
            canvas.DrawShadow(tube, 8, 3, .6f);
            canvas.FillPath(tube, Brush.Down(Box, Colour.Ink, new SKColor(0xFF33244A)));
            return;
        }
        using (var shine = Outlines.Rounded(SKRect.Create(Size.Y * .3f, Size.Y * .14f, Size.X - Size.Y * .6f, Size.Y * .2f), 4))
            canvas.FillPath(shine, SKColors.White.Fade(.26f));
        using (var line = Brush.Line(Colour.Ink.Fade(.5f), 2))
            for (int i = 1; i < Segments; i++) canvas.DrawLine(Size.X * i / Segments, 1, Size.X * i / Segments, Size.Y - 1, line);
        canvas.DrawMetal(tube, Metals.Gold, 2.2f);
    }
}

/// <summary>The filling of a full bar, of which a part is drawn.</summary>
sealed record TubeOil(Vector2 Size, SKColor Dye, bool IsPlain = false) : Ornament(Size)
{
    protected override float Reach => 0;

    public override void Paint(SKCanvas canvas)
    {
        using var oil = Outlines.Pill(Box);
        if (IsPlain) canvas.FillPath(oil, Dye.Fade(.75f));
        else canvas.FillPath(oil, Brush.Down(Box, Dye.Hot, Dye, Dye.Deep.Mix(Dye, .35f)));
    }
}

sealed record TubeTip(Vector2 Size) : Ornament(Size)
{
    public const float Length = 46;

    protected override float Reach => 0;

    public override void Paint(SKCanvas canvas)
    {
        using var box = Outlines.Box(Box);
        canvas.FillPath(box, Brush.Across(0, Size.X, Colour.Glow.Fade(0), Colour.Glow.Fade(.55f)));
    }
}
