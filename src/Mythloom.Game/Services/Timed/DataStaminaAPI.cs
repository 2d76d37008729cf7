using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>
/// Energy regrows point by point, up to a limit. While a screen shows it, each point is added when its time is over; otherwise the next screen adds all of
/// them, based on the saved date. Energy above the limit is kept.
/// </summary>
public static class DataStaminaAPI
{
    static Action<float, float>? onUpdateTime;

    /// <summary>Raised with the new amount when a point has regrown. Points only regrow while there are listeners.</summary>
    public static event Action<int>? OnAutoClaim;

    /// <summary>Raised each second, and once on registration, with the time to the next point and to the limit.</summary>
    public static event Action<float, float>? OnUpdateTime
    {
        add
        {
            value?.Invoke(TIME_TO_REFILL_ONE_STAMINA, TIME_TO_REFILL_FULL);
            onUpdateTime += value;
        }
        remove => onUpdateTime -= value;
    }

    /// <summary>In seconds; 0 or less when a point is due.</summary>
    public static float TIME_TO_REFILL_ONE_STAMINA { get => Now.One; private set => Now.One = value; }

    /// <summary>In seconds; 0 at the limit and above.</summary>
    public static float TIME_TO_REFILL_FULL { get => Now.Full; private set => Now.Full = value; }

    static Countdowns Now => ServiceSession.Of<Countdowns>();

    static int Cap => ConfigController.ConfigPlayerStamina.maxStamina;

    static int Period => ConfigController.ConfigPlayerStamina.timeToRefillPerStamina;

    static int Stamina
    {
        get => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);
        set => DataAPIController.SetData(value, DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);
    }

    /// <summary>The time from which the next point is counted.</summary>
    static DateTime Since
    {
        get => DataAPIController.GetData<DateTime>(DataPath.LAST_TIME_WITHDRAW_STAMINA);
        set => DataAPIController.SetData(value, DataPath.LAST_TIME_WITHDRAW_STAMINA);
    }

    public static void Initialize() => Now.Listen();

    public static void Dispose() => ServiceSession.Forget<Countdowns>();

    /// <summary>Called once a second.</summary>
    public static void Tick(float delta)
    {
        TIME_TO_REFILL_ONE_STAMINA -= delta;
        TIME_TO_REFILL_FULL -= delta;
        if (TIME_TO_REFILL_ONE_STAMINA <= 0 && OnAutoClaim is not null) OnAutoClaim(WithdrawOneStamina());
        onUpdateTime?.Invoke(TIME_TO_REFILL_ONE_STAMINA, TIME_TO_REFILL_FULL);
    }

    /// <summary>Adds the point whose time is over.</summary>
    public static int WithdrawOneStamina()
    {
        int stamina = Stamina;
        if (Since < TimerUtility.GetNow()) Since = TimerUtility.GetNow();
        if (stamina + 1 != Cap) TIME_TO_REFILL_ONE_STAMINA = Period;
        if (stamina < Cap) Stamina = ++stamina;
        return stamina;
    }

    /// <summary>Adds the points that have regrown before a screen opens. On the first visit, the energy is full.</summary>
    public static int WithdrawStamina()
    {
        int stamina = Stamina;
        if (TIME_TO_REFILL_ONE_STAMINA > 0) return stamina;
        if (Since == default)
        {
            TIME_TO_REFILL_ONE_STAMINA = TIME_TO_REFILL_FULL = 0;
            ResetFreeExchangeTime();
            Since = TimerUtility.GetNow();
            return Stamina = Cap;
        }
        if (DataAPIController.GetData<int>(DataPath.TIME_CONVERT_STAMINA_STONE_REMAIN) == int.MinValue) ResetFreeExchangeTime();
        int periods = Advance((TimerUtility.GetNow() - Since).TotalSeconds);
        if (periods > 0 && stamina < Cap) return Refill(stamina, periods);
        TIME_TO_REFILL_ONE_STAMINA = 0;
        return stamina;
    }

    /// <summary>Called after seconds without ticks.</summary>
    public static void OnGameResume(double delta)
    {
        // If the clock was set back and is corrected, part of this time was already counted.
        int stamina = Stamina, periods = Advance(Math.Min(delta, (TimerUtility.GetNow() - Since).TotalSeconds));
        if (stamina < Cap) stamina = Refill(stamina, periods);
        else TIME_TO_REFILL_ONE_STAMINA = 0;
        OnAutoClaim?.Invoke(stamina);
    }

    /// <summary>Pays for a run, if there is enough. Quests do not count this as an expense.</summary>
    public static bool TrySpentStamina(ConfigEndlessDifficultyLevelRecord record)
    {
        int stamina = Stamina;
        if (stamina < record.staminaRequired) return false;
        DataInventoryAPI.UnRegisterCurrencyValueChange();
        Stamina = stamina - record.staminaRequired;
        DataInventoryAPI.RegisterCurrencyValueChange();
        return true;
    }

    public static void ResetFreeExchangeTime() =>
        DataAPIController.SetData(ConfigController.ConfigPlayerStamina.convertStoneTimePerWeek, DataPath.TIME_CONVERT_STAMINA_STONE_REMAIN);

    public static void UpdateTimeRefillFull(int currentAmount) =>
        TIME_TO_REFILL_FULL = currentAmount < Cap ? TIME_TO_REFILL_ONE_STAMINA + Period * (Cap - currentAmount - 1) : 0;

    /// <summary>Moves the saved date forward by the whole periods in these seconds and returns their number. It never moves back.</summary>
    static int Advance(double seconds)
    {
        int periods = Period == 0 ? 0 : (int)(Math.Max(seconds, 0) / Period);
        Since = Since.AddSeconds((double)periods * Period);
        return periods;
    }

    static int Refill(int stamina, int periods)
    {
        bool isFull = periods >= Cap - stamina;
        TIME_TO_REFILL_ONE_STAMINA = isFull ? 0 : Period - (float)Math.Max((TimerUtility.GetNow() - Since).TotalSeconds, 0);
        return Stamina = isFull ? Cap : stamina + periods;
    }

    sealed class Countdowns : ISessionMemory, IDisposable
    {
        IDisposable[] _listening = [];

        public float One { get; set; }

        public float Full { get; set; }

        public void Listen()
        {
            Dispose();
            string energy = DataPath.DIC_CURRENCY_DATA + DataPath.SEPARATOR + StringUtility.ToKey(CurrencyType.Energy);
            _listening =
            [
                DataTrigger.RegisterValueChange(energy, amount => UpdateTimeRefillFull((int)amount!)),
                TimerUtility.ON_RESUME.Subscribe(OnGameResume),
                TimerUtility.OnTick.Subscribe(seconds => Tick((float)seconds)),
            ];
        }

        /// <summary>Amount and date are those from before, so the countdown must be calculated again.</summary>
        public void OnBattleUndone()
        {
            double left = Period - (TimerUtility.GetNow() - Since).TotalSeconds;
            One = Math.Min(One, (float)Math.Max(left, 0));
            UpdateTimeRefillFull(Stamina);
        }

        public void Dispose()
        {
            foreach (var handle in _listening) handle.Dispose();
        }
    }
}
