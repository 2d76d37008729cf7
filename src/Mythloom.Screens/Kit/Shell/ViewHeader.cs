using Material.Icons;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Shell;

/// <summary>The header of a menu, with a back button and the menu's name.</summary>
sealed class ViewHeader : Node
{
    const float Drop = 72;

    public ViewHeader(Action back)
    {
        Fill = true;
        Add(new Border(atTop: true, static width => new ValanceArt(width, Drop)));
        Add(Back = new RoundButton(MaterialIconKind.ArrowLeftBold, 34)
        {
            Name = "Back", Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(60, -46), Clicked = back,
        });
        Add(Caption = new Label(Theme.Type.Carved(42)) { Anchor = Anchor.TopLeft, Pivot = Anchor.Left, Place = new(116, -40), Wraps = false });
    }

    public RoundButton Back { get; }

    public Label Caption { get; }

    public string Title { get => Caption.Text; set => Caption.Text = value; }
}
