using System.Collections.Concurrent;

namespace Mythloom.Engine;

/// <summary>What a named style puts before and after its text: tags, links or words.</summary>
public readonly record struct StyleDefinition(string Opening, string Closing);

/// <summary>The named styles of all texts, <c>&lt;style=name&gt;</c>. They are data that rules may read, too.</summary>
public static class StyleSheet
{
    static readonly ConcurrentDictionary<string, StyleDefinition> Styles = new(StringComparer.OrdinalIgnoreCase);

    public static IReadOnlyDictionary<string, StyleDefinition> All => Styles;

    /// <summary>Texts that are set from now on follow the definition.</summary>
    public static void Define(string name, string opening, string closing) => Styles[name] = new(opening, closing);

    public static bool TryFind(string name, out StyleDefinition style) => Styles.TryGetValue(name, out style);
}
