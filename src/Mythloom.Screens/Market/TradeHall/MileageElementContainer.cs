using Material.Icons;
using Mythloom.Game.Config;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.TradeHall;

/// <summary>The mileage shop. Tabs above the goods narrow them to one kind.</summary>
public sealed class MileageElementContainer : QuantityShop
{
    static readonly (string Key, ItemType? Kind)[] Shelves =
        [("mileage_shelf_all", null), ("mileage_shelf_shards", ItemType.Shard), ("mileage_shelf_books", ItemType.ClassShard), ("shelf_cards", ItemType.CardCollection)];

    readonly Tabs _shelves = new(250, isColumn: false) { Anchor = Anchor.Left };

    public MileageElementContainer(MysteriousMerchantPopup hall)
        : base(hall, "mileage_shop_name", new(new(0xFF1F6A58), MaterialIconKind.ShoePrint, "coast_dawn", "daedalus"))
    {
        foreach (var _ in Shelves) _shelves.AddTab("");
        _shelves.Changed = _ => Reload(keepPlace: false);
        Cloth.Head.Add(_shelves);
    }

    public override bool IsUnlocked => FeatureUnlockAPI.IS_UNLOCK_MILEAGE;

    public override string UnlockConditionKey() => Texts.General("mileage_unlock_requirement");

    public override string KeyHelpPopup() => "mileage_store_help";

    public override void Show()
    {
        Popup.Stall.SetCost([Item.Currency(CurrencyType.Mileage, 0)]);
        foreach (var (i, shelf) in Shelves.Index()) _shelves[i].Caption = Texts.General(shelf.Key);
        _shelves.Select(0);
    }

    protected override List<PackShopElementData> GetOffers() =>
        MileageShopAPI.GetMileageData().FindAll(offer => Shelves[_shelves.Selected].Kind is not { } kind || offer.Record.reward.itemType == kind);

    protected override bool TryBuy(PackShopElementData offer, int quantity) => MileageShopAPI.TryBuy(offer.Record, quantity);
}
