using System.Runtime.CompilerServices;

namespace Mythloom.Engine;

/// <summary>
/// Keeps texts in the player's language after a change. An entry is recognised by its string object, and texts composed here remember how they were made. Texts
/// joined in other ways keep their language until they are set again.
/// </summary>
public static partial class Texts
{
    static readonly ConditionalWeakTable<string, Recipe> Recipes = [];

    /// <summary>The entries of all languages by their string objects. Null until the player changes the language for the first time.</summary>
    static Dictionary<string, (string Table, string Entry)>? _entries;

    /// <summary>Puts texts and values together as <c>$"…"</c> does.</summary>
    public static string Compose(FormattableString text) => Fill(text.Format, text.GetArguments());

    public static string Join(string separator, IEnumerable<string> texts)
    {
        string[] all = [.. texts.Select(Translate)];
        if (all.Length == 1) return all[0];
        return RememberRecipe(string.Join(separator, all), () => Join(separator, all));
    }

    /// <summary>Registers a text that is cut or searched before it is shown, so that it can be made again in another language.</summary>
    public static string Follow(Func<string> make)
    {
        // A copy, since an entry of which nothing was cut would be recognised as that entry.
        string text = new(make().AsSpan());
        return RememberRecipe(text, () => Follow(make));
    }

    /// <summary>The same text in the player's language, or unchanged if its origin is unknown.</summary>
    public static string Translate(string text)
    {
        if (_entries == null || text.Length == 0) return text;
        if (_entries.TryGetValue(text, out var origin)) return FindNearest(origin.Table, origin.Entry) ?? text;
        return Recipes.TryGetValue(text, out var recipe) && recipe.Language != Language ? recipe.Make() : text;
    }

    static string RememberRecipe(string text, Func<string> make)
    {
        if (text.Length > 0) Recipes.AddOrUpdate(text, new(Language, make));
        return text;
    }

    static void TranslateAll()
    {
        _entries = new(ReferenceEqualityComparer.Instance);
        foreach (var tables in Languages.Values)
            foreach (var (name, table) in tables)
                foreach (var (entry, text) in table.All)
                    _entries[text] = (name, entry);
        Stage.Root.ChangeLanguage();
    }

    sealed record Recipe(string Language, Func<string> Make);
}
