using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

// Adding and removing stacks.
public partial class PassiveBehavior
{
    public void AddStack(int stack, bool isSelf, EffectSource effectSource)
    {
        AddSource(effectSource);
        int applied = parent.GetApplyEffectStack(stack, IsCleanable, dataConfig.effectSide);
        if (applied < 1) return;
        int added = Capped(CurrentStack + applied) - CurrentStack;
        if (added == 0) return;

        parent.OnAddedPassive(id, added, dataConfig.effectSide);
        if (!IsStackable)
        {
            for (int i = 0; i < added; i++) currentStack.Add(CreateNewStack(isSelf, 1));
        }
        else if (currentStack.Count > 0 && currentStack[^1].isSelf == isSelf) SetCount(currentStack.Count - 1, currentStack[^1].count + added);
        else currentStack.Add(CreateNewStack(isSelf, added));
        Count(isSelf, added);
        OnChangeStack();
        LogStack();
    }

    /// <summary>Adds the stack entries of another passive.</summary>
    public void AddStack(IReadOnlyList<EffectStackData> stacks, EffectSource effectSource)
    {
        for (int i = 0; i < stacks.Count && (MaxStack < 1 || CurrentStack < MaxStack); i++)
            AddStack(MaxStack < 1 ? stacks[i].count : Math.Min(stacks[i].count, MaxStack), stacks[i].isSelf, effectSource);
        RecalculateStack();
        OnChangeStack();
        LogStack();
    }

    /// <summary>Returns true when no stack is left. The passive is then removed at once if forced, otherwise after the next turn event.</summary>
    public virtual bool RemoveStack(int stack, bool isForceUnregister)
    {
        while (stack > 0 && currentStack.Count > 0)
        {
            var first = currentStack[0];
            int taken = Math.Min(first.count, stack);
            stack -= taken;
            Count(first.isSelf, -taken);
            if (first.count <= taken) currentStack.RemoveAt(0);
            else SetCount(0, first.count - taken);
        }
        if (CurrentStack > 0)
        {
            OnChangeStack();
            LogStack();
        }
        else if (isForceUnregister) RemoveItself();
        return CurrentStack < 1;
    }

    public bool SetStack(int stack)
    {
        if (!IsStackable)
        {
            Log.Error("Cannot set stack to a non stackable passive, the return will be true to make the flow continue");
            return true;
        }
        if (stack == CurrentStack) return true;
        if (stack < 1)
        {
            UnregisteringPassive();
            return false;
        }
        if (stack < CurrentStack) RemoveStack(CurrentStack - stack, false);
        else AddStack(stack - CurrentStack, currentStack is [.., var last] && last.isSelf, Sources);
        return true;
    }

    /// <summary>Returns false when no stack is left.</summary>
    public bool MulStack(float mul)
    {
        if (mul == 0) Empty();
        else if (mul > 1) Grow(mul);
        else if (mul < 1) Shrink(mul);

        if (CurrentStack < 1)
        {
            RemoveItself();
            return false;
        }
        OnChangeStack();
        LogStack();
        return true;
    }

    public bool Transform(int to)
    {
        UnregisteringPassive();
        SetConfig(ConfigController.ConfigPassiveData.GetRecordByKeySearch(to)!);
        currentCooldown = dataConfig.initCooldown + dataConfig.cooldown;
        int kept = parent.GetApplyEffectStack(CurrentStack, IsCleanable, dataConfig.effectSide);
        if (kept == 0)
        {
            parent.RemovePassive(EffectID);
            return false;
        }
        currentDelayTimer = dataConfig.initTimer;
        int before = CurrentStack;
        if (MaxStack >= 1)
        {
            Empty();
            Count(isSelf: false, Math.Min(kept, MaxStack));
            currentStack.Add(CreateNewStack(isSelf: false, CurrentStack));
        }
        parent.OnAddedPassive(id, CurrentStack - before, dataConfig.effectSide);
        RegisteringPassive();
        return true;
    }

    /// <summary>The number of stacks that are not on cooldown.</summary>
    public int GetAvailableStacks(int min)
    {
        if (IsStackable) return Math.Max(CurrentStack, min);
        int ready = 0;
        foreach (var entry in currentStack)
        {
            if (entry.cooldown < 1) ready++;
        }
        return ready;
    }

    /// <summary>The number of stacks that count when it acts.</summary>
    public int GetAvailableStacksToTrigger(int min) => dataConfig.triggerStackType == TriggerStackType.OneByOne ? 1 : GetAvailableStacks(min);

    protected EffectStackData CreateNewStack(bool isSelf, int count) =>
        IsStackable ? new(isSelf, 0, 0, count) : new(isSelf, dataConfig.initTimer, dataConfig.initCooldown + dataConfig.cooldown, count);

    protected void RecalculateStack()
    {
        CurrentStack = selfStack = targetStack = 0;
        foreach (var entry in currentStack) Count(entry.isSelf, entry.count);
    }

    void Count(bool isSelf, int change)
    {
        CurrentStack += change;
        if (isSelf) selfStack += change;
        else targetStack += change;
    }

    void SetCount(int index, int count)
    {
        var entry = currentStack[index];
        entry.count = count;
        currentStack[index] = entry;
    }

    void Empty()
    {
        currentStack.Clear();
        CurrentStack = selfStack = targetStack = 0;
    }

    int Capped(int stack) => MaxStack >= 1 ? Math.Min(stack, MaxStack) : stack;

    void Grow(float mul)
    {
        if (IsStackable)
        {
            for (int i = 0; i < currentStack.Count; i++) MulStack(mul, i);
        }
        else
        {
            int before = currentStack.Count;
            int added = parent.GetApplyEffectStack(Ceiling(CurrentStack * mul) - CurrentStack, IsCleanable, dataConfig.effectSide);
            parent.OnAddedPassive(id, added, dataConfig.effectSide);
            for (int i = 0; i < added && before > 0; i++)
            {
                bool isSelf = currentStack[i % before].isSelf;
                currentStack.Add(CreateNewStack(isSelf, 1));
                Count(isSelf, 1);
            }
        }
        parent.PlayFeedback(dataConfig.initFeedback);
    }

    /// <summary>Multiplies one entry by a factor above 1.</summary>
    void MulStack(float mul, int index)
    {
        var entry = currentStack[index];
        int extra = parent.GetApplyEffectStack(Ceiling(entry.count * mul) - entry.count, IsCleanable, dataConfig.effectSide);
        if (extra == 0) return;
        int change = Capped(entry.count + extra) - entry.count;
        Count(entry.isSelf, change);
        parent.OnAddedPassive(id, change, dataConfig.effectSide);
        SetCount(index, entry.count + change);
    }

    void Shrink(float mul)
    {
        if (IsStackable)
        {
            for (int i = 0; i < currentStack.Count; i++) DivStack(mul, i);
            return;
        }
        currentStack.RemoveRange(Ceiling(currentStack.Count * mul), currentStack.Count - Ceiling(currentStack.Count * mul));
        RecalculateStack();
    }

    /// <summary>Multiplies one entry by a factor below 1.</summary>
    void DivStack(float mul, int index)
    {
        var entry = currentStack[index];
        int left = Ceiling(entry.count * mul);
        Count(entry.isSelf, left - entry.count);
        SetCount(index, left);
    }

    static int Ceiling(float value) => (int)MathF.Ceiling(value);
}
