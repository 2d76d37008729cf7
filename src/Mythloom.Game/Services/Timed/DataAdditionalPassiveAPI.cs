using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Passives that heroes borrow from others. Each has a few charges; an attempt at a dungeon uses one, and they regrow over time.</summary>
public static class DataAdditionalPassiveAPI
{
    const int Slots = GameConfig.MAX_ADDITIONAL_SKILL_QUANTITY;

    /// <summary>Raised when the last charge with a visible countdown has regrown.</summary>
    public static event Action? OnLastStackCountdownEvent;

    static ConfigGame Rules => GameConfig.instance.config;

    /// <summary>Returns the charges whose time has passed. Called at the start and before every dungeon.</summary>
    public static void Initialize()
    {
        var data = GetAdditionalPassiveData();
        bool isChanged = false;
        foreach (var (key, charges) in data.stackData)
        {
            double late = (TimerUtility.GetNow() - charges.GetTime).TotalSeconds;
            if (charges.stack < Rules.stackWithPassive && Rules.timerWithPassive > 0 && late >= 0)
            {
                // The date is that of the first charge.
                int due = (int)Math.Min(Math.Floor(late / Rules.timerWithPassive) + 1, Rules.stackWithPassive - charges.stack);
                // The date moves on with every charge, so that the same time does not count again.
                data.stackData[key] = Later(charges, due, due);
                isChanged = true;
            }
            if (data.stackData[key].stack >= Rules.stackWithPassive) isChanged |= data.stackData.Remove(key);
        }
        if (isChanged) Store(data);
    }

    public static void RaiseLastStackCountdown() => OnLastStackCountdownEvent?.Invoke();

    public static AdditionalPassiveData GetAdditionalPassiveData() =>
        DataAPIController.GetData<AdditionalPassiveData?>(DataPath.ADDITIONAL_PASSIVES_DATA) ?? new();

    public static AdditionalPassiveData.PassiveData GetPassiveData(int idCharacter)
    {
        string key = StringUtility.ToKey(idCharacter);
        return GetAdditionalPassiveData().passiveData.GetValueOrDefault(key) ?? CreateNewData(idCharacter).passiveData[key];
    }

    /// <summary>Empties the hero's slots.</summary>
    public static AdditionalPassiveData CreateNewData(int idCharacter)
    {
        var data = GetAdditionalPassiveData();
        data.passiveData[StringUtility.ToKey(idCharacter)] = new() { idPassive = [.. Enumerable.Range(0, Slots).Select(_ => new IDPassiveData())] };
        Store(data);
        return data;
    }

    /// <summary>Replaces the hero's slots; slots missing in the list become empty. The charges do not change.</summary>
    public static void SetSlots(int idCharacter, IReadOnlyList<IDPassiveData> slots)
    {
        var data = GetAdditionalPassiveData();
        data.passiveData[StringUtility.ToKey(idCharacter)] = new()
        {
            noti = false, idPassive = [.. Enumerable.Range(0, Slots).Select(slot => slots.ElementAtOrDefault(slot)?.Clone() ?? new())],
        };
        Store(data);
    }

    /// <summary>Called when the player has looked at the hero's slots.</summary>
    public static void MarkSeen(int idCharacter)
    {
        if (GetPassiveData(idCharacter) is { noti: true } unseen) SetSlots(idCharacter, unseen.idPassive);
    }

    /// <summary>An empty slot is -1; the list is empty for a hero who never had any.</summary>
    public static List<int> GetListIDPassive(int idCharacter) =>
        [.. (GetAdditionalPassiveData().passiveData.GetValueOrDefault(StringUtility.ToKey(idCharacter))?.idPassive ?? []).Select(slot => slot.idPassive)];

    /// <summary>Levels are compared as players see them.</summary>
    public static bool IsUnlockSlot(int currentLevel, int slotIndex) =>
        Math.Max(currentLevel - 1, 0) >= Rules.levelUnlockAdditionalPassive.GetSafe(slotIndex, 0);

    public static int GetRequiredLevelToUnlock(int slotIndex) => Rules.levelUnlockAdditionalPassive.GetSafe(slotIndex, Rules.levelUnlockAdditionalPassive[0]);

    public static bool CanChoosePassiveOnHero(int currentLevel) => currentLevel - 1 >= Rules.levelUnlockAdditionalPassive[0];

    public static bool IsSlotAvailable(int slotIndex) => slotIndex is >= 0 and < Slots;

    public static int GetQuantityPassiveWithCharacter(List<IDPassiveData> slots, int idCharacter) => slots.Count(slot => slot.idCharacter == idCharacter);

    /// <summary>Whether both passives of that hero are already used.</summary>
    public static bool IsBlockCharacterPassive(List<IDPassiveData> slots, int idCharacterCompare) =>
        idCharacterCompare > 0 && GetQuantityPassiveWithCharacter(slots, idCharacterCompare) == 2;

    /// <summary>The slot that holds that hero's other passive, or -1.</summary>
    public static int IndexSameCharacterPassive(List<IDPassiveData> slots, int idCharacterCompare, int currentIdPassive) =>
        slots.FindIndex(slot => slot.idCharacter == idCharacterCompare && slot.idPassive != currentIdPassive);

    /// <summary>The passive of a hero that is offered: the first, unless another slot uses it.</summary>
    public static int GetSafeIDPassive(List<IDPassiveData> slots, IReadOnlyList<CharacterPassiveData> listPassive, int idCharacterCompare, int currentIdPassive)
    {
        int other = IndexSameCharacterPassive(slots, idCharacterCompare, currentIdPassive);
        return other >= 0 && slots[other].idPassive == listPassive[0].id ? listPassive[1].id : listPassive[0].id;
    }

    /// <summary>When the next charge regrows; the earliest date if none is missing.</summary>
    public static DateTime GetTimer(int idPassive) => ChargesOf(idPassive)?.GetTime ?? DateTime.MinValue;

    public static int GetStack(int idPassive) => ChargesOf(idPassive)?.stack ?? Rules.stackWithPassive;

    [UnusedByGame]
    public static void SubtractStack(int idPassive) => SubtractStack([idPassive]);

    /// <summary>Uses a charge of each passive.</summary>
    public static void SubtractStack(List<int> idPassives)
    {
        var data = GetAdditionalPassiveData();
        var back = TimerUtility.GetNow().AddSeconds(Rules.timerWithPassive);
        foreach (int id in idPassives.Where(id => id >= 0))
        {
            var charges = data.stackData.GetValueOrDefault(StringUtility.ToKey(id));
            data.stackData[StringUtility.ToKey(id)] = new()
            {
                stack = Math.Max((charges?.stack ?? Rules.stackWithPassive) - 1, 0),
                counterStartAt = charges is { counterStartAt: var running } && running != default ? running : back,
            };
        }
        Store(data);
    }

    public static void SubtractStackWithCurrentHero(int idCharacter) => SubtractStack(GetListIDPassive(idCharacter));

    /// <summary>Adds a charge whose time has passed.</summary>
    public static void AddStack(int idPassive)
    {
        bool isDue = ChargesOf(idPassive) is { } charges && charges.GetTime <= TimerUtility.GetNow();
        GiveBack([idPassive], isDue ? 1 : 0);
    }

    /// <summary>Returns every charge whose time has passed, so that any number of countdowns can call it.</summary>
    public static void Regrow(int idPassive)
    {
        bool wasUsedUp = GetStack(idPassive) < 1;
        while (ChargesOf(idPassive) is { } charges && charges.GetTime <= TimerUtility.GetNow()) AddStack(idPassive);
        if (wasUsedUp && GetStack(idPassive) > 0) RaiseLastStackCountdown();
    }

    /// <summary>Returns charges from a run. The time for the missing ones does not change.</summary>
    public static void AddStack(List<int> idPassives) => GiveBack(idPassives, 0);

    public static void AddStackWithCurrentHero(int idCharacter) => AddStack(GetListIDPassive(idCharacter));

    /// <summary>Whether all passives that the hero borrows have charges left.</summary>
    public static bool IsAllowToAdventure(int idCharacter)
    {
        Initialize();
        return GetListIDPassive(idCharacter).TrueForAll(id => GetStack(id) > 0);
    }

    static AdditionalPassiveData.StackData? ChargesOf(int idPassive) => GetAdditionalPassiveData().stackData.GetValueOrDefault(StringUtility.ToKey(idPassive));

    /// <summary>Adds charges, and moves the date of the next one by a number of periods.</summary>
    static AdditionalPassiveData.StackData Later(AdditionalPassiveData.StackData charges, int more, int periods) =>
        new() { stack = charges.stack + more, counterStartAt = charges.counterStartAt.AddSeconds((double)periods * Rules.timerWithPassive) };

    static void GiveBack(List<int> idPassives, int periods)
    {
        var data = GetAdditionalPassiveData();
        foreach (string key in idPassives.Select(StringUtility.ToKey))
        {
            if (data.stackData.GetValueOrDefault(key) is not { } charges) continue;
            if (charges.stack + 1 < Rules.stackWithPassive) data.stackData[key] = Later(charges, 1, periods);
            else data.stackData.Remove(key);
        }
        Store(data);
    }

    static void Store(AdditionalPassiveData data) => DataAPIController.SetData(data, DataPath.ADDITIONAL_PASSIVES_DATA);
}
