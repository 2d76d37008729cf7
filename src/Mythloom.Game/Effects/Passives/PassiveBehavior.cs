using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Effects;

/// <summary>An effect that acts by itself whenever its condition is met. This base class does nothing when it acts.</summary>
public partial class PassiveBehavior : IEffect, IDisposable
{
    public const int BURN_ID = 1501;
    public const int TIME_SKIPPER_ID = 100001;
    public const int POISON_PASSIVE_ID = 1;
    public const string POISON_PASSIVE_KEY = "kPassive_1";

    /// <summary>The colour of the stacks of harmful passives.</summary>
    const string HarmColor = "<#ef5050>";

    public int id;

    /// <summary>True when it has changed since it was last saved.</summary>
    public bool IsDirty;

    /// <summary>How many more times the condition must be met before it acts.</summary>
    protected int currentCooldown;

    /// <summary>One entry per group of stacks from the same side; one per stack if the passive isn't stackable.</summary>
    protected List<EffectStackData> currentStack = [];

    protected ConfigPassiveDataRecord dataConfig = null!;
    protected PassiveConditionEventChannel passiveConditionEventChannel = null!;
    protected IUnit parent = null!;

    /// <summary>Turns until the next stacks are removed.</summary>
    protected int currentDelayTimer;

    /// <summary>Stacks applied by the owner's side, and by the opponent.</summary>
    protected int selfStack, targetStack;

    /// <summary>Identifies the passive on its unit.</summary>
    protected uint guid;

    bool _disposed;

    /// <summary>The condition's count when the passive was last saved. Previews are built from the save, so every change must be saved.</summary>
    float _savedCount;

    public EffectSource Sources { get; protected set; }

    public PassiveCondition PassiveCondition { get; protected set; } = null!;

    public int CurrentStack { get; protected set; }

    public int CurrentCooldown => IsTriggeredByTurns ? currentCooldown : 0;

    public virtual (int Done, int Needed)? Progress =>
        dataConfig.cooldown > 1 && !IsTriggeredByTurns ? (dataConfig.cooldown - currentCooldown, dataConfig.cooldown)
        : PassiveCondition.Progress is { } count && !IsIdle ? count : null;

    public int MaxStack => dataConfig.maxStack + parent.passiveManager.GetMaxStackBuff(EffectID);

    public string EffectID { get; private set; } = "";

    public int Affectivity => dataConfig.affectivity;

    public bool IsStackable => dataConfig.isStackable;

    public bool IsCleanable => dataConfig.isCleanable;

    public bool IsShowIcon => dataConfig.isShowIcon;

    public string? KeyIcon => dataConfig.overrideIcon;

    public virtual bool IsIconActive => dataConfig.isShowIcon;

    [UnusedByGame]
    public bool IsCompleted => CurrentStack < 1;

    /// <summary>The unit's manager checks this after each turn event. A passive without a limited life stays until its last source is gone.</summary>
    public bool IsForcedCompleted => dataConfig.lifeTimeType == StatModLifeTimeType.None ? Sources == 0 : CurrentStack < 1;

    public virtual DataPassive Data => DataWith(PassiveCondition.CurrentConditionValue);

    bool IsTriggeredByTurns => dataConfig.passiveCondition is PassiveConditionType.StartTurn or PassiveConditionType.StartItsTurn
        or PassiveConditionType.StartEnemyTurn or PassiveConditionType.EndTurn or PassiveConditionType.EndItsTurn or PassiveConditionType.EndRound;

    /// <summary>Whether acting would change nothing now: the buffs that it gives have all their stacks already, and those that it removes have none.</summary>
    bool IsIdle => dataConfig.activeEffectData.Count > 0 && dataConfig.activeEffectData.TrueForAll(ChangesNothing);

    bool IsAllAtOnce => dataConfig.autoUpdateStackPerTurnMode == EffectAutoUpdateLifetimeMode.All;

    public void Init(uint guid, IUnit source, ConfigPassiveDataRecord dataConfig, int initStack, PassiveConditionEventChannel channel, IUnit parent,
        EffectSource effectSource)
    {
        Bind(guid, dataConfig, channel, parent);
        currentCooldown = dataConfig.initCooldown + dataConfig.cooldown;
        currentDelayTimer = dataConfig.initTimer;
        RegisteringPassive();
        AddStack(initStack, source.self == parent.self, effectSource);
        OnInit(0);
    }

    public void Init(uint guid, DataPassive dataPassive, ConfigPassiveDataRecord dataConfig, PassiveConditionEventChannel channel, IUnit parent)
    {
        Bind(guid, dataConfig, channel, parent);
        Sources = dataPassive.effectSource;
        currentCooldown = dataPassive.currentCooldown;
        currentStack = [.. dataPassive.currentStack];
        RecalculateStack();
        currentDelayTimer = dataPassive.currentDelayTimer;
        OnChangeStack();
        RegisteringPassive(dataPassive.currentConditionValue);
        _savedCount = dataPassive.currentConditionValue;
        OnInit(dataPassive.currentConditionValue);
    }

    public void RegisteringPassive() => RegisteringPassive(null);

    public virtual void UnregisteringPassive() => PassiveCondition.UnregisterEvent();

    public virtual void AddSource(EffectSource source) => Sources |= source;

    public virtual void RemoveSource(EffectSource source) => Sources &= ~source;

    public void Save()
    {
        if (!IsDirty && _savedCount == PassiveCondition.CurrentConditionValue) return;
        (IsDirty, _savedCount) = (false, PassiveCondition.CurrentConditionValue);
        parent.SetDataPassive(Data, EffectID);
    }

    public virtual string GetStackText(float stack)
    {
        if (MaxStack is 0 or 1) return "";
        return (Affectivity < 0 ? HarmColor : "") + BigNumberVisualizer.Convert(stack);
    }

    public IReadOnlyList<EffectStackData>? GetRawData() => currentStack;

    public IEffectLocalizeData? GetIconData() => dataConfig;

    public override string ToString() => $"{EffectID}: {dataConfig.passiveType} {CurrentStack}";

    public virtual void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        UnregisteringPassive();
    }

    protected virtual PassiveCondition GetCondition() => PassiveCondition.Create(dataConfig.passiveCondition, parent);

    /// <summary>Called once the passive is set up, whether new or loaded.</summary>
    /// <param name="saved">The saved condition value from <see cref="Data"/>; 0 for a new passive.</param>
    protected virtual void OnInit(float saved) { }

    protected virtual void OnChangeStack() { }

    /// <param name="conditionValue">The condition's count, or another value that the passive saves in its place.</param>
    protected DataPassive DataWith(float conditionValue) => new(id, currentCooldown, [.. currentStack], Sources, currentDelayTimer, conditionValue);

    protected void LogStack() => parent.AddLog(UnitChange.SetEffectStack(parent, this, CurrentStack));

    /// <summary>Unregisters the passive and removes it from its unit.</summary>
    protected void RemoveItself()
    {
        UnregisteringPassive();
        parent.RemovePassive(EffectID);
    }

    void Bind(uint guid, ConfigPassiveDataRecord dataConfig, PassiveConditionEventChannel channel, IUnit parent)
    {
        this.guid = guid;
        this.parent = parent;
        passiveConditionEventChannel = channel;
        SetConfig(dataConfig);
    }

    void SetConfig(ConfigPassiveDataRecord dataConfig)
    {
        this.dataConfig = dataConfig;
        id = dataConfig.id;
        EffectID = StringUtility.ToPassiveKey(id);
    }

    bool ChangesNothing(PassiveActiveEffectData effect)
    {
        bool isRemoving = effect.type == PassiveActiveEffect.ActiveExecter && (ExecuterType)effect.idEffect == ExecuterType.RemoveBuff;
        if (!isRemoving && effect.type != PassiveActiveEffect.ActiveBuff) return false;
        string key = StringUtility.ToBuffKey(isRemoving ? (int)effect.parameters.parameters[0] : effect.idEffect);
        var effects = parent.GetUnitTarget(effect.target).passiveManager;
        return isRemoving ? !effects.GetCurrent().buffs.ContainsKey(key) : effects.IsFull(key);
    }

    void RegisteringPassive(float? conditionValue)
    {
        PassiveCondition = GetCondition();
        PassiveCondition.Init(guid, dataConfig, passiveConditionEventChannel, OnTrigger);
        if (conditionValue is { } value) PassiveCondition.Restore(value);
    }
}
