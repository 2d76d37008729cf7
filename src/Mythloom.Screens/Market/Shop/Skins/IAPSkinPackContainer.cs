using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Shops;
using Mythloom.Screens.Items;
using Mythloom.Screens.Scenery;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Shop;

/// <summary>A skin in the shop: figure, names, additional content, and its price or the reason why it cannot be bought.</summary>
sealed class IAPSkinPackContainer : Button
{
    public static readonly Vector2 CardSize = new(292, 440);

    static long frameOfLastLoad = -1;

    readonly Figure _figure = new() { Anchor = Anchor.Bottom, Place = new(0, 140), Scale = new(.48f) };
    readonly Label _name = new(Theme.Type.Strong with { Size = 24 })
    {
        Anchor = Anchor.Bottom, Place = new(0, 70), Size = new(CardSize.X - Space.Huge, 66), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24),
    };
    readonly RewardCell _bonus = new(60, .32f) { Anchor = Anchor.TopRight, Place = new(-Space.Large) };
    readonly PriceTagUI _price = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 42), Scale = new(.78f) };
    readonly Tag _status = new() { Anchor = Anchor.Bottom, Pivot = Anchor.Centre, Place = new(0, 42) };

    /// <summary>Beside the bonus.</summary>
    readonly EventTimerCountdown _countdown = new(Theme.Type.Number(20))
    {
        Anchor = Anchor.TopLeft, Place = new(Space.Wide, -Space.Large), Size = new(172, 100), Align = Anchor.TopLeft, AutoSize = (Theme.Type.Smallest, 20),
    };

    /// <summary>The skin whose figure still has to be loaded; 0 for none.</summary>
    int _waitingSkin;

    Task _reading = Task.CompletedTask;

    public IAPSkinPackContainer()
    {
        Size = CardSize - new Vector2(Space.Small);
        ClickSound = "press";
        HoverSound = "hover";
        _bonus.Passed = () => Clicked?.Invoke();
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.02f };
        body.Add(new Surface(static size => new PanelFace(size) { Tint = Colour.Dusk }), new Picture(new BeamsArt(150, 15, .5f)) { Place = new(0, 56) });
        body.Add(_figure, _name, _bonus, _price, _status, _countdown);
    }

    public void Setup(SkinPack pack)
    {
        Name = pack.Record.productID;
        _figure.Clear();
        _waitingSkin = pack.SkinId;
        _reading = ResourceLoader.ReadAhead([], [pack.SkinId]);
        _figure.Tint = pack.IsOver && !pack.IsOwned ? Colour.Haze : SKColors.White;
        string hero = CharacterNameLocalizer.GetCharacterNameLocalized(pack.HeroId);
        _name.Text = Texts.Compose($"<size=90%>{Tinted.Text(hero, Colour.Lamp)}</size>\n{ItemTexts.SkinName(pack.SkinId)}");

        var bonus = pack.Record.rewardItems.FindLast(static item => item.itemType == ItemType.Currency);
        _bonus.On = bonus.amount > 0 && !pack.IsOwned;
        if (_bonus.On) _bonus.Init(bonus);

        (_status.On, _status.Text) = (!pack.IsOnSale, Texts.General(pack.IsOwned ? "skin_bought" : "limited_skin_not_available"));
        if (pack.IsOnSale) _price.Init(pack.Cost!.Value);
        else _price.OnHide();

        _countdown.StopTime();
        _countdown.On = pack.SecondsLeft != null && !pack.IsOwned;
        if (pack.IsOver) _countdown.Text = Texts.General("limited_event_has_ended");
        else if (_countdown.On) _countdown.StartTime(0, (float)pack.SecondsLeft!, "", () => Setup(pack));
    }

    /// <summary>Loads only one figure per frame, because loading a whole page at once would be noticeable.</summary>
    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_waitingSkin == 0 || !_reading.IsCompleted || frameOfLastLoad == Clock.Frame) return;
        _figure.SetupGraphic(_waitingSkin);
        (_waitingSkin, frameOfLastLoad) = (0, Clock.Frame);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _countdown.StopTime();
    }
}
