using System.Collections;
using System.Text.RegularExpressions;

namespace Mythloom.Game.Config;

/// <summary>
/// A number that a text takes from the row whose rule it tells: "Lay {step2} Poison". A name begins with "step1", the first step or effect of the row, or with
/// a column. Behind a dot stands one of several numbers ("strength.2"), what else a step has ("step1.times"), or a name in the row of the effect that it gives
/// ("step1.strength"). Rows of other tables are named by their ids: "buff6.strength", "relic.passenger.step1"; the lines of ConfigGame are one row, "game".
/// Sums and products read too: "step1-1". content/README.md tells authors and translators.
/// </summary>
/// <param name="Value">Without its sign, which the sentence has in words: "25% less".</param>
/// <param name="Executer">The step whose strength this is, without those that only count for it; 0 if it isn't a strength.</param>
/// <param name="Numbers">The numbers of that step.</param>
/// <param name="IsCounted">The strength applies for each thing that is counted.</param>
/// <param name="Times">How often the step runs.</param>
/// <param name="IsRepeated">It runs again for each Mana or other energy spent.</param>
/// <param name="Moment">What triggers the passive whose step this is; 0 for all other steps.</param>
public readonly partial record struct RuleNumber(
    double Value, int Executer = 0, IReadOnlyList<float>? Numbers = null, bool IsCounted = false, int Times = 1, bool IsRepeated = false,
    PassiveConditionType Moment = 0)
{
    /// <summary>Begins the names of a gem's numbers in the text of a card: "gem7.step1".</summary>
    public const string Gem = "gem";

    const string Step = "step", Start = "start", Repeats = "times", Condition = "if", Settings = "game", Souls = "souls", Relic = "relic";

    static readonly Dictionary<string, Func<int, object?>> Tables = new()
    {
        ["card"] = static id => ConfigController.ConfigCardData.GetRecordByKeySearch(new Int2(id, 0)),
        ["buff"] = Buff,
        ["passive"] = Passive,
        ["heropassive"] = static id => ConfigController.ConfigCharacterPassive.GetRecordByKeySearch(id),
        [Souls] = static id => ConfigController.ConfigComboPowerTrigger.GetRecordByKeySearch(id),
        ["modifier"] = Modifier,
        ["condition"] = static id => ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(id),
        [Gem] = static id => ConfigController.ConfigCardModifierGem.GetRecordByKeySearch(id),
    };

    /// <summary>Null if there is no number of this name.</summary>
    /// <param name="row">The row whose rule is told. Null if there is none, so that a name must begin with another one.</param>
    public static RuleNumber? Find(object? row, string name)
    {
        if (!name.AsSpan().ContainsAny("+-*")) return Find(row, name.Split('.'));
        double sum = 0;
        RuleNumber? first = null;
        foreach (Match term in Term().Matches(name))
        {
            double product = term.Value[0] == '-' ? -1 : 1;
            foreach (string factor in term.Value.TrimStart('+', '-').Split('*'))
            {
                if (!double.TryParse(factor, out double value))
                {
                    if (Find(row, factor.Split('.')) is not { } named) return null;
                    first ??= named;
                    value = named.Value;
                }
                product *= value;
            }
            sum += product;
        }
        return first is { } strength ? strength with { Value = Plain(sum).Value, IsCounted = false } : null;
    }

    /// <summary>How many steps of a card run before the one that a name names. What a gem adds comes last.</summary>
    public static int StepsBefore(string name) =>
        name.StartsWith(Gem, StringComparison.Ordinal) ? int.MaxValue : int.TryParse(StepNumber().Match(name).ValueSpan, out int step) ? step - 1 : 0;

    static RuleNumber? Find(object? row, string[] path)
    {
        if (path.Length == 0) return null;
        if (path[0] == Settings) return Find(GameConfig.instance.config, path[1..]);
        if (path[0] == Relic && path.Length > 1) return Find(ConfigController.ConfigWorldItem.GetItems(path[1]), path[2..]);
        string word = path[0].TrimEnd("0123456789".ToCharArray());
        if (int.TryParse(path[0].AsSpan(word.Length), out int number))
        {
            if (word != Step) return Tables.TryGetValue(word, out var rowOf) ? Find(rowOf(number), path[1..]) : null;
            var step = OfStep(StepsOf(row).ElementAtOrDefault(number - 1), path[1..]);
            return step is { } found && row is ConfigPassiveDataRecord passive ? found with { Moment = passive.passiveCondition } : step;
        }
        // An effect can add a reward for souls.
        if (word == Souls && row is ConfigBuffDataRecord { buffType: BuffType.ComboTriggerExtenderBuff } buff)
            return Find(Tables[Souls]((int)buff.parameter[1]), path[1..]);
        if (row is ConfigCardModifierGemRecord gem)
        {
            foreach (int id in gem.behaviors)
                if (Find(GemBehavior(id), path) is { } found) return found;
            return null;
        }
        if (row is null) return null;
        string column = path[0];
        if (Array.Find(TableColumn.Of(row.GetType()), each => each.Field.Name == column)?.Field.GetValue(row) is not { } cell) return null;
        var own = OfCell(cell, path[1..]);
        if (own is not { } share || column != nameof(ConfigPassiveDataRecord.strength)) return own;
        return (row as ConfigPassiveDataRecord)?.passiveType switch
        {
            // Burn hits like a step, but its share stands in a column.
            PassiveType.DealDamage => share with { Executer = (int)ExecuterType.DealDamage, Numbers = (List<float>)cell },
            // The row has the second hit's share of both. A text tells how large it is beside the first.
            PassiveType.DealDamageAfterAttacking => Plain(share.Value / (1 - share.Value)),
            _ => own,
        };
    }

    static RuleNumber? OfCell(object cell, string[] path)
    {
        int place = 1;
        if (path.Length > 1 || path.Length == 1 && !int.TryParse(path[0], out place)) return null;
        return cell switch
        {
            List<ListCollect<float>> groups => OfCell(groups.SelectMany(static group => group.data).ToList(), path),
            List<SpecialEventConditionData> conditions => OfCell(conditions.SelectMany(static condition => condition.paramaters).ToList(), path),
            IList list when place > 0 && place <= list.Count && list[place - 1] is int or float => Plain(list[place - 1]!),
            // A range has one end only if the other is open.
            Int2 range when place is 1 or 2 => Plain(place == 1 && range.x > int.MinValue ? range.x : range.y),
            int or float when path.Length == 0 => Plain(cell),
            _ => null,
        };
    }

    /// <summary>A float becomes the number that stands in the table: 0.9 instead of 0.89999998.</summary>
    static RuleNumber Plain(object number) => new((double)Math.Abs(Convert.ToDecimal(number)));

    static IEnumerable<object> StepsOf(object? row) => row switch
    {
        ConfigCardDataRecord card => card.executerData.Cast<object>(),
        ConfigAdditionalSkillRecord skill => skill.executerData.Cast<object>(),
        ConfigComboPowerTriggerRecord souls => souls.executerData.Cast<object>(),
        ConfigCardModifierGemRecord gem => gem.behaviors.SelectMany(static id => GemBehavior(id)!.executerData).Cast<object>(),
        ConfigPassiveDataRecord passive => passive.activeEffectData,
        ConfigCharacterPassiveRecord passive => passive.activeEffectData,
        PassiveClassRecord passive => passive.effects,
        ConfigMapPassiveRecord passive => passive.activeEffectData,
        WorldItemDataSO relic => relic.effect,
        _ => [],
    };

    static RuleNumber? OfStep(object? step, string[] path) => (step, path) switch
    {
        (ExecuterTargetData data, [Repeats]) => Plain(data.executeTime),
        (ExecuterTargetData data, [Condition]) => OfCondition(data.idCondition),
        (ExecuterTargetData data, _) => OfExecuter(data.id, data.parameters.parameters, false, path) is { } found ? found with
        {
            Times = data.executeTime,
            IsRepeated = data.xCostPower is XCostPower.MultipilerUseTime or XCostPower.XTimeMultipilerUseTime,
            IsCounted = found.IsCounted || data.xCostPower == XCostPower.MultiplierStrength,
        } : null,
        (PassiveActiveEffectData effect, [Repeats]) => Plain(effect.ExecuteTime),
        (PassiveActiveEffectData effect, [Condition]) => OfCondition(effect.activeCondition),
        (PassiveActiveEffectData { type: PassiveActiveEffect.ActiveExecter } effect, _) =>
            OfExecuter(effect.idEffect, effect.parameters.parameters, false, path) is { } found ? found with { Times = effect.ExecuteTime } : null,
        (PassiveActiveEffectData effect, []) => Plain(effect.parameters.parameters[0] * effect.ExecuteTime),
        (PassiveActiveEffectData effect, _) => Find(effect.type == PassiveActiveEffect.ActivePassive ? Passive(effect.idEffect) : Buff(effect.idEffect), path),
        _ => null,
    };

    static RuleNumber? OfCondition(int id) =>
        ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(Math.Abs(id)) is { } condition ? OfCell(condition.rangeCondition, []) : null;

    static RuleNumber? OfExecuter(int id, List<float> numbers, bool isCounted, string[] path)
    {
        string shape = EffectShapes.OfExecuter(id);
        if (path is [var position] && int.TryParse(position, out int place))
            return IsAmount(shape, place - 1, numbers) && OfCell(numbers, path) is { } one ? one with { Executer = id, Numbers = numbers } : null;
        if (InnerOf(shape, numbers) is { } inner) return OfCounted(shape, numbers, inner, path);
        if (path.Length == 0)
        {
            int amount = AmountOf(shape, numbers.Count);
            return amount < numbers.Count ? Plain(numbers[amount]) with { Executer = id, Numbers = numbers, IsCounted = isCounted } : null;
        }
        return Find(shape[0] switch
        {
            'P' => Passive((int)numbers[0]),
            'B' => Buff((int)numbers[0]),
            _ => shape.IndexOf('M') is >= 0 and int modifier ? Modifier((int)numbers[modifier]) : null,
        }, path);
    }

    /// <summary>
    /// For each thing that is counted, the inner step gains its strength once, or as often as a number says. Another number is added to the count.
    /// </summary>
    static RuleNumber? OfCounted(string shape, List<float> numbers, int inner, string[] path)
    {
        bool isStart = path is [Start];
        int factor = isStart ? shape.IndexOf('b') : path.Length == 0 ? shape.IndexOf('x') : -1;
        if (isStart && factor < 0) return null;
        var strength = OfExecuter((int)numbers[inner], numbers[(inner + 1)..], !isStart, isStart ? [] : path);
        return strength is { } one && factor >= 0 ? one with { Value = Plain(one.Value * Plain(numbers[factor]).Value).Value } : strength;
    }

    /// <summary>The place of the step that another one carries; null if it carries none.</summary>
    static int? InnerOf(string shape, List<float> numbers) =>
        shape.IndexOfAny(['S', 'Z']) is >= 0 and int inner && inner < numbers.Count && numbers[inner] != 0 ? inner : null;

    /// <summary>The share or amount of a step: the last plain number of those that it always has.</summary>
    static int AmountOf(string shape, int count)
    {
        int needed = shape.IndexOf('?');
        int last = (needed < 0 ? shape : shape[..needed]).LastIndexOf('n');
        return last >= 0 ? last : count - 1;
    }

    /// <summary>Whether a number of a step is an amount, and not the id of something.</summary>
    static bool IsAmount(string shape, int place, List<float> numbers)
    {
        if (InnerOf(shape, numbers) is { } inner && place > inner)
            return IsAmount(EffectShapes.OfExecuter((int)numbers[inner]), place - inner - 1, numbers[(inner + 1)..]);
        return shape.Replace("?", "").ElementAtOrDefault(place) is 'n' or 'x' or 'b';
    }

    static object? Passive(int id) => ConfigController.ConfigPassiveData.GetRecordByKeySearch(id);

    static object? Buff(int id) => ConfigController.ConfigBuffData.GetRecordByKeySearch(id);

    static object? Modifier(int id) => ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(id);

    static ConfigModifierGemBehaviorRecord? GemBehavior(int id) => ConfigController.ConfigModifierGemBehavior.GetRecordByKeySearch(id);

    [GeneratedRegex("[+-]?[^+-]+")]
    private static partial Regex Term();

    [GeneratedRegex("(?<=" + Step + ")[0-9]+")]
    private static partial Regex StepNumber();
}
