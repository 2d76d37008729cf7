namespace Mythloom.Game.Save;

/// <summary>
/// The save in memory. There is one tree, the main copy, which is written to disk. During a battle or a branching event, a temporary copy takes the reads and
/// writes instead, and is committed or discarded as a whole; only a few roots are never copied (<see cref="PlayerData.DONT_CACHED_WTF"/>).
/// </summary>
public sealed partial class DataBaseLocal
{
    /// <summary>Roots in which the temporary copy differs from the main one. After each checkpoint this is another set.</summary>
    HashSet<string> tempDataDirty = [];

    readonly SaveWriter _writer;
    PlayerData playerData;
    SparseCopy? _temporary;

    /// <param name="tree">The main copy.</param>
    /// <param name="isComplete">False for a tree that is still being created. Nothing of it is written until <see cref="Complete"/>.</param>
    public DataBaseLocal(PlayerData tree, bool isComplete = true)
    {
        (playerData, IsComplete) = (tree, isComplete);
        _writer = new(root => StoredSave.ToText(playerData, root), StoredSave.Write);
    }

    public bool IsComplete { get; private set; }

    public bool isUsingTemporaryData => _temporary is not null;

    /// <summary>The current tree.</summary>
    PlayerData data => _temporary?.Tree ?? playerData;

    public void ChangeEverywhere(Action<PlayerData> change)
    {
        change(playerData);
        SaveData(isForceSave: false);
    }

    public void SwitchToTempData() => _temporary ??= new(playerData);

    /// <summary>A checkpoint: keeps the changes of the temporary copy and continues with it.</summary>
    public void SaveTempData()
    {
        if (_temporary is null) return;
        foreach (string root in tempDataDirty)
        {
            _temporary.Commit(root);
            _writer.Queue(root);
        }
        tempDataDirty = [];
    }

    /// <param name="isOverride">Whether the changes of the temporary copy are kept or discarded.</param>
    public void SwitchToMainData(bool isOverride)
    {
        if (isOverride) SaveTempData();
        tempDataDirty = [];
        _temporary = null;
    }

    /// <summary>A copy of the current tree.</summary>
    public PlayerData GetDataClone()
    {
        var clone = data.Clone();
        if (isUsingTemporaryData)
            foreach (string root in PlayerData.DONT_CACHED_WTF) PlayerData.TrySaveFromCacheData(root, playerData, clone);
        return clone;
    }

    /// <summary>A copy of the main copy, as it would be loaded if the game were closed now.</summary>
    public PlayerData GetMainClone() => playerData.Clone();

    /// <summary>The tree in which a path starts.</summary>
    /// <param name="isReadOnly">Whether nothing at the path will be changed, so that the temporary copy can go on sharing it with the main one.</param>
    PlayerData GetRootDataByPath(SavePath path, bool isReadOnly = false)
    {
        if (path.IsAlwaysMain || _temporary is null) return playerData;
        if (!isReadOnly) _temporary.CopyBranch(path);
        return _temporary.Tree;
    }
}
