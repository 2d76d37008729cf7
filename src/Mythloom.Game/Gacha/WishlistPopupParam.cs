using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>The wishlist of a banner: the available heroes, and changes to its five saved slots. It can only be turned on while all slots are filled.</summary>
public sealed class WishlistPopupParam(string key, List<int> pool) : IPopupParam
{
    public const int Empty = -1;

    public PopupIndex Popup => PopupIndex.GachaWishlistPopup;

    public string key { get; } = key;

    public List<int> pool { get; } = pool;

    public int[] listWishlistID => Saved.listWishlistID;

    public bool IsFull => !listWishlistID.Contains(Empty);

    public bool IsOn => Saved.isWishlistOn && IsFull;

    /// <summary>Whether there are enough heroes to fill every slot.</summary>
    public bool CanBeFilled => pool.Union(listWishlistID).Count(id => id != Empty) >= listWishlistID.Length;

    WishlistInfomation Saved
    {
        get
        {
            DataGachaAPI.TryCreateNewWishlistInfo(key, out var saved);
            return saved;
        }
    }

    /// <summary>The Legendary heroes of the wishlist's record, followed by the heroes of past events, up to the first event that hasn't ended.</summary>
    public static WishlistPopupParam PremiumWishlistParam()
    {
        var listed = ConfigController.ConfigNormalGacha.GetRecordByKeySearch(PremiumBanner.ID_CONFIG_BANNER)?.heroWeightPool ?? [];
        var ofEvents = LimitedEventAPI.CURRENT_EVENT.Where(slot => slot.Key != EventType.MiniGame)
            .Select(slot => LimitedEventAPI.GetCurrentEvent<IEventAPI>(slot.Value)).TakeWhile(state => state is { HasEnded: true });
        var heroes = listed.Select(entry => entry.item.id).Union(ofEvents.Select(state => state!.MainCharacter));
        return new(PremiumBanner.BANNER_KEY, [.. heroes.Where(id => ProbabilityAPI.TierOf(id) == CharacterTier.Legendary)]);
    }

    public int GetSlotDeckByID(int id) => Array.IndexOf(listWishlistID, id);

    public int GetFirstAvailableSlot() => GetSlotDeckByID(Empty);

    /// <summary>Adds a hero to the first free slot, or removes the hero, which turns the wishlist off. Returns false if nothing changed.</summary>
    public bool SetWishlist(int id, bool isSelect)
    {
        int held = GetSlotDeckByID(id), slot = isSelect ? GetFirstAvailableSlot() : held;
        if (slot < 0 || isSelect && held >= 0) return false;
        DataGachaAPI.ChangeWishlist(isSelect ? id : Empty, slot, key);
        return true;
    }

    /// <summary>Returns false, and leaves it off, while a slot is empty.</summary>
    public bool TurnWishlistOnOff(bool isOn)
    {
        if (isOn && !IsFull) return false;
        DataGachaAPI.SetWishlistOnOrOff(isOn, key);
        return true;
    }
}
