using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;

namespace Mythloom.Screens.Goods;

/// <summary>Everything a tile shows of a treasure's reward.</summary>
readonly record struct TreasureLook(Artwork? Picture, ItemRarity Rarity, string Title, TooltipData? Tooltip)
{
    public static TreasureLook Of(OpenRewardData reward) => reward.data switch
    {
        (CurrencyType type, int amount) => OfMoney(Item.Currency(type, amount)),
        PlayerConsumableItem { type: ConsumableItemType.AttachmentGem } gem => OfGem(gem.id),
        PlayerConsumableItem item => Of(Item.Consumable(item.id, item.stack)),
        Item item => Of(item),
        WorldItemData item when ConfigController.ConfigWorldItem.GetItems(item.key) is { } thing =>
            new(Pictures.Find(thing.key), thing.rarity, thing.GetFullNameAndRelicType(), ItemTexts.TooltipOf(thing)),
        List<Int2> => new(Pictures.Find("icon_choose_card"), ItemRarity.Common, Texts.Adventure("card_reward"), null),
        _ => new(null, ItemRarity.Common, "", null),
    };

    public static TreasureLook OfGem(int id)
    {
        var tooltip = TooltipData.GemTooltipData(id);
        var rarity = ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(id)?.rarity ?? ItemRarity.Common;
        return new(ResourceLoader.instance.GetAttachmentGemSprite(id), rarity, tooltip.HeaderText, tooltip);
    }

    public static TreasureLook Of(Item item)
    {
        var look = ItemLook.Of(item);
        string title = item.amount == 1 ? Item.GetPlainName(item) : Item.GetNameAndAmount(item);
        return new(look.Picture, look.Rarity ?? ItemRarity.Common, title, Item.GetTooltip(item));
    }

    /// <summary>Money is shown without a rarity, with its amount as the title.</summary>
    static TreasureLook OfMoney(Item money) =>
        new(ItemLook.Of(money).Picture, ItemRarity.Common, Item.GetNameAndAmount(money), Item.GetTooltip(money));
}
