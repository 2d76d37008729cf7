using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Tutorial;

/// <summary>The cards that the merchant's two lessons use for the main class of the run, and the coins that pay for them.</summary>
public sealed record MerchantLessonGoods(int CardToBuy, int CardToRemove)
{
    const int CoinsForRemoval = 10;

    static readonly Dictionary<int, MerchantLessonGoods> ByClass = new()
    {
        [101] = new(1033, 1004), [102] = new(1007, 1023), [103] = new(1040, 1043), [104] = new(1053, 1054),
        [201] = new(2003, 2006), [202] = new(2037, 2026), [203] = new(2048, 2042), [204] = new(2071, 2065),
        [301] = new(3019, 3003), [302] = new(3018, 3020), [303] = new(3045, 3035), [304] = new(3058, 3052),
        [401] = new(4008, 4011), [402] = new(4020, 4017), [403] = new(4045, 4030), [404] = new(4053, 4047),
    };

    /// <summary>Null for a class that the lessons do not support.</summary>
    public static MerchantLessonGoods? OfRun() => DataAPIController.GetData<int[]?>(DataPath.CURRENT_ADVENT_CLASS) is [var main, ..] ? OfClass(main) : null;

    public static MerchantLessonGoods? OfClass(int id) => ByClass.GetValueOrDefault(ConfigInitCardDeckRecord.RootOf(id));

    /// <summary>
    /// Makes the card the merchant's only offer, before his stock is drawn, and gives the coins for it. In a resumed run it only puts the card up for sale
    /// again.
    /// </summary>
    public static void Offer(int cardToBuy)
    {
        var card = ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(cardToBuy, 0))!;
        MerchantEventData offer = new() { isAttachGem = true, canRerollConsume = false };
        if (IsFirstTime(DataTutorials.KEY_BUY_CARD)) DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, card.price);
        else if (DataAPIController.GetData<MerchantEventData?>(DataPath.DATA_MERCHANT_EVENT) is { } stored) offer = stored;
        offer.lsCard = [new() { idCard = card.id }, .. offer.lsCard.Skip(1)];
        DataAPIController.SetData(offer, DataPath.DATA_MERCHANT_EVENT);
    }

    /// <summary>Gives the coins for removing a first card, once in a run.</summary>
    public static void PayForRemoval()
    {
        if (IsFirstTime(DataTutorials.KEY_CONTROL_DECK)) DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, CoinsForRemoval);
    }

    /// <summary>Marks the lesson as prepared in the run's record.</summary>
    static bool IsFirstTime(string lesson)
    {
        if (DataAPIController.GetData<float>(DataPath.WORLD_INFO_CACHE_DATA, lesson) > 0) return false;
        DataAPIController.SetData(1f, DataPath.WORLD_INFO_CACHE_DATA, lesson);
        return true;
    }
}
