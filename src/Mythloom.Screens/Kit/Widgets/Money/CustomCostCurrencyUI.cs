using Mythloom.Game.Run;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A price of any kind, in red while it can't be paid. It is gone while nothing is asked.</summary>
public sealed class CustomCostCurrencyUI : Node
{
    readonly Picture icon = new() { Size = new(52), Mode = PictureMode.Whole };
    readonly Label price = new(Theme.Type.Number(42)) { Wraps = false };

    public CustomCostCurrencyUI()
    {
        (Height, Blocks) = (56, false);
        var row = Add(new Row { Align = Anchor.Centre, Spacing = Space.Small });
        row.Add(icon, price);
        row.SizeChanged += () => Width = row.Width;
    }

    public void Set(ICostUIDriven driven)
    {
        On = driven.IsActive();
        if (On) (icon.Art, price.Text) = (driven.GetCurrencyIcon(), (driven.IsEnoughCurrency() ? "" : Tinted.From(Colour.TooDear)) + driven.GetCostString());
    }
}
