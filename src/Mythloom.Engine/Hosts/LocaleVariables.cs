namespace Mythloom.Engine;

/// <summary>The player's language on Linux, where environment variables name it. SDL only reads some of them.</summary>
static class LocaleVariables
{
    /// <summary>Those that name the locale of texts. The first that is set decides.</summary>
    static readonly string[] ForTexts = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>The culture, such as "de-DE", or "en" if the system has none.</summary>
    /// <param name="read">Returns the value of a variable.</param>
    public static string FindCulture(Func<string, string?> read)
    {
        string locale = CultureOf(ForTexts.Select(read).FirstOrDefault(static value => !string.IsNullOrEmpty(value)));
        if (locale is "" or "C" or "POSIX") return "en";
        // A list of languages, the best first. It does not apply to a system without a locale.
        string preferred = CultureOf(read("LANGUAGE")?.Split(':')[0]);
        return preferred is "" or "C" ? locale : preferred;
    }

    /// <summary>Without the encoding and the variant: "de_DE.UTF-8", "de_DE@euro".</summary>
    static string CultureOf(string? locale) => locale?.Split('.', '@')[0].Replace('_', '-') ?? "";
}
