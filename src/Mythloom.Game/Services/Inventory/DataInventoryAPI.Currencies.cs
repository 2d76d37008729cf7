using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Money of all kinds, and the quests that watch it.</summary>
public static partial class DataInventoryAPI
{
    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    static PurseWatch Purse => ServiceSession.Of<PurseWatch>();

    public static void Initialize()
    {
        CheckStateFreeStamina();
        CheckStateTempEnhance();
        CheckUnlockClassRewardNotClaimed();
        Purse.Start();
    }

    public static void Dispose()
    {
        ServiceSession.Forget<PurseWatch>();
        TimerUtility.UnAssignTracking(FREE_STAMINA_TIMER_ID);
        TimerUtility.UnAssignTracking(TEMP_ENHANCE_TIMER_ID);
    }

    /// <summary>Points of quests count where the quests are.</summary>
    public static void AddCurrency(int id, int amount)
    {
        switch ((CurrencyType)id)
        {
            case CurrencyType.AchievementQuest:
                DataAPIController.ChangeAmountIntData(amount, DataPath.ACHIEVEMENT_CURRENT_POINT, true);
                QuestnAchievementController.RaiseClaimAchievement(amount);
                break;
            case CurrencyType.DailyQuest:
                DataAPIController.ChangeAmountIntData(amount, DataPath.DAILY_QUEST_CURRENT_POINT, true);
                break;
            default:
                if (id == (int)CurrencyType.Mileage) FeatureUnlockAPI.UnlockMileage();
                DataAPIController.ChangeAmountIntData(amount, DataPath.DIC_CURRENCY_DATA, (CurrencyType)id, true);
                break;
        }
    }

    public static void SubtractCurrency(int id, int amount) =>
        DataAPIController.ChangeAmountIntData(-amount, DataPath.DIC_CURRENCY_DATA, (CurrencyType)id, true);

    public static bool IsHaveEnoughCurrency(int id, int value) => IsHaveEnoughCurrency((CurrencyType)id, value);

    public static bool IsHaveEnoughCurrency(CurrencyType type, int value) => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, type) >= value;

    public static bool IsOutOfCurrency(int id) => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, (CurrencyType)id) == 0;

    public static bool IsHaveEnoughClassCurrency(int id, int value) => DataAPIController.GetData<int>(DataPath.DIC_CLASS_CURRENCY_DATA, id) >= value;

    public static bool IsHaveEnoughPackCurrency(int id, int value) => DataAPIController.GetData<int>(DataPath.DIC_CARD_PACK_CURRENCY_DATA, id) >= value;

    /// <summary>All money that is worth showing.</summary>
    public static List<Item> GetCurrencyItems() =>
    [
        .. from entry in DataAPIController.GetData<Dictionary<string, int>>(DataPath.DIC_CURRENCY_DATA)
           let type = StringUtility.ConvertKeyToCurrency(entry.Key)
           where entry.Value != 0 && type is not (CurrencyType.Coin or CurrencyType.DailyQuest or CurrencyType.AchievementQuest)
           select Item.Currency(type, entry.Value),
        .. Amounts(DataPath.DIC_CLASS_CURRENCY_DATA).Where(coins => coins.Amount != 0).Select(coins => Item.ClassCurrency(coins.Id, coins.Amount)),
        .. Amounts(DataPath.DIC_CARD_PACK_CURRENCY_DATA).Where(coins => coins.Amount != 0).Select(coins => Item.CardPackItem(coins.Id, coins.Amount)),
    ];

    /// <summary>Changes of currencies are told to the quests again.</summary>
    public static void RegisterCurrencyValueChange() => Purse.IsReporting = true;

    /// <summary>What follows is bookkeeping and neither gain nor expense.</summary>
    public static void UnRegisterCurrencyValueChange() => Purse.IsReporting = false;

    /// <summary>A lost battle never happened: money is what it was, and what ran out meanwhile still has to.</summary>
    internal static void OnBattleUndone()
    {
        Purse.Look();
        OnResume(0);
    }

    /// <summary>Tells the quests what was gained and spent, by comparing with what was there before.</summary>
    sealed class PurseWatch : IDisposable
    {
        static readonly CurrencyType[] Watched =
            [.. Enum.GetValues<CurrencyType>().Where(type => type is not (CurrencyType.Coin or CurrencyType.AchievementQuest))];

        readonly Dictionary<CurrencyType, int> _before = [];
        readonly List<IDisposable> _listening = [];

        public bool IsReporting { get; set; }

        public void Start()
        {
            Dispose();
            IsReporting = true;
            Look();
            foreach (var type in Watched)
            {
                string path = DataPath.DIC_CURRENCY_DATA + DataPath.SEPARATOR + StringUtility.ToKey(type);
                _listening.Add(DataTrigger.RegisterValueChange(path, value => OnCurrencyChanged(type, (int)value!)));
            }
            _listening.Add(TimerUtility.ON_RESUME.Subscribe(OnResume));
        }

        /// <summary>Takes what is there now as what was there before.</summary>
        public void Look()
        {
            foreach (var type in Watched) _before[type] = DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, type);
        }

        public void Dispose()
        {
            foreach (var handle in _listening) handle.Dispose();
            _listening.Clear();
        }

        void OnCurrencyChanged(CurrencyType type, int value)
        {
            int change = value - _before[type];
            _before[type] = value;
            if (!IsReporting) return;
            if (change > 0) Quests.Add(TaskType.ClaimCurrency, change, true);
            if (change < 0) Quests.Add(TaskType.SpentCurrency, -change, true, (int)type);
        }
    }
}
