using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Hand;

/// <summary>A trail of light behind a moving node. It is added as a child and records the positions of its parent.</summary>
public class LightTrail : Node
{
    const int Length = 14;

    /// <summary>Distance in canvas units from the middle of the trail to its edge.</summary>
    const float Breadth = 15;

    /// <summary>Recorded positions in pixels, newest first.</summary>
    readonly Vector2[] _places = new Vector2[Length];

    readonly SKPaint _paint = new() { BlendMode = SKBlendMode.Plus, Color = SKColors.White };
    readonly List<Vector2> _smooth = [];
    int _count;

    /// <summary>When switched off, the trail fades out.</summary>
    public bool Shines { get; set; }

    /// <summary>Share of the full brightness.</summary>
    public float Light { get; set; } = 1;

    public void Clear()
    {
        _count = 0;
        Shines = false;
        Light = 1;
    }

    protected override void OnLateUpdate()
    {
        if (!Shines && _count == 0) return;
        Array.Copy(_places, 0, _places, 1, Length - 1);
        _places[0] = ScreenPlace;
        _count = Shines ? Math.Min(_count + 1, Length) : _count - 1;
        LookChanged();
    }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        // Compensates for the parent's scale, so that the trail keeps its width.
        float pixel = 1 / Vector2.Distance(ToScreen(Vector2.UnitX), ToScreen(Vector2.Zero));
        if (_count < 3 || !float.IsFinite(pixel)) return;
        CutCorners();
        int count = _smooth.Count;
        var left = new SKPoint[count * 2];
        var right = new SKPoint[count * 2];
        var colours = new SKColor[count * 2];
        for (int i = 0; i < count; i++)
        {
            float rest = 1 - (float)i / count;
            var along = _smooth[Math.Min(i + 1, count - 1)] - _smooth[Math.Max(i - 1, 0)];
            var aside = along == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(new(-along.Y, along.X)) * Breadth * Layers.CanvasScale * rest;
            left[i * 2] = right[i * 2] = Local(_smooth[i]);
            left[i * 2 + 1] = Local(_smooth[i] + aside);
            right[i * 2 + 1] = Local(_smooth[i] - aside);
            colours[i * 2] = Colour.Lamp.Mix(Colour.Ember, 1 - rest).Fade(.8f * rest * Light * DrawnAlpha);
            colours[i * 2 + 1] = colours[i * 2].WithAlpha(0);
        }
        canvas.DrawVertices(SKVertexMode.TriangleStrip, left, colours, _paint);
        canvas.DrawVertices(SKVertexMode.TriangleStrip, right, colours, _paint);

        SKPoint Local(Vector2 pixels)
        {
            var point = FromScreen(pixels);
            return new(point.X, -point.Y);
        }
    }

    /// <summary>Rounds the path of fast movements, of which only few positions are recorded.</summary>
    void CutCorners()
    {
        _smooth.Clear();
        _smooth.Add(_places[0]);
        for (int i = 1; i < _count; i++)
        {
            _smooth.Add(Vector2.Lerp(_places[i - 1], _places[i], .25f));
            _smooth.Add(Vector2.Lerp(_places[i - 1], _places[i], .75f));
        }
    }
}
