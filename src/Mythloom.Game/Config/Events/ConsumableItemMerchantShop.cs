namespace Mythloom.Game.Config;

/// <summary>A consumable that a merchant may have.</summary>
public readonly struct ConsumableItemMerchantShop(UsableConsumableItemType type, int[] amount, int pricePerStack, float weight)
{
    public readonly UsableConsumableItemType type = type;
    public readonly float weight = weight;
    public readonly int pricePerStack = pricePerStack;

    /// <summary>One of these is offered.</summary>
    public readonly int[] amount = amount;

    /// <summary>Reads "type~weight~price~amount,amount".</summary>
    public static ConsumableItemMerchantShop FromString(string text)
    {
        Pieces parts = new(text, '~');
        return new((UsableConsumableItemType)parts.Member(0, typeof(UsableConsumableItemType)), [.. parts.Wholes(3)], parts.Whole(2), parts.Decimal(1));
    }
}

public class ConsumableItemMerchantShopSerializer() : EntriesConverter<ConsumableItemMerchantShop>(ConsumableItemMerchantShop.FromString, allowsGaps: false);
