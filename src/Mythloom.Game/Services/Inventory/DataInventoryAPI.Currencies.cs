using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Currencies, and the reports to the quests that count them.</summary>
public static partial class DataInventoryAPI
{
    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    static CurrencyWatch Currencies => ServiceSession.Of<CurrencyWatch>();

    public static void Initialize()
    {
        CheckStateFreeStamina();
        CheckStateTempEnhance();
        CheckUnlockClassRewardNotClaimed();
        Currencies.Start();
    }

    public static void Dispose()
    {
        ServiceSession.Forget<CurrencyWatch>();
        TimerUtility.UnAssignTracking(FREE_STAMINA_TIMER_ID);
        TimerUtility.UnAssignTracking(TEMP_ENHANCE_TIMER_ID);
    }

    /// <summary>Points of quests are added by the quests themselves.</summary>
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

    [UnusedByGame]
    public static bool IsOutOfCurrency(int id) => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, (CurrencyType)id) == 0;

    [UnusedByGame]
    public static bool IsHaveEnoughClassCurrency(int id, int value) => DataAPIController.GetData<int>(DataPath.DIC_CLASS_CURRENCY_DATA, id) >= value;

    public static bool IsHaveEnoughPackCurrency(int id, int value) => DataAPIController.GetData<int>(DataPath.DIC_CARD_PACK_CURRENCY_DATA, id) >= value;

    /// <summary>All currencies that are shown to the player.</summary>
    public static List<Item> GetCurrencyItems() =>
    [
        .. from entry in DataAPIController.GetData<Dictionary<string, int>>(DataPath.DIC_CURRENCY_DATA)
           let type = StringUtility.ConvertKeyToCurrency(entry.Key)
           where entry.Value != 0 && type is not (CurrencyType.Coin or CurrencyType.DailyQuest or CurrencyType.AchievementQuest)
           select Item.Currency(type, entry.Value),
        .. Amounts(DataPath.DIC_CLASS_CURRENCY_DATA).Where(coins => coins.Amount != 0).Select(coins => Item.ClassCurrency(coins.Id, coins.Amount)),
        .. Amounts(DataPath.DIC_CARD_PACK_CURRENCY_DATA).Where(coins => coins.Amount != 0).Select(coins => Item.CardPackItem(coins.Id, coins.Amount)),
    ];

    /// <summary>Resumes reporting changes of currencies to the quests.</summary>
    public static void RegisterCurrencyValueChange() => Currencies.IsReporting = true;

    /// <summary>Stops reporting, for corrections that are neither income nor expense.</summary>
    public static void UnRegisterCurrencyValueChange() => Currencies.IsReporting = false;

    /// <summary>Reports income and expenses to the quests, by comparing each amount with the previous one.</summary>
    sealed class CurrencyWatch : ISessionMemory, IDisposable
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
            StoreAmounts();
            foreach (var type in Watched)
            {
                string path = DataPath.DIC_CURRENCY_DATA + DataPath.SEPARATOR + StringUtility.ToKey(type);
                _listening.Add(DataTrigger.RegisterValueChange(path, value => OnCurrencyChanged(type, (int)value!)));
            }
            _listening.Add(TimerUtility.ON_RESUME.Subscribe(OnResume));
        }

        /// <summary>Stores the current amounts as the previous ones.</summary>
        public void StoreAmounts()
        {
            foreach (var type in Watched) _before[type] = DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, type);
        }

        /// <summary>Benefits that ended during the battle must end again.</summary>
        public void OnBattleUndone()
        {
            StoreAmounts();
            OnResume(0);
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
