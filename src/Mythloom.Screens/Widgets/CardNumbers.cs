using System.Globalization;
using System.Text.RegularExpressions;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// Rules of cards speak in shares of what somebody can do: “Deal 60% Might”. In a battle that is known, and the card says what the player wants to know:
/// “Deal 7 damage”.
/// </summary>
static partial class CardNumbers
{
    /// <summary>By the style of the words: what the share is of, and the style that explains the result.</summary>
    static readonly Dictionary<string, (StatType Stat, string Style)> Stats = new()
    {
        ["physical_power"] = (StatType.PhysicalPower, "physical_power"),
        ["elemental_power"] = (StatType.ElementalPower, "elemental_power"),
        ["amplify_block"] = (StatType.AmplifyBlock, "block"),
        ["amplify_healing"] = (StatType.AmplifyHealing, "health"),
    };

    public static string Fill(string rules, IUnit unit) => Share().Replace(rules, match =>
    {
        string style = match.Groups["style"].Value;
        if (!Stats.TryGetValue(style, out var meaning)) return match.Value;
        float share = float.Parse(match.Groups["share"].ValueSpan, CultureInfo.InvariantCulture) / 100;
        string amount = BigNumberVisualizer.Convert(share * unit.GetStatValue(meaning.Stat));
        return $"<style={meaning.Style}>{Texts.Card(style + "_amount", amount, match.Groups["word"].Value)}</style>";
    });

    [GeneratedRegex("<style=(?<style>[a-z_]+)>(?<share>[0-9]+)% (?<word>[^<]+)</style>")]
    private static partial Regex Share();
}
