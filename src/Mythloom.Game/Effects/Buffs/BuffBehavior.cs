using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>A lasting effect that is in force as long as its unit has stacks of it. This base class has no effect of its own.</summary>
public partial class BuffBehavior : IEffect, IDisposable
{
    public const int WET_BUFF_ID = 13;
    public const int FREEZE_BUFF_ID = 14;
    public const int DAZZLE_BUFF_ID = 24;
    public const int SILENT_BUFF_ID = 26;
    public const int DODGE_BUFF_ID = 29;
    public const int DISRUPTOR_BUFF_ID = 30;
    public const int PARALYZE_ID = 31;
    public const int DECEPTIVE_REANIMATION_ID = 32;
    public const int DICE_OF_FATE_ID = 33;
    public const int IMMUNE_TO_POISON = 39;
    public const string IMMUNE_TO_POISON_KEY = "kBuff_39";
    public const int INVINCIBLE_ID = 41;
    public const string INVINCIBLE_KEY = "kBuff_41";
    public const int ORACLE_ID = 47;
    public const string REWRITTEN_DESTINY_KEY = "kBuff_49";
    public const int FATE_SHIFT = 50;
    public const string FATE_SHIFT_KEY = "kBuff_50";
    public const int FROSTBITE_ID = 1502;
    public const int NON_MAX_EARTH_ESSENCE = 10082;
    public const int LUMINOSITY_ID = 100001;

    /// <summary>The colours of the stacks of harmful and of helpful buffs.</summary>
    const string HarmColor = "<#FF6F4C>", HelpColor = "<#a8ff00>";

    public int id;

    /// <summary>True for a buff that comes with a special form: it always has exactly one stack.</summary>
    public bool IsFakeBuff;

    /// <summary>True when it has changed since it was last saved.</summary>
    public bool IsDirty;

    protected int currentStack;
    protected ConfigBuffDataRecord dataConfig = null!;
    protected IUnit parent = null!;

    /// <summary>Turns until the buff takes effect.</summary>
    protected int currentCooldown;

    /// <summary>How many more calls of <see cref="OnUpdate"/> pass before the next stack is removed.</summary>
    protected int currentDelayTimer;

    /// <summary>True once the first cooldown is over.</summary>
    protected bool isInited;

    public EffectSource Sources { get; protected set; }

    public bool Disposed { get; protected set; }

    public int CurrentStack => IsFakeBuff ? 1 : currentStack;

    public int CurrentCooldown => currentCooldown;

    public virtual (int Done, int Needed)? Progress => null;

    public int MaxStack => dataConfig.maxStack + parent.passiveManager.GetMaxStackBuff(EffectID);

    public string EffectID { get; private set; } = "";

    public int Affectivity => dataConfig.affectivity;

    public bool IsStackable => true;

    public bool IsCleanable => dataConfig.isCleanable;

    public bool IsShowIcon => dataConfig.isShowIcon;

    public virtual string? KeyIcon => dataConfig.overrideIcon;

    public bool IsIconActive => dataConfig.isShowIcon;

    [UnusedByGame]
    public bool IsCompleted => CurrentStack < 1;

    /// <summary>The unit's manager checks this after each turn event. A buff without a limited life stays until its last source is gone.</summary>
    public bool IsForcedCompleted => dataConfig.lifeTimeType == StatModLifeTimeType.None ? Sources == 0 : CurrentStack < 1;

    public DataBuff Data => new(id, Sources, currentCooldown, CurrentStack, currentDelayTimer);

    public void Init(ConfigBuffDataRecord dataConfig, int initStack, IUnit parent, EffectSource effectSource)
    {
        this.parent = parent;
        SetConfig(dataConfig);
        AddStack(initStack, effectSource);
        isInited = currentCooldown < 1;
        OnInit();
    }

    public void Init(DataBuff dataBuff, ConfigBuffDataRecord dataConfig, IUnit parent)
    {
        this.parent = parent;
        SetConfig(dataConfig);
        currentDelayTimer = dataBuff.currentDelayTimer;
        Sources = dataBuff.effectSource;
        currentCooldown = dataBuff.currentCooldown;
        currentStack = dataBuff.currentStack;
        isInited = currentCooldown < 1;
        // A new buff takes effect at once, whatever its cooldown, so a loaded one must too.
        RecalculateBuff();
        OnInit();
    }

    public virtual void AddSource(EffectSource source) => Sources |= source;

    public virtual void RemoveSource(EffectSource source) => Sources &= ~source;

    public void AddStack(int stack, EffectSource effectSource)
    {
        AddSource(effectSource);
        if (!IsFakeBuff)
        {
            stack = parent.GetApplyEffectStack(stack, IsCleanable, dataConfig.effectSide);
            if (stack < 1) return;
            ChangeStack(Capped(currentStack + stack));
            StartTimers();
            LogStack();
        }
        RecalculateBuff();
    }

    /// <summary>Returns false and changes nothing if <paramref name="stack"/> is below one.</summary>
    public bool SetStack(int stack)
    {
        int change = stack - CurrentStack;
        if (change == 0) return true;
        if (stack < 1) return false;
        if (change < 0) RemoveStack(-change, false);
        else AddStack(change, Sources);
        return true;
    }

    /// <summary>Returns true when no stack is left. The buff is then removed at once if forced, otherwise after the next turn event.</summary>
    public bool RemoveStack(int stack, bool isForceUpdateStack)
    {
        currentStack -= stack;
        if (currentStack >= 1)
        {
            RecalculateBuff();
            LogStack();
            return false;
        }
        if (isForceUpdateStack) RemoveItself();
        return true;
    }

    /// <summary>Returns false when the buff was removed.</summary>
    public bool MulStack(float mul)
    {
        int stack = (int)MathF.Ceiling(currentStack * mul);
        if (mul > 1)
        {
            stack = currentStack + parent.GetApplyEffectStack((int)MathF.Ceiling((mul - 1) * currentStack), IsCleanable, dataConfig.effectSide);
            if (stack == currentStack) return true;
            parent.PlayFeedback(dataConfig.feedbackEntity);
        }
        ChangeStack(Capped(stack));
        if (currentStack < 1)
        {
            RemoveItself();
            return false;
        }
        RecalculateBuff();
        LogStack();
        return true;
    }

    public bool Transform(int to)
    {
        OnRemoveBuff();
        Disposed = false;
        SetConfig(ConfigController.ConfigBuffData.GetRecordByKeySearch(to)!);
        StartTimers();
        int stack = parent.GetApplyEffectStack(currentStack, IsCleanable, dataConfig.effectSide);
        if (stack < 1)
        {
            parent.RemoveBuff(EffectID);
            return false;
        }
        currentStack = 0;
        AddStack(stack, Sources);
        isInited = currentCooldown < 1;
        return true;
    }

    /// <summary>Applies the effect. Called again whenever the stacks change.</summary>
    public virtual void RecalculateBuff() { }

    /// <summary>Undoes the effect.</summary>
    public virtual void OnRemoveBuff() => Disposed = true;

    public void ClearBySource() => OnRemoveBuff();

    /// <summary>Called after the unit has removed the buff, so that listeners see it without stacks.</summary>
    public void ClearStacks() => currentStack = 0;

    public void Save()
    {
        if (!IsDirty) return;
        IsDirty = false;
        parent.SetDataBuff(Data, EffectID);
    }

    public virtual string GetStackText(float stack)
    {
        if (MaxStack is 0 or 1) return "";
        string color = Affectivity > 0 ? HelpColor : Affectivity < 0 ? HarmColor : "";
        return color + BigNumberVisualizer.Convert(stack);
    }

    public IReadOnlyList<EffectStackData>? GetRawData() => null;

    public IEffectLocalizeData? GetIconData() => dataConfig;

    public override string ToString() => $"{EffectID}: {dataConfig.buffType} {CurrentStack}";

    public void Dispose() => Dispose(true);

    /// <summary>Called once the buff is set up, whether new or loaded.</summary>
    protected virtual void OnInit() { }

    protected virtual void Dispose(bool disposing) => Disposed = true;

    protected void LogStack() => parent.AddLog(UnitChange.SetEffectStack(parent, this, CurrentStack));

    int Capped(int stack) => MaxStack >= 1 ? Math.Min(stack, MaxStack) : stack;

    void ChangeStack(int stack)
    {
        int change = stack - currentStack;
        currentStack = stack;
        parent.OnAddedBuff(id, change, dataConfig.effectSide);
    }

    void StartTimers()
    {
        currentCooldown = dataConfig.initCooldown;
        currentDelayTimer = dataConfig.timer;
    }

    void SetConfig(ConfigBuffDataRecord dataConfig)
    {
        this.dataConfig = dataConfig;
        id = dataConfig.id;
        EffectID = StringUtility.ToBuffKey(id);
    }

    void RemoveItself()
    {
        parent.RemoveBuff(EffectID);
        OnRemoveBuff();
    }
}
