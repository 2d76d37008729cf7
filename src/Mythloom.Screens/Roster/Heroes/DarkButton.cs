using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Home;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Heroes;

/// <summary>Stands in for a button that can't be used now, and says why when it is pressed.</summary>
sealed class DarkButton : Button
{
    /// <param name="why">Names an entry of the general texts.</param>
    public DarkButton(string caption, MaterialIconKind sign, Func<string> why)
    {
        (ClickSound, Clicked) = ("locked", () => Gate.Refuse(Texts.General(why())));
        Add(new TextButton(caption, icon: sign) { Fill = true, Interactable = false, Blocks = false });
    }
}
