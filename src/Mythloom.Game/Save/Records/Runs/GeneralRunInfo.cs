using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>General data of a run, and the growth of its enemies.</summary>
public sealed class GeneralRunInfo : SaveRecord<GeneralRunInfo>
{
    /// <summary>The number of cards removed at merchants; each raises the price of the next.</summary>
    public int currentRemovedCard;

    public int monsterKilled;
    public int eliteMonsterKilled;
    public int bossKilled;
    public Dictionary<string, MonsterEnhancePassive> listMonsterEnhancePassive = [];
    public Dictionary<string, EnemyEnhancePassivePoolData> listMonsterEnhancePassivePool = [];
}

/// <summary>A passive that the enemies of the run have gained.</summary>
public sealed class MonsterEnhancePassive : SaveRecord<MonsterEnhancePassive>
{
    public int id;
    public int stack;

    public MonsterEnhancePassive() { }

    [UnusedByGame]
    public MonsterEnhancePassive(int id)
    {
        this.id = id;
        stack = 1;
    }
}

/// <summary>A passive that the enemies of the run can still gain.</summary>
public sealed class EnemyEnhancePassivePoolData : SaveRecord<EnemyEnhancePassivePoolData>
{
    public int id;
    public int quantity;

    /// <summary>Its weight in the draw.</summary>
    public float rate;

    public EnemyEnhancePassivePoolData() { }

    public EnemyEnhancePassivePoolData(int id)
    {
        this.id = id;
        var row = ConfigController.ConfigMonsterEnhancePassivePool.GetRecordByKeySearch(id) ?? throw new ArgumentException($"No enemy can take passive {id}.");
        quantity = row.initQuantity;
        rate = row.rate;
    }
}
