using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using MapNode = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Screens.Information;

/// <summary>The character and the values that its sheet shows. The keys of the dictionaries are made by <see cref="StringUtility.ToKey{T}"/>.</summary>
public class PlayerInfomationPopupParam : IPopupParam
{
    /// <summary>Id of the character; 0 leaves the sheet unchanged.</summary>
    public int id;

    /// <summary>The row of a monster; 0 for anybody else.</summary>
    public int idMonster;

    /// <summary>For an enemy, the bonuses of the player's run are not shown.</summary>
    public TargetType owner;

    public int level;

    /// <summary>-1 unlocks all passives.</summary>
    public int levelEnhance;

    public int levelEnhanceStat;

    /// <summary>Below 1 if the character has no forms.</summary>
    public int curForm = -1;

    public Dictionary<string, float> stats = [], baseStats = [];

    // One value per element.
    public List<float> resistanceStat = [], resistanceCapStat = [];

    /// <summary>Whether this enemy has the first turn of its battles.</summary>
    public bool actsFirst;

    public List<int> lsAddedPassive = [], additionalPassive = [];
    public ClassData[] additionalSkill = [];

    /// <summary>For an enemy, hides the skill of its character, which it never uses.</summary>
    public bool isShowInCombat;

    /// <summary>Null uses the classes of the save.</summary>
    public int[]? currentAdventClass;

    public PopupIndex Popup => PopupIndex.PlayerInfomationPopup;

    /// <summary>A hero or enemy with the base values of the table, for rewards, offers and quests.</summary>
    public static PlayerInfomationPopupParam? OfCharacter(int idCharacter)
    {
        if (!ConfigController.ConfigCharacter.TryGetRecordByKeySearch(idCharacter, out var record)) return null;
        var stats = record.statData.ToDictionary(static stat => StringUtility.ToKey(stat.statType), static stat => stat.statBase);
        return OfRecord(record, 1, -1, 1, stats, stats);
    }

    /// <summary>A monster as strong as the player would meet it in the current mode.</summary>
    public static PlayerInfomationPopupParam OfMonster(int idMonster, EnemyTier tier, int level, int levelEnhance) =>
        OfMonster(idMonster, row => BattleHost.Mode.GetMonsterStats(row, tier), level, levelEnhance);

    /// <summary>A monster as strong as the player will meet it in a region of the island.</summary>
    public static PlayerInfomationPopupParam OfMonster(int idMonster, EnemyTier tier, MapNode region)
    {
        var mode = (EndlessGameplayMode)BattleHost.Mode;
        return OfMonster(idMonster, row => mode.GetMonsterStats(row, tier, region.IdNode), level: 1, mode.GetMonsterEnhanceLevel(region));
    }

    /// <summary>The enemy of a mirage, with the stats that its table row lists.</summary>
    public static PlayerInfomationPopupParam OfMirageEnemy(ConfigMirageModeRecord mirage)
    {
        var monster = ConfigController.ConfigMonsterData.GetRecordByKeySearch(mirage.monsterCharacterID)!;
        var stats = mirage.monsterStats.ToDictionary(static stat => StringUtility.ToKey(stat.statType), static stat => stat.statBase);
        var param = OfRecord(ConfigController.ConfigCharacter.GetRecordByKeySearch(monster.idCharacter)!, 1, -1, 1, stats, stats);
        (param.lsAddedPassive, param.isShowInCombat) = (monster.passives, true);
        return param;
    }

    /// <summary>The current hero of the run; in a battle, his stats include all active effects.</summary>
    public static PlayerInfomationPopupParam OfRunHero(int idCharacter)
    {
        var unit = CombatController.Fought?.playerUnit;
        int enhance = unit?.levelEnhance ?? BattleHost.Mode.GetPlayerLevelEnhance();
        var stats = unit?.GetStats() ?? DataAPIController.GetData<Dictionary<string, float>>(DataPath.CHARACTER_SOUL_STAT);
        var param = OfRecord(ConfigController.ConfigCharacter.GetRecordByKeySearch(idCharacter)!,
            BaseGameplayMode.instance!.GetPlayerLevel(), enhance, enhance, stats, DataAdventureAPI.CharacterBaseStat);
        param.owner = TargetType.Self;
        param.isShowInCombat = true;
        param.curForm = DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT);
        param.additionalPassive = DataAPIController.GetData<List<int>>(DataPath.GOD_BLESSING_SKILL);
        param.additionalSkill = DataAPIController.GetData<ClassData[]>(DataPath.CLASS_DATA_CHARACTER);
        if (unit is not null) (param.resistanceStat, param.resistanceCapStat) = unit.inputDamageManager.GetCurrentResistanceStat();
        return param;
    }

    /// <summary>The hero of a saved run.</summary>
    public static PlayerInfomationPopupParam PlayerCharacterFromAdventureData(AdventureData adventure)
    {
        var record = ConfigController.ConfigCharacter.GetRecordByKeySearch(adventure.characterInfo.id)!;
        int enhance = adventure.levelEnhance;
        var stats = adventure.attributes.soulStat;
        var param = OfRecord(record, -1, enhance, enhance, stats, stats);
        (param.owner, param.currentAdventClass) = (TargetType.Self, adventure.currentAdventClass);
        (param.additionalPassive, param.additionalSkill) = (adventure.playerInventory.godBlessingSkill, adventure.characterInfo.classData!);
        return param;
    }

    /// <summary>The enemy of the current battle.</summary>
    public static PlayerInfomationPopupParam OfEnemy(EnemyUnit unit)
    {
        var saved = DataAPIController.GetData<DataEnemyInCombat>(DataPath.DATA_ENEMY_IN_COMBAT);
        var param = OfRecord(ConfigController.ConfigCharacter.GetRecordByKeySearch(unit.ID)!,
            saved.levelMonster, saved.levelMonsterEnhance, unit.LevelEnhance, unit.GetStats(), unit.baseStat);
        (param.resistanceStat, param.resistanceCapStat) = unit.inputDamageManager.GetCurrentResistanceStat();
        if (ConfigController.ConfigMonsterData.TryGetRecordByKeySearch(saved.idMonsterData, out var monster))
            (param.idMonster, param.lsAddedPassive, param.actsFirst) = (monster.id, monster.passives, monster.ActsFirst);
        param.isShowInCombat = true;
        return param;
    }

    static PlayerInfomationPopupParam OfMonster(
        int idMonster, Func<ConfigMonsterStatDataRecord, ConfigMonsterStatDataRecord> adapt, int level, int levelEnhance)
    {
        var monster = ConfigController.ConfigMonsterData.GetRecordByKeySearch(idMonster)!;
        var statData = adapt(ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(monster.idStatData)!).statData;
        var param = OfRecord(ConfigController.ConfigCharacter.GetRecordByKeySearch(monster.idCharacter)!, level, monster.levelEnhance, levelEnhance,
            MonsterGenerator.GetStats(statData, level, levelEnhance), MonsterGenerator.GetStats(statData, 1, levelEnhance));
        (param.idMonster, param.lsAddedPassive, param.actsFirst, param.isShowInCombat) = (monster.id, monster.passives, monster.ActsFirst, true);
        return param;
    }

    static PlayerInfomationPopupParam OfRecord(
        ConfigCharacterRecord record, int level, int levelEnhance, int levelEnhanceStat, Dictionary<string, float> stats, Dictionary<string, float> baseStats)
    {
        return new()
        {
            id = record.id, owner = TargetType.Enemy, level = level, levelEnhance = levelEnhance, levelEnhanceStat = levelEnhanceStat,
            stats = stats, baseStats = baseStats,
            resistanceStat = InputDamageManager.GetResianceValue(record.lsResistanceData, Value(StatType.PhysicalResistance),
                Value(StatType.MagicalResistance)),
            resistanceCapStat = InputDamageManager.DEFAULT_RESISTANCE_CAP_STAT,
        };

        float Value(StatType type) => baseStats.GetValueOrDefault(StringUtility.ToKey(type));
    }
}
