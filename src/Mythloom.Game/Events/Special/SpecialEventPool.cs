using Mythloom.Game.Run;
using Mythloom.Game.Save;

namespace Mythloom.Game.Events;

/// <summary>The special events that can still happen in a run, and their selection.</summary>
public sealed class SpecialEventPool : IDisposable
{
    readonly List<SpecialEvent> _entries;

    /// <summary>The root keys of the stories that have started since the run was entered.</summary>
    readonly Dictionary<SpeicalEventCategory, HashSet<string>> _underWay = [];

    public SpecialEventPool(IEnumerable<SpecialEventData> records)
    {
        _entries = [.. records.Select(SpecialEvent.FromData).OfType<SpecialEvent>()];
        foreach (var entry in _entries.Where(entry => !entry.data.IsRoot())) InertIntoOnGoingEventPool(entry.data);
    }

    public bool IsHasEvent(SpecialEventDataSO asset) => _entries.Exists(entry => entry.data == asset);

    public void Add(SpecialEventDataSO asset, int delay)
    {
        if (IsHasEvent(asset)) return;
        Add(new(asset, delay, inserted: false));
        InertIntoOnGoingEventPool(asset);
    }

    public void Add(SpecialEvent entry) => _entries.Add(entry);

    public void InertIntoOnGoingEventPool(SpecialEventDataSO asset)
    {
        if (!_underWay.TryGetValue(asset.Category, out var roots)) _underWay[asset.Category] = roots = [];
        roots.Add(asset.RootKey);
    }

    /// <summary>Adds the events that follow the quests that have ended. A fork behind a quest is decided at this moment.</summary>
    public void GetQuestPool()
    {
        foreach (var quest in WorldInformation.GetFinishedWorldQuest())
        {
            if (SpecialEventCollection.instance.GetSpecialEventAction(quest.Data.relatedActionName) is not RecieveQuestActionSO giver) continue;
            bool isDone = quest.QuestStatus == QuestStatus.Completed;
            if ((isDone ? giver.successBranch : giver.failBranch)?.Resolve() is { } next) Add(next, 0);
            if (isDone) quest.QuestStatus = QuestStatus.WaitingForRemove;
        }
    }

    /// <summary>Called once per stage. Removes and returns the forced events in order, then one of those that qualify.</summary>
    public List<SpecialEvent> SelectPool()
    {
        List<SpecialEvent> selection = [], candidates = [];
        foreach (var entry in _entries.ToArray())
        {
            if (!IsConsidered(entry.data)) continue;
            if (entry.IsNeedToClear)
            {
                Remove(entry);
                continue;
            }
            entry.TickCooldown();
            if (Chance.Value <= entry.data.Probability && entry.IsUnlocked() && !entry.IsForcedExecute()) candidates.Add(entry);
            else if (entry.IsForcedExecute()) Select(entry, selection);
        }
        if (candidates.Count > 0) Select(candidates[Chance.Range(0, candidates.Count)], selection);
        return selection;
    }

    public void Save() => DataAPIController.SetData(_entries.ConvertAll(entry => entry.ToData()), DataPath.CURRENT_SPECIAL_EVENT_POOL);

    public void Dispose()
    {
        _entries.ForEach(entry => entry.Dispose());
        _entries.Clear();
    }

    /// <summary>While as many stories of a category are under way as may be, no other begins. One of them can begin again.</summary>
    bool IsConsidered(SpecialEventDataSO asset) =>
        !asset.IsRoot() || SpecialEvent.MaxEventInCategory(asset.Category) is var most && most < 1
        || !_underWay.TryGetValue(asset.Category, out var roots) || roots.Count < most || roots.Contains(asset.Key);

    void Select(SpecialEvent entry, List<SpecialEvent> selection)
    {
        if (entry.data.Resolve() is not { } resolved) return;
        InertIntoOnGoingEventPool(entry.data);
        Remove(entry);
        selection.Add(new(resolved, 0, inserted: false));
    }

    void Remove(SpecialEvent entry)
    {
        _entries.Remove(entry);
        entry.Dispose();
    }
}
