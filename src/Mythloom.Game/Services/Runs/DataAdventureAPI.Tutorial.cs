using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.Services;

/// <summary>A new player's first battle, whose contents are fixed.</summary>
public static partial class DataAdventureAPI
{
    const int TutorialMonster = 1, TutorialMonsterHealth = 200;

    /// <summary>The first two hands, and an attack for the card that the tutorial discards because it only defends.</summary>
    static readonly int[] TutorialDraws = [2001, 2026, 2014, 2003, 2024, 2025, 2001, 2006, 2006];

    public static void OnInitTutorialData()
    {
        int mainClass = OwnedHeroes.Copy(TUTORIAL_CHARACTER).MainClass;
        ClassData[] skills = [Rested(SkillTreeData.DEFAULT_SKILL_ID), ClassData.NotAvailable, ClassData.NotAvailable];
        var run = NewRun.Of(TUTORIAL_CHARACTER, 1, [mainClass, -1, -1], skills);
        run.stage = 1;
        run.adventureState = GameplayState.StageEvent;
        // Of 10 Guard, every card gives whole Block. A new player can add it up and see what it is worth.
        run.attributes.soulStat[StringUtility.ToKey(StatType.AmplifyBlock)] = 10;
        run.attributes.soulStat[StringUtility.ToKey(StatType.MagicalPower)] = 1;

        var deck = ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(mainClass)!.baseCard.ConvertAll(id => new CardInHandData(id));
        ConfigController.ConfigCardData.SortByRarity(deck);
        run.playerInventory.listDeck = deck;
        run.combatData = new()
        {
            dataCharacterInCombat = new()
            {
                id = TUTORIAL_CHARACTER,
                drawSeed = Clock.Ticks,
                turnCD = 1,
                currentHp = run.currentHp,
                classData = [.. skills.Select(skill => skill.Clone())],
                listCardInDeck = deck.ConvertAll(card => card.Clone()),
                listCardDrawQueue = [.. TutorialDraws.Select(card => new CardInHandData(new Int2(card, 0)) { isOriginal = true })],
            },
            dataEnemyInCombat = TutorialEnemy(),
        };
        DataAPIController.SetData(run, DataPath.DATA_ADVENTURE_TUTORIALS);
    }

    static DataEnemyInCombat TutorialEnemy()
    {
        var monster = ConfigController.ConfigMonsterData.GetRecordByKeySearch(TutorialMonster)!;
        var stats = GetSoulStats(ConfigController.ConfigMonsterStatData.GetRecordByKeySearch(monster.idStatData)!.statData, 1, 1);
        stats[StringUtility.ToKey(StatType.MaxHP)] = TutorialMonsterHealth;
        return new()
        {
            monsterCharacterId = monster.idCharacter,
            idMonsterData = TutorialMonster,
            levelMonster = 1,
            levelMonsterEnhance = 1,
            monsterTier = EnemyTier.Monster,
            soulStat = stats,
            currentHp = TutorialMonsterHealth,
        };
    }
}
