using System.Numerics;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>A large offer with title, items and description, and a button or the reason why there is none.</summary>
sealed class OfferCard : Node
{
    readonly Label _title, _about;
    readonly Surface _face = new(static size => new PanelFace(size));
    readonly Picture _beams = new(new BeamsArt(190, 15, .5f)) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -190), Blocks = false };
    readonly RewardCell _goods = new(160, .26f) { Anchor = Anchor.Top, Pivot = Anchor.Centre, Place = new(0, -190) };
    readonly TimerCountdown _wait = new(Theme.Type.Strong) { Anchor = Anchor.Bottom, Place = new(0, 116), Wraps = false };
    readonly PriceButton _button;

    /// <summary>Replaces the button while nothing is available. It is clickable, so that the owner can show the reason.</summary>
    readonly TextButton _spent;

    public OfferCard(Vector2 size, Action? clicked)
    {
        _goods.Passed = _goods.ShowChances;
        (Size, Clicked) = (size, clicked);
        float width = size.X - Space.Huge;
        Add(_face, _beams, _goods, _wait);
        Add(_title = new(Theme.Type.Carved(32))
        {
            Anchor = Anchor.Top, Place = new(0, -26), Size = new(width, 52), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 32), Wraps = false,
        });
        Add(_about = new(Theme.Type.Body)
        {
            Anchor = Anchor.Top, Place = new(0, -296), Size = new(width, size.Y - 446), Align = Anchor.Top, AutoSize = (Theme.Type.Smallest, 22),
        });
        Add(_button = new("", height: 72)
        {
            Anchor = Anchor.Bottom, Place = new(0, 32), Width = width - Space.Large, Clicked = OnClick,
            Neighbours = () => this.Row().Where(static card => card.On).Select(static card => card._button),
        });
        Add(_spent = new TextButton("") { Anchor = Anchor.Bottom, Place = _button.Place, Size = _button.Size, Dye = Colour.Plum, Clicked = OnClick });
    }

    public Action? Clicked { get; set; }

    public bool IsHighlighted
    {
        set => _face.Show(size => new PanelFace(size) { Edge = value ? Colour.Lamp : null, Tint = value ? Colour.Button : Colour.Plum });
    }

    public void Show(string title, Item goods, string about, string caption, bool isAvailable, Item? price = null)
    {
        _goods.Init(goods);
        _title.Text = title;
        _about.Text = about;
        _goods.IsDark = !isAvailable;
        _beams.On = isAvailable;
        _button.On = isAvailable;
        _spent.On = !isAvailable;
        _button.Caption.Text = caption;
        _spent.Caption.Text = caption;
        _wait.On = false;
        _button.Price.Init(price ?? Item.Free, InventoryAddess.General);
        _button.Dye = price is null ? Colour.Deed : Colour.Button;
        _wait.StopTime();
    }

    /// <summary>Shows a countdown until the offer is available again.</summary>
    public void ShowWait(DateTime until, Action? onOver = null)
    {
        _wait.On = true;
        _wait.StartTime(1, (float)(until - TimerUtility.GetNow()).TotalSeconds, ShopPage.Prefix("back_in"), " ", onOver);
    }

    protected override void OnDisabled() => _wait.StopTime();

    void OnClick() => Clicked?.Invoke();
}
