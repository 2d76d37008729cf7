/*
 * Builds the stored run of a mirage battle from one row of the configuration, and later turns that
 * run into a score. InitNewData gathers the hero, skills, deck and enemy from the Create methods
 * and writes them to the save in one step. CalculateRating reads the run back for the damage dealt
 * and the health left, and gets the other values from its caller, so the run must still be stored
 * at that point. MonsterStat has to be assigned before a run is created.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

// The record of a mirage battle, and its score.
public static partial class DataMirageModeAPI
{
    /// <summary>
    /// Both the number of slots filled from the row and the point where InitNewData cuts off the
    /// hero's own skill, so the two stay in step.
    /// </summary>
    const int ExtraSkillSlots = 3;

    /// <summary>A monster's stat at an enhancement and a level. Set by the room of the battle.</summary>
    [Joint]
    public static Func<CharacterStatData, int, int, float> MonsterStat { get; set; } = null!;

    /// <summary>Creates the run of a battle in which everything comes from the mirage's row, and nothing from the player's own heroes.</summary>
    public static void InitNewData(ConfigMirageModeRecord record)
    {
        // Always fills every class slot: those the row doesn't name get -1.
        int[] classes = [.. Enumerable.Range(0, GameConfig.MAX_CLASS_COUNT).Select(slot => record.playerClassIDs.GetSafe(slot, -1))];
        // The range drops the fourth entry, the hero's own skill, which belongs only in the combat
        // record below.
        var run = NewRun.Of(record.playerCharacterID, record.playerLevelEnhance, classes, CreateSkills(record)[..ExtraSkillSlots]);
        run.adventureState = GameplayState.StageEvent;
        run.stage = 1;
        run.levelEnhance = record.playerLevelEnhance;
        run.attributes.soulStat = CreatePlayerStats(record);
        // Needs the stats assigned just above, since the maximum health is derived from them. The
        // combat record then starts with the same health.
        run.currentHp = DataAdventureAPI.MaxHealth(run.attributes.soulStat);
        (run.playerInventory.godBlessingSkill, run.playerInventory.listDeck) = ([.. record.playerAdditionalIdPassiveIDs], CreateDeck(record));
        // Skills and deck are created a second time here, so the combat record doesn't share its
        // lists with the run.
        run.combatData = new()
        {
            dataCharacterInCombat = new()
            {
                id = record.playerCharacterID, classData = CreateSkills(record), currentHp = run.currentHp, drawSeed = Clock.Ticks,
                listCardInDeck = CreateDeck(record),
            },
            dataEnemyInCombat = CreateDataEnemy(record),
        };
        DataAPIController.SetData(new CurrentMirageData { adventureData = run }, DataPath.MirageMode.CURRENT_MIRAGE_DATA);
    }

    /// <summary>
    /// Uses the row's enhancement and a fixed level of 1. A stat type may occur only once in the
    /// row, because a duplicate key makes ToDictionary throw.
    /// </summary>
    public static Dictionary<string, float> CreatePlayerStats(ConfigMirageModeRecord record) => record.playerStats.ToDictionary(
        stat => StringUtility.ToKey(stat.statType), stat => GameConfig.GetCharacterStat(stat, record.playerLevelEnhance, 1));

    /// <summary>Calculates the score of the battle in the mirage's run record.</summary>
    /// <param name="turnAmount">Completed rounds.</param>
    /// <param name="hpPercentLost">The sum of all health lost, as a share of the maximum.</param>
    public static MirageResult CalculateRating(ConfigMirageModeRecord record, int turnAmount, int numberOfCardsPlayed, float hpPercentLost)
    {
        var factors = CalculatePointFactors(record, turnAmount, numberOfCardsPlayed, hpPercentLost);
        int total = AmountMath.Total(factors.Select(factor => factor.Point));
        return new(record, factors, total, GetRatingType(record, total), ConfigController.ConfigCharacter.GetRecordByKeySearch(record.playerCharacterID));
    }

    public static RatingType GetRatingType(ConfigMirageModeRecord config, int point) => CalculateRatingReward(config, point).ratingType;

    /// <summary>
    /// Takes the first rating whose threshold is reached, so the row has to list the highest first.
    /// With thresholds of 90, 60 and 30, a score of 70 gets the second. A score below all of them
    /// gets an F without rewards.
    /// </summary>
    static MirageModeRatingReward CalculateRatingReward(ConfigMirageModeRecord config, int point) =>
        config.ratings.Find(rating => rating.point <= point) ?? new(0, RatingType.F, []);

    static PointFactor[] CalculatePointFactors(ConfigMirageModeRecord record, int turnAmount, int numberOfCardsPlayed, float hpPercentLost)
    {
        var run = DataAPIController.GetRefData<AdventureData>(DataPath.MirageMode.ADVENTURE_DATA);
        // The position of a value is also its PointFactorType and the index of its weight, so the
        // order must match both. The row needs a weight for each of the five values.
        float[] values =
        [
            GetDamageDealtToEnemy(run), run.currentHp / DataAdventureAPI.MaxHealth(run.attributes.soulStat), turnAmount, numberOfCardsPlayed, hpPercentLost,
        ];
        return [.. values.Select((value, i) => new PointFactor((PointFactorType)i, value, record.pointFactorWeights[i]))];
    }

    /// <summary>
    /// Requires the combat record, which InitNewData creates along with the run.
    /// </summary>
    static float GetDamageDealtToEnemy(AdventureData run) =>
        run.combatData!.dataCharacterInCombat.combatCounters.Sum(CounterType.Combat, UnitCounterType.DamageDealtToEnemy);

    /// <summary>The skills from the mirage's row, then the hero's own, which is only listed in the battle's record.</summary>
    static ClassData[] CreateSkills(ConfigMirageModeRecord record)
    {
        // The hero must exist in the table, as the unlock check below reads its record.
        var hero = ConfigController.ConfigCharacter.GetRecordByKeySearch(record.playerCharacterID)!;
        // Always four entries, so the hero's skill stays at index 3. A row with one skill gives
        // that skill, two unavailable slots and then the hero's own, which is itself unavailable
        // until the enhancement unlocks it.
        return
        [
            .. Enumerable.Range(0, ExtraSkillSlots).Select(slot => new ClassData(record.playerAdditionalSkillIDs.GetSafe(slot, ClassData.NOT_AVAILABLE_ID))),
            new(hero.HasUnlockUniqueSkill(record.playerLevelEnhance) ? hero.uniqueSkillID.x : ClassData.NOT_AVAILABLE_ID),
        ];
    }

    /// <summary>
    /// The x of an entry is the card, and a y of at least 1 is attached to it. For example, (12, 3)
    /// gives card 12 with the list [3], and (12, 0) gives it an empty list.
    /// </summary>
    static List<CardInHandData> CreateDeck(ConfigMirageModeRecord record) => ConfigController.ConfigCardData.GetAndSortByRarity(
        record.playerCardIDs.Select(card =>
            new CardInHandData(new(card.x, 0), CardInHandData.DYNAMIC_COST_DEFAULT, 0, isOriginal: true, null, card.y >= 1 ? [card.y] : [])));

    static DataEnemyInCombat CreateDataEnemy(ConfigMirageModeRecord record)
    {
        // The level passed here is the same 1 that is stored as levelMonster below. The stats are
        // kept in a variable because the starting health is calculated from them.
        var stats = record.monsterStats.ToDictionary(stat => StringUtility.ToKey(stat.statType), stat => MonsterStat(stat, record.enemyLevelEnhance, 1));
        return new()
        {
            monsterCharacterId = ConfigController.ConfigMonsterData.GetRecordByKeySearch(record.monsterCharacterID)!.idCharacter,
            idMonsterData = record.monsterCharacterID, monsterTier = EnemyTier.Monster, currentQueueIndex = -1, levelMonster = 1,
            levelMonsterEnhance = record.enemyLevelEnhance, soulStat = stats, currentHp = DataAdventureAPI.MaxHealth(stats),
        };
    }
}
