using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>A slash path of the save tree, such as "playerInventory/heroDatas/K_12/level", split into steps once.</summary>
sealed class SavePath
{
    /// <summary>Far more than the game has paths. Only a caller that keeps building new ones reaches it.</summary>
    const int MostKnown = 10_000;

    static readonly Dictionary<string, SavePath> Known = [];

    static readonly LatestTexts<SavePath> Latest = new(Find);

    readonly string[] _steps;
    readonly FieldInfo?[] _fields;
    int _listenersKnown = -1;
    bool _isHeard, _areEntriesHeard;

    SavePath(string text)
    {
        Text = text;
        _steps = text.Split('/');
        _fields = new FieldInfo?[_steps.Length];
        Type? node = typeof(PlayerData);
        for (int i = 0; i < _steps.Length && node is not null; i++) node = (_fields[i] = SaveWalk.Field(node, _steps[i]))?.FieldType;
        RootPath = IsRoot ? this : Of(_steps[0]);
        IsAlwaysMain = PlayerData.DONT_CACHED_WTF.Contains(_steps[0]);
        Prefixes = new string[_steps.Length];
        for (int i = 0; i < _steps.Length; i++) Prefixes[i] = i == 0 ? _steps[0] : Prefixes[i - 1] + "/" + _steps[i];
    }

    public string Text { get; }

    /// <summary>The field of the save's top record in which the path starts. It is the unit that is saved, committed and discarded as a whole.</summary>
    public string Root => _steps[0];

    /// <summary>The path of <see cref="Root"/>.</summary>
    public SavePath RootPath { get; }

    public ReadOnlySpan<string> Steps => _steps;

    /// <summary>The paths to every node on the way, from the root to the whole path.</summary>
    public string[] Prefixes { get; }

    public bool IsRoot => _steps.Length == 1;

    /// <summary>Whether the root is never part of the temporary copy.</summary>
    public bool IsAlwaysMain { get; }

    /// <summary>Whether the path, or a node on the way, has listeners.</summary>
    public bool IsHeard => Listened()._isHeard;

    /// <summary>Whether anything below the path has listeners.</summary>
    public bool AreEntriesHeard => Listened()._areEntriesHeard;

    /// <summary>The latest <see cref="SparseCopy"/> that has its own copy of what lies at the path.</summary>
    public int OwnedBy { get; set; }

    /// <summary>Of a root: the latest set of changed roots that has it.</summary>
    public HashSet<string>? NotedIn { get; set; }

    /// <summary>
    /// The fields that the steps name. Records are never derived from, so the declared types are enough. Null from the first key, index or wrong name on.
    /// </summary>
    public ReadOnlySpan<FieldInfo?> Fields => _fields;

    public static SavePath Of(string text) => Latest[text];

    static SavePath Find(string text)
    {
        if (Known.TryGetValue(text, out var path)) return path;
        if (Known.Count == MostKnown) Known.Clear();
        return Known[text] = new(text);
    }

    SavePath Listened()
    {
        if (_listenersKnown == DataTrigger.KnownPaths) return this;
        _listenersKnown = DataTrigger.KnownPaths;
        _isHeard = Prefixes.Any(DataTrigger.IsKnown);
        _areEntriesHeard = DataTrigger.IsAnyKnownBelow(Text);
        return this;
    }
}
