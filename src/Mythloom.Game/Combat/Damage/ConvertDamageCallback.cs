using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>Can prevent a hit from killing a unit. Callbacks with a higher priority are called first.</summary>
public abstract class ConvertDamageCallback(int priority)
{
    public readonly int priority = priority;

    /// <summary>Returns whether it changed the result.</summary>
    /// <param name="damageTable">The hit.</param>
    /// <param name="hp">The health before it.</param>
    /// <param name="block">The block before it.</param>
    /// <param name="cHp">The health it leaves.</param>
    /// <param name="cBlock">The block it leaves.</param>
    /// <param name="lastDamage">The strength of the hit as seen by the following callbacks.</param>
    /// <param name="newDamageTable">The hit that is dealt instead.</param>
    public abstract bool Invoke(DamageTable damageTable, float hp, float block, out float cHp, out float cBlock, out float lastDamage,
        out DamageTable newDamageTable);

    public abstract bool IsActive();
}

/// <summary>A passive that can save its unit from a fatal hit.</summary>
public interface IFatalDamageCallback
{
    bool IsActive { get; }

    void OnTrigger(ExecuteStepData stepData, object? data);

    /// <summary>True if it works only once.</summary>
    bool IsNeededToRemove() => true;
}

/// <summary>Leaves one point of health.</summary>
public sealed class LastChanceDamageCallback(IFatalDamageCallback callback, int priority) : ConvertDamageCallback(priority)
{
    public readonly IFatalDamageCallback Callback = callback;

    public override bool IsActive() => Callback.IsActive;

    public override bool Invoke(DamageTable damageTable, float hp, float block, out float cHp, out float cBlock, out float lastDamage,
        out DamageTable newDamageTable)
    {
        bool pierces = damageTable.damageType == DamageType.Pierce;
        float reach = pierces ? hp : hp + block;
        cHp = hp;
        cBlock = block;
        lastDamage = 0;
        newDamageTable = damageTable;
        if (!UnitHealthManager.IsNone(reach - damageTable.strength)) return false;
        // A unit with less than one point keeps its health.
        newDamageTable.strength = Math.Max(reach - 1, 0);
        (cHp, cBlock) = (Math.Min(hp, 1), pierces ? block : 0);
        return true;
    }
}
