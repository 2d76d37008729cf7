using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Endless;

/// <summary>Explains an <see cref="OfferMedal"/>, with a button that accepts the offer while it is available.</summary>
sealed class OfferBoard : InnerPopup
{
    readonly Label _text = new(Theme.Type.Body with { Size = 26 })
    {
        Anchor = Anchor.Top, Place = new(0, -226), Size = new(740, 190), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };

    readonly PriceButton _take = new("", isCall: true, 84) { Name = "Take", Width = 520 };
    readonly Label _state = new(Theme.Type.Strong with { Size = 26, Colour = Colour.Lamp }) { Size = new(740, 84), Align = Anchor.Centre };

    public OfferBoard(string title, MaterialIconKind sign, SKColor dye) : base(new(860, 570), title)
    {
        Panel.Add(new Emblem(sign, dye, 150) { Anchor = Anchor.Top, Place = new(0, -62) }, _text);
        AddButtons(_take, _state);
    }

    /// <param name="caption">Caption of the button, or the reason why there is none.</param>
    /// <param name="take">Null if the offer is not available.</param>
    public void Show(string text, string caption, Action? take, Item price)
    {
        _text.Text = text;
        _take.Caption.Text = caption;
        _state.Text = caption;
        _take.On = take != null;
        _state.On = take is null;
        _take.Clicked = Close + take;
        _take.Price.Init(Item.Free, price, InventoryAddess.General);
        Open();
    }

    public void Show(string text, TimedOffer offer, Action started)
    {
        string caption = offer.IsRunning ? "offer_running" : !offer.CanStart ? "offer_used_up" : offer.NeedsRequest ? "watch_ads_btn" : "active_btn";
        Show(text, Texts.General(caption), offer.CanStart ? () => offer.Start(started) : null, Item.Free);
    }
}
