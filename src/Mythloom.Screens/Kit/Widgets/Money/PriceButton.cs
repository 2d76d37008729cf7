using Material.Icons;
using Mythloom.Screens.Theme;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// A button with its price after the caption. When the price is too high, it is not lit but stays clickable, so that its owner can show the reason.
/// </summary>
public class PriceButton : TextButton
{
    readonly Node _pill = new() { Blocks = false };

    public PriceButton(string caption, bool isCall = false, float height = 80, MaterialIconKind? icon = null) : base(caption, isCall, icon)
    {
        (Size, TakesDoubleClickAsOne) = (new(height * 4.5f, height), true);
        Price = new(height * .34f) { Anchor = Anchor.Centre };
        Words.Add(new Node { Width = Space.Hair }, _pill.With(new Surface(static size => new CounterFace(size)), Price));
        Price.SizeChanged += () => _pill.Size = new(Price.Width + Space.Wide, height * .58f);
        Price.Changed += () => (_pill.On, IsCall) = (Price.ShownCost != Item.Free, isCall && Price.IsAffordable);
    }

    public CostCurrencyUI Price { get; }
}
