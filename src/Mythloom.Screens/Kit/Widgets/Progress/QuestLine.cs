using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The description of a quest with an icon for its state on the left and its points or reward on the right.</summary>
public class QuestLine : Node
{
    const float TextLeft = 90, Margin = 24, LetterSize = 26, SealRadius = 22, MostOfHeight = .37f;

    readonly Surface _face;
    readonly Seal _seal;
    readonly EqualLabel _text;
    readonly Label _worth;

    public QuestLine(float width, float height = 76)
    {
        Size = new(width, height);
        Add(_face = new Surface(static size => new LineFace(size, false)));
        Add(_seal = new Seal(Math.Min(SealRadius, height * MostOfHeight)) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(46, 0) });
        Add(_text = new EqualLabel(Theme.Type.Body with { Size = LetterSize })
        {
            Neighbours = () => this.Row().Select(static line => line._text),
            Anchor = Anchor.Left, Place = new(TextLeft, 0), Size = new(width - TextLeft - Margin, height - Space.Small), Align = Anchor.Left,
        });
        Add(_worth = new Label(Theme.Type.Strong with { Size = LetterSize }) { Anchor = Anchor.Right, Place = new(-Margin, 0), Wraps = false });
    }

    public SealKind State { get; private set; }

    [UnusedByGame]
    public string Text => _text.Text;

    /// <summary>Width left free before the value on the right, for additional elements of subclasses.</summary>
    protected float Reserved { get; set; }

    /// <summary>Width used by the value on the right.</summary>
    protected float EndRoom => Margin + (_worth.Text.Length > 0 ? _worth.TextSize.X + Space.Large : 0);

    public void Show(string text, SealKind state, string worth = "")
    {
        bool isOut = state is SealKind.Failed or SealKind.Locked;
        (State, _seal.Kind) = (state, state);
        (_text.Text, _text.Colour) = (text, isOut ? Colour.Muted : Colour.Text);
        (_worth.Text, _worth.Colour) = (worth, isOut ? Colour.Haze : Colour.Gold);
        FitText();
        _face.Show(size => new LineFace(size, state == SealKind.Done));
    }

    protected override void OnLanguageChanged() => FitText();

    void FitText() => _text.Width = Width - TextLeft - Reserved - EndRoom;

    sealed record LineFace(Vector2 Size, bool IsDone) : Ornament(Size)
    {
        protected override float Reach => 2;

        public override void Paint(SKCanvas canvas)
        {
            using var plate = Outlines.Plate(Box, 10);
            canvas.FillPath(plate, IsDone ? Colour.Plum.Mix(Colour.Good, .24f).Fade(.8f) : Colour.Night.Fade(.6f));
            canvas.StrokePath(plate, IsDone ? Colour.Good.Fade(.7f) : Colour.Haze.Fade(.4f), 1.6f);
        }
    }
}
