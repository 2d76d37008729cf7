using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>What a class does, in words. Its text has a section for each level: "Deal &lt;link=1&gt;4&lt;/link&gt;/&lt;link=2&gt;5&lt;/link&gt;…".</summary>
public static partial class ClassPassiveHandle
{
    public static string GetLocalizeKeyClassPassive(int root, bool isMain) => LocalizeUtility.GetClassDescriptionLocalizeKey(root, isMain);

    /// <summary>All levels side by side, this one lit.</summary>
    public static string GetFullDescriptionPassive(int root, bool isMain, int level) =>
        Section.Replace(TextOf(root, isMain), section => IsOf(section, level) ? Lit(section) : section.Groups["words"].Value);

    /// <summary>As it reads at one level. A text without sections is the same at all.</summary>
    public static string GetSingleDescriptionPassive(int root, bool isMain, int level) =>
        Levels.Replace(level == 1 ? NothingAtFirst.Replace(TextOf(root, isMain), "") : TextOf(root, isMain),
            all => Section.Matches(all.Value).FirstOrDefault(section => IsOf(section, level)) is { } own ? Lit(own) : all.Value);

    static string TextOf(int root, bool isMain) => Texts.Character(GetLocalizeKeyClassPassive(root, isMain));

    static bool IsOf(Match section, int level) => section.Groups["level"].Value == $"{level}";

    static string Lit(Match section) => $"<b>{Tinted.Text(section.Groups["words"].Value, Colour.Flame)}</b>";

    [GeneratedRegex(@"<link=(?<level>\d)>(?<words>.*?)</link>")]
    private static partial Regex Section { get; }

    /// <summary>A later sentence whose number is 0 at the first level.</summary>
    [GeneratedRegex(@"(?<=\.) [^.]*<link=1>0</link>[^.]*\.")]
    private static partial Regex NothingAtFirst { get; }

    [GeneratedRegex("<link=1>.*?<link=3>.*?</link>")]
    private static partial Regex Levels { get; }
}
