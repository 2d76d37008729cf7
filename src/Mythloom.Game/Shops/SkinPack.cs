using System.Globalization;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Shops;

/// <summary>A pack of the catalogue that holds a skin, and usually some currency with it.</summary>
public sealed record SkinPack(IAPRecord Record)
{
    /// <summary>In the order in which the shop shows them.</summary>
    public static List<SkinPack> All => IAPPackAPI.StartingWith("skin_pack_").ConvertAll(static record => new SkinPack(record));

    /// <summary>0 for a pack without a skin.</summary>
    public int SkinId => Record.rewardItems.Find(static item => item.itemType == ItemType.CharacterSkin).id;

    public int HeroId => SkinId / 100;

    public bool IsOwned => DataAPIController.GetData<List<int>>(DataPath.LIST_UNLOCKED_SKIN).Contains(SkinId);

    /// <summary>Null for a skin that is not sold.</summary>
    public Item? Cost => ConfigController.ConfigBuyCharacterSkinByCurrency.TryGetRecordByKeySearch(SkinId, out var price) ? price.cost : null;

    /// <summary>Null for a pack that stays for ever.</summary>
    public double? SecondsLeft => Record.limitedTime.Length == 0
        ? null
        : (DateTime.ParseExact(Record.limitedTime, "dd-MM-yyyy", CultureInfo.InvariantCulture) - TimerUtility.GetNow()).TotalSeconds;

    public bool IsOver => SecondsLeft <= 0;

    public bool IsOnSale => !IsOwned && !IsOver && Cost != null;

    public static SkinPack? Of(int skinId) => All.Find(pack => pack.SkinId == skinId);

    /// <summary>False, and nothing changed, when the pack is not on sale or too dear.</summary>
    /// <param name="onSeen">Runs when the player has seen the contents.</param>
    public bool TryBuy(Action? onSeen = null)
    {
        if (!IsOnSale || !Prices.TryPay(Cost!.Value)) return false;
        RewardGiver.Give(Record.rewardItems, onSeen);
        return true;
    }
}
