using System.Collections;

namespace Mythloom.Game.Save;

/// <summary>
/// Every change of the tree takes the same steps: find the place, change it, mark the root for saving or for the commit, and notify the listeners of all paths
/// that were touched.
/// </summary>
public sealed partial class DataBaseLocal
{
    public void UpdateData<T>(string path, T value) => Set(path, SaveWalk.UpdateDataBypath, value);

    /// <summary>Also writes to the main copy while the temporary one is in use, so that the value survives a lost battle.</summary>
    public void ForceUpdateData<T>(string path, T value) => Set(path, SaveWalk.UpdateDataBypath, value, isForced: true);

    /// <summary>The steps may also be keys and indexes, written in full.</summary>
    public void UpdateDataByGenericPath<T>(string path, T value) => Set(path, SaveWalk.UpdateDataByGenericPath, value);

    public void UpdateDataByRawKey<T>(string path, object key, T value) => UpdateDataDicBypath(path, key, value, isForced: false);

    public void ForceUpdateDataByRawKey<T>(string path, object key, T value) => UpdateDataDicBypath(path, key, value, isForced: true);

    /// <summary>Replaces an element. The index after the last, or a negative one, appends to a list; arrays never grow.</summary>
    public bool UpdateDataArray<T>(string path, int index, T value)
    {
        IList? changed = null;
        bool done = Change(SavePath.Of(path), SaveWalk.UpdateDataBypath, value, (slot, element) =>
        {
            if (slot.Value is not IList list || index > list.Count) return false;
            if (index >= 0 && index < list.Count) (changed = list)[index] = element;
            else if (list.IsFixedSize) return false;
            else list.Add(element);
            return true;
        });
        if (!done) return false;
        DataTrigger.TriggerEventData(changed, path);
        if (SavePath.Of(path).AreEntriesHeard) DataTrigger.TriggerEventData(value, $"{path}/{index}");
        return true;
    }

    public void CreateNewDailyQuestData() => UpdateData(DataPath.PLAYER_DAILY_QUEST, data.CreateDailyQuestData(Clock.UtcNow.AddDays(1)));

    /// <summary>Marks the node at the path as changed in place. Notifies nobody.</summary>
    public void UpdateRefData(string path)
    {
        var found = SavePath.Of(path);
        // Such a root is never part of a commit, so it does not wait until saving is switched on.
        if (found.IsAlwaysMain && IsComplete) _writer.Queue(found.Root);
        else RegisterSaveDataByRoot(found, data);
    }

    public bool RemoveArrayIndex(string path, int index) => Remove(path, slot => RemoveArrayByIndex(slot, index));

    /// <summary>Removes the first element that is equal.</summary>
    public bool RemoveArrayValue<T>(string path, T value) =>
        Remove(path, slot => Content<IList>(slot, path).IndexOf(value) is >= 0 and int index ? RemoveArrayByIndex(slot, index) : null);

    /// <summary>Also true if there was no such entry.</summary>
    public bool RemoveDataByRawKey(string path, object key)
    {
        bool done = Change(SavePath.Of(path), SaveWalk.UpdateDataBypath, key, (slot, entry) =>
        {
            Content<IDictionary>(slot, path).Remove(entry);
            return true;
        });
        if (done) DataTrigger.TriggerEventData(null, path);
        return done;
    }

    void Set<T>(string text, SaveWalk walk, T value, bool isForced = false)
    {
        var path = SavePath.Of(text);
        object?[]? passed = path.IsHeard ? new object?[path.Prefixes.Length] : null;
        bool done = Change(path, walk, value, static (slot, value) =>
        {
            slot.Set(value);
            return true;
        }, isForced, passed);
        if (!done || passed is null) return;
        passed[^1] = value;
        for (int i = 0; i < passed.Length; i++) DataTrigger.TriggerEventData(passed[i], path.Prefixes[i]);
    }

    void UpdateDataDicBypath<T>(string text, object key, T value, bool isForced)
    {
        var path = SavePath.Of(text);
        bool done = Change(path, SaveWalk.UpdateDataBypath, new Entry<T>(path, key, value), static (slot, entry) =>
        {
            // The usual kind needs no box for a number.
            if (slot.Value is Dictionary<string, T> known && entry.Key is string name) known[name] = entry.Value;
            else Content<IDictionary>(slot, entry.Path.Text)[entry.Key] = entry.Value;
            return true;
        }, isForced);
        if (!done) return;
        if (path.IsHeard) DataTrigger.TriggerEventData(Find(text), text);
        if (path.AreEntriesHeard) DataTrigger.TriggerEventData(value, $"{text}/{key}");
    }

    bool Remove(string path, Func<SaveSlot, IList?> edit)
    {
        IList? left = null;
        if (!Change(SavePath.Of(path), SaveWalk.UpdateDataBypath, edit, (slot, remove) => (left = remove(slot)) is not null)) return false;
        DataTrigger.TriggerEventData(left, path);
        return true;
    }

    bool Change<T>(SavePath path, SaveWalk walk, T value, Func<SaveSlot, T, bool> edit, bool isForced = false, object?[]? passed = null)
    {
        var tree = GetRootDataByPath(path);
        if (!walk.TryFind(path, tree, out var slot, passed) || !edit(slot, value)) return false;
        RegisterSaveDataByRoot(path, tree);
        // A run that began on the temporary copy may not exist in the main one yet.
        if (isForced && tree != playerData && SaveWalk.ReadDataBypath.TryFind(path, playerData, out slot) && edit(slot, Copy(value)))
            RegisterSaveDataByRoot(path.Root);
        return true;
    }

    static T Copy<T>(T value) => value is IEntry entry ? (T)entry.Copy() : Cloner.DeepClone<T>(value)!;

    void RegisterSaveDataByRoot(SavePath path, PlayerData tree)
    {
        if (tree == playerData)
        {
            RegisterSaveDataByRoot(path.Root);
            return;
        }
        var root = path.RootPath;
        if (root.NotedIn == tempDataDirty) return;
        root.NotedIn = tempDataDirty;
        tempDataDirty.Add(root.Text);
    }

    /// <summary>A root of the main copy has changed.</summary>
    void RegisterSaveDataByRoot(string root)
    {
        if (!IsComplete) return;
        if (DataAPIController.IsSaveData) _writer.Queue(root);
        else _writer.Include(root);
    }

    static IList RemoveArrayByIndex(SaveSlot slot, int index)
    {
        if (slot.Value is not Array array)
        {
            var list = (IList)slot.Value!;
            list.RemoveAt(index);
            return list;
        }
        // An array has a fixed length, so the field gets a shorter one.
        var rest = Array.CreateInstance(array.GetType().GetElementType()!, array.Length - 1);
        Array.Copy(array, rest, index);
        Array.Copy(array, index + 1, rest, index, rest.Length - index);
        slot.Set(rest);
        return rest;
    }

    static T Content<T>(SaveSlot slot, string path) where T : class =>
        slot.Value as T ?? throw new ArgumentException($"There is no {typeof(T).Name} at \"{path}\".");

    interface IEntry
    {
        object Copy();
    }

    readonly record struct Entry<T>(SavePath Path, object Key, T Value) : IEntry
    {
        object IEntry.Copy() => this with { Value = Cloner.DeepClone<T>(Value)! };
    }
}
