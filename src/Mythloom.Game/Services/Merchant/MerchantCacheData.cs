namespace Mythloom.Game.Services;

/// <summary>The benefits of a level of the merchant.</summary>
/// <param name="slotUnlocked">Offers that can be bought.</param>
/// <param name="discountChance">From 0 to 1.</param>
/// <param name="refreshTimeReduction">Seconds by which new goods come earlier than after a day.</param>
/// <param name="freeRefreshShopTime">Free renewals per day.</param>
/// <param name="refreshCost">Gold for each further one.</param>
/// <param name="poolID">The pool from which the goods are drawn.</param>
public readonly record struct MerchantCacheData(
    int slotUnlocked, float discountChance, double refreshTimeReduction, int freeRefreshShopTime, int refreshCost, int poolID)
{
    /// <summary>The level, as players see it, that unlocks a slot.</summary>
    public static int GetLevelUnlock(int index) => index * 10 - 80;
}

/// <summary>One line of the comparison between this level and the next. <param name="key">An entry of the general texts.</param></summary>
public readonly record struct NPCStatData(string key, float current, float next, NPCStatFormatType format);

public enum NPCStatFormatType
{
    Number = 0,
    Percentage = 1,
}
