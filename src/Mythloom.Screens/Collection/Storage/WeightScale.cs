/*
 * Draws a balance whose left pan holds a fixed weight and whose right pan holds the supplies.
 * SetWeightText writes the numbers and animates Tilt, whose setter turns the beam and moves both
 * pans with its ends. The pans are not children of the beam, so they stay upright while it turns.
 */
using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Storage;

/// <summary>A pair of scales that compares the weight of the supplies with what the hero can carry, with both numbers below.</summary>
sealed class WeightScale : Node
{
    const float Arm = 128, BeamHeight = 96, MostTilt = 13;

    static readonly SKColor Accepted = new(0xFFAEC76C), TooHeavy = new(0xFFE16D63), Limit = new(0xFFE6DDB3);

    readonly Node _beam = new() { Size = new(2 * Arm + 20, 16), Place = new(0, BeamHeight) };
    readonly Node _counterweight = Pan(MaterialIconKind.Weight), _load = Pan(MaterialIconKind.Sack);
    readonly Label txtweight = new(Theme.Type.Number(40)) { Name = "Weight", Anchor = Anchor.Bottom, Wraps = false };

    public WeightScale()
    {
        (Size, Blocks) = (new(380, 240), false);
        Add(new Node { Size = new(110, 176), Place = new(0, 26) }.With(Brass("55,0! 63,20 59,140 100,164 108,176! 2,176! 10,164 51,140 47,20")));
        Add(_counterweight, _load, _beam.With(Brass("0,8! 70,3 138,0 206,3 276,8! 206,13 138,16 70,13")), txtweight);
        // Runs the setter once, which gives the pans their first places.
        Tilt = 0;
    }

    float Tilt
    {
        get;
        set
        {
            (field, _beam.Angle) = (value, value);
            // Finds the ends of the turned beam. At 13 degrees the load is at about (125, 125) and
            // the counterweight at (-125, 67), so a positive tilt lifts the supplies.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(value));
            (_counterweight.Place, _load.Place) = (new(-Arm * cos, BeamHeight - Arm * sin), new(Arm * cos, BeamHeight + Arm * sin));
        }
    }

    /// <summary>A text like "7/10" whose first number is coloured by whether the weight is allowed.</summary>
    public static string Text(int current, int maximum) => Tinted.Text(current, current > maximum ? TooHeavy : Accepted) + Tinted.Text($"/{maximum}", Limit);

    public void SetWeightText(int current, int maximum)
    {
        txtweight.Text = Text(current, maximum);
        if (current > maximum) txtweight.Pop();
        // Stops the tween of an earlier call, so that two do not move the beam at once. The new
        // one starts from the present angle.
        Tweens.Kill(this);
        // The beam shows the free capacity: 0/10 gives 13 degrees, 7/10 gives 3.9 and 10/10 is
        // level. Any excess gives the full -13, however small it is. Math.Max avoids a division by
        // zero if the maximum is 0.
        float tilt = current > maximum ? -MostTilt : MostTilt * (1 - (float)current / Math.Max(1, maximum));
        Tweens.To(this, static scale => scale.Tilt, static (scale, to) => scale.Tilt = to, tilt, Timing.RiseNumber.Seconds).Ease(Eases.OutBack).OnRealTime();
    }

    /// <summary>
    /// The pivot at the top makes a pan hang from the end of the beam.
    /// </summary>
    static Node Pan(MaterialIconKind sign) => new Node { Size = new(104, 104), Pivot = Anchor.Top }.With(
        new Icon(sign, 50, Colour.Lamp) { Place = new(0, -8) },
        Brass("52,0! 102,80! 98,80! 52,6! 6,80! 2,80!"), Brass("0,80! 104,80! 84,98 52,104 20,98"));

    static Surface Brass(string outline) => new(size => new BrassFace(size, outline));

    sealed record BrassFace(Vector2 Size, string Outline) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var piece = ShapeText.Cut(Outline);
            // Stroked before the fill, which covers the inner half of the line and leaves a thin
            // outline outside.
            canvas.StrokePath(piece, Colour.Ink, 4);
            canvas.FillPath(piece, Brush.Down(piece.Bounds, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
        }
    }
}
