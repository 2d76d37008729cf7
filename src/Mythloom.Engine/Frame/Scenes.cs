namespace Mythloom.Engine;

/// <summary>
/// The numbered scenes, of which one is active. A change happens between two frames: the old nodes are destroyed, <see cref="Unloaded"/> is raised, and the new
/// nodes are created and started. Nodes marked as <see cref="Node.Kept"/> stay.
/// </summary>
public static class Scenes
{
    static readonly Dictionary<int, (string Name, Action Build)> Known = [];
    static SceneChange? _change;

    /// <summary>Whether the old scene is gone, and the new one had to wait for the next frame.</summary>
    static bool _hasEnded;

    /// <summary>Whether there was an old scene, which leaves gaps in the memory of every thread that painted for it.</summary>
    static bool _leftGaps;

    /// <summary>The active scene; empty before the first.</summary>
    public static string Current { get; private set; } = "";

    /// <summary>Raised with the old scene's name, before the first node of the next one exists.</summary>
    public static GameEvent<string> Unloaded { get; } = new();

    public static void Define(int number, string name, Action build) => Known[number] = (name, build);

    /// <summary>Empty for a number that has no scene.</summary>
    public static string NameOf(int number) => Known.GetValueOrDefault(number).Name ?? "";

    /// <summary>Changes the scene before the next frame's updates. A newer request cancels this one.</summary>
    public static SceneChange Load(int number)
    {
        if (!Known.ContainsKey(number)) throw new ArgumentOutOfRangeException(nameof(number), number, "No such scene.");
        _change?.Cancel();
        return _change = new(number);
    }

    internal static void Clear()
    {
        Known.Clear();
        Unloaded.Clear();
        (_change, _hasEnded, Current) = (null, false, "");
    }

    internal static void Run()
    {
        // The click that asked for the change, the end of the old scene and the new one can each fill a frame.
        if (_change is not { } change || Host.Current.IsLate || Stage.IsSeen && change.Frame == Clock.Frame) return;
        if (!_hasEnded)
        {
            EndNodes(Stage.Root);
            (string former, Current) = (Current, "");
            _leftGaps = former != "";
            if (_leftGaps) Unloaded.Raise(former);
            _hasEnded = Host.Current.IsLate;
            if (_hasEnded) return;
        }
        _hasEnded = false;
        if (_change == change)
        {
            (Current, var build) = Known[change.Number];
            Log.CallSafely(static build => build(), build, Current);
            FrameHooks.RunStarts();
        }
        // The old or the new nodes may have requested yet another scene, which is loaded in the next frame.
        if (_change != change) return;
        _change = null;
        change.Finish();
        if (_leftGaps) Task.Run(SystemLibraries.ReturnMemory);
    }

    static void EndNodes(Node parent)
    {
        // A copy, because destroying one node may destroy others.
        foreach (var node in parent.Children.ToArray())
        {
            if (Layers.IsLayer(node)) EndNodes(node);
            else if (!node.Kept) node.Destroy();
        }
    }
}
