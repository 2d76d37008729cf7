using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Creates saved battles for the levels of challenges.</summary>
public static class DataChallengeModeAPI
{
    /// <summary>Used instead of a challenge's id for all challenges together.</summary>
    public const int AnyChallenge = -1;

    const int SkillSlots = 4, ChosenSkills = 3, ClassSlots = 3, EarthEssence = 4, LevelsPerChallengeId = 100;

    /// <summary>Copies of the saved progress, in its order.</summary>
    public static IEnumerable<ChallengeData> Challenges =>
        (DataAPIController.GetData<Dictionary<string, ChallengeData>?>(DataPath.CHALLENGE_DATAS) ?? []).Values;

    public static ChallengeData? GetChallenge(int id) => DataAPIController.GetData<ChallengeData?>(DataPath.CHALLENGE_DATAS, id);

    public static int ChallengeOfLevel(int levelID) => levelID / LevelsPerChallengeId;

    /// <summary>Of all challenges, including locked ones.</summary>
    public static (int Finished, int All) CountLevels()
    {
        var levels = Challenges.SelectMany(challenge => challenge.challengeLevelDatas).ToList();
        return (levels.Count(level => level.state == ChallengeLevelState.Finished), levels.Count);
    }

    /// <summary>The highest number of finished levels in one unlocked challenge.</summary>
    public static int GetMaxChallengeLevelClear() => Challenges.Where(challenge => challenge.state == ChallengeModeState.Unlocked)
        .Select(challenge => challenge.challengeLevelDatas.Count(level => level.state == ChallengeLevelState.Finished)).DefaultIfEmpty().Max();

    /// <summary>In how many challenges the level is finished: 0 or 1, or more for <see cref="AnyChallenge"/>.</summary>
    /// <param name="levelIndex">Counted from 1.</param>
    public static int GetChallengeLevelClearTime(int challengeID, int levelIndex) => Challenges.Count(challenge =>
        (challengeID == AnyChallenge || challenge.challengeID == challengeID)
        && challenge.challengeLevelDatas.ElementAtOrDefault(levelIndex - 1)?.state == ChallengeLevelState.Finished);

    /// <summary>Stores a new run record for the level, replacing any earlier one.</summary>
    public static void OnCreateNewChallengeData(ConfigChallangeLevelRecord record) => DataAPIController.SetData(new AdventureData
    {
        stage = 1,
        adventureState = GameplayState.StageEvent,
        characterInfo = new() { id = record.idPlayerCharacter, classData = Skills(record) },
        currentAdventClass = [.. Enumerable.Range(0, ClassSlots).Select(slot => record.playerClass.GetSafe(slot, -1))],
        damageResistance = DataAdventureAPI.GetResistanceData(record.idPlayerCharacter),
        attributes = new() { soulStat = Stats(record.playerStatData), initMana = record.maxMana, initEarthEssence = EarthEssence, initDraw = record.initDraw },
        currentHp = record.playerCurrentHP,
        playerInventory = new(),
        combatData = CreateCombatData(record),
    }, DataPath.CHALLENGE_ADVENTURE_DATA);

    /// <summary>A level's battle before its first turn. The hero begins, and draws exactly the level's queue.</summary>
    public static CombatData CreateCombatData(ConfigChallangeLevelRecord record) =>
        new() { dataCharacterInCombat = CreatePlayer(record), dataEnemyInCombat = CreateMonster(record) };

    public static DataCharacterInCombat CreatePlayer(ConfigChallangeLevelRecord record) => new()
    {
        id = record.idPlayerCharacter,
        classData = Skills(record),
        soulCollected = new() { currentSoulType = (ComboType)(-1) },
        soulStat = Stats(record.playerStatData),
        drawSeed = Clock.Ticks,
        shield = record.playerInitShield,
        currentHp = record.playerCurrentHP,
        lsDeckInHand = Cards(record.initHand),
        listCardDrawQueue = Cards(record.drawQueue),
        listCardInDeck = Cards(record.drawQueue),
    };

    public static DataEnemyInCombat CreateMonster(ConfigChallangeLevelRecord record)
    {
        var stats = Stats(record.monsterStatData);
        return new()
        {
            monsterCharacterId = ConfigController.ConfigMonsterData.GetRecordByKeySearch(record.idMonsterCharacter)!.idCharacter,
            idMonsterData = record.idMonsterCharacter,
            monsterTier = EnemyTier.Monster,
            levelMonster = 1,
            levelMonsterEnhance = record.enemyLevelEnhance,
            soulStat = stats,
            shield = record.enemyInitShield,
            currentHp = Math.Min(record.enemyCurrentHP, DataAdventureAPI.MaxHealth(stats)),
        };
    }

    static ClassData[] Skills(ConfigChallangeLevelRecord record) => [.. Enumerable.Range(0, SkillSlots).Select(slot =>
        slot < Math.Min(ChosenSkills, record.additionalSkills.Count) ? new(record.additionalSkills[slot]) : ClassData.NotAvailable)];

    static Dictionary<string, float> Stats(List<CharacterStatData> rows) =>
        rows.ToDictionary(row => StringUtility.ToKey(row.statType), row => GameConfig.GetCharacterStat(row, 1, 1));

    /// <param name="cards">Each a card and its gem, or 0.</param>
    static List<CardInHandData> Cards(List<Int2> cards) =>
        cards.ConvertAll(card => new CardInHandData(new Int2(card.x, 0)) { gems = card.y > 0 ? [card.y] : [] });
}
