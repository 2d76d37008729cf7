using System.Numerics;

namespace Mythloom.Engine;

/// <summary>Letters from start to end are seen, the next line begins at next. The baseline is counted from the top of the text.</summary>
readonly record struct TextLine(int Start, int End, int Next, float Width, float Size, float Baseline);

/// <summary>A text broken into lines of some width, with all its sizes scaled.</summary>
sealed class TextLines(TextShape shape)
{
    /// <summary>A line may be longer than its column by what nobody sees: an exact fit must not depend on how the widths of its letters are rounded.</summary>
    const float Tolerance = .05f;

    readonly List<TextLine> _lines = [];

    public int Count => _lines.Count;

    public TextLine this[int index] => _lines[index];

    public float Scale { get; private set; } = 1;

    /// <summary>The longest line, and all of them.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>A word was longer than the line and had to be cut.</summary>
    public bool CutWords { get; private set; }

    /// <summary>Lines that end inside a phrase.</summary>
    public int CutPhrases { get; private set; }

    public void Break(float width, float scale = 1)
    {
        _lines.Clear();
        Scale = scale;
        (CutWords, CutPhrases) = (false, 0);
        float longest = 0, bottom = 0;
        for (int start = 0; start < shape.Count; start = _lines[^1].Next)
        {
            var line = Place(ReadLine(start, width / scale));
            _lines.Add(line);
            longest = Math.Max(longest, line.Width);
            bottom = Math.Max(bottom, line.Baseline + line.Size * TextMeasure.Descent);
        }
        Size = new(longest, bottom);
    }

    /// <summary>Breaks to the narrowest column that needs no more lines than the given width, so that no word is left alone.</summary>
    public void Balance(float width, float scale = 1)
    {
        Break(width, scale);
        if (Count < 2 || CutWords) return;
        int count = Count, cutPhrases = CutPhrases;
        float least = 0, most = Size.X;
        while (most - least > 2)
        {
            float middle = (least + most) / 2;
            Break(middle, scale);
            if (Count > count || CutWords || CutPhrases > cutPhrases) least = middle;
            else most = middle;
        }
        Break(most, scale);
    }

    /// <summary>
    /// If the last line has only a single short word, breaks to a column so much narrower that this line gets others and becomes a third as long as the
    /// longest, unless that takes more lines.
    /// </summary>
    public void JoinLoneWord()
    {
        if (!LeavesWordAlone() || _lines[^1].Width >= Size.X / 2) return;
        int count = Count, cutPhrases = CutPhrases;
        while (LeavesWordAlone() || _lines[^1].Width < Size.X / 3)
        {
            float width = Size.X;
            // The longest line loses a word, unless it is a single letter.
            Break(width - 1, Scale);
            if (Size.X < width && Count == count && !CutWords && CutPhrases <= cutPhrases) continue;
            Break(width, Scale);
            return;
        }
    }

    public int LineOf(int letter)
    {
        for (int i = 0; i < _lines.Count - 1; i++)
            if (letter < _lines[i].Next)
                return i;
        return _lines.Count - 1;
    }

    bool LeavesWordAlone()
    {
        if (Count < 2 || CutWords || shape[_lines[^1].Start - 1].Kind == LetterKind.LineEnd) return false;
        for (int i = _lines[^1].Start; i < _lines[^1].End - 1; i++)
            if (shape[i].Break >= BreakKind.BetweenWords)
                return false;
        return true;
    }

    TextLine ReadLine(int start, float width)
    {
        float way = 0;
        var seen = (End: start, Width: 0f);
        var breakable = (Next: start, End: start, Width: 0f);
        var kind = BreakKind.InPhrase;
        for (int i = start; i < shape.Count; i++)
        {
            ref readonly var letter = ref shape[i];
            if (letter.Kind == LetterKind.LineEnd) return new(start, seen.End, i + 1, seen.Width, 0, 0);
            way += letter.Width;
            if (letter.Kind == LetterKind.Ink)
            {
                if (way > width + Tolerance && breakable.Next > start)
                {
                    if (kind <= BreakKind.BetweenVerbs) CutPhrases++;
                    return new(start, breakable.End, breakable.Next, breakable.Width, 0, 0);
                }
                if (way > width + Tolerance && i > start && letter.Width > 0)
                {
                    CutWords = true;
                    return new(start, seen.End, i, seen.Width, 0, 0);
                }
                seen = (i + 1, way);
            }
            if (letter.Break == BreakKind.Never || letter.Break < kind) continue;
            breakable = (i + 1, seen.End, seen.Width);
            kind = letter.Break;
        }
        return new(start, seen.End, shape.Count, seen.Width, 0, 0);
    }

    TextLine Place(TextLine line)
    {
        float size = 0;
        for (int i = line.Start; i < Math.Max(line.End, line.Start + 1); i++) size = Math.Max(size, shape.Marks[shape[i].Mark].Size);
        size *= Scale;
        float baseline = size * TextMeasure.Ascent;
        if (_lines.Count > 0)
        {
            var above = _lines[^1];
            float usual = (above.Size * TextMeasure.Descent + baseline) * shape.Style.LineSpacing;
            // The distance to the next line is that of the upper line's end.
            var way = shape.Marks[shape[above.Next - 1].Mark].LineHeight;
            baseline = above.Baseline + (way.Unit == TextUnit.Absolute ? way.Value * Scale : way.Of(above.Size, usual));
        }
        return line with { Width = line.Width * Scale, Size = size, Baseline = baseline };
    }
}
