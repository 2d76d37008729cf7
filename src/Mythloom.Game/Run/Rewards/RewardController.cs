using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;

namespace Mythloom.Game.Run;

/// <summary>
/// Generates all rewards of a run. A battle's reward is generated and saved when the enemy appears, so that leaving the run doesn't change it.
/// </summary>
public sealed class RewardController
{
    readonly CardRewardManager cardRewardManager;
    readonly AttachmentGemRewardManager _attachmentGemRewardManager;

    /// <summary>Created when a run is set up; reads its stage and classes from the save.</summary>
    /// <param name="cardPoolId">The pool of the map's cards; 0 for none, or while no map is chosen.</param>
    public RewardController(int cardPoolId = 0)
    {
        instance = this;
        int[] classes = DataAPIController.GetData<int[]>(DataPath.CURRENT_ADVENT_CLASS);
        (cardRewardManager, _attachmentGemRewardManager) = (new(classes, cardPoolId), new(classes));
        if (WorldInformation.instance is { } run) run.EnterNewMap += CurrencyRewardManager.OnEnterNewMap;
    }

    /// <summary>The instance of the current run, or of the last one.</summary>
    public static RewardController? instance { get; private set; }

    public CurrencyRewardManager CurrencyRewardManager { get; } = new();

    public bool IsBonusCurrencyReward => CurrencyRewardManager.IsBonus;

    static int Stage => WorldInformation.instance?.CurrentStage ?? DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    /// <summary>Called when the player enters another map.</summary>
    public void SetDataCardPool(int cardPoolId) => cardRewardManager.SetDataCardPool(cardPoolId);

    /// <summary>Cards for merchants; the same card may occur several times.</summary>
    public List<Int2> GetCardRewards(int quantity) => cardRewardManager.GetReward(quantity);

    public List<Int2> GetCardRewards(EnemyTier tier) => cardRewardManager.GetRewards(tier);

    public List<Int2> GetUniqueCardRewards() => cardRewardManager.GetUniqueReward(cardRewardManager.GetQuantity());

    public List<Int2> GetCardRewardsByCardRarity(int quantity, List<CardRarity> cardRarities) =>
        CardRewardManager.GetRewardByRarityCondition(quantity, cardRarities);

    public List<Int2> GetCardRewardsByCardCondition(int quantity, Func<ConfigCardDataRecord, bool> condition) =>
        CardRewardManager.GetRewardByCondition(quantity, condition);

    public List<(CurrencyType, int)> GetCurrencyReward(EnemyTier tier) => CurrencyRewardManager.GetReward(tier, Stage);

    public List<(CurrencyType, int)> GetCurrencyReward(List<CurrencyRewardData> data) => CurrencyRewardManager.GetReward(data, Stage);

    /// <inheritdoc cref="CurrencyRewardManager.GetRewardStageEvent"/>
    public List<(CurrencyType, int)> GetRewardStageEvent(int seed) => CurrencyRewardManager.GetRewardStageEvent(seed);

    public (int IdClass, int Amount) GetClassCurrencyReward(EnemyTier enemyTier) => CurrencyRewardManager.GetClassCurrencyReward(enemyTier, Stage);

    public PlayerConsumableItem GetAttachmentGemReward(EnemyTier tier, int amount) => _attachmentGemRewardManager.GetReward(tier, amount);

    public PlayerConsumableItem GetAttachmentGemReward(int amount) => _attachmentGemRewardManager.GetReward(amount);

    public List<PlayerConsumableItem> GetUniqueAttachmentGemReward(int amount) => _attachmentGemRewardManager.GetUniqueAttachmentGemReward(amount);

    /// <summary>A gem of at least this rarity.</summary>
    public PlayerConsumableItem GetRewardWithRarityCondition(int amount, ItemRarity rarity) =>
        _attachmentGemRewardManager.GetRewardWithRarityCondition(amount, rarity);

    /// <summary>Random skill groups except the excluded ones; fewer if there aren't enough.</summary>
    public static List<int> GetSkillReward(int quantity, IReadOnlyCollection<int>? excluded = null)
    {
        var pool = ConfigController.ConfigAdditionalSkillRewardPool.GetRecordByStage(Stage).pool.Where(skill => excluded?.Contains(skill) != true).ToList();
        string name = $"{pool.Count} skills of the stage";
        var skills = DrawFrom(pool, quantity);
        foreach (int skill in skills) RewardLog.Add(Stage, null, name, "any rarity", $"skill {skill}");
        return skills;
    }

    /// <param name="level">The enemy's level.</param>
    [UnusedByGame]
    public static float GetEXPReward(EnemyTier tier, int level) => EXPRewardManager.GetEXPReward(tier, level, BaseGameplayMode.instance!.GetPlayerLevel());

    /// <summary>
    /// Heroes of the account who can give blessings, without the hero of the run. If there are too few, all are returned, including that hero.
    /// </summary>
    public static List<int> GetGodBlessing(int count)
    {
        List<int> heroes = [];
        DataAPIController.QueryData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, hero => heroes.Add(hero.id));
        heroes.Remove(DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT));
        if (count >= heroes.Count) return heroes;
        heroes.Remove(DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));
        heroes.RemoveAll(ConfigCharacter.IsGetableNPC);
        return DrawFrom(heroes, count);
    }

    /// <summary>Removes and returns up to that many random entries of the pool.</summary>
    public static List<int> DrawFrom(List<int> pool, int count)
    {
        List<int> chosen = [];
        while (chosen.Count < count && pool.Count > 0)
        {
            int entry = UtilitiesFunction.GetRandomElementOfList(pool);
            pool.Remove(entry);
            chosen.Add(entry);
        }
        return chosen;
    }

    /// <summary>Generates the reward of a battle against an enemy of this tier.</summary>
    public void RollCombatReward(EnemyTier tier)
    {
        var currencies = GetCurrencyReward(tier);
        var cards = GetCardRewards(tier);
        var gem = GetAttachmentGemReward(tier, 1);
        SetCombatReward(currencies, cards, gem, GetClassCurrencyReward(tier), [], RelicRewardManager.GetReward(tier));
    }

    /// <summary>For dungeon monsters, which also give class coins and items of their own.</summary>
    public void RollCombatReward(EnemyTier tier, IReadOnlyList<Item> itemRewards)
    {
        var coins = GetClassCurrencyReward(tier);
        var cards = GetCardRewards(tier);
        SetCombatReward(coins, cards, GetAttachmentGemReward(tier, 1), [.. itemRewards]);
    }

    /// <summary>For fixed battles, whose table row lists the rewards; only the amounts are random.</summary>
    public void SetCombatReward(ConfigFixedBattleEventRecord battle)
    {
        var currencies = GetCurrencyReward(battle.currencyRewardData);
        var gem = PlayerConsumableItem.AttachmentGem(battle.gemReward.id, battle.gemReward.amount);
        var coins = GetClassCurrencyReward(battle.monsterTier);
        SetCombatReward(currencies, battle.listCardReward, gem, coins, battle.consumableRewards, RelicRewardManager.GetReward(battle.monsterTier));
    }

    [UnusedByGame]
    public static void SetCombatReward(
        List<(CurrencyType, int)> rewardCurrency, List<Int2> idCardReward, PlayerConsumableItem gem, (int, int) classCurrencyDrop) =>
        SetCombatReward(rewardCurrency, idCardReward, gem, classCurrencyDrop, []);

    [UnusedByGame]
    public static void SetCombatReward(List<(CurrencyType, int)> rewardCurrency, List<Int2> idCardReward, Item gem, (int, int) classCurrencyDrop,
        List<Item> consumableRewards) =>
        SetCombatReward(rewardCurrency, idCardReward, PlayerConsumableItem.AttachmentGem(gem.id, gem.amount), classCurrencyDrop, consumableRewards);

    public static void SetCombatReward((int, int) classCurrencyDrop, List<Int2> idCardReward, PlayerConsumableItem gem, List<Item> itemRewards) =>
        SetCombatReward([], idCardReward, gem, classCurrencyDrop, itemRewards);

    static void SetCombatReward(
        List<(CurrencyType, int)> currencies, List<Int2> cards, PlayerConsumableItem gem, (int Id, int Amount) coins, List<Item> items,
        WorldItemData? relic = null) =>
        DataAPIController.SetData(new CombatRewardData
        {
            rewardCurrency = currencies,
            idCardReward = cards,
            attachmentGem = gem,
            classDrop = new(coins.Id, coins.Amount),
            listItemRewards = items,
            relic = relic,
        }, DataPath.COMBAT_REWARD);
}
