using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;
using SkiaSharp;

namespace Mythloom.Screens.Items;

/// <summary>How the pictures of an item are arranged in its cell.</summary>
public enum ItemLayout
{
    /// <summary>Nothing is shown.</summary>
    None,
    Currency,

    /// <summary>With the icon of a hero.</summary>
    Hero,

    /// <summary>With the label of a skin, and without a frame.</summary>
    Skin,
    Shard,

    ClassShard,

    /// <summary>With the icon of the class on the pack, if it belongs to one.</summary>
    CardPack,
    DungeonKey,
}

/// <summary>Everything a cell shows of an item.</summary>
/// <param name="Sign">Drawn on top of the picture.</param>
/// <param name="Rarity">Rarity shown by the frame; null for no frame.</param>
/// <param name="Amount">Empty for items that are either owned or not.</param>
/// <param name="Tint">Colour of the light behind the picture; null uses the colour of the rarity.</param>
public readonly record struct ItemLook(ItemLayout Layout, Artwork? Picture, Artwork? Sign, ItemRarity? Rarity, string Amount, SKColor? Tint)
{
    /// <summary>Currencies recognised by their colour get a contrasting light behind them.</summary>
    static readonly Dictionary<CurrencyType, SKColor> Tints = new()
    {
        [CurrencyType.Gold] = new(0xFFB0662E),
        [CurrencyType.Diamonds] = new(0xFF3A5FC8),
        [CurrencyType.PhoenixFeather] = new(0xFF7A2F6E),
        [CurrencyType.Energy] = new(0xFF2B62C8),
        [CurrencyType.Mileage] = new(0xFF1F6A8A),
        [CurrencyType.CardSpirit] = new(0xFF5C3A9C),
        [CurrencyType.PremiumSummonTicket] = new(0xFF4A3FA8),
    };

    /// <summary>Picture and icon combined into one picture.</summary>
    public Artwork? WithSign => Picture != null && Sign != null ? new SignedPicture(Picture, Sign) : Picture;

    const float CardSide = 200;

    static ResourceLoader Pictures => ResourceLoader.instance;

    public static ItemLook Of(Item item)
    {
        var (layout, picture, sign) = PicturesOf(item.itemType, item.id);
        bool isCounted = layout is not (ItemLayout.None or ItemLayout.Hero or ItemLayout.Skin);
        return new(layout, picture, sign, layout == ItemLayout.Skin ? null : Item.GetItemRarity(item.itemType, item.id),
            isCounted ? BigNumberVisualizer.ConvertCurrency(item.amount) : "", TintOf(item));
    }

    static SKColor? TintOf(Item item) => item.itemType switch
    {
        ItemType.ClassShard or ItemType.ClassCurrency => Soul.OfClass(item.id).Papers[3],
        ItemType.ClassShardSummon or ItemType.ClassCurrencySummon => Soul.OfClass(item.id).Papers[3],
        ItemType.HeroShardSummon => Colour.Button,
        ItemType.Currency when Tints.TryGetValue((CurrencyType)item.id, out var tint) => tint,
        _ => null,
    };

    /// <param name="id">The card's number, followed by two digits for its gem.</param>
    static ConfigCardDataRecord? CardOf(int id) => ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(id / 100, 0));

    static (ItemLayout Layout, Artwork? Picture, Artwork? Sign) PicturesOf(ItemType type, int id) => type switch
    {
        ItemType.Hero => (ItemLayout.Hero, Pictures.GetIconCharacter(id), null),
        ItemType.CharacterSkin => (ItemLayout.Skin, Pictures.GetSkinIcon(id), null),
        ItemType.Shard => (ItemLayout.Shard, Pictures.GetIconCharacter(id), null),
        ItemType.ClassShard => (ItemLayout.ClassShard, Pictures.GetClassBook(id), null),
        ItemType.CardPackCurrency => (ItemLayout.CardPack, Pictures.GetCardPackCurrencyIcon(id), id == 1 || id % 10 == 0 ? null : Pictures.GetNewIconClass(id)),
        ItemType.DungeonKey => (ItemLayout.DungeonKey, Pictures.GetDungeonKeyIcon(id), null),
        ItemType.AutoModeItem => (ItemLayout.Currency, id < 0 ? Pictures.GetIconAutoModeSlot() : Pictures.GetIconAutoModeItem(id), null),
        ItemType.QuarryEvent => (ItemLayout.Currency, Pictures.GetQuarryToolIcon((QuarryTool)id), null),
        ItemType.CardCollection when CardOf(id) is { } card => (ItemLayout.Currency, new CardIconFace(new(CardSide), CardContainerUI.LookOf(card)), null),
        ItemType.CardCollection or ItemType.Check => default,
        ItemType.Currency => (ItemLayout.Currency, Pictures.GetCurrencyItemSprite((CurrencyType)id), null),
        _ => (ItemLayout.Currency, Item.GetIcon(new(type, id)), null),
    };
}

public static class ItemPictures
{
    extension(Item)
    {
        /// <summary>A single picture that represents an item in a text or on a button; null if there is none.</summary>
        public static Artwork? GetIcon(Item item)
        {
            var pictures = ResourceLoader.instance;
            return item.itemType switch
            {
                ItemType.Currency => pictures.GetCurrencySprite((CurrencyType)item.id),
                ItemType.Hero or ItemType.Shard => pictures.GetIconCharacter(item.id),
                ItemType.ClassShard => pictures.GetClassMiniIcon(item.id),
                ItemType.ClassCurrency => pictures.GetClassCurrencySprite(item.id),
                ItemType.ConsumableItem => pictures.GetConsumableItemSprite(item.id),
                ItemType.HeroShardSummon => pictures.GetShardPouch(item.id),
                ItemType.ClassShardSummon => pictures.GetRandomClassShard(item.id),
                ItemType.ClassCurrencySummon => pictures.GetRandomClassCurrency(item.id),
                ItemType.EventPassExp => pictures.GetEventPassEXPIcon(item.id),
                ItemType.CardPackCurrency or ItemType.DungeonKey => ItemLook.Of(item).WithSign,
                _ => null,
            };
        }
    }
}
