using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>A pack of the catalogue that contains a skin, and usually some currency.</summary>
public sealed record SkinPack(IAPRecord Record)
{
    /// <summary>In the order shown in the shop.</summary>
    public static List<SkinPack> All => IAPPackAPI.StartingWith("skin_pack_").ConvertAll(static record => new SkinPack(record));

    /// <summary>0 for a pack without a skin.</summary>
    public int SkinId => Record.rewardItems.Find(static item => item.itemType == ItemType.CharacterSkin).id;

    public int HeroId => SkinId / 100;

    public bool IsOwned => DataAPIController.GetData<List<int>>(DataPath.LIST_UNLOCKED_SKIN).Contains(SkinId);

    /// <summary>Null if the skin is not sold.</summary>
    public Item? Cost => ConfigController.ConfigBuyCharacterSkinByCurrency.TryGetRecordByKeySearch(SkinId, out var price) ? price.cost : null;

    /// <summary>Null if the pack is available permanently.</summary>
    public double? SecondsLeft => Record.limitedTime.Length == 0
        ? null
        : (DateTime.ParseExact(Record.limitedTime, "dd-MM-yyyy", CultureInfo.InvariantCulture) - TimerUtility.GetNow()).TotalSeconds;

    public bool IsOver => SecondsLeft <= 0;

    public bool IsOnSale => !IsOwned && !IsOver && Cost != null;

    public static SkinPack? Of(int skinId) => All.Find(pack => pack.SkinId == skinId);

    /// <summary>Returns false and changes nothing if the pack is not on sale or too expensive.</summary>
    /// <param name="onSeen">Called when the player has closed the display of the contents.</param>
    public bool TryBuy(Action? onSeen = null)
    {
        if (!IsOnSale || !Prices.TryPay(Cost!.Value)) return false;
        RewardGiver.Give(Record.rewardItems, onSeen);
        return true;
    }
}
