using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Items;

namespace Mythloom.Screens.Run;

/// <summary>An item of the hero as a cell displays it.</summary>
/// <param name="Usable">Null for gems, money and relics.</param>
public sealed record InventoryItemUIData(
    Artwork? Picture, ItemRarity Rarity, string Amount, string Name, string Description, UsableConsumableItem? Usable = null)
{
    const int MostMoneyInCell = 99_999;

    /// <summary>The name above the description. That of a relic also says what kind of thing it is.</summary>
    public string Title { get; init; } = Name;

    static ResourceLoader Art => ResourceLoader.instance;

    /// <summary>First items found during the run, then those brought along.</summary>
    public static List<InventoryItemUIData> UsableItems() =>
        [.. WorldInformation.instance!.GetUsableItems(false).Concat(WorldInformation.instance.GetUsableItems(true)).Select(FromConsumableItem)];

    public static List<InventoryItemUIData> WorldItems() =>
        [.. WorldInformation.instance!.GetAllWorldItem().Select(item => FromWorldItem(item.worldItemDataSO, item.Stack))];

    public static List<InventoryItemUIData> Gems() =>
        DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM).ConvertAll(FromConsumableItem);

    public static List<InventoryItemUIData> Currencies() =>
    [
        .. Amounts(DataPath.IN_RUN_CURRENCY_DATA).SelectMany(purse => CellsOf(StringUtility.ConvertKeyToCurrency(purse.Key), purse.Value)),
        .. Amounts(DataPath.IN_RUN_CLASS_CURRENCY)
            .Select(purse => Of(new Item(ItemType.ClassCurrency, int.Parse(StringUtility.GetKey(purse.Key)), purse.Value))),
    ];

    public static InventoryItemUIData FromWorldItem(WorldItemDataSO relic, int stack) =>
        new(Pictures.Find(relic.key), relic.rarity, $"{stack}", relic.Name, relic.Description) { Title = relic.GetFullNameAndRelicType() };

    public static string NameOf(UsableConsumableItemType type) => LocalizeUtility.ConsumableName((int)type);

    static Dictionary<string, int> Amounts(string path) => DataAPIController.GetData<Dictionary<string, int>>(path);

    /// <summary>Divides an amount into full cells and a last one for the rest. Empty for currencies that runs do not use.</summary>
    static IEnumerable<InventoryItemUIData> CellsOf(CurrencyType type, int amount) => DescriptionKey(type) is { } key
        ? Enumerable.Repeat(MostMoneyInCell, amount / MostMoneyInCell).Append(amount % MostMoneyInCell)
            .Select(part => Of(Item.Currency(type, part)) with { Description = Texts.General(key) })
        : [];

    /// <summary>The keys seem to be swapped, but are correct: "endless_gold_des" is used in campaign runs.</summary>
    static string? DescriptionKey(CurrencyType type) => (type, GameManager.CurrentGameMode) switch
    {
        (CurrencyType.Gold or CurrencyType.Diamonds, GameMode.Dungeon) => "dungeon_money_des",
        (CurrencyType.Gold, var mode) => mode == GameMode.Campaign ? "endless_gold_des" : "campaign_gold_des",
        (CurrencyType.Diamonds, var mode) => mode == GameMode.Campaign ? "endless_diamond_des" : "campaign_diamond_des",
        (CurrencyType.Coin, _) => "coin_des",
        (CurrencyType.MysteriousCoin, _) => "mysterious_coin_des",
        (CurrencyType.CardSpirit, _) => "unknown_currency_09",
        _ => null,
    };

    static InventoryItemUIData FromConsumableItem(PlayerConsumableItem gem) => new(
        Art.GetAttachmentGemSprite(gem.id), ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(gem.id)!.rarity, $"{gem.stack}",
        Texts.Adventure(LocalizeUtility.GetGemNameEntryTableById(gem.id)),
        ItemTexts.WithRemark(TooltipData.DescribeGem(gem.id).Rules, "bead_use"));

    static InventoryItemUIData Of(Item money) => new(
        Item.GetIcon(money), Item.GetItemRarity(money.itemType, money.id), BigNumberVisualizer.ConvertCurrency(money.amount), Item.GetItemNameOnly(money),
        Item.GetTooltip(money)?.ContentText ?? "");

    static InventoryItemUIData FromConsumableItem(UsableConsumableItem item)
    {
        // Only what is found on the way has a limit.
        int most = item.IsCarryInventory ? -1 : WorldInformation.GetMaxUsableItemStack(item.Type);
        string text = LocalizeUtility.ConsumableDescription((int)item.Type);
        if (item.IsSpentAtOnce) text = ItemTexts.WithRemark(text, "spent_at_once");
        if (!item.IsCarryInventory) text = ItemTexts.WithRemark(text, "will_be_destroyed");
        if (most > 0 && item.CurrentStack >= most) text = ItemTexts.WithRemark(text, "stack_is_full");
        return new(Art.GetConsumableItemSprite(item.Type), ConfigConsumableItem.GetRarity((int)item.Type),
            most > 0 ? $"{item.CurrentStack}/{most}" : $"{item.CurrentStack}", NameOf(item.Type), text, item);
    }
}
