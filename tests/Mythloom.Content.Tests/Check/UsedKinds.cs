using System.Collections;
using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Tests.Config.Content;

/// <summary>
/// The kinds of steps, passives, conditions, buffs, modifiers, costs and keywords that are used by the content. The row of an effect only counts if it can be
/// reached from a card, class, hero, monster or item.
/// </summary>
public sealed class UsedKinds
{
    readonly HashSet<Enum> _used = [];
    readonly HashSet<object> _seen = [];

    public UsedKinds(IEnumerable<TableAsset> tables)
    {
        foreach (var table in tables.Where(table => table is not (ConfigBuffData or ConfigPassiveData or ConfigCardBehaviorModifier)))
            foreach (var (record, _) in table.Rows) Visit(record);
    }

    /// <summary>All members except for those that mean "none" or "all", and for steps without an effect.</summary>
    public static List<Enum> All<T>() where T : struct, Enum => [.. Enum.GetValues<T>().Where(kind => $"{kind}" is not ("None" or "All")
        && !(kind is ExecuterType step && Executer.GetExecuter(step, TargetType.Self).GetType() == typeof(Executer))).Cast<Enum>()];

    public List<Enum> Unused(List<Enum> kinds) => kinds.FindAll(kind => !_used.Contains(kind));

    void Visit(object? record)
    {
        if (record is null || !_seen.Add(record)) return;
        foreach (var column in TableColumn.Of(record.GetType()))
        {
            if (column.Field.GetValue(record) is not IEnumerable values) continue;
            foreach (object? value in values)
            {
                if (value is ExecuterTargetData step) VisitStep(step.id, step.parameters.parameters);
                else if (value is PassiveActiveEffectData effect) VisitEffect(effect);
            }
        }
        VisitKinds(record);
    }

    void VisitKinds(object record)
    {
        switch (record)
        {
            case ConfigCardDataRecord card:
                _used.UnionWith([card.costType, .. card.cardEffects.Cast<Enum>()]);
                foreach (var modifier in card.defaultCardMod) VisitModifier(modifier.x);
                break;
            case ConfigAdditionalSkillRecord skill:
                _used.Add(skill.costType);
                break;
            case ConfigPassiveDataRecord passive:
                _used.UnionWith([passive.passiveType, passive.passiveCondition]);
                VisitNumbers(EffectShapes.Of(passive.passiveType), passive.strength);
                break;
            case ConfigBuffDataRecord buff:
                _used.Add(buff.buffType);
                VisitNumbers(EffectShapes.Of(buff.buffType), buff.parameter);
                if (buff.buffType != BuffType.SpecialForm) break;
                foreach (float[] part in buff.parameter.Skip(1).Chunk(2)) VisitEffect(isPassive: part[^1] < 2, (int)part[0]);
                break;
            case ConfigCardBehaviorModifierRecord modifier:
                _used.Add(modifier.modifierType);
                if (modifier.modifierType == CardBehaviorModifierType.AddCardEffect) _used.Add((CardEffect)(int)modifier.parameter[0]);
                break;
        }
    }

    void VisitEffect(PassiveActiveEffectData effect)
    {
        if (effect.type == PassiveActiveEffect.ActiveExecter) VisitStep(effect.idEffect, effect.parameters.parameters);
        else VisitEffect(effect.type == PassiveActiveEffect.ActivePassive, effect.idEffect);
    }

    void VisitEffect(bool isPassive, int id) =>
        Visit(isPassive ? ConfigController.ConfigPassiveData.GetRecordByKeySearch(id) : ConfigController.ConfigBuffData.GetRecordByKeySearch(id));

    void VisitModifier(int id) => Visit(ConfigController.ConfigCardBehaviorModifier.GetRecordByKeySearch(id));

    void VisitStep(int id, List<float> numbers)
    {
        if (!ConfigController.ConfigExecuter.TryGetRecordByKeySearch(id, out var executer)) return;
        _used.Add(executer.executerType);
        VisitNumbers(EffectShapes.Of(executer.executerType), numbers);
    }

    void VisitNumbers(string shape, List<float> numbers)
    {
        foreach (var (i, (sign, number)) in shape.Replace("?", "").Zip(numbers).Index())
        {
            if (sign is 'P' or 'B') VisitEffect(sign == 'P', (int)number);
            else if (sign == 'M') VisitModifier((int)number);
            else if (sign is 'S' or 'Z') VisitStep((int)number, numbers[(i + 1)..]);
        }
    }
}
