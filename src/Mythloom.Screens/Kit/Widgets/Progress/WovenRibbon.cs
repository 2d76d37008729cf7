/*
 * Draws the bar along the list's scroll axis from repeated tiles: cloth up to the completed
 * length, threads after it, and a shuttle where they meet. Draw works with x along the track and y
 * across it, and turns the canvas for a vertical list. It passes DrawTile the wanted range of each
 * artwork, which DrawTile cuts to the tile. The cloth and thread faces must match at their left
 * and right edges, as copies are laid end to end.
 */
using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>The bar of a <see cref="RewardTrack"/>: a ribbon for the completed part, loose threads beyond. Only visible tiles are drawn.</summary>
sealed class WovenRibbon(RecyclingList list) : Node
{
    const float Tile = 176, Breadth = 44;

    /// <summary>Tiles overlap by this much, otherwise gaps between them would be visible.</summary>
    const float Seam = 1;

    static readonly Artwork Cloth = new ClothFace(new(Tile, Breadth)), Threads = new ThreadsFace(new(Tile, Breadth)), Shuttle = new ShuttleFace(new(22, 84));

    readonly SKPaint _paint = new();

    public int Steps { get; set => SetLook(ref field, value); }
    public float StepLength { get; set => SetLook(ref field, value); }

    /// <summary>Length of the completed part in steps.</summary>
    public float Woven { get; set => SetLook(ref field, value); }

    /// <summary>Offset from the middle of the list, downwards or to the right.</summary>
    public float Aside { get; set => SetLook(ref field, value); }

    protected override void Draw(SKCanvas canvas, Vector2 size)
    {
        if (Steps == 0) return;
        _paint.Color = SKColors.White.Fade(DrawnAlpha);
        int saved = canvas.Save();
        if (list.Vertical) canvas.RotateDegrees(90);
        // After the turn, x runs down the screen and y to the left, so the distance from the left
        // edge becomes negative. Half the breadth leads from the ribbon's middle to its edge.
        canvas.Translate(0, (list.Vertical ? -(size.X / 2 + Aside) : size.Y / 2 + Aside) - Breadth / 2);
        float woven = Woven * StepLength, end = Math.Min(Steps * StepLength, list.Position + (list.Vertical ? list.Height : list.Width));
        // Starts at a multiple of the tile length, so the pattern stays in place while scrolling:
        // position 400 gives 352. A negative position gives 0.
        for (float x = MathF.Floor(Math.Max(0, list.Position) / Tile) * Tile; x < end; x += Tile)
        {
            // With woven at 500, the tile at 352 gets cloth up to 148 and threads from there. At
            // 528 the cloth would end at -28, so DrawTile skips it.
            DrawTile(canvas, Threads, x, woven - x, end - x);
            DrawTile(canvas, Cloth, x, -Seam, Math.Min(woven, end) - x);
        }
        canvas.Translate(woven - Shuttle.Box.MidX, Breadth / 2 - Shuttle.Box.MidY);
        if (Woven > 0 && Woven < Steps) Shuttle.Draw(canvas, _paint);
        canvas.RestoreToCount(saved);
    }

    void DrawTile(SKCanvas canvas, Artwork tile, float x, float from, float to)
    {
        SKRect part = new(Math.Max(from, -Seam), tile.Bounds.Top, Math.Min(to, Tile + Seam), tile.Bounds.Bottom);
        // Also drops a slice that is mere overlap: with woven at 176, the second tile's cloth
        // would run from -1 to 0, which the first tile has covered.
        if (part.Width <= Seam) return;
        canvas.Translate(x, 0);
        tile.DrawPart(canvas, part, _paint);
        canvas.Translate(-x, 0);
    }

    sealed record ClothFace(Vector2 Size) : Ornament(Size)
    {
        protected override float Reach => 6;

        public override void Paint(SKCanvas canvas)
        {
            // Reaches beyond the drawn range of -1 to 177, otherwise the outline of the band's
            // ends would show at the joints.
            using var band = Outlines.Box(SKRect.Inflate(Box, 12, 0));
            canvas.StrokePath(band, Colour.Ink, 5);
            canvas.FillPath(band, Brush.Down(Box, Colour.Ember.Hot, Colour.Ember, Colour.Ember.Deep));
            canvas.DrawLinen(band, .4f);
            using var stitch = Brush.Line(Colour.Lamp, 2);
            // The tile length is 16 steps of 11, so the stitches continue evenly in the next tile.
            for (float x = -11; x <= Size.X; x += 11)
                foreach (float y in (ReadOnlySpan<float>)[5, Size.Y - 5])
                    canvas.DrawLine(x + 3, y, x + 8, y, stitch);
            // The first and last lozenge are centred on the tile's edges and equally large, so
            // their halves join across two tiles.
            for (int i = 0; i <= 8; i++)
            {
                using var lozenge = Outlines.Star(i * Size.X / 8, Middle.Y, i % 2 == 0 ? 11 : 6, 4, .6f);
                canvas.FillPath(lozenge, i % 2 == 0 ? Colour.Lamp : Colour.OnFlame);
            }
        }
    }

    sealed record ThreadsFace(Vector2 Size) : Ornament(Size)
    {
        const int Count = 6;

        protected override float Reach => 6;

        public override void Paint(SKCanvas canvas)
        {
            for (int i = 0; i < Count; i++)
            {
                using var thread = Brush.Line(i % 2 == 0 ? Colour.Haze : Colour.Haze.Mix(Colour.Ember, .45f), 2);
                for (float x = -8; x < Size.X + 8; x += 4) canvas.DrawLine(At(x), At(x + 4), thread);

                // The sine completes one period per tile, so a thread ends at the height at which
                // it begins in the next.
                SKPoint At(float x) => new(x, (i + .5f) * Size.Y / Count + 4 * MathF.Sin(x / Size.X * MathF.Tau + i * 2.2f));
            }
        }
    }

    sealed record ShuttleFace(Vector2 Size) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var shuttle = Outlines.Smooth([new(Middle.X, 0), new(Size.X, Middle.Y), new(Middle.X, Size.Y), new(0, Middle.Y)], [true, false, true, false]);
            canvas.DrawGlow(shuttle, Colour.Lamp, 18, .9f);
            canvas.FillPath(shuttle, Brush.Across(0, Size.X, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
            canvas.StrokePath(shuttle, Colour.Ink, 2);
            using var bobbin = Outlines.Rounded(SKRect.Inflate(Box, -7, -26), 4);
            canvas.FillPath(bobbin, Colour.Ember);
        }
    }
}
