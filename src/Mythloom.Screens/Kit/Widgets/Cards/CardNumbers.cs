using System.Text.RegularExpressions;
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Screens.Widgets;

/// <summary>
/// The rules of cards state shares of a stat: “Deal 60% Might”. During a run they are replaced by the resulting number: “Deal 7 damage”. It comes from the step
/// that the text names, and in a battle it is exactly what the displays will count, with all effects that are then active on both units.
/// </summary>
static partial class CardNumbers
{
    const int ExactBelow = 3;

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

    public static string Fill(string rules, CardBehaviorData card) => Fill(rules, card.record!, number => CardUser.Of(card, number));

    /// <summary>
    /// The rules of a skill or gem that the hero of the run has or can get, and what <see cref="Explain(string, CardBehaviorData)"/> says of their numbers.
    /// Outside a run, the shares stay. Both follow a change of language, since they stay on the screens of a run.
    /// </summary>
    /// <param name="entry">The rules' entry in the table of what is found in a run.</param>
    /// <param name="row">Its row.</param>
    public static (string Rules, IReadOnlyList<TooltipData> Sources) FillForHero(string entry, object row)
    {
        return (Texts.Follow(() => Fill(Written(), row, UserOf())),
            [.. Sources().Select(stat => Source(stat.Key, Texts.Follow(() => string.Join('\n', Sources()[stat.Key]))))]);

        ILookup<string, string> Sources() => SourcesOf(Written(), row, UserOf());

        string Written() => Texts.Written(GameConfig.ADVENTURE_LOCALIZE_TABLE, entry) ?? "";

        static Func<string, CardUser?> UserOf()
        {
            var user = CardUser.HeroOfRun;
            return _ => user;
        }
    }

    /// <summary>The rules of a skill that a unit has in a battle, and what <see cref="Explain(string, CardBehaviorData)"/> says of their numbers.</summary>
    public static (string Rules, IEnumerable<TooltipData> Sources) Fill(string rules, ConfigAdditionalSkillRecord skill, IUnit unit)
    {
        return (Fill(rules, skill, UserOf), Explain(rules, skill, UserOf));

        CardUser UserOf(string name) => new FightingCardUser(PredictionManager.instance.FindHeroUsing(skill) ?? unit);
    }

    /// <summary>The same for a buff or passive.</summary>
    /// <param name="rules">As they are written.</param>
    /// <param name="effect">Its row.</param>
    /// <param name="bearer">The unit that has it.</param>
    /// <param name="isOwn">Whether the unit has it only from its own side.</param>
    public static (string Rules, IEnumerable<TooltipData> Sources) Fill(string rules, IEffectLocalizeData effect, IUnit bearer, bool isOwn)
    {
        var opponent = bearer.GetUnitEnemyOf(bearer.self);
        // Burn is as strong as whoever laid it, and it is no attack.
        bool isLaid = effect is ConfigPassiveDataRecord { passiveType: PassiveType.DealDamage };
        // Some let the opponent act.
        bool isOpponents = isLaid && !isOwn || effect is ConfigPassiveDataRecord { passiveType: PassiveType.PlayEffectMultipleTime, strength: [>= 1, ..] };
        FightingCardUser own = new(isOpponents ? opponent : bearer) { IsAttacking = !isLaid, HurtsItself = isLaid && isOwn };
        bool isEach = effect is ConfigPassiveDataRecord { triggerStackType: TriggerStackType.Multiplied, maxStack: not 1 };
        return (Fill(rules, effect, UserOf, isEach), Explain(rules, effect, UserOf, isEach));

        CardUser UserOf(string name) =>
            (bearer.self == TargetType.Enemy ? CardUser.OfNamed(name, opponent, bearer) : CardUser.OfNamed(name, bearer, opponent)) ?? own;
    }

    /// <param name="rules">As they are written.</param>
    /// <param name="row">The card, skill or effect whose rules these are.</param>
    /// <param name="userOf">Whose stats turn the share of a name into a number; null leaves the share.</param>
    /// <param name="isEach">Whether the numbers apply for each stack.</param>
    static string Fill(string rules, object row, Func<string, CardUser?> userOf, bool isEach = false) => Texts.Quote(
        Share().Replace(rules, match => Work(match, row, userOf, isEach)?.Text ?? match.Value),
        RuleTexts.NumbersOf(row));

    /// <summary>For each number that <see cref="Fill(string, CardBehaviorData)"/> inserts, a tooltip entry with the share and the stat it comes from.</summary>
    public static IEnumerable<TooltipData> Explain(string rules, CardBehaviorData card) =>
        Explain(rules, card.record!, number => CardUser.Of(card, number));

    static IEnumerable<TooltipData> Explain(string rules, object row, Func<string, CardUser?> userOf, bool isEach = false) =>
        SourcesOf(rules, row, userOf, isEach).Select(static stat => Source(stat.Key, string.Join('\n', stat)));

    static TooltipData Source(string keyword, string text) =>
        new("", Texts.Keyword(keyword + "_kt"), text, TooltipData.TooltipType.NonLocalze) { IsNote = true };

    /// <summary>Where the numbers come from, by the keyword of their stat.</summary>
    static ILookup<string, string> SourcesOf(string rules, object row, Func<string, CardUser?> userOf, bool isEach = false) =>
        Share().Matches(rules).Select(match => Work(match, row, userOf, isEach)).OfType<Number>().Select(static number => (number.Keyword, number.Source))
            .Distinct().ToLookup(static source => source.Keyword, static source => source.Source);

    static Number? Work(Match match, object row, Func<string, CardUser?> userOf, bool isEach)
    {
        string name = match.Groups["name"].Value;
        if (!Kinds.TryGetValue(match.Groups["style"].Value, out var kind)) return null;
        if (RuleNumber.Find(row, name) is not { Executer: > 0, Numbers: { } numbers } share || userOf(name)?.At(share.Moment) is not { } user) return null;
        bool isDamage = kind.Stat is StatType.PhysicalPower or StatType.MagicalPower or StatType.ElementalPower;
        var element = isDamage && numbers is [_, var written, ..] ? user.ElementOf((DamageElemental)written) : DamageElemental.Physical;
        var type = ConfigController.ConfigExecuter.GetRecordByKeySearch(share.Executer)!.damageType;
        // An effect can change the element, and with it the stat.
        var stat = isDamage ? DamageUtility.ElementalTypeToStatType(element) : kind.Stat;
        bool isOfTarget = share.Executer % ExecuterNames.FORM_STEP == (int)ExecuterType.DealDamangeBasedOnTargetStat;
        if ((isOfTarget ? user.StatOfTarget(stat) : user.Stat(stat)) is not { } value) return null;
        float plain = (float)share.Value * value;
        // Of hits that grow, each has its own number: "step1.1*step1.3" is the second.
        bool isGrowing = share.Executer % ExecuterNames.FORM_STEP == (int)ExecuterType.DealDamageByGeometricSequence;
        int earlierHits = isGrowing ? name.Count('*') : 0;
        float amount = isDamage ? user.Hit(plain, element, type, earlierHits) : stat == StatType.AmplifyHealing ? user.Healing(plain) : plain;
        float whole = stat == StatType.AmplifyBlock ? ShownPoints.Block(amount) : ShownPoints.Strength(amount);
        bool isRepeated = share.IsRepeated || share.Times > 1;
        object number = isEach || share.IsCounted || isRepeated || stat == StatType.AmplifyHealing ? OneOfMany(amount) : BigNumberVisualizer.Convert(whole);
        if (isDamage && !isGrowing && isRepeated && !share.IsCounted)
        {
            // What lasts for a number of hits changes only the first ones: "14/7 damage three times".
            string[] hits = [.. Enumerable.Range(0, share.IsRepeated ? TimesOfX(row) : share.Times)
                .Select(i => Texts.Compose($"{OneOfMany(user.Hit(plain, element, type, i))}")).Distinct()];
            if (hits.Length > 1) number = string.Join('/', hits);
        }
        // The words for the element stand on one side of the share. What Spanish has on the other is the article of the share.
        string after = match.Groups["after"].Value.Trim(), word = after.Length > 0 ? after : match.Groups["before"].Value.Trim();
        return new(Kinds.First(each => each.Value.Stat == stat).Key, kind.Style, new(Texts.Card(kind.Entry, number, word), number), share.Value, value,
            IsChanged: MathF.Abs(amount - plain) > .01f);
    }

    /// <summary>How often a step runs that is repeated for each energy spent. The hero spends all of it.</summary>
    static int TimesOfX(object row)
    {
        return row switch
        {
            ConfigCardDataRecord card => Energy(card.costType) + card.additionalExecuteTime,
            ConfigAdditionalSkillRecord skill => Energy(skill.costType) - skill.cost - 1,
            _ => 1,
        };

        static int Energy(CardCostType type) => (int)(CombatController.Fought?.playerUnit.GetEnergy(type) ?? 0);
    }

    /// <summary>Amounts that are applied several times, as most healing is, keep their decimal if they are small, because even 0.6 each adds up.</summary>
    static object OneOfMany(float amount) => amount < ExactBelow
        ? Rounded(amount, 1) : BigNumberVisualizer.Convert(MathF.Round(amount, MidpointRounding.AwayFromZero));

    /// <summary>A number and no text, so that each language writes its own comma and chooses the form of the word.</summary>
    static object Rounded(float amount, int decimals) => Math.Round((double)amount, decimals, MidpointRounding.AwayFromZero);

    [GeneratedRegex(@"<style=(?<style>[a-z_]+)>(?<before>[^<{]*)\{(?<name>[\w.+*-]+):[^}]*%[^}]*\}(?<after>[^<{]*)</style>")]
    private static partial Regex Share();

    /// <summary>“7 damage”. The format {0:0} gives the number alone: in Korean the noun has a particle, which only fits the rules on the card.</summary>
    sealed record Amount(string Words, object Number) : IFormattable
    {
        public string ToString(string? format, IFormatProvider? provider) => format == null ? Texts.Translate(Words) : string.Format(provider, "{0}", Number);
    }

    sealed record Number(string Keyword, string Style, Amount Amount, double Share, float Stat, bool IsChanged)
    {
        public string Text => $"<style={Style}>{Amount.Words}</style>";

        public string Source => Texts.Card(IsChanged ? "number_source_changed" : "number_source",
            Amount, Math.Round(Share * 100, 2), Stat < ExactStatBelow ? Rounded(Stat, 2) : BigNumberVisualizer.Convert(Stat), Texts.Keyword(Keyword + "_kt"));
    }
}
