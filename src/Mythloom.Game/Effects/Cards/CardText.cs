using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Keywords in the description of a card: one line above the text, with commas.</summary>
static partial class CardText
{
    /// <summary>Empty lines, wherever a keyword was taken out.</summary>
    [GeneratedRegex(@"^[\r\n]+", RegexOptions.Multiline)]
    public static partial Regex EmptyLines { get; }

    public static string PutBefore(string des, string keyword) => keyword + (LocalizeConfig.IsMatchAny(des) > 0 ? ", " : "\n") + des;

    /// <summary>Says a keyword, unless it was said already or goes without saying.</summary>
    public static string AddKeyword(string des, CardEffect effect, List<CardEffect> added)
    {
        if (added.Contains(effect)) return des;
        added.Add(effect);
        string key = LocalizeConfig.GetAppendByCardType(effect);
        return key.Length == 0 ? des : PutBefore(des, Texts.Card(key));
    }
}
