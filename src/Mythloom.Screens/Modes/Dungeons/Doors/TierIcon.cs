using System.Numerics;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Dungeons;

/// <summary>The Roman numeral of a tier on a metal background.</summary>
sealed class TierIcon : Node
{
    readonly Surface imageBorder = new(static size => new TierFace(size, Metals.Iron, Colour.Night));
    readonly Label imageNumber;
    readonly Seal _lock;

    public TierIcon(float side)
    {
        (Size, Blocks) = (new(side), false);
        imageNumber = new(Theme.Type.Carved(side * .5f))
        {
            Size = new(side * .68f), Align = Anchor.Centre, Wraps = false, AutoSize = (Theme.Type.Smallest, side * .5f),
        };
        Add(imageBorder, imageNumber, _lock = new(side * .2f, SealKind.Locked) { Place = new(side * .41f, -side * .38f) });
    }

    public void Setup(int tier, bool isUnlocked)
    {
        var style = UIThemeManager.GetStyleByDungeonTier(tier);
        imageBorder.Show(size => isUnlocked ? new TierFace(size, style.Metal, style.Dye) : new TierFace(size, Metals.Iron, Colour.Night));
        imageNumber.Text = NumberUtility.IntToRoman(tier);
        imageNumber.Alpha = isUnlocked ? 1 : .5f;
        _lock.On = !isUnlocked;
    }

    sealed record TierFace(Vector2 Size, SKColor[] Rim, SKColor Dye) : Ornament(Size)
    {
        public override void Paint(SKCanvas canvas)
        {
            using var plate = Outlines.Star(Middle.X, Middle.Y, Size.X * .54f, 8, turn: 22.5f);
            canvas.DrawShadow(plate, 8, 4);
            canvas.FillPath(plate, Brush.Ball(Middle.X, Middle.Y, Size.X * .6f, Dye.Deep, Colour.Ink));
            canvas.DrawMetal(plate, Rim, Size.X * .07f);
        }
    }
}
