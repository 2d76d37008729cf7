using System.Numerics;
using Mythloom.Screens.Theme;
using SkiaSharp;

namespace Mythloom.Screens.Widgets;

/// <summary>A square for an item with picture, amount, and a frame whose metal shows the rarity. Dark when empty.</summary>
public class Cell : Button
{
    readonly Surface _face;
    readonly Label _amount;
    readonly Picture _mark;
    Artwork? _picture;
    int _rarity;
    SKColor? _tint;
    bool _isLit;

    /// <param name="amountSize">Font size of the amount, relative to the side.</param>
    public Cell(float side = 106, float amountSize = .21f)
    {
        Size = new(side);
        var body = Add(new Node { Fill = true });
        Motion = new AdvanceButtonMotion(body);
        body.Add(_face = new Surface(Face));
        body.Add(_amount = new Label(Theme.Type.Number(Math.Max(Theme.Type.Smallest, side * amountSize)))
        {
            Anchor = Anchor.BottomRight, Place = new(-side * .07f, side * .05f), Wraps = false,
        });
        body.Add(_mark = new Picture
        {
            Anchor = Anchor.TopLeft, Pivot = Anchor.Centre, Place = new(side * .17f, side * -.13f),
            Size = new(side * .38f), Mode = PictureMode.Whole, On = false,
        });
    }

    /// <summary>Adds a light behind a cell that is selected or new.</summary>
    public bool IsLit
    {
        get => _isLit;
        set
        {
            _isLit = value;
            _face.Show(Face);
        }
    }

    /// <summary>Greys out the picture of something unavailable or already claimed.</summary>
    public bool IsDark
    {
        get;
        set
        {
            field = value;
            _face.Show(Face);
        }
    }

    /// <summary>A small icon in the upper left corner that shows the kind of item.</summary>
    public Artwork? Mark
    {
        get => _mark.Art;
        set => (_mark.Art, _mark.On) = (value, value != null);
    }

    /// <summary>Null for white.</summary>
    public SKColor? AmountColour { get => _amount.Colour; set => _amount.Colour = value; }

    public string Amount { get => _amount.Text; set => _amount.Text = value; }

    /// <param name="picture">Null leaves the cell empty.</param>
    /// <param name="rarity">0 (most common) to 4; below 0 for no rarity and no frame.</param>
    /// <param name="amount">Text in the corner.</param>
    /// <param name="tint">Colour of the light behind the picture; null uses that of the metal.</param>
    public void Show(Artwork? picture, int rarity = 0, string amount = "", SKColor? tint = null)
    {
        _picture = picture;
        _rarity = Math.Min(rarity, Metals.All.Length - 1);
        _tint = tint;
        Amount = amount;
        _face.Show(Face);
    }

    protected override void OnStateChanged(ControlState state) => _face.Show(Face);

    CellFace Face(Vector2 size)
    {
        return new(size, _picture, _rarity, _tint, _isLit || _picture != null && State == ControlState.Hovered, IsDark);
    }
}

sealed record CellFace(Vector2 Size, Artwork? Picture, int Rarity, SKColor? Tint, bool IsLit, bool IsDark) : Ornament(Size)
{
    protected override float Reach => 40;

    public override void Paint(SKCanvas canvas)
    {
        float side = Size.X;
        using var cell = Outlines.Plate(Box, side * .11f);
        canvas.DrawShadow(cell, 10, 4, .6f);
        if (IsLit) canvas.DrawGlow(cell, Colour.Lamp, 26, 1);
        canvas.FillPath(cell, Picture == null ? Brush.Down(Box, Colour.Ink, Colour.Plum) : Light(side));
        canvas.DrawLinen(cell, .25f);
        if (Picture != null) PaintFilling(canvas, cell, Picture);
        if (IsDark) PaintLampOut(canvas, cell);
        if (Picture == null || Rarity < 0)
        {
            canvas.StrokePath(cell, Picture == null ? Colour.Haze.Fade(.5f) : Colour.Brass, 2);
            return;
        }
        var metal = IsDark ? Metals.Iron : Metals.All[Rarity];
        canvas.DrawMetal(cell, metal, Math.Max(2.4f, side * .033f));
        PaintStars(canvas, new(Middle.X, Size.Y), Rarity + 1, side * .12f, side * .062f, metal);
    }

    /// <summary>The light is brighter behind items that have a colour of their own.</summary>
    SKShader Light(float side)
    {
        if (Tint is { } tint) return Brush.Ball(Middle.X, side * .46f, side * .72f, Colour.Glow, tint.Hot, tint.Farther(.12f));
        var metal = Rarity < 0 ? Colour.Dusk : Metals.All[Rarity][1].Mix(Colour.Plum, .45f);
        return Brush.Ball(Middle.X, Middle.Y, side * .75f, metal.Nearer(.55f), metal, metal.Farther(.6f));
    }
}
