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

    /// <summary>Null for an event that is no battle against a drawn monster.</summary>
    public static EnemyTier? ToEnemyTier(this StageEventType type) => type switch
    {
        StageEventType.Monster => EnemyTier.Monster,
        StageEventType.EliteMonster or StageEventType.Ambushed => EnemyTier.EliteMonster,
        StageEventType.BossMonster => EnemyTier.Boss,
        _ => null,
    };
}
