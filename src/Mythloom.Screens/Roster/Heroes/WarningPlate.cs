using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Heroes;

/// <summary>Shows on a red background why a hero is unsuitable. Hidden without a text.</summary>
sealed class WarningPlate : Node
{
    readonly Label _text;

    public WarningPlate()
    {
        (Size, On) = (new(580, 60), false);
        Add(new Surface(static size => new WarningFace(size)));
        Add(new Icon(MaterialIconKind.AlertCircle, 34, Colour.Bad.Hot) { Anchor = Anchor.Left, Place = new(Space.Large, 0) });
        Add(_text = new Label(Theme.Type.Body)
        {
            Anchor = Anchor.Left, Place = new(64, 0), Size = new(500, 56), Align = Anchor.Left, AutoSize = (Theme.Type.Smallest, 22),
        });
    }

    public string Text { get => _text.Text; set => (_text.Text, On) = (value, value.Length > 0); }

    sealed record WarningFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var plate = Outlines.Plate(Box, CornerRadius.Button);
            canvas.DrawShadow(plate, 12, 4);
            canvas.FillPath(plate, Colour.Alarm.Mix(Colour.Ink, .62f));
            canvas.StrokePath(plate, Colour.Bad, 2);
        }
    }
}
