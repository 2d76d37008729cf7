namespace Mythloom.Game.Config;

/// <summary>What battles pay up to a stage.</summary>
public sealed class ConfigCurrencyRewardRecord
{
    public int id;

    /// <summary>The first stage to which it no longer applies.</summary>
    public int stageRange;
    public List<CurrencyRewardData> monsterCurrencyData = [];
    public List<CurrencyRewardData> eliteMonsterCurrencyData = [];
    public List<CurrencyRewardData> bossWeigthCurrencyData = [];

    /// <summary>What the number of class coins grows from, by tier.</summary>
    public List<ListCollect<float>> classCurrencyDrop = [];

    public List<CurrencyRewardData> GetData(EnemyTier tier) => tier.Choose(monsterCurrencyData, eliteMonsterCurrencyData, bossWeigthCurrencyData);

    public List<float> GetClassCurrencyValue(EnemyTier tier) => classCurrencyDrop[(int)tier - 1].data;
}
