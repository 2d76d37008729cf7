using Mythloom.Game.Run;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>A price of any kind, in red while the player cannot pay it. Hidden while there is no price.</summary>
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

    public ICostUIDriven driven { get; private set; } = CurrencyCost.Free;

    /// <param name="having">The amount the player has, if the save is not up to date yet.</param>
    public void Set(ICostUIDriven driven, int? having = null)
    {
        (this.driven, On) = (driven, driven.IsActive());
        if (!On) return;
        var (isEnough, text) = having is { } held
            ? (driven.IsEnoughCurrency(held), driven.GetCostString(held))
            : (driven.IsEnoughCurrency(), driven.GetCostString());
        (icon.Art, price.Text) = (driven.GetCurrencyIcon(), (isEnough ? "" : Tinted.From(Colour.Unaffordable)) + text);
    }

    [UnusedByGame]
    public void UpdatePrice(int having) => Set(driven, having);

    [UnusedByGame]
    public void Refresh() => Set(driven);
}
