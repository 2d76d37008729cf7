using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// The idle motion as a few whole pictures. Without a graphics card, turning every piece takes ten times as long as copying one of these;
/// with one, the pieces are as fast and move more smoothly.
/// </summary>
sealed class PuppetFilm
{
    const int Pictures = 16;

    readonly PuppetPose _idle;
    readonly PuppetGlow _glow;
    readonly PuppetStill[] _stills;

    public PuppetFilm(Puppet puppet, PuppetPose idle)
    {
        _idle = idle;
        _glow = new(puppet);
        _stills = [.. Enumerable.Range(0, Pictures).Select(step => new PuppetStill(puppet, idle, step))];
    }

    public void Prepare(float scale)
    {
        _glow.Prepare(scale);
        foreach (var still in _stills) still.Prepare(scale);
    }

    /// <summary>False if the pieces are the better choice, or the picture is not painted yet.</summary>
    public bool Draw(SKCanvas canvas, float share, SKPaint? light)
    {
        if (canvas.Context != null) return false;
        // Each is only seen once or twice in a breath, and needed again in the next.
        foreach (var each in _stills) each.Keep();
        _glow.Keep();
        int step = (int)MathF.Round(share * (Pictures - 1));
        var matrix = canvas.TotalMatrix;
        var (glow, still) = (_glow.Find(matrix), _stills[step].Find(matrix));
        if (glow == null || still == null) return false;
        canvas.Save();
        canvas.Translate(_idle.X * step / (Pictures - 1), _idle.Y * step / (Pictures - 1));
        Artwork.Copy(canvas, glow, light);
        canvas.Restore();
        Artwork.Copy(canvas, still, light);
        return true;
    }

    sealed record PuppetStill(Puppet Puppet, PuppetPose Idle, int Step) : Artwork
    {
        public override SKRect Bounds => Puppet.Bounds(Pose());

        protected override bool MayComeLate => true;

        protected internal override bool HasStandIn => true;

        protected internal override bool IsSparse => true;

        public override void Paint(SKCanvas canvas) => Puppet.PaintBody(canvas, Pose());

        PuppetPose Pose()
        {
            var pose = Puppet.NewPose();
            pose.Add(Idle, Step / (Pictures - 1f));
            return pose;
        }
    }
}

/// <summary>
/// The light behind the puppet at rest, in full detail. All pictures of the film share it, which makes them a third smaller, and the pieces use it too.
/// </summary>
sealed record PuppetGlow(Puppet Puppet) : Artwork
{
    public override SKRect Bounds => SKRect.Inflate(Puppet.Bounds(Puppet.NewPose()), PuppetHalo.Reach * Puppet.Scale, PuppetHalo.Reach * Puppet.Scale);

    protected override bool MayComeLate => true;

    protected internal override bool HasStandIn => true;

    public override void Paint(SKCanvas canvas) => Puppet.PaintGlow(canvas, Puppet.NewPose());
}
