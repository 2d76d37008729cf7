using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>Something that a unit does by itself whenever its moment comes. This base class waits, but does nothing.</summary>
public class PassiveBehavior : IEffect, IDisposable
{
    public const int BURN_ID = 1501;
    public const int TIME_SKIPPER_ID = 100001;
    public const int POISON_PASSIVE_ID = 1;
    public const string POISON_PASSIVE_KEY = "kPassive_1";

    public int id;
    protected int currentCooldown;
    protected List<EffectStackData> currentStack = [];
    protected ConfigPassiveDataRecord dataConfig = null!;
    protected PassiveConditionEventChannel passiveConditionEventChannel = null!;
    protected IUnit parent = null!;
    protected int currentDelayTimer;
    protected int selfStack;
    protected int targetStack;
    protected uint guid;

    public EffectSource Sources { get; protected set; }

    public PassiveCondition PassiveCondition { get; protected set; } = null!;

    /// <summary>Changed since it was last saved.</summary>
    public bool IsDirty;

    public int CurrentStack { get; protected set; }

    public int CurrentCooldown => currentCooldown;

    public int MaxStack => throw new NotImplementedException();

    public string EffectID => throw new NotImplementedException();

    public int Affectivity => dataConfig.affectivity;

    public bool IsStackable => dataConfig.isStackable;

    public bool IsCleanable => dataConfig.isCleanable;

    public bool IsShowIcon => dataConfig.isShowIcon;

    public string? KeyIcon => dataConfig.overrideIcon;

    public virtual bool IsIconActive => dataConfig.isShowIcon;

    public bool IsCompleted => CurrentStack < 1;

    /// <summary>The unit's manager removes it after a turn hook.</summary>
    public bool IsForcedCompleted => throw new NotImplementedException();

    public virtual DataPassive Data => throw new NotImplementedException();

    /// <summary>Nothing for a number without a passive.</summary>
    public static PassiveBehavior? GetPassiveByType(PassiveType type) => throw new NotImplementedException();

    public virtual void Init(uint guid, IUnit source, ConfigPassiveDataRecord dataConfig, int initStack, PassiveConditionEventChannel channel, IUnit parent,
        EffectSource effectSource) => throw new NotImplementedException();

    public virtual void Init(uint guid, DataPassive dataPassive, ConfigPassiveDataRecord dataConfig, PassiveConditionEventChannel channel, IUnit parent) =>
        throw new NotImplementedException();

    protected virtual PassiveCondition GetCondition() => throw new NotImplementedException();

    protected virtual void OnChangeStack()
    {
    }

    /// <summary>The moment it waits for has come.</summary>
    public void OnTrigger(ExecuteStepData stepData, object? data) => throw new NotImplementedException();

    /// <summary>What it does then.</summary>
    public virtual void GetPassiveCallbackData(ExecuteStepData stepData, object? data)
    {
    }

    public virtual void OnEndTurn() => throw new NotImplementedException();

    public virtual void OnStartTurn() => throw new NotImplementedException();

    public virtual void OnStartTurnTarget() => throw new NotImplementedException();

    public void AddStack(int stack, bool isSelf, EffectSource effectSource) => throw new NotImplementedException();

    /// <summary>Takes over the entries of another passive.</summary>
    public void AddStack(IReadOnlyList<EffectStackData> stacks, EffectSource effectSource) => throw new NotImplementedException();

    /// <summary>True when no stack is left. The passive then goes at once if forced to, otherwise after the next turn hook.</summary>
    public virtual bool RemoveStack(int stack, bool isForceUnregister) => throw new NotImplementedException();

    public bool SetStack(int stack) => throw new NotImplementedException();

    /// <summary>False when no stack is left.</summary>
    public bool MulStack(float mul) => throw new NotImplementedException();

    public bool Transform(int to) => throw new NotImplementedException();

    public void RegisteringPassive() => throw new NotImplementedException();

    public virtual void UnregisteringPassive() => throw new NotImplementedException();

    public int GetAvailableStacks(int min) => throw new NotImplementedException();

    public int GetAvailableStacksToTrigger(int min) => throw new NotImplementedException();

    public void Save() => throw new NotImplementedException();

    public virtual void AddSource(EffectSource source) => Sources |= source;

    public virtual void RemoveSource(EffectSource source) => Sources &= ~source;

    public virtual string GetStackText(float stack) => throw new NotImplementedException();

    public IReadOnlyList<EffectStackData>? GetRawData() => currentStack;

    public IEffectLocalizeData? GetIconData() => dataConfig;

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) => throw new NotImplementedException();
}
