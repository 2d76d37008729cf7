/*
 * Turns the settings of an EffectLayer and a time in milliseconds into drawing. The constructor
 * parses the layer's texts once and settles on one kind of thing to draw. Draw then finds how far
 * each copy is through its life and hands the living ones to DrawCopy, which moves the canvas and
 * either copies the picture or draws a sweep or ring from its curves. The paint and the station
 * buffer are reused by successive draws, so one painter must not draw on two threads at once.
 */
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Draws one layer of an effect. Blurred and textured parts are painted beforehand and only copied here.</summary>
sealed class EffectPainter
{
    readonly EffectLayer _layer;
    readonly SKPoint[] _places;
    readonly int _copies;
    readonly Ribbon? _spine;
    /// <summary>
    /// Scratch space that each band of DrawSweep overwrites, so that no array is allocated per
    /// band. It stays empty without a sweep.
    /// </summary>
    readonly Ribbon.Station[] _swept = [];
    readonly SKPaint _paint = new() { IsAntialias = true };

    public EffectPainter(EffectLayer layer)
    {
        _layer = layer;
        _places = [.. layer.At.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(ShapeText.Place)];
        // Each place gets at least one copy. Further copies go round the places again: with two
        // places and five copies they stand at 0, 1, 0, 1, 0.
        _copies = Math.Max(layer.Copies, _places.Length);
        // The first setting found wins, in the order sweep, shape, ball, ring; the others are
        // ignored.
        if (layer.Sweep is { } sweep)
        {
            _spine = ShapeText.Spine(sweep);
            _swept = new Ribbon.Station[_spine.Stations.Count];
        }
        else if (layer.Shape is { } shape)
        {
            var leather = new Leather(layer.Dye, layer.Edge, layer.Texture, LeatherMark.Read(layer.Marks, Colours.Parse));
            Picture = new EffectShape(Outlines.Melt([.. ShapeText.ReadAll(shape)]), leather);
        }
        else if (layer.Ball > 0) Picture = new EffectBall(layer.Ball, layer.Dye);
        else if (layer.Ring <= 0) throw new FormatException("a layer needs a shape, a sweep, a ring or a ball");
    }

    /// <summary>
    /// Null for sweeps and rings, whose form changes with the curves, so that they are drawn anew
    /// each time.
    /// </summary>
    public Artwork? Picture { get; }

    public bool IsBehind => _layer.Behind;

    /// <summary>When the last copy is gone, in milliseconds.</summary>
    public float End => _layer.Start + _layer.Lasts + (_layer.Together ? 0 : _layer.Lag * (_copies - 1));

    public void Draw(SKCanvas canvas, float time, float alpha)
    {
        for (int i = 0; i < _copies; i++)
        {
            // Together shortens the life of later copies by their delay, so that they reach 1 at
            // the same moment. With Lasts 300 and Lag 50, copy 2 starts at 100 and lives 200
            // instead of 300.
            float late = i * _layer.Lag, life = (time - _layer.Start - late) / (_layer.Together ? _layer.Lasts - late : _layer.Lasts);
            float shown = life is >= 0 and <= 1 ? Math.Clamp(_layer.Alpha.At(life), 0, 1) * alpha : 0;
            if (shown > 0) DrawCopy(canvas, i, life, shown);
        }
    }

    /// <summary>A pseudo-random number from -1 to 1 that is fixed for each copy and kind.</summary>
    static float Variation(int copy, int kind) => (Scatter.Hash(copy + 1, kind) & 0xFFFF) / 32767.5f - 1;

    void DrawCopy(SKCanvas canvas, int copy, float life, float alpha)
    {
        // Each copy flies through the middle of its own slice of the fan: three copies between 0
        // and 90 take 15, 45 and 75. Thus a full circle doesn't put the first and last copy on top
        // of each other.
        float direction = _layer.Fan[0] + (_layer.Fan[1] - _layer.Fan[0]) * (copy + .5f) / _copies, radians = float.DegreesToRadians(direction);
        // Size varies half as much as reach: a Vary of .4 gives .6 to 1.4 times the reach, but .8
        // to 1.2 times the size.
        float reach = _layer.Out.At(life) * (1 + _layer.Vary * Variation(copy, 1)), size = _layer.Size.At(life) * (1 + _layer.Vary * .5f * Variation(copy, 2));
        // Copies that vary also rotate in alternating directions.
        float turn = _layer.Turn.At(life) * (_layer.Vary > 0 && copy % 2 == 1 ? -1 : 1) + (_layer.Face ? direction : 0);
        var place = _places[copy % _places.Length];
        canvas.Save();
        // Moving comes before turning and scaling, so that X, Y and the flight keep the directions
        // of the layer, while the copy turns about its own middle and stretches along its own
        // axes.
        canvas.Translate(place.X + _layer.X.At(life) + reach * MathF.Cos(radians), place.Y + _layer.Y.At(life) + reach * MathF.Sin(radians));
        if (turn != 0) canvas.RotateDegrees(turn);
        canvas.Scale(size * _layer.Wide.At(life), size * _layer.Tall.At(life));
        if (Picture != null)
        {
            _paint.Color = SKColors.White.Fade(alpha);
            Picture.Draw(canvas, _paint);
        }
        else if (_spine != null) DrawSweep(canvas, _spine, life, alpha);
        else DrawRing(canvas, life, alpha);
        canvas.Restore();
    }

    void DrawRing(SKCanvas canvas, float life, float alpha)
    {
        float width = _layer.Width.At(life);
        // The ink is 7 wider than the ring, so without this a dark circle would remain when the
        // width reaches 0.
        if (width < .5f) return;
        _paint.Style = SKPaintStyle.Stroke;
        Line(width + 7, Lamplight.Ink.Fade(alpha * .75f));
        Line(width, _layer.Dye.Fade(alpha));
        Line(width * .4f, _layer.Dye.Hot.Nearer(.5f).Fade(alpha));

        void Line(float line, SKColor colour)
        {
            (_paint.StrokeWidth, _paint.Color) = (line, colour);
            canvas.DrawCircle(0, 0, _layer.Ring, _paint);
        }
    }

    /// <summary>The visible part of the ribbon, tapered at both ends: outline, dye, and light in the middle.</summary>
    void DrawSweep(SKCanvas canvas, Ribbon spine, float life, float alpha)
    {
        int last = spine.Stations.Count - 1;
        // Rounded outwards to whole stations: of 20 steps, a tail at .33 starts at 6 and a head at
        // .71 ends at 15.
        int from = (int)(Math.Clamp(_layer.Tail.At(life), 0, 1) * last), to = (int)MathF.Ceiling(Math.Clamp(_layer.Head.At(life), 0, 1) * last);
        int count = to - from;
        // Also true when the tail has overtaken the head, which makes the count negative.
        if (count < 2) return;
        Band(1, 4.5f, Lamplight.Ink.Fade(alpha));
        Band(1, 0, _layer.Dye.Fade(alpha));
        Band(.45f, 0, _layer.Dye.Hot.Nearer(.7f).Fade(alpha));

        void Band(float width, float added, SKColor colour)
        {
            for (int i = 0; i <= count; i++)
            {
                var station = spine.Stations[from + i];
                // The shifts of .35 and .7 keep the ends just above zero width. With a count of 10
                // the taper is about .26 at both ends and 1 at station 5.
                float taper = MathF.Pow(MathF.Sin(MathF.PI * (i + .35f) / (count + .7f)), .6f);
                // The addition is not tapered, so the ink keeps its full 4.5 beyond the dye even
                // at the tips.
                _swept[i] = station with { HalfWidth = station.HalfWidth * width * taper + added };
            }
            _paint.Color = colour;
            using var band = Ribbon.Outline(_swept.AsSpan(0, count + 1));
            canvas.DrawPath(band, _paint);
        }
    }
}

/// <summary>A flying piece of leather in its own light.</summary>
sealed record EffectShape(SKPath Outline, Leather Leather) : Artwork
{
    /// <summary>
    /// Leaves room for what Paint puts outside the outline: the glow and half of the ink line.
    /// Widening either may need a larger margin.
    /// </summary>
    public override SKRect Bounds => SKRect.Inflate(Outline.Bounds, 34, 34);

    protected override bool MayComeLate => true;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        canvas.DrawGlow(Outline, Leather.Dye.Hot, 22, .9f);
        // Small things get a thin outline.
        float thickness = Outline.Thickness();
        // Half of this line lies outside: a thickness of 8 gives 5.6, so 2.8 show around the
        // leather, whose own dark edge of 1.76 covers only the inner part.
        canvas.StrokePath(Outline, Lamplight.Ink, Math.Clamp(thickness * .7f, 3, 9));
        Leather.Paint(canvas, Outline, Math.Clamp(thickness * .22f, 1.4f, 2.6f));
    }
}

sealed record EffectBall(float Radius, SKColor Dye) : Artwork
{
    /// <summary>
    /// No margin is needed, because the light has faded to nothing at the radius.
    /// </summary>
    public override SKRect Bounds => new(-Radius, -Radius, Radius, Radius);

    protected internal override float Detail => .5f;

    protected override bool MayComeLate => true;

    protected override bool HasOneSize => true;

    public override void Paint(SKCanvas canvas)
    {
        using var light = Brush.Ball(0, 0, Radius, Dye.Hot.Nearer(.6f), Dye.Fade(.75f), Dye.Fade(.3f), Dye.Fade(0));
        using var paint = Brush.Fill(light);
        canvas.DrawCircle(0, 0, Radius, paint);
    }
}
