using System.Globalization;
using System.Text;
using SkiaSharp;
using Topten.RichTextKit;

namespace Mythloom.Engine;

enum LetterKind : byte { Ink, Blank, LineEnd }

/// <summary>
/// Whether a line may end after a letter. Inside a phrase it does so only when the phrase is longer than the line, and then rather between two of its words,
/// or at least between the two verbs that one word is made of.
/// </summary>
enum BreakKind : byte { Never, InPhrase, BetweenVerbs, BetweenWords, Always }

/// <summary>One character and its way to the next. An accent has neither width nor glyphs: they belong to the letter that carries it.</summary>
readonly record struct Letter(LetterKind Kind, BreakKind Break, int Mark, int FirstGlyph, float Width);

/// <summary>The place is counted from the letter's left end on the baseline.</summary>
readonly record struct Glyph(ushort Id, short Face, SKPoint Place);

/// <summary>
/// The letters of a text at the size of its style, each with its own width. That is the costly part; it serves every line width
/// and every scale. Any thread may shape.
/// </summary>
sealed class TextShape
{
    const int TabWidth = 4;

    static readonly TextBlock Shaper = new() { FontMapper = new Fonts.Mapper(), BaseDirection = TextDirection.LTR };
    static readonly Lock Gate = new();

    readonly Letter[] _letters;
    readonly List<Glyph> _glyphs = [];
    readonly List<SKTypeface> _faces = [];
    readonly HashSet<int>? _thaiEnds, _phraseEnds;

    /// <summary>Whether the language writes its words without blanks, so that a line could end anywhere in them.</summary>
    public bool HasPhrases => _phraseEnds != null;

    public TextShape(string text, TextStyle style, bool isPlain)
    {
        (Text, IsPlain) = (text, isPlain);
        Style = style = LanguageFonts.Resolve(style);
        var markup = TextMarkup.Read(text, style, isPlain);
        string plain = markup.Plain;
        Marks = [.. markup.Marks.Select(mark => mark.Mark)];
        Sprites = [.. Marks.Select(mark => mark.Sprite == null ? null : TextSprites.Find(mark.Sprite))];
        lock (Gate)
        {
            Shaper.Clear();
            LanguageFonts.Language = style.Language ?? Texts.English;
            bool hasWideSigns = LanguageFonts.HasWideSigns(plain);
            int[] markStarts = new int[Marks.Length + 1];
            for (int i = 0; i < Marks.Length; i++)
            {
                int start = markup.Marks[i].Start, end = i + 1 < Marks.Length ? markup.Marks[i + 1].Start : plain.Length;
                for (int next; start < end; start = next)
                {
                    bool isWide = IsWide(start);
                    for (next = start + 1; next < end && IsWide(next) == isWide;) next++;
                    Shaper.AddText(plain.AsSpan(start, next - start), FontOf(Marks[i], isWide));
                }
                markStarts[i + 1] = Shaper.Length;
            }
            _letters = new Letter[Shaper.Length + 1];
            for (int i = 0; i < Marks.Length; i++)
                for (int k = markStarts[i]; k < markStarts[i + 1]; k++)
                    _letters[k] = new Letter { Mark = i };
            _thaiEnds = ThaiWords.FindEnds(Shaper.CodePoints.AsSlice().AsSpan());
            _phraseEnds = LineBreaks.FindPhraseEnds(Shaper.CodePoints.AsSlice().AsSpan(), LanguageFonts.Language);
            if (Count > 0)
                foreach (var line in Shaper.Lines)
                    foreach (var run in line.Runs)
                        Read(run, line.YCoord + line.BaseLine);
            _letters[^1] = new Letter { Kind = LetterKind.LineEnd, FirstGlyph = _glyphs.Count };
            Links = [.. markup.Links.Select(link => new TextLink(link.Id, plain[link.Start..link.End], LetterAt(link.Start), LetterAt(link.End)))];

            bool IsWide(int character) => hasWideSigns && LanguageFonts.IsWide(plain[character]);
        }

        int LetterAt(int character) => character < plain.Length ? Shaper.CharacterToCodePointIndex(character) : Count;
    }

    /// <summary>With its tags.</summary>
    public string Text { get; }

    public bool IsPlain { get; }

    public TextStyle Style { get; }

    public TextMark[] Marks { get; }

    /// <summary>Indexed by mark.</summary>
    public ITextSprite?[] Sprites { get; }

    public IReadOnlyList<TextLink> Links { get; }

    public IReadOnlyList<Glyph> Glyphs => _glyphs;

    public IReadOnlyList<SKTypeface> Faces => _faces;

    public int Count => _letters.Length - 1;

    /// <summary>The index after the last letter is valid too, so that every letter's glyphs end where those of the next one begin.</summary>
    public ref readonly Letter this[int index] => ref _letters[index];

    Style FontOf(TextMark mark, bool isWide) => new()
    {
        FontFamily = isWide ? Fonts.Mapper.OfLanguage : "",
        FontSize = mark.Size,
        FontWeight = (int)mark.Weight,
        FontItalic = mark.Italic,
        FontWidth = Style.Carved ? SKFontStyleWidth.Condensed : SKFontStyleWidth.Normal,
        LetterSpacing = Style.Tracking * mark.Size,
    };

    void Read(FontRun run, float baseline)
    {
        int face = _faces.IndexOf(run.Typeface), glyph = 0;
        if (face < 0)
        {
            face = _faces.Count;
            _faces.Add(run.Typeface);
        }
        for (int start = run.Start, end; start < run.End; start = end)
        {
            int firstGlyph = glyph;
            while (glyph < run.Glyphs.Length && run.Clusters[glyph] <= start) glyph++;
            end = glyph < run.Glyphs.Length ? run.Clusters[glyph] : run.End;

            float left = Left(start), right = end < run.End ? Left(end) : run.Width;
            ReadLetters(start, end, right - left, _glyphs.Count, glyph - firstGlyph);
            if (!HasInk(Shaper.CodePoints[start])) continue;
            for (int i = firstGlyph; i < glyph; i++)
                _glyphs.Add(new(run.Glyphs[i], (short)face, new(run.GlyphPositions[i].X - run.XCoord - left, run.GlyphPositions[i].Y - baseline)));
        }

        float Left(int letter) => run.RelativeCodePointXCoords[letter - run.Start];
    }

    /// <summary>Letters that were drawn as one share its width; accents don't.</summary>
    void ReadLetters(int start, int end, float width, int firstGlyph, int glyphs)
    {
        var runes = Shaper.CodePoints;
        int sharing = 1;
        for (int i = start + 1; i < end; i++)
            if (!IsAccent(runes[i]))
                sharing++;
        for (int i = start; i < end; i++)
        {
            int rune = runes[i], mark = _letters[i].Mark;
            bool inked = HasInk(runes[start]);
            _letters[i] = new(
                rune == '\n' ? LetterKind.LineEnd : LineBreaks.IsBlank(rune) ? LetterKind.Blank : LetterKind.Ink,
                i == end - 1 && i + 1 < Count ? BreakAfter(i) : BreakKind.Never,
                mark,
                i > start && inked ? firstGlyph + glyphs : firstGlyph,
                rune switch
                {
                    '\n' => 0,
                    '\t' => TabWidth * Marks[mark].Size / 4,
                    TextMarkup.Placeholder => PlaceholderWidth(mark),
                    _ => i > start && IsAccent(rune) ? 0 : width / sharing,
                });
        }
    }

    BreakKind BreakAfter(int letter)
    {
        var runes = Shaper.CodePoints;
        int before = letter > 0 ? runes[letter - 1] : 0;
        if (_thaiEnds?.Contains(letter) == true) return BreakKind.Always;
        if (LineBreaks.IsBound(before, runes[letter], runes[letter + 1])) return BreakKind.InPhrase;
        if (LineBreaks.BindsLetters(LanguageFonts.Language) && LineBreaks.IsBehindLetter(runes.AsSlice().AsSpan(), letter)) return BreakKind.InPhrase;
        if (!LineBreaks.IsAllowed(before, runes[letter], runes[letter + 1])) return BreakKind.Never;
        if (_phraseEnds == null || _phraseEnds.Contains(letter) || LineBreaks.IsBlank(runes[letter])) return BreakKind.Always;
        return !LineBreaks.IsWordEnd(runes[letter], runes[letter + 1]) ? BreakKind.InPhrase
            : LineBreaks.JoinsVerbs(runes[letter]) ? BreakKind.BetweenVerbs : BreakKind.BetweenWords;
    }

    float PlaceholderWidth(int mark)
    {
        float size = Marks[mark].Size;
        return Marks[mark].Sprite == null ? Marks[mark].Space.Of(size, size) : (Sprites[mark]?.Aspect ?? 0) * size * TextMeasure.SpriteHeight;
    }

    static bool HasInk(int rune) => rune is not ('\n' or '\t' or TextMarkup.Placeholder);

    static bool IsAccent(int rune) =>
        Rune.IsValid(rune) && Rune.GetUnicodeCategory(new(rune)) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;
}
