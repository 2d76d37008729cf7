namespace Mythloom.Game.Foundation;

/// <summary>All pools by name. Names are global: a second pool of a name is refused while the first lives.</summary>
public static class PoolManager
{
    static readonly Dictionary<string, CustomPool> dicPool = [];
    static readonly Dictionary<string, List<string>> dicPoolLoaded = [];
    static Node? _stage;

    /// <summary>Registers a pool and makes its nodes.</summary>
    /// <param name="isUnloadWhenSceneUnload">Whether the pool ends with the scene that is on stage now.</param>
    public static void AddNewPool(CustomPool pool, bool isUnloadWhenSceneUnload = true)
    {
        if (IsHasPool(pool)) Log.Error($"Already had a pool name {pool.namePool}");
        else Register(pool, isUnloadWhenSceneUnload);
    }

    /// <summary>Returns the nodes of the new pool, or of the existing one if the name is taken.</summary>
    [UnusedByGame]
    public static List<T> AddNewPool<T>(CustomPool pool, bool isUnloadWhenSceneUnload = true) where T : Node
    {
        if (Find(pool.namePool) is { } registered) pool = registered;
        else Register(pool, isUnloadWhenSceneUnload);
        return [.. pool.Take(pool.total).Cast<T>()];
    }

    /// <summary>Hands out a node; null if there is no such pool.</summary>
    public static Node? GetPool(string namePool, Node? parent = null) => Find(namePool)?.OnSpawned(parent);

    public static T? GetPool<T>(string namePool, Node? parent = null) where T : Node => GetPool(namePool, parent) as T;

    /// <summary>The pool itself, after moving one of its nodes under the parent and switching it off again.</summary>
    public static CustomPool? GetCustomPool(string namePool, Node? parent = null)
    {
        if (GetPool(namePool, parent) is { } node) node.On = false;
        return Find(namePool);
    }

    public static bool CheckExist(string namePool) => Find(namePool) is not null;

    [UnusedByGame]
    public static bool IsHasPool(string namePool) => CheckExist(namePool);

    public static bool IsHasPool(CustomPool pool) => CheckExist(pool.namePool);

    /// <summary>Adds nodes in the state in which the template creates them, directly below the stage.</summary>
    [UnusedByGame]
    public static void ExpandPool(string namePool, int number = 1)
    {
        if (Find(namePool) is { } pool) Expand(pool, number);
    }

    /// <summary>Creates the nodes of a pool, which need not be registered.</summary>
    [UnusedByGame]
    public static void CreatePrefab(CustomPool pool) => Expand(pool, pool.total);

    public static void ReleasePool(string poolName, bool isDisposing)
    {
        if (Find(poolName) is not { } pool) return;
        try
        {
            pool.Dispose(isDisposing);
        }
        catch (Exception failure)
        {
            Log.Error($"ReleasePool error: {failure.Message}");
        }
        dicPool.Remove(poolName);
        // A later pool of this name may belong to another scene, and must outlive this one.
        foreach (var names in dicPoolLoaded.Values) names.Remove(poolName);
    }

    public static void DisablePool(string poolName) => Find(poolName)?.DespawnAll();

    public static void DespawnPool(string poolName, Node trans) => Find(poolName)?.OnDespawned(trans);

    static void Register(CustomPool pool, bool isUnloadWhenSceneUnload)
    {
        pool.Fill();
        dicPool.Add(pool.namePool, pool);
        if (isUnloadWhenSceneUnload) dicPoolLoaded.AddToDicOfList(Scenes.Current, pool.namePool, isAllowDuplicate: false);
    }

    static void Expand(CustomPool pool, int number)
    {
        for (int i = 0; i < number; i++) pool.Add(Stage.Root);
    }

    static CustomPool? Find(string name)
    {
        if (_stage != Stage.Root)
        {
            // The nodes of an earlier stage were destroyed with it.
            _stage = Stage.Root;
            dicPool.Clear();
            dicPoolLoaded.Clear();
            Scenes.Unloaded.Add(ReleaseScene);
        }
        return dicPool.GetValueOrDefault(name);
    }

    static void ReleaseScene(string scene)
    {
        if (!dicPoolLoaded.Remove(scene, out var names)) return;
        foreach (string name in names) ReleasePool(name, false);
    }
}

/// <summary>A pool that belongs to a layout and is registered on request.</summary>
[UnusedByGame]
public sealed class PoolCreater(CustomPool pool) : Node
{
    public void CreatePool() => PoolManager.AddNewPool(pool);

    public Node? GetPoolElement() => PoolManager.GetPool(pool.namePool);
}
