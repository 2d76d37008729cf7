using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>Turns the levels of challenges into saved battles.</summary>
public static class DataChallengeModeAPI
{
    const int SkillSlots = 4, ChosenSkills = 3;

    /// <summary>The battle of a level before its first turn. The hero begins, and draws exactly the level's queue.</summary>
    public static CombatData CreateCombatData(ConfigChallangeLevelRecord record) =>
        new() { dataCharacterInCombat = CreatePlayer(record), dataEnemyInCombat = CreateMonster(record) };

    static DataCharacterInCombat CreatePlayer(ConfigChallangeLevelRecord record) => new()
    {
        id = record.idPlayerCharacter,
        classData = [.. Enumerable.Range(0, SkillSlots).Select(slot =>
            slot < Math.Min(ChosenSkills, record.additionalSkills.Count) ? new(record.additionalSkills[slot]) : ClassData.NotAvailable)],
        soulCollected = new() { currentSoulType = (ComboType)(-1) },
        soulStat = Stats(record.playerStatData),
        drawSeed = Clock.Ticks,
        shield = record.playerInitShield,
        currentHp = record.playerCurrentHP,
        lsDeckInHand = Cards(record.initHand),
        listCardDrawQueue = Cards(record.drawQueue),
        listCardInDeck = Cards(record.drawQueue),
    };

    static DataEnemyInCombat CreateMonster(ConfigChallangeLevelRecord record)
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

    static Dictionary<string, float> Stats(List<CharacterStatData> rows) =>
        rows.ToDictionary(row => StringUtility.ToKey(row.statType), row => GameConfig.GetCharacterStat(row, 1, 1));

    /// <param name="cards">Each a card and its gem, or 0.</param>
    static List<CardInHandData> Cards(List<Int2> cards) =>
        cards.ConvertAll(card => new CardInHandData(new Int2(card.x, 0)) { gems = card.y > 0 ? [card.y] : [] });
}
