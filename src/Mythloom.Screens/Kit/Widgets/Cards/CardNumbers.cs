using System.Globalization;
using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// The rules of cards state shares of a stat: “Deal 60% Might”. During a run they are replaced by the resulting number: “Deal 7 damage”. In a battle it is
/// exactly what the displays will count, with all effects that are active on both units.
/// </summary>
static partial class CardNumbers
{
    const int DealDamage = 1, Forms = 1000, ExactBelow = 3;

    /// <summary>Smaller stats are written as on the hero's sheet, so that the player can check the share.</summary>
    const float ExactStatBelow = 1000;

    /// <summary>By the keyword in the rules text: its stat, and the style and text entry of the number.</summary>
    static readonly Dictionary<string, (StatType Stat, string Style, string Entry)> Kinds = new()
    {
        ["physical_power"] = (StatType.PhysicalPower, "physical_power", "damage_amount"),
        ["magical_power"] = (StatType.MagicalPower, "magical_power", "damage_amount"),
        ["elemental_power"] = (StatType.ElementalPower, "elemental_power", "element_damage_amount"),
        ["amplify_block"] = (StatType.AmplifyBlock, "block", "block_amount"),
        ["amplify_healing"] = (StatType.AmplifyHealing, "health", "health_amount"),
    };

    public static string Fill(string rules, CardBehaviorData card) =>
        CardUser.Of(card) is { } user ? Share().Replace(rules, match => Work(match, card, user)?.Text ?? match.Value) : rules;

    /// <summary>For each number that <see cref="Fill"/> inserts, a tooltip entry with the share and the stat it comes from.</summary>
    public static IEnumerable<TooltipData> Explain(string rules, CardBehaviorData card)
    {
        if (CardUser.Of(card) is not { } user) return [];
        return Share().Matches(rules).Select(match => Work(match, card, user)).OfType<Number>().GroupBy(number => number.Keyword)
            .Select(numbers => new TooltipData("", Texts.Keyword(numbers.Key + "_kt"), string.Join('\n', numbers.Select(number => number.Source).Distinct()),
                TooltipData.TooltipType.NonLocalze)
            { IsNote = true });
    }

    static Number? Work(Match match, CardBehaviorData card, CardUser user)
    {
        string keyword = match.Groups["style"].Value, words = match.Groups["words"].Value;
        // Position of the percent sign and the spaces differ between languages.
        string percent = string.Concat(words.Where(char.IsAsciiDigit)), word = string.Concat(words.Where(static letter => !char.IsAsciiDigit(letter) && letter != '%'));
        if (percent.Length == 0 || !Kinds.TryGetValue(keyword, out var kind)) return null;
        float stat = user.Stat(kind.Stat), plain = float.Parse(percent, CultureInfo.InvariantCulture) / 100 * stat;
        var (element, type) = FirstHitOf(card);
        bool isDamage = kind.Stat is StatType.PhysicalPower or StatType.MagicalPower or StatType.ElementalPower;
        float amount = isDamage ? user.Hit(plain, element, type) : plain;
        float points = isDamage ? user.PointsOfHit(amount, type)
            : kind.Stat == StatType.AmplifyBlock ? user.PointsOfBlock(amount) : user.PointsOfHealing(amount);
        object number = points == 0 || CountsOften(card, $"<style={keyword}>{percent}%") ? OneOfMany(amount) : BigNumberVisualizer.Convert(points);
        return new(keyword, kind.Style, new(Texts.Card(kind.Entry, number, word.Trim()), number), percent, stat,
            IsChanged: MathF.Abs(amount - plain) > .01f);
    }

    /// <summary>Amounts that are applied several times keep their decimal if they are small, because even 0.6 each adds up.</summary>
    static object OneOfMany(float amount) => amount < ExactBelow
        ? Rounded(amount, 1) : BigNumberVisualizer.Convert(MathF.Round(amount, MidpointRounding.AwayFromZero));

    /// <summary>A number and no text, so that each language writes its own comma and chooses the form of the word.</summary>
    static object Rounded(float amount, int decimals) => Math.Round((double)amount, decimals, MidpointRounding.AwayFromZero);

    /// <summary>Always uses the English rules text, so that all languages get the same result.</summary>
    static bool CountsOften(CardBehaviorData card, string share) =>
        Texts.Find(Texts.English, GameConfig.CARD_LOCALIZE_TABLE, $"description_{StringUtility.ToCardKey(card.record!.id)}") is { } rules
        && ForEach().Matches(rules).Any(match => match.Value.StartsWith(share, StringComparison.Ordinal));

    static (DamageElemental Element, DamageType Type) FirstHitOf(CardBehaviorData card) =>
        card.record!.executerData.Select(static step => HitOf(step.id, step.parameters.parameters)).FirstOrDefault(static hit => hit is not null)
            ?? (DamageElemental.Physical, DamageType.Normal);

    /// <summary>Null if neither the step nor one that is nested in it deals damage.</summary>
    static (DamageElemental Element, DamageType Type)? HitOf(int step, List<float> numbers)
    {
        if (step % Forms == DealDamage)
        {
            return numbers is [_, var element, ..]
                ? ((DamageElemental)(int)element, ConfigController.ConfigExecuter.GetRecordByKeySearch(step)!.damageType)
                : (DamageElemental.Physical, DamageType.Normal);
        }
        int nested = EffectShapes.OfExecuter(step).IndexOf('S', StringComparison.Ordinal);
        return nested >= 0 && nested < numbers.Count ? HitOf((int)numbers[nested], numbers[(nested + 1)..]) : null;
    }

    [GeneratedRegex("<style=(?<style>[a-z_]+)>(?<words>[^<%]*%[^<]*)</style>")]
    private static partial Regex Share();

    [GeneratedRegex("<style=[a-z_]+>[0-9]+% [^<]+</style>(( more| less)? for (each|every)| [a-z]+ times)|(?<=For each [^,.]+, deal )<style=[a-z_]+>[0-9]+% ")]
    private static partial Regex ForEach();

    /// <summary>“7 damage”. The format {0:0} gives the number alone: in Korean the noun has a particle, which only fits the rules on the card.</summary>
    sealed record Amount(string Words, object Number) : IFormattable
    {
        public string ToString(string? format, IFormatProvider? provider) => format == null ? Texts.Translate(Words) : string.Format(provider, "{0}", Number);
    }

    sealed record Number(string Keyword, string Style, Amount Amount, string Percent, float Stat, bool IsChanged)
    {
        public string Text => $"<style={Style}>{Amount.Words}</style>";

        public string Source => Texts.Card(IsChanged ? "number_source_changed" : "number_source",
            Amount, Percent, Stat < ExactStatBelow ? Rounded(Stat, 2) : BigNumberVisualizer.Convert(Stat), Texts.Keyword(Keyword + "_kt"));
    }
}
