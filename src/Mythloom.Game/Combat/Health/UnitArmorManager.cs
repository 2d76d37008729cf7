namespace Mythloom.Game.Combat;

/// <summary>A unit's block. Each change goes to the run's save at once.</summary>
public class UnitArmorManager
{
    protected IUnit parent = null!;
    protected float currentBlock;

    /// <summary>For a foretold battle, which brings values of its own.</summary>
    protected UnitArmorManager()
    {
    }

    public UnitArmorManager(IUnit parent) => throw new NotImplementedException();

    public float CurrentBlock => currentBlock;

    // These answer the new block.

    public virtual float SubtractBlock(float amount) => throw new NotImplementedException();

    public virtual float AddBlock(float amount) => throw new NotImplementedException();

    public virtual float SetBlock(float amount) => throw new NotImplementedException();

    public virtual float Multiply(float value, out float changed) => throw new NotImplementedException();

    /// <summary>The unit's turn begins: its block is gone, unless something keeps it.</summary>
    public virtual void ResetBlock() => throw new NotImplementedException();

    public virtual void SaveData(float current) => throw new NotImplementedException();

    public void SetMaxArmor(string key, Func<IUnit, float> maxBlockGetter) => throw new NotImplementedException();

    public void RemoveMaxAmor(string key) => throw new NotImplementedException();

    /// <summary>From now on this decides what a reset leaves of the block.</summary>
    public void RegisteringFatalDamageEvent(string key, ConvertDataCallback data) => throw new NotImplementedException();

    public void UnregisteringFatalDamageEvent(string key) => throw new NotImplementedException();
}

/// <summary>Makes another number of a number.</summary>
public sealed class ConvertDataCallback(Func<float, float>? callback = null)
{
    public Func<float, float>? callback = callback;
}
