using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>A weight table: decides what one roll of a banner yields.</summary>
public interface IGachaResultWeight
{
    /// <summary>Supplies all random numbers of the table.</summary>
    GachaResultGetter Getter { set; }

    /// <summary>False when a roll would have nothing to pick from. Banners ask before they take the price.</summary>
    bool CanRoll { get; }

    /// <param name="tierIndex">The tier of a rolled hero, 5 for a pity hero, else 0.</param>
    Item Gacha(GachaPityManager? pitySystem, out int tierIndex, out bool isPity);

    /// <param name="wishList">The only Legendary heroes that can come.</param>
    Item Gacha(GachaPityManager? pitySystem, int[] wishList, out int tierIndex, out bool isPity);

    void AppendHeroPool(CharacterTier tier, ItemWeight weight);

    void AppendShardPool(CharacterTier tier, ItemWeight weight);
}
