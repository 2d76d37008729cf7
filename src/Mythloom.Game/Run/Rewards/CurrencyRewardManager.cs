using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Game.Run;

/// <summary>Calculates how much money a run gives. Amounts grow with the stage.</summary>
public class CurrencyRewardManager
{
    public CurrencyRewardManager()
    {
        if (GameManager.CurrentGameMode != GameMode.Endless) return;
        currentMapRecord = ConfigController.ConfigMap.GetRecordByKeySearch(DataAPIController.GetData<int>(DataPath.CURRENT_ENDLESS_MAP_ID));
        IsBonus = DataAPIController.GetData<bool>(DataPath.ENDLESS_MODE_IS_BONUS_ON);
    }

    protected CurrencyRewardManager(bool isBonus) => IsBonus = isBonus;

    /// <summary>True for an endless run with increased diamonds.</summary>
    public bool IsBonus { get; }

    protected ConfigMapRecord? currentMapRecord { get; set; }

    /// <summary>The stage that selects the table row for battle rewards.</summary>
    protected virtual int RewardStage => Stage;

    float DiamondFactor => IsBonus ? 1 + ConfigController.ConfigEndlessBonus.percentBonusCurrency : 1;

    static int Stage => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    static List<CurrencyRewardData> StageEventRewards => ConfigController.ConfigStageEventCurrencyReward.GetRecordByStage(Stage).rewardData;

    public void OnEnterNewMap(Node node) => currentMapRecord = ConfigController.ConfigMap.GetRecordByKeySearch(node.IdNode);

    /// <summary>The reward of a battle.</summary>
    public List<(CurrencyType, int)> GetReward(EnemyTier tier, int stage) =>
        GetReward(ConfigController.ConfigCurrencyReward.GetRecordByStage(RewardStage).GetData(tier), stage, tier);

    public List<(CurrencyType, int)> GetReward(List<CurrencyRewardData> data, int stage, EnemyTier? tier = null) =>
        Roll(data, stage, tier, static () => Chance.Value,
            reward => GetRewardValue(reward, reward.currencyType == CurrencyType.Diamonds ? DiamondFactor : 1, stage));

    /// <summary>The reward for choosing a stage event. It depends only on the seed, so that it can be shown before the choice.</summary>
    public static List<(CurrencyType, int)> GetRewardStageEvent(int seed) => GetRewardBySeed(StageEventRewards, seed);

    public static List<(CurrencyType, int)> GetRewardBySeed(List<CurrencyRewardData> data, int seed)
    {
        SeededRandom random = new(seed);
        return Roll(data, RunStage, null, () => (float)random.NextDouble(), reward => GetRewardValue(reward, 1, RunStage));
    }

    /// <summary>A base and a factor times the cube root of the stage.</summary>
    public static int GetRewardValue(CurrencyRewardData? data, float multiplier, int stage) => data is null
        ? 0
        : (int)MathF.Ceiling((data.Factors[0] * UtilitiesFunction.CubeRoot(data.Factors[1] * stage + data.Factors[2]) + data.BaseReward) * multiplier);

    /// <summary>For stage events that pay a single amount; 0 for a currency that they don't pay.</summary>
    public static int GetStageRewardByType(CurrencyType type, float multiplier = 1) =>
        GetRewardValue(StageEventRewards.Find(reward => reward.currencyType == type), multiplier, RunStage);

    /// <summary>Class coins of a battle. Only maps of the endless mode have any.</summary>
    public (int IdClass, int Amount) GetClassCurrencyReward(EnemyTier tier, int stage)
    {
        if (currentMapRecord is not { classCurrencyDropable.Count: > 0 } map) return default;
        int id = RandomFromWeight<int>.GetRandomIndexFromListRate(map.classCurrencyDropable);
        if (id == 0 || ConfigController.ConfigCurrencyReward.GetRecordByStage(RewardStage).GetClassCurrencyValue(tier) is not [var start, var growth, ..])
            return default;
        float value = start + growth * stage, whole = MathF.Floor(value);
        int coins = (int)whole + (Chance.Value < value - whole ? 1 : 0);
        RewardLog.Add(stage, tier, "class coins of the map", $"{value:0.##} on average", coins > 0 ? $"{coins} of class {id}" : null);
        return (id, coins);
    }

    static int RunStage => WorldInformation.instance?.CurrentStage ?? Stage;

    static List<(CurrencyType, int)> Roll(
        List<CurrencyRewardData> data, int stage, EnemyTier? tier, Func<float> draw, Func<CurrencyRewardData, int> value)
    {
        List<(CurrencyType, int)> rewards = [];
        // Draws a random number even for entries that pay nothing, so that no entry changes the next one's result.
        foreach (var reward in data)
        {
            int amount = draw() <= reward.weight ? value(reward) : 0;
            if (amount > 0) rewards.Add((reward.currencyType, amount));
            RewardLog.Add(stage, tier, $"{reward.currencyType}", $"chance {reward.weight}", amount > 0 ? $"{amount}" : null);
        }
        return rewards;
    }
}
