namespace Mythloom.Game.Save;

/// <summary>
/// The save in memory. There is one tree, the main copy, which is what goes to disk. While a battle or a branching event is open, a
/// temporary copy takes the reads and writes instead, and is committed or thrown away as one; only a few roots are never copied
/// (<see cref="PlayerData.DONT_CACHED_WTF"/>).
/// </summary>
public sealed partial class DataBaseLocal
{
    /// <summary>Roots in which the temporary copy differs from the main one.</summary>
    readonly HashSet<string> tempDataDirty = [];

    /// <summary>Roots that the temporary copy has for itself. It shares the others with the main copy, as nobody has asked for them yet.</summary>
    readonly HashSet<string> _copiedRoots = [];

    readonly SaveWriter _writer;
    PlayerData playerData;
    PlayerData? tempDataPlayer;

    public DataBaseLocal(PlayerData tree)
    {
        playerData = tree;
        _writer = new(root => StoredSave.ToText(playerData, root), StoredSave.Write);
    }

    public bool isUsingTemporaryData => tempDataPlayer is not null;

    /// <summary>The tree in use.</summary>
    PlayerData data => tempDataPlayer ?? playerData;

    public void SwitchToTempData()
    {
        if (tempDataPlayer is not null) return;
        _copiedRoots.Clear();
        tempDataPlayer = playerData.CloneSharingRoots();
    }

    /// <summary>A checkpoint: keeps what the temporary copy holds, and goes on with it.</summary>
    public void SaveTempData()
    {
        if (tempDataPlayer is null) return;
        foreach (string root in tempDataDirty)
        {
            PlayerData.TrySaveFromCacheData(root, tempDataPlayer, playerData);
            _writer.Queue(root);
        }
        tempDataDirty.Clear();
    }

    /// <param name="isOverride">Keeps what the temporary copy holds; otherwise it never happened.</param>
    public void SwitchToMainData(bool isOverride)
    {
        if (isOverride) SaveTempData();
        tempDataDirty.Clear();
        tempDataPlayer = null;
    }

    /// <summary>A copy of the tree in use, for whoever sends the save somewhere.</summary>
    public PlayerData GetDataClone()
    {
        var clone = data.Clone();
        if (isUsingTemporaryData)
            foreach (string root in PlayerData.DONT_CACHED_WTF) PlayerData.TrySaveFromCacheData(root, playerData, clone);
        return clone;
    }

    /// <summary>The tree in which a path starts.</summary>
    PlayerData TreeOf(SavePath path)
    {
        if (path.IsAlwaysMain || tempDataPlayer is null) return playerData;
        if (_copiedRoots.Add(path.Root)) playerData.CopyRoot(path.Root, tempDataPlayer);
        return tempDataPlayer;
    }
}
