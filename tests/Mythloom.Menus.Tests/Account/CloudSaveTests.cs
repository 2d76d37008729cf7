using System.Text.Json.Nodes;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.LocalServer;
using Mythloom.Tests.Save;
using Newtonsoft.Json;
using static Mythloom.Tests.Screens.OnlineGame;

namespace Mythloom.Tests.Screens;

public sealed class CloudSaveTests : IDisposable
{
    const string Conflict = "data_server_conflict_please_choice_version";

    static readonly Reply[] Unusable =
    [
        new(400, ""), new(403, "no"), new(401, "{}"), new(404, "404"), new(302, "{}"), new(500, "{}"), new(503, "busy"), new(200, ""), new(200, "<html>"),
        new(200, """{"dataUser":{"""), new(200, "{}") { IsCut = true }, new(200, $$"""{"a":"{{new string('x', HTTPControl.LargestAnswer)}}"}"""),
    ];

    readonly OnlineGame _online = new();

    static ViewIndex View => ViewController.instance.currentView!.index;

    public void Dispose() => _online.Dispose();

    [Fact]
    public void A_save_is_carried_to_another_device_and_deleted_there()
    {
        _online.Stage.Picture("title-online");
        _online.Game.EnterHome();
        _online.Open("Account");
        _online.Stage.Picture("account-guest");
        _online.Tap("General");
        _online.Stage.Picture("settings-online");
        _online.Tap("Account");
        Assert.Empty(_online.Requests);
        Earn(777);
        int gold = Gold;
        _online.Tap("Save to cloud");
        _online.Read("link_account_after_save_data", "Yes");
        _online.Read("save_data_success");
        string uuid = GameManager.UUID;
        Assert.Equal(_online.Server.Accounts.All[0].UUID, uuid);

        _online.ChangeDevice();
        _online.Tap("Sign in");
        _online.Stage.Run(1);
        Assert.Equal((ViewIndex.HomeView, gold, uuid), (View, Gold, GameManager.UUID));
        _online.Restart();
        Assert.DoesNotContain("Sign in", InSight.Words());
        _online.Game.EnterHome();
        _online.Open("Account");
        _online.Stage.Picture("account-linked");
        _online.Tap("Copy UUID", "Load from cloud");
        _online.Read("data_most_recent");
        Assert.Equal((uuid, gold), (Device.Clipboard, Gold));

        _online.Open("Account");
        _online.Tap("Delete account", "Phrase");
        _online.Stage.Type("tepv  gyfdre");
        _online.Tap("Delete for good");
        Assert.Equal(PopupIndex.ConfirmDeleteAccountPopup, PopupController.instance.GetTopPopupIndex());
        _online.Server.Faults[ServerPath.DELETE_ACCOUNT] = new(500, "{}");
        Delete();
        _online.Read("delete_account_failed");
        Assert.Equal((true, (string)_online.Cloud["timeUpdate"]!), (DataAPIController.IsHavePlayerData, ServerManager.instance.GetTimeUpdateStr()));
        _online.Server.Faults.Clear();
        Delete();
        _online.Stage.Run(2);
        Assert.Equal((ViewIndex.AuthenView, false, false), (View, DataAPIController.IsHavePlayerData, ServerManager.instance.IsSignin));
        Assert.Empty(_online.Server.Accounts.All);

        // The account is empty now, so signing in begins a new game, uploads it and stays signed in.
        _online.Tap("Sign in");
        _online.Stage.Run(1);
        Assert.Equal((ViewIndex.HomeView, gold - 777, true), (View, _online.CloudGold, ServerManager.instance.IsNotAnonymous));
        Assert.Contains("status 500", Assert.Single(_online.Game.Complaints));

        // The server deletes the account, but its answer is lost.
        _online.Server.Faults[ServerPath.DELETE_ACCOUNT] = new(200, "{}") { IsCut = true };
        _online.Server.Accounts.All.Clear();
        _online.Open("Account");
        _online.Tap("Delete account");
        Delete();
        _online.Stage.Run(2);
        Assert.Equal((ViewIndex.AuthenView, false), (View, DataAPIController.IsHavePlayerData));

        void Delete()
        {
            _online.Tap("Phrase");
            _online.Stage.Press(Key.A, command: true);
            _online.Stage.Type("tepv gyfdre");
            _online.Stage.Picture("delete-account");
            _online.Tap("Delete for good", "Yes");
        }
    }

    [Fact]
    public void A_run_left_in_a_battle_arrives_whole()
    {
        _online.Game.BeginAtChoice();
        _online.Stage.Tap(_online.Game.BeginBattle().endButtonUI);
        _online.Stage.Run(8);
        _online.Restart();
        _online.EnterAndLink();
        string run = JsonConvert.SerializeObject(PointerPlayer.Run!.adventureData);
        _online.ChangeDevice();
        _online.Tap("Sign in");
        _online.Stage.Run(1);
        Assert.Equal(run, JsonConvert.SerializeObject(PointerPlayer.Run!.adventureData));
    }

    [Fact]
    public void A_save_with_every_record_filled_is_not_taken_for_damaged() =>
        Assert.NotNull(CloudCopy.Read(JsonConvert.SerializeObject(FullRecord.Of(typeof(PlayerData)))));

    [Fact]
    public void Three_saves_a_day()
    {
        _online.EnterAndLink();
        for (int i = 0; i < 3; i++)
        {
            _online.Tap("Save to cloud");
            _online.Read("save_data_success");
            _online.Open("Account");
        }
        _online.Requests.Clear();
        _online.Tap("Save to cloud");
        Assert.Contains(Texts.General("not_have_time_save_manaual_left"), InSight.Words());
        Assert.Empty(_online.Requests);

        _online.Stage.UtcNow += TimeSpan.FromDays(1);
        _online.Stage.Run(3);
        PopupController.instance.ShowPopup(PopupIndex.RemidSaveDataPopup);
        _online.Stage.Run(.5);
        _online.Stage.Picture("save-reminder");
        _online.Tap("Save to cloud");
        _online.Read("save_data_success");
        Assert.Equal((2, true), (ManualCloudSave.SavesLeft, (bool)_online.Requests.Last().Body["isBackup"]!));
    }

    [Fact]
    public void Where_the_copies_differ_the_player_chooses_and_a_backup_code_undoes_it()
    {
        _online.EnterAndLink();
        int first = Gold;
        Earn(100);
        _online.TouchCloud();
        _online.Tap("Save to cloud");
        _online.Read(Conflict, "Yes");
        _online.Stage.Picture("choose-a-save");
        _online.Stage.Escape(.6);
        _online.Read("save_data_failed");
        Assert.Equal((first, 3), (_online.CloudGold, ManualCloudSave.SavesLeft));

        _online.Tap("Save to cloud", "Yes", "Keep local");
        _online.Read("save_data_success");
        Assert.Equal(first + 100, _online.CloudGold);

        Earn(5);
        _online.TouchCloud();
        _online.Open("Account");
        _online.Tap("Load from cloud", "Yes", "Keep cloud");
        _online.Read("have_to_reset_game_to_load_data_server", "Yes");
        _online.Stage.Run(1.5);
        _online.Read("load_data_success");
        Assert.Equal((ViewIndex.HomeView, first + 100, null), (View, Gold, PopupController.instance.TopPopup));
        Assert.Equal((string)_online.Cloud["timeUpdate"]!, ServerManager.instance.GetTimeUpdateStr());

        _online.TouchCloud();
        string stamp = ServerManager.instance.GetTimeUpdateStr();
        GiftCodes.Claim("backup-" + GameManager.UUID, () => { });
        _online.Stage.RunUntil(() => ServerManager.instance.GetTimeUpdateStr() != stamp);
        Assert.Contains(ServerManager.instance.GetTimeUpdateStr(), File.ReadAllText(Path.Combine(Preferences.Folder!, "preferences.txt")));
        // The window closes when the backup is stored, but the old save is still the one in memory.
        Assert.Equal(first + 100, Gold);
        _online.Restart();
        _online.Game.EnterHome();
        Assert.Equal(first, Gold);
        Assert.Empty(_online.Game.Complaints);
    }

    [Fact]
    public void What_another_device_has_saved_is_never_overwritten_unseen()
    {
        _online.EnterAndLink();
        _online.TouchCloud();
        _online.Tap("Load from cloud");
        _online.Read(Conflict, "Yes");
        _online.TouchCloud();
        string other = _online.Cloud.ToJsonString();
        _online.Tap("Keep local");
        Assert.Equal(other, _online.Cloud.ToJsonString());
        _online.Read(Conflict, "Yes");
        _online.Tap("Keep local");
        _online.Read("save_data_success");

        // After a failed upload, this device has the latest save.
        _online.Server.Faults[ServerPath.SAVE_DATA_PLAYER] = new(503, "");
        _online.Open("Account");
        _online.Tap("Save to cloud");
        _online.Read("save_data_failed");
        _online.Server.Faults.Clear();
        _online.Tap("Load from cloud");
        _online.Read("data_most_recent");
    }

    [Fact]
    public void A_local_save_that_was_damaged_does_not_replace_the_whole_one_in_the_cloud()
    {
        _online.EnterAndLink();
        string folder = Preferences.Folder!;
        _online.Game.Restart(() =>
        {
            File.Delete(Path.Combine(folder, "preferences.old"));
            string file = Path.Combine(folder, "preferences.txt");
            File.WriteAllText(file, File.ReadAllText(file).Replace("\"heroDatas\"", "\"heroDat"));
        });
        _online.Game.EnterHome();
        _online.Read("load_data_failed");
        foreach (string button in new[] { "Save to cloud", "Load from cloud" })
        {
            _online.Open("Account");
            _online.Tap(button);
            _online.Read(Conflict, "No");
        }
    }

    [Fact]
    public void No_unusable_answer_counts_as_success_or_as_an_empty_account()
    {
        _online.EnterAndLink();
        string cloud = _online.Cloud.ToJsonString();
        Earn(1);
        foreach (var reply in Unusable.Append(new(200, """{"dataUser":{"timeUpdate":"soon"}}""")))
        {
            _online.Server.Faults[ServerPath.CHECK_USER_EXIST] = reply;
            _online.Tap("Save to cloud");
            _online.Read("save_data_failed");
            string? outcome = null;
            ServerManager.instance.LoadDataFromServer(_ => outcome = "loaded", _ => outcome = "failed");
            _online.Stage.Run(.1);
            Assert.Equal(("failed", cloud), (outcome, _online.Cloud.ToJsonString()));
        }
        _online.Server.Faults.Clear();
        foreach (var reply in Unusable)
        {
            _online.Server.Faults[ServerPath.SAVE_DATA_PLAYER] = reply;
            GameManager.OnUploadDataUserToServer(isNotCoutSaveTime: false, isForceSave: true, isShowPopup: true);
            _online.Stage.Run(.5);
            _online.Read("save_data_failed");
        }
        _online.Server.Dispose();
        _online.Tap("Load from cloud");
        _online.Read("cloud_load_failed");
        Assert.Equal((3, null), (ManualCloudSave.SavesLeft, PopupController.instance.TopPopup));
    }

    [Fact]
    public void Signing_in_never_harms_a_cloud_save_that_it_cannot_use()
    {
        _online.EnterAndLink();
        string whole = _online.Cloud["dataIngame"]!.ToJsonString();
        _online.ChangeDevice();
        _online.Server.Faults[ServerPath.CHECK_USER_EXIST] = new(503, "");
        Try(_ => { });
        _online.Server.Faults.Clear();
        Try(save => save["DataVersionFix"] = 99, "please_upgrade_newest_game_version");
        Try(save => save.Remove("DataVersionFix"));
        Try(save => save.Remove("playerInventory"));
        Try(save => save["campaignData"]!["campaignMapDatas"] = 7);

        void Try(Action<JsonObject> damage, string? notice = null)
        {
            damage((_online.Cloud["dataIngame"] = JsonNode.Parse(whole))!.AsObject());
            string before = _online.Cloud.ToJsonString();
            _online.Tap("Sign in");
            if (notice != null) _online.Read(notice);
            _online.Read("cloud_load_failed");
            Assert.Equal((ViewIndex.AuthenView, false, before), (View, DataAPIController.IsHavePlayerData, _online.Cloud.ToJsonString()));
            Assert.Null(PopupController.instance.TopPopup);
        }
    }

    [Fact]
    public void A_newer_cloud_save_is_left_alone_a_damaged_one_can_be_overwritten_and_a_run_chooses_nothing()
    {
        _online.EnterAndLink();
        _online.TouchCloud();
        _online.Cloud["dataIngame"]!["DataVersionFix"] = 99;
        foreach (string button in new[] { "Save to cloud", "Load from cloud" })
        {
            _online.Tap(button);
            _online.Read("please_upgrade_newest_game_version");
        }
        Assert.Equal((99, null), ((int)_online.Cloud["dataIngame"]!["DataVersionFix"]!, PopupController.instance.TopPopup));

        _online.Cloud["dataIngame"] = new JsonObject { ["DataVersionFix"] = 1 };
        GameManager.CurrentGameMode = GameMode.Campaign;
        GameManager.OnUploadDataUserToServer(isNotCoutSaveTime: false, isForceSave: false, isShowPopup: true);
        _online.Stage.Run(.5);
        _online.Read("cannot_save_conflict_data_in_battle");
        GameManager.CurrentGameMode = GameMode.None;

        _online.Open("Account");
        _online.Tap("Load from cloud", "Yes", "Damaged", "Keep local");
        _online.Read("save_data_success");
        Assert.Equal(Gold, _online.CloudGold);
    }

    [Fact]
    public void Whoever_signed_out_links_again_by_choosing_a_copy()
    {
        _online.EnterAndLink();
        string uuid = GameManager.UUID;
        // The answer to the look-up arrives after signing out.
        GameManager.OnUploadDataUserToServer(isNotCoutSaveTime: false, isForceSave: false, isShowPopup: true);
        ServerManager.SignOutCurrentPlatform();
        _online.Stage.Run(.5);
        _online.Read("save_data_failed");
        Assert.Single(_online.Server.Accounts.All);
        Assert.True(ServerManager.instance.IsAnonymous);
        Earn(9);
        _online.Tap("Link account");
        _online.Read(Conflict, "No");
        Assert.False(ServerManager.instance.IsNotAnonymous);
        _online.Tap("Link account", "Yes", "Keep local");
        _online.Read("link_account_success");
        Assert.Equal((uuid, Gold), (GameManager.UUID, _online.CloudGold));
        Assert.Equal([ServerPath.CHECKK_UUID, ServerPath.DELETE_DATA_ANONYMOUS_USER], _online.Requests.TakeLast(2).Select(request => request.Path).Order());
        Assert.Contains("Sign out", InSight.Words());

        // Whichever copy was kept, the two agree afterwards.
        _online.Tap("Sign out", "Link account", "Yes", "Keep cloud", "Yes");
        _online.Stage.Run(2);
        _online.Read("link_account_success");
        _online.Open("Account");
        _online.Tap("Save to cloud");
        _online.Read("save_data_success");
    }

    [Fact]
    public void A_link_that_fails_leaves_a_guest()
    {
        _online.Game.EnterHome();
        _online.Open("Account");
        Fail(ServerPath.CHECK_USER_EXIST);
        Fail(ServerPath.AUTHEN_DATA_PLAYER);
        ServerManager.instance.SigninWithAnonymous();
        _online.Stage.Run(.2);
        Fail(ServerPath.CHECK_USER_EXIST);
        Fail(ServerPath.CONVERT_DATA_ANONYMOUS_USER_TO_PERMANENT);

        void Fail(string path)
        {
            _online.Server.Faults[path] = new(503, "");
            _online.Tap("Link account");
            _online.Read("login_account_failed");
            Assert.Contains(Texts.General("account_guest"), InSight.Words());
            _online.Server.Faults.Clear();
        }
    }

    [Fact]
    public void A_late_answer_offers_no_choice_in_a_run_and_a_gift_outlasts_a_lost_battle()
    {
        _online.EnterAndLink();
        _online.Server.Accounts.Gifts["LATE"] = ["1~1~7"];
        int gold = Gold;
        GiftCodes.Claim("late", () => { });
        DataAPIController.SwitchToTempData();
        _online.Stage.Run(1);
        DataAPIController.SwitchToMainData(isOverride: false);
        _online.Stage.Run(1);
        Assert.Equal((gold + 7, gold + 7), (Gold, _online.CloudGold));

        // The upload holds nothing of the unfinished turn, and its message closes no popup on which the run waits.
        bool isRewardRead = false;
        GameManager.OnUploadDataUserToServer(isNotCoutSaveTime: false, isForceSave: false, isShowPopup: true);
        GameManager.CurrentGameMode = GameMode.Campaign;
        DataAPIController.SwitchToTempData();
        Earn(50);
        PopupController.instance.ShowPopup(new RewardPopupParam([Item.Currency(CurrencyType.Gold, 50)], [], () => isRewardRead = true));
        _online.Stage.Run(1);
        _online.Read("save_data_success");
        _online.Game.CloseRewards();
        DataAPIController.SwitchToMainData(isOverride: false);
        GameManager.CurrentGameMode = GameMode.None;
        Assert.Equal((gold + 7, true), (_online.CloudGold, isRewardRead));

        _online.TouchCloud();
        GameManager.OnLoadDataFromServer(isShowPopup: true);
        GameManager.CurrentGameMode = GameMode.Campaign;
        _online.Stage.Run(.5);
        _online.Read("cannot_save_conflict_data_in_battle");
        GameManager.CurrentGameMode = GameMode.None;
    }

    [Fact]
    public void Home_reminds_of_an_old_cloud_save_asks_for_a_rating_and_invites()
    {
        _online.EnterAndLink();
        Assert.Equal(PopupIndex.None, ComeHomeAfter(TimeSpan.FromHours(71)));
        DataAPIController.SetData(true, DataPath.CACHE_BOOL_FLAG, nameof(PopupIndex.RateUsPopup));
        Assert.Equal(PopupIndex.RemidSaveDataPopup, ComeHomeAfter(TimeSpan.FromHours(2)));
        _online.Stage.Escape(1.5);
        Assert.Equal(PopupIndex.RateUsPopup, PopupController.instance.GetTopPopupIndex());
        Assert.Equal(PopupIndex.None, ComeHomeAfter(TimeSpan.FromHours(1)));
        _online.Tap("Community");
        Assert.Equal(PopupIndex.InviteCommunityPopup, PopupController.instance.GetTopPopupIndex());

        PopupIndex ComeHomeAfter(TimeSpan time)
        {
            _online.Stage.UtcNow += time;
            _online.Stage.Run(2);
            _online.Restart();
            _online.Game.EnterHome();
            _online.Stage.Run(2);
            return PopupController.instance.GetTopPopupIndex();
        }
    }
}
