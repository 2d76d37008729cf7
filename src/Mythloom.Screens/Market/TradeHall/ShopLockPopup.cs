using Material.Icons;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>Shows the unlock condition of a shop, with buttons that open the matching screens.</summary>
public sealed class ShopLockPopup : InnerPopup
{
    readonly Label _condition = new(Theme.Type.Body with { Size = 28 })
    {
        Anchor = Anchor.Top, Place = new(0, -200), Size = new(720, 110), Align = Anchor.Centre,
    };
    readonly Row _row = new() { Anchor = Anchor.Bottom, Place = new(0, 44), Spacing = Space.Wide };
    readonly List<TextButton> _buttons = [];

    public ShopLockPopup() : base(new(860, 450), "unlock_condition", closesBeside: false) =>
        Panel.Add(new Emblem(MaterialIconKind.Lock, Colour.Button, 124) { Anchor = Anchor.Top, Place = new(0, -66) }, _condition, _row);

    public void Show(string condition, IReadOnlyList<(string Caption, Action Go)> ways)
    {
        _condition.Text = condition;
        foreach (var (i, button) in _buttons.Use(ways.Count, () => _row.Add(new TextButton("") { Size = new(370, 76) })))
            (button.Caption.Text, button.Clicked) = ways[i];
        Open();
    }
}
