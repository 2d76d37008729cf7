using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Shows a place, and fades it in once it is painted.</summary>
public class BackdropView : Node
{
    const float FadeSeconds = .25f;

    /// <summary>The picture is stretched while the window is being resized. It is painted again when the size has been stable for this long.</summary>
    const float CalmSeconds = .2f;

    /// <summary>How far a sheet drifts, and the seconds until it is back.</summary>
    const float DriftWay = 6, DriftSeconds = 5;

    readonly SKPaint _paint = new();
    Backdrop? _backdrop;
    Vector2 _paintedSize;
    float _shown, _calm, _drift;

    public BackdropView() => Fill = true;

    public Backdrop? Backdrop
    {
        get => _backdrop;
        set
        {
            if (_backdrop == value) return;
            (_backdrop, _shown) = (value, 0);
            LookChanged();
        }
    }

    /// <summary>Painted into the place with its middle at the lamp, which saves drawing it over the place in each frame.</summary>
    public Artwork? Light { get; init; }

    /// <summary>Size of the things in the picture.</summary>
    public float Unit { get; set => SetLook(ref field, value); } = 1;

    /// <summary>How far the camera has moved sideways. Except at 0, near sheets move more than far ones.</summary>
    public float Aside { get; set => SetLook(ref field, value); }

    /// <summary>How far the picture continues beyond its edges, as its own mirror image. It hides the edges of a stage that shakes.</summary>
    public float Overhang { get; set => SetLook(ref field, value); }

    /// <summary>Whether the water, or another sheet, moves a little all the time.</summary>
    public bool Drifts { get; init; }

    /// <summary>The place is painted and has begun to appear.</summary>
    public bool IsShown => _shown > 0;

    protected override void OnUpdate()
    {
        if (_backdrop == null) return;
        if (_paintedSize != Size) FollowSize(_backdrop);
        if (Drifts && Ambience.IsMoving) Drift();
        if (_shown >= 1 || !_backdrop.IsReady(_paintedSize, Unit, Light)) return;
        _shown = Math.Min(1, _shown + Clock.RealDelta / FadeSeconds);
        LookChanged();
    }

    protected override void OnSizeChanged() => _calm = 0;

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (_backdrop == null || size.X <= 0 || size.Y <= 0) return;
        var painted = Artworks.OnDemand || _paintedSize == Vector2.Zero ? size : _paintedSize;
        float alpha = DrawnAlpha * (Artworks.OnDemand ? 1 : _shown);
        canvas.Save();
        canvas.Scale(size.X / painted.X, size.Y / painted.Y);
        if (Aside != 0 && alpha >= 1 && _backdrop.IsReadyAside(painted)) _backdrop.DrawAside(canvas, painted, Aside);
        else
        {
            _paint.Color = SKColors.White.Fade(alpha);
            if (Overhang > 0) DrawOverhang(canvas, _backdrop, painted);
            _backdrop.Draw(canvas, painted, Unit, _paint, Light);
            if (Drifts && alpha >= 1) _backdrop.DrawDrift(canvas, painted, Unit, _drift, Light);
        }
        canvas.Restore();
    }

    /// <summary>By whole pixels, because the picture is only sharp there. Nothing is painted again in between.</summary>
    void Drift()
    {
        float way = DriftWay * (.5f - .5f * MathF.Cos((float)(Clock.Time / DriftSeconds % 1) * MathF.Tau));
        SetLook(ref _drift, MathF.Round(way * Artworks.PixelsPerUnit) / Artworks.PixelsPerUnit);
    }

    /// <summary>Draws only the strips that are in the window.</summary>
    void DrawOverhang(SKCanvas canvas, Backdrop backdrop, Vector2 size)
    {
        var seen = canvas.LocalClipBounds;
        for (int x = -1; x <= 1; x++)
        {
            for (int y = -1; y <= 1; y++)
            {
                if (x == 0 && y == 0) continue;
                var strip = SKRect.Create(x < 0 ? -Overhang : x * size.X, y < 0 ? -Overhang : y * size.Y, x == 0 ? size.X : Overhang,
                    y == 0 ? size.Y : Overhang);
                if (!strip.IntersectsWith(seen)) continue;
                canvas.Save();
                canvas.ClipRect(strip);
                canvas.Scale(x == 0 ? 1 : -1, y == 0 ? 1 : -1, x > 0 ? size.X : 0, y > 0 ? size.Y : 0);
                backdrop.Draw(canvas, size, Unit, _paint, Light);
                canvas.Restore();
            }
        }
    }

    void FollowSize(Backdrop backdrop)
    {
        _calm += Clock.RealDelta;
        bool isPainted = _calm >= CalmSeconds && backdrop.IsReady(Size, Unit, Light) && (Aside == 0 || backdrop.IsReadyAside(Size));
        // Before anything is seen there is nothing to stretch.
        if (isPainted || _shown <= 0) _paintedSize = Size;
    }
}
