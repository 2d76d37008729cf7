using System.Globalization;
using System.Text.RegularExpressions;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// Rules of cards speak in shares of what somebody can do: “Deal 60% Might”. In a battle that is known, and the card says what the player wants to know:
/// “Deal 7 damage”, with all that works on its holder right now.
/// </summary>
static partial class CardNumbers
{
    const int DealDamage = 1, Forms = 1000;

    public static string Fill(string rules, CardBehaviorData card) => card.owner is not { } unit ? rules : Share().Replace(rules, match =>
    {
        float share = float.Parse(match.Groups["share"].ValueSpan, CultureInfo.InvariantCulture) / 100;
        return match.Groups["style"].Value switch
        {
            "physical_power" => Say("physical_power", "damage_amount", Hit(StatType.PhysicalPower)),
            "elemental_power" => Say("elemental_power", "element_damage_amount", Hit(StatType.ElementalPower)),
            "amplify_block" => Say("block", "block_amount", share * unit.GetStatValue(StatType.AmplifyBlock)),
            "amplify_healing" => Say("health", "health_amount", share * unit.GetStatValue(StatType.AmplifyHealing)),
            _ => match.Value,
        };

        float Hit(StatType stat) =>
            unit.outputDamageManager.Foretell(share * unit.GetStatValue(stat), unit.GetOutputDamageType(DamageType.Normal, ElementOf(card)), ElementOf(card),
                isAttacking: true);

        string Say(string style, string entry, float amount) =>
            $"<style={style}>{Texts.Card(entry, BigNumberVisualizer.Convert(amount), match.Groups["word"].Value)}</style>";
    });

    /// <summary>Of the first hit.</summary>
    static DamageElemental ElementOf(CardBehaviorData card) =>
        card.record!.executerData.Find(static step => step.id % Forms == DealDamage).parameters?.parameters is [_, var element, ..]
            ? (DamageElemental)(int)element : DamageElemental.Physical;

    [GeneratedRegex("<style=(?<style>[a-z_]+)>(?<share>[0-9]+)% (?<word>[^<]+)</style>")]
    private static partial Regex Share();
}
