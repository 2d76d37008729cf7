using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>One piece of leather, positioned on the puppet.</summary>
sealed class PuppetPart
{
    readonly Leather _leather;
    readonly SKPath _shape;
    readonly SKMatrix _place = SKMatrix.Identity;

    public PuppetPart(PuppetFile.PartFile file, Dictionary<string, SKColor> dyes)
    {
        if (!file.HasShape) throw new FormatException("a part needs a cut or a rib");
        _leather = new(Dye(file.Dye ?? "cloth"), file.Edge ?? default, file.Texture ?? default, LeatherMark.Read(file.Marks, Dye));
        _shape = Union([.. Read(file.Cut, ShapeText.Cut), .. Read(file.Rib, ShapeText.Rib)]);
        if (file.At is { } at) _place = Place(ShapeText.Numbers(at, 3));

        SKColor Dye(string name) =>
            dyes.TryGetValue(name, out var dye) || Colours.TryParse(name, out dye) ? dye : throw new FormatException($"there is no dye {name}");
    }

    public SKPath Outline => _shape.Moved(_place);

    public void Paint(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Concat(_place);
        _leather.Paint(canvas, _shape);
        canvas.Restore();
    }

    static IEnumerable<SKPath> Read(string? text, Func<string, SKPath> read) => text?.Split('|').Select(read) ?? [];

    static SKPath Union(SKPath[] shapes) => shapes.Length == 1 ? shapes[0] : Outlines.Melt(shapes);

    static SKMatrix Place(float[] at) => SKMatrix.CreateScale(at[2], at.Length > 3 ? at[3] : at[2])
        .PostConcat(SKMatrix.CreateRotationDegrees(at.Length > 4 ? at[4] : 0))
        .PostConcat(SKMatrix.CreateTranslation(at[0], at[1]));
}

/// <summary>Neighbouring parts on one bone: they move as one, so they are painted as one.</summary>
sealed class PuppetPiece
{
    readonly PuppetPart[] _parts;

    public PuppetPiece(Puppet puppet, int number, int bone, PuppetPart[] parts)
    {
        _parts = parts;
        Bone = bone;
        Outline = Outlines.Join(parts.Select(part => part.Outline));
        Ink = new PuppetInk(puppet, number);
        Body = new PuppetBody(puppet, number);
        // Room for the ink line. Computed here, because paths calculate their bounds on first use, and painting happens on other threads.
        Box = SKRect.Inflate(Outline.Bounds, 9, 9);
        using var ink = Brush.Line(Lamplight.Ink, PuppetInk.Width);
        ink.Style = SKPaintStyle.StrokeAndFill;
        InkOutline = ink.GetFillPath(Outline)!;
        InkOfFrames = new(InkOutline);
    }

    public int Bone { get; }

    public SKPath Outline { get; }

    /// <summary>What <see cref="Ink"/> fills.</summary>
    public SKPath InkOutline { get; }

    /// <summary>For frames that fill the ink instead of copying its picture.</summary>
    public TracedOutline InkOfFrames { get; }

    public SKRect Box { get; }

    public Artwork Ink { get; }

    public Artwork Body { get; }

    public void Paint(SKCanvas canvas)
    {
        foreach (var part in _parts) part.Paint(canvas);
    }
}

/// <summary>The dark line around a piece. All of them lie behind all pieces, so that the puppet has one outline.</summary>
sealed record PuppetInk(Puppet Puppet, int Piece) : Artwork
{
    public const float Width = 11;

    public override SKRect Bounds => Puppet.Pieces[Piece].Box;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas) => canvas.FillPath(Puppet.Pieces[Piece].InkOutline, Lamplight.Ink);
}

sealed record PuppetBody(Puppet Puppet, int Piece) : Artwork
{
    public override SKRect Bounds => Puppet.Pieces[Piece].Box;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas) => Puppet.Pieces[Piece].Paint(canvas);
}

/// <summary>The lamp's glow around the puppet, strongest at the head because the lamp is high.</summary>
sealed record PuppetHalo(Puppet Puppet) : Artwork
{
    public const float Reach = 54;

    const float Strength = .35f;

    public override SKRect Bounds
    {
        get
        {
            using var outline = Puppet.Silhouette();
            return SKRect.Inflate(outline.Bounds, Reach, Reach);
        }
    }

    protected internal override float Detail => .25f;

    protected override bool MayComeLate => true;

    public override void Paint(SKCanvas canvas)
    {
        using var outline = Puppet.Silhouette();
        Paint(canvas, outline);
    }

    public static void Paint(SKCanvas canvas, SKPath outline)
    {
        using var light = Brush.Down(-260, -70, Lamplight.Glow.Fade(Strength), Lamplight.Glow.Fade(Strength * .3f));
        using var paint = Brush.Line(light, 26);
        paint.Style = SKPaintStyle.StrokeAndFill;
        canvas.DrawSoft(outline, paint, 14);
    }
}
