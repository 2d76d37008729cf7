using System.Text.RegularExpressions;
using Mythloom.Game.Config;

namespace Mythloom.Game.Effects;

/// <summary>Keywords in a card's description: on one line above the text, separated by commas.</summary>
static partial class CardText
{
    /// <summary>Matches the empty lines that remain where a keyword was removed.</summary>
    [GeneratedRegex(@"^[\r\n]+", RegexOptions.Multiline)]
    public static partial Regex EmptyLines { get; }

    public static string PutBefore(string des, string keyword) => keyword + (LocalizeConfig.IsMatchAny(des) > 0 ? Texts.Comma : "\n") + des;

    /// <summary>Adds a keyword, unless it is there already or has no text.</summary>
    public static string AddKeyword(string des, CardEffect effect, List<CardEffect> added)
    {
        if (added.Contains(effect)) return des;
        added.Add(effect);
        string key = LocalizeConfig.GetAppendByCardType(effect);
        return key.Length == 0 ? des : PutBefore(des, Texts.Card(key));
    }
}
