using System.Globalization;
using System.Numerics;

namespace Mythloom.Engine;

/// <summary>A text field with one line or one paragraph. It has the keyboard focus from a press on it until Enter, Escape or a press elsewhere.</summary>
public class TextField : Control, IKeyboardHandler, IDragHandler
{
    const float CaretWidth = 2;

    readonly Label _label, _hint;
    readonly Node _line;
    readonly Picture _caret;
    readonly Node _selection = new() { Fill = true };
    readonly bool _wraps;
    string _before = "";

    /// <summary>Characters before the caret, and before the other end of the selection.</summary>
    int _at, _from;

    /// <param name="wraps">Whether long text continues in the next line instead of scrolling sideways.</param>
    public TextField(TextStyle style, bool wraps = false)
    {
        _wraps = wraps;
        var start = wraps ? Anchor.TopLeft : Anchor.Left;
        _label = new(style) { Anchor = start, IsPlain = true, Wraps = wraps };
        _hint = new(style) { Anchor = start, Alpha = .5f, Wraps = wraps };
        if (wraps) _label.Align = _hint.Align = Anchor.TopLeft;
        _caret = new(style.Colour) { Anchor = start, Pivot = Anchor.Left, Size = new(CaretWidth, style.Size * 1.2f), On = false };
        _line = new Node { AnchorMin = Vector2.Zero, AnchorMax = new(0, 1), Pivot = new(0, .5f) }.With(_selection, _hint, _label, _caret);
        Add(new Mask { Fill = true }.With(_line));
    }

    /// <summary>Called with the text after every change by the player. Setting it replaces the previous listener.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Called with the text when the player has finished editing.</summary>
    public Action<string>? Ended { get; set; }

    /// <summary>Setting it does not notify the listeners.</summary>
    public string Text
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            _at = _from = value.Length;
            Show();
        }
    }

    /// <summary>Shown while there is no text.</summary>
    public string Hint { get => _hint.Text; set => _hint.Text = value; }

    /// <summary>In characters; 0 for any length.</summary>
    public int MaxLength { get; set; }

    /// <summary>Decides which characters are accepted; without it all but control characters are.</summary>
    public Func<char, bool>? Accepts { get; set; }

    float LineHeight => _label.Style.Size * 1.3f;

    bool HasKeyboard => Keyboard.Focus == this;

    public override void OnPointerDown(PointerTouch touch)
    {
        base.OnPointerDown(touch);
        if (!IsReady) return;
        if (!HasKeyboard)
        {
            _before = Text;
            Keyboard.Focus = this;
        }
        Select(CharacterAt(touch.Place), extends: false);
    }

    public void OnDragStart(PointerTouch touch) { }

    public void OnDrag(PointerTouch touch)
    {
        if (HasKeyboard) Select(CharacterAt(touch.Place), extends: true);
    }

    public void OnDragEnd(PointerTouch touch) { }

    public void OnText(string text) => Replace(text);

    public virtual void OnKey(KeyPress press)
    {
        switch (press.Key)
        {
            case Key.Enter:
                Keyboard.Focus = null;
                break;
            case Key.Escape:
                (_from, _at) = (0, Text.Length);
                Replace(_before);
                Keyboard.Focus = null;
                break;
            case Key.Left:
                Select(_at == _from || press.Shift ? Before(_at) : Math.Min(_at, _from), press.Shift);
                break;
            case Key.Right:
                Select(_at == _from || press.Shift ? After(_at) : Math.Max(_at, _from), press.Shift);
                break;
            case Key.Home or Key.Up:
                Select(0, press.Shift);
                break;
            case Key.End or Key.Down:
                Select(Text.Length, press.Shift);
                break;
            case Key.Backspace:
                if (_at == _from) _from = Before(_at);
                Replace("");
                break;
            case Key.Delete:
                if (_at == _from) _from = After(_at);
                Replace("");
                break;
            case Key.A when press.Command:
                (_from, _at) = (0, Text.Length);
                Show();
                break;
            case Key.C or Key.X when press.Command && _at != _from:
                Device.Clipboard = Text[Math.Min(_at, _from)..Math.Max(_at, _from)];
                if (press.Key == Key.X) Replace("");
                break;
            case Key.V when press.Command:
                Replace(Device.Clipboard);
                break;
        }
    }

    public void OnKeyboardLost()
    {
        _from = _at;
        Show();
        Ended?.Invoke(Text);
    }

    protected override void OnUpdate()
    {
        if (HasKeyboard) _caret.Alpha = Clock.RealTime % 1 < .55 ? 1 : 0;
    }

    protected override void OnSizeChanged()
    {
        if (_wraps && _line != null) Show();
    }

    /// <summary>Replaces the selection, or inserts text at the caret.</summary>
    void Replace(string text)
    {
        int start = Math.Min(_at, _from), end = Math.Max(_at, _from);
        string kept = string.Concat(text.Where(letter => !char.IsControl(letter) && (Accepts?.Invoke(letter) ?? true)));
        int room = MaxLength > 0 ? Math.Max(0, MaxLength - Text.Length + end - start) : int.MaxValue;
        if (kept.Length > room) kept = kept[..(room > 0 && char.IsHighSurrogate(kept[room - 1]) ? room - 1 : room)];
        string before = Text;
        _label.Text = before[..start] + kept + before[end..];
        _at = _from = start + kept.Length;
        Show();
        if (Text != before) Changed?.Invoke(Text);
    }

    void Select(int character, bool extends)
    {
        _at = character;
        if (!extends) _from = character;
        Show();
    }

    void Show()
    {
        if (_wraps) _label.Size = _hint.Size = new(Math.Max(1, Size.X - CaretWidth), Size.Y);
        _label.Rebuild();
        _hint.On = Text.Length == 0;
        _caret.On = HasKeyboard;
        var caret = _caret.Place = PlaceOf(_at);
        ShowSelection();
        // Scrolls the text so that the caret stays visible.
        if (_wraps)
        {
            float half = LineHeight / 2;
            _line.Place = new(0, Math.Max(0, Math.Max(Math.Min(_line.Place.Y, -caret.Y - half), half - caret.Y - Size.Y)));
            return;
        }
        float room = Size.X - CaretWidth;
        _line.Place = new(Math.Clamp(_line.Place.X, Math.Min(0, room - _label.Width), 0), 0);
        if (caret.X + _line.Place.X < 0) _line.Place = new(-caret.X, 0);
        if (caret.X + _line.Place.X > room) _line.Place = new(room - caret.X, 0);
    }

    /// <summary>One bar for each line that the selection touches.</summary>
    void ShowSelection()
    {
        _selection.DestroyChildren();
        Picture? bar = null;
        for (int i = Math.Min(_at, _from); i < Math.Max(_at, _from); i = After(i))
        {
            Vector2 left = PlaceOf(i), right = PlaceOf(After(i));
            bool isNewLine = left.Y - right.Y > LineHeight / 2;
            if (bar is null || isNewLine)
            {
                bar = _selection.Add(new Picture(_label.Style.Colour.WithAlpha(80))
                {
                    Anchor = _label.Anchor, Pivot = Anchor.Left, Place = new(isNewLine ? 0 : left.X, right.Y),
                });
            }
            bar.Size = new(right.X - bar.Place.X, LineHeight);
        }
    }

    /// <summary>The middle of the caret after this many characters, relative to the start of the text.</summary>
    Vector2 PlaceOf(int character)
    {
        if (character == 0) return new(0, _wraps ? -LineHeight / 2 : 0);
        var (bottomLeft, topRight, _) = _label.LetterAt(LettersIn(character) - 1);
        return new(topRight.X, _wraps ? (bottomLeft.Y + topRight.Y) / 2 : 0);
    }

    int CharacterAt(Vector2 pixels)
    {
        var place = _label.FromScreen(pixels);
        var (best, least) = (0, Distance(0));
        for (int i = 0; i < Text.Length; i = After(i))
            if (Distance(After(i)) is var distance && distance.CompareTo(least) < 0)
                (best, least) = (After(i), distance);
        return best;

        // Compares the line first, then the distance along it.
        (float Lines, float Across) Distance(int character)
        {
            var caret = PlaceOf(character);
            return (MathF.Round(Math.Abs(caret.Y - place.Y)), Math.Abs(caret.X - place.X));
        }
    }

    /// <summary>Some letters are written with two characters.</summary>
    int LettersIn(int characters)
    {
        int letters = 0;
        foreach (var _ in Text.AsSpan(0, characters).EnumerateRunes()) letters++;
        return letters;
    }

    int After(int character) => character >= Text.Length ? Text.Length : character + StringInfo.GetNextTextElementLength(Text, character);

    int Before(int character)
    {
        int before = 0;
        for (int i = 0; i < character; i = After(i)) before = i;
        return before;
    }
}
