using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A special event in a run's pool or among its running events, with its counters and current conditions.</summary>
public sealed class SpecialEvent : IDisposable
{
    public const string EVENT_ROBBERY_KEY = "er_robbery", EVENT_FAKE_MERCHANT_KEY = "er_encountering_fake_merchant",
        EVENT_BLACKSMITH_REQUEST_KEY = "er_blacksmith_request", EVENT_TEZCAT_SACRIFICIAL_RITUAL_KEY = "er_tezcat's_sacrificial_ritual",
        EVENT_MEDUSA_REQUEST_KEY = "er_medusa_request";

    public readonly SpecialEventDataSO data;

    /// <summary>True if another event started it, so that it begins without the banner.</summary>
    public readonly bool isInserted;

    readonly List<WorldCondition> unlockedConditions = [];
    int unlockCooldown, forceExecuteIn;

    public SpecialEvent(SpecialEventDataSO asset, int cooldown, bool inserted)
    {
        data = asset;
        unlockCooldown = cooldown;
        forceExecuteIn = asset.MaxStageHappens;
        isInserted = inserted;
        LoadCondition();
    }

    /// <summary>True once the hero has left the map to which the event was bound.</summary>
    public bool IsNeedToClear { get; private set; }

    /// <summary>Null if the event no longer exists in the game.</summary>
    public static SpecialEvent? FromData(SpecialEventData record)
    {
        if (SpecialEventCollection.instance.GetSpecialEvent(record.key) is { } asset)
            return new(asset, record.unlockCooldown, record.isInserted) { forceExecuteIn = record.forceExecuteIn };
        Log.Warning($"There is no special event {record.key} any more.");
        return null;
    }

    /// <summary>How many stories of a category may be in progress at once; -1 for any number.</summary>
    public static int MaxEventInCategory(SpeicalEventCategory category) => category == SpeicalEventCategory.GodEvent ? 1 : -1;

    public bool IsMatchAllUnnlockCondition() => unlockedConditions.TrueForAll(condition => condition.IsMet());

    public bool IsUnlocked() => unlockCooldown < 1 && IsMatchAllUnnlockCondition();

    public bool IsForcedExecute() => forceExecuteIn == 0;

    public void TickCooldown()
    {
        if (unlockCooldown >= 1) unlockCooldown--;
        else if (forceExecuteIn > 0) forceExecuteIn--;
    }

    public SpecialEventData ToData() => new() { key = data.Key, unlockCooldown = unlockCooldown, forceExecuteIn = forceExecuteIn, isInserted = isInserted };

    public void Dispose() => unlockedConditions.ForEach(condition => condition.Dispose());

    void LoadCondition()
    {
        foreach (var record in data.UnlockCondition)
        {
            if (WorldCondition.GetCondition(record) is not { } condition) continue;
            unlockedConditions.Add(condition);
            if (record.type == WorldConditionType.StayInMap) condition.RegisteringMetConditionChanged(SetNeedToClear);
        }
    }

    void SetNeedToClear(bool isMet)
    {
        if (unlockCooldown < 1) IsNeedToClear = !isMet;
    }
}
