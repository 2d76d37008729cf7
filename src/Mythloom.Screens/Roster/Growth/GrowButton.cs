using Material.Icons;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Growth;

/// <summary>A button for spending resources, lit while the player can pay. When dark it still reacts to clicks, so that the reason can be shown.</summary>
sealed class GrowButton : Node
{
    /// <summary>Clicks that follow each other within these seconds count as one, so that nothing is bought twice by accident.</summary>
    const double DoubleClick = .4;

    /// <summary>Seconds after which a series of quick clicks is meant.</summary>
    const double LongestSeries = 1;

    readonly TextButton _lit, _dark;
    readonly Button _refusing;
    double _begunAt = double.MinValue, _latest = double.MinValue;

    public GrowButton(Action clicked, MaterialIconKind icon = MaterialIconKind.ArrowUpBoldCircle)
    {
        Add(_lit = new TextButton("", isCall: true, icon) { Fill = true, Clicked = Click });
        Add(_refusing = new Button { Fill = true, ClickSound = "refuse", Clicked = Click });
        _refusing.Add(_dark = new TextButton("", icon: icon) { Fill = true, Interactable = false, Blocks = false });

        void Click()
        {
            double now = Clock.RealTime;
            bool isRepeated = now - _latest < DoubleClick && now - _begunAt < LongestSeries;
            _latest = now;
            if (isRepeated) return;
            _begunAt = now;
            clicked();
        }
    }

    public void Show(string caption, bool canPay)
    {
        (_lit.Caption.Text, _dark.Caption.Text) = (caption, caption);
        _lit.Subject = _refusing.Subject = (this, caption);
        (_lit.On, _refusing.On) = (canPay, !canPay);
    }
}
