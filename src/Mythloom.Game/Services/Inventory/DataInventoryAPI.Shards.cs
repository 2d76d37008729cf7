using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Which heroes the player has, and what their shards are still good for.</summary>
public static partial class DataInventoryAPI
{
    public static bool IsUnlockedCharacter(int id) => DataAPIController.TryGetRefData(DataPath.UNLOCKED_CHARACTERS, id, out PlayerHeroData _);

    /// <summary>The level is -1 for a hero that is not owned.</summary>
    public static (bool IsReached, int Level) IsHeroReachMaxLevel(int id)
    {
        if (!DataAPIController.TryGetRefData(DataPath.UNLOCKED_CHARACTERS, id, out PlayerHeroData hero)) return (false, -1);
        return (hero.level >= GameConfig.instance.GetMaxEnhanceLevel(TierOf(id)), hero.level);
    }

    /// <summary>Whether further shards of the hero are of no use.</summary>
    public static bool IsHeroMaxEnhanceOrHaveEnoughShardToMaxEnhance(int id)
    {
        var (isReached, level) = IsHeroReachMaxLevel(id);
        if (isReached) return true;
        int need = GameConfig.instance.GetShardRequiredToMaxEnhance(level, TierOf(id));
        if (level < 0) need += GameConfig.instance.ShardToUnlockCharacter;
        return Item.GetItemAmount(Item.Shard(id, 0)) >= need;
    }

    public static int HeroShardToMileage(CharacterTier tier, int convertAmount) =>
        convertAmount < 1 ? 0 : convertAmount * ConfigController.ConfigMileageConvert.rates[(int)tier - 1];

    static int TierOf(int hero) => (int)(ConfigController.ConfigCharacter.GetRecordByKeySearch(hero)?.tier ?? CharacterTier.Common);
}
