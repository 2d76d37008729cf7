using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>Reduces incoming hits by the unit's resistances and effects, and calls the effects that can prevent its death.</summary>
/// <param name="parent">The unit that is hit.</param>
/// <param name="statModifiers">The initial modifiers.</param>
/// <param name="damageResistance">The unit's elemental stacks, shared with the <see cref="OutputDamageManager"/>.</param>
public class InputDamageManager(IUnit parent, List<DamageModifier> statModifiers, Dictionary<DamageElemental, int> damageResistance)
{
    /// <summary>Resistance for each stack of an element. Stacks of the element that is strong against it reduce the number.</summary>
    public const float RESISTACE_PER_SPRITE = 0.04f;

    const float BaseCap = 0.75f;

    /// <summary>One value per element, from Physical to Earth.</summary>
    public static readonly List<float> DEFAULT_RESISTANCE_CAP_STAT = [BaseCap, BaseCap, BaseCap, BaseCap, BaseCap, BaseCap];

    protected readonly IUnit parent = parent;
    protected readonly List<DamageModifier> statModifiers = statModifiers;
    protected readonly Dictionary<DamageElemental, int> damageResistance = damageResistance;

    /// <summary>Sorted by descending priority.</summary>
    readonly List<ConvertDamageCallback> fatalDamageData = [];

    /// <summary>Null until an effect changes a resistance, because few do.</summary>
    Dictionary<DamageElemental, List<StatModifier>>? resistanceModifier, resistanceCapModifier;

    public virtual DamageTable ActiveInputDamageModifier(DamageTable damageTable, ExecuteStepData stepData)
    {
        damageTable.strength = ApplyResistance(damageTable.strength, damageTable.elementType);
        damageTable.strength = CalculateFinalValue(damageTable);
        if (IsFatal(damageTable) && parent.GetStackBuff(BuffBehavior.INVINCIBLE_KEY) < 1)
        {
            damageTable = ApplyFatalHitCallbacks(damageTable, stepData, triggersPassives: true, mayStay: true);
            parent.TriggerPassiveCondition(PassiveConditionType.FatalDamage, stepData, damageTable.strength);
        }
        DamageModifier.TickUses(statModifiers);
        return damageTable;
    }

    /// <summary>For damage that only immortality and fatal-hit callbacks can prevent.</summary>
    public virtual DamageTable ApplyFatalAndImmortalInputDamage(DamageTable damageTable, ExecuteStepData stepData)
    {
        var immortal = statModifiers.FindAll(static mod => mod.Type is StatModType.FinalMultiplier or StatModType.BasePercent && mod.Value == 0);
        if (immortal.Count > 0)
        {
            DamageModifier.TickUses(immortal);
            damageTable.strength = 0;
        }
        if (!IsFatal(damageTable)) return damageTable;
        damageTable = ApplyFatalHitCallbacks(damageTable, stepData, triggersPassives: true, mayStay: false);
        parent.TriggerPassiveCondition(PassiveConditionType.FatalDamage, stepData, damageTable.strength);
        return damageTable;
    }

    /// <summary>Applies only the fatal-hit callbacks, and does not notify their passives.</summary>
    [UnusedByGame]
    public DamageTable ActiveFatalDamage(DamageTable damageTable) => ApplyFatalHitCallbacks(damageTable, default, triggersPassives: false, mayStay: false);

    public float ApplyResistance(float strength, DamageElemental damageElemental) =>
        damageElemental == DamageElemental.NotFound ? strength : (1 - GetResistance(damageElemental, false).value) * strength;

    /// <param name="damageTable">After the resistances.</param>
    /// <param name="earlierHits">For a forecast: hits that come before this one.</param>
    public float CalculateFinalValue(DamageTable damageTable, int earlierHits = 0) => DamageModifier.Fold(statModifiers, damageTable, parent.self, earlierHits);

    /// <summary>A negative value increases the damage.</summary>
    public (float value, float cap) GetResistance(DamageElemental damageElemental, bool isRaw)
    {
        float value = GetRawResistance(damageElemental), cap = GetResistanceCap(damageElemental);
        return (isRaw ? value : Math.Min(value, cap), cap);
    }

    public float GetRawResistance(DamageElemental damageElemental)
    {
        float value = damageElemental switch
        {
            DamageElemental.Physical => parent.GetStatValue(StatType.PhysicalResistance),
            DamageElemental.General => parent.GetStatValue(StatType.MagicalResistance),
            >= DamageElemental.Water and <= DamageElemental.Earth =>
                RESISTACE_PER_SPRITE * (GetResistanceStat(damageElemental) - GetResistanceStat(NextElement(damageElemental))),
            _ => 0,
        };
        return Changed(value, resistanceModifier, damageElemental);
    }

    public float GetResistanceCap(DamageElemental damageElemental) => Changed(BaseCap, resistanceCapModifier, damageElemental);

    public int GetResistanceStat(DamageElemental damageElemental) => damageResistance.GetValueOrDefault(damageElemental);

    /// <summary>One value per element, from Physical to Earth.</summary>
    public (List<float> values, List<float> caps) GetCurrentResistanceStat()
    {
        List<float> values = [], caps = [];
        for (var element = DamageElemental.Physical; element <= DamageElemental.Earth; element++)
        {
            var (value, cap) = GetResistance(element, isRaw: true);
            values.Add(value);
            caps.Add(cap);
        }
        return (values, caps);
    }

    /// <summary>The resistances of a hero outside battle, from Physical to Earth.</summary>
    public static List<float> GetResianceValue(List<CharacterResistanceData> resistances, float physical, float magical)
    {
        List<float> values = [physical, magical];
        for (var element = DamageElemental.Water; element <= DamageElemental.Earth; element++)
            values.Add(RESISTACE_PER_SPRITE * (Stack(element) - Stack(NextElement(element))));
        return values;

        int Stack(DamageElemental element) => resistances.Find(resistance => resistance.elemental == element)?.stack ?? 0;
    }

    public void AddStatMod(DamageModifier mod) => CharacterStat.AddModifier(statModifiers, mod);

    public void RemoveStatMod(string key) => CharacterStat.RemoveModifiersFromKey(statModifiers, key);

    public void AddResistanceMod(StatModifier mod, DamageElemental damageElemental) => Add(ref resistanceModifier, mod, damageElemental);

    public void RemoveResistanceMod(string key, DamageElemental damageElemental) => Remove(resistanceModifier, key, damageElemental);

    public void AddResistanceCapMod(StatModifier mod, DamageElemental damageElemental) => Add(ref resistanceCapModifier, mod, damageElemental);

    public void RemoveResistanceCapMod(string key, DamageElemental damageElemental) => Remove(resistanceCapModifier, key, damageElemental);

    /// <summary>Callbacks of equal priority are called in the order of registration.</summary>
    public void RegisteringFatalDamageEvent(ConvertDamageCallback data)
    {
        int place = fatalDamageData.FindIndex(other => other.priority < data.priority);
        fatalDamageData.Insert(place < 0 ? fatalDamageData.Count : place, data);
    }

    bool IsFatal(DamageTable hit) => UnitHealthManager.IsNone(
        parent.unitHealthManager.CurrentHP + (hit.damageType == DamageType.Pierce ? 0 : parent.armorManager.CurrentBlock) - hit.strength);

    /// <param name="hit">A hit that would kill the unit.</param>
    /// <param name="stepData">The step to which the hit belongs.</param>
    /// <param name="triggersPassives">Whether the passives that change the hit are triggered.</param>
    /// <param name="mayStay">Whether a callback may stay registered for further hits. Otherwise it is removed after its use.</param>
    DamageTable ApplyFatalHitCallbacks(DamageTable hit, ExecuteStepData stepData, bool triggersPassives, bool mayStay)
    {
        if (fatalDamageData.Count == 0) return hit;
        var seen = hit;
        float health = parent.unitHealthManager.CurrentHP, block = parent.armorManager.CurrentBlock;
        foreach (var callback in fatalDamageData.ToArray())
        {
            if (!callback.IsActive())
            {
                fatalDamageData.Remove(callback);
                continue;
            }
            if (!callback.Invoke(seen, health, block, out float leftHealth, out float leftBlock, out float lastDamage, out var changed)) continue;
            hit.spared += hit.strength - changed.strength;
            hit.strength = changed.strength;
            seen.strength = lastDamage;
            (health, block) = (leftHealth, leftBlock);
            var passive = (callback as LastChanceDamageCallback)?.Callback;
            if (triggersPassives) passive?.OnTrigger(stepData, null);
            if (!mayStay || passive is null || passive.IsNeededToRemove()) fatalDamageData.Remove(callback);
        }
        return hit;
    }

    /// <summary>The next element in the cycle. Its stacks reduce the resistance to this one.</summary>
    static DamageElemental NextElement(DamageElemental element) => element == DamageElemental.Earth ? DamageElemental.Water : element + 1;

    static float Changed(float value, Dictionary<DamageElemental, List<StatModifier>>? modifiers, DamageElemental element) =>
        modifiers?.GetValueOrDefault(element) is { } list ? CharacterStat.CalculateFinalValue(value, list) : value;

    static void Add(ref Dictionary<DamageElemental, List<StatModifier>>? modifiers, StatModifier mod, DamageElemental element)
    {
        modifiers ??= [];
        if (!modifiers.TryGetValue(element, out var list)) modifiers[element] = list = [];
        CharacterStat.AddModifier(list, mod);
    }

    static void Remove(Dictionary<DamageElemental, List<StatModifier>>? modifiers, string key, DamageElemental element)
    {
        if (modifiers?.GetValueOrDefault(element) is { } list) CharacterStat.RemoveModifiersFromKey(list, key);
    }
}
