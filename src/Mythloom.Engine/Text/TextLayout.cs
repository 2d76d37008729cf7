using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>How a text lies in a box. Sizes between the limits are tried when they differ from 0, the largest that fits wins.</summary>
public readonly record struct TextFrame(Vector2 Size, Anchor Align)
{
    public bool Wraps { get; init; } = true;

    public float SmallestSize { get; init; }

    public float LargestSize { get; init; }

    /// <summary>How many letters are seen.</summary>
    public int VisibleLetters { get; init; } = int.MaxValue;

    /// <summary>Whether lines may end early: centred ones to have similar lengths, others so that the last one is no single word.</summary>
    internal bool Balances { get; init; } = true;

    internal bool Fits => LargestSize > 0;
}

/// <summary>
/// A text with its tags read and its letters shaped: measured for any width, drawn into any box. Labels keep one; pictures with words
/// may use one on any thread.
/// </summary>
public sealed class TextLayout : IDisposable
{
    const float SizeStep = .5f;

    /// <summary>Letters shrink to this part of the size that fits, if fewer phrases are cut then.</summary>
    const float LeastForPhrases = .72f;

    readonly TextShape _shape;
    TextLines? _lines, _measured;
    TextFrame _frame;
    TextInk? _ink;
    CarvedText? _picture;
    float[] _lefts = [];
    float _measuredWidth = -1;

    /// <param name="text">Can have tags.</param>
    /// <param name="style">How the text looks where its tags don't say otherwise.</param>
    /// <param name="isPlain">Takes tags for text.</param>
    public TextLayout(string text, TextStyle style, bool isPlain = false) : this(new TextShape(text, style, isPlain)) { }

    internal TextLayout(TextShape shape) => _shape = shape;

    /// <summary>Letters without the tags; blanks and line ends count.</summary>
    public int Length => _shape.Count;

    public IReadOnlyList<TextLink> Links => _shape.Links;

    /// <summary>Room that the text takes when its lines may be this long.</summary>
    public Vector2 Measure(float width = float.PositiveInfinity)
    {
        _measured ??= new(_shape);
        if (_measuredWidth != width) _measured.Break(width);
        _measuredWidth = width;
        return _measured.Size;
    }

    /// <summary>Paints into a box that begins at 0,0.</summary>
    public void Draw(SKCanvas canvas, TextFrame frame, SKColor? colour = null, float alpha = 1)
    {
        var lines = Arrange(frame);
        if (lines.Count == 0) return;
        _ink ??= new(_shape, lines, _lefts, frame.VisibleLetters);
        float top = Top(frame, lines);
        canvas.Translate(0, top);
        _ink.Draw(canvas, colour ?? _shape.Style.Colour, alpha);
        canvas.Translate(0, -top);
    }

    /// <summary>Like <see cref="Draw"/>, but from a picture that is painted once, whatever the box's size. Only for the main thread.</summary>
    internal void DrawPicture(SKCanvas canvas, TextFrame frame, SKColor? colour, SKPaint paint)
    {
        if (Picture(frame, colour) is not { } picture) return;
        float left = (frame.Size.X - picture.Frame.Size.X) * frame.Align.X, top = Top(frame, _lines!);
        canvas.Translate(left, top);
        picture.Draw(canvas, paint);
        canvas.Translate(-left, -top);
    }

    /// <summary>Null for a text without letters.</summary>
    internal CarvedText? Picture(TextFrame frame, SKColor? colour)
    {
        var lines = Arrange(frame);
        if (lines.Count == 0) return null;
        if (_picture?.Colour == (colour ?? _shape.Style.Colour)) return _picture;
        // Lines that are aligned by tags need the whole width.
        float width = _shape.Marks.Any(static mark => mark.Align != null) ? frame.Size.X : lines.Size.X;
        float size = frame.Fits ? lines.Scale * _shape.Style.Size : 0;
        var tight = frame with { Size = new(width, lines.Size.Y), Align = new(frame.Align.X, 1), SmallestSize = size, LargestSize = size, Balances = false };
        return _picture = new(_shape.Text, _shape.Style, _shape.IsPlain, new(_shape), tight, colour ?? _shape.Style.Colour);
    }

    /// <summary>Whether a word is longer than a line of the frame and therefore broken.</summary>
    internal bool CutsWords(TextFrame frame) => Arrange(frame).CutWords;

    internal float LetterSize(TextFrame frame) => Arrange(frame).Scale * _shape.Style.Size;

    /// <summary>A letter's box, y down from the upper left corner of the frame.</summary>
    internal (SKRect Box, float Baseline) LetterBox(int letter, TextFrame frame)
    {
        var lines = Arrange(frame);
        if (lines.Count == 0) return default;
        letter = Math.Clamp(letter, 0, Length - 1);
        int index = lines.LineOf(letter);
        var line = lines[index];
        float left = _lefts[index], baseline = Top(frame, lines) + line.Baseline;
        for (int i = line.Start; i < letter; i++) left += _shape[i].Width * lines.Scale;
        float size = _shape.Marks[_shape[letter].Mark].Size * lines.Scale;
        var box = new SKRect(left, baseline - size * TextMeasure.Ascent, left + _shape[letter].Width * lines.Scale, baseline + size * TextMeasure.Descent);
        return (box, baseline);
    }

    public void Dispose() => _ink?.Dispose();

    static float Top(TextFrame frame, TextLines lines) => (frame.Size.Y - lines.Size.Y) * (1 - frame.Align.Y);

    /// <summary>Breaks the lines for the frame, unless they are still right.</summary>
    TextLines Arrange(TextFrame frame)
    {
        // The height only moves the text, unless it decides about its size.
        var key = frame.Fits ? frame : frame with { Size = frame.Size with { Y = 0 } };
        if (_lines != null && key == _frame) return _lines;
        // Letters that appear one after the other leave the lines as they are.
        bool isBroken = _lines != null && key == _frame with { VisibleLetters = key.VisibleLetters };
        _frame = key;
        _ink?.Dispose();
        (_ink, _picture) = (null, null);
        if (isBroken) return _lines!;
        var lines = _lines ??= new(_shape);
        float width = frame.Wraps ? frame.Size.X : float.PositiveInfinity;
        float scale = frame.Fits ? LargestScale(lines, frame, width) : 1;
        if (frame.Balances && frame.Align.X == .5f) lines.Balance(width, scale);
        else
        {
            lines.Break(width, scale);
            // What a player types keeps its lines.
            if (frame.Balances && !_shape.IsPlain) lines.JoinLoneWord();
        }
        if (_lefts.Length < lines.Count) _lefts = new float[lines.Count];
        for (int i = 0; i < lines.Count; i++)
        {
            float align = _shape.Marks[_shape[lines[i].Start].Mark].Align ?? frame.Align.X;
            _lefts[i] = (frame.Size.X - lines[i].Width) * align;
        }
        return lines;
    }

    float LargestScale(TextLines lines, TextFrame frame, float width)
    {
        int least = (int)(frame.SmallestSize / SizeStep), most = (int)(frame.LargestSize / SizeStep), smallest = least;
        while (least < most)
        {
            int middle = (least + most + 1) / 2;
            BreakAt(middle);
            bool fits = !lines.CutWords && lines.Size.X <= frame.Size.X + .01f && lines.Size.Y <= frame.Size.Y + .01f;
            if (fits) least = middle;
            else most = middle - 1;
        }
        return (_shape.HasPhrases ? SizeForPhrases() : least) * SizeStep / _shape.Style.Size;

        int SizeForPhrases()
        {
            var (best, cuts) = (least, int.MaxValue);
            for (int size = least; size >= Math.Max(smallest, least * LeastForPhrases) && cuts > 0; size--)
            {
                BreakAt(size);
                if (lines.CutPhrases < cuts) (best, cuts) = (size, lines.CutPhrases);
            }
            return best;
        }

        void BreakAt(int size) => lines.Break(width, size * SizeStep / _shape.Style.Size);
    }
}
