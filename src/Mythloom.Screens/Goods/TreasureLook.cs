using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Screens.Items;

namespace Mythloom.Screens.Goods;

/// <summary>All that a tile shows of one reward of a treasure.</summary>
readonly record struct TreasureLook(Artwork? Picture, ItemRarity Rarity, string Title, TooltipData? Tooltip)
{
    public static TreasureLook Of(OpenRewardData reward) => reward.data switch
    {
        (CurrencyType type, int amount) => Of(Item.Currency(type, amount)),
        PlayerConsumableItem { type: ConsumableItemType.AttachmentGem } gem => OfGem(gem.id),
        PlayerConsumableItem item => Of(Item.Consumable(item.id, item.stack)) with
        {
            Title = Texts.General("treasure_stack", Texts.Adventure($"consumable_item_{item.id:00}_name"), item.stack),
        },
        Item item => Of(item),
        WorldItemData item when ConfigController.ConfigWorldItem.GetItems(item.key) is { } thing =>
            new(Pictures.Find(thing.key), thing.rarity, thing.Name, ItemTexts.TooltipOf(thing)),
        _ => new(Pictures.Find("icon_choose_card"), ItemRarity.Common, Texts.Adventure("card_reward"), null),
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
        // Money has no rarity worth telling; its number is what counts.
        var rarity = item.itemType == ItemType.Currency ? ItemRarity.Common : look.Rarity ?? ItemRarity.Common;
        return new(look.Picture, rarity, Texts.General("treasure_amount", item.amount, Item.GetItemNameOnly(item)), Item.GetTooltip(item));
    }
}
