/*
 * Shows either a hint or the name and description of an item on one panel. The two states exclude
 * each other: ShowHint turns Content off, and Describe fills the labels and turns it on. Nodes
 * that a derived class adds to Content therefore appear and vanish with the item.
 */
using System.Numerics;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Storage;

/// <summary>A panel with name and description of the selected item, or a hint if there is none.</summary>
class ItemNote : Node
{
    readonly Label _name, _description, _hint;

    /// <param name="top">Height above the name.</param>
    /// <param name="bottom">Height below the description.</param>
    public ItemNote(Vector2 size, float top, float bottom)
    {
        Size = size;
        float width = size.X - 2 * Space.Wide;
        Add(new Surface(static size => new PanelFace(size, CornerRadius.Button, Inlaid: false) { Tint = Colour.Night, Edge = Colour.Brass }));
        Add(_hint = new Label(Theme.Type.Body with { Size = 26, Colour = Colour.Muted }) { Size = new(width, size.Y), Align = Anchor.Centre });
        Add(Content = new Node { Fill = true, On = false });
        Content.Add(_name = new Label(Theme.Type.Heading)
        {
            Anchor = Anchor.Top, Place = new(0, -top), Size = new(width, 48), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, 34),
        });
        // Starts 54 below the top of the name, which is 48 high, and takes the height that is
        // left. A panel 400 high with top 30 and bottom 20 leaves 400 - 30 - 54 - 20 = 296.
        Content.Add(_description = new Label(Theme.Type.Body)
        {
            Anchor = Anchor.Top, Place = new(0, -top - 54), Size = new(width, size.Y - top - 54 - bottom), Align = Anchor.Top,
            AutoSize = (Theme.Type.Smallest, Theme.Type.Body.Size),
        });
    }

    /// <summary>Visible while an item is selected.</summary>
    protected Node Content { get; }

    public void ShowHint(string hint)
    {
        _hint.Text = hint;
        _hint.On = true;
        Content.On = false;
    }

    protected void Describe(Item item)
    {
        // An item without a tooltip gets an empty description, so the text of the previous item
        // does not stay.
        var tooltip = Item.GetTooltip(item);
        (_name.Text, _description.Text) = (Item.GetItemNameOnly(item), tooltip?.ContentText ?? "");
        (_hint.On, Content.On) = (false, true);
    }
}
