using Material.Icons;
using Mythloom.Game.App;

namespace Mythloom.Screens.Widgets;

/// <summary>Stands in for a button that can't be used now, and says why when it is pressed.</summary>
public sealed class DarkButton : Button
{
    readonly TextButton _look;

    /// <param name="why">The text of the refusal.</param>
    public DarkButton(string caption, MaterialIconKind? sign, Func<string> why) : this(caption, sign) => Clicked = () => FlashNoti.ShowPopup(why());

    /// <summary>For an owner that answers the press itself.</summary>
    public DarkButton(string caption, MaterialIconKind? sign)
    {
        (Size, ClickSound) = (new(240, 68), "locked");
        Add(_look = new TextButton(caption, icon: sign) { Fill = true, Interactable = false, Blocks = false });
    }

    public Label Caption => _look.Caption;
}
