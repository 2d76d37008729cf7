using System.Numerics;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.TradeHall;

/// <summary>A page of the shop: a cloth with a header for countdown and buttons, and space for goods below.</summary>
public sealed class ShopPage : Node
{
    const float HeadHeight = 84, Hem = 30;

    public ShopPage(SKColor dye)
    {
        Fill = true;
        Add(new Surface(size => new ShopPageFace(size, dye)));
        Add(Head = new Node
        {
            AnchorMin = Anchor.TopLeft, AnchorMax = Anchor.TopRight, Pivot = Anchor.Top, SizeOffset = new(-2 * Space.Huge, HeadHeight), Place = new(0, -Hem),
        });
        Add(Goods = new Node { Fill = true, SizeOffset = new(-2 * Space.Wide, -HeadHeight - 2 * Hem), Place = new(0, -HeadHeight / 2) });
    }

    public static TextStyle HeadStyle { get; } = Theme.Type.Strong with { Size = 26 };

    public Node Head { get; }

    public Node Goods { get; }

    /// <summary>A general text, coloured to be placed before a countdown.</summary>
    public static string Prefix(string key) => Tinted.Text(Texts.General(key), Colour.Lamp);

    /// <summary>Shows a general text in the header.</summary>
    public void Explain(string key) => Head.Add(new LocalLabel(Theme.Type.Body with { Size = 24 }, new(GameConfig.GENERAL_LOCALIZE_TABLE, key))
    {
        Fill = true, Align = Anchor.Centre, AutoSize = (Theme.Type.Smallest, 24),
    });

    /// <summary>Fills the space for goods with a grid.</summary>
    /// <param name="scale">Scale of the items, for shops with few of them.</param>
    public ScrollGrid<MysteriousShopItem> AddGrid(int columns, float itemWidth, Action<MysteriousShopItem, int> fill, float rowGap = 0, float scale = 1) =>
        Goods.Add(new ScrollGrid<MysteriousShopItem>(
            new Vector2(itemWidth, MysteriousShopItem.TileHeight) * scale, () => new(itemWidth) { Scale = new(scale) }, fill)
        {
            Fill = true, MaxColumns = columns, Spacing = new(Space.Small, rowGap),
        });
}
