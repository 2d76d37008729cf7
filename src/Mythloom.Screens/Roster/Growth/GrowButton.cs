using Material.Icons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A button for spending resources, lit while the player can pay. When dark it still reacts to clicks, so that the reason can be shown.</summary>
sealed class GrowButton : Node
{
    readonly TextButton _lit, _dark;
    readonly Button _refusing;

    public GrowButton(Action clicked, MaterialIconKind icon = MaterialIconKind.ArrowUpBoldCircle)
    {
        Add(_lit = new TextButton("", isCall: true, icon) { Fill = true, Clicked = clicked, TakesDoubleClickAsOne = true });
        Add(_refusing = new Button { Fill = true, ClickSound = "refuse", Clicked = clicked, TakesDoubleClickAsOne = true });
        _refusing.Add(_dark = new TextButton("", icon: icon) { Fill = true, Interactable = false, Blocks = false });
    }

    public void Show(string caption, bool canPay)
    {
        (_lit.Caption.Text, _dark.Caption.Text) = (caption, caption);
        (_lit.On, _refusing.On) = (canPay, !canPay);
    }
}
