using System.Reflection;

namespace Mythloom.Game.Save;

/// <summary>A slash path of the save tree, such as "playerInventory/heroDatas/K_12/level", taken apart once.</summary>
sealed class SavePath
{
    /// <summary>Far more than the game has paths; only a caller that makes up ever new ones gets here.</summary>
    const int MostKnown = 10_000;

    static readonly Dictionary<string, SavePath> Known = [];

    readonly string[] _steps;
    readonly (Type? Node, FieldInfo? Field)[] _fields;
    int _listenersKnown = -1;
    bool _isHeard, _areEntriesHeard;

    SavePath(string text)
    {
        Text = text;
        _steps = text.Split('/');
        _fields = new (Type?, FieldInfo?)[_steps.Length];
        IsAlwaysMain = PlayerData.DONT_CACHED_WTF.Contains(_steps[0]);
        Prefixes = new string[_steps.Length];
        for (int i = 0; i < _steps.Length; i++) Prefixes[i] = i == 0 ? _steps[0] : Prefixes[i - 1] + "/" + _steps[i];
    }

    public string Text { get; }

    /// <summary>The field of the save's top record in which the path starts: the unit that is saved, committed and thrown away as one.</summary>
    public string Root => _steps[0];

    public ReadOnlySpan<string> Steps => _steps;

    /// <summary>The paths to every node on the way, from the root to the whole path.</summary>
    public string[] Prefixes { get; }

    public bool IsRoot => _steps.Length == 1;

    /// <summary>The root is never part of the temporary copy.</summary>
    public bool IsAlwaysMain { get; }

    /// <summary>Somebody has asked to hear of the path, or of a node on the way.</summary>
    public bool IsHeard => Listened()._isHeard;

    /// <summary>Somebody has asked to hear of something below the path.</summary>
    public bool AreEntriesHeard => Listened()._areEntriesHeard;

    /// <summary>The latest <see cref="SparseCopy"/> that has what lies here for itself.</summary>
    public int OwnedBy { get; set; }

    /// <summary>The field that a step names in such a node. A path nearly always leads through the same types.</summary>
    public FieldInfo? FieldAt(int step, Type node)
    {
        ref var known = ref _fields[step];
        if (known.Node != node) known = (node, SaveWalk.Field(node, _steps[step]));
        return known.Field;
    }

    public static SavePath Of(string text)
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
