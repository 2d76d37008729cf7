using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>The records of the player's heroes.</summary>
public static class OwnedHeroes
{
    /// <summary>The hero that every player owns.</summary>
    public const int FirstHero = 17;

    /// <summary>The stored records under "K_" + id, not copies.</summary>
    public static Dictionary<string, PlayerHeroData> All => DataAPIController.GetRefData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS);

    /// <summary>The stored record, for reading only; null for a hero that is not owned.</summary>
    public static PlayerHeroData? Find(int id) => All.GetValueOrDefault(StringUtility.ToKey(id));

    /// <summary>A copy to be changed and stored.</summary>
    public static PlayerHeroData Copy(int id) => Find(id)?.Clone() ?? throw new ArgumentException($"Hero {id} is not owned.");

    public static void Store(PlayerHeroData hero) => DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, hero.id);

    public static void SetFavorite(int id, bool isFavorite)
    {
        var hero = Copy(id);
        hero.isFavorite = isFavorite;
        Store(hero);
    }
}
