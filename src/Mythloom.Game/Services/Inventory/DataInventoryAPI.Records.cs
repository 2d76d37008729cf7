using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Task = Mythloom.Game.Quests.Task;

namespace Mythloom.Game.Services;

/// <summary>The inventory of a new player, and the update of an existing one.</summary>
public static partial class DataInventoryAPI
{
    public const int INVENTORY_VERSION = 7;

    /// <summary>The heroes that every player has at the start.</summary>
    public static readonly IReadOnlyList<int> CharacterStaterPack = [17, 18, 19];

    public static PlayerCurrencyData InitNewCurrencyData() =>
        new() { currency = NewRun.EmptyAmounts(CurrencyType.Gold, CurrencyType.Diamonds, CurrencyType.Coin) };

    public static PlayerInventoryData InitNewData(Dictionary<string, ChallengeData> refChallengeData) => new()
    {
        currencyData = InitNewCurrencyData(),
        inventoryVersion = INVENTORY_VERSION,
        heroDatas = CharacterStaterPack.ToDictionary(StringUtility.ToKey, id => GetNewHeroData(id, refChallengeData, 1)),
    };

    /// <summary>Corrects leftovers of older versions, before any service starts.</summary>
    public static void DoubleCheck()
    {
        var inventory = DataAPIController.GetData<PlayerInventoryData>(DataPath.PLAYER_INVENTORY);
        bool isMended = RepairUnknownHeroes(inventory);
        // Nobody can play without a hero, so a player who has none gets the starting ones again.
        bool isOld = inventory.inventoryVersion != INVENTORY_VERSION || inventory.heroDatas.Count == 0, isChanged = isOld || isMended;
        if (isOld)
        {
            inventory.inventoryVersion = INVENTORY_VERSION;
            foreach (int id in CharacterStaterPack.Where(id => !inventory.heroDatas.ContainsKey(StringUtility.ToKey(id)))) AddStarter(inventory, id);
        }
        foreach (var hero in inventory.heroDatas.Values)
        {
            CheckHighestLevelByTier(hero.id, hero.level, (CharacterTier)TierOf(hero.id));
            isChanged |= hero.listUnlockedClasses.RemoveAll(id => id == -1) > 0;
            if (isOld && ConfigCharacter.IsAllowToPlay(hero.id)) SettleClasses(hero);
            isChanged |= SettleSkills(hero);
        }
        if (isChanged) DataAPIController.SetData(inventory, DataPath.PLAYER_INVENTORY);
        if (isOld)
        {
            int complete = inventory.heroDatas.Values.Count(HasAllClasses);
            DataAPIController.SetValueCollection(Task.GetTaskCollectionDataKey(TaskType.CharacterUnlockAllClass, []), complete);
        }
        DataEndlessModeAPI.FillBonusHeroes();
    }

    static void AddStarter(PlayerInventoryData inventory, int id)
    {
        inventory.heroDatas[StringUtility.ToKey(id)] = new()
        {
            id = id,
            level = 1,
            equipedSkin = id,
            currentEquipedClass = [ConfigController.ConfigCharacter.GetRecordByKeySearch(id)!.recommendClass[0], -1, -1],
        };
        HeroQuestController.instance.OnNewHeroAdded(id);
    }

    /// <summary>Gives a hero without class slots its first class, and records all equipped classes as learnt.</summary>
    static void SettleClasses(PlayerHeroData hero)
    {
        if (hero.currentEquipedClass is not { Length: 3 })
        {
            int first = ConfigController.ConfigCharacter.GetRecordByKeySearch(hero.id)?.recommendClass.FirstOrDefault(-1) ?? -1;
            hero.currentEquipedClass = [first, -1, -1];
            hero.highestStage = 0;
        }
        foreach (ref int slot in hero.currentEquipedClass.AsSpan())
        {
            if (slot < 1) continue;
            string root = StringUtility.ToKey(ConfigInitCardDeckRecord.RootOf(slot));
            if (hero.currentClassLevelID.TryGetValue(root, out int reached))
            {
                slot = reached;
                continue;
            }
            hero.currentClassLevelID[root] = slot;
            if (hero.listUnlockedClasses.Contains(slot)) continue;
            AddClassReward(slot);
            hero.listUnlockedClasses.Add(slot);
        }
    }

    /// <summary>A hero without skill slots gets the tree that every hero has.</summary>
    static bool SettleSkills(PlayerHeroData hero)
    {
        if (hero.equippedSkillTreeDatas is { Length: >= 3 }) return false;
        if (hero.equippedSkillTreeDatas is null) hero.spentSkillPoint = SkillTreeData.DEFAULT_SKILL_POINT_FREE;
        hero.equippedSkillTreeDatas ??= SkillTreeData.OfNewHero();
        while (hero.equippedSkillTreeDatas.Length < 3) hero.equippedSkillTreeDatas = [.. hero.equippedSkillTreeDatas, SkillTreeData.Empty()];
        return true;
    }

    /// <summary>
    /// Corrects heroes whose id is in no table, by taking the id from their key. If that is unknown too, the record is kept but not shown. True if anything
    /// changed.
    /// </summary>
    static bool RepairUnknownHeroes(PlayerInventoryData inventory)
    {
        var table = ConfigController.ConfigCharacter;
        bool isChanged = false;
        foreach (var (key, hero) in inventory.heroDatas)
        {
            if (table.HasRecord(hero.id) || !int.TryParse(StringUtility.GetKey(key), out int id) || !table.HasRecord(id)) continue;
            Log.Warning($"There is no hero {hero.id}, who is owned under {key}.");
            (hero.id, isChanged) = (id, true);
        }
        return isChanged;
    }
}
