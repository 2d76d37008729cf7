using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A title on a ribbon.</summary>
public class TitleRibbon : FittedPlate
{
    const float Margins = 92;

    readonly Label _title;
    readonly Surface _band;

    public TitleRibbon(string text = "", float size = 36) : base(Margins)
    {
        Blocks = false;
        Height = size * 1.83f;
        Add(_band = new Surface(static size => new RibbonFace(size, Colour.Ember)));
        Add(_title = new Label(Theme.Type.Carved(size, Colour.Text)) { Anchor = Anchor.Centre, Wraps = false });
        Text = text;
    }

    public string Text
    {
        get => _title.Text;
        set
        {
            _title.Text = value;
            Fit();
        }
    }

    protected override Node Words => _title;

    protected override float WordsWidth => _title.TextSize.X;

    public void Dye(SKColor dye) => _band.Show(size => new RibbonFace(size, dye));

    protected override void OnLanguageChanged() => Fit();
}
