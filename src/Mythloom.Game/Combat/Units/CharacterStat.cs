using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>A value of a unit that effects can change temporarily: a base value and modifiers, which are applied when the value is read.</summary>
public class CharacterStat
{
    public const float BASE_STAT_LIMIT = 0.5f;

    public float BaseValue;

    bool isDirty = true;
    float lastBaseValue;
    float _value;

    /// <summary>Null until the first is added, because most stats never have one.</summary>
    List<StatModifier>? statModifiers;

    public CharacterStat() { }

    public CharacterStat(float baseValue) => BaseValue = baseValue;

    /// <summary>Uses the list itself, not a copy. Outside changes to it do not update the value.</summary>
    [UnusedByGame]
    public CharacterStat(List<StatModifier> statModifiers) => this.statModifiers = statModifiers;

    public IReadOnlyList<StatModifier> StatModifiers => Modifiers;

    List<StatModifier> Modifiers => statModifiers ??= [];

    public virtual float Value
    {
        get
        {
            if (isDirty || BaseValue != lastBaseValue)
            {
                lastBaseValue = BaseValue;
                _value = CalculateFinalValue();
                isDirty = false;
            }
            return _value;
        }
    }

    /// <summary>Makes it a new stat with another value and without modifiers.</summary>
    public void Reset(float baseValue)
    {
        BaseValue = baseValue;
        ClearModifier();
    }

    /// <summary>Replaces the first modifier with the same key; null also counts as a key.</summary>
    public virtual void AddModifier(StatModifier mod)
    {
        isDirty = true;
        AddOrReplace(Modifiers, mod);
    }

    [UnusedByGame]
    public virtual void AddModifiers(List<StatModifier>? mods)
    {
        if (mods is null) return;
        isDirty = true;
        Modifiers.AddRange(mods);
    }

    public virtual void ClearModifier()
    {
        statModifiers?.Clear();
        isDirty = true;
    }

    [UnusedByGame]
    public virtual bool RemoveModifier(StatModifier mod) => Changed(Modifiers.Remove(mod));

    public virtual bool RemoveModifiersFromKey(string? key) => Changed(RemoveModifiersFromKey(Modifiers, key));

    /// <summary>Removes only the first modifier with that key.</summary>
    public virtual bool RemoveModifiersFromKey(string? key, out StatModifier? mod)
    {
        int place = Find(Modifiers, key);
        mod = place < 0 ? null : Modifiers[place];
        if (place >= 0) Modifiers.RemoveAt(place);
        return Changed(place >= 0);
    }

    /// <summary>The order in which modifiers are applied: higher types first.</summary>
    [UnusedByGame]
    public virtual int CompareModifierOrder(StatModifier a, StatModifier b) => b.Type.CompareTo(a.Type);

    public virtual float CalculateFinalValue()
    {
        if (statModifiers is null or []) return BaseValue;
        Sort(statModifiers);
        if (statModifiers[0].Type != StatModType.Set) return Fold(BaseValue, statModifiers);
        int last = 0;
        while (last + 1 < statModifiers.Count && statModifiers[last + 1].Type == StatModType.Set) last++;
        return statModifiers[last].Value;
    }

    public bool TickLifeTime(StatModLifeTimeType lifeTimeType) => statModifiers is not null && TickLifeTime(statModifiers, lifeTimeType);

    /// <summary>Like the stat's own calculation, but a <see cref="StatModType.Set"/> modifier only adds its value.</summary>
    public static float CalculateFinalValue<T>(float baseValue, List<T> modifiers) where T : StatModifier
    {
        if (modifiers.Count == 0) return baseValue;
        Sort(modifiers);
        return Fold(baseValue, modifiers);
    }

    public static bool TickLifeTime<T>(List<T> modifiers, StatModLifeTimeType lifeTimeType) where T : StatModifier
    {
        // A modifier can remove itself during the loop, so the length is read each time.
        for (int i = 0; i < modifiers.Count; i++)
        {
            if (modifiers[i].LifeTimeType == lifeTimeType) modifiers[i].UpdateLifeTime();
        }
        return false;
    }

    public static void AddModifier<T>(List<T> modifiers, T mod) where T : StatModifier => AddOrReplace(modifiers, mod);

    [UnusedByGame]
    public static bool RemoveModifier<T>(List<T> modifiers, T mod) where T : StatModifier => modifiers.Remove(mod);

    public static bool RemoveModifiersFromKey<T>(List<T> modifiers, string? key) where T : StatModifier
    {
        bool removed = false;
        for (int i = modifiers.Count - 1; i >= 0; i--)
        {
            if (modifiers[i].Key != key) continue;
            modifiers.RemoveAt(i);
            removed = true;
        }
        return removed;
    }

    static void AddOrReplace<T>(List<T> modifiers, T mod) where T : StatModifier
    {
        int place = Find(modifiers, mod.Key);
        if (place < 0) modifiers.Add(mod);
        else modifiers[place] = mod;
    }

    static int Find<T>(List<T> modifiers, string? key) where T : StatModifier
    {
        for (int i = 0; i < modifiers.Count; i++)
        {
            if (modifiers[i].Key == key) return i;
        }
        return -1;
    }

    /// <summary>An insertion sort, because the lists are short and usually sorted already. Equal types keep their order.</summary>
    static void Sort<T>(List<T> modifiers) where T : StatModifier
    {
        for (int i = 1; i < modifiers.Count; i++)
        {
            var mod = modifiers[i];
            int place = i;
            for (; place > 0 && modifiers[place - 1].Type < mod.Type; place--) modifiers[place] = modifiers[place - 1];
            modifiers[place] = mod;
        }
    }

    static float Fold<T>(float value, List<T> sorted) where T : StatModifier
    {
        for (int i = 0; i < sorted.Count;)
        {
            var type = sorted[i].Type;
            bool multiplies = type is StatModType.BasePercent or StatModType.FinalMultiplier;
            float total = multiplies ? 1 : 0;
            for (; i < sorted.Count && sorted[i].Type == type; i++)
            {
                if (type == StatModType.FinalMultiplier) total *= sorted[i].Value;
                else total += sorted[i].Value;
            }
            value = multiplies ? total * value : total + value;
        }
        return value;
    }

    bool Changed(bool really)
    {
        isDirty |= really;
        return really;
    }
}
