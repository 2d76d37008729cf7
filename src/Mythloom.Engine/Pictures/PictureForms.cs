using System.Collections.Concurrent;
using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>What a picture shows: an icon's name, or shapes as authors write them.</summary>
readonly record struct PictureShape(string Text)
{
    /// <summary>By their text. They are kept, because merging the shapes takes up to some milliseconds, and each turn of a battle paints cards.</summary>
    static readonly ConcurrentDictionary<string, SKPath> Drawn = [];

    public MaterialIconKind? Icon => Icons.TryFind(Text, out var icon) ? icon : null;

    /// <summary>The outline around 0,0; icons get this size.</summary>
    public SKPath Outline(float size) => Icon is { } icon ? Icons.Outline(icon, 0, 0, size) : Scaled(size / SquarePicture.Side);

    SKPath Scaled(float scale) => Drawn.GetOrAdd(Text, Merge).Moved(SKMatrix.CreateScale(scale, scale));

    static SKPath Merge(string text)
    {
        var merged = Outlines.Melt([.. ShapeText.ReadAll(text)]);
        // A path measures itself when it is first asked, which only one thread may do.
        _ = merged.Bounds;
        return merged;
    }
}

/// <summary>Pictures that fill a square around 0,0.</summary>
abstract record SquarePicture : Artwork
{
    public const float Side = 128;

    static readonly SKRect Square = new(-Side / 2, -Side / 2, Side / 2, Side / 2);

    public override SKRect Bounds => SKRect.Inflate(Square, Light, Light);

    public override SKRect Box => Square;

    /// <summary>How far the glow extends beyond the square.</summary>
    protected virtual float Light => 0;
}

/// <summary>An emblem of dyed leather.</summary>
sealed record LeatherPicture(PictureShape Shape, SKColor Dye) : SquarePicture
{
    protected override float Light => 20;

    public override void Paint(SKCanvas canvas)
    {
        using var shape = Shape.Outline(Side);
        canvas.DrawShadow(shape, 9, 6, .5f);
        new Leather(Dye).Paint(canvas, shape, 3);
    }
}

/// <summary>Several emblems over each other, from back to front. They may reach a little beyond the square.</summary>
sealed record ScenePicture(LeatherPicture[] Pieces) : SquarePicture
{
    protected override float Light => 44;

    public override void Paint(SKCanvas canvas)
    {
        foreach (var piece in Pieces) piece.Paint(canvas);
    }
}

sealed record FlatPicture(PictureShape Shape, SKColor Colour) : SquarePicture
{
    public override void Paint(SKCanvas canvas)
    {
        using var shape = Shape.Outline(Side);
        canvas.FillPath(shape, Colour);
    }
}

/// <summary>A glowing sign, as used for money.</summary>
sealed record LitPicture(PictureShape Shape, SKColor Colour) : SquarePicture
{
    protected override float Light => 56;

    public override void Paint(SKCanvas canvas)
    {
        using var shape = Shape.Outline(Side);
        canvas.DrawGlow(shape, Colour, 40, .6f);
        canvas.FillPath(shape, Brush.Ball(-8, -18, Side * .7f, Colour.Hot, Colour));
    }
}

/// <summary>A white sign on a round button.</summary>
sealed record MedalPicture(PictureShape Shape, SKColor Colour, SKColor[] Metal) : SquarePicture
{
    protected override float Light => 30;

    public override void Paint(SKCanvas canvas)
    {
        const float radius = Side / 2 - 4;
        using var disc = Outlines.Circle(0, 0, radius);
        canvas.DrawShadow(disc, 16, 6, .65f);
        canvas.FillPath(disc, Brush.Ball(0, -radius * .3f, radius * 1.5f, Colour.Hot, Colour, Colour.Deep));
        canvas.DrawLinen(disc, .25f);
        canvas.DrawMetal(disc, Metal, radius * .085f);
        using var sign = Shape.Outline(radius * 1.18f);
        using var shadow = sign.Moved(0, 4);
        canvas.FillPath(shadow, Lamplight.Ink.Fade(.5f));
        canvas.FillPath(sign, SKColors.White);
    }
}

/// <summary>The badge of an effect on a unit: round if it helps, a square on its corner if it harms.</summary>
sealed record BadgePicture(PictureShape Shape, SKColor Colour, bool Helps) : SquarePicture
{
    protected override float Light => 32;

    public override void Paint(SKCanvas canvas)
    {
        const float radius = Side * .42f;
        using var badge = Helps ? Outlines.Circle(0, 0, radius) : Outlines.Star(0, 0, radius * 1.2f, 4);
        canvas.DrawShadow(badge, 18, 6, .7f);
        canvas.FillPath(badge, Brush.Ball(0, -12, radius * 1.5f, Colour.Hot.Mix(Colour, .4f), Colour, Colour.Deep));
        canvas.StrokePath(badge, Lamplight.Ink, 10);
        canvas.StrokePath(badge, Helps ? Metals.Gold[0] : new SKColor(0xFFFF9A8A), 5);
        using var sign = Shape.Outline(radius * 1.25f);
        using var shadow = sign.Moved(0, 4);
        canvas.FillPath(shadow, Lamplight.Ink.Fade(.5f));
        canvas.FillPath(sign, SKColors.White);
    }
}

/// <summary>A gem in its brass ring.</summary>
sealed record BeadPicture(PictureShape Shape, SKColor Colour) : SquarePicture
{
    protected override float Light => 24;

    public override void Paint(SKCanvas canvas)
    {
        const float radius = Side * .38f;
        using var ring = Outlines.Circle(0, 0, Side * .46f);
        canvas.FillPath(ring, Lamplight.Ink);
        canvas.DrawMetal(ring, Metals.Gold, 8);
        using var stone = Outlines.Star(0, 0, radius, 8, turn: 22.5f);
        canvas.DrawGlow(stone, Colour, 26, .9f);
        canvas.FillPath(stone, Brush.Ball(-radius * .2f, -radius * .3f, radius * 1.3f, Lamplight.Glow, Colour.Hot, Colour, Colour.Deep));
        using var sign = Shape.Outline(radius * 1.2f);
        canvas.FillPath(sign, SKColors.White);
    }
}

/// <summary>A closed book, a little turned, with a sign in its lit window.</summary>
sealed record BookPicture(PictureShape Shape, SKColor Dye) : SquarePicture
{
    protected override float Light => 20;

    public override void Paint(SKCanvas canvas)
    {
        const float width = 50, height = 62, line = 3.6f;
        canvas.RotateDegrees(-7);
        using var back = Outlines.Rounded(new(-width, -height, width, height), 6);
        canvas.DrawShadow(back, 10, 6);
        canvas.FillPath(back, Dye.Deep);
        canvas.StrokePath(back, Lamplight.Ink, line);
        using var pages = Outlines.Box(new(-width + 7, height - 17, width - 7, height - 6));
        canvas.FillPath(pages, Lamplight.Glow);
        using var front = Outlines.Rounded(new(-width, -height, width, height - 16), 6);
        canvas.FillPath(front, Brush.Ball(15, -25, 102, Dye.Hot, Dye, Dye.Deep));
        canvas.StrokePath(front, Lamplight.Ink, line);
        using (var spine = Brush.Line(Lamplight.Ink.Fade(.55f), 3)) canvas.DrawLine(-width + 15, -height + 2, -width + 15, height - 18, spine);
        using var window = Outlines.Circle(7, -9, 32);
        canvas.FillPath(window, Brush.Ball(7, -15, 44, SKColors.White, Lamplight.Lamp));
        canvas.StrokePath(window, Lamplight.Ink, 3);
        using var sign = Shape.Outline(49);
        using var placed = sign.Moved(7, -9);
        canvas.FillPath(placed, Lamplight.Ink);
    }
}

/// <summary>A puppet in front of a light or a place: its head in a square, or all of it in an upright picture. The caller adds a frame.</summary>
sealed record PuppetPicture(string Figure, SKColor Colour, bool FaceOnly) : Artwork
{
    /// <summary>Height of a place on the stage, of which the picture shows a part.</summary>
    const float StageHeight = 720;

    /// <summary>A name like <see cref="Figure"/>: both are read by the thread that paints, and the picture keeps neither in memory.</summary>
    public string? Place { get; init; }

    public override SKRect Bounds => FaceOnly ? new(-64, -64, 64, 64) : new(-150, -212, 150, 212);

    public override void Paint(SKCanvas canvas)
    {
        canvas.ClipRect(Bounds);
        using (var all = Outlines.Box(Bounds)) canvas.FillPath(all, Brush.Ball(0, 0, Bounds.Height * .55f, Lamplight.Glow, Colour.Hot, Colour));
        if (Place != null && Backdrops.Find(Place) is { } place) PaintPlace(canvas, place);
        if (Puppets.Find(Figure) is not { } puppet) return;
        var pose = puppet.NewPose();
        if (FaceOnly)
        {
            float scale = Bounds.Width / 2 / puppet.FaceRadius;
            canvas.Scale(scale / puppet.Scale);
            canvas.Translate(-puppet.Face.X * puppet.Scale, (puppet.Lift - puppet.Face.Y) * puppet.Scale);
        }
        else
        {
            var drawn = puppet.Bounds(pose);
            float scale = Math.Min(Bounds.Width * .94f / drawn.Width, Bounds.Height * .9f / drawn.Height);
            // Without a ground to stand on, a wide figure is nearer to the middle.
            float above = Place == null ? Bounds.Height * .9f - drawn.Height * scale : 0;
            canvas.Translate(0, Bounds.Bottom - Bounds.Height * .04f - above * .4f);
            canvas.Scale(scale);
            canvas.Translate(-drawn.MidX, -drawn.Bottom);
        }
        puppet.Paint(canvas, pose);
    }

    void PaintPlace(SKCanvas canvas, Backdrop place)
    {
        int saved = canvas.Save();
        float scale = Bounds.Height / StageHeight;
        canvas.Scale(scale);
        var stage = new Vector2(Bounds.Width / scale, StageHeight);
        canvas.Translate(-stage.X / 2, -stage.Y / 2);
        new BackdropArtwork(place, stage, 1, BackdropArtwork.AllSheets).Paint(canvas);
        canvas.RestoreToCount(saved);
    }
}
