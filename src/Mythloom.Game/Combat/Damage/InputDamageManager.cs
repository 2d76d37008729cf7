#pragma warning disable CS9113
using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>What a unit's resistances, effects and last chances leave of the hits that reach it.</summary>
public class InputDamageManager(IUnit parent, List<DamageModifier> statModifiers, Dictionary<DamageElemental, int> damageResistance)
{
    public const float RESISTACE_PER_SPRITE = 0.04f;

    public static readonly List<float> DEFAULT_RESISTANCE_CAP_STAT = [0.75f, 0.75f, 0.75f, 0.75f, 0.75f, 0.75f];

    public virtual DamageTable ActiveInputDamageModifier(DamageTable damageTable, ExecuteStepData stepData) => throw new NotImplementedException();

    /// <summary>For damage that only immortality and a last chance can stop.</summary>
    public virtual DamageTable ApplyFatalAndImmortalInputDamage(DamageTable damageTable, ExecuteStepData stepData) => throw new NotImplementedException();

    public DamageTable ActiveFatalDamage(DamageTable damageTable) => throw new NotImplementedException();

    public float ApplyResistance(float strength, DamageElemental damageElemental) => throw new NotImplementedException();

    public float CalculateFinalValue(DamageTable damageTable) => throw new NotImplementedException();

    public (float value, float cap) GetResistance(DamageElemental damageElemental, bool isRaw) => throw new NotImplementedException();

    public float GetRawResistance(DamageElemental damageElemental) => throw new NotImplementedException();

    public float GetResistanceCap(DamageElemental damageElemental) => throw new NotImplementedException();

    public int GetResistanceStat(DamageElemental damageElemental) => throw new NotImplementedException();

    public (List<float> values, List<float> caps) GetCurrentResistanceStat() => throw new NotImplementedException();

    public static List<float> GetResianceValue(List<CharacterResistanceData> resistances, float physical, float magical) => throw new NotImplementedException();

    public void AddStatMod(DamageModifier mod) => throw new NotImplementedException();

    public void RemoveStatMod(string key) => throw new NotImplementedException();

    public void AddResistanceMod(StatModifier mod, DamageElemental damageElemental) => throw new NotImplementedException();

    public void RemoveResistanceMod(string key, DamageElemental damageElemental) => throw new NotImplementedException();

    public void AddResistanceCapMod(StatModifier mod, DamageElemental damageElemental) => throw new NotImplementedException();

    public void RemoveResistanceCapMod(string key, DamageElemental damageElemental) => throw new NotImplementedException();

    public void RegisteringFatalDamageEvent(ConvertDamageCallback data) => throw new NotImplementedException();
}
