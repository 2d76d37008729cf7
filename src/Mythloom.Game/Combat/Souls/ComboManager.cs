using Mythloom.Game.Config;
using Mythloom.Game.Effects;

namespace Mythloom.Game.Combat;

/// <summary>
/// Souls of one colour at a time, and the powers that they set free: at each multiple of a mark its steps run. Another colour begins anew,
/// except from and to pure souls. Effects turn colours into others, or into variants with marks of their own.
/// </summary>
public abstract class ComboManager(UnitIngame parent)
{
    /// <summary>From here on a type is a variant of the colour that its hundreds name.</summary>
    const int FirstVariant = 100;

    protected readonly UnitIngame parent = parent;

    /// <summary>Two tiers, of which the first converts before the second.</summary>
    readonly List<IConverter<ComboType>>[] comboConverter = [[], []];
    readonly List<IBonus> comboBonus = [];

    /// <summary>Marks that effects add to those of the present colour.</summary>
    protected readonly List<ComboTriggerMileStone> lsSoulPowerTriggerExtender = [];

    Dictionary<ComboType, ComboTriggerData> comboData = [];

    /// <summary>The marks in force; none without souls.</summary>
    ComboTriggerData? lsSoulPowerTrigger;

    /// <summary>Up to here the main mark has had its effect.</summary>
    protected int lastTrigged;
    protected int combo;

    /// <summary>What effects last made of the colour.</summary>
    ComboType _variant = ComboType.None;

    /// <summary>A colour, never a variant.</summary>
    public ComboType CurrentSoulType { get; protected set; } = ComboType.None;

    /// <summary>0 when there is no mark.</summary>
    protected int MainMilestone => lsSoulPowerTrigger?.MileStone(0) ?? 0;

    protected virtual ISoulContainer Gauge => ISoulContainer.Unseen;

    public (ComboType, int) GetCurrentCombo() => (CurrentSoulType, combo);

    /// <summary>What effects make of a type.</summary>
    public ComboType GetComboType(ComboType soulType)
    {
        foreach (var tier in comboConverter)
            foreach (var converter in tier) soulType = converter.Converter(soulType);
        return soulType;
    }

    /// <summary>A gain with everything that effects add to it.</summary>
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
            // Pure souls that are taken along have had their effect already.
            int mark = MainMilestone;
            lastTrigged = mark == 0 ? 0 : mark * (combo / mark);
        }
        int before = combo;
        combo += GetComboAdd(value);
        // Souls that were spent can reach the same marks again.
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

    protected void Start(int combo, ComboType comboType, int lastTrigger)
    {
        foreach (var tier in comboConverter) tier.Clear();
        comboBonus.Clear();
        lsSoulPowerTriggerExtender.Clear();
        comboData = ComboTriggerData.GetBaseClone();
        this.combo = combo;
        CurrentSoulType = comboType;
        lastTrigged = comboType == ComboType.None ? 0 : lastTrigger;
        _variant = comboType;
        lsSoulPowerTrigger = comboData.GetValueOrDefault(comboType);
    }

    /// <summary>Souls are now of this type.</summary>
    protected void SetSoulType(ComboType converted)
    {
        var old = CurrentSoulType;
        var colour = ColourOf(converted);
        // A converter may also answer the bare hundred, which names no colour and changes nothing.
        if (colour != (ComboType)FirstVariant) CurrentSoulType = colour;
        lsSoulPowerTrigger = comboData.GetValueOrDefault(GetComboType(CurrentSoulType));
        RefreshTriggerExtender();
        if (CurrentSoulType != old && old != ComboType.PureCombo && CurrentSoulType != ComboType.PureCombo) combo = lastTrigged = 0;
        if (CurrentSoulType != old || converted != _variant) Gauge.SetSoulType(CurrentSoulType, _variant = converted);
        Gauge.SetMilestone(MainMilestone);
    }

    protected static ComboType ColourOf(ComboType type) => type > (ComboType)FirstVariant ? (ComboType)((int)type / FirstVariant) : type;

    /// <summary>Asks the effects again which marks they add.</summary>
    protected virtual void RefreshTriggerExtender()
    {
    }

    /// <summary>Souls have come, or gone, and no power has been set free yet.</summary>
    protected virtual void OnGained()
    {
    }

    /// <summary>Each mark fires once for every multiple of it that has been passed.</summary>
    void CheckTriggerComboPower(int before, int currentCombo)
    {
        if (lsSoulPowerTrigger is not { } marks) return;
        int first = marks.MileStone(0);
        // The main mark decides by what it has done. The others are no multiples of it, so they look at the souls from before the gain.
        int passed = Math.Max(before, lastTrigged);
        List<(List<ExecuterTargetData> Steps, int Times)> fired = [];
        for (int i = 0; i < marks.milestones.Count; i++) Pass(marks.milestones[i], marks.MileStone(i), i == 0 ? lastTrigged : passed);
        foreach (var extra in lsSoulPowerTriggerExtender) Pass(extra, extra.soulRequire, passed);
        if (fired.Count == 0) return;
        // A power may itself bring souls, which must not set it free again.
        if (first != 0) lastTrigged = currentCombo - (currentCombo - lastTrigged) % first;
        foreach (var (steps, times) in fired) OnExecute(steps, times);
        Gauge.OnTriggerSoul();

        void Pass(ComboTriggerMileStone milestone, int mark, int from)
        {
            int times = mark <= 0 ? 0 : currentCombo / mark - from / mark;
            if (times > 0) fired.Add((milestone.executerData, times));
        }
    }

    /// <summary>
    /// The first step's condition speaks for all: if it holds, the steps that ask for it run; otherwise those that ask for its opposite run
    /// once, and the others for the remaining times.
    /// </summary>
    void OnExecute(List<ExecuterTargetData> executerData, int repeatTime)
    {
        int condition = executerData.Count == 0 ? 0 : executerData[0].idCondition;
        bool isMet = condition == 0 || ConfigController.ConfigConditionExecuter.GetRecordByKeySearch(Math.Abs(condition)) is not { } record
            || CheckCondition.CheckConditionExecuter(TargetType.Self, null, record, isEdge: false, isForetell: false, diceRolled: -1);
        foreach (var step in executerData)
        {
            int times = condition == 0 ? repeatTime
                : isMet ? step.idCondition > 0 ? repeatTime : 0
                : step.idCondition < 0 ? 1 : repeatTime - 1;
            if (times > 0) parent.OnExecuted(null, step, default, Gauge.Position, step.executeTime * times, 1);
        }
    }

    /// <param name="soulType">None for every type.</param>
    /// <param name="move">What happens to its marks.</param>
    void MoveMarks(ComboType soulType, Action<ComboTriggerData> move)
    {
        int before = MainMilestone;
        if (soulType == ComboType.None)
            foreach (var data in comboData.Values) move(data);
        else if (comboData.TryGetValue(soulType, out var data)) move(data);
        if (CurrentSoulType == ComboType.None || soulType != ComboType.None && soulType != CurrentSoulType) return;
        int after = MainMilestone;
        lastTrigged = before == 0 ? 0 : lastTrigged / before * after;
        Gauge.SetMilestone(after);
        Gauge.SetValue(combo);
    }
}
