using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A text with tags. It takes the size of its text unless a size is set; then the lines break to its width. Letters are shaped when
/// the text changes, and only if they are measured or seen.
/// </summary>
public class Label : Node
{
    TextStyle _style;
    TextLayout? _layout;
    string _text = "";
    TextFrame _frame = new(default, Anchor.Left);
    SKColor? _colour;
    SKPaint? _paint;

    public Label(TextStyle style)
    {
        _style = style;
        FitsContent = Axes.Both;
    }

    public Label(TextStyle style, string text) : this(style) => _text = Texts.Translate(text);

    /// <summary>Raised when the text of any label has changed.</summary>
    [UnusedByGame]
    public static event Action<Label>? TextChanged;

    public string Text
    {
        get => _text;
        set
        {
            // The caller may have kept a text in the former language. The new string is stored even if it is equal, because it can belong to another entry.
            value = Texts.Translate(value);
            bool isEqual = _text == value;
            _text = value;
            if (isEqual) return;
            Reshape();
            TextChanged?.Invoke(this);
        }
    }

    public TextStyle Style
    {
        get => _style;
        set
        {
            if (_style == value) return;
            _style = value;
            Reshape();
        }
    }

    /// <summary>Overrides the style's colour.</summary>
    public SKColor? Colour
    {
        get => _colour;
        set
        {
            if (_colour == value) return;
            _colour = value;
            LookChanged();
        }
    }

    /// <summary>Where the text lies in the label. Centred lines are balanced to similar lengths.</summary>
    public Anchor Align { get => _frame.Align; set => SetFrame(_frame with { Align = value }); }

    /// <summary>Shows tags as they are written, for what players type.</summary>
    public bool IsPlain { get; init; }

    /// <summary>If false, lines end only at the line breaks of the text.</summary>
    public bool Wraps
    {
        get => _frame.Wraps;
        set
        {
            if (_frame.Wraps == value) return;
            SetFrame(_frame with { Wraps = value });
            ContentChanged();
        }
    }

    /// <summary>Limits between which the letters take the largest size at which the text fits into the label; null for the style's size.</summary>
    public (float Smallest, float Largest)? AutoSize
    {
        get => _frame.LargestSize > 0 ? (_frame.SmallestSize, _frame.LargestSize) : null;
        set => SetFrame(_frame with { SmallestSize = value?.Smallest ?? 0, LargestSize = value?.Largest ?? 0 });
    }

    /// <summary>The number of visible letters, for texts that appear letter by letter.</summary>
    public int VisibleLetters { get => _frame.VisibleLetters; set => SetFrame(_frame with { VisibleLetters = value }); }

    /// <summary>Letters without the tags; blanks and line ends count.</summary>
    public int Length => Layout.Length;

    /// <summary>The links in text order.</summary>
    public IReadOnlyList<TextLink> Links => Layout.Links;

    /// <summary>Whether a word is longer than the label and therefore broken.</summary>
    public bool CutsWords => Layout.CutsWords(Frame);

    /// <summary>The size that the letters of the style take in the label.</summary>
    public float LetterSize => Layout.LetterSize(Frame);

    /// <summary>The size of the text without a limit for its width.</summary>
    public Vector2 TextSize => MeasureText();

    TextLayout Layout => _layout ??= new(_text, _style, IsPlain);

    TextFrame Frame => _frame with { Size = Size };

    /// <summary>Sets the text only if it differs, so that a counter which formats into a buffer costs nothing while its text does not change.</summary>
    public void SetText(ReadOnlySpan<char> text)
    {
        if (!text.SequenceEqual(_text)) Text = text.ToString();
    }

    /// <summary>Room that the text needs when its lines may be this long.</summary>
    public Vector2 MeasureText(float width = float.PositiveInfinity) => Layout.Measure(_frame.Wraps ? width : float.PositiveInfinity);

    /// <summary>Where a letter stands, as seen from the pivot: its box and the height of its baseline.</summary>
    public (Vector2 BottomLeft, Vector2 TopRight, float Baseline) LetterAt(int index)
    {
        var (box, baseline) = Layout.LetterBox(index, Frame);
        var origin = new Vector2(-Pivot.X, 1 - Pivot.Y) * Size;
        return (origin + new Vector2(box.Left, -box.Bottom), origin + new Vector2(box.Right, -box.Top), origin.Y - baseline);
    }

    /// <summary>The number of the link at a place in pixels, -1 for none.</summary>
    [UnusedByGame]
    public int LinkAt(Vector2 pixels)
    {
        var place = FromScreen(pixels);
        for (int i = 0; i < Links.Count; i++)
            for (int letter = Links[i].Start; letter < Links[i].End; letter++)
            {
                var (bottomLeft, topRight, _) = LetterAt(letter);
                if (place.X >= bottomLeft.X && place.X < topRight.X && place.Y >= bottomLeft.Y && place.Y < topRight.Y) return i;
            }
        return -1;
    }

    protected internal override Room ContentWidth() => new(0, MeasureText().X);

    protected internal override Room ContentHeight(float width)
    {
        float height = MeasureText(width).Y;
        return new(height, height);
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (_text.Length == 0) return;
        if (!_style.Carved)
        {
            Layout.Draw(canvas, Frame, Colour, DrawnAlpha);
            return;
        }
        var paint = _paint ??= new();
        paint.Color = SKColors.White.Fade(DrawnAlpha);
        Layout.DrawPicture(canvas, Frame, Colour, paint);
    }

    /// <summary>The picture of a title can be painted while the rest of the frame is prepared.</summary>
    private protected override void Arrange()
    {
        if (_style.Carved && _text.Length > 0 && !Artworks.OnDemand) Layout.Picture(Frame, Colour)?.Prepare();
    }

    protected override void OnLanguageChanged()
    {
        string former = _text;
        Text = _text;
        if (_text == former && LanguageFonts.HasChinese(_text)) Reshape();
    }

    protected override void OnDestroyed() => _layout?.Dispose();

    void SetFrame(TextFrame frame)
    {
        if (_frame == frame) return;
        _frame = frame;
        LookChanged();
    }

    void Reshape()
    {
        _layout?.Dispose();
        _layout = null;
        LookChanged();
        ContentChanged();
    }
}
