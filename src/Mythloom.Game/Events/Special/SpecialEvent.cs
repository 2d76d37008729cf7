using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>A special event in a run's pool or among its running events, with its counters and live conditions.</summary>
public sealed class SpecialEvent : IDisposable
{
    public const string EVENT_ROBBERY_KEY = "er_robbery", EVENT_FAKE_MERCHANT_KEY = "er_encountering_fake_merchant",
        EVENT_BLACKSMITH_REQUEST_KEY = "er_blacksmith_request", EVENT_TEZCAT_SACRIFICIAL_RITUAL_KEY = "er_tezcat's_sacrificial_ritual",
        EVENT_MEDUSA_REQUEST_KEY = "er_medusa_request";

    public readonly SpecialEventDataSO data;

    /// <summary>Another event brought it in, so it starts without the banner.</summary>
    public readonly bool isInserted;

    readonly List<WorldCondition> unlockedConditions = [];
    int unlockCooldown, forceExecuteIn;

    public SpecialEvent(SpecialEventDataSO asset, int cooldown, bool inserted)
    {
        (data, unlockCooldown, forceExecuteIn, isInserted) = (asset, cooldown, asset.MaxStageHappens, inserted);
        LoadCondition();
    }

    /// <summary>The hero has left the map to which it was bound.</summary>
    public bool IsNeedToClear { get; private set; }

    /// <summary>None if the game no longer has the event.</summary>
    public static SpecialEvent? FromData(SpecialEventData record)
    {
        if (SpecialEventCollection.instance.GetSpecialEvent(record.key) is { } asset)
            return new(asset, record.unlockCooldown, record.isInserted) { forceExecuteIn = record.forceExecuteIn };
        Log.Warning($"There is no special event {record.key} any more.");
        return null;
    }

    /// <summary>How many stories of a category may be under way; -1 for any number.</summary>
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
