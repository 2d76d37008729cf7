using Material.Icons;
using Mythloom.Game.App;

namespace Mythloom.Screens.Widgets;

/// <summary>Replaces a button that is currently unavailable. A click shows the reason.</summary>
public sealed class DarkButton : Button
{
    readonly TextButton _look;

    /// <param name="why">The reason to show.</param>
    public DarkButton(string caption, MaterialIconKind? sign, Func<string> why) : this(caption, sign) => Clicked = () => FlashNoti.ShowPopup(why());

    /// <summary>For owners that handle the click themselves.</summary>
    public DarkButton(string caption, MaterialIconKind? sign)
    {
        (Size, ClickSound) = (new(240, 68), "locked");
        Add(_look = new TextButton(caption, icon: sign) { Fill = true, Interactable = false, Blocks = false });
    }

    public Label Caption => _look.Caption;
}
