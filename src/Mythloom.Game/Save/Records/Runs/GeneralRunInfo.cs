using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>What a run has seen, and how its enemies have grown.</summary>
public sealed class GeneralRunInfo : SaveRecord<GeneralRunInfo>
{
    /// <summary>Cards removed at merchants; each makes the next one dearer.</summary>
    public int currentRemovedCard;

    public int monsterKilled;
    public int eliteMonsterKilled;
    public int bossKilled;
    public Dictionary<string, MonsterEnhancePassive> listMonsterEnhancePassive = [];
    public Dictionary<string, EnemyEnhancePassivePoolData> listMonsterEnhancePassivePool = [];
}

/// <summary>A passive that the enemies of the run have taken.</summary>
public sealed class MonsterEnhancePassive : SaveRecord<MonsterEnhancePassive>
{
    public int id;
    public int stack;

    public MonsterEnhancePassive()
    {
    }

    public MonsterEnhancePassive(int id)
    {
        this.id = id;
        stack = 1;
    }
}

/// <summary>A passive that the enemies of the run may still take.</summary>
public sealed class EnemyEnhancePassivePoolData : SaveRecord<EnemyEnhancePassivePoolData>
{
    public int id;
    public int quantity;

    /// <summary>Its weight in the draw.</summary>
    public float rate;

    public EnemyEnhancePassivePoolData()
    {
    }

    public EnemyEnhancePassivePoolData(int id)
    {
        this.id = id;
        var row = ConfigController.ConfigMonsterEnhancePassivePool.GetRecordByKeySearch(id) ?? throw new ArgumentException($"No enemy can take passive {id}.");
        quantity = row.initQuantity;
        rate = row.rate;
    }
}
