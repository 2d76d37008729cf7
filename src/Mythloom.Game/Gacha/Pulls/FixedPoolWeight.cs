using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>A table without tiers, which ignores wishlists and additional entries.</summary>
public abstract class FixedPoolWeight : IGachaResultWeight
{
    public GachaResultGetter Getter { protected get; set; } = null!;

    public abstract bool CanRoll { get; }

    public abstract Item Gacha(GachaPityManager? pitySystem, out int tierIndex, out bool isPity);

    public Item Gacha(GachaPityManager? pitySystem, int[] wishList, out int tierIndex, out bool isPity) => Gacha(pitySystem, out tierIndex, out isPity);

    public void AppendHeroPool(CharacterTier tier, ItemWeight weight) { }

    public void AppendShardPool(CharacterTier tier, ItemWeight weight) { }
}
