/*
 * Pins down how a slash-separated path finds, changes and announces values in the save, through
 * the static DataAPIController and DataTrigger. The constructor puts two heroes and 30 gold into a
 * fresh SavedGame, and the numbers in the assertions build on these. A read falls back to a
 * default where nothing is found, whereas a write to a wrong path throws and a write through a
 * null object is just logged. The last tests check the path constants themselves against a
 * completely filled save, and the paths that depend on the game mode after SetupModePath has
 * chosen a root.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Tests.Save;

public sealed class PathTests : IDisposable
{
    const string Heroes = DataPath.UNLOCKED_CHARACTERS;

    readonly SavedGame _game = new();

    public PathTests()
    {
        // GetRefData hands out the dictionary of the save itself, so the heroes added here are in
        // the save without a SetData. With GetData they would go into a copy and be lost.
        var heroes = DataAPIController.GetRefData<Dictionary<string, PlayerHeroData>>(Heroes);
        heroes["K_12"] = new() { id = 12, level = 7, currentEquipedClass = [101, -1, -1], listUnlockedClasses = [101, 1012] };
        heroes["K_17"] = new() { id = 17, level = 2 };
        // The value comes first, then the path, then the key of the entry.
        DataAPIController.SetData(30, DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_kind_of_value_is_found_by_its_path()
    {
        Assert.Equal(DataAPIController.CURRENT_DATA_VERSION, DataAPIController.GetData<int>("dataVersion"));
        Assert.Equal(30, DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold));
        // An enum or number key is stored with the prefix "K_", so Gold becomes "K_Gold". The
        // raw-key call takes the stored key as it is.
        Assert.Equal(30, DataAPIController.GetDataByRawKey<int, string>(DataPath.DIC_CURRENCY_DATA, "K_Gold"));
        Assert.Equal(7, DataAPIController.GetData<PlayerHeroData>(Heroes, 12).level);
        // A generic path may go on through a dictionary entry or a list index, here to the level
        // of hero 12.
        Assert.Equal(7, DataAPIController.GetDataByGenericPath<int>(Heroes + "/K_12/level"));
        Assert.Equal(101, DataAPIController.GetDataByGenericPath<int>(Heroes + "/K_12/currentEquipedClass/0"));
        Assert.Equal(1012, DataAPIController.GetDataByGenericPath<int>(Heroes + "/K_12/listUnlockedClasses/1"));
        Assert.False(DataAPIController.GetDataArray<bool>("beginnerBannerReward", 2));
        Assert.True(DataAPIController.TryGetData(Heroes, 17, out PlayerHeroData hero));
        Assert.Equal(17, hero.id);
    }

    [Fact]
    public void What_does_not_exist_reads_as_nothing()
    {
        Assert.Null(DataAPIController.GetData<PlayerHeroData?>(Heroes, 99));
        // The third argument is returned when the entry is missing, in place of null.
        Assert.Equal(3, DataAPIController.GetData(Heroes, 99, new PlayerHeroData { id = 3 }).id);
        // The level is 7, but GetData does not walk through a dictionary entry inside the path and
        // gives the default. Such a path needs GetDataByGenericPath, as above.
        Assert.Equal(0, DataAPIController.GetData<int>(Heroes + "/K_12/level"));
        Assert.Equal(0, DataAPIController.GetData<int>("nothing//here"));
        // The array has three elements, so 3 is just past the end. An index out of range gives the
        // default and does not throw.
        Assert.False(DataAPIController.GetDataArray<bool>("beginnerBannerReward", 3));
        Assert.False(DataAPIController.GetDataArray<bool>("beginnerBannerReward", -1));
        Assert.False(DataAPIController.TryGetData(Heroes, 99, out PlayerHeroData? _));
        Assert.False(DataAPIController.TryGetDataByGenericPath(Heroes + "/K_99/level", out int _));
        // A missing key at the very end of a path to counters still succeeds, with 0. In the line
        // before, K_99 is missing in the middle of the path, and that fails.
        Assert.True(DataAPIController.TryGetDataByGenericPath("dataCollection/K_x", out int none));
        Assert.Equal(0, none);
        Assert.False(DataAPIController.IsHasData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA));
    }

    [Fact]
    public void A_copy_belongs_to_the_reader_and_a_live_value_to_the_save()
    {
        // Both writes go to copies. The second shows that the copy is deep: clearing a list inside
        // a copied dictionary leaves the two classes of the saved hero alone.
        DataAPIController.GetData<PlayerHeroData>(Heroes, 12).level = 50;
        DataAPIController.GetData<Dictionary<string, PlayerHeroData>>(Heroes)["K_12"].listUnlockedClasses.Clear();
        Assert.Equal(7, DataAPIController.GetRefData<PlayerHeroData>(Heroes, 12).level);
        Assert.Equal(2, DataAPIController.GetRefData<PlayerHeroData>(Heroes, 12).listUnlockedClasses.Count);

        // The same write through the live object does reach the save.
        DataAPIController.GetRefData<PlayerHeroData>(Heroes, 12).level = 8;
        Assert.Equal(8, DataAPIController.GetData<PlayerHeroData>(Heroes, 12).level);

        // SetData stores the object it is given and not a copy, so a later change by the caller
        // shows up in the save at once.
        var pass = new WeeklyPassData();
        DataAPIController.SetData(pass, DataPath.WEEKLY_PASS_DATA);
        pass.currentPoint = 9;
        Assert.Equal(9, DataAPIController.GetData<int>(DataPath.WEEKLY_PASS_POINT));
    }

    /// <summary>
    /// Each row holds a name, a write and the exact paths announced, outermost first. A write to a
    /// field or by generic path announces each level from the root down, a write to an entry by key
    /// just the dictionary and the entry, and a removal the container alone. Index -1 is announced
    /// literally as "-1". SetRefData without a value announces nothing here, and neither do indexes
    /// beyond the end. The writes are delegates because the rows are static: they may run only
    /// after the constructor has filled the save.
    /// </summary>
    public static TheoryData<string, Action, string[]> Writes => new()
    {
        { "a field", () => DataAPIController.SetData(5, DataPath.DAILY_QUEST_CURRENT_POINT),
            ["dataDailyQuest", "dataDailyQuest/dataDailyQuestReward", "dataDailyQuest/dataDailyQuestReward/currentPoint"] },
        { "an entry", () => DataAPIController.SetData(5, DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold),
            ["playerInventory/currencyData/currency", "playerInventory/currencyData/currency/K_Gold"] },
        { "a field in an entry", () => DataAPIController.UpdateDataByGenericPath(5, Heroes + "/K_12/level"),
            ["playerInventory", "playerInventory/heroDatas", "playerInventory/heroDatas/K_12", "playerInventory/heroDatas/K_12/level"] },
        { "an element", () => DataAPIController.SetDataArray(true, "beginnerBannerReward", 1), ["beginnerBannerReward", "beginnerBannerReward/1"] },
        { "a new element", () => DataAPIController.SetDataArray(5, DataPath.LIST_UNLOCKED_SKIN, -1), ["listUnlockedSkin", "listUnlockedSkin/-1"] },
        { "a lost entry", () => DataAPIController.RemoveDictionaryDataByKey<PlayerHeroData>(Heroes, 12), ["playerInventory/heroDatas"] },
        { "a lost element", () => DataAPIController.RemoveDataArrayByIndex<bool>("beginnerBannerReward", 0), ["beginnerBannerReward"] },
        { "a value for every copy", () => DataAPIController.ForceSetData(true, DataPath.CACHE_BOOL_FLAG, "x"), ["cacheBoolFlag", "cacheBoolFlag/K_x"] },
        { "a change in place", () => DataAPIController.SetRefData(Heroes), [] },
        { "no such element", () => DataAPIController.SetDataArray(true, "beginnerBannerReward", 3), [] },
        { "an element far behind the last", () => DataAPIController.UpdateDataByGenericPath(5, "listUnlockedSkin/9"), [] },
    };

    [Theory]
    [MemberData(nameof(Writes))]
    public void Whoever_shows_a_value_hears_of_its_change(string what, Action write, string[] paths)
    {
        // Listens to more paths than any row expects, so that a superfluous announcement fails the
        // test as well as a missing one. For example, writing the gold must not be heard at
        // "playerInventory/currencyData".
        var heard = _game.Listen("dataDailyQuest", "dataDailyQuest/dataDailyQuestReward", "dataDailyQuest/dataDailyQuestReward/currentPoint",
            "playerInventory", "playerInventory/currencyData", "playerInventory/currencyData/currency", "playerInventory/currencyData/currency/K_Gold",
            "playerInventory/heroDatas", "playerInventory/heroDatas/K_12", "playerInventory/heroDatas/K_12/level", "beginnerBannerReward",
            "beginnerBannerReward/1", "beginnerBannerReward/3", "listUnlockedSkin", "listUnlockedSkin/-1", "cacheBoolFlag", "cacheBoolFlag/K_x");
        write();
        // SequenceEqual also checks the order, and the message names the row and what was really
        // heard.
        Assert.True(paths.SequenceEqual(heard.Select(change => change.Path)), $"{what}: {string.Join(", ", heard.Select(change => change.Path))}");
    }

    [Fact]
    public void Listeners_get_the_values_and_find_them_in_the_save()
    {
        var seen = new List<int>();
        _game.Join(DataTrigger.RegisterValueChange(Heroes + "/K_12", hero => seen.Add(((PlayerHeroData)hero!).level)));
        _game.Join(DataTrigger.RegisterValueChange(Heroes + "/K_12/level", level => seen.Add((int)level!)));
        // This listener ignores its argument and reads the save. It gets 11 as well, which proves
        // that the value is stored before anyone is told.
        _game.Join(DataTrigger.RegisterValueChange(Heroes + "/K_12/level", _ => seen.Add(DataAPIController.GetData<PlayerHeroData>(Heroes, 12).level)));
        DataAPIController.UpdateDataByGenericPath(11, Heroes + "/K_12/level");
        // One 11 comes from the hero passed to the parent's listener, one from the level itself
        // and one from the save.
        Assert.Equal([11, 11, 11], seen);
    }

    [Fact]
    public void Lists_and_arrays_lose_and_win_elements()
    {
        DataAPIController.SetData<bool[]>([true, false, true], "beginnerBannerReward");
        Assert.True(DataAPIController.RemoveDataArrayByIndex<bool>("beginnerBannerReward", 1));
        Assert.Equal([true, true], DataAPIController.GetData<bool[]>("beginnerBannerReward"));

        DataAPIController.SetData<List<int>>([1], DataPath.LIST_UNLOCKED_SKIN);
        // Without duplicates, repeats inside the added list are dropped too: [1] and [3, 3, 4]
        // give [1, 3, 4]. The next call allows duplicates and appends a second 3.
        DataAPIController.AddListToList([3, 3, 4], DataPath.LIST_UNLOCKED_SKIN, isAllowDupElement: false);
        DataAPIController.AddToList(3, DataPath.LIST_UNLOCKED_SKIN, isAllowDupElement: true);
        Assert.Equal([1, 3, 4, 3], DataAPIController.GetData<List<int>>(DataPath.LIST_UNLOCKED_SKIN));
        // One of the two 3s goes, which leaves three elements. The next call finds no 9 and
        // removes nothing, and its result is again 3, the number of elements left.
        Assert.Equal(3, DataAPIController.RemoveFromList(3, DataPath.LIST_UNLOCKED_SKIN));
        Assert.Equal(3, DataAPIController.RemoveFromList(9, DataPath.LIST_UNLOCKED_SKIN));
        // The 9 is not in the list and is passed over; the 4 is still removed.
        DataAPIController.RemoveListFromList([4, 9], DataPath.LIST_UNLOCKED_SKIN);
        Assert.Equal([1, 3], DataAPIController.GetData<List<int>>(DataPath.LIST_UNLOCKED_SKIN));

        DataAPIController.AddDic(6, DataPath.PLAYER_DATA_COLLECTION, "wins");
        // Removing a key that was never added does no harm, and RemoveDictionaryDataByKey below
        // even reports true for it.
        DataAPIController.RemoveDic<int>(DataPath.PLAYER_DATA_COLLECTION, "losses");
        Assert.Equal(6, DataAPIController.GetValueCollection("wins"));
        Assert.True(DataAPIController.RemoveDictionaryDataByKey<int>(DataPath.PLAYER_DATA_COLLECTION, "losses"));
    }

    [Fact]
    public void A_query_meets_the_live_values_one_by_one()
    {
        // The callback gets the live heroes, so the levels go from 7 to 8 and from 2 to 3 without
        // any write.
        DataAPIController.QueryData<PlayerHeroData>(Heroes, hero => hero.level++);
        Assert.Equal((8, 3), (DataAPIController.GetData<PlayerHeroData>(Heroes, 12).level, DataAPIController.GetData<PlayerHeroData>(Heroes, 17).level));

        var pairs = new List<KeyValuePair<string, int>>();
        // With a pair as type argument the query passes the keys along with the values; with the
        // value type alone, as above, just the values.
        DataAPIController.QueryData<KeyValuePair<string, int>>(DataPath.DIC_CURRENCY_DATA, pairs.Add);
        Assert.Equal([new("K_Gold", 30), new("K_Diamonds", 0), new("K_Coin", 0)], pairs);

        var single = new List<int>();
        // A plain value is visited once and an empty list not at all, so the version is the one
        // number collected.
        DataAPIController.QueryData<int>("dataVersion", single.Add);
        DataAPIController.QueryData<int>(DataPath.LIST_UNLOCKED_SKIN, single.Add);
        Assert.Equal([DataAPIController.CURRENT_DATA_VERSION], single);
    }

    [Fact]
    public void A_path_through_nothing_changes_nothing_and_is_told()
    {
        using var log = new LogLines();
        var heard = _game.Listen("endlessData");
        // The goal stage lies inside endlessData, which is null in a new save. The write must not
        // create the object: it logs one error, throws nothing and tells no listener.
        DataAPIController.SetData(5, DataPath.CURRENT_GOAL_STAGE_ENDLESS_MODE);
        // The message is compared character by character, spacing included.
        Assert.Equal("Try to update property goalStage  of field endlessDatabut it is null (been modifiled or something). So nothing been change",
            log.Errors.Single());
        // The callback fails the test if it is called, so the query must stop at the null object
        // and log its own error.
        DataAPIController.QueryData<int>(DataPath.END_LOOP_REWARD_CLAIMED, _ => Assert.Fail("There is nothing."));
        Assert.Equal("Try to reading property endloopRewardClaimed of field name endlessDatabut it is null (been modifiled or something)", log.Errors[^1]);
        Assert.Empty(heard);
        Assert.False(DataAPIController.IsHasData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA));
    }

    [Fact]
    public void A_write_to_a_wrong_path_is_a_mistake_in_the_code()
    {
        // Hero 12 exists, but SetData cannot go through an entry inside the path. Reading the same
        // path gives a default, while writing to it throws.
        Assert.Throws<ArgumentException>(() => DataAPIController.SetData(5, Heroes + "/K_12/level"));
        // Here the call is the right one, but there is no hero 99 to hold the level.
        Assert.Throws<ArgumentException>(() => DataAPIController.UpdateDataByGenericPath(5, Heroes + "/K_99/level"));
        // A value of the wrong type for the field throws, and so does a key for a field that is
        // not a dictionary, in the next line.
        Assert.Throws<ArgumentException>(() => DataAPIController.SetData("five", DataPath.WEEKLY_PASS_POINT));
        Assert.Throws<ArgumentException>(() => DataAPIController.SetData(5, DataPath.WEEKLY_PASS_POINT, "key"));
    }

    [Fact]
    public void Every_named_path_leads_somewhere()
    {
        // A save in which everything has been started.
        var tree = (PlayerData)FullRecord.Of(typeof(PlayerData));
        var save = new DataBaseLocal(tree);
        // The properties of DataPath are built from the root given to SetupModePath, so they have
        // to be tried once under each of these roots.
        string[] roots = ["campaignData/currentData/adventureData", "endlessData/adventureData", "challengeModeData/adventureData",
            "tutorials/adventureData", "adventureData", DataPath.MirageMode.ADVENTURE_DATA];
        var lost = new List<string>();
        foreach (string root in roots)
        {
            // Must come before the properties are read, since it changes what they return.
            DataPath.SetupModePath(root);
            foreach (var path in typeof(DataPath).GetProperties().Select(path => (string)path.GetValue(null)!))
                if (!save.TryReadGenericPath(path, false, out object _)) lost.Add(path);
        }
        // The fields hold fixed paths and need no root. Those starting with a slash are only
        // endings and are left to the next loop.
        foreach (var path in typeof(DataPath).GetFields().Concat(typeof(DataPath.MirageMode).GetFields()).Select(path => (string)path.GetValue(null)!))
            if (!path.StartsWith('/') && !save.TryReadGenericPath(path, false, out object _)) lost.Add(path);
        // An ending leads nowhere by itself, so each is tried behind "quarryEventData". The length
        // check leaves out a bare slash.
        foreach (var suffix in typeof(DataPath).GetFields().Select(path => (string)path.GetValue(null)!).Where(path => path.Length > 1 && path[0] == '/'))
            if (!save.TryReadGenericPath("quarryEventData" + suffix, false, out object _)) lost.Add(suffix);
        // The paths are collected first, so a failure lists all that lead nowhere and not just the
        // first.
        Assert.Empty(lost);
    }

    [Fact]
    public void Both_sides_of_a_battle_have_their_paths()
    {
        // The root is static and may have been left on any value by another test, so it is set
        // before the first property is read.
        DataPath.SetupModePath("endlessData/adventureData");
        Assert.Equal("endlessData/adventureData/playerInventory/currency", DataPath.IN_RUN_CURRENCY_DATA);
        Assert.Equal("endlessData/adventureData/combatData/dataEnemyInCombat/effectData/passiveData", DataPath.PassivePath(TargetType.Enemy));
        // For Both the two methods choose different sides: the hit points are the player's, the
        // turn cooldown the enemy's.
        Assert.Equal((DataPath.PLAYER_INGAME_HP, DataPath.ENEMY_TURN_COMBAT_CD),
            (DataPath.CurrentHPDataPath(TargetType.Both), DataPath.TurnCD(TargetType.Both)));
        Assert.Equal("dungeonModeData/runs/2/attempt/amount", DataPath.DungeonMode.PATH_ATTEMPT_AMOUNT_BY_INDEX(2));
        Assert.Equal("/heroQuestStacks/0/state", DataPath.EVENT_HERO_QUEST_STACK_STATE(0));
    }
}
