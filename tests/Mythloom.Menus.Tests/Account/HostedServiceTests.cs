using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Server;
using Mythloom.Game.Services;
using Mythloom.Screens.Account;
using Mythloom.Screens.Settings;
using Mythloom.Screens.Title;
using Mythloom.Spare;

namespace Mythloom.Tests.Screens;

public sealed class HostedServiceTests : IDisposable
{
    readonly FakeServices _services = new();

    static ServerManager Server => ServerManager.instance;

    public void Dispose() => AnalyticsEventManager.Service = null;

    [Fact]
    public void An_anonymous_user_of_the_service_becomes_one_of_the_server_and_later_a_permanent_one()
    {
        _services.SignInAnonymously();
        using var online = new OnlineGame(_services.All);
        online.Game.EnterHome();
        var account = Assert.Single(online.Server.Accounts.All);
        Assert.Equal((null, null, account.UUID), (_services.CurrentUser, account.UserId, GameManager.UUID));

        online.Restart();
        ((AuthenView)ViewController.instance.currentView!).Login();
        online.Stage.Run(.5);
        online.Read("maybe_lose_local_data", "Yes");
        online.Stage.Run(1);
        online.Read("link_account_success");
        Assert.Equal("ada", Assert.Single(online.Server.Accounts.All).UserId);
        Assert.Equal(ServerPath.CONVERT_DATA_ANONYMOUS_USER_TO_PERMANENT, online.Requests.Last().Path);

        ((AuthenView)ViewController.instance.currentView!).LogOut();
        online.Stage.Run(.5);
        online.Tap("Play as guest");
        Assert.Empty(online.Server.Accounts.All);
        Assert.Empty(online.Game.Complaints);
    }

    [Fact]
    public void Linking_tells_its_failures_apart()
    {
        using var online = new OnlineGame(_services.All);
        online.Game.EnterHome();
        (bool IsSignedIn, bool IsGivenUp, string? Failure, HTTPCode? Result, bool StaysSignedIn)[] cases =
        [
            (false, true, null, null, false), (true, true, null, HTTPCode.NO, false), (true, false, "is already associated", HTTPCode.Not_Acceptable, false),
            (true, false, "down", null, false), (true, false, null, HTTPCode.OK, true),
        ];
        foreach (var (isSignedIn, isGivenUp, failure, expected, staysSignedIn) in cases)
        {
            _services.CurrentUser = isSignedIn ? new("ada", false, []) : null;
            _services.IsGivenUp = isGivenUp;
            _services.LinkFailure = failure;
            HTTPCode? result = null;
            Server.LinkGoogleAndUploadData(code => result = code);
            online.Stage.Run(.2);
            Assert.Equal((expected, staysSignedIn), (result, Server.IsNotAnonymous));
        }
        Server.OnUnLink().Forget();
        Assert.False(Server.IsAccountGoogle);
    }

    [Fact]
    public void The_title_enters_the_save_of_an_answer_or_else_uploads_its_own()
    {
        using var online = new OnlineGame(_services.All);
        online.EnterAndLink();
        int gold = OnlineGame.Gold;
        foreach (var (answer, expected) in new[] { (online.Cloud.ToJsonString(), gold), ("{}", gold + 3) })
        {
            OnlineGame.Earn(3);
            online.Restart();
            ((AuthenView)ViewController.instance.currentView!).OnChoiceDataVersion(answer);
            online.Stage.Run(2);
            Assert.Equal((ViewIndex.HomeView, expected, expected), (ViewController.instance.currentView!.index, OnlineGame.Gold, online.CloudGold));
        }
    }

    [Fact]
    public void Events_wait_in_a_bounded_cache_and_milestones_are_sent_once_across_starts()
    {
        _services.IsOnline = false;
        using var online = new OnlineGame(_services.All);
        online.EnterAndLink();
        for (int i = 0; i < AnalyticsEventManager.CacheLimit + 20; i++) AnalyticsEventManager.PushEvent("tick", "n", $"{i}", isJustOneTime: false);
        _services.IsOnline = true;
        online.Restart();
        Assert.Equal((AnalyticsEventManager.CacheLimit - 1, "tick n=21"), (_services.Events.Count, _services.Events[0]));
        _services.Events.Clear();
        online.Game.EnterHome();
        AnalyticsEventManager.PushEvent("click_tap_to_play_to_create_new");
        online.ChangeDevice();
        online.Tap("Sign in");
        online.Stage.Run(1);
        Assert.Equal(["click_tap_to_play_to_create_new", "login_success_from_authenview"], _services.Events);
        Assert.Equal("", Preferences.GetText(AnalyticsEventManager.CACHE_KEY));

        _services.Push("secret-token", new("loom", "ada", new Dictionary<string, string> { ["news"] = "good" }));
        string log = string.Concat(online.Stage.Lines);
        Assert.Equal((true, true, false), (_services.IsReportingCrashes, log.Contains("Key = news value: good"), log.Contains("secret-token")));
    }

    [Fact]
    public void A_map_and_a_main_quest_are_reported_once()
    {
        using var online = new OnlineGame(_services.All);
        online.Game.EnterHome();
        online.Game.BeginRun();
        DataCampaignModeAPI.OnFinishMap(1, 17);
        DataCampaignModeAPI.OnFinishMap(1, 17);
        Game.Quests.QuestnAchievementController.instance.Add(TaskType.WinBattles, 3, true);
        Assert.True(MainQuestAPI.TryClaimReward(0, out _));
        Assert.Equal(
            [
                "click_tap_to_play_to_create_new", "first_time_enter_map_01", "clear_caimpain_map_count count=1", "first_time_clear_map_01",
                "complete_main_quest_0",
            ],
            _services.Events);
    }

    [Fact]
    public void Apple_gets_the_digest_of_the_nonce_that_the_caller_gets()
    {
        using var stage = new Headless();
        var apple = new FakeApple();
        var authen = new AppleAuthen(apple);
        List<AuthenResult> results = [];
        new AppleAuthen(null).SignIn(results.Add);
        authen.SignIn(results.Add);
        var result = Assert.Single(results);
        Assert.True(result.isSuccess);
        Assert.Equal("id", result.idToken);
        Assert.Equal("code", result.authCode);
        Assert.Equal(apple.Nonce, result.nonce);
        Assert.Equal(apple.Nonce, AppleAuthen.GenerateSHA256NonceFromRawNonce(result.rawNonce!));
        Assert.Equal("ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad", AppleAuthen.GenerateSHA256NonceFromRawNonce("abc"));
        Assert.DoesNotContain('W', AppleAuthen.GenerateRandomString(5000));
        Assert.DoesNotContain((byte)0, Convert.FromBase64String(AppleAuthen.GenerateNonce(5000)));

        authen.AttemptQuickLogin();
        Assert.Equal("user", Preferences.GetText(AppleAuthen.APP_USER_ID));
        authen.CheckCredentialStatusForUserId("user").Forget();
        Assert.False(Preferences.Has(AppleAuthen.APP_USER_ID));
    }

    [Fact]
    public void The_developers_panels_work()
    {
        using var online = new OnlineGame();
        var google = new GoogleAuthen(_services, "");
        Open(new DemoAuthenIAP(_services, google), "Anonymous", "Link", "Unlink", "Sign out", "Google");
        Assert.Equal("ada", _services.CurrentUser!.Id);
        Assert.Contains(online.Stage.Lines, line => line.Text == "google.com is linked");
        Open(new TestAuthenGoogle(google), "Get token", "ada", "Sign out");
        Assert.Null(_services.CurrentUser);

        SettingPopupMobile.RequestAds();
        Assert.Equal("On show ads: SUCCESS", online.Stage.Lines[^1].Text);

        List<string> heard = [];
        var row = new GiftCodeItemControl();
        var reward = new RewardValueItemControl();
        var claim = new ClaimGiftCode();
        row.OnSetup(new(new() { code = "A", giftCodeName = "Spring" }, clicked => heard.Add(clicked.Param!.data.code)));
        reward.OnSetup(new("1~1~5", deleted => heard.Add(deleted.Value)));
        claim.StartClaim();
        Open(new Column().With(row, reward, claim), "Spring", "Delete", "OK");
        Assert.Equal(["A", "1~1~5"], heard);
        Assert.False(claim.On);

        void Open(Node panel, params ReadOnlySpan<Spot> buttons)
        {
            Layers.Canvas(LayerOrder.Popups).Add(panel);
            online.Stage.Step();
            online.Tap(buttons);
            panel.Destroy();
        }
    }

    sealed class FakeApple : IAppleSignIn
    {
        public event Action<string> CredentialsRevoked
        {
            add { }
            remove { }
        }

        public string Nonce { get; private set; } = "";

        public void Update() { }

        public Task<AppleCredential> SignIn(string hashedNonce)
        {
            Nonce = hashedNonce;
            return QuickLogin();
        }

        public Task<AppleCredential> QuickLogin() => Task.FromResult(new AppleCredential("user", [.. "id"u8], [.. "code"u8]));

        public Task<AppleCredentialState> GetCredentialState(string userId) => Task.FromResult(AppleCredentialState.Revoked);
    }
}
