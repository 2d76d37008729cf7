using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A badge with a different outline for each soul colour. It shows a number, or the icon of its soul.</summary>
public class SoulBadge : Node
{
    readonly Surface _stone;
    readonly Label _number;
    Soul _soul;

    public SoulBadge(Soul soul, float radius)
    {
        _soul = soul;
        Size = new(radius * 2);
        Blocks = false;
        Add(_stone = new Surface(Face));
        Add(_number = new Label(Theme.Type.Number(radius)) { Anchor = Anchor.Centre, Wraps = false });
    }

    public Soul Soul
    {
        get => _soul;
        set
        {
            if (_soul == value) return;
            _soul = value;
            _stone.Show(Face);
        }
    }

    public string Text
    {
        get => _number.Text;
        set
        {
            if (_number.Text == value) return;
            bool hadSign = _number.Text.Length == 0;
            _number.Text = value;
            float size = Width / 2 * (value.Length > 2 ? .82f : value.Length > 1 ? 1 : 1.35f);
            _number.Style = Theme.Type.Number(size) with { Outline = Width * .07f };
            if (hadSign != (value.Length == 0)) _stone.Show(Face);
        }
    }

    public SKColor? TextColour { get => _number.Colour; set => _number.Colour = value; }

    SoulStone Face(Vector2 size) => new(size, _soul, _number is not { Text.Length: > 0 });
}

sealed record SoulStone(Vector2 Size, Soul Soul, bool HasSign) : Ornament(Size)
{
    protected override float Reach => 16;

    public override void Paint(SKCanvas canvas)
    {
        float radius = Size.X / 2;
        canvas.Translate(Middle.X, Middle.Y);
        using var bed = Soul.Badge(radius + 4);
        using var stone = Soul.Badge(radius);
        canvas.DrawShadow(bed, 8, 3, .7f);
        canvas.FillPath(bed, Brush.Down(bed.Bounds, Colour.BrassLight, Colour.Brass, Colour.BrassDark));
        canvas.StrokePath(bed, Colour.Ink, 2);
        canvas.FillPath(stone, Brush.Ball(-radius * .25f, -radius * .35f, radius * 1.7f, Soul.Key.Hot, Soul.Key, Soul.Key.Deep));
        canvas.Save();
        canvas.ClipPath(stone, SKClipOperation.Intersect, true);
        using (var shine = Brush.Fill(SKColors.White.Fade(.28f))) canvas.DrawOval(-radius * .1f, -radius * .75f, radius * .95f, radius * .5f, shine);
        canvas.Restore();
        canvas.StrokePath(stone, Colour.Ink.Fade(.85f), 1.6f);
        if (!HasSign) return;
        using var sign = Icons.Outline(Soul.Icon, 0, 0, radius * 1.25f);
        PaintSign(canvas, sign, SKColors.White, Math.Max(1, radius * .06f));
    }
}
