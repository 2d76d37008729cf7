/*
 * One line of the battle's score, prepared and revealed in two steps. Setup writes the texts and
 * leaves the contents invisible, and ShowAnim then slides them in, so Setup has to come first and
 * a line that is only set up shows nothing.
 */
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Mirages;

/// <summary>A line of the score: factor, value, weight and points.</summary>
sealed class MirageClearedPointFactorElement : Node
{
    const float Slide = -60;

    static readonly TextStyle Words = Theme.Type.OnPaper with { Size = 30 }, Figures = Words with { Weight = FontWeight.Bold };

    /// <summary>
    /// Has its own alpha for the reveal, while the alpha of the line itself holds the dimming. The
    /// two multiply, so the animation can run to full without undoing the dimming.
    /// </summary>
    readonly Node _container = new();
    readonly Label _textName = MirageLook.Line(Words, 290, Anchor.Left, new(-215, 0));
    readonly Label _textValue = MirageLook.Line(Figures, 150, Anchor.Right, new(10, 0));
    readonly Label _textMultiplier = MirageLook.Line(Words, 130, Anchor.Left, new(175, 0));
    readonly Label _textPoint = MirageLook.Line(Figures with { Size = 34, Weight = FontWeight.ExtraBold }, 170, Anchor.Right, new(335, 0));

    /// <summary>
    /// The icon is fixed here, but name and format come from the factor given to Setup, so both
    /// must be of the same type.
    /// </summary>
    public MirageClearedPointFactorElement(PointFactorType type)
    {
        Add(_container.With(new Icon(type.Sign, 38, Colour.BrassDark) { Place = new(-400, 0) }, _textName, _textValue, _textMultiplier, _textPoint));
        _container.Add(new Picture(Colour.BrassDark.Fade(.25f)) { Size = new(840, 2), Place = new(0, -36) });
    }

    /// <summary>
    /// Shares are stored as fractions and shown as percentages, so .625 reads as 62.5%; other
    /// values are rounded to whole numbers.
    /// </summary>
    public void Setup(PointFactor factor)
    {
        (_textName.Text, _textValue.Text) = (factor.Type.Title,
            factor.Type.IsShare ? Texts.Compose($"{factor.Value:0.##%}") : Texts.Compose($"{factor.Value:N0}"));
        (_textMultiplier.Text, _textPoint.Text) = ($"x {factor.Weight:F0}", Texts.Compose($"{factor.Point:N0}"));
        _textPoint.Colour = factor.Point < 0 ? Colour.Danger : Colour.OnPaper;
        // A factor that does not count in this mirage stays dimmed.
        (Alpha, _container.Alpha) = (factor.Weight == 0 ? .7f : 1, 0);
    }

    public void ShowAnim(double delay) => _container.SlideIn(new(Slide, 0), delay: delay);
}
