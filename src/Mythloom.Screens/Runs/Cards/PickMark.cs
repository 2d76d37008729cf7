using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Cards;

/// <summary>A tick on the lower right corner of a chosen element, where it leaves the last line of a card free and does not reach the next ones.</summary>
sealed class PickMark : Node
{
    public PickMark()
    {
        Anchor = Anchor.BottomRight;
        Pivot = Anchor.Centre;
        On = false;
        (Size, Place) = (new(46), new(-12, 3));
        Add(new Surface(static size => new MedallionFace(size, Colour.Ember, ControlState.Normal, Metals.Gold)));
        Add(new Icon(MaterialIconKind.CheckBold, 28, Colour.Text));
    }
}
