using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>Modifies outgoing hits by the unit's elements and effects.</summary>
/// <param name="parent">The attacker.</param>
/// <param name="resistance">The unit's elemental stacks, shared with the <see cref="InputDamageManager"/>.</param>
public class OutputDamageManager(IUnit parent, Dictionary<DamageElemental, int> resistance)
{
    const float BonusPerStack = 0.02f;

    readonly List<DamageModifier> outputDamageStat = [], pierceStatModifer = [], attackingModifier = [];
    readonly List<Func<DamageElemental, DamageType, DamageType>> damageTypeConverter = [];
    readonly List<IConverter<DamageElemental>> elementalConverter = [];

    /// <summary>What an attacker's stacks of an element make of its hits.</summary>
    public static float ElementFactor(DamageElemental element, Dictionary<DamageElemental, int> stacks) =>
        element is >= DamageElemental.Water and <= DamageElemental.Earth ? 1 + BonusPerStack * stacks.GetValueOrDefault(element) : 1;

    /// <summary>Also uses up one use of the effects that last for a number of hits.</summary>
    /// <inheritdoc cref="Foretell"/>
    public float ActiveOutputDamageModifier(float strength, DamageType damageType, DamageElemental elementalType, bool isAttacking)
    {
        float dealt = Foretell(strength, damageType, elementalType, isAttacking);
        DamageModifier.TickUses(outputDamageStat);
        DamageModifier.TickUses(pierceStatModifer);
        return dealt;
    }

    /// <summary>Returns the current strength of a hit without using up any effect.</summary>
    /// <param name="isAttacking">Whether the hit is aimed at the opponent.</param>
    /// <param name="earlierHits">Hits that come before this one.</param>
    public float Foretell(float strength, DamageType damageType, DamageElemental elementalType, bool isAttacking, int earlierHits = 0)
    {
        DamageTable hit = new(strength * ElementFactor(elementalType, resistance), parent.self, elementalType, damageType);
        hit.strength = CalculateFinalValue(hit, outputDamageStat, earlierHits);
        if (damageType == DamageType.Pierce) hit.strength = CalculateFinalValue(hit, pierceStatModifer, earlierHits);
        if (isAttacking) hit.strength = CalculateFinalValue(hit, attackingModifier);
        return hit.strength;
    }

    public float CalculateFinalValue(DamageTable damageTable, List<DamageModifier> statModifiers, int earlierHits = 0) =>
        DamageModifier.Fold(statModifiers, damageTable, parent.self, earlierHits);

    public void AddStatMod(DamageModifier mod) => CharacterStat.AddModifier(outputDamageStat, mod);

    public void RemoveStatMod(string key) => CharacterStat.RemoveModifiersFromKey(outputDamageStat, key);

    public void AddPierceStatMod(DamageModifier mod) => CharacterStat.AddModifier(pierceStatModifer, mod);

    public void RemovePierceStatMod(string key) => CharacterStat.RemoveModifiersFromKey(pierceStatModifer, key);

    public void AddAttackingStatMod(DamageModifier mod) => CharacterStat.AddModifier(attackingModifier, mod);

    public void RemoveAttackingStatMod(string key) => CharacterStat.RemoveModifiersFromKey(attackingModifier, key);

    /// <summary>Only the converter that was added last is used.</summary>
    public DamageType GetOutputDamageType(DamageType damageType, DamageElemental elementalType)
    {
        var converted = damageType;
        foreach (var converter in damageTypeConverter) converted = converter(elementalType, damageType);
        return converted;
    }

    public void RegisterConvertDamageType(Func<DamageElemental, DamageType, DamageType> converter) => damageTypeConverter.Add(converter);

    public void UnregisterConvertDamageType(Func<DamageElemental, DamageType, DamageType> converter)
    {
        int last = damageTypeConverter.LastIndexOf(converter);
        if (last >= 0) damageTypeConverter.RemoveAt(last);
    }

    /// <summary>Applies all converters, each to the result of the previous one.</summary>
    public DamageElemental ConvertDamageElemental(DamageElemental elementalType)
    {
        foreach (var converter in elementalConverter) elementalType = converter.Converter(elementalType);
        return elementalType;
    }

    public void RegisterConvertDamageElemental(IConverter<DamageElemental> converter) => elementalConverter.Add(converter);

    public void UnregisterConvertDamageElemental(IConverter<DamageElemental> converter) => elementalConverter.Remove(converter);
}
