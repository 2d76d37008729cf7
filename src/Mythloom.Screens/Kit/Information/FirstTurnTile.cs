using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>Says on the sheet of an enemy that it has the first turn.</summary>
sealed class FirstTurnTile : Node
{
    const float IconX = 47, TextLeft = 92;

    public FirstTurnTile(float width)
    {
        (Name, Size) = ("First turn", new(width, 84));
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Tint = Colour.Button, Edge = Colour.Lamp }));
        Add(new Icon(MaterialIconKind.RunFast, 48, Colour.Lamp) { Anchor = Anchor.Left, Pivot = Anchor.Centre, Place = new(IconX, 0) });
        Add(new Label(Theme.Type.Strong with { Size = 24 }, Texts.General("strikes_first"))
        {
            Anchor = Anchor.Left, Place = new(TextLeft, 0), Size = new(width - TextLeft - Space.Large, Height - Space.Medium), Align = Anchor.Left,
            AutoSize = (Theme.Type.Smallest, 24),
        });
    }
}
