namespace Mythloom.Game.Config;

public static class EnemyTierExtensions
{
    /// <summary>Chooses a value by tier. Every tier except common and elite counts as a boss.</summary>
    public static T Choose<T>(this EnemyTier tier, T monster, T elite, T boss) => tier switch
    {
        EnemyTier.Monster => monster,
        EnemyTier.EliteMonster => elite,
        _ => boss,
    };
}
