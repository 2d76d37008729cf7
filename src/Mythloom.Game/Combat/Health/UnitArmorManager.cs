using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>A unit's block. Each change is saved at once.</summary>
public class UnitArmorManager
{
    protected IUnit parent = null!;
    protected float currentBlock;

    /// <summary>Only the last one counts.</summary>
    readonly List<(string Key, Func<IUnit, float> Cap)> maxBlocks = [];
    readonly List<(string Key, ConvertDataCallback Keep)> armorResetMod = [];
    int currentFirstTurnBlock;

    /// <summary>For forecasts, which have their own values.</summary>
    protected UnitArmorManager() { }

    public UnitArmorManager(IUnit parent)
    {
        this.parent = parent;
        currentBlock = parent.Ledger.Block;
    }

    public float CurrentBlock => currentBlock;

    /// <summary>Whether effects keep the block at the start of the unit's turn.</summary>
    public bool IsKept => armorResetMod.Count > 0;

    // These return the new block.

    public virtual float SubtractBlock(float amount) => Show(Math.Max(currentBlock - amount, 0));

    public virtual float AddBlock(float amount)
    {
        if (parent.self == TargetType.Self) CountForQuests(amount);
        return Show(Capped(currentBlock + amount));
    }

    /// <summary>A negative amount changes nothing and returns 0. The limit holds here too, or the next gain of block would lower it.</summary>
    public virtual float SetBlock(float amount) => amount < 0 ? 0 : Show(Capped(amount));

    public virtual float Multiply(float value, out float changed)
    {
        changed = (value - 1) * currentBlock;
        return AddBlock(changed);
    }

    /// <summary>Called at the start of the unit's turn. Removes the block, except for the part that effects keep.</summary>
    public virtual void ResetBlock()
    {
        float kept = 0;
        foreach (var (_, keep) in armorResetMod) kept = keep.callback?.Invoke(kept) ?? kept;
        Show(kept);
    }

    public virtual void SaveData(float current) => parent.Ledger.Block = current;

    public void SetMaxArmor(string key, Func<IUnit, float> maxBlockGetter)
    {
        int place = maxBlocks.FindIndex(cap => cap.Key == key);
        if (place < 0) maxBlocks.Add((key, maxBlockGetter));
        else maxBlocks[place] = (key, maxBlockGetter);
        float capped = Capped(currentBlock);
        if (capped != currentBlock) Show(capped);
    }

    public void RemoveMaxAmor(string key) => maxBlocks.RemoveAll(cap => cap.Key == key);

    /// <summary>Adds an effect that determines how much block is kept by <see cref="ResetBlock"/>.</summary>
    public void RegisteringFatalDamageEvent(string key, ConvertDataCallback data) => armorResetMod.Add((key, data));

    public void UnregisteringFatalDamageEvent(string key) => armorResetMod.RemoveAll(mod => mod.Key == key);

    float Capped(float block)
    {
        if (maxBlocks is [.., var (_, cap)]) block = Math.Min(block, cap(parent));
        return Math.Max(block, 0);
    }

    float Show(float block)
    {
        currentBlock = block;
        SaveData(block);
        parent.AddLog(UnitChange.SetArmor(parent, block));
        return block;
    }

    void CountForQuests(float amount)
    {
        if (parent.GetCurrentTurn() <= 1)
        {
            currentFirstTurnBlock += (int)amount;
            parent.Ledger.Report(TaskType.RegisterKeyEvent, currentFirstTurnBlock, InvokeType.Set, (int)KeyEvent.BlockInFirstTurn);
        }
        if (amount > 0) parent.Ledger.RecordBlock();
    }
}

/// <summary>Replaces a number by the result of a function.</summary>
public sealed class ConvertDataCallback(Func<float, float>? callback = null)
{
    public Func<float, float>? callback = callback;
}
