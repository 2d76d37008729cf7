using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The uses of a hero's remaining shards.</summary>
public static partial class DataInventoryAPI
{
    /// <summary>Whether further shards of the hero are of no use.</summary>
    public static bool IsHeroMaxEnhanceOrHaveEnoughShardToMaxEnhance(int id) => IsHeroReachMaxLevel(id).IsReached || GetShardCanBuy(id) <= 0;

    /// <summary>The number of shards that the hero can still use; negative if there are too many already.</summary>
    public static int GetShardCanBuy(int id)
    {
        int level = IsHeroReachMaxLevel(id).Level, need = GameConfig.instance.GetShardRequiredToMaxEnhance(Math.Max(level, 0), TierOf(id));
        if (level < 1) need += GameConfig.instance.ShardToUnlockCharacter;
        return need - ShardsOf(id);
    }

    [UnusedByGame]
    public static int GetShardRequiredToMaxEnhance(int idHero) =>
        GameConfig.instance.GetShardRequiredToMaxEnhance(Math.Max(IsHeroReachMaxLevel(idHero).Level, 0), TierOf(idHero));

    public static int HeroShardToMileage(CharacterTier tier, int convertAmount) =>
        convertAmount < 1 ? 0 : AmountMath.Fit((long)convertAmount * ConfigController.ConfigMileageConvert.rates[(int)tier - 1]);

    /// <param name="subtractShard">Whether the shards are taken; otherwise only the result is calculated.</param>
    public static int HeroShardToMileage(int idHero, int convertAmount, bool subtractShard)
    {
        if (subtractShard && convertAmount > 0) SubtractShard(idHero, convertAmount);
        return HeroShardToMileage((CharacterTier)TierOf(idHero), convertAmount);
    }

    /// <summary>Converts all shards of a hero to mileage and returns the amount.</summary>
    public static int ConvertRedundantShard(int idHero)
    {
        int shards = ShardsOf(idHero);
        if (shards < 1) return 0;
        int mileage = HeroShardToMileage(idHero, shards, subtractShard: true);
        AddItem(Item.Currency(CurrencyType.Mileage, mileage));
        return mileage;
    }

    /// <summary>The same for all heroes that can't be enhanced any further.</summary>
    public static int ConvertAllRedundantShards()
    {
        int[] grown = [.. Heroes.Values.Select(hero => hero.id).Where(id => IsHeroReachMaxLevel(id).IsReached)];
        return AmountMath.Total(grown.Select(ConvertRedundantShard));
    }

    static int ShardsOf(int hero) => DataAPIController.GetData<int>(DataPath.SHARD_DATA, hero);
}
