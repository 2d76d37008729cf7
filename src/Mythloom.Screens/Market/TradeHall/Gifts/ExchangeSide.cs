using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>One direction of an exchange: the given and the received item, a stepper for the quantity, and the button.</summary>
sealed class ExchangeSide : Node
{
    readonly RewardCell _given = Cell(-120), _received = Cell(120);
    readonly Label _about = new(Theme.Type.Body with { Colour = Colour.Muted })
    {
        Anchor = Anchor.Bottom, Place = new(0, 206), Size = new(420, 92), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 22),
    };

    /// <param name="key">Key of the button's caption.</param>
    /// <param name="trade">Returns what is given and received for a quantity.</param>
    public ExchangeSide(string key, Func<int, (Item Given, Item Received)> trade, Action<int> exchange)
    {
        (Name, Size) = (key, new(470, 510));
        PriceButton button = new("", height: 72) { Anchor = Anchor.Bottom, Place = new(0, 30), Width = 400, Dye = Colour.Deed };
        Add(new Surface(static size => new PanelFace(size) { Tint = Colour.Dusk }), _given, _received, _about, Stepper, button);
        Add(new Icon(MaterialIconKind.ArrowRightBold, 64, Colour.Lamp) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -116) });
        button.Clicked = () => exchange(Stepper.Value);
        Stepper.UpdateValueEvent = Stepper.Typing = units =>
        {
            var (given, received) = trade(units);
            _given.Init(given);
            _received.Init(received);
            button.Caption.Text = Texts.General(key);
            button.Price.Init(given, InventoryAddess.General);
        };
    }

    public QuantityStepper Stepper { get; } = new() { Anchor = Anchor.Bottom, Place = new(0, 132) };

    public string About { set => _about.Text = value; }

    static RewardCell Cell(float x) => new(140, .26f) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(x, -116) };
}
