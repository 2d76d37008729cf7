namespace Mythloom.Game.Config;

/// <summary>The experience of battles from a stage on.</summary>
public sealed class ConfigEXPRewardRecord
{
    public int id;
    public int stageRange;
    public SimpleFormularData monsterEXPData = new();
    public SimpleFormularData eliteMonsterEXPData = new();
    public SimpleFormularData bossEXPData = new();

    public SimpleFormularData GetData(EnemyTier tier) => tier.Choose(monsterEXPData, eliteMonsterEXPData, bossEXPData);
}
