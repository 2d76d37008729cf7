using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Shops;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Skins;

/// <summary>A skin as a card that hangs from a rail: lit if owned, otherwise darker, with a lock and its price.</summary>
sealed class HeroSkinSelectUIElement : Button
{
    public const float Thread = 74;

    /// <summary>How much darker a skin is that the player could buy.</summary>
    const float ForSale = .3f;

    static readonly Vector2 CardSize = new(340, 472);

    readonly Surface _face = new(static _ => new CardBack());
    readonly Seal _lock = new(36, SealKind.Locked) { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-20, 20) };
    readonly Seal _worn = new(36, SealKind.Done) { Anchor = Anchor.BottomRight, Pivot = Anchor.Centre, Place = new(-20, 20) };
    readonly PriceTagUI _price = new() { Name = "Price", Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = Vector2.Zero, On = false };
    readonly Tag _limited = new("", 22, MaterialIconKind.TimerSand) { Name = "Limited", Anchor = Anchor.Top, Place = new(0, -18) };
    readonly EventTimerCountdown _countdown = new(Theme.Type.Number(26))
    {
        Anchor = Anchor.Bottom, Place = new(0, 40), Size = new(300, 92), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 26),
    };

    public HeroSkinSelectUIElement()
    {
        Pivot = Anchor.Top;
        Size = CardSize + new Vector2(0, Thread);
        ClickSound = "tab";
        HoverSound = "hover";
        Add(new Picture(Colour.Brass) { Anchor = Anchor.Top, Size = new(4, Thread + Space.Small) });
        Add(new Node { Anchor = Anchor.Bottom, Size = CardSize }).Add(_face, _limited, _countdown, _price, _lock, _worn);
    }

    public int SkinId { get; private set; }

    public bool IsWorn { get => _worn.On; set => _worn.On = value; }

    /// <summary>Called when the sale of the skin has ended.</summary>
    public Action? Expired { get; set; }

    /// <param name="skinID">Below 1 hides the card.</param>
    /// <param name="limitedTime">Seconds until the sale of a limited skin ends.</param>
    public void Init(int skinID, bool isOwner, bool isLimited, float limitedTime)
    {
        _countdown.StopTime();
        On = skinID > 0;
        if (!On) return;
        (SkinId, Name) = (skinID, $"Skin {skinID}");
        if (ResourceLoader.instance.GetSkinCardStatic(skinID) is { } picture)
            _face.Show(size => new LightBoxFace(size, picture, isOwner ? Metals.Gold : Metals.Iron, IsLit: isOwner, Shade: isOwner ? 0 : ForSale));
        _lock.On = !isOwner;
        _limited.On = isLimited;
        _limited.Text = Texts.General("limited_skin");
        _countdown.On = isLimited && !isOwner;
        if (!isOwner && SkinPack.Of(skinID) is { IsOnSale: true, Cost: { } cost }) _price.Init(cost);
        else _price.OnHide();
        if (!_countdown.On) return;
        _countdown.Text = Texts.General("limited_event_has_ended");
        if (limitedTime > 0) _countdown.StartTime(limitedTime, limitedTime, "", Expired);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _countdown.StopTime();
    }
}
