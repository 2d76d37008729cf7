using System.Numerics;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Shows a place, and fades it in when its paper is cut.</summary>
public class BackdropView : Node
{
    const float FadeSeconds = .25f;

    readonly SKPaint _paint = new();
    Backdrop? _backdrop;
    float _shown;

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

    /// <summary>Size of the things in the picture.</summary>
    public float Unit { get; set; } = 1;

    /// <summary>How far the camera has gone aside. Other than at 0, near sheets move more than far ones.</summary>
    public float Aside { get; set; }

    /// <summary>The place is painted and has begun to appear.</summary>
    public bool IsShown => _shown > 0;

    protected override void OnUpdate()
    {
        if (_shown >= 1 || _backdrop?.IsReady(Size, Unit) != true) return;
        _shown = Math.Min(1, _shown + Clock.RealDelta / FadeSeconds);
        LookChanged();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (_backdrop == null) return;
        float alpha = DrawnAlpha * (Artworks.OnDemand ? 1 : _shown);
        if (Aside != 0 && alpha >= 1 && _backdrop.IsReadyAside(size)) _backdrop.DrawAside(canvas, size, Aside);
        else
        {
            _paint.Color = SKColors.White.Fade(alpha);
            _backdrop.Draw(canvas, size, Unit, _paint);
        }
    }
}
