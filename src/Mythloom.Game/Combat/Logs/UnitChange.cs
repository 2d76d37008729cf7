using Mythloom.Game.Effects;
using Change = Mythloom.Game.Combat.ExecutingLogData.Log;
using Kind = Mythloom.Game.Combat.ExecutingJobType;

namespace Mythloom.Game.Combat;

/// <summary>
/// What rules tell the panel and the figure of a unit. Each kind of change has two methods of its name: rules call the one that takes the unit, and the
/// display reads the change with the other one. Nothing else knows the order of the arguments.
/// </summary>
public static class UnitChange
{
    public static Change GetHit(IUnit unit, float lostHealth) => new(Kind.GetHit, unit, lostHealth);
    public static float GetHit(in Change change) => change.number;

    public static Change ReceiveDamage(IUnit unit, DamageTable hit) => new(Kind.ReceiveDamage, unit, [hit]);
    public static DamageTable ReceiveDamage(in Change change) => Get<DamageTable>(change);

    public static Change Heal(IUnit unit, float health) => new(Kind.Heal, unit, health);
    public static float Heal(in Change change) => change.number;

    /// <summary>Healing above the maximum.</summary>
    public static Change OverHealing(IUnit unit, float health) => new(Kind.OverHealing, unit, health);
    public static float OverHealing(in Change change) => change.number;

    public static Change SetCurrentHealth(IUnit unit, float health) => new(Kind.SetCurrentHealth, unit, health);
    public static float SetCurrentHealth(in Change change) => change.number;

    public static Change SetMaxHealth(IUnit unit, float maximum, float health) => new(Kind.SetMaxHealth, unit, maximum, health);
    public static (float Maximum, float Health) SetMaxHealth(in Change change) => (change.number, change.other);

    [UnusedByGame]
    public static Change ChangeArmor(IUnit unit, float difference) => new(Kind.ChangeArmor, unit, difference);
    public static float ChangeArmor(in Change change) => change.number;

    public static Change SetArmor(IUnit unit, float block) => new(Kind.SetArmor, unit, block);
    public static float SetArmor(in Change change) => change.number;

    public static Change RemoveEffect(IUnit unit, string key) => new(Kind.RemoveEffect, unit, [key]);
    public static string RemoveEffect(in Change change) => Get<string>(change);

    public static Change SetEffectStack(IUnit unit, IEffect effect, int stack) => new(Kind.SetEffectStack, unit, [effect, stack]);
    public static (IEffect Effect, int Stack) SetEffectStack(in Change change) => (Get<IEffect>(change), Get<int>(change, 1));

    /// <summary>An effect has become another one and keeps its icon.</summary>
    public static Change TransformEffect(IUnit unit, string key) => new(Kind.TransformEffect, unit, [key]);
    public static string TransformEffect(in Change change) => Get<string>(change);

    public static Change UpdateEffectCooldown(IUnit unit, IEffect effect) => new(Kind.UpdateEffectCooldown, unit, [effect]);
    public static IEffect UpdateEffectCooldown(in Change change) => Get<IEffect>(change);

    public static Change UpdateEffectIcon(IUnit unit, IEffect effect) => new(Kind.UpdateEffectIcon, unit, [effect]);
    public static IEffect UpdateEffectIcon(in Change change) => Get<IEffect>(change);

    /// <summary>An effect has become active or inactive.</summary>
    [UnusedByGame]
    public static Change SetActiveEffectIcon(IUnit unit, IEffect effect) => new(Kind.SetActiveEffectIcon, unit, [effect]);
    public static IEffect SetActiveEffectIcon(in Change change) => Get<IEffect>(change);

    /// <summary>The unit has repelled a negative effect.</summary>
    public static Change ImmuneWithNegativeEffect(IUnit unit) => new(Kind.ImmuneWithNegativeEffect, unit, []);

    [UnusedByGame]
    public static Change AddMana(IUnit unit, int difference) => new(Kind.AddMana, unit, difference);
    public static int AddMana(in Change change) => (int)change.number;

    public static Change SetMana(IUnit unit, int mana) => new(Kind.SetMana, unit, mana);
    public static int SetMana(in Change change) => (int)change.number;

    [UnusedByGame]
    public static Change AddMaxMana(IUnit unit, int difference) => new(Kind.AddMaxMana, unit, difference);
    public static int AddMaxMana(in Change change) => (int)change.number;

    public static Change SetMaxMana(IUnit unit, int maximum) => new(Kind.SetMaxMana, unit, maximum);
    public static int SetMaxMana(in Change change) => (int)change.number;

    /// <param name="essence">The new amount.</param>
    public static Change ChangeEarthEssense(IUnit unit, int essence) => new(Kind.ChangeEarthEssense, unit, essence);
    public static int ChangeEarthEssense(in Change change) => (int)change.number;

    public static Change SetMaxEarthEssense(IUnit unit, int maximum) => new(Kind.SetMaxEarthEssense, unit, maximum);
    public static int SetMaxEarthEssense(in Change change) => (int)change.number;

    public static Change SetSkillCooldown(IUnit unit, int slot, int turns) => new(Kind.SetSkillCooldown, unit, slot, turns);
    public static (int Slot, int Turns) SetSkillCooldown(in Change change) => ((int)change.number, (int)change.other);

    /// <summary>Another skill has taken the slot.</summary>
    public static Change RefreshSkill(IUnit unit, int slot) => new(Kind.RefreshSkill, unit, slot);
    public static int RefreshSkill(in Change change) => (int)change.number;

    /// <summary>Drawing has been locked or unlocked.</summary>
    public static Change SetDrawPileState(IUnit unit, bool isUnlocked) => new(Kind.SetDrawPileState, unit, [isUnlocked]);
    public static bool SetDrawPileState(in Change change) => Get<bool>(change);

    /// <summary>The hero looks like this character.</summary>
    public static Change SetForm(IUnit unit, int character) => new(Kind.SetForm, unit, character);
    public static int SetForm(in Change change) => (int)change.number;

    /// <summary>The hero has turned into a creature.</summary>
    public static Change SetSpecialForm(IUnit unit, int form) => new(Kind.SetSpecialForm, unit, form);
    public static int SetSpecialForm(in Change change) => (int)change.number;

    public static Change ReturnToNormalForm(IUnit unit) => new(Kind.ReturnToNormalForm, unit, []);

    /// <summary>The enemy plays a card.</summary>
    public static Change ForcePlayCard(IUnit unit, CardBehaviorData card) => new(Kind.ForcePlayCard, unit, [card]);
    public static CardBehaviorData ForcePlayCard(in Change change) => Get<CardBehaviorData>(change);

    static T Get<T>(in Change change, int place = 0) => (T)change.param[place]!;
}
