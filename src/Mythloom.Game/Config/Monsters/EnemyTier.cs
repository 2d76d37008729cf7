namespace Mythloom.Game.Config;

/// <summary>How strong an enemy is meant to be.</summary>
public enum EnemyTier
{
    Monster = 1,
    EliteMonster = 2,
    Boss = 3,
}
