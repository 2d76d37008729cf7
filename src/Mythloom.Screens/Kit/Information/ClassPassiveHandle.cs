using System.Text.RegularExpressions;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Information;

/// <summary>Builds class descriptions. The text entry has one section per level: "Deal &lt;link=1&gt;4&lt;/link&gt;/&lt;link=2&gt;5&lt;/link&gt;…".</summary>
public static partial class ClassPassiveHandle
{
    public static string GetLocalizeKeyClassPassive(int root, bool isMain) => LocalizeUtility.GetClassDescriptionLocalizeKey(root, isMain);

    /// <summary>The values of all levels side by side, with those of the given level highlighted.</summary>
    public static string GetFullDescriptionPassive(int root, bool isMain, int level) =>
        GetFullDescriptionPassive(GetLocalizeKeyClassPassive(root, isMain), level);

    /// <inheritdoc cref="GetFullDescriptionPassive(int, bool, int)"/>
    public static string GetFullDescriptionPassive(string key, int level) => Texts.Follow(() =>
        Section.Replace(Texts.Character(key), section => IsOf(section, level) ? Highlighted(section) : section.Groups["words"].Value));

    /// <summary>The description with the values of one level only. A text without sections is the same at every level.</summary>
    public static string GetSingleDescriptionPassive(int root, bool isMain, int level) =>
        GetSingleDescriptionPassive(GetLocalizeKeyClassPassive(root, isMain), level);

    /// <inheritdoc cref="GetSingleDescriptionPassive(int, bool, int)"/>
    public static string GetSingleDescriptionPassive(string key, int level) => Texts.Follow(() =>
        Levels.Replace(level == 1 ? NothingAtFirst.Replace(Texts.Character(key), "") : Texts.Character(key),
            all => Section.Matches(all.Value).FirstOrDefault(section => IsOf(section, level)) is { } own ? Highlighted(own) : all.Value));

    static bool IsOf(Match section, int level) => section.Groups["level"].Value == $"{level}";

    static string Highlighted(Match section) => $"<b>{Tinted.Text(section.Groups["words"].Value, Colour.Flame)}</b>";

    [GeneratedRegex(@"<link=(?<level>\d)>(?<words>.*?)</link>")]
    private static partial Regex Section { get; }

    /// <summary>
    /// Matches a sentence after the first whose value is 0 at level 1; it is left out at that level. In Thai, which has no full stops, it begins with "และ".
    /// </summary>
    [GeneratedRegex(@"(?<=[.。]) ?[^.。]*<link=1>0</link>[^.。]*[.。]| และ(?:(?! และ).)*<link=1>0</link>.*$")]
    private static partial Regex NothingAtFirst { get; }

    [GeneratedRegex("<link=1>.*?<link=3>.*?</link>")]
    private static partial Regex Levels { get; }
}
