using System.Diagnostics;
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Benchmarks;

/// <summary>How long it takes to save and load after months of play: 60 heroes, 600 stacks of cards, all quests, and a run in each mode.</summary>
static class SaveFigures
{
    static readonly TimeSpan WarmUp = TimeSpan.FromSeconds(0.5);

    const string Level = DataPath.UNLOCKED_CHARACTERS + "/K_12/level";

    static double _time;

    public static void Run()
    {
        ConfigController.InitConfig().GetAwaiter().GetResult();
        var folder = Directory.CreateTempSubdirectory("mythloom-");
        Preferences.Open(folder.FullName);
        try
        {
            DataAPIController.OnInit(isInitNew: true);
            Grow();
            DataAPIController.SaveIntoDeviceIfDirty();

            Report.Under("save: plain write", Microseconds(i => DataAPIController.SetData(i, DataPath.DAILY_QUEST_CURRENT_POINT)), 2, "µs");
            Report.Under("save: write through a dictionary", Microseconds(i => DataAPIController.UpdateDataByGenericPath(i, Level)), 5, "µs");
            Report.Under("save: read through a dictionary", Microseconds(_ => DataAPIController.GetDataByGenericPath<int>(Level)), 5, "µs");
            Report.Print("save: open a temporary copy", Milliseconds(() => DataAPIController.SwitchToMainData(false), DataAPIController.SwitchToTempData),
                "ms");
            Report.Under("save: commit all roots", Milliseconds(TouchAll, () => DataAPIController.SwitchToMainData(true)), 8, "ms");
            Report.Under("save: throw all roots away", Milliseconds(TouchAll, () => DataAPIController.SwitchToMainData(false)), 8, "ms");
            Report.Under("save: largest root, on the main thread", Milliseconds(QueueLargest, () => DataAPIController.Step(_time += 1.1)), 3, "ms");
            Report.Under("save: load", Milliseconds(() => { }, () => DataAPIController.OnInit()), 150, "ms");
        }
        finally
        {
            DataAPIController.DeleteData();
            Preferences.Close();
            folder.Delete(recursive: true);
        }
    }

    static void Grow()
    {
        var random = new Random(3);
        int[] Ids(int count, int from = 1) => [.. Enumerable.Range(from, count)];
        List<CardInHandData> Deck(int count) => [.. Ids(count).Select(id => new CardInHandData(new Int2(1000 + id, 0), -1, 0, true, [], [id % 12]))];
        QuestData Quest(int id) => new(id, id, QuestStatus.Active, [new(id, random.Next(100))]);
        AdventureData Run() => new()
        {
            stage = 30, playerInventory = new() { listDeck = Deck(40) }, combatData = new() { dataCharacterInCombat = new() { listCardInDeck = Deck(40) } },
        };

        var tree = DataAPIController.GetRefData<PlayerInventoryData>(DataPath.PLAYER_INVENTORY);
        foreach (int id in Ids(60))
        {
            tree.heroDatas[$"K_{id}"] = new()
            {
                id = id,
                level = 20,
                equipedSkin = id,
                listUnlockedClasses = [.. Ids(12, 1010)],
                currentClassLevelID = Ids(12, 101).ToDictionary(root => $"K_{root}", root => root * 10 + 2),
                equippedSkillTreeDatas = [.. Ids(3).Select(_ => new SkillTreeData { idSkillTree = 101, level = 4, skillPath = Ids(6) })],
            };
            tree.heroShardDatas[$"K_{id}"] = random.Next(500);
        }
        foreach (int id in Ids(600)) tree.cardCollectionData[$"{1000 + id / 3}_{id % 3}"] = random.Next(1, 9);

        DataAPIController.SetData(Ids(200).ToDictionary(id => $"K_task_{id}", _ => random.Next(1000)), DataPath.PLAYER_DATA_COLLECTION);
        DataAPIController.SetData(new DataAchievementQuest { questsData = [.. Ids(99).Select(Quest)] }, DataPath.PLAYER_ACHIEVEMENT);
        DataAPIController.SetData(Ids(60).ToDictionary(id => $"K_{id}",
            id => new HeroQuestData { listQuest = Ids(8).ToDictionary(quest => $"H_Q_{quest}", Quest) }), DataPath.HERO_QUEST_DATA);
        DataAPIController.SetData(new CurrentCampaignData { adventureData = Run(), questData = Ids(5).ToDictionary(id => $"K_C_Q_{id}", Quest) },
            DataPath.CURRENT_CAMPAIGN_DATA);
        DataAPIController.SetData(new EndlessModeData { adventureData = Run() }, DataPath.ENDLESS_MODE_DATA);
        DataAPIController.SetData(new DungeonModeData { runs = [.. Ids(3).Select(_ => new DungeonModeRun { attempt = new() { adventureData = Run() } })] },
            DataPath.DungeonMode.DATA);
    }

    static void TouchAll()
    {
        DataAPIController.SwitchToTempData();
        foreach (var root in typeof(PlayerData).GetFields().Where(root => !root.IsStatic)) DataAPIController.SetRefData(root.Name);
    }

    static void QueueLargest()
    {
        DataAPIController.SaveIntoDeviceIfDirty();
        DataAPIController.SetRefData(DataPath.PLAYER_INFO);
    }

    static double Microseconds(Action<int> action)
    {
        const int times = 20_000;
        return Milliseconds(() => { }, () =>
        {
            for (int i = 0; i < times; i++) action(i);
        }) / times * 1000;
    }

    /// <summary>The median of the last runs, when the code is fully optimised, as after some minutes of play.</summary>
    static double Milliseconds(Action prepare, Action action)
    {
        const int counted = 31;
        var times = new List<double>();
        for (long start = Stopwatch.GetTimestamp(); times.Count < counted || Stopwatch.GetElapsedTime(start) < WarmUp;)
        {
            prepare();
            long before = Stopwatch.GetTimestamp();
            action();
            times.Add(Stopwatch.GetElapsedTime(before).TotalMilliseconds);
        }
        return times.TakeLast(counted).Order().ElementAt(counted / 2);
    }
}
