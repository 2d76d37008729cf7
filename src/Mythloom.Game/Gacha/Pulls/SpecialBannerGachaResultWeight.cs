using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>The table of a banner with one mixed pool and one pity item.</summary>
public sealed class SpecialBannerGachaResultWeight(ConfigGachaBannerRecord config) : FixedPoolWeight
{
    public override bool CanRoll => config.pool.Count > 0;

    public override Item Gacha(GachaPityManager? pitySystem, out int tierIndex, out bool isPity)
    {
        isPity = pitySystem?.IsPity() == true;
        tierIndex = isPity ? (int)CharacterTier.Legendary : 0;
        if (isPity) return config.pityItem;
        if (Getter.GetRandomItemWeightFromListRate(config.pool) is not { } entry) return default;

        var item = Getter.Spread(entry.item, entry.error);
        return item.itemType == ItemType.Shard ? Getter.Spread(item, config.error) : item;
    }
}
