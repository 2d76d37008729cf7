using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// The idle motion as a few whole pictures. Without a graphics card, turning every piece takes ten times as long as copying one of these;
/// with one, the pieces are as fast and move more smoothly.
/// </summary>
sealed class PuppetFilm
{
    const int Pictures = 16;

    readonly PuppetStill[] _stills;

    public PuppetFilm(Puppet puppet, PuppetPose idle) => _stills = [.. Enumerable.Range(0, Pictures).Select(step => new PuppetStill(puppet, idle, step))];

    public void Prepare(float scale)
    {
        foreach (var still in _stills) still.Prepare(scale);
    }

    /// <summary>False if the pieces are the better choice, or the picture is not painted yet.</summary>
    public bool Draw(SKCanvas canvas, float share, SKPaint? light)
    {
        if (canvas.Context != null) return false;
        // Each is only seen once or twice in a breath, and needed again in the next.
        foreach (var still in _stills) still.Keep();
        return _stills[(int)MathF.Round(share * (Pictures - 1))].Draw(canvas, light);
    }

    sealed record PuppetStill(Puppet Puppet, PuppetPose Idle, int Step) : Artwork
    {
        public override SKRect Bounds => SKRect.Inflate(Puppet.Bounds(Pose()), PuppetHalo.Reach, PuppetHalo.Reach);

        protected override bool MayComeLate => true;

        protected internal override bool HasStandIn => true;

        public override void Paint(SKCanvas canvas) => Puppet.Paint(canvas, Pose());

        PuppetPose Pose()
        {
            var pose = Puppet.NewPose();
            pose.Add(Idle, Step / (Pictures - 1f));
            return pose;
        }
    }
}
