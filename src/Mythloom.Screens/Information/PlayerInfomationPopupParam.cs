using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Screens.Information;

/// <summary>Whose sheet is shown, and with which values. The maps are read by <see cref="StringUtility.ToKey{T}"/> of a stat.</summary>
public class PlayerInfomationPopupParam : PopupParam
{
    /// <summary>0 leaves the sheet as it was.</summary>
    public int id;

    /// <summary>An enemy is shown without what the player's run adds.</summary>
    public TargetType owner;

    public int level;

    /// <summary>-1 opens all passives.</summary>
    public int levelEnhance;

    public int levelEnhanceStat;

    /// <summary>Below 1 for none.</summary>
    public int curForm = -1;

    public Dictionary<string, float> stats = [], baseStats = [];

    // By element.
    public List<float> resistanceStat = [], resistanceCapStat = [];

    public List<int> lsAddedPassive = [], additionalPassive = [];
    public ClassData[] additionalSkill = [];
    public bool isShowInCombat;

    /// <summary>Null for those of the save.</summary>
    public int[]? currentAdventClass;

    /// <summary>A hero or enemy as the table has it, for rewards, offers and quests.</summary>
    public static PlayerInfomationPopupParam? OfCharacter(int idCharacter)
    {
        if (!ConfigController.ConfigCharacter.TryGetRecordByKeySearch(idCharacter, out var record)) return null;
        var stats = record.statData.ToDictionary(static stat => StringUtility.ToKey(stat.statType), static stat => stat.statBase);
        return new()
        {
            id = idCharacter, owner = TargetType.Enemy, level = 1, levelEnhance = -1, levelEnhanceStat = 1, stats = stats, baseStats = stats,
            resistanceStat = InputDamageManager.GetResianceValue(record.lsResistanceData, Value(StatType.PhysicalResistance), Value(StatType.MagicalResistance)),
            resistanceCapStat = InputDamageManager.DEFAULT_RESISTANCE_CAP_STAT,
        };

        float Value(StatType type) => stats.GetValueOrDefault(StringUtility.ToKey(type));
    }
}
