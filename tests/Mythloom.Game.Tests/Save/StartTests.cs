/*
 * Checks what the game makes of its stored save when it starts: none, whole, damaged, edited,
 * older, newer or sent by a server. The game is created without being started, so a test can first
 * lay out files or entries in Preferences. Start and Crash both load the save and answer true if a
 * new player was created, false if a save was taken over. Where a change has to reach the disk by
 * itself, the test runs the stage for some seconds before loading again. Notices shows what the
 * player was told.
 */
using System.Reflection;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Screens;
using Newtonsoft.Json;

namespace Mythloom.Tests.Save;

public sealed class StartTests : IDisposable
{
    static readonly (string, string) LoadFailed = ("warning", "load_data_failed");
    static readonly (string, string) UpgradeNeeded = ("notice", "please_upgrade_newest_game_version");

    /// <summary>Created on the first visit to their modes, or by a service.</summary>
    static readonly string[] MadeLater =
    [
        "endlessData", "chainDealData", "adventureData", "UUID",
    ];

    /// <summary>
    /// Not started here, because many tests must place their files before the first load.
    /// </summary>
    readonly SavedGame _game = new(isStarted: false);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_new_player_gets_a_whole_save_that_lasts()
    {
        using var log = new LogLines();
        Assert.True(_game.Start());
        // Each public field of PlayerData is one root of the save. Those still null after the
        // first start are collected by name.
        var missing = typeof(PlayerData).GetFields(BindingFlags.Instance | BindingFlags.Public)
            .Where(root => root.GetValue(DataAPIController.DataClone) is null).Select(root => root.Name);
        // The order counts too: MadeLater has to follow the order in which GetFields returns the
        // fields.
        Assert.Equal(MadeLater, missing);
        Assert.Equal("10True", DataAPIController.GetData<string>(DataPath.PLAYER_UUID));
        Assert.Equal(Clock.UtcNow, DataAPIController.GetData<DateTime>(DataPath.TIME_CREATE));

        DataAPIController.SetData(3, DataPath.PLAYER_DATA_COLLECTION, "wins");
        // The first load adds the information that no endless stage was cleared.
        string before = Json(DataAPIController.DataClone).Replace("\"highestStageCleared\":0", "\"highestStageCleared\":-1");
        _game.Stage.Run(2);
        // False: the save was found again and no second new player was made.
        Assert.False(_game.Crash());
        Assert.Equal(before, Json(DataAPIController.DataClone));
        Assert.Empty(log.Errors);
    }

    /// <summary>Fills every root, every list and every field with different values.</summary>
    [Fact]
    public void All_that_a_player_can_have_outlives_the_game()
    {
        _game.Start();
        // Steps that do nothing are joined at every place. A service that corrects the invented
        // values would cause differences that have nothing to do with saving.
        foreach (var place in Enum.GetValues<TreeCheckPlace>()) _game.Join(SaveSteps.TreeCheck.Join(place, _ => { }));
        foreach (var place in Enum.GetValues<LoadCheckPlace>()) _game.Join(SaveSteps.LoadCheck.Join(place, () => { }));
        foreach (var place in Enum.GetValues<ServiceStartPlace>()) _game.Join(SaveSteps.Start.Join(place, () => { }));
        var full = (PlayerData)FullRecord.Of(typeof(PlayerData));
        // The filled record has an arbitrary number here, with which it would pass for a save of
        // another version.
        full.dataVersion = DataAPIController.CURRENT_DATA_VERSION;
        foreach (var root in typeof(PlayerData).GetFields(BindingFlags.Instance | BindingFlags.Public))
            DataAPIController.SetData(root.GetValue(full), root.Name);
        _game.Stage.Run(2);
        _game.Crash();
        string[] weekly = ["PlayerData.cacheIntFlag", "PlayerData.timeConvertStaminaStoneRemain", "PlayerData.weeklyIAPPackCount"];
        // Exactly one field must differ, finishedTime. The weekly ones are excused: they may
        // differ or not, since Except removes them either way.
        Assert.Equal(["AutoModeData.finishedTime"], FullRecord.Differences(full, DataAPIController.DataClone, []).Except(weekly));
    }

    [Fact]
    public void Services_take_part_in_their_order_and_until_they_are_stopped()
    {
        var calls = new List<string>();
        // Login joins before inventory but is expected after it, so the place decides the order
        // and not the time of joining.
        _game.Join(SaveSteps.Start.Join(ServiceStartPlace.EventDailyLogin, () => calls.Add("login")));
        _game.Join(SaveSteps.Start.Join(ServiceStartPlace.Inventory, () => calls.Add("inventory")));
        // The failing step must cost one logged error and must not keep the others from running.
        _game.Join(SaveSteps.Start.Join(ServiceStartPlace.Stamina, () => throw new InvalidOperationException("energy")));
        _game.Join(SaveSteps.NewSave.Join(NewSavePlace.Inventory, data => data.playerInventory.heroDatas["K_17"] = new() { id = 17 }));
        _game.Join(SaveSteps.LoadCheck.Join(LoadCheckPlace.Inventory,
            () => calls.Add($"check {DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17).id}")));
        _game.Join(SaveSteps.Stop.Join(ServiceStopPlace.Inventory, () => calls.Add("stop")));
        using var log = new LogLines();

        _game.Start();
        // Starting the services again while they run must not call any step twice; the exact list
        // below would show it.
        DataAPIController.InitializeDataAPI();
        Assert.Equal(["inventory", "login"], calls);
        Assert.Single(log.Errors);

        calls.Clear();
        _game.Start();
        // A later start first stops the running services, then checks the loaded data, then starts
        // them. "check 17" shows that the hero added to the new save is already there when the
        // check runs.
        Assert.Equal(["stop", "check 17", "inventory", "login"], calls);
    }

    [Fact]
    public void Half_a_new_player_is_never_saved()
    {
        // The using ends the failing step before Crash, which needs a working start to show that
        // nothing was stored.
        using (SaveSteps.NewSave.Join(NewSavePlace.Inventory, _ => throw new InvalidOperationException("no heroes")))
            Assert.Throws<InvalidOperationException>(() => _game.Start());
        // Leaving the game saves at once, so this is the moment at which half a player could reach
        // the disk.
        _game.Stage.Focus(false);
        Assert.True(DataAPIController.IsModelNull);
        Assert.True(_game.Crash());
    }

    [Fact]
    public void At_every_moment_of_the_first_start_the_disk_holds_the_whole_save_or_nothing()
    {
        var roots = typeof(PlayerData).GetFields(BindingFlags.Instance | BindingFlags.Public);
        var stored = new List<int>();
        _game.StartSlowly(() =>
        {
            // Losing the focus forces a save in the middle of the start, and regaining it lets the
            // start go on.
            _game.Stage.Focus(false);
            _game.Stage.Focus(true);
            stored.Add(roots.Count(root => Preferences.Has("DATA/" + root.Name)));
        });
        // Distinct keeps the order of first appearance: at first no root is stored, later all of
        // them, and no count between the two may occur.
        Assert.Equal([0, roots.Length], stored.Distinct());
    }

    /// <summary>Earlier builds wrote such saves when the game was closed during the first start.</summary>
    [Fact]
    public void A_save_in_which_nobody_ever_played_begins_anew_with_everything_still_locked()
    {
        // The entries claim a save, but the only root has nothing about a player. Neither the flag
        // nor the version may be enough to count as one.
        Preferences.SetInt("IS_HAVE_DATA", 1);
        Preferences.SetInt("DataVersion", 1);
        Preferences.SetText("DATA/dataCollection", """{"K_1":1}""");
        Assert.False(DataAPIController.IsHavePlayerData);
        Assert.True(_game.Start());
        Assert.False(FeatureUnlockAPI.IS_UNLOCK_GACHA);
        Assert.Empty(_game.Notices);
    }

    [Fact]
    public void Who_leaves_during_the_first_start_comes_back_with_all_heroes()
    {
        _game.Join(SaveSteps.NewSave.Join(NewSavePlace.Inventory, data => data.playerInventory.heroDatas["K_17"] = new() { id = 17 }));
        DataAPIController.IsSaveData = false;
        DataAPIController.OnInit();
        // No frame has run since OnInit, so the player leaves as early as possible. The new save
        // must already contain what the joined step added.
        _game.Stage.Focus(false);
        _game.Crash();
        Assert.Equal(17, DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17)?.id);
    }

    [Fact]
    public void An_unreadable_part_costs_no_more_than_itself()
    {
        _game.Start();
        DataAPIController.SetData(3, DataPath.PLAYER_DATA_COLLECTION, "wins");
        DataAPIController.SetData(40, DataPath.WEEKLY_PASS_POINT);
        _game.Stage.Run(2);
        // Valid JSON that breaks off, put into a single root. The other roots stay as the game
        // wrote them.
        Preferences.SetText("DATA/weeklyPassData", "{\"currentPoint\":40,");
        Assert.False(_game.Start());

        // The damaged root falls back to a new record, hence 0 points, while the wins from another
        // root are kept.
        Assert.Equal((3, 0), (DataAPIController.GetValueCollection("wins"), DataAPIController.GetData<int>(DataPath.WEEKLY_PASS_POINT)));
        Assert.Equal("{\"currentPoint\":40,", Preferences.GetText("BROKEN/weeklyPassData"));
        Assert.Equal([LoadFailed], _game.Notices);
        // Gives the repaired root time to be saved, so that the next start finds nothing broken
        // and adds no second notice.
        _game.Stage.Run(2);
        Assert.False(_game.Start());
        Assert.Single(_game.Notices);
    }

    [Fact]
    public void A_save_edited_by_hand_is_still_a_save()
    {
        _game.Start();
        DataAPIController.SetData(3, DataPath.PLAYER_DATA_COLLECTION, "wins");
        _game.Stage.Run(2);
        // The text changes behind the game's back but stays well formed. It must be loaded as it
        // is, without a warning.
        ChangeFile(static text => text.Replace("\"K_wins\":3", "\"K_wins\":4000"));
        Assert.False(_game.Start());
        Assert.Equal(4000, DataAPIController.GetValueCollection("wins"));
        Assert.Empty(_game.Notices);

        DataAPIController.SetValueCollection("wins", 5);
        // No time has passed since the change, so the start itself must see to it that the 5 is
        // not lost.
        _game.Start();
        Assert.Equal(5, DataAPIController.GetValueCollection("wins"));
    }

    [Fact]
    public void What_has_changed_since_a_save_was_read_in_advance_is_read_again()
    {
        _game.Start();
        DataAPIController.SetValueCollection("wins", 3);
        _game.Stage.Run(2);
        // The limit makes a reading that never ends fail the test instead of hanging it.
        Assert.True(DataAPIController.Prepare().Wait(TimeSpan.FromMinutes(1)));
        // From here on the copy read in advance is out of date; using it would give 3.
        DataAPIController.SetValueCollection("wins", 5);
        Assert.False(_game.Start());
        Assert.Equal(5, DataAPIController.GetValueCollection("wins"));
    }

    [Fact]
    public void A_wrong_letter_that_drops_all_heroes_leaves_a_game_to_play_and_the_text_to_mend()
    {
        _game.Start();
        // A level that a new hero does not have, so it can be recognised later in the text that
        // was set aside.
        DataAPIController.UpdateDataByGenericPath(9, DataPath.UNLOCKED_CHARACTERS + "/K_18/level");
        _game.Stage.Run(2);
        // The JSON stays readable and only one name is wrong. The loss therefore shows not as an
        // error in parsing but as a player without heroes.
        ChangeFile(static text => text.Replace("heroDatas", "heroDetas"));
        // The second round checks that the replaced heroes, once saved, neither overwrite the kept
        // text nor cause another notice.
        for (int i = 0; i < 2; i++)
        {
            _game.Start();
            _game.Stage.Run(2);
            Assert.Equal([17, 18, 19], OwnedHeroes.All.Values.Select(hero => hero.id));
            Assert.Contains("\"level\":9", Preferences.GetText("BROKEN/playerInventory"));
        }
        Assert.Equal([LoadFailed], _game.Notices);
    }

    /// <summary>A hero without slots for classes cannot be written completely.</summary>
    [Fact]
    public void A_fault_in_one_record_does_not_keep_the_others_from_the_disk()
    {
        _game.Start();
        // This hero is set before the sound one and lies in the same root, so a fault that ended
        // the writing would also take the level of hero 17 with it.
        DataAPIController.SetData(new PlayerHeroData { id = 5, currentEquipedClass = [] }, DataPath.UNLOCKED_CHARACTERS, 5);
        DataAPIController.SetData(new PlayerHeroData { id = 17, level = 9 }, DataPath.UNLOCKED_CHARACTERS, 17);
        _game.Stage.Run(2);
        _game.Crash();
        Assert.Equal(9, DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17)?.level);
        // Even the faulty record must keep what could be written of it.
        Assert.Equal(5, DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 5)?.id);
    }

    [Fact]
    public void A_battle_that_is_over_is_still_over_after_a_reload()
    {
        _game.Start();
        // The null is set on purpose. The reload must not put a new battle in its place, or a
        // finished battle would seem to be still running.
        DataAPIController.SetData(new EndlessModeData { adventureData = new() { combatData = null } }, DataPath.ENDLESS_MODE_DATA);
        _game.Stage.Run(2);
        _game.Crash();
        Assert.False(DataAPIController.IsHasData<CombatData>(DataPath.ENDLESS_MODE_ADVENTURE_DATA + "/combatData"));
    }

    [Fact]
    public void Only_a_save_without_any_readable_part_begins_anew()
    {
        _game.Start();
        _game.Stage.Run(2);
        // A single "<" is not JSON, so no root can be read.
        foreach (var root in typeof(PlayerData).GetFields(BindingFlags.Instance | BindingFlags.Public)) Preferences.SetText("DATA/" + root.Name, "<");
        Assert.True(_game.Start());
        // One notice for the whole start, not one for each broken root.
        Assert.Equal([LoadFailed], _game.Notices);
        Assert.Equal("<", Preferences.GetText("BROKEN/playerInventory"));
    }

    [Fact]
    public void Who_loses_the_first_half_of_the_file_keeps_the_rest_and_is_told()
    {
        _game.Start();
        DataAPIController.SetData(3, DataPath.CACHE_INT_FLAG, "won");
        _game.Stage.Run(2);
        // The file now begins in the middle of an entry's name. Everything before it is gone, the
        // file's first line included, and the inventory no longer has a complete name.
        ChangeFile(static text => text[text.IndexOf("playerInventory\t{", StringComparison.Ordinal)..]);
        Assert.False(_game.Start());
        Assert.Equal(3, DataAPIController.GetData<int>(DataPath.CACHE_INT_FLAG, "won"));
        Assert.Equal([LoadFailed], _game.Notices);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Files_that_yield_nothing_are_set_aside_and_the_player_is_told_once(bool isCut)
    {
        _game.Start();
        _game.Stage.Run(2);
        // Preferences must be closed while its files are exchanged and opened again afterwards, so
        // that it reads the new content.
        Preferences.Close();
        byte[] remains = isCut ? File.ReadAllBytes(_game.Folder["preferences.txt"])[..300] : new byte[4000];
        File.WriteAllBytes(_game.Folder["preferences.txt"], remains);
        // The older copy is spoiled as well; otherwise the game could recover from it.
        File.WriteAllBytes(_game.Folder["preferences.old"], remains);
        Preferences.Open(_game.Folder.Path);
        Assert.True(_game.Start());
        _game.Stage.Run(2);
        Assert.False(_game.Crash());
        Assert.Equal([LoadFailed], _game.Notices);
        // Both files must be kept byte for byte, so that what they still hold is not lost when the
        // new save is written.
        Assert.Equal([remains, remains], Directory.GetFiles(_game.Folder["BROKEN"]).Select(File.ReadAllBytes));
    }

    [Fact]
    public void A_save_of_a_newer_game_is_left_alone()
    {
        _game.Start();
        _game.Stage.Run(2);
        Preferences.SetInt("DataVersion", 99);
        Preferences.SetText("DATA/playerInventory", "{\"of\":\"the future\"}");
        // Written now, so that the text read next is what is on the disk and can be compared after
        // the start.
        Preferences.Flush();
        string before = File.ReadAllText(_game.Folder["preferences.txt"]);

        bool isLoaded = false;
        // Calls OnInit directly, because the callback is what counts: it must not be called for a
        // save that this game cannot understand.
        DataAPIController.OnInit(() => isLoaded = true);
        _game.Stage.Run(2);
        Assert.False(isLoaded);
        Assert.Equal([UpgradeNeeded], _game.Notices);
        Assert.Equal(before, File.ReadAllText(_game.Folder["preferences.txt"]));
    }

    /// <summary>The first version stored the save in one of three places.</summary>
    [Theory]
    [InlineData("roots")]
    [InlineData("one text")]
    [InlineData("a file")]
    [InlineData("a file that cannot be changed")]
    public void A_save_of_the_first_version_keeps_heroes_money_and_maps(string place)
    {
        var old = new PlayerDataV0();
        old.playerInfo.giftcodeClaimed.Add("ZEUS");
        // In the first version a hero is just a number under a key, the level. It must come back
        // as a whole record with level 4 and a skin equal to the hero's id.
        old.playerInventory.heroDatas["K_5"] = 4;
        old.playerInventory.currencyData.currency["K_Gold"] = 900;
        // The key kMap_0_1 returns as K_1. The next entry ends in no number; it must neither stop
        // the import nor appear among the maps.
        old.campaignData.campaignMapDatas["kMap_0_1"] = new() { isUnlocked = true };
        old.campaignData.campaignMapDatas["kMap_0_oops"] = new();
        var roots = typeof(PlayerDataV0).GetFields().ToDictionary(root => "DATA/" + root.Name, root => JsonConvert.SerializeObject(root.GetValue(old)));
        if (place == "one text") Preferences.SetText("DATA", JsonConvert.SerializeObject(old));
        if (place == "roots") Preferences.SetInt("IS_HAVE_DATA", 1);
        if (place == "roots") foreach (var (entry, text) in roots) Preferences.SetText(entry, text);
        if (place.StartsWith("a file")) WriteFirstFile(roots);
        // A directory takes the name of the file that would be written beside the old one, so the
        // old file cannot be replaced. The import has to succeed all the same.
        if (place == "a file that cannot be changed") Directory.CreateDirectory(_game.Folder["0/saveData1.data.new"]);

        Assert.False(_game.Start());
        Assert.Empty(_game.Notices);
        // Also if the game ends before it has saved anything itself.
        for (int start = 0; start < 2; start++)
        {
            Assert.Equal((4, 5), (DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 5).level, DataAPIController.GetEquippedSkinId(5)));
            Assert.Equal(900, DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold));
            Assert.Equal(["ZEUS"], DataAPIController.GetData<List<string>>(DataPath.GIFT_CODE_CLAIM));
            Assert.Equal(["K_1", "K_2", "K_3", "K_4", "K_5"], DataAPIController.GetData<Dictionary<string, CampaignMapData>>(DataPath.CAMPAIGN_MAP_DATA).Keys);
            Assert.True(DataAPIController.GetDataByGenericPath<bool>(DataPath.CAMPAIGN_MAP_DATA + "/K_1/isUnlocked"));
            Assert.Equal(DataAPIController.CURRENT_DATA_VERSION, Preferences.GetInt("DataVersion"));
            // Loads again without letting any time pass. The second round thus checks what the
            // import itself has left on the disk, not what a later save added.
            Assert.False(_game.Crash());
        }
    }

    [Theory]
    [InlineData(0, "DATA/playerInventory", """{"heroDatas":null,"currencyData":{"currency":{"K_Gold":900}}}""")]
    [InlineData(1, "DATA/playerInventory", """{"heroDatas":null,"currencyData":{"currency":{"K_Gold":900},"classCurrency":null}}""")]
    public void What_older_games_saved_as_nothing_is_as_in_a_new_record(int version, string entry, string text)
    {
        Preferences.SetInt("IS_HAVE_DATA", 1);
        Preferences.SetInt("DataVersion", version);
        // The nulls stand where a new record has collections. They have to be replaced both in the
        // oldest format and in the one after it.
        Preferences.SetText(entry, text);
        using var log = new LogLines();
        Assert.False(_game.Start());
        Assert.Empty(log.Errors);
        Assert.Equal(900, DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold));
        // Would throw if the collection of heroes had stayed null.
        DataAPIController.SetData(new PlayerHeroData { id = 17 }, DataPath.UNLOCKED_CHARACTERS, 17);
    }

    /// <summary>Class shards were once paid at 50 points of map 3, later at 20.</summary>
    [Theory]
    [InlineData("true,true,false,true,true,true", 30)]
    [InlineData("true,true,true,true,true,true", 0)]
    [InlineData("true,false,false,true,true,false", 0)]
    public void An_older_save_gets_class_shards_once_that_moved_to_a_milestone_behind_it(string claimed, int gained)
    {
        Preferences.Close();
        // Writes a save that holds 960 of these shards; Preferences is closed meanwhile and reads
        // it on opening.
        GrownSave.Write(_game.Folder.Path);
        Preferences.Open(_game.Folder.Path);
        string campaign = Preferences.GetText("DATA/campaignData"), flags = "\"rewardCompleted\":[";
        // Finds the flags of map 3: first its key, then the next list of rewards behind it. place
        // is the position just after the bracket, and the text up to the closing bracket is
        // exchanged.
        int place = campaign.IndexOf(flags, campaign.IndexOf("K_3", StringComparison.Ordinal), StringComparison.Ordinal) + flags.Length;
        Preferences.SetText("DATA/campaignData", campaign[..place] + claimed + campaign[campaign.IndexOf(']', place)..]);
        for (int start = 0; start < 2; start++)
        {
            Assert.False(_game.Start());
            // 30 shards are added where the third flag is open and the later ones are claimed,
            // giving 990. With that flag claimed, or with the second and last open as well, it
            // stays at 960. The second round must not add them again.
            Assert.Equal(960 + gained, DataAPIController.GetData<int>(DataPath.CLASS_SHARD_DATA, 101));
            _game.Stage.Run(2);
        }
    }

    [Fact]
    public void A_new_save_is_owed_no_class_shards()
    {
        _game.Start();
        // The same flags that earn 30 shards in an older save. Here they arose in this version, so
        // nothing is owed.
        DataAPIController.SetData(new CampaignMapData { rewardCompleted = [true, true, false, true, true, true] }, DataPath.CAMPAIGN_MAP_DATA, 3);
        _game.Stage.Run(2);
        Assert.False(_game.Crash());
        Assert.Equal(0, DataAPIController.GetData<int>(DataPath.CLASS_SHARD_DATA, 101));
    }

    [Fact]
    public void Whoever_begins_anew_does_not_meet_an_older_save_again()
    {
        WriteFirstFile(new() { ["DATA/playerInventory"] = JsonConvert.SerializeObject(new PlayerInventoryDataV0 { heroDatas = { ["K_5"] = 4 } }) });
        // The older save is present and readable, but isInitNew asks for a new player. The crash
        // then checks that the next start does not import it after all.
        DataAPIController.OnInit(isInitNew: true);
        _game.Stage.Run(2);
        Assert.False(_game.Crash());
        Assert.False(DataAPIController.TryGetData(DataPath.UNLOCKED_CHARACTERS, 5, out PlayerHeroData? _));
    }

    [Fact]
    public void An_older_save_never_returns_once_the_game_has_gone_on_from_it()
    {
        if (!OperatingSystem.IsLinux()) return;
        WriteFirstFile(new() { ["DATA/playerInventory"] = JsonConvert.SerializeObject(new PlayerInventoryDataV0 { heroDatas = { ["K_5"] = 4 } }) });
        // The disk is full when the save is imported, and has space later.
        File.CreateSymbolicLink(_game.Folder["preferences.new"], "/dev/full");
        // False although nothing can be written: the import must work in memory first.
        Assert.False(_game.Start());
        // Level 30 tells the continued game from the older save, whose hero has level 4.
        DataAPIController.UpdateDataByGenericPath(30, DataPath.UNLOCKED_CHARACTERS + "/K_5/level");
        // Long enough for the writer to be refused and to try again with success.
        _game.Stage.Run(8);
        Assert.False(_game.Crash());
        Assert.Equal(30, DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 5).level);
    }

    [Fact]
    public void An_older_save_does_not_return_after_a_log_out()
    {
        WriteFirstFile(new() { ["DATA/playerInventory"] = JsonConvert.SerializeObject(new PlayerInventoryDataV0 { heroDatas = { ["K_5"] = 4 } }) });
        // Keeps the imported save from reaching the disk, so that at the log out the older file
        // may be the only copy.
        Directory.CreateDirectory(_game.Folder["preferences.new"]);
        Assert.False(_game.Start());
        Directory.Delete(_game.Folder["preferences.new"]);
        DataAPIController.DeleteData();
        // True only if the deletion also covers the older file; otherwise it would be imported
        // again here.
        Assert.True(_game.Crash());
    }

    [Fact]
    public void A_save_from_the_server_that_the_disk_refuses_leaves_the_running_one_in_use()
    {
        _game.Start();
        // Taken before the wins are set, so the two saves can be told apart.
        string onServer = Json(DataAPIController.DataClone);
        DataAPIController.SetData(2, DataPath.PLAYER_DATA_COLLECTION, "wins");
        _game.Stage.Run(2);
        Directory.CreateDirectory(_game.Folder["preferences.new"]);
        bool? answer = null;
        DataAPIController.SetDataFromServer(onServer, isDone => answer = isDone);
        // Must be false and not null: the refusal has to be reported before the call returns.
        Assert.False(answer);

        Directory.Delete(_game.Folder["preferences.new"]);
        // The game goes on with its own save. Both the wins from before the refusal and the points
        // from after it must reach the disk.
        DataAPIController.SetData(40, DataPath.WEEKLY_PASS_POINT);
        _game.Stage.Run(2);
        _game.Crash();
        Assert.Equal((2, 40), (DataAPIController.GetValueCollection("wins"), DataAPIController.GetData<int>(DataPath.WEEKLY_PASS_POINT)));
    }

    [Fact]
    public void A_file_that_cannot_be_read_is_put_aside()
    {
        Directory.CreateDirectory(_game.Folder["0"]);
        // No save can be read from this text. The file must be kept under another name and a new
        // game begun.
        File.WriteAllText(_game.Folder["0/saveData1.data"], "scrambled eggs");
        Assert.True(_game.Start());
        Assert.Equal("scrambled eggs", File.ReadAllText(_game.Folder["0/oldData1.data"]));
    }

    [Fact]
    public void A_save_from_the_server_replaces_the_stored_one_whole_or_not_at_all()
    {
        _game.Start();
        DataAPIController.SetData(1, DataPath.PLAYER_DATA_COLLECTION, "wins");
        string onServer = Json(DataAPIController.DataClone);
        DataAPIController.SetData(2, DataPath.PLAYER_DATA_COLLECTION, "wins");
        _game.Stage.Run(2);

        var answers = new List<bool>();
        // Well-formed JSON is not enough; it must also contain a save.
        DataAPIController.SetDataFromServer("{\"no\":\"save\"}", answers.Add);
        string version = $"\"DataVersionFix\":{DataAPIController.CURRENT_DATA_VERSION}";
        // Raises the version in the text beyond that of this game. This refusal alone explains
        // itself to the player, so only one notice is expected for the two.
        DataAPIController.SetDataFromServer(onServer.Replace(version, "\"DataVersionFix\":99"), answers.Add);
        Assert.Equal([false, false], answers);
        Assert.Equal([UpgradeNeeded], _game.Notices);
        // Loads again to show that the refused saves have not touched the stored one, whose count
        // is still 2.
        _game.Start();
        Assert.Equal(2, DataAPIController.GetValueCollection("wins"));

        // Actions before the new save is loaded must not change it.
        DataAPIController.SetDataFromServer(onServer, answers.Add);
        // Still changes the old data in memory. Writing it would mix the 3 into the save that was
        // just accepted.
        DataAPIController.SetData(3, DataPath.PLAYER_DATA_COLLECTION, "wins");
        _game.Stage.Run(2);
        Assert.True(answers[^1]);
        _game.Start();
        Assert.Equal(1, DataAPIController.GetValueCollection("wins"));
    }

    [Fact]
    public void An_account_forgets_the_one_before_it()
    {
        _game.Start();
        DataAPIController.SetData(new PlayerHeroData { id = 17 }, DataPath.UNLOCKED_CHARACTERS, 17);
        DataAPIController.TrySetCharacterSkin(17, 1701);
        // This setting lies outside the player's data but must vanish with it.
        Preferences.SetFloat("volume", 0.3f);
        DataAPIController.DeleteData();
        Assert.False(Preferences.Has("volume"));
        Assert.True(_game.Start());
        // The skin has the hero's own id again, not the 1701 that the former account had chosen.
        Assert.Equal(17, DataAPIController.GetEquippedSkinId(17));
    }

    [Fact]
    public void Everybody_can_be_told_everything_anew()
    {
        _game.Start();
        DataAPIController.SetData(40, DataPath.WEEKLY_PASS_POINT);
        DataAPIController.SaveIntoDeviceIfDirty();
        // Listening starts after the points were set and saved, so the 40 can only be heard
        // through OnSyncData.
        var heard = _game.Listen(DataPath.WEEKLY_PASS_POINT, DataPath.DATA_TUTORIALS);
        DataAPIController.OnSyncData();
        Assert.Contains((DataPath.WEEKLY_PASS_POINT, (object?)40), heard);
        Assert.Contains(heard, change => change.Path == DataPath.DATA_TUTORIALS);
    }

    static string Json(object tree) => JsonConvert.SerializeObject(tree);

    void WriteFirstFile(Dictionary<string, string> roots)
    {
        // The first version's file lists texts and numbers separately, as pairs of key and value.
        // The flag goes among the numbers.
        var content = new { StringData = roots.Select(root => new { root.Key, root.Value }), IntData = new[] { new { Key = "IS_HAVE_DATA", Value = 1 } } };
        string text = JsonConvert.SerializeObject(content);
        Directory.CreateDirectory(_game.Folder["0"]);
        // Each letter is combined by XOR with one of 16 key letters, which repeat: letters 0 and
        // 16 both meet the M. The opening brace, 123, becomes 123 ^ 77 = 54, the digit 6. The same
        // step with the same key restores the text.
        File.WriteAllText(_game.Folder["0/saveData1.data"], string.Concat(text.Select((letter, i) => (char)(letter ^ "MYTHLOOM_LEGENDS"[i % 16]))));
    }

    /// <summary>Changes the only file of the save while the game is closed.</summary>
    void ChangeFile(Func<string, string> change)
    {
        Preferences.Close();
        string file = _game.Folder["preferences.txt"];
        File.WriteAllText(file, change(File.ReadAllText(file)));
        // Without this the game could fall back on the older copy, and the change would go
        // untested.
        File.Delete(_game.Folder["preferences.old"]);
        Preferences.Open(_game.Folder.Path);
    }
}
