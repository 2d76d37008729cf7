namespace Mythloom.Game.Config;

/// <summary>The game's constants, and formulas for prices, stats and weights.</summary>
public sealed class GameConfig
{
    /// <summary>The cards drawn for the first turn of a run.</summary>
    public const int INIT_DRAW = 4;
    public const int INIT_EARTH_ESSENCE = 4;
    public const int INIT_MANA = 3;
    public const int MAX_CLASS_LEVEL = 3;
    public const int MAX_CLASS_COUNT = 3;
    public const int MAX_ADDITIONAL_SKILL_QUANTITY = 4;

    public const string DIALOGUE_LOCALIZE_TABLE = "Dialogues";
    public const string GENERAL_LOCALIZE_TABLE = "General";
    public const string CHARACTER_LOCALIZE_TABLE = "Character";
    public const string CARD_LOCALIZE_TABLE = "Card";
    public const string KEYWORD_LOCALIZE_TABLE = "Keyword";
    public const string CAMPAIGN_MODE_LOCALIZE_TABLE = "CampaignMode";
    public const string ADVENTURE_LOCALIZE_TABLE = "Adventure";
    public const string QUEST_LOCALIZE_TABLE = "Quest";

    /// <summary>The stems of the texts and pictures of souls.</summary>
    public static readonly Dictionary<ComboType, string> COMBO_KEY = new()
    {
        [ComboType.GreenCombo] = "agi",
        [ComboType.BlueCombo] = "int",
        [ComboType.YellowCombo] = "yellow",
        [ComboType.RedCombo] = "red",
        [ComboType.PureCombo] = "pure",
        [ComboType.IceComboLv1] = "ice",
        [ComboType.DefenseMasteryComboLv1] = "block",
        [ComboType.OracleComboLv1] = "oracle",
    };

    public static readonly Dictionary<StatType, string> STAT_KEY = new()
    {
        [StatType.PhysicalPower] = "physic_power",
        [StatType.MagicalPower] = "magic_power",
        [StatType.AmplifyHealing] = "heal_power",
        [StatType.AmplifyBlock] = "shield_power",
        [StatType.ElementalPower] = "elememtal_power",
        [StatType.MaxHP] = "max_hp",
    };

    public static readonly Dictionary<ItemRarity, string> COLOR_BY_ITEM_RARITY = new()
    {
        [ItemRarity.Common] = "#766b55",
        [ItemRarity.Rare] = "#5f7dc8",
        [ItemRarity.Epic] = "#9068cc",
        [ItemRarity.Legendary] = "#8f6f38",
    };

    public static readonly Item RefreshClassShopCostByCoin = Item.Currency(CurrencyType.MysteriousCoin, 1);
    public static readonly Item RefreshClassShopCostByDiamond = Item.Currency(CurrencyType.Diamonds, 100);

    /// <summary>The settings exist as long as the game, independent of scenes.</summary>
    public static GameConfig instance { get; } = new();

    /// <summary>The word for a card that misses.</summary>
    [UnusedByGame]
    public static string WET_KEY => Texts.Adventure("wet");

    public ConfigGame config { get; private set; } = new();

    public Item GetAttachGemCost { get; private set; }

    public int ExpToLevelUp => config.expToLevelUp;

    public int StageToLevelUp => config.stageToLevelUp;

    public int StageToEnhance => config.stageToEnhance;

    public int GetRerollAdditionalSkillFee => config.rerollAdditionalSkillFee;

    public int ShardToUnlockCharacter => config.shardToUnlockCharacter;

    public int QuizAmount => config.quizAmount;

    public float RemoveGemBaseChance => config.removeGemBaseChance;

    public int BlackSmithAttachGemTime => config.blackSmithTimeUse[0];

    public int BlackSmithRemoveGemTime => config.blackSmithTimeUse[1];

    public float MainCardDropWeigthMul => config.cardRewardWeightMul[0];

    public float SubCardDropWeigthMul => config.cardRewardWeightMul[1];

    public float MapCardDropWeigthMul => config.cardRewardWeightMul[2];

    public void Init(ConfigGame configGame)
    {
        config = configGame;
        GetAttachGemCost = Item.Currency(CurrencyType.Coin, configGame.attachGemCost);
        LocalizeUtility.UpdateLocalizeValue(configGame.selectMapInSecretGate, "dialogue", "select-map-fee");
    }

    [UnusedByGame]
    public bool IsUnlockClass(int levelEnchance, int tier) => config.IsUnlockClass(levelEnchance, tier);

    [UnusedByGame]
    public int GetLevelUnlockClass(int tier) => config.GetLevelUnlockClass(tier);

    public int GetMaxEnhanceLevel(int tier) => config.GetMaxEnhanceLevel(tier);

    public int GetHeroShardConvert(int tier) => config.GetHeroShardConvert(tier);

    public int GetShardRequiredToEnhance(int currentLevel) => config.GetShardRequiredToEnhance(currentLevel);

    public int GetShardRequiredToMaxEnhance(int currentLevelEnhance, int tier) => config.GetShardRequiredToMaxEnhance(currentLevelEnhance, tier);

    public int GetShardGachaByTier(int tier) => config.shardGachaBytier[Math.Min(tier, config.shardGachaBytier.Count - 1)];

    public ListCollect<CharacterStatData> GetRecommenedStat(int tier) => config.recommendedStat[tier - 1];

    [UnusedByGame]
    public CurrencyType GetSkipStageCostType() => config.skipStageFeeData.currencyType;

    /// <summary>The price rises with each stage, but less and less.</summary>
    [UnusedByGame]
    public Item GetSkipStageCost(int stage)
    {
        var fee = config.skipStageFeeData;
        float cost = fee.Factors[0] * UtilitiesFunction.CubeRoot(fee.Factors[1] * stage + fee.Factors[2]) + fee.BaseReward;
        return Item.Currency(fee.currencyType, (int)MathF.Ceiling(cost));
    }

    /// <summary>A stat of a character outside battle. Both levels count from 1.</summary>
    public static float GetCharacterStat(CharacterStatData data, int levelEnhance, int level)
    {
        float value = data.statBase;
        if (data.enhanceFactor is [float perEnhance, ..]) value += perEnhance * (levelEnhance - 1);
        if (data.levelFactor is [float perLevel, ..]) value *= perLevel * (level - 1) + 1;
        return value;
    }

    /// <summary>The price rises by half for every card that the run has removed.</summary>
    public static Item GetRemoveCardCost(int cardRemoved) => Item.Currency(CurrencyType.Coin, (int)(MathF.Pow(1.5f, cardRemoved) * 10));

    /// <summary>A capacity that grows with the hero's level. Supplies are limited by the first of the two numbers alone.</summary>
    [UnusedByGame]
    public static int GetCharacterWeight(IReadOnlyList<float> weight, int dataCharacterLevel) =>
        (int)MathF.Ceiling(weight[0] + weight[1] * (dataCharacterLevel - 1));
}
