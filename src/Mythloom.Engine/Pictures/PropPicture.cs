using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A thing or a piece of scenery that is drawn like a puppet, standing in a square. On a stage, a <see cref="Figure"/> can show the same puppet, so that it
/// moves.
/// </summary>
/// <param name="Figure">Name of the puppet. It is only read when needed, because the thread that paints can do that.</param>
public sealed record PropPicture(string Figure) : Artwork
{
    const float Side = 128, Light = 28;

    static readonly SKColor Backing = new(0xFF5F7FC8);

    public override SKRect Bounds => SKRect.Inflate(Box, Light, Light);

    public override SKRect Box => new(-Side / 2, -Side / 2, Side / 2, Side / 2);

    public Puppet? Puppet => Puppets.Find(Figure);

    /// <summary>The part that tells what it is, before a light: for pictures so small that the whole would not be recognised.</summary>
    public Artwork CloseUp => new PuppetPicture(Figure, Backing, FaceOnly: true);

    public override void Paint(SKCanvas canvas)
    {
        if (Puppet is not { } puppet) return;
        var pose = puppet.NewPose();
        var drawn = puppet.Bounds(pose);
        float scale = Side / Math.Max(drawn.Width, drawn.Height);
        canvas.Translate(0, drawn.Height * scale / 2);
        // Whoever stands on the right side of a stage looks to the left.
        canvas.Scale(-scale, scale);
        canvas.Translate(-drawn.MidX, -drawn.Bottom);
        puppet.Paint(canvas, pose);
    }
}
