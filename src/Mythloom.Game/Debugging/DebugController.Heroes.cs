using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Game.Debugging;

/// <summary>Commands for heroes and their progress. They write records directly, without updating the counters of the inventory.</summary>
public sealed partial class DebugController
{
    const int StagesOfALoop = DataEndlessModeAPI.STAGE_EACH_DIFF, LastStage = 540;

    static Dictionary<string, ChallengeData> Challenges => DataAPIController.GetRefData<Dictionary<string, ChallengeData>>(DataPath.CHALLENGE_DATAS);

    /// <summary>Copies, in their saved order.</summary>
    internal static List<PlayerHeroData> OwnedHeroCopies =>
        [.. DataAPIController.GetData<Dictionary<string, PlayerHeroData>>(DataPath.UNLOCKED_CHARACTERS).Values];

    static IEnumerable<ConfigCharacterRecord> HeroRows => ConfigController.ConfigCharacter.Records.Where(row => ConfigCharacter.IsNotNPC(row.id));

    /// <summary>Creates a hero with all three recommended classes, and unlocks the challenges of these classes.</summary>
    public static PlayerHeroData GetNewHeroData(int id, int level)
    {
        PlayerHeroData hero = new()
        {
            id = id, level = level, equipedSkin = id, spentSkillPoint = 1,
            equippedSkillTreeDatas = [SkillTreeData.DefaultSkill(), SkillTreeData.Empty(), SkillTreeData.Empty()],
        };
        // The merchant gets no class, because he would become playable with one. Classes missing in the tables are skipped.
        var classes = HeroRow(id).recommendClass.Where(root => ConfigCharacter.IsAllowToPlay(id) && ConfigController.ConfigInitCardDeck.HasRecord(root));
        foreach (var (slot, root) in classes.Take(hero.currentEquipedClass.Length).Index())
        {
            hero.currentEquipedClass[slot] = root;
            hero.listUnlockedClasses.Add(root);
            hero.currentClassLevelID[StringUtility.ToKey(root)] = root;
        }
        var opened = Challenges.Values.Where(challenge => challenge.state == ChallengeModeState.Locked
            && ConfigController.ConfigChallangeMode.GetRecordByKeySearch(challenge.challengeID) is { } row
            && hero.listUnlockedClasses.Contains(row.unlockClass)).ToList();
        opened.ForEach(challenge => challenge.state = ChallengeModeState.Unlocked);
        if (opened.Count > 0) DataAPIController.SetRefData(DataPath.CHALLENGE_DATAS);
        return hero;
    }

    [Command("character.level")]
    public static void EnhanceCharacter(int id, int level)
    {
        var tier = HeroRow(id).tier;
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(level);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(level, DataInventoryAPI.MaxLevelOf(id));
        var owned = OwnedHeroes.Find(id)?.Clone();
        owned?.level = level;
        OwnedHeroes.Store(owned ?? GetNewHeroData(id, level));
        if (owned is null) HeroQuestController.instance.OnNewHeroAdded(id);
        DataInventoryAPI.CheckHighestLevelByTier(id, level, tier);
        QuestnAchievementController.instance.Add(TaskType.CharacterLevelAmount, 1, true, level - 1);
        ViewController.RefreshHeroCollection();
    }

    [Command("add-character")]
    public static void AddCharacter(int id)
    {
        OwnedHeroes.Store(GetNewHeroData(id, 2));
        HeroQuestController.instance.OnNewHeroAdded(id);
        ViewController.RefreshHeroCollection();
    }

    [Command("enhance-all-character")]
    public static void EnhanceAllCharacter()
    {
        const int level = 21;
        foreach (var row in HeroRows)
        {
            OwnedHeroes.Store(GetNewHeroData(row.id, level));
            DataInventoryAPI.CheckHighestLevelByTier(row.id, level, row.tier);
        }
        ViewController.RefreshHeroCollection();
    }

    [Command("enhance-max-all")]
    public static void EnhanceMaxAll()
    {
        foreach (var row in HeroRows) OwnedHeroes.Store(GetNewHeroData(row.id, DataInventoryAPI.MaxLevelOf(row.id)));
        ViewController.RefreshHeroCollection();
    }

    [Command("Skin-info")]
    public static void SkinInfo(int characterId)
    {
        if (OwnedHeroes.Find(characterId) is { } hero) Log.Information($"{hero.id} {hero.equipedSkin}");
    }

    [Command("challenge.unlock-all")]
    public static void UnlockAllChallenge()
    {
        foreach (var challenge in Challenges.Values)
        {
            if (challenge.state == ChallengeModeState.Locked) challenge.state = ChallengeModeState.Unlocked;
            foreach (var level in challenge.challengeLevelDatas.Where(level => level.state == ChallengeLevelState.Locked))
                level.state = ChallengeLevelState.Unlocked;
        }
        DataAPIController.SetRefData(DataPath.CHALLENGE_DATAS);
    }

    [Command("character.high-score")]
    public static void ChangeCharacterHI(int id, int stage)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(stage);
        var hero = OwnedHeroes.Find(id)?.Clone() ?? throw new ArgumentException($"The hero {id} is not owned.");
        int extraSlots = Math.Min((stage - 3 * StagesOfALoop) / StagesOfALoop, 4);
        if (extraSlots >= 1 && IsHighScore(stage)) DataAPIController.SetData(extraSlots + 2, DataPath.AUTO_MODE_CURRENT_AVAILABLE_SLOT);
        SetHighestStage(hero, stage);
    }

    [Command("character.set-random-high-score")]
    public static void ChangeCharacterHI()
    {
        foreach (var hero in OwnedHeroCopies.TakeWhile(hero => ConfigCharacter.IsAllowToPlay(hero.id)))
            SetHighestStage(hero, Chance.Range(StagesOfALoop, LastStage + 1));
    }

    [Command("unlock.dungeon")]
    public static void UnlockDungeon() => ChangeCharacterHI();

    [Command("unlock-endless")]
    public static void UnlockEndless() => DataCampaignModeAPI.OnFinishMap(ConfigController.ConfigMechanicUnlockRequirement.campaignMapToUnlockEndless, -1);

    [Command("unlock-mirage")]
    public static void UnlockMirage() => UnlockMap(ConfigController.ConfigMechanicUnlockRequirement.campaignMapToUnlockMirage.ToString());

    /// <summary>Unlocks a map; the previous one counts as finished, but by no hero.</summary>
    [Command("unlock-map")]
    public static void UnlockMap(string mapID)
    {
        if (!int.TryParse(mapID, out int map) || !DataAPIController.TryGetData(DataPath.CAMPAIGN_MAP_DATA, map, out CampaignMapData _))
            throw new ArgumentException($"There is no map {mapID}.");
        DataCampaignModeAPI.OnUnlockMap(mapID);
        if (map > 1) DataCampaignModeAPI.OnFinishMap(map - 1, -1);
    }

    static bool IsHighScore(int stage) => stage > DataAPIController.GetData<int>(DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);

    static void SetHighestStage(PlayerHeroData hero, int stage)
    {
        hero.highestStage = stage;
        OwnedHeroes.Store(hero);
        if (IsHighScore(stage))
        {
            DataAPIController.SetData(stage, DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);
            FeatureUnlockAPI.OnUpdateEndlessHighestScore(stage);
        }
        int difficulty = Math.Min(DataEndlessModeAPI.GetDiffIDByStageID(stage), ConfigController.ConfigEndlessDifficultyLevel.Records.Count);
        if (difficulty >= 1) DataEndlessModeAPI.OnCompletedEndlessDiff(hero.id, difficulty);
        AutoModeDataAPI.OnUpdateHeroHighestStage(hero.id, stage);
    }

    static ConfigCharacterRecord HeroRow(int id) =>
        ConfigController.ConfigCharacter.GetRecordByKeySearch(id) is { isNPC: false } row ? row : throw new ArgumentException($"There is no hero {id}.");
}
