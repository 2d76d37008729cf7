using System.Runtime.InteropServices;
using SkiaSharp;

namespace Mythloom.Engine;

/// <summary>Makes its children burn away like paper, from holes with glowing edges, until nothing is left.</summary>
public sealed class Dissolve : Node
{
    const int Side = 256;

    /// <summary>The width of a hole's edge and of its glow, as shares of the whole range.</summary>
    const float Edge = .04f, GlowWidth = .13f;

    static readonly Lazy<SKImage> Grain = new(MakeGrain);

    static readonly byte[] SameColour = [.. Enumerable.Range(0, 256).Select(static shade => (byte)shade)];

    readonly SKPaint _paint = Brush.Fill(SKColors.White);

    /// <summary>0 is complete, 1 is gone.</summary>
    public float FadeAmount { get; set => SetLook(ref field, Math.Clamp(value, 0, 1)); }

    /// <summary>How far the children paint beyond the node's rectangle.</summary>
    public float Margin { get; init; }

    /// <summary>Creates the texture in advance, on any thread, so that the first effect does not have to wait for it.</summary>
    public static void Prepare() => _ = Grain.Value;

    private protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        if (FadeAmount >= 1) return;
        if (FadeAmount <= 0)
        {
            base.DrawChildren(canvas, alpha);
            return;
        }
        var area = new SKRect(-Margin, -Margin, Size.X + Margin, Size.Y + Margin);
        int saved = canvas.SaveLayer(area, null);
        base.DrawChildren(canvas, alpha);
        // Goes beyond the highest value of the texture, so that everything is gone at the end.
        float hole = FadeAmount * (1 + Edge) - Edge;
        Paint(canvas, area, Lamplight.Flame, SKBlendMode.SrcATop, grain => 1 - (grain - hole - Edge) / GlowWidth);
        Paint(canvas, area, SKColors.White, SKBlendMode.DstIn, grain => (grain - hole) / Edge);
        canvas.RestoreToCount(saved);
    }

    protected override void OnDestroyed() => _paint.Dispose();

    void Paint(SKCanvas canvas, SKRect area, SKColor colour, SKBlendMode mode, Func<float, float> strength)
    {
        byte[] table = new byte[256];
        for (int i = 0; i < table.Length; i++) table[i] = (byte)(255 * Math.Clamp(strength(i / 255f), 0, 1));
        using var grain = Grain.Value.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);
        using var filter = SKColorFilter.CreateTable(table, SameColour, SameColour, SameColour);
        _paint.Shader = grain;
        _paint.ColorFilter = filter;
        _paint.BlendMode = mode;
        _paint.Color = colour;
        canvas.DrawRect(area, _paint);
        (_paint.Shader, _paint.ColorFilter) = (null, null);
    }

    /// <summary>A texture of clouds in which every shade covers the same area, so that the paper burns at an even speed.</summary>
    static SKImage MakeGrain()
    {
        var random = new SeededRandom(5);
        float[] clouds = new float[Side * Side];
        for (int cells = 8, octave = 1; octave <= 4; octave++, cells *= 2)
        {
            float[] corners = [.. Enumerable.Range(0, cells * cells).Select(_ => random.NextSingle())];
            for (int i = 0; i < clouds.Length; i++)
            {
                float x = i % Side * cells / (float)Side, y = i / Side * cells / (float)Side;
                int left = (int)x, top = (int)y, right = (left + 1) % cells, bottom = (top + 1) % cells;
                float across = Smooth(x - left), down = Smooth(y - top);
                float upper = float.Lerp(corners[top * cells + left], corners[top * cells + right], across);
                float lower = float.Lerp(corners[bottom * cells + left], corners[bottom * cells + right], across);
                clouds[i] += float.Lerp(upper, lower, down) / (1 << octave);
            }
        }
        int[] order = [.. Enumerable.Range(0, clouds.Length)];
        Array.Sort(clouds, order);
        byte[] shades = new byte[clouds.Length];
        for (int rank = 0; rank < order.Length; rank++) shades[order[rank]] = (byte)(rank * 256L / order.Length);
        return SKImage.FromPixelCopy(new SKImageInfo(Side, Side, SKColorType.Alpha8), MemoryMarshal.AsBytes(shades.AsSpan()));

        static float Smooth(float way) => way * way * (3 - 2 * way);
    }
}
