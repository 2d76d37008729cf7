using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// Counts the souls of one colour and runs their powers at each multiple of a milestone. A change of colour resets the count, except from or to pure souls.
/// Effects can convert colours into others, or into variants with their own milestones.
/// </summary>
public abstract class ComboManager(UnitIngame parent)
{
    /// <summary>Types from this number on are variants. Divided by it, they give the colour.</summary>
    const int FirstVariant = 100;

    protected readonly UnitIngame parent = parent;

    /// <summary>Two groups of converters. The first group is applied before the second.</summary>
    readonly List<IConverter<ComboType>>[] comboConverter = [[], []];
    readonly List<IBonus> comboBonus = [];

    readonly List<IConverter<ComboTriggerMileStone, ComboType>> comboExtender = [];

    /// <summary>Milestones that effects add to those of the current colour.</summary>
    readonly List<ComboTriggerMileStone> lsSoulPowerTriggerExtender = [];

    /// <summary>Those of the table, until an effect changes a milestone.</summary>
    Dictionary<ComboType, ComboTriggerData> comboData = [];
    bool _isDataOwn;

    /// <summary>The type whose milestones apply.</summary>
    ComboType _marked = ComboType.None;

    /// <summary>The number of souls up to which the first milestone has already been triggered.</summary>
    protected int lastTrigged;
    protected int combo;

    /// <summary>The type of the current souls after all conversions.</summary>
    ComboType _variant = ComboType.None;

    /// <summary>Always a colour, never a variant.</summary>
    public ComboType CurrentSoulType { get; protected set; } = ComboType.None;

    /// <summary>
    /// True while effects are being restored. The souls were already converted and have triggered their milestones with these effects, so both stay as they
    /// are.
    /// </summary>
    public bool IsRestoring { get; set; }

    /// <summary>The current milestones; null without souls.</summary>
    ComboTriggerData? lsSoulPowerTrigger => MarksOf(_marked);

    /// <summary>The first milestone; 0 if there is none.</summary>
    protected int MainMilestone => lsSoulPowerTrigger?.MileStone(0) ?? 0;

    protected virtual ISoulContainer Gauge => ISoulContainer.Unseen;

    public (ComboType, int) GetCurrentCombo() => (CurrentSoulType, combo);

    /// <summary>The milestones of a type in this battle; null for a type without any.</summary>
    public ComboTriggerData? MarksOf(ComboType soulType) => comboData.GetValueOrDefault(soulType);

    /// <summary>Applies all converters to a soul type.</summary>
    public ComboType GetComboType(ComboType soulType)
    {
        foreach (var tier in comboConverter)
            foreach (var converter in tier) soulType = converter.Converter(soulType);
        return soulType;
    }

    /// <summary>Adds all bonuses of effects to a gain of souls.</summary>
    public int GetComboAdd(int value)
    {
        foreach (var bonus in comboBonus) value += bonus.GetBonus();
        return value;
    }

    public virtual void OnAddCombo(ComboType soulType, int value)
    {
        if (soulType == ComboType.None)
        {
            CurrentSoulType = ComboType.None;
            Gauge.SetSoulType(ComboType.None, ComboType.None);
            return;
        }
        var old = CurrentSoulType;
        SetSoulType(GetComboType(soulType));
        if (old == ComboType.PureCombo && CurrentSoulType != ComboType.PureCombo)
        {
            // Pure souls that are kept have already triggered their milestones.
            int mark = MainMilestone;
            lastTrigged = mark == 0 ? 0 : mark * (combo / mark);
        }
        int before = combo;
        combo += GetComboAdd(value);
        // After souls were spent, the same milestones can be triggered again.
        if (combo < lastTrigged) lastTrigged = MainMilestone == 0 ? 0 : MainMilestone * (combo / MainMilestone);
        OnGained();
        CheckTriggerComboPower(before, combo);
        Gauge.SetValue(combo);
    }

    public void AddMilestoneMod(ComboType soulType, StatModifier mod) => MoveMarks(soulType, data => data.AddChangeMod(mod));

    public void RemoveMilestoneMod(ComboType soulType, string key) => MoveMarks(soulType, data => data.RemoveChangeMod(key));

    public virtual void RegisterComboConverter(int index, IConverter<ComboType> converter)
    {
        if (!comboConverter[index].Contains(converter)) comboConverter[index].Add(converter);
    }

    public virtual void UnregisterComboConverter(int index, IConverter<ComboType> converter) => comboConverter[index].Remove(converter);

    public void RegisterComboBonus(IBonus bonus)
    {
        if (!comboBonus.Contains(bonus)) comboBonus.Add(bonus);
    }

    public void UnRegisterComboBonus(IBonus bonus) => comboBonus.Remove(bonus);

    public void RegisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter)
    {
        if (!comboExtender.Contains(converter)) comboExtender.Add(converter);
        RefreshTriggerExtender();
    }

    public void UnregisterComboTriggerExtender(IConverter<ComboTriggerMileStone, ComboType> converter)
    {
        if (comboExtender.Remove(converter)) RefreshTriggerExtender();
    }

    protected void Start(int combo, ComboType comboType, int lastTrigger)
    {
        foreach (var tier in comboConverter) tier.Clear();
        comboBonus.Clear();
        comboExtender.Clear();
        lsSoulPowerTriggerExtender.Clear();
        comboData = ComboTriggerData.Base;
        _isDataOwn = false;
        this.combo = combo;
        CurrentSoulType = comboType;
        lastTrigged = lastTrigger;
        _variant = _marked = comboType;
    }

    /// <summary>Changes the type of the current souls.</summary>
    protected void SetSoulType(ComboType converted)
    {
        var old = CurrentSoulType;
        var colour = ConvertComboToSource(converted);
        // A converter can also return 100, which stands for no colour and changes nothing.
        if (colour != (ComboType)FirstVariant) CurrentSoulType = colour;
        InitNewSoulPower(old, isResetCombo: CurrentSoulType != old);
        if (CurrentSoulType != old || converted != _variant) Gauge.SetSoulType(CurrentSoulType, _variant = converted);
        Gauge.SetMilestone(MainMilestone);
    }

    protected static ComboType ConvertComboToSource(ComboType type) => type > (ComboType)FirstVariant ? (ComboType)((int)type / FirstVariant) : type;

    /// <summary>Called after a change of the number of souls, before any power is triggered.</summary>
    protected virtual void OnGained() { }

    /// <summary>Called when a milestone is triggered.</summary>
    protected virtual void OnMilestone(int souls, int times) { }

    /// <summary>Applies the milestones of the current colour. Souls are lost with their colour, except from or to pure souls.</summary>
    void InitNewSoulPower(ComboType oldSoulType, bool isResetCombo)
    {
        _marked = GetComboType(CurrentSoulType);
        RefreshTriggerExtender();
        if (isResetCombo && oldSoulType != ComboType.PureCombo && CurrentSoulType != ComboType.PureCombo) combo = lastTrigged = 0;
    }

    /// <summary>Triggers each milestone once for every multiple that was passed.</summary>
    void CheckTriggerComboPower(int before, int currentCombo)
    {
        if (lsSoulPowerTrigger is not { } marks) return;
        int first = marks.MileStone(0);
        // The first milestone remembers up to where it was triggered. The others are not multiples of it, so they start from the number of souls before the
        // gain.
        int passed = Math.Max(before, lastTrigged);
        List<(List<ExecuterTargetData> Steps, int Times)> fired = [];
        for (int i = 0; i < marks.milestones.Count; i++) AddIfPassed(marks.milestones[i], marks.MileStone(i), i == 0 ? lastTrigged : passed);
        foreach (var extra in lsSoulPowerTriggerExtender) AddIfPassed(extra, extra.soulRequire, passed);
        if (fired.Count == 0) return;
        // Set before the effects run, because they can add souls and would otherwise trigger the same milestone again.
        if (first != 0) lastTrigged = currentCombo - (currentCombo - lastTrigged) % first;
        foreach (var (steps, times) in fired) OnExecute(steps, times);
        Gauge.OnTriggerSoul();

        void AddIfPassed(ComboTriggerMileStone milestone, int mark, int from)
        {
            int times = mark <= 0 ? 0 : currentCombo / mark - from / mark;
            if (times < 1) return;
            fired.Add((milestone.executerData, times));
            OnMilestone(mark, times);
        }
    }

    /// <summary>Updates the milestones that effects add.</summary>
    void RefreshTriggerExtender()
    {
        lsSoulPowerTriggerExtender.Clear();
        var type = GetComboType(CurrentSoulType);
        foreach (var extender in comboExtender)
            if (extender.Converter(type) is { } milestone) lsSoulPowerTriggerExtender.Add(milestone);
    }

    /// <summary>
    /// The condition of the first step decides for all. If it is met, only the steps that require it run. Otherwise the steps that require its opposite run
    /// once, and the others run the remaining times.
    /// </summary>
    void OnExecute(List<ExecuterTargetData> executerData, int repeatTime)
    {
        int condition = executerData.Count == 0 ? 0 : executerData[0].idCondition;
        bool isMet = new EffectConditions(parent).Holds(Math.Abs(condition));
        foreach (var step in executerData)
        {
            int times = condition == 0 ? repeatTime
                : isMet ? step.idCondition > 0 ? repeatTime : 0
                : step.idCondition < 0 ? 1 : repeatTime - 1;
            if (times > 0) parent.OnExecuted(null, step, default, Gauge.Position, step.executeTime * times, 1);
        }
    }

    /// <param name="soulType">None for all types.</param>
    /// <param name="move">The change to the milestones of a type.</param>
    void MoveMarks(ComboType soulType, Action<ComboTriggerData> move)
    {
        int before = MainMilestone;
        if (!_isDataOwn) comboData = ComboTriggerData.GetBaseClone();
        _isDataOwn = true;
        if (soulType == ComboType.None)
            foreach (var data in comboData.Values) move(data);
        else if (comboData.TryGetValue(soulType, out var data)) move(data);
        if (CurrentSoulType == ComboType.None || soulType != ComboType.None && soulType != CurrentSoulType) return;
        int after = MainMilestone;
        if (!IsRestoring) lastTrigged = before == 0 ? 0 : lastTrigged / before * after;
        Gauge.SetMilestone(after);
        Gauge.SetValue(combo);
    }
}
