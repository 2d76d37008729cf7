using Mythloom.Game.Services;

namespace Mythloom.Game.Gacha;

/// <summary>Rolls the results of one banner. The banner itself takes the price and gives the results.</summary>
public sealed class GachaManager
{
    /// <summary>The highest hero tier that any banner has rolled since the last reset.</summary>
    public static int currentMaxTier { get; private set; }

    public Item x1GachaCost { get; set; }

    public Item x10GachaCost { get; set; }

    /// <summary>Null until <see cref="Init"/>.</summary>
    public GachaResultGetter? gachaResultGetter { get; private set; }

    public GachaPityManager pitySystem { get; private set; } = new NonGachaPityManager();

    [UnusedByGame]
    public bool IsEnoughCurrencyToGacha1Time => IsEnoughCurrency(x1GachaCost);

    [UnusedByGame]
    public bool IsEnoughCurrencyToGacha10Time => IsEnoughCurrency(x10GachaCost);

    /// <summary>False without a table, or if the table is empty.</summary>
    public bool CanRoll => gachaResultGetter?.weight.CanRoll ?? false;

    GachaResultGetter Getter => gachaResultGetter ?? throw new InvalidOperationException("The banner has no weight table.");

    public static bool IsEnoughCurrency(Item cost) => DataInventoryAPI.IsHaveEnoughCurrency(cost.id, cost.amount);

    [UnusedByGame]
    public static bool IsEnoughPackCurrency(Item cost) => DataInventoryAPI.IsHaveEnoughPackCurrency(cost.id, cost.amount);

    /// <summary>Converts a hero that is already owned, and shards that their hero no longer needs.</summary>
    public static GachaResultData GetResult(Item itemResult)
    {
        var rolled = itemResult.itemType == ItemType.Hero ? Item.Hero(itemResult.id) : itemResult;
        var converted = Item.Convert(rolled);
        return converted == rolled ? new(rolled) : new(rolled, converted);
    }

    /// <param name="isReset">If the answer is true, also resets the tier.</param>
    public static bool IsMaxCurrentTierLargerOrEqual(int tier, bool isReset)
    {
        if (currentMaxTier < tier) return false;
        if (isReset) currentMaxTier = 0;
        return true;
    }

    public void Init(IGachaResultWeight weight, GachaPityManager? pitySystem, Item x1Cost, Item x10Cost)
    {
        gachaResultGetter = new(weight);
        this.pitySystem = pitySystem ?? new NonGachaPityManager();
        x1GachaCost = x1Cost;
        x10GachaCost = x10Cost;
    }

    [UnusedByGame]
    public void SetX1Cost(Item cost) => x1GachaCost = cost;

    [UnusedByGame]
    public void SetX10Cost(Item cost) => x10GachaCost = cost;

    public void SetSeed(int seed) => Getter.Seed = seed;

    /// <summary>Makes one pull. The pity counter is increased before the roll.</summary>
    public GachaResultData Gacha(int[]? wishList = null)
    {
        pitySystem.Count(1);
        int tier;
        var (item, isPity) = wishList is null ? Getter.Gacha(pitySystem, out tier) : Getter.Gacha(pitySystem, wishList, out tier);
        var result = GetResult(item);
        if (isPity) pitySystem.OnTrigger(result, tier);
        currentMaxTier = Math.Max(currentMaxTier, tier);
        return result;
    }
}
