using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Something that is switched on for as long as its unit carries stacks of it. This base class has no effect of its own.</summary>
public class BuffBehavior : IEffect, IDisposable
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

    public int id;
    protected int currentStack;
    protected ConfigBuffDataRecord dataConfig = null!;
    protected IUnit parent = null!;
    protected int currentCooldown;
    protected int currentDelayTimer;
    protected bool isInited;

    public EffectSource Sources { get; protected set; }

    public bool Disposed { get; protected set; }

    /// <summary>Belongs to a special form: reads as one stack and never counts.</summary>
    public bool IsFakeBuff;

    /// <summary>Changed since it was last saved.</summary>
    public bool IsDirty;

    public int CurrentStack => IsFakeBuff ? 1 : currentStack;

    public int CurrentCooldown => currentCooldown;

    public int MaxStack => throw new NotImplementedException();

    public string EffectID => throw new NotImplementedException();

    public int Affectivity => dataConfig.affectivity;

    public bool IsStackable => true;

    public bool IsCleanable => dataConfig.isCleanable;

    public bool IsShowIcon => dataConfig.isShowIcon;

    public virtual string? KeyIcon => dataConfig.overrideIcon;

    public bool IsIconActive => dataConfig.isShowIcon;

    public bool IsCompleted => CurrentStack < 1;

    /// <summary>The unit's manager removes it after a turn hook.</summary>
    public bool IsForcedCompleted => throw new NotImplementedException();

    public DataBuff Data => throw new NotImplementedException();

    public static BuffBehavior GetBuffByType(BuffType type) => throw new NotImplementedException();

    public virtual void Init(ConfigBuffDataRecord dataConfig, int initStack, IUnit parent, EffectSource effectSource) => throw new NotImplementedException();

    public virtual void Init(DataBuff dataBuff, ConfigBuffDataRecord dataConfig, IUnit parent) => throw new NotImplementedException();

    public virtual void AddSource(EffectSource source) => Sources |= source;

    public virtual void RemoveSource(EffectSource source) => Sources &= ~source;

    public void AddStack(int stack, EffectSource effectSource) => throw new NotImplementedException();

    public bool SetStack(int stack) => throw new NotImplementedException();

    /// <summary>True when no stack is left. The buff then goes at once if forced to, otherwise after the next turn hook.</summary>
    public bool RemoveStack(int stack, bool isForceUpdateStack) => throw new NotImplementedException();

    /// <summary>False when the buff was removed.</summary>
    public bool MulStack(float mul) => throw new NotImplementedException();

    public bool Transform(int to) => throw new NotImplementedException();

    public void OnEndTurn() => throw new NotImplementedException();

    public void OnStartTurn() => throw new NotImplementedException();

    public void OnStartTurnTarget() => throw new NotImplementedException();

    /// <summary>Puts the effect into force, again whenever the stacks change.</summary>
    public virtual void RecalculateBuff()
    {
    }

    /// <summary>One step of the buff's life.</summary>
    public virtual void OnUpdate() => throw new NotImplementedException();

    /// <summary>Takes the effect back.</summary>
    public virtual void OnRemoveBuff() => Disposed = true;

    public virtual void ClearBySource() => OnRemoveBuff();

    public void Save() => throw new NotImplementedException();

    public virtual string GetStackText(float stack) => throw new NotImplementedException();

    public IReadOnlyList<EffectStackData>? GetRawData() => null;

    public IEffectLocalizeData? GetIconData() => dataConfig;

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) => Disposed = true;
}
