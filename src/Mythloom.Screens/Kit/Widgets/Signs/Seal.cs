using System.Numerics;
using Material.Icons;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

public enum SealKind
{
    /// <summary>Not completed yet: an empty ring.</summary>
    Open,

    Done,

    Failed,

    /// <summary>Not available yet.</summary>
    Locked,
}

/// <summary>The state of a quest or a place. The states differ in shape and brightness, not only in colour.</summary>
public class Seal : Surface
{
    public Seal(float radius, SealKind kind = SealKind.Open) : base(size => new SealFace(size, kind))
    {
        Anchor = Anchor.Centre;
        Size = new(radius * 2);
        Blocks = false;
    }

    public SealKind Kind { set => Show(size => new SealFace(size, value)); }
}

sealed record SealFace(Vector2 Size, SealKind Kind) : Ornament(Size)
{
    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        bool isDone = Kind == SealKind.Done;
        using var seal = isDone ? Outlines.Star(Middle.X, Middle.Y, radius * 1.08f, 12, .88f) : Outlines.Circle(Middle.X, Middle.Y, radius);
        canvas.DrawShadow(seal, 8, 3, .6f);
        if (isDone) canvas.DrawGlow(seal, Colour.Good, 16, .7f);
        SKColor[] light = isDone ? [new(0xFFDFFFE2), Colour.Good, new(0xFF1F8A5C)] : Kind == SealKind.Open ? [Colour.Ink, Colour.Ink]
            : [Colour.Dusk, Colour.Night];
        canvas.FillPath(seal, Brush.Ball(Middle.X, Middle.Y - (isDone ? radius * .3f : 0), radius * 1.5f, light));
        canvas.DrawMetal(seal, isDone ? Metals.Gold : Kind == SealKind.Open ? Metals.Copper : Metals.Iron, Math.Max(2.4f, radius * .08f));
        (MaterialIconKind Icon, SKColor Colour)? sign = Kind switch
        {
            SealKind.Done => (MaterialIconKind.CheckBold, new(0xFF0C3834)),
            SealKind.Failed => (MaterialIconKind.CloseThick, Colour.Haze.Nearer(.25f)),
            SealKind.Locked => (MaterialIconKind.Lock, Colour.Lamp),
            _ => null,
        };
        if (sign is not { } shown) return;
        using var outline = Icons.Outline(shown.Icon, Middle.X, Middle.Y, radius * 1.15f);
        canvas.FillPath(outline, shown.Colour);
    }
}
