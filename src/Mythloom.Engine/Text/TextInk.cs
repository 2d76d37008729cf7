using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>The finished strokes of broken lines, grouped by colour so that each colour is drawn at once.</summary>
sealed class TextInk : IDisposable
{
    [ThreadStatic] static SKPaint? _fill, _line;

    readonly TextStyle _style;
    readonly List<(SKColor? Colour, SKTextBlob? Letters, SKPath? Carved)> _runs = [];
    readonly List<(ITextSprite Sprite, SKRect Box, SKColor? Colour)> _sprites = [];
    readonly SKShader? _gradient;

    /// <param name="letters">How many letters are seen.</param>
    public TextInk(TextShape shape, TextLines lines, float[] lefts, int letters)
    {
        _style = shape.Style;
        if (lines.Count > 0 && _style.Gradient is { } colours) _gradient = Gradient(lines, colours);
        // In the order of first use; few texts have more than three colours.
        var colour = new List<SKColor?>();
        foreach (var mark in shape.Marks)
            if (!colour.Contains(mark.Colour))
                colour.Add(mark.Colour);
        var pen = new Pen(shape, lines.Scale);
        foreach (var each in colour)
        {
            for (int i = 0; i < lines.Count; i++) Write(lines[i], lefts[i], each);
            if (pen.Finish() is var (blob, path) && (blob != null || path != null)) _runs.Add((each, blob, path));
        }

        void Write(TextLine line, float left, SKColor? colour)
        {
            for (int i = line.Start; i < Math.Min(line.End, letters); left += shape[i++].Width * lines.Scale)
            {
                int index = shape[i].Mark;
                if (shape.Marks[index].Colour != colour) continue;
                if (shape.Sprites[index] is { } sprite)
                    _sprites.Add((sprite, SpriteBox(left, line.Baseline, shape.Marks[index].Size * lines.Scale, sprite), colour));
                else pen.Write(i, left, line.Baseline);
            }
        }
    }

    public void Draw(SKCanvas canvas, SKColor colour, float alpha)
    {
        var fill = _fill ??= new() { IsAntialias = true };
        if (_style.Drop > 0)
        {
            fill.Color = _style.OutlineColour.Thin(alpha * .75f);
            foreach (var run in _runs) DrawRun(run, _style.Drop, fill);
        }
        if (_style.Outline > 0)
        {
            var line = _line ??= new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeJoin = SKStrokeJoin.Round };
            line.StrokeWidth = _style.Outline * 2;
            line.Color = _style.OutlineColour.Thin(alpha);
            foreach (var run in _runs) DrawRun(run, 0, line);
        }
        foreach (var run in _runs)
        {
            bool shaded = run.Colour == null && _gradient != null;
            if (shaded) fill.Shader = _gradient;
            fill.Color = (run.Colour ?? colour).Thin(alpha);
            DrawRun(run, 0, fill);
            if (shaded) fill.Shader = null;
        }
        foreach (var (sprite, box, own) in _sprites) sprite.Draw(canvas, box, (own ?? colour).Thin(alpha));

        void DrawRun((SKColor? Colour, SKTextBlob? Letters, SKPath? Carved) run, float down, SKPaint paint)
        {
            if (run.Letters != null) canvas.DrawText(run.Letters, 0, down, paint);
            if (run.Carved == null) return;
            if (down != 0) canvas.Translate(0, down);
            canvas.DrawPath(run.Carved, paint);
            if (down != 0) canvas.Translate(0, -down);
        }
    }

    public void Dispose()
    {
        foreach (var run in _runs)
        {
            run.Letters?.Dispose();
            run.Carved?.Dispose();
        }
        _gradient?.Dispose();
    }

    static SKRect SpriteBox(float left, float baseline, float size, ITextSprite sprite)
    {
        float height = size * TextMeasure.SpriteHeight, bottom = baseline + size * TextMeasure.SpriteDepth;
        return new(left, bottom - height, left + height * sprite.Aspect, bottom);
    }

    /// <summary>Each line runs through the colours from the top of its capitals to its foot.</summary>
    static SKShader Gradient(TextLines lines, SKColor[] colours)
    {
        var first = lines[0];
        float top = first.Baseline - first.Size * TextMeasure.Ascent;
        float pitch = lines.Count > 1 ? lines[1].Baseline - first.Baseline : first.Size * TextMeasure.LineHeight;
        float capitals = (first.Baseline - top - first.Size * TextMeasure.Capitals) / pitch, foot = (first.Baseline - top) / pitch;
        var (stops, places) = (new SKColor[colours.Length + 2], new float[colours.Length + 2]);
        (stops[0], stops[^1], places[^1]) = (colours[0], colours[^1], 1);
        for (int i = 0; i < colours.Length; i++)
        {
            stops[i + 1] = colours[i];
            places[i + 1] = colours.Length == 1 ? foot : capitals + (foot - capitals) * i / (colours.Length - 1);
        }
        return SKShader.CreateLinearGradient(new(0, top), new(0, top + pitch), stops, places, SKShaderTileMode.Repeat);
    }

    /// <summary>Collects glyphs of one colour; those of one face, size and angle lie in one run.</summary>
    sealed class Pen(TextShape shape, float scale)
    {
        readonly List<ushort> _ids = [];
        readonly List<SKPoint> _places = [];
        SKTextBlobBuilder? _letters;
        SKPathBuilder? _carved;
        (short Face, float Size) _font;

        public void Write(int letter, float left, float baseline)
        {
            var mark = shape.Marks[shape[letter].Mark];
            for (int i = shape[letter].FirstGlyph; i < shape[letter + 1].FirstGlyph; i++)
            {
                var glyph = shape.Glyphs[i];
                var place = new SKPoint(left + glyph.Place.X * scale, baseline + glyph.Place.Y * scale);
                float size = mark.Size * scale;
                if (shape.Style.Carved) Carve(glyph, place, size);
                else if (mark.Angle != 0) Turn(glyph, place, size, mark.Angle, left + shape[letter].Width * scale / 2);
                else Put(glyph, place, size);
            }
        }

        public (SKTextBlob? Letters, SKPath? Carved) Finish()
        {
            Flush();
            var result = (_letters?.Build(), _carved?.Detach());
            _letters?.Dispose();
            _carved?.Dispose();
            (_letters, _carved) = (null, null);
            return result;
        }

        void Put(Glyph glyph, SKPoint place, float size)
        {
            if (_font != (glyph.Face, size)) Flush();
            _font = (glyph.Face, size);
            _ids.Add(glyph.Id);
            _places.Add(place);
        }

        void Turn(Glyph glyph, SKPoint place, float size, float angle, float middle)
        {
            Flush();
            float radians = -float.DegreesToRadians(angle), height = size * TextMeasure.Capitals / 2;
            using var font = Font(glyph.Face, size);
            (_letters ??= new())
                .AddRotationScaleRun([glyph.Id], font, [SKRotationScaleMatrix.Create(1, radians, middle, place.Y - height, middle - place.X, -height)]);
        }

        void Carve(Glyph glyph, SKPoint place, float size)
        {
            if (Carving.Letter(shape.Faces[glyph.Face], glyph.Id) is not { } outline) return;
            float share = size / Carving.Size;
            var matrix = SKMatrix.CreateScaleTranslation(share, share, place.X, place.Y);
            (_carved ??= new()).AddPath(outline, in matrix, SKPathAddMode.Append);
        }

        void Flush()
        {
            if (_ids.Count == 0) return;
            using var font = Font(_font.Face, _font.Size);
            (_letters ??= new()).AddPositionedRun(CollectionsMarshal.AsSpan(_ids), font, CollectionsMarshal.AsSpan(_places));
            _ids.Clear();
            _places.Clear();
        }

        SKFont Font(short face, float size) =>
            new(shape.Faces[face], size) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None, LinearMetrics = true };
    }
}
