/*
 * Drives the gift code, report, rating and community popups through a running game and checks both
 * what the player sees and what the fake server receives. The online tests set a reply in
 * `Server.Faults` or a gift in `Server.Accounts.Gifts`, tap through a popup, then read the
 * message, the gold or the last request. State carries on within a test, so the steps depend on
 * their order. The offline test starts a game with local settings in place of the server.
 */
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Server;
using Mythloom.LocalServer;
using Mythloom.Screens.Account;
using Mythloom.Screens.Console;
using static Mythloom.Tests.Screens.OnlineGame;

namespace Mythloom.Tests.Screens;

public class CodeAndReportTests
{
    /// <summary>A hero, a currency, books, supplies and a skin that this version lacks, and a debt.</summary>
    static readonly string[] Unknown = ["2~9999~0", "1~99999~5", "4~999~1", "6~999~1", "8~9~1", "1~1~-5"];

    [Fact]
    public void A_gift_is_granted_once_and_is_in_the_uploaded_save()
    {
        using var online = new OnlineGame();
        // The claim succeeds even though its second entry starts with 999, whereas one entry of
        // Unknown is enough to fail a whole gift.
        online.Server.Accounts.Gifts["WELCOME"] = ["1~1~500", "999~1~1"];
        online.Game.EnterHome();
        int gold = Gold;
        // Typed in lower case with a space, the code still has to match WELCOME.
        online.Claim("wel come");
        online.Read("link_account_after_claim_giftcode", "Yes");
        online.Read("link_account_success");
        // The gold in the cloud equals the local gold, so the upload happened after the grant and
        // not before it.
        Assert.Equal((gold + 500, gold + 500, PopupIndex.RewardPopup), (Gold, online.CloudGold, PopupController.instance.GetTopPopupIndex()));

        // The server answers again with the gift, but the save remembers the code.
        online.Claim("WELCOME");
        online.Read("giftcode_claimed");
        online.Stage.Picture("gift-code");
        (Reply Reply, string Message)[] refusals =
        [
            (Reply.Refuse(101), "giftcode_not_exist"), (Reply.Refuse(104), "giftcode_reach_limit_claim"), (Reply.Refuse(108), "backup_file_with_wrong_user"),
            (new(400, "words"), "giftcode_expired"), (new(500, "{}"), "server_no_answer"),
            (new(200, """{"rewardData":["1~1~5","nonsense"]}"""), "giftcode_claimed_failed"),
            (new(200, """{"rewardData":["103~1~2000000000"]}"""), "giftcode_claimed_failed"),
            .. Unknown.Select(static gift => (new Reply(200, $$"""{"rewardData":["1~1~5","{{gift}}"]}"""), "giftcode_claimed_failed")),
            (new(200, """{"dataInGame":"{\"DataVersionFix\":99}"}"""), "please_upgrade_newest_game_version"),
            (new(200, """{"dataInGame":"{\"DataVersionFix\":1}"}"""), "cloud_load_failed"),
        ];
        // The code stays in the field, so each round only swaps the reply and taps Claim again.
        foreach (var (reply, message) in refusals)
        {
            online.Server.Faults[ServerPath.CLAIM_GIFT_CODE] = reply;
            online.Tap("Claim");
            online.Read(message);
        }
        // A gift is granted whole or not at all. Seven of the refused replies begin with a valid
        // 1~1~5, so granting entries up to the bad one would have added 35 gold here.
        Assert.Equal(gold + 500, Gold);

        online.Server.Faults.Clear();
        // This refusal must not mark the code as used, because the same code is claimed with
        // success further down.
        online.Server.Accounts.Gifts["MORE"] = [Unknown[0]];
        online.Claim("more");
        online.Read("giftcode_claimed_failed");

        // After an update, the game can read the same gift.
        online.Server.Faults[ServerPath.SAVE_DATA_PLAYER] = new(503, "");
        online.Server.Accounts.Gifts["MORE"] = ["1~1~7"];
        online.Claim("more");
        // The upload is answered with 503, yet the gift stays granted locally: 500 from the first
        // code and 7 from this one make 507.
        Assert.Equal((gold + 507, PopupIndex.RewardPopup), (Gold, PopupController.instance.GetTopPopupIndex()));
        // With the last upload failed, the next claim first asks which save to keep, and answering
        // No ends the claim without a gift.
        online.Claim("another");
        online.Read("data_server_conflict_please_choice_version", "No");
        online.Read("giftcode_claimed_failed");
    }

    [Fact]
    public void A_report_carries_save_and_log_but_no_secret_and_only_one_is_sent_a_minute()
    {
        using var online = new OnlineGame(width: 1280, height: 720);
        online.EnterAndLink();
        // Kept so that the end of the test can search for the token in everything written or
        // shown.
        string token = ServerManager.instance.serverAPI.AccessToken;
        Assert.StartsWith("token-", token);
        ProLog.Append(new InvalidOperationException("the loom broke"));
        online.Server.Faults[ServerPath.Report] = new(500, "");
        online.Tap("Report", "Description");
        // A description of spaces alone counts as empty, so Send leaves the popup open.
        online.Stage.Type("  ");
        online.Tap("Send", "Description");
        Assert.Equal(PopupIndex.ReportPopup, PopupController.instance.GetTopPopupIndex());
        online.Stage.Type(string.Concat(Enumerable.Repeat("The harpy would not fall. ", 7)));
        // Shift with Left selects backwards over 90 of the 182 typed characters, which puts a
        // selection into the picture.
        for (int i = 0; i < 90; i++) online.Stage.Press(Key.Left, shift: true);
        online.Stage.Picture("report");
        online.Tap("Send");
        // The server answered 500, so the log must survive for the next attempt.
        Assert.Contains("the loom broke", ProLog.Extract());

        online.Server.Faults.Clear();
        // Nothing is typed this time. The harpy text found in the request below shows that a
        // failed send keeps the description.
        online.Tap("Report", "Send");
        online.Read("report_bug_response");
        var report = online.Requests.Last().Body;
        // The order of the members is compared as well as their names.
        Assert.Equal(["email", "description", "lang", "cultureInfo", "build", "os", "log", "dataVersion", "userData"], report.Select(member => member.Key));
        string log = StringCompressor.Unzip((string?)report["log"]), save = StringCompressor.Unzip((string?)report["userData"]);
        Assert.Contains("harpy", (string?)report["description"]);
        Assert.Contains("the loom broke", log);
        // Once a report is accepted the log is emptied, the opposite of what the failed send did.
        Assert.Equal((GameManager.UUID, ""), (CloudCopy.Read(save)!.UUID, ProLog.Extract()));
        // Pending preferences have to reach the disk before the file is read, or a secret among
        // them would be missed.
        Preferences.Flush();
        string written = log + save + string.Concat(online.Stage.Lines) + File.ReadAllText(Path.Combine(Preferences.Folder!, "preferences.txt"));
        Assert.All([token, ClientKey], secret => Assert.DoesNotContain(secret, written));

        online.Tap("Report", "Suggestion", "Description");
        online.Stage.Type("More harpies");
        online.Tap("Send");
        // Just under a minute remains, so the text goes on with fifty-odd seconds, such as 58.
        Assert.Contains(InSight.Words(), text => text.StartsWith("You can send the next one in 5"));
        online.Tap("Confirm");
        // Moving the stage's clock ends the wait without real time passing.
        online.Stage.UtcNow += TimeSpan.FromMinutes(1);
        online.Tap("Send");
        online.Read("submit_suggestion_response");
        var (path, suggestion) = online.Requests.Last();
        // The indexer gives null for an absent member too, so this holds whether log and userData
        // are left out or sent as null.
        Assert.Equal((ServerPath.Suggestion, null, null), (path, suggestion["log"], suggestion["userData"]));

        PopupController.instance.HideAllPopup();
        // The scene loader throws, and the failed start must lead to the advice to report and then
        // to the report popup.
        GameplayModes.Start(GameMode.Campaign, static () => new CampaignGameplayMode(), static () => throw new IOException("no scene"));
        online.Stage.Run(5);
        online.Read("recommend_to_report");
        Assert.Equal(PopupIndex.ReportPopup, PopupController.instance.GetTopPopupIndex());
    }

    [Fact]
    public void Only_a_good_rating_leads_to_the_store_and_the_community_has_its_links()
    {
        using var online = new OnlineGame();
        Press(PopupIndex.RateUsPopup, "Star 3", "Rate");
        Assert.False(RateUsPopup.HasDatelyRateUsDone);
        // No star is tapped here, so the popup's initial rating has to count as a good one.
        Press(PopupIndex.RateUsPopup, "Rate");
        Assert.True(RateUsPopup.HasDatelyRateUsDone);
        Press(PopupIndex.InviteCommunityPopup, "Join the community");
        Press(PopupIndex.ExitGamePopup, "Join the community");
        // The list is exact and in order, so a link opened by the three-star rating would show up
        // as an extra first entry.
        Assert.Equal(["https://store.example/game", "https://chat.example/", "https://forum.example/"], online.Stage.OpenedLinks);

        void Press(PopupIndex popup, params ReadOnlySpan<Spot> buttons)
        {
            // Hiding the earlier popups first keeps the taps from landing on one left open by the
            // previous call.
            PopupController.instance.HideAllPopup();
            PopupController.instance.ShowPopup(popup);
            online.Stage.Run(.5);
            online.Stage.Picture($"{popup}");
            online.Tap(buttons);
        }
    }

    [Theory]
    [InlineData("")]
    [InlineData("OPEN123456")]
    [InlineData("open123456")]
    public void Offline_nothing_of_the_server_is_seen_and_only_a_console_code_brings_the_field(string consoleCode)
    {
        using var settings = new LocalSettings(new() { consoleCode = consoleCode });
        using var game = new StartedGame();
        Assert.DoesNotContain("Sign in", InSight.Words());
        Assert.Null(InSight.Named<Button>("Report"));
        game.EnterHome();
        // Offline this offer must change nothing visible, which the missing Report word below
        // confirms.
        GameManager.OfferReport();
        PopupController.instance.ShowPopup(PopupIndex.SettingPopup);
        game.Stage.Run(.5);
        // Intersect keeps only those of the three words that are on screen, so Account and Report
        // must be absent in every case.
        Assert.Equal(consoleCode == "" ? [] : ["Gift code"], InSight.Words().Intersect(["Account", "Gift code", "Report"]));
        if (consoleCode == "") return;
        game.Stage.TapEach(.3, "Gift code", "Code");
        // The same typed text has to match both the upper-case and the lower-case setting, so case
        // and spaces are ignored.
        game.Stage.Type("open 123 456");
        game.Stage.Tap("Claim");
        // After the code is claimed, taps one to three on the version text leave the console
        // closed and the fourth opens it.
        for (int presses = 1; presses <= 4; presses++)
        {
            game.Stage.Tap(GameManager.VersionText);
            Assert.Equal(presses == 4, DebugConsole.IsOpen);
        }
    }
}
