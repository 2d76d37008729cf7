using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A rectangular button with a caption. A screen has at most one main button, which is brightly lit and shows what to do next.</summary>
public class TextButton : Button, IWithWords
{
    /// <summary>Font sizes relative to the button's height.</summary>
    const float LetterSize = .42f;

    static readonly SKColor OffText = Colour.Haze.Mix(Colour.Muted, .45f);

    readonly Surface _face;
    readonly Row _words;
    readonly Icon? _icon;
    bool _isCall;
    SKColor _dye = Colour.Button;

    public TextButton(string caption, bool isCall = false, MaterialIconKind? icon = null)
    {
        _isCall = isCall;
        Size = new(240, 68);
        (ClickSound, HoverSound) = ("press", "hover");
        // Only this inner node is enlarged on hover; otherwise the button's edge would move away from under the pointer.
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        body.Add(_face = new Surface(Face));
        body.Add(_words = new Row { Anchor = Anchor.Centre, Align = Anchor.Centre });
        if (icon is { } kind) _words.Add(_icon = new Icon(kind, 1, Ink));
        _words.Add(Caption = new Label(Theme.Type.Label, caption) { Wraps = false });
        _words.SizeChanged += FitWords;
    }

    public Label Caption { get; }

    /// <summary>Replaces the icon of a button that was made with one.</summary>
    public MaterialIconKind Sign { set => _icon?.Kind = value; }

    /// <summary>The equal buttons of other cells, which have letters of the same size. Those of the same parent have that anyway.</summary>
    public Func<IEnumerable<TextButton>>? Neighbours { get; init; }

    /// <summary>Background colour of a button that is not the main one.</summary>
    public SKColor Dye
    {
        get => _dye;
        set
        {
            _dye = value;
            _face.Show(Face);
        }
    }

    /// <summary>Whether the button is brightly lit.</summary>
    protected bool IsCall
    {
        set
        {
            if (_isCall == value) return;
            _isCall = value;
            _face.Show(Face);
            WriteWords();
        }
    }

    float IWithWords.FittingScale => Math.Min(1, (Width - Math.Min(48, Height * .6f)) / Math.Max(1, _words.Width));

    float IWithWords.WordScale { set => _words.Scale = new(value); }

    /// <summary>The row with icon and caption; further elements can be added after them.</summary>
    protected Row Words => _words;

    protected override object Shown => (this, Caption.Text);

    SKColor Ink => State == ControlState.Disabled ? OffText : _isCall ? Colour.OnFlame : Colour.Text;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        FitWords();
    }

    protected override void OnSizeChanged() => WriteWords();

    protected override void OnStateChanged(ControlState state)
    {
        _face.Show(Face);
        _words.Place = new(0, state == ControlState.Pressed ? -ButtonFace.Travel : 0);
        WriteWords();
    }

    void FitWords() => this.FitWithNeighbours(Neighbours?.Invoke());

    ButtonFace Face(Vector2 size) => new(size, _isCall, State, _dye);

    void WriteWords()
    {
        if (Caption == null) return;
        float size = Height * LetterSize;
        Caption.Style = Theme.Type.Carved(size, Ink, drop: !_isCall && State != ControlState.Disabled);
        _words.Spacing = size * .2f;
        if (_icon == null) return;
        _icon.Size = new(size * 1.2f);
        _icon.Colour = Ink;
    }
}
