using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A short message on a light background.</summary>
public class ToastPanel : Node
{
    public ToastPanel(string text, MaterialIconKind? icon = null)
    {
        Blocks = false;
        Height = 64;
        Add(new Surface(size => new ToastFace(size)));
        var row = Add(new Row { Anchor = Anchor.Centre, Align = Anchor.Centre, Spacing = Space.Medium, Padding = new(Space.Wide, 0) });
        if (icon is { } kind) row.Add(new Icon(kind, 36, Colour.Ember));
        row.Add(new Label(Theme.Type.Strong with { Colour = Colour.OnPaper }, text) { Wraps = false });
        row.SizeChanged += () => Width = row.Width;
    }
}
