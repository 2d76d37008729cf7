using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A title on a ribbon whose length fits the text.</summary>
public class TitleRibbon : Node
{
    const float Margins = 92;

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

    public string Text
    {
        get => _title.Text;
        set
        {
            _title.Text = value;
            Width = _title.TextSize.X + Margins;
        }
    }

    public void Dye(SKColor dye) => _band.Show(size => new RibbonFace(size, dye));
}
