using Mythloom.Game.Config;

namespace Mythloom.Game.Gacha;

/// <summary>A weight table: determines the result of one roll of a banner.</summary>
public interface IGachaResultWeight
{
    /// <summary>The source of all random numbers for the table.</summary>
    GachaResultGetter Getter { set; }

    /// <summary>False if there is nothing to roll. Banners check this before they take the price.</summary>
    bool CanRoll { get; }

    /// <param name="tierIndex">The tier of a rolled hero, 5 for a pity hero, else 0.</param>
    Item Gacha(GachaPityManager? pitySystem, out int tierIndex, out bool isPity);

    /// <param name="wishList">Only these Legendary heroes can be rolled.</param>
    Item Gacha(GachaPityManager? pitySystem, int[] wishList, out int tierIndex, out bool isPity);

    void AppendHeroPool(CharacterTier tier, ItemWeight weight);

    void AppendShardPool(CharacterTier tier, ItemWeight weight);
}
