using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Heroes;

/// <summary>The heart on the picture of a favourite hero, centred on the node's position.</summary>
sealed class FavouriteMark : Node
{
    public FavouriteMark()
    {
        Size = default;
        Add(new Icon(MaterialIconKind.Heart, 36, Colour.Ink), new Icon(MaterialIconKind.Heart, 28, Colour.Bad));
    }
}
