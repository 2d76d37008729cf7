/*
 * One of the two rewards, with a large picture and a button that both run the same claim callback.
 * Write sets the texts and Show switches between open and taken; the option keeps no state of its
 * own about the claim. The owner therefore has to call Show after every change of price or claim.
 */
using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Endless;

/// <summary>A reward at the end of a loop: picture, description, and the button that claims it.</summary>
sealed class EndLoopOption : Node
{
    public static readonly Vector2 FullSize = new(640, 740);

    const float TakenAlpha = .35f, TakenScale = .8f;

    readonly Button _picture;
    readonly Panel _plate = new("") { Anchor = Anchor.Bottom, Size = new(600, 236) };
    readonly Label _about = new(Theme.Type.Body with { Size = 25 })
    {
        Anchor = Anchor.Top, Place = new(0, -42), Size = new(540, 82), Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 25),
    };
    readonly PriceButton _take;
    readonly Seal _taken = new(38, SealKind.Done) { Anchor = Anchor.Bottom, Place = new(0, 28) };

    public EndLoopOption(Node picture, Action chosen, string name)
    {
        Size = FullSize;
        // Lets the pointer through to the button around the picture, which handles the click,
        // sounds and motion.
        picture.Blocks = false;
        _picture = new() { Anchor = Anchor.Top, Size = picture.Size, Clicked = chosen, ClickSound = "press", HoverSound = "hover" };
        _picture.Motion = new AdvanceButtonMotion(picture) { scaleAmount = 1.03f };
        _take = new("", height: 76) { Name = name, Anchor = Anchor.Bottom, Place = new(0, 28), Width = 380, Clicked = chosen };
        Add(_picture.With(picture), _plate.With(_about, _take, _taken));
    }

    public void Write(string title, string about) => (_plate.Title, _about.Text) = (title, about);

    public void Show(bool isOpen, int price)
    {
        // The button and the seal stand in the same place, so exactly one of them may be on.
        _take.On = isOpen;
        _taken.On = !isOpen;
        // A taken reward must not be claimed through its picture either, since that has the same
        // callback as the button.
        _picture.Blocks = isOpen;
        _take.Caption.Text = Texts.Adventure(price > 0 ? "endloop_take_too" : "endloop_take");
        _take.Dye = price > 0 ? Colour.Button : Colour.Deed;
        _take.Price.Init(price > 0 ? Item.Currency(CurrencyType.PhoenixFeather, price) : Item.Free, InventoryAddess.General);
        // Ends a fade or scaling that still runs, so that two quick calls do not pull the picture
        // towards different targets.
        Tweens.Kill(_picture);
        _picture.TweenAlpha(isOpen ? 1 : TakenAlpha, Timing.Panel.Seconds);
        _picture.TweenScale(isOpen ? 1 : TakenScale, Timing.Panel.Seconds);
    }
}
