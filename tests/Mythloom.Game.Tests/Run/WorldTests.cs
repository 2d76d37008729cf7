using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Run;

public class WorldTests
{
    const string Relic = "frostseal", Soul = "soul";

    [Fact]
    public void Relics_and_things_to_use_last_from_one_evening_to_the_next()
    {
        using Journey run = new();
        Assert.Equal(1, WorldInformation.AddWorldItem(Relic, 1)!.stack);
        Assert.Null(WorldInformation.AddWorldItem(Relic, 1));
        Assert.Null(WorldInformation.AddWorldItem("no such relic", 1));
        Assert.Equal(3, WorldInformation.ChangeConsumableItem(UsableConsumableItemType.HealingSalve, 5, false));
        Assert.Equal(1, WorldInformation.ChangeConsumableItem(UsableConsumableItemType.HealingSalve, -2, false));
        Assert.Equal(2, WorldInformation.ChangeConsumableItem(UsableConsumableItemType.HealingSalve, 2, true));
        WorldInformation.SetNPCData(NPC.Blacksmith, new BlacksmithInformation(Item.Currency(CurrencyType.Coin, 7)));
        WorldInformation.SaveIfDirty();

        run.Load();
        Assert.Equal([Relic], run.World.GetAllWorldItemKey());
        Assert.Equal((1, 2), (WorldInformation.GetStackUsableItem(UsableConsumableItemType.HealingSalve, false),
            WorldInformation.GetStackUsableItem(UsableConsumableItemType.HealingSalve, true)));
        Assert.Equal(7, WorldInformation.GetNPCData<BlacksmithInformation>(NPC.Blacksmith).BlacksmithCost.amount);
        Assert.Equal(0, WorldInformation.ChangeConsumableItem(UsableConsumableItemType.HealingSalve, -1, false));
        Assert.False(WorldInformation.IsEnoughConsumableItem(UsableConsumableItemType.HealingSalve, 1, false));
    }

    [Fact]
    public void A_salve_is_refused_at_a_Health_that_is_shown_as_full()
    {
        using Journey run = new();
        DataAPIController.SetData(97.9f, DataPath.CHARACTER_SOUL_STAT, StatType.MaxHP);
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.HealingSalve, 2, false);
        foreach (float health in (float[])[97.4f, 96.9f])
        {
            DataAPIController.SetData(health, DataPath.CURRENT_HP_DATA_CHARACTER);
            WorldInformation.TryActiveItem(UsableConsumableItemType.HealingSalve, false);
        }
        Assert.Equal(1, WorldInformation.GetStackUsableItem(UsableConsumableItemType.HealingSalve, false));
    }

    [Fact]
    public void A_quest_of_the_run_counts_what_is_found_and_fails_when_its_time_is_over()
    {
        using Journey run = new();
        ConfigController.ConfigWorldItem =
            SmallTables.Of<ConfigWorldItem, WorldItemDataSO>(new WorldItemDataSO { key = Soul, worldItemType = WorldItemType.QuestItem, ID = 5 });
        WorldInformation.AddWorldItem(Soul, 1);
        WorldInformation.AddQuest(Quest("souls", timer: 0,
            WorldInformation.GetTask(new(0, 3, WorldTaskType.CollectWorldItem, TaskStatus.Active, [5], InvokeType.Add, ValueConditionType.Min))));
        WorldInformation.AddQuest(Quest("hunt", timer: 2,
            new(0, 2, WorldTaskType.DefeatEnemyID, TaskStatus.Active, [601], InvokeType.Add, ValueConditionType.Min)));
        QuestnAchievementController.instance.Add(TaskType.DefectEnemyID, 1, true, 601);
        run.World.EnterNewStage();
        WorldInformation.SaveIfDirty();

        run.Load();
        Assert.Equal([1f, 1f], run.World.worldQuestManager.Quests.Select(quest => quest.Tasks[0].Progress));
        WorldInformation.AddWorldItem(Soul, 2);
        run.World.EnterNewStage();
        Assert.Equal([("souls", QuestStatus.Completed), ("hunt", QuestStatus.Cancelled)],
            WorldInformation.GetFinishedWorldQuest().Select(quest => (quest.Data.relatedActionName, quest.QuestStatus)));
        Assert.Null(WorldInformation.GetQuest("hunt"));

        static WorldQuestData Quest(string name, int timer, WorldTaskData task) =>
            new() { relatedActionName = name, questStatus = QuestStatus.Active, timer = timer, taskDatas = [task] };
    }

    [Fact]
    public void What_waits_for_the_end_of_a_stage_happens_in_order_and_curses_come_again()
    {
        using Journey run = new();
        Append(WorldActionType.InsertCardToDeck, [1, 1001], "gift");
        Append(WorldActionType.AddCardByCondition, [9, 6002, 2, (int)WorldConditionType.StageMod10], "curse");
        Append(WorldActionType.AddConsumableItem, [2, 1], "");
        int ends = 0;
        WorldInformation.ActivePendingAction(() => ends++);
        WorldInformation.ActivePendingAction(() => ends++);
        Assert.Equal(["gift", "curse", "HealingSalve 1", "curse"], run.Seen);
        Assert.Equal((2, 5), (ends, Journey.Deck.Count));

        run.World.ActiveWorldActionStack.RemoveCurse(9);
        Assert.False(run.World.ActiveWorldActionStack.Any());

        static void Append(WorldActionType type, float[] numbers, string dialogue) =>
            WorldInformation.AppendPendingAction(ActiveWorldActionStack.GetAction(type, numbers, dialogue));
    }

    [Fact]
    public void Gifts_at_the_start_of_a_run_are_given_once()
    {
        using Journey run = new();
        ConfigController.ConfigCharacterPassive = SmallTables.Of<ConfigCharacterPassive, ConfigCharacterPassiveRecord>(
            new() { id = 1, type = [WorldEffectType.ActiveWorldAcion], param = [new([5, 2, 1])] },
            new() { id = 2, type = [WorldEffectType.ActiveWorldAcion], param = [new([5, 4, 1])] });
        DataAPIController.SetData(new List<int> { 1, 2 }, DataPath.GOD_BLESSING_SKILL);
        RunStart.Begin();
        WorldInformation.ActivePendingAction();
        Assert.Equal(["HealingSalve 1", "FortuneToken 1"], run.Seen);

        run.Load();
        RunStart.Begin();
        WorldInformation.ActivePendingAction();
        Assert.Equal(2, run.Seen.Count);
    }
}
