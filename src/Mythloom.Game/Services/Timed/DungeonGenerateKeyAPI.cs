using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Dungeon keys regrow up to a limit. Only the date of the next one is saved.</summary>
public static class DungeonGenerateKeyAPI
{
    /// <summary>The only kind of key that regrows.</summary>
    public const int CURRENT_KEY_ID = 1;

    /// <summary>Called each second with the time to the next key and to the limit.</summary>
    public static Action<float, float>? OnUpdateTime { get; set; }

    public static int MaxKey => Rules.maxKeyHasProfit;

    /// <summary>In seconds, like <see cref="TIME_TO_REFILL_FULL"/>. 0 if no key is regrowing.</summary>
    public static float TIME_TO_REFILL_ONE_KEY { get => Now.One; set => Now.One = value; }

    public static float TIME_TO_REFILL_FULL { get => Now.Full; set => Now.Full = value; }

    static ConfigDungeonGenerateKey Rules => ConfigController.DungeonConfig.GenerateKey;

    static Countdowns Now => ServiceSession.Of<Countdowns>();

    static int Keys => DataAPIController.GetData<int>(DataPath.DUNGEON_KEY_DATA, CURRENT_KEY_ID);

    public static void Initialize()
    {
        Now.Listen();
        LoadKey(0);
    }

    public static void Dispose() => ServiceSession.Forget<Countdowns>();

    /// <summary>Adds the keys that have regrown while nothing counted.</summary>
    public static void LoadKey(double delta)
    {
        int missing = MaxKey - Keys;
        if (missing <= 0 || !DataAPIController.TryGetData(DataPath.DUNGEON_KEY_DATA, CURRENT_KEY_ID, out int _))
        {
            (Now.One, Now.Full) = (0, 0);
            return;
        }
        var now = TimerUtility.GetNow();
        var due = DataAPIController.GetData<DateTime>(DataPath.GENERATE_DUNGEON_KEY_DATA, CURRENT_KEY_ID);
        if (due == default) due = now.AddSeconds(Rules.timeToRefill);
        int come = 0;
        for (; due <= now && come < missing; come++) due = due.AddSeconds(Rules.timeToRefill);
        if (come > 0) AddQuietly(come);
        if (come == missing)
        {
            (Now.One, Now.Full) = (0, 0);
            return;
        }
        DataAPIController.SetData(due, DataPath.GENERATE_DUNGEON_KEY_DATA, CURRENT_KEY_ID);
        Now.One = (float)(due - now).TotalSeconds;
        Now.Full = FullTime();
    }

    /// <summary>Called once a second.</summary>
    public static void Tick(float delta)
    {
        (Now.One, Now.Full) = (Now.One - delta, Now.Full - delta);
        if (Now.One <= 0 && Keys < MaxKey && FeatureUnlockAPI.IS_UNLOCK_DUNGEON) DataInventoryAPI.AddDungeonKey(CURRENT_KEY_ID, 1);
        OnUpdateTime?.Invoke(Now.One, Now.Full);
    }

    /// <summary>Called when keys were added or spent: the next one then needs a full period.</summary>
    public static void KeyDataChange(object? value)
    {
        if (Now.IsQuiet) return;
        if (Keys >= MaxKey)
        {
            (Now.One, Now.Full) = (0, 0);
            DataAPIController.RemoveDictionaryDataByKey<DateTime>(DataPath.GENERATE_DUNGEON_KEY_DATA, CURRENT_KEY_ID);
            return;
        }
        DataAPIController.SetData(TimerUtility.GetNow().AddSeconds(Rules.timeToRefill), DataPath.GENERATE_DUNGEON_KEY_DATA, CURRENT_KEY_ID);
        if (Now.One <= 0) Now.One = Rules.timeToRefill;
        Now.Full = FullTime();
    }

    /// <summary>Gives the first keys when the dungeons are unlocked.</summary>
    public static void OnDungeonUnlocked()
    {
        AddQuietly(Rules.maxKeyNoProfit);
        DataNotiTrigger.TriggerEventData(NotiType.FreeSpiritNoti, true);
    }

    static float FullTime() => Now.One + Rules.timeToRefill * (MaxKey - Keys - 1);

    static void AddQuietly(int amount)
    {
        Now.IsQuiet = true;
        DataInventoryAPI.AddDungeonKey(CURRENT_KEY_ID, amount);
        Now.IsQuiet = false;
    }

    sealed class Countdowns : ISessionMemory, IDisposable
    {
        IDisposable[] _listening = [];

        public float One { get; set; }

        public float Full { get; set; }

        /// <summary>Set while keys are added that the countdowns already account for.</summary>
        public bool IsQuiet { get; set; }

        public void Listen()
        {
            Dispose();
            _listening =
            [
                DataTrigger.RegisterValueChange(DataPath.DUNGEON_KEY_DATA + DataPath.SEPARATOR + StringUtility.ToKey(CURRENT_KEY_ID), KeyDataChange),
                TimerUtility.ON_RESUME.Subscribe(LoadKey),
                TimerUtility.OnTick.Subscribe(seconds => Tick((float)seconds)),
            ];
        }

        public void OnBattleUndone() => LoadKey(0);

        public void Dispose()
        {
            foreach (var handle in _listening) handle.Dispose();
        }
    }
}
