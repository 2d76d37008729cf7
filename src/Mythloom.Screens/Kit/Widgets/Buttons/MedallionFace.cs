using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The background of a round button.</summary>
public sealed record MedallionFace(Vector2 Size, SKColor Dye, ControlState State, SKColor[] Metal) : Ornament(Size)
{
    static readonly SKColor OffMiddle = new(0xFF43385A), OffRim = new(0xFF2A2140);

    /// <summary>Adds a slight glow, used for all colours except that of ordinary buttons.</summary>
    public bool Shines { get; init; }

    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        bool off = State == ControlState.Disabled;
        using var disc = Outlines.Circle(Middle.X, Middle.Y, radius);
        canvas.DrawShadow(disc, 14, 6, .65f);
        if (!off && (Shines || State == ControlState.Hovered)) canvas.DrawGlow(disc, Shines ? Dye : Colour.Lamp, 18);
        var dye = State switch { ControlState.Hovered => Dye.Nearer(.1f), ControlState.Pressed => Dye.Farther(.35f), _ => Dye };
        canvas.FillPath(disc, off
            ? Brush.Ball(Middle.X, Middle.Y, radius * 1.3f, OffMiddle, OffRim)
            : Brush.Ball(Middle.X, Middle.Y - radius * .3f, radius * 1.5f, dye.Hot, dye, dye.Deep));
        canvas.DrawLinen(disc, .25f);
        canvas.DrawMetal(disc, off ? Metals.Iron : Metal, Math.Max(2.4f, radius * .085f));
    }
}
