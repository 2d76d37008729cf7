using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Lessons;

/// <summary>Darkens the screen around one node, which is drawn again above the dark layer or left free by a hole in it. It follows the node.</summary>
sealed class Spotlight : Node
{
    const float Darkness = .8f, Margin = 10;

    /// <summary>The frame has to be repainted for each size, so smaller changes are ignored.</summary>
    const float SizeStep = 12;

    readonly SKPaint _dark = new() { IsAntialias = true };
    readonly Picture _beam = new(new BeamFace(new(256, 256))) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Bottom };
    readonly Picture _pool = new(new PoolFace(new(256, 256))) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre };
    readonly Surface clonedObjectHighlighter = new(static size => new FrameFace(size)) { Anchor = Anchor.BottomLeft, Pivot = Anchor.Centre };
    Mirror? clonedObject;
    SKRect _lit;
    bool _isHole;

    public Spotlight()
    {
        (Fill, Blocks) = (true, false);
        Add(_beam, _pool, clonedObjectHighlighter);
    }

    public Node? Target { get; private set; }

    public bool IsDark { get; set => SetLook(ref field, value); }

    /// <summary>The bounds of a node in canvas units, measured from the lower left. <c>Top</c> is the lower edge.</summary>
    public static SKRect BoundsOf(Node node)
    {
        var (a, b, c, d) = node.ScreenCorners;
        var least = Layers.PixelsToCanvas(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)));
        var most = Layers.PixelsToCanvas(Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
        return new(least.X, least.Y, most.X, most.Y);
    }

    public void Light(Node? target, bool isHole, bool isFramed)
    {
        clonedObject?.Destroy();
        (Target, _isHole) = (target, isHole && target != null);
        clonedObject = target != null && !isHole ? Add(new Mirror(target)) : null;
        clonedObjectHighlighter.On = target != null && (isFramed || isHole);
        (_beam.On, _pool.On) = (target != null, clonedObject != null);
        OnLateUpdate();
    }

    protected override void OnLateUpdate()
    {
        if (Target is not { Active: true }) return;
        _lit = SKRect.Inflate(BoundsOf(Target), Margin, Margin);
        Vector2 middle = new(_lit.MidX, _lit.MidY), size = new(_lit.Width, _lit.Height);
        (_pool.Place, _pool.Size) = (middle, size * 1.5f + new Vector2(140));
        (_beam.Place, _beam.Size) = (middle with { Y = _isHole ? _lit.Bottom : middle.Y }, new(size.X + (_isHole ? 0 : 90), Height));
        clonedObjectHighlighter.Place = middle;
        if (Vector2.Distance(clonedObjectHighlighter.Size, size) > SizeStep) clonedObjectHighlighter.Size = size;
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (!IsDark) return;
        canvas.Save();
        if (_isHole)
        {
            var half = clonedObjectHighlighter.Size / 2;
            canvas.ClipRect(SKRect.Create(_lit.MidX - half.X, size.Y - _lit.MidY - half.Y, 2 * half.X, 2 * half.Y), SKClipOperation.Difference);
        }
        _dark.Color = Colour.Ink.Fade(Darkness * DrawnAlpha);
        canvas.DrawRect(0, 0, size.X, size.Y, _dark);
        canvas.Restore();
    }

    sealed record BeamFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 0;

        public override void Paint(SKCanvas canvas)
        {
            using var cone = Outlines.Smooth([new(Size.X * .42f, 0), new(Size.X * .58f, 0), new(Size.X - 8, Size.Y), new(8, Size.Y)], [true, true, true, true]);
            using var light = Brush.Fill(Brush.Down(Box, Colour.Lamp.Fade(.02f), Colour.Lamp.Fade(.1f), Colour.Lamp.Fade(.14f), Colour.Lamp.Fade(.04f)));
            using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 3);
            light.MaskFilter = soft;
            canvas.DrawPath(cone, light);
        }
    }

    sealed record PoolFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 0;

        public override void Paint(SKCanvas canvas)
        {
            using var all = Outlines.Box(Box);
            canvas.FillPath(all, Brush.Ball(Middle.X, Middle.Y, Size.X / 2, Colour.Lamp.Fade(.6f), Colour.Flame.Fade(.3f), Colour.Flame.Fade(0)));
        }
    }

    sealed record FrameFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 48;

        public override void Paint(SKCanvas canvas)
        {
            using var frame = Outlines.Rounded(Box, CornerRadius.Button);
            canvas.Save();
            canvas.ClipPath(frame, SKClipOperation.Difference, true);
            canvas.DrawGlow(frame, Colour.Lamp, 30, .8f);
            canvas.Restore();
            canvas.DrawMetal(frame, Metals.Gold, 4);
        }
    }
}
