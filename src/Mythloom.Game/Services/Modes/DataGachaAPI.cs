using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The seed and pools of the next summons, and the player's wish list for each banner.</summary>
public static class DataGachaAPI
{
    public static PlayerGachaInfomation CreateNewData() => new() { currentSeed = DataAPIController.NewSeed() };

    public static void UpdateSeed() => DataAPIController.UpdateSeed();

    public static void CheckSeed()
    {
        if (DataAPIController.GetData<int>(DataPath.GACHA_SEED) < 1) UpdateSeed();
    }

    /// <summary>A copy of the banner's wish list. The first time it is empty and switched off.</summary>
    public static void TryCreateNewWishlistInfo(string key, out WishlistInfomation dataOut)
    {
        if (DataAPIController.GetData<WishlistInfomation?>(DataPath.GACHA_WISHLIST_INFO, key) is { } known)
        {
            dataOut = known;
            return;
        }
        dataOut = new() { isWishlistOn = false };
        DataAPIController.SetData(dataOut.Clone(), DataPath.GACHA_WISHLIST_INFO, key);
    }

    /// <summary>An empty entry switches the wish list off.</summary>
    public static void ChangeWishlist(int id, int index, string key) => Change(key, wishes =>
    {
        wishes.listWishlistID[index] = id;
        if (id == -1) wishes.isWishlistOn = false;
    });

    public static void SetWishlistOnOrOff(bool isOn, string key) => Change(key, wishes => wishes.isWishlistOn = isOn);

    static void Change(string key, Action<WishlistInfomation> change)
    {
        TryCreateNewWishlistInfo(key, out var wishes);
        change(wishes);
        DataAPIController.SetData(wishes, DataPath.GACHA_WISHLIST_INFO, key);
    }
}
