using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Task = Mythloom.Game.Quests.Task;

namespace Mythloom.Game.Services;

/// <summary>The current run of any mode: the hero's health and stats, money, and the record of the next battle.</summary>
public static partial class DataAdventureAPI
{
    public const int TUTORIAL_CHARACTER = 18;

    /// <summary>Has the same effect as the hero's form, and therefore the same cooldown.</summary>
    public const int LOKI_UNIQUE_SKILL = 70671;

    static readonly DamageElemental[] Elements = [DamageElemental.Earth, DamageElemental.Fire, DamageElemental.Water, DamageElemental.Nature];

    /// <summary>The world of the current run; null between runs.</summary>
    public static IRunWorld? World { get; set; }

    /// <summary>The level in the current mode. If it is null, the level in the run's record is used.</summary>
    public static Func<int>? ModeLevelEnhance { get; set; }

    public static string dataAdventurePath => DataPath.RunRoot;

    /// <summary>The hero's stats at the start of the run.</summary>
    public static Dictionary<string, float> CharacterBaseStat { get; set; } = [];

    /// <summary>The hero's full Health between battles.</summary>
    public static float SavedMaxHealth => MaxHealth(DataAPIController.GetData<Dictionary<string, float>>(DataPath.CHARACTER_SOUL_STAT));

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    static int Hero => DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID);

    /// <summary>The hero's enhance level in the current mode.</summary>
    public static int GetPlayerLevelEnhance() => ModeLevelEnhance?.Invoke() ?? HeroTemporaryEnhanceHandler.GetLevelAdventure(Hero);

    [UnusedByGame]
    public static void SetupBaseStat(PlayerHeroData hero) =>
        CharacterBaseStat = GetSoulStats(hero.id, HeroTemporaryEnhanceHandler.GetLevelAdventure(hero.id));

    /// <summary>A hero's stats outside battle. Both levels count from 1.</summary>
    public static Dictionary<string, float> GetSoulStats(int idCharacter, int levelEnhance, int level = 1) =>
        GetSoulStats(ConfigController.ConfigCharacter.GetRecordByKeySearch(idCharacter)!.statData, levelEnhance, level);

    /// <summary>Resistances and weaknesses by element; the four elements always have an entry.</summary>
    public static Dictionary<DamageElemental, int> GetResistanceData(int idCharacter)
    {
        Dictionary<DamageElemental, int> resistances = [];
        foreach (var row in ConfigController.ConfigCharacter.GetRecordByKeySearch(idCharacter)!.lsResistanceData) resistances[row.elemental] = row.stack;
        foreach (var element in Elements) resistances.TryAdd(element, 0);
        return resistances;
    }

    /// <summary>Sets the hero's stats in battle to those of a run level, and keeps the share of health.</summary>
    [UnusedByGame]
    public static (Dictionary<string, float> Old, Dictionary<string, float> New) SetPlayerLevel(int level)
    {
        string statPath = DataPath.SoulStatDataPath(TargetType.Self), healthPath = DataPath.CurrentHPDataPath(TargetType.Self);
        var before = DataAPIController.GetData<Dictionary<string, float>?>(statPath) ?? [];
        var after = GetSoulStats(Hero, HeroTemporaryEnhanceHandler.GetLevelAdventure(Hero), level);
        DataAPIController.SetData(after, statPath);
        DataAPIController.SetData(SameShare(DataAPIController.GetData<float>(healthPath), before, after), healthPath);
        return (before, after);
    }

    /// <summary>Replaces the hero of the run, and keeps the share of health.</summary>
    public static void SwapCharacter(int idCharacter, int currentLevel)
    {
        DataAPIController.SetData(idCharacter, DataPath.PLAYER_CHARACTER_ID);
        Quests.PlayCharacter(idCharacter);
        var run = DataAPIController.GetData<AdventureData>(dataAdventurePath);
        var before = run.attributes.soulStat;
        int levelEnhance = OwnedHeroes.Find(idCharacter)?.level ?? 1;
        run.attributes.soulStat = GetSoulStats(idCharacter, levelEnhance, currentLevel);
        run.damageResistance = GetResistanceData(idCharacter);
        run.currentHp = SameShare(run.currentHp, before, run.attributes.soulStat);
        DataAPIController.SetData(run, dataAdventurePath);
    }

    /// <summary>Prepares the hero for a battle. The code that creates the enemy afterwards decides who begins.</summary>
    public static void OnInitNewDataCombat()
    {
        bool isOwnTurn = DataAPIController.GetData<TargetType>(DataPath.CURRENT_TURN_OWNER) == TargetType.Self;
        // There is no battle record after the last boss of a loop.
        if (!DataAPIController.IsHasData<CombatData>(DataPath.COMBAT_DATA)) DataAPIController.SetData(new CombatData(), DataPath.COMBAT_DATA);
        var deck = Deck();
        foreach (var card in deck) card.isOriginal = true;
        DataAPIController.SetData(new DataCharacterInCombat
        {
            id = Hero,
            classData = SkillsForBattle(),
            drawSeed = Clock.Ticks,
            currentHp = DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER),
            isUsingForm = true,
            turnCD = isOwnTurn ? 1 : 0,
            listCardInDeck = deck,
        }, DataPath.DATA_CHARACTER_IN_COMBAT);
        DataAPIController.SetData(new CurrentCombatState(), DataPath.CURRENT_COMBAT_STATE_DATA_CHARACTER);
    }

    /// <summary>Changes the health between battles and returns the new value. It can be 0 or less, so the caller must check for death.</summary>
    public static float ChangeHP(float strength, EffectType effectType, TargetType target)
    {
        if (effectType is not (EffectType.Flat or EffectType.Percent)) return 0;
        float most = SavedMaxHealth;
        float change = effectType == EffectType.Percent ? most * strength : strength;
        float health = Math.Min(DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER) + change, most);
        DataAPIController.SetData(health, DataPath.CURRENT_HP_DATA_CHARACTER);
        return health;
    }

    /// <summary>Takes this share of full health, but leaves 1.</summary>
    public static void Wound(float share)
    {
        float health = DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER);
        ChangeHP(-Math.Clamp(share * SavedMaxHealth, 0, Math.Max(health - 1, 0)), EffectType.Flat, TargetType.Self);
    }

    /// <summary>Returns the new amount, at least 0.</summary>
    public static int ChangeCurrency(CurrencyType type, int amount)
    {
        int left = DataAPIController.ChangeAmountIntData(amount, DataPath.IN_RUN_CURRENCY_DATA, type, true);
        DataAPIController.OnUsingCurrency?.Invoke(left, type);
        return left;
    }

    [UnusedByGame]
    public static bool IsEnoughCurrencyAdventure(Item cost) => IsEnoughCurrencyAdventureShort(cost.amount, (CurrencyType)cost.id);

    public static bool IsEnoughCurrencyAdventureShort(int amount, CurrencyType type) =>
        DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, type) >= amount;

    [UnusedByGame]
    public static bool IsEnoughClassCurrencyAdventure(int idClass, int amount) =>
        DataAPIController.GetData<int>(DataPath.IN_RUN_CLASS_CURRENCY, idClass) >= amount;

    /// <summary>Pays the price, if there is enough.</summary>
    public static bool UsingCurrencyAdventure(int amount, CurrencyType type)
    {
        if (!IsEnoughCurrencyAdventureShort(amount, type)) return false;
        ChangeCurrency(type, -amount);
        return true;
    }

    /// <summary>Adds a reward to the run.</summary>
    public static void AddItem(Item item)
    {
        switch (item.itemType)
        {
            case ItemType.ConsumableItem:
                AddConsumableItem(ConsumableItemType.UsableConsumableItem, item.id, item.amount);
                break;
            case ItemType.ClassCurrency:
                DataAPIController.ChangeAmountIntData(item.amount, DataPath.IN_RUN_CLASS_CURRENCY, item.id, true);
                break;
            case ItemType.Currency:
                ChangeCurrency((CurrencyType)item.id, item.amount);
                break;
            default:
                Log.Warning("Havent suport this kind of item yet");
                break;
        }
    }

    public static void AddItems(IReadOnlyList<Item> items)
    {
        foreach (var item in items) AddItem(item);
    }

    public static bool IsHasEnoughMana(int cost) => cost == 0 || DataAPIController.GetData<int>(DataPath.CURRENT_MANA_DATA_CHARACTER) >= cost;

    // These change the mana that a battle begins with. A hero who fights already keeps his own.

    [UnusedByGame]
    public static void ChangeMana(int delta) => DataAPIController.ChangeAmountIntData(delta, DataPath.CURRENT_MANA_DATA_CHARACTER, true);

    public static void SetMana(int mana) => DataAPIController.SetData(mana, DataPath.CURRENT_MANA_DATA_CHARACTER);

    [UnusedByGame]
    public static void ResetMana() => SetMana(DataAPIController.GetData<int>(DataPath.INIT_MANA_STAT));

    /// <summary>Returns the number of the new round.</summary>
    public static int OnNewRound() => DataAPIController.ChangeAmountIntData(1, DataPath.CURRENT_ROUND_DATA_CHARACTER, false);

    /// <summary>A change of colour resets the number of souls, unless the old or the new colour is the pure one.</summary>
    [UnusedByGame]
    public static void AddCombo(int value, ComboType type)
    {
        if (value == 0) return;
        var stored = DataAPIController.GetData<DataCharacterSoulCollected>(DataPath.SOUL_COLLECTED_DATA_CHARACTER);
        if (type == stored.currentSoulType)
        {
            DataAPIController.ChangeAmountIntData(value, DataPath.CURRENT_SOUL_COLLECTED_DATA_CHARACTER, true);
            return;
        }
        int kept = ComboType.PureCombo == type || ComboType.PureCombo == stored.currentSoulType ? stored.currentSoul : 0;
        DataCharacterSoulCollected souls = new() { currentSoulType = type, currentSoul = kept + value };
        DataAPIController.SetData(souls, DataPath.SOUL_COLLECTED_DATA_CHARACTER);
    }

    [UnusedByGame]
    public static void ConvertCardDeckFromPipe()
    {
        DataAPIController.SetData(DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_CARD_IN_DISCARD_PILE), DataPath.LIST_DRAW_CARD_IN_DECK);
        DataAPIController.SetData(new List<CardInHandData>(), DataPath.LIST_CARD_IN_DISCARD_PILE);
    }

    [UnusedByGame]
    public static bool IsAlreadyAddPoolEnemyPassive(int id) =>
        DataAPIController.TryGetData(DataPath.ENEMY_ENHANCE_PASSIVE_POOL, id, out EnemyEnhancePassivePoolData? _);

    public static void AddToEnemyEnhancePool(int id) => DataAPIController.SetData(new EnemyEnhancePassivePoolData(id), DataPath.ENEMY_ENHANCE_PASSIVE_POOL, id);

    /// <summary>Gives one of these passives to the enemies.</summary>
    [UnusedByGame]
    public static void GetFromEnhancePool(int id)
    {
        if (DataAPIController.GetData<EnemyEnhancePassivePoolData?>(DataPath.ENEMY_ENHANCE_PASSIVE_POOL, id) is not { } pool) return;
        pool.quantity--;
        var taken = DataAPIController.GetData<MonsterEnhancePassive?>(DataPath.ENEMY_ENHANCE_PASSIVE, id) ?? new() { id = id };
        taken.stack++;
        DataAPIController.SetData(taken, DataPath.ENEMY_ENHANCE_PASSIVE, id);
        DataAPIController.SetData(pool, DataPath.ENEMY_ENHANCE_PASSIVE_POOL, id);
    }

    /// <summary>Counts for this run. The account keeps the value of the best run.</summary>
    public static void ChangeTaskDataRun(int value, TaskType type, params int[] parameters)
    {
        string key = Task.GetTaskCollectionDataKey(type, parameters);
        SetTaskDataRun((int)DataAPIController.ChangeAmountFloatData(value, DataPath.WORLD_INFO_CACHE_DATA, key, false), type, parameters);
    }

    /// <summary>Reports the progress of this run. The account keeps the value of the best run.</summary>
    public static void SetTaskDataRun(int value, TaskType type, params int[] parameters)
    {
        string key = Task.GetTaskCollectionDataKey(type, parameters);
        if (QuestUltility.GetOrCreateCacheDataCollection(type, key) < value) Quests.Set(type, key, value, true, parameters);
        else Quests.SetNonDC(type, value, parameters);
    }

    internal static float MaxHealth(Dictionary<string, float> stats) => stats.GetValueOrDefault(StringUtility.ToKey(StatType.MaxHP));

    static Dictionary<string, float> GetSoulStats(List<CharacterStatData> rows, int levelEnhance, int level) =>
        rows.ToDictionary(row => StringUtility.ToKey(row.statType), row => GameConfig.GetCharacterStat(row, levelEnhance, level));

    static float SameShare(float health, Dictionary<string, float> before, Dictionary<string, float> after) =>
        MaxHealth(before) > 0 ? health / MaxHealth(before) * MaxHealth(after) : MaxHealth(after);

    /// <summary>The three slots of the run, then the hero's own skill, with the cooldowns of a new battle.</summary>
    internal static ClassData[] SkillsForBattle()
    {
        var slots = DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER);
        var skills = new ClassData[4];
        for (int i = 0; i < skills.Length; i++) skills[i] = i < 3 && slots.GetSafe(i, null) is { } slot ? Rested(slot.id) : ClassData.NotAvailable;
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(Hero);
        if (hero is null || !hero.HasUnlockUniqueSkill(GetPlayerLevelEnhance())) return skills;
        int own = hero.uniqueSkillID.x;
        skills[3] = new(own) { cooldown = own == LOKI_UNIQUE_SKILL ? InitCooldown(SkillOfForm()) : InitCooldown(own) };
        return skills;
    }

    static int SkillOfForm() =>
        ConfigController.ConfigCharacter.GetRecordByKeySearch(DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT))?.uniqueSkillID.x ?? 0;

    static ClassData Rested(int skill) => new(skill) { cooldown = InitCooldown(skill) };

    static int InitCooldown(int skill) => skill < 1 ? 0 : ConfigController.ConfigAdditionalSkill.GetRecordByKeySearch(skill)?.initCooldown ?? 0;
}
