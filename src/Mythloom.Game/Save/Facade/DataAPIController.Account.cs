using Mythloom.Game.Config;

namespace Mythloom.Game.Save;

/// <summary>Shortcuts for account data that many screens and services need.</summary>
public static partial class DataAPIController
{
    const string WeekReset = "week_reset";

    /// <summary>The skin of each hero that was requested.</summary>
    static readonly Dictionary<int, int> CachedSkins = [];

    public static DateTime DailyQuestNexResetTime => GetData<DateTime>(DataPath.DAILY_QUEST_NEXT_RESET_TIME);

    /// <summary>The first day of the current week, in days since 1970.</summary>
    static int Monday
    {
        get
        {
            int today = (int)(Clock.UtcNow - DateTime.UnixEpoch).TotalDays;
            return today - (today + 3) % TimerUtility.DAY_PER_WEEK;
        }
    }

    // These change a stored number and return it. If the maximum is below the minimum, the minimum applies.

    public static int ChangeAmountIntData(int value, string path, bool isClampZero) =>
        ChangeAmountIntData(value, path, isClampZero ? 0 : int.MinValue, int.MaxValue);

    public static int ChangeAmountIntData(int value, string path, object key, bool isClampZero) =>
        ChangeAmountIntData(value, path, key, isClampZero ? 0 : int.MinValue, int.MaxValue);

    public static int ChangeAmountIntData(int value, string path, int min, int max) => Store(Add(GetData<int>(path), value, min, max), path);

    public static int ChangeAmountIntData(int value, string path, object key, int min, int max)
    {
        string entry = StringUtility.ToKey(key);
        int changed = Add(GetDataByRawKey<int, string>(path, entry), value, min, max);
        SetDataByRawKey(changed, path, entry);
        return changed;
    }

    [UnusedByGame]
    public static float ChangeAmountFloatData(float value, string path, bool isClampZero) => Store(Add(GetData<float>(path), value, isClampZero), path);

    public static float ChangeAmountFloatData(float value, string path, object key, bool isClampZero) =>
        Store(Add(GetData<float>(path, key), value, isClampZero), path, key);

    [UnusedByGame]
    public static float ChangeAmountFloatData(float value, string path, float min, float max) => Store(Add(GetData<float>(path), value, min, max), path);

    [UnusedByGame]
    public static float ChangeAmountFloatData(float value, string path, object key, float min, float max) =>
        Store(Add(GetData<float>(path, key), value, min, max), path, key);

    /// <summary>Adds points of a daily quest to the totals of the day and the week, and returns both.</summary>
    public static (int Daily, int Weekly) AddDailyPointClaim(int point) =>
        (ChangeAmountIntData(point, DataPath.DAILY_QUEST_CURRENT_POINT, false), ChangeAmountIntData(point, DataPath.WEEKLY_PASS_POINT, false));

    public static void AddAchievementPointClaim(int point) => ChangeAmountIntData(point, DataPath.ACHIEVEMENT_CURRENT_POINT, false);

    /// <summary>Replaces the quests of the day with new ones, which last until midnight.</summary>
    public static void CreateNewDailyQuestData() => Model.CreateNewDailyQuestData();

    /// <summary>A permanent counter; 0 if it has never counted.</summary>
    public static int GetValueCollection(string key) => GetData<int>(DataPath.PLAYER_DATA_COLLECTION, key);

    public static void SetValueCollection(string key, int number) => SetData(number, DataPath.PLAYER_DATA_COLLECTION, key);

    public static int AddValueCollection(string key, int amount) => ChangeAmountIntData(amount, DataPath.PLAYER_DATA_COLLECTION, key, false);

    /// <summary>Only currencies can be paid from an inventory; for anything else the result is always false.</summary>
    public static bool IsHavingEnoughItem(InventoryAddess address, Item item)
    {
        bool isInRun = address == InventoryAddess.Adventure;
        return item.itemType switch
        {
            ItemType.Currency => IsEnough(isInRun ? DataPath.IN_RUN_CURRENCY_DATA : DataPath.DIC_CURRENCY_DATA, (CurrencyType)item.id, item.amount),
            ItemType.ClassCurrency => IsEnough(isInRun ? DataPath.IN_RUN_CLASS_CURRENCY : DataPath.DIC_CLASS_CURRENCY_DATA, item.id, item.amount),
            ItemType.CardPackCurrency => IsEnough(DataPath.DIC_CARD_PACK_CURRENCY_DATA, item.id, item.amount),
            _ => false,
        };
    }

    public static bool IsEnoughFeather(int value) => IsEnough(DataPath.DIC_CURRENCY_DATA, CurrencyType.PhoenixFeather, value);

    /// <summary>Feathers are paid by the account during a run too.</summary>
    public static bool IsEnoughFeatherInRun(int value) => IsEnoughFeather(value);

    /// <summary>Enough shards of a hero for the next level.</summary>
    [UnusedByGame]
    public static bool IsEnoughShardToEnhanhce(int id, int level) => IsEnough(DataPath.SHARD_DATA, id, GameConfig.instance.GetShardRequiredToEnhance(level));

    public static int GetEquippedSkinId(int heroId)
    {
        if (CachedSkins.TryGetValue(heroId, out int skin)) return skin;
        int stored = GetDataByGenericPath<int>(EquippedSkin(heroId));
        // The id of the first skin is the hero's own id.
        return CachedSkins[heroId] = stored == 0 ? heroId : stored;
    }

    public static bool TrySetCharacterSkin(int idCharacter, int idSkin)
    {
        UpdateDataByGenericPath(idSkin, EquippedSkin(idCharacter));
        CachedSkins[idCharacter] = idSkin;
        return true;
    }

    [UnusedByGame]
    public static bool IsFreeStaminaEndless() => GetData<bool>(DataPath.ENDLESS_IS_FREE_STAMINA_ON);

    public static bool HasApplyTemporaryLevel() => GetData<bool>(DataPath.ENDLESS_HAS_APPLY_TEMP_LEVEL);

    /// <summary>
    /// Begins a new week if its Monday has come. Called after each load and by the global tick. During a battle it does nothing, because a lost battle would
    /// undo it.
    /// </summary>
    public static void ResetWeek()
    {
        if (IsUsingTemporaryData || GetData<int>(DataPath.CACHE_INT_FLAG, WeekReset) >= Monday) return;
        SetData(Monday, DataPath.CACHE_INT_FLAG, WeekReset);
        SetData(ConfigController.ConfigPlayerStamina.convertStoneTimePerWeek, DataPath.TIME_CONVERT_STAMINA_STONE_REMAIN);
        SetData(new Dictionary<string, int>(), nameof(PlayerData.weeklyIAPPackCount));
    }

    /// <summary>Replaces a saved week that is still to come by the current one, which it does not begin again.</summary>
    internal static void LimitWeek(Dictionary<string, int> flags)
    {
        string key = StringUtility.ToKey(WeekReset);
        if (flags.GetValueOrDefault(key) > Monday) flags[key] = Monday;
    }

    /// <summary>Whether an event is in progress at the run's stage.</summary>
    [UnusedByGame]
    public static bool IsHasDataEventCombat() => GetRefData<StageEventDataPlayer>(DataPath.STAGE_EVENT_DATA_PLAYER).eventType != StageEventType.None;

    /// <summary>Gives the next draws of the gacha a new seed, unrelated to the previous one.</summary>
    public static void UpdateSeed() => SetData(NewSeed(), DataPath.GACHA_SEED);

    /// <summary>Always above 0. Any other seed is replaced at the next start, so that restarting would let players choose their luck.</summary>
    public static int NewSeed() => Math.Max(Clock.Ticks & int.MaxValue, 1);

    /// <summary>Resets a tutorial to its start.</summary>
    [Command("reset-tutorial")]
    public static void ResetTutorial(int id)
    {
        if (ConfigController.ConfigTutorial.GetRecordByKeySearch(id) is not { } row)
        {
            Log.Error($"Cannot find tutorial id {id}");
            return;
        }
        SetData(new DataTutorial { id = id }, DataPath.DATA_DIC_TUTORIAL, id);
        SetData(row.initState, DataPath.DATA_FINISH_TUTORIAL, row.name);
    }

    static string EquippedSkin(int heroId) => $"{DataPath.UNLOCKED_CHARACTERS}/{StringUtility.ToKey(heroId)}/{nameof(PlayerHeroData.equipedSkin)}";

    static bool IsEnough(string path, object key, int amount) => GetData<int>(path, key) >= amount;

    static T Store<T>(T value, string path)
    {
        SetData(value, path);
        return value;
    }

    static T Store<T>(T value, string path, object key)
    {
        SetData(value, path, key);
        return value;
    }

    /// <summary>Adds in 64 bits, so that an amount near the largest number does not overflow.</summary>
    static int Add(int old, int value, int min, int max) => (int)Math.Max(Math.Min((long)old + value, max), min);

    static float Add(float old, float value, bool isClampZero) => isClampZero && !(old + value > 0) ? 0 : old + value;

    static float Add(float old, float value, float min, float max) => Math.Max(old + value <= max ? old + value : max, min);
}
