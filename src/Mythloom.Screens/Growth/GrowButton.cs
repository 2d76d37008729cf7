using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>The button that spends: lit while the price can be paid. Dark, it still answers, so that the player hears what is missing.</summary>
sealed class GrowButton : Node
{
    /// <summary>Seconds within which a second click is taken for part of the first, so that nothing is bought twice by accident.</summary>
    const double DoubleClick = .35;

    readonly TextButton _lit, _dark;
    double _readyAt;

    public GrowButton(Action clicked, MaterialIconKind icon = MaterialIconKind.ArrowUpBoldCircle)
    {
        Add(_lit = new TextButton("", isCall: true, icon) { Fill = true, Clicked = Click });
        Add(_dark = new TextButton("", icon: icon) { Fill = true, Dye = Colour.Plum, ClickSound = "refuse", Clicked = Click });

        void Click()
        {
            if (Clock.RealTime < _readyAt) return;
            _readyAt = Clock.RealTime + DoubleClick;
            clicked();
        }
    }

    public void Show(string caption, bool canPay)
    {
        (_lit.Caption.Text, _dark.Caption.Text) = (caption, caption);
        (_lit.On, _dark.On, _dark.Caption.Alpha) = (canPay, !canPay, .6f);
    }
}
