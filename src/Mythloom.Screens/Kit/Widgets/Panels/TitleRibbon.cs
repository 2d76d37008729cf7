using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A title on a ribbon whose length fits the text. A text that is too long for the available width is scaled down.</summary>
public class TitleRibbon : Node
{
    const float Margins = 92, LeastScale = .5f;

    readonly Label _title;
    readonly Surface _band;

    public TitleRibbon(string text = "", float size = 36)
    {
        Blocks = false;
        Height = size * 1.83f;
        Add(_band = new Surface(static size => new RibbonFace(size, Colour.Ember)));
        Add(_title = new Label(Theme.Type.Carved(size, Colour.Text)) { Anchor = Anchor.Centre, Wraps = false });
        Text = text;
    }

    public float MostWidth
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    } = float.PositiveInfinity;

    public string Text
    {
        get => _title.Text;
        set
        {
            _title.Text = value;
            Fit();
        }
    }

    public void Dye(SKColor dye) => _band.Show(size => new RibbonFace(size, dye));

    protected override void OnLanguageChanged() => Fit();

    void Fit()
    {
        float needed = _title.TextSize.X, width = Math.Clamp(MostWidth - Margins, needed * LeastScale, needed);
        (_title.Scale, Width) = (new(needed > 0 ? width / needed : 1), width + Margins);
    }
}
