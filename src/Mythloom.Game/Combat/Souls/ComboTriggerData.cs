using Mythloom.Game.Config;

namespace Mythloom.Game.Combat;

/// <summary>The milestones of one soul type. Effects change the first one, and the others change in proportion.</summary>
public sealed class ComboTriggerData(List<ComboTriggerMileStone> milestones)
{
    static Dictionary<ComboType, ComboTriggerData>? _base;
    static ConfigComboPowerTrigger? _baseSource;

    public readonly List<ComboTriggerMileStone> milestones = milestones;
    readonly CharacterStat milestoneChanges = new();

    /// <summary>The unchanged milestones from the table. Battles use a copy from <see cref="GetBaseClone"/>.</summary>
    public static Dictionary<ComboType, ComboTriggerData> Base
    {
        get
        {
            if (_base is null || _baseSource != ConfigController.ConfigComboPowerTrigger)
            {
                _baseSource = ConfigController.ConfigComboPowerTrigger;
                _base = BaseTriggerData();
            }
            return _base;
        }
    }

    public static Dictionary<ComboType, ComboTriggerData> GetBaseClone()
    {
        Dictionary<ComboType, ComboTriggerData> clone = [];
        foreach (var (type, data) in Base) clone[type] = new(data.milestones);
        return clone;
    }

    public void AddChangeMod(StatModifier mod) => milestoneChanges.AddModifier(mod);

    public void RemoveChangeMod(string key) => milestoneChanges.RemoveModifiersFromKey(key);

    /// <summary>0 if there is no such milestone.</summary>
    public int MileStone(int index)
    {
        if (index >= milestones.Count) return 0;
        int change = (int)MathF.Ceiling(milestoneChanges.Value), first = milestones[0].GetMileStone(change);
        return index == 0 ? first : milestones[index].GetMileStone(change, first);
    }

    static Dictionary<ComboType, ComboTriggerData> BaseTriggerData() => new()
    {
        [ComboType.GreenCombo] = Marks((1, 0), (2, 0)),
        [ComboType.RedCombo] = Marks((11, 0)),
        [ComboType.DefenseMasteryComboLv1] = Marks((1001, 0)),
        [ComboType.DefenseMasteryComboLv2] = Marks((1001, -1)),
        [ComboType.DefenseMasteryComboLv3] = Marks((1001, -2)),
        [ComboType.BlueCombo] = Marks((21, 0), (22, 0)),
        [ComboType.IceComboLv1] = Marks((2001, 0), (2002, 0)),
        [ComboType.IceComboLv2] = Marks((2001, -1), (2002, -5)),
        [ComboType.IceComboLv3] = Marks((2001, -2), (2002, -10)),
        [ComboType.YellowCombo] = Marks((31, 0)),
        [ComboType.OracleComboLv1] = Marks((4001, 0)),
        [ComboType.OracleComboLv2] = Marks((4001, -1)),
        [ComboType.OracleComboLv3] = Marks((4001, -2)),
        [ComboType.PureCombo] = Marks((41, 0), (42, 0)),
    };

    static ComboTriggerData Marks(params (int Id, int Change)[] records)
    {
        List<ComboTriggerMileStone> milestones = [];
        foreach (var (id, change) in records)
        {
            if (ConfigController.ConfigComboPowerTrigger.GetRecordByKeySearch(id) is { } record) milestones.Add(new(record, change));
            else Log.Error($"The mark {id} of souls is missing");
        }
        return new(milestones);
    }
}
