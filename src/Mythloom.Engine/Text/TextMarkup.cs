using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>What the tags say about a stretch of text; where they say nothing the label's style holds.</summary>
readonly record struct TextMark(
    SKColor? Colour, float Size, FontWeight Weight, bool Italic, int Link, float? Align, TextLength LineHeight, float Angle, string? Sprite, TextLength Space);

/// <summary>A measure in a tag: canvas units, or a share of the letters' size or of the usual measure.</summary>
readonly record struct TextLength(float Value, TextUnit Unit)
{
    public float Of(float letterSize, float usual) => Unit switch
    {
        TextUnit.Absolute => Value,
        TextUnit.Letters => Value * letterSize,
        TextUnit.Share => Value * usual,
        _ => usual,
    };
}

enum TextUnit { Usual, Absolute, Letters, Share }

/// <summary>
/// Removes the tags from a text. Each kind of tag nests independently, so that they may overlap. Unclosed tags run to the end, closing tags without an opening
/// one are removed, and anything that is not a tag stays.
/// </summary>
sealed class TextMarkup
{
    /// <summary>Stands in the plain text for a sprite or a gap.</summary>
    public const char Placeholder = '\uFFFC';

    const int DeepestStyle = 8;

    readonly StringBuilder _plain = new();
    readonly List<(int Start, TextMark Mark)> _marks = [];
    readonly List<(string Id, int Start, int End)> _links = [];
    readonly Stack<SKColor> _colours = [];
    readonly Stack<float> _sizes = [];
    readonly Stack<float> _aligns = [];
    readonly Stack<TextLength> _lineHeights = [];
    readonly Stack<float> _angles = [];
    readonly Stack<string> _styles = [];
    readonly TextStyle _style;
    int _bold, _italic, _link = -1;

    TextMarkup(TextStyle style) => _style = style;

    public string Plain { get; private set; } = "";

    /// <summary>Where each mark begins; it holds until the next. The first begins at 0.</summary>
    public IReadOnlyList<(int Start, TextMark Mark)> Marks => _marks;

    /// <summary>In text order; places are characters of the plain text.</summary>
    public IReadOnlyList<(string Id, int Start, int End)> Links => _links;

    public static TextMarkup Read(string text, TextStyle style, bool isPlain)
    {
        var markup = new TextMarkup(style);
        markup.Mark();
        if (isPlain) markup.Append(text);
        else markup.Read(text, 0);
        markup.CloseLink();
        markup.Plain = markup._plain.ToString();
        return markup;
    }

    void Read(ReadOnlySpan<char> text, int depth)
    {
        while (text.Length > 0)
        {
            int open = text.IndexOf('<');
            if (open < 0) break;
            Append(text[..open]);
            text = text[open..];
            int close = text.IndexOf('>');
            if (close > 0 && Apply(text[1..close], depth))
            {
                text = text[(close + 1)..];
                continue;
            }
            Append(text[..1]);
            text = text[1..];
        }
        Append(text);
    }

    void Append(ReadOnlySpan<char> text)
    {
        foreach (char letter in text)
            if (letter != '\r')
                _plain.Append(letter);
    }

    bool Apply(ReadOnlySpan<char> tag, int depth)
    {
        if (tag.Length == 0) return false;
        if (tag[0] == '#') return Push(_colours, ReadColour(tag));
        int end = tag.IndexOfAny('=', ' ');
        string name = (end < 0 ? tag : tag[..end]).ToString().ToLowerInvariant();
        var value = end < 0 ? [] : Unquote(tag[(end + 1)..]);
        switch (name)
        {
            case "color": return Push(_colours, ReadColour(value));
            case "size": return Push(_sizes, ReadSize(value));
            case "align": return Push(_aligns, ReadAlign(value));
            case "line-height": return Push(_lineHeights, ReadLength(value));
            case "rotate": return Push(_angles, ReadNumber(value));
            case "b" when end < 0: return Count(ref _bold, 1);
            case "i" when end < 0: return Count(ref _italic, 1);
            case "link" when value.Length > 0: return OpenLink(value.ToString());
            case "style" when value.Length > 0: return OpenStyle(value.ToString(), depth);
            case "sprite" when value.Length > 0: return AddPlaceholder(sprite: value.ToString());
            case "space" when ReadLength(value) is { } length: return AddPlaceholder(space: length);
            // Outlines belong to the label's style.
            case "material" when value.Length > 0: return true;
            case "/color": return Pop(_colours);
            case "/size": return Pop(_sizes);
            case "/align": return Pop(_aligns);
            case "/line-height": return Pop(_lineHeights);
            case "/rotate": return Pop(_angles);
            case "/b": return Count(ref _bold, -1);
            case "/i": return Count(ref _italic, -1);
            case "/link": return CloseLink();
            case "/style": return CloseStyle(depth);
            case "/material": return true;
            default: return false;
        }
    }

    bool Push<T>(Stack<T> stack, T? value) where T : struct
    {
        if (value == null) return false;
        stack.Push(value.Value);
        return Mark();
    }

    bool Pop<T>(Stack<T> stack)
    {
        stack.TryPop(out _);
        return Mark();
    }

    bool Count(ref int depth, int step)
    {
        depth = Math.Max(0, depth + step);
        return Mark();
    }

    bool OpenLink(string id)
    {
        CloseLink();
        _link = _links.Count;
        _links.Add((id, _plain.Length, _plain.Length));
        return Mark();
    }

    bool CloseLink()
    {
        if (_link >= 0) _links[_link] = _links[_link] with { End = _plain.Length };
        _link = -1;
        return Mark();
    }

    bool OpenStyle(string name, int depth)
    {
        _styles.Push(name);
        if (depth < DeepestStyle && StyleSheet.TryFind(name, out var style)) Read(style.Opening, depth + 1);
        return true;
    }

    bool CloseStyle(int depth)
    {
        if (_styles.TryPop(out string? name) && depth < DeepestStyle && StyleSheet.TryFind(name, out var style)) Read(style.Closing, depth + 1);
        return true;
    }

    /// <summary>Inserts a sprite or a gap, which takes the place of a letter.</summary>
    bool AddPlaceholder(string? sprite = null, TextLength space = default)
    {
        Mark(sprite, space);
        _plain.Append(Placeholder);
        return Mark();
    }

    bool Mark(string? sprite = null, TextLength space = default)
    {
        var weight = _bold > 0 && _style.Weight < FontWeight.Bold ? FontWeight.Bold : _style.Weight;
        var mark = new TextMark(
            _colours.TryPeek(out var colour) ? colour : _link >= 0 ? _style.LinkColour?.Invoke(_links[_link].Id) : null,
            _sizes.TryPeek(out float size) ? size : _style.Size,
            weight,
            _style.Italic || _italic > 0,
            _link,
            _aligns.TryPeek(out float align) ? align : null,
            _lineHeights.TryPeek(out var height) ? height : default,
            _angles.TryPeek(out float angle) ? angle : 0,
            sprite,
            space);
        if (_marks.Count > 0 && _marks[^1].Start == _plain.Length) _marks.RemoveAt(_marks.Count - 1);
        if (_marks.Count == 0 || _marks[^1].Mark != mark) _marks.Add((_plain.Length, mark));
        return true;
    }

    /// <summary>Values stand with or without quotes, those of sprites also behind a name of their own.</summary>
    static ReadOnlySpan<char> Unquote(ReadOnlySpan<char> value)
    {
        foreach (string key in (ReadOnlySpan<string>)["name=", "index="])
            if (value.StartsWith(key, StringComparison.OrdinalIgnoreCase))
                value = value[key.Length..];
        return value.Trim().Trim("\"'");
    }

    static SKColor? ReadColour(ReadOnlySpan<char> text) => Colours.TryParse(text, out var colour) ? colour : null;

    float? ReadSize(ReadOnlySpan<char> text) => ReadLength(text) is { Value: >= 0 } length ? length.Of(_style.Size, _style.Size) : null;

    static float? ReadAlign(ReadOnlySpan<char> text) => text switch { "left" => 0, "center" => .5f, "right" => 1, _ => null };

    static TextLength? ReadLength(ReadOnlySpan<char> text)
    {
        if (text.EndsWith("%")) return ReadNumber(text[..^1]) is { } share ? new(share / 100, TextUnit.Share) : null;
        if (text.EndsWith("em")) return ReadNumber(text[..^2]) is { } letters ? new(letters, TextUnit.Letters) : null;
        return ReadNumber(text) is { } number ? new(number, TextUnit.Absolute) : null;
    }

    static float? ReadNumber(ReadOnlySpan<char> text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float number) && float.IsFinite(number) ? number : null;
}
