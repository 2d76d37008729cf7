using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>What the shards of heroes are still good for.</summary>
public static partial class DataInventoryAPI
{
    /// <summary>Whether further shards of the hero are of no use.</summary>
    public static bool IsHeroMaxEnhanceOrHaveEnoughShardToMaxEnhance(int id) => IsHeroReachMaxLevel(id).IsReached || GetShardCanBuy(id) <= 0;

    /// <summary>How many more the hero can use; below 0 when there are too many already.</summary>
    public static int GetShardCanBuy(int id)
    {
        int level = IsHeroReachMaxLevel(id).Level, need = GameConfig.instance.GetShardRequiredToMaxEnhance(Math.Max(level, 0), TierOf(id));
        if (level < 1) need += GameConfig.instance.ShardToUnlockCharacter;
        return need - ShardsOf(id);
    }

    public static int GetShardRequiredToMaxEnhance(int idHero) =>
        GameConfig.instance.GetShardRequiredToMaxEnhance(Math.Max(IsHeroReachMaxLevel(idHero).Level, 0), TierOf(idHero));

    public static int HeroShardToMileage(CharacterTier tier, int convertAmount) =>
        convertAmount < 1 ? 0 : convertAmount * ConfigController.ConfigMileageConvert.rates[(int)tier - 1];

    /// <param name="subtractShard">Takes the shards; else it only says what they are worth.</param>
    public static int HeroShardToMileage(int idHero, int convertAmount, bool subtractShard)
    {
        if (subtractShard && convertAmount > 0) SubtractShard(idHero, convertAmount);
        return HeroShardToMileage((CharacterTier)TierOf(idHero), convertAmount);
    }

    /// <summary>Turns all shards of a hero into mileage and returns how much.</summary>
    public static int ConvertRedundantShard(int idHero)
    {
        int shards = ShardsOf(idHero);
        if (shards < 1) return 0;
        int mileage = HeroShardToMileage(idHero, shards, subtractShard: true);
        AddItem(Item.Currency(CurrencyType.Mileage, mileage));
        return mileage;
    }

    /// <summary>The same for all heroes that can grow no further.</summary>
    public static int ConvertAllRedundantShards()
    {
        int[] grown = [.. Heroes.Values.Select(hero => hero.id).Where(id => IsHeroReachMaxLevel(id).IsReached)];
        return grown.Sum(ConvertRedundantShard);
    }

    static int ShardsOf(int hero) => DataAPIController.GetData<int>(DataPath.SHARD_DATA, hero);
}
