using System.Numerics;
using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Goods;

/// <summary>A service that the merchant offers once per visit, with its price. It is dark after use, and when it is not offered.</summary>
sealed class ServiceShopUIContainer : Button
{
    const float TextLeft = 166;

    readonly string _title, _description;
    readonly Surface _face, _medal;
    readonly Icon _sign;
    readonly SKColor _dye;
    readonly Label _heading = new(Theme.Type.Heading) { Anchor = Anchor.TopLeft, Place = new(TextLeft, -16), Wraps = false };
    readonly Label _words = new(Theme.Type.Body with { Size = 24 })
    {
        Anchor = Anchor.TopLeft, Place = new(TextLeft, -62), Size = new(376, 60), Align = Anchor.TopLeft, AutoSize = (18, 24),
    };
    readonly PriceTagUI _price = new() { Anchor = Anchor.BottomLeft, Place = new(TextLeft - 8, 12) };

    /// <param name="title">Key of a general text, like the description.</param>
    public ServiceShopUIContainer(string title, string description, MaterialIconKind sign, SKColor dye)
    {
        _title = title;
        _description = description;
        _dye = dye;
        Size = new(564, 210);
        ClickSound = "press";
        HoverSound = "hover";
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body) { scaleAmount = 1.02f };
        var medal = new Node { Anchor = Anchor.Left, Place = new(28, 0), Size = new(116) };
        medal.Add(_medal = new Surface(Medal), _sign = new Icon(sign, 68, Colour.Text));
        body.Add(_face = new Surface(Face), medal, _heading, _words, _price);
    }

    /// <param name="lack">Key of a general text that says why the service is not offered; null if it is, or was until it was used.</param>
    public void Init(bool isUsed, int price, bool isFree, string? lack = null)
    {
        bool isOffered = !isUsed && lack is null;
        Interactable = isOffered;
        (_heading.Text, _heading.Style) = (Texts.General(_title), isOffered ? Theme.Type.Heading : Theme.Type.Carved(34, Colour.Muted));
        (_words.Text, _words.Colour) = (Texts.General(lack ?? (isUsed ? "service_used" : _description)), isOffered ? null : Colour.Muted);
        _sign.Colour = isOffered ? Colour.Text : Colour.Haze;
        if (isUsed) _price.OnHide();
        else _price.Init((int)CurrencyType.Coin, price, isFree);
        OnStateChanged(State);
    }

    /// <summary>Keeps its normal look while the whole shop is disabled during the entry animation.</summary>
    ControlState Look => !Interactable ? ControlState.Disabled : State == ControlState.Disabled ? ControlState.Normal : State;

    protected override void OnStateChanged(ControlState state)
    {
        _face.Show(Face);
        _medal.Show(Medal);
    }

    ButtonFace Face(Vector2 size) => new(size, false, Look, Colour.Button);

    MedallionFace Medal(Vector2 size) => new(size, _dye, Look, Metals.Gold);
}
