using Mythloom.Game.Config;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Items;

/// <summary>Shows items in cells, the same way on every screen.</summary>
public static class ItemCells
{
    extension(Item item)
    {
        /// <summary>An item without a picture leaves the cell empty.</summary>
        public void SetupUI(Cell cell, bool isShowAmount = true)
        {
            var look = ItemLook.Of(item);
            cell.Show(look.WithSign, (int)(look.Rarity ?? ItemRarity.None), isShowAmount ? look.Amount : "", look.Tint);
            cell.Mark = look.Layout switch
            {
                ItemLayout.Hero => Pictures.Find("mark_hero"),
                ItemLayout.Skin => Pictures.Find("mark_skin"),
                ItemLayout.Shard => Pictures.Find("mark_shard"),
                _ => null,
            };
        }
    }
}

/// <summary>The picture of a book or a card pack with the icon of its class, placed where the picture has a window for it.</summary>
sealed record SignedPicture(Artwork Picture, Artwork Sign) : Artwork
{
    public override SKRect Bounds => Picture.Bounds;

    public override SKRect Box => Picture.Box;

    public override void Paint(SKCanvas canvas)
    {
        int saved = canvas.Save();
        Picture.Paint(canvas);
        canvas.RestoreToCount(saved);
        canvas.Translate(Box.MidX + Box.Width * .055f, Box.MidY - Box.Height * .07f);
        canvas.Scale(Box.Width * .52f / Sign.Box.Width);
        canvas.Translate(-Sign.Box.MidX, -Sign.Box.MidY);
        Sign.Paint(canvas);
    }
}
