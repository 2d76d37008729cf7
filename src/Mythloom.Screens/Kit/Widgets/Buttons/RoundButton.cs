using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A round button with a white icon, for settings, skills and navigation.</summary>
public class RoundButton : Button
{
    readonly Surface _face;
    readonly Icon _icon;
    readonly SKColor? _dye;
    readonly SKColor[] _metal;

    public RoundButton(MaterialIconKind icon, float radius, SKColor? dye = null, SKColor[]? metal = null)
    {
        (_dye, _metal) = (dye, metal ?? Metals.Gold);
        Size = new(radius * 2);
        (ClickSound, HoverSound) = ("press", "hover");
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        body.Add(_face = new Surface(Face));
        body.Add(_icon = new Icon(icon, radius * 1.18f, SKColors.White) { Anchor = Anchor.Centre });
    }

    public MaterialIconKind Icon { get => _icon.Kind; set => _icon.Kind = value; }

    protected Icon Sign => _icon;

    /// <summary>Only the disc is clickable, not the corners around it.</summary>
    protected override bool IsHitAt(Vector2 pixels) => Vector2.Distance(FromScreen(pixels), (new Vector2(.5f) - Pivot) * Size) <= Width / 2;

    protected override void OnStateChanged(ControlState state)
    {
        _face.Show(Face);
        _icon.Colour = state == ControlState.Disabled ? Colour.Haze : SKColors.White;
    }

    MedallionFace Face(Vector2 size) => new(size, _dye ?? Colour.Button, State, _metal) { Shines = _dye != null };
}
