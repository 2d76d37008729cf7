using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>
/// A branch that appears complete. When it is switched on, it only becomes visible once its pictures are painted, or after a moment. Frames go on meanwhile.
/// </summary>
public abstract class WholeNode : Node
{
    /// <summary>Seconds after which it appears although something is still being painted.</summary>
    const double LongestDelay = .12;

    int _shown, _begun;
    double _since;

    /// <summary>What it replaces. It stays visible until then, although it is switched off.</summary>
    public Node? Former { get; set; }

    internal override void DrawInside(SKCanvas canvas, float alpha)
    {
        if (Artworks.IsPreparing)
        {
            base.DrawInside(canvas, alpha);
            return;
        }
        bool isFirst = _begun != Activation;
        if (isFirst) (_begun, _since) = (Activation, Clock.RealTime);
        bool isDue = _shown == Activation || Math.Abs(Clock.RealTime - _since) >= LongestDelay;
        if (isDue || Artworks.MayBeMissing || !Artworks.LeavesOut || canvas.Context != null) base.DrawInside(canvas, alpha);
        // The frame that has opened it is often late already.
        else if (isFirst && Stage.IsLate || !Artworks.DrawIfWhole(canvas, sheet => base.DrawInside(sheet, alpha)))
        {
            Artworks.ReportLate();
            if (Former is not { Alive: true } former) return;
            // Nothing is worth waiting for that is about to disappear.
            Artworks.MayBeMissing = true;
            former.DrawInside(canvas, alpha * former.Alpha);
            Artworks.MayBeMissing = false;
            return;
        }
        (_shown, Former) = (Activation, null);
    }
}
