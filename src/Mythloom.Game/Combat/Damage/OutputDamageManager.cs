#pragma warning disable CS9113
using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>What a unit's own strength makes of the hits it deals.</summary>
public class OutputDamageManager(IUnit parent, Dictionary<DamageElemental, int> resistance)
{
    public float ActiveOutputDamageModifier(float strength, DamageType damageType, DamageElemental elementalType, bool isAttacking) =>
        throw new NotImplementedException();

    public void AddStatMod(DamageModifier mod) => throw new NotImplementedException();

    public void RemoveStatMod(string key) => throw new NotImplementedException();

    public void AddPierceStatMod(DamageModifier mod) => throw new NotImplementedException();

    public void RemovePierceStatMod(string key) => throw new NotImplementedException();

    public void AddAttackingStatMod(DamageModifier mod) => throw new NotImplementedException();

    public void RemoveAttackingStatMod(string key) => throw new NotImplementedException();

    public DamageType GetOutputDamageType(DamageType damageType, DamageElemental elementalType) => throw new NotImplementedException();

    public void RegisterConvertDamageType(Func<DamageElemental, DamageType, DamageType> converter) => throw new NotImplementedException();

    public void UnregisterConvertDamageType(Func<DamageElemental, DamageType, DamageType> converter) => throw new NotImplementedException();

    public DamageElemental ConvertDamageElemental(DamageElemental elementalType) => throw new NotImplementedException();

    public void RegisterConvertDamageElemental(IConverter<DamageElemental> converter) => throw new NotImplementedException();

    public void UnregisterConvertDamageElemental(IConverter<DamageElemental> converter) => throw new NotImplementedException();
}
