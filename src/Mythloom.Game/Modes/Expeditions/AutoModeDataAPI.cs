using System.Diagnostics.CodeAnalysis;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Modes;

/// <summary>Expeditions: heroes automatically play a difficulty that they have already won, one after another, for an hour each.</summary>
public static partial class AutoModeDataAPI
{
    public const string OutOfSlots = "auto_mode_out_of_slot", NotAvailable = "auto_mode_this_god_not_available";

    /// <summary>The reasons why <see cref="TryAutoFillSlot"/> fails. There is no message if no hero is available.</summary>
    public const string Full = "full", NoStamina = "stamina";

    /// <summary>Slots that every player has in addition to those unlocked by progress in the endless mode.</summary>
    const int BonusSlots = AutoModeData.MAX_SLOT - AutoModeData.MIN_SLOT - AutoModeData.MAX_UNLOCKABLE_SLOT;

    /// <summary>Raised after any change to the runs.</summary>
    public static event Action? OnChanged;

    /// <summary>The saved record itself; read only.</summary>
    public static AutoModeData Data => DataAPIController.GetRefData<AutoModeData>(DataPath.AUTO_MODE_DATA);

    public static int SlotCount => Data.currentAvailableSlot + Data.bonusSlot;

    static QuestnAchievementController Quests => QuestnAchievementController.instance;

    public static void Initialize()
    {
        while (Data.bonusSlot < BonusSlots && TryAddMoreSlot(out _)) { }
        CacheBonusRate();
        ServiceSession.Of<Countdowns>().Listen();
        CheckState();
    }

    public static void Dispose()
    {
        ServiceSession.Forget<Countdowns>();
        ServiceSession.Forget<ClearedDifficulties>();
    }

    /// <summary>Sends a hero and takes the price. Fails without a message if there is too little Energy.</summary>
    public static ConditionInfo TryManualFill(int id, int diffID, out AutoRunState state)
    {
        state = AutoRunState.NONE;
        CheckState();
        if (Data.IsAlreadyInRun(id)) return new(false, NotAvailable);
        if (Data.runs.Count >= SlotCount) return new(false, OutOfSlots);
        DataStaminaAPI.WithdrawStamina();
        if (!DataStaminaAPI.TrySpentStamina(DifficultyOf(diffID))) return new(false, null);
        var data = Data.Clone();
        data.AddNewRun(id, diffID);
        state = data.runs[^1].state;
        Store(data);
        ActiveCheck();
        Quests.Add(TaskType.StartExpeditionMode, 1, true);
        return ConditionInfo.Success;
    }

    /// <summary>Plans a run for every free slot, the hardest difficulties first. Nothing is changed before <see cref="ApplyFillState"/>.</summary>
    public static ConditionInfo TryAutoFillSlot(out (AutoModeData Record, int RunsBefore, int Stamina, int Cost) data)
    {
        var plan = Data.Clone();
        data = (plan, plan.runs.Count, DataStaminaAPI.WithdrawStamina(), 0);
        if (plan.runs.Count >= SlotCount) return new(false, Full);
        var free = Cleared.Where(hero => !plan.IsAlreadyInRun(hero.Id)).Take(SlotCount - plan.runs.Count).ToList();
        if (free.Count == 0) return new(false, null);
        foreach (var (id, diff) in free)
        {
            int cost = DifficultyOf(diff).staminaRequired;
            if (data.Cost + cost > data.Stamina) break;
            data.Cost += cost;
            plan.AddNewRun(id, diff);
        }
        return plan.runs.Count > data.RunsBefore ? ConditionInfo.Success : new(false, NoStamina);
    }

    /// <summary>Sends the heroes of a plan who haven't left yet. Their time starts now, not when the plan was made.</summary>
    public static void ApplyFillState(AutoModeData data)
    {
        foreach (var run in data.runs.Where(run => !run.IsFinished)) TryManualFill(run.idCharacter, run.diffLevel, out _);
    }

    /// <summary>Gives a booster to a run that has none.</summary>
    [UnusedByGame]
    public static bool TryApplyItem(int idItem, int index, [NotNullWhen(true)] out AutoModeRun? currentData)
    {
        bool isApplied = RunAt(index) is { itemIDUsed: 0 } && TryChangeItem(idItem, index);
        currentData = RunAt(index);
        return isApplied;
    }

    /// <summary>Replaces the booster of an unfinished run by another one, or removes it (0). The old one is returned to the inventory.</summary>
    public static bool TryChangeItem(int idItem, int index)
    {
        CheckState();
        if (RunAt(index) is not { IsFinished: false } run || run.itemIDUsed == idItem) return false;
        if (idItem > 0 && !OwnedBoosters().Exists(owned => owned.id == idItem)) return false;
        if (run.itemIDUsed > 0) DataInventoryAPI.AddItem(Item.AutoModeItem(run.itemIDUsed, 1));
        if (idItem > 0) DataInventoryAPI.SubtractItem(Item.AutoModeItem(idItem, 1));
        var data = Data.Clone();
        data.runs[index].itemIDUsed = idItem;
        Store(data);
        return true;
    }

    /// <summary>Cancels a run. Energy and booster are returned, and the next hero starts at once.</summary>
    public static bool TryAbandonRun(int index, [NotNullWhen(true)] out AutoModeRun? runData, out List<Item> returnItem)
    {
        CheckState();
        (runData, returnItem) = (RunAt(index), []);
        if (runData is not { IsFinished: false }) return false;
        var data = Data.Clone();
        data.runs.RemoveAt(index);
        if (data.FindCurrentRun() < 0) data.nextQueueTime = data.FindTopQueue() is >= 0 and int next ? data.runs[next].Start(TimerUtility.GetNow()) : default;
        Store(data);

        returnItem.Add(Item.Currency(CurrencyType.Energy, DifficultyOf(runData.diffLevel).staminaRequired));
        if (runData.itemIDUsed > 0) returnItem.Add(Item.AutoModeItem(runData.itemIDUsed, 1));
        // Returned items were not earned, so quests must not count them.
        DataInventoryAPI.UnRegisterCurrencyValueChange();
        DataInventoryAPI.AddItems(returnItem);
        DataInventoryAPI.RegisterCurrencyValueChange();
        ActiveCheck();
        return true;
    }

    /// <summary>Gives the money of a finished run. After a success, <see cref="ExpeditionRewards.Waiting"/> has its further rewards.</summary>
    /// <param name="poolEnemy">The characters met during the run; null after a failure.</param>
    public static bool TryClaimReward(int index, out List<Item> reward, out List<int>? poolEnemy, [NotNullWhen(true)] out AutoModeRun? run)
    {
        reward = [];
        poolEnemy = null;
        run = RunAt(index);
        if (run is not { IsFinished: true }) return false;
        Quests.Add(TaskType.CompleteExpeditionMode, 1, true);
        Quests.Add(TaskType.SpentCurrency, DifficultyOf(run.diffLevel).staminaRequired, true, (int)CurrencyType.Energy);
        (reward, poolEnemy) = AutoModeSimulation.Simulate(run);
        var data = Data.Clone();
        data.runs.RemoveAt(index);
        if (poolEnemy is not null) data.rewards.Add(new() { diffLevel = run.diffLevel, pool = poolEnemy, open = [.. Enum.GetValues<EndloopRewardType>()] });
        Store(data);
        DataInventoryAPI.AddItems(reward);
        return true;
    }

    /// <summary>Saves the state of the oldest rewards, or removes them when none of them is open.</summary>
    internal static void SaveOldestReward(ExpeditionRewardData reward)
    {
        var data = Data.Clone();
        if (reward.open.Count > 0) data.rewards[0] = reward.Clone();
        else data.rewards.RemoveAt(0);
        Store(data);
    }

    public static bool TryAddMoreSlot(out int slot)
    {
        bool hasRoom = SlotCount < AutoModeData.MAX_SLOT;
        if (hasRoom) DataAPIController.SetData(Data.bonusSlot + 1, DataPath.AUTO_MODE_BONUS_SLOT);
        slot = Math.Min(SlotCount, AutoModeData.MAX_SLOT);
        return hasRoom;
    }

    /// <summary>A copy; null for an index without a run.</summary>
    public static AutoModeRun? RunAt(int index) => Data.runs.GetSafe(index, null)?.Clone();

    public static List<Item> OwnedBoosters() =>
        [.. DataAPIController.GetRefData<Dictionary<string, Item>>(DataPath.AUTO_MODE_ITEM_DATA).Values.Where(item => item.amount > 0)
            .OrderBy(item => item.id)];

    public static ConfigEndlessDifficultyLevelRecord DifficultyOf(int diff) => ConfigController.ConfigEndlessDifficultyLevel.GetRecordByKeySearch(diff)!;
}
