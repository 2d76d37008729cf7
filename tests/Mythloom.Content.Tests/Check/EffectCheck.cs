using System.Collections;
using Mythloom.Game.Config;

namespace Mythloom.Tests.Config.Content;

/// <summary>Checks the numbers of effects, whose meaning depends on the kind of effect, in the same way as the game reads them.</summary>
public sealed class EffectCheck(IReadOnlyCollection<TableAsset> tables)
{
    /// <summary>With more, a step would make so many cards or do so much damage that a battle stands still.</summary>
    const float MostOfStep = 1000, MostOfOthers = 1_000_000;

    static readonly ExecuterType[] CountsByType =
        [ExecuterType.MultiplyExecuteTimeByCardType, ExecuterType.UsingCardTypeCountAsMultiplyStrength, ExecuterType.CloneCardByType];

    /// <summary>The cards that effects make or ask for, after <see cref="Run"/>.</summary>
    public HashSet<Int2> Cards { get; } = [];

    readonly List<string> _mistakes = [];
    string _place = "";

    public List<string> Run()
    {
        foreach (var table in tables)
        {
            foreach (var (record, line) in table.Rows)
            {
                _place = $"{table.Name}, line {line}";
                foreach (var column in TableColumn.Of(record.GetType())) CheckCell(column.Field.GetValue(record));
                CheckRecord(record);
            }
        }
        return _mistakes;
    }

    void CheckCell(object? cell)
    {
        if (cell is not IEnumerable values) return;
        foreach (object? value in values)
        {
            if (value is ExecuterTargetData step) CheckStep(step);
            if (value is PassiveActiveEffectData effect) CheckEffect(effect);
        }
    }

    void CheckRecord(object record)
    {
        switch (record)
        {
            case ConfigBuffDataRecord buff:
                CheckNumbers($"{buff.buffType}", EffectShapes.Of(buff.buffType), buff.parameter);
                CheckPicture(buff.feedbackEntity);
                if (buff.buffType is BuffType.Resistance or BuffType.ResistanceCap && Math.Abs(buff.strength) >= 1)
                    Report($"resistance is a share of the damage, 0.04 for each stack of an element, not {buff.strength}");
                if (buff is { buffType: BuffType.Rage, parameter: [<= 0, ..] }) Report("Rage needs a step of lost health above 0");
                if (buff is { buffType: BuffType.ComboConvertBuff or BuffType.ComboConvertBaseOnEvenCardPlayed, parameter: [_, _, not (0 or 1), ..] })
                    Report($"the order of a soul converter is 0 or 1, not {buff.parameter[2]}");
                break;
            case ConfigPassiveDataRecord passive:
                CheckNumbers($"{passive.passiveType}", EffectShapes.Of(passive.passiveType), passive.strength);
                CheckNumbers($"{passive.passiveCondition}", EffectShapes.Of(passive.passiveCondition),
                    passive.passiveConditionParam.ConvertAll(number => (float)number));
                CheckPicture(passive.initFeedback);
                CheckPicture(passive.triggerFeedback);
                if (passive.isStackCondition && passive.rangeCondition.x < 1) Report("what counts must need 1 at least");
                break;
            case ConfigCardBehaviorModifierRecord modifier:
                CheckNumbers($"{modifier.modifierType}", EffectShapes.Of(modifier.modifierType), modifier.parameter);
                if (modifier.modifierType == CardBehaviorModifierType.TransformIntoOther)
                    foreach (float[] card in modifier.parameter.Chunk(2)) CheckNumbers($"{modifier.modifierType}", "CV", [.. card]);
                break;
            case ConfigModifierGemBehaviorRecord gem:
                CheckNumbers($"{gem.modifierGemType}", EffectShapes.Of(gem.modifierGemType), gem.parameters);
                break;
            case ConfigMonsterStatDataRecord monster:
                CheckHealth(monster.statData);
                break;
            case ConfigCharacterRecord { isNPC: false } hero:
                CheckHealth(hero.statData);
                break;
        }
    }

    void CheckHealth(List<CharacterStatData> stats)
    {
        if (!stats.Exists(static stat => stat is { statType: StatType.MaxHP, statBase: > 0 })) Report("whoever fights needs Health above 0");
    }

    void CheckStep(ExecuterTargetData step)
    {
        CheckExecuter(step.id, step.parameters.parameters);
        CheckPicture(step.feedbackEntity);
    }

    void CheckEffect(PassiveActiveEffectData effect)
    {
        CheckKey(ConfigController.ConfigConditionExecuter, Math.Abs(effect.activeCondition));
        CheckPicture(effect.parameters.feedbackEntity);
        if (effect.type == PassiveActiveEffect.ActivePassive) CheckKey(ConfigController.ConfigPassiveData, effect.idEffect);
        else if (effect.type == PassiveActiveEffect.ActiveBuff) CheckKey(ConfigController.ConfigBuffData, effect.idEffect);
        else CheckExecuter(effect.idEffect, effect.parameters.parameters);
    }

    void CheckExecuter(int id, List<float> numbers)
    {
        if (!ConfigController.ConfigExecuter.TryGetRecordByKeySearch(id, out var executer)) Report($"there is no executer {id}");
        else
        {
            CheckNumbers($"{executer.executerType}", EffectShapes.Of(executer.executerType), numbers, MostOfStep);
            if (CountsByType.Contains(executer.executerType) && numbers[0] == (int)CardType.All)
                Report($"{executer.executerType} finds no card of the type All; {ExecuterType.UsingHandCountAsCouter} counts the whole hand");
        }
    }

    void CheckNumbers(string kind, string shape, List<float> numbers, float most = MostOfOthers)
    {
        int needed = shape.TrimEnd('*').Split('?')[0].Length;
        if (numbers.Count < needed)
        {
            Report($"{kind} needs {needed} numbers, but has {numbers.Count}");
            return;
        }
        string signs = shape.Replace("?", "");
        if (signs.EndsWith('*')) signs = signs[..^1].PadRight(numbers.Count, signs[^2]);
        if (numbers.Count > signs.Length && signs[^1] is not ('S' or 'Z')) Report($"{kind} makes nothing of the number {numbers[signs.Length]}");

        bool isPassive = false;
        for (int i = 0; i < Math.Min(signs.Length, numbers.Count); i++)
        {
            int id = (int)numbers[i];
            switch (signs[i])
            {
                // Also true for what is no number at all.
                case 'n' or 'x' or 'b' when !(Math.Abs(numbers[i]) <= most):
                    Report($"{kind} cannot work with {numbers[i]}");
                    break;
                case 'C':
                    Cards.Add(new(id, 0));
                    if (!ConfigController.ConfigCardData.HasRecord(new Int2(id, 0))) Report($"there is no card {id}");
                    break;
                case 'V':
                    Cards.Add(new((int)numbers[i - 1], id));
                    if (!ConfigController.ConfigCardData.HasRecord(new Int2((int)numbers[i - 1], id))) Report($"card {numbers[i - 1]} has no variant {id}");
                    break;
                case 'M':
                    CheckKey(ConfigController.ConfigCardBehaviorModifier, id);
                    break;
                case 'G':
                    CheckKey(ConfigController.ConfigCardModifierGem, id);
                    break;
                case 'K':
                    isPassive = id == 1;
                    break;
                case 'P' or 'E' when signs[i] == 'P' || isPassive:
                    CheckKey(ConfigController.ConfigPassiveData, id);
                    break;
                case 'B' or 'E':
                    CheckKey(ConfigController.ConfigBuffData, id);
                    break;
                case 'S' or 'Z' when id != 0 || signs[i] == 'S':
                    CheckExecuter(id, i + 1 < numbers.Count ? numbers[(i + 1)..] : [0]);
                    break;
                case var sign when EffectShapes.EnumerationOf(sign) is { } members && !Enum.IsDefined(members, id):
                    Report($"{kind}: there is no {members.Name} {numbers[i]}");
                    break;
            }
        }
    }

    /// <summary>0 refers to nothing.</summary>
    void CheckKey<T>(KeyedTable<T> table, int id) where T : class, new()
    {
        if (id != 0 && !table.HasRecord(id)) Report($"{table.GetType().Name} has no {id}");
    }

    /// <summary>The icon and the animation of an effect.</summary>
    void CheckPicture(string effect)
    {
        if (effect != "" && !StageEffects.Names.Contains(effect)) Report($"there is no effect \"{effect}\" to see");
    }

    void Report(string mistake) => _mistakes.Add($"{_place}: {mistake}");
}
