/*
 * Checks the requests that the server API and `HTTPControl` send, and what callers get back when a
 * server refuses, stays silent or cannot be verified. The first two tests talk to the fake server
 * of `OnlineGame` and step the stage so that replies reach their callbacks. The others build an
 * `HTTPControl` or load a settings file directly, and one opens its own TLS listener to see
 * whether any request byte arrives.
 */
using System.Net;
using System.Net.Security;
using System.Net.Sockets;
using System.Security.Authentication;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Screens.Account;
using Mythloom.Tests.Look;

namespace Mythloom.Tests.Screens;

public class EndpointTests
{
    [Fact]
    public void Every_body_has_the_members_that_the_server_expects()
    {
        using var online = new OnlineGame();
        online.Game.EnterHome();
        var (api, save) = (ServerManager.instance.serverAPI, DataAPIController.DataClone);
        // Shared by all the calls below: Keep overwrites it, so each assertion on it must come
        // straight after the call it concerns.
        string answer = "";
        Send(() => api.CreateAnonAccount(save, null, null), "dataUser");
        Send(() => api.ConvertAnonDataToPermanentAccount("ada", GameManager.UUID, save, Keep, null), "userId dataUser isBackup uuid");
        Send(() => api.SigupDataPlayer("ada", save, Keep, null), "userId dataUser");
        Send(() => api.SiginDataPlayer("ada", Keep, null), "userId dataUser");
        // The sign-in reply starts with the time of the update, and only the part up to the minute
        // is compared because the seconds vary with the steps taken.
        Assert.StartsWith("{\"timeUpdate\":\"Monday, 05 January 2026 12:00:", answer);
        Send(() => api.PushLocalData("ada", save, Keep, null), "userId dataUser accesstoken isBackup");
        Send(() => api.SaveDataUser("ada", save, Keep, null), "userId dataUser isBackup uuid");
        // PushLocalData and SaveDataUser both send isBackup, and an ordinary save must send it as
        // false.
        Assert.False((bool)online.Requests.Last().Body["isBackup"]!);
        Send(() => api.CheckUserExist("ada", Keep, null), "userId uuid");
        Send(() => api.CheckUUID("ada", "", isForce: false), "uuid userId");
        Send(() => api.SaveDataIngameByPath("ada", 61, "endlessInfoData/highestStage", Keep, null), "userId dataSave dataPath timeUpdate");
        Send(() => api.GetDataIngameByPath("ada", "endlessInfoData/highestStage", Keep, null), "userId dataPath");
        // The value 61 written by path one call earlier comes back as plain text.
        Assert.Equal("61", answer);
        Send(() => api.ClaimGiftCode("ada", "X", 4, null), "userId code userGiftCodeVersion");
        Send(() => api.DeleteAnonAccount(GameManager.UUID, null, null), "uuid");
        // Single fails on none as well as on two, so exactly one account may remain, and it must
        // be the one whose UUID the local save holds.
        Assert.Equal(Assert.Single(online.Server.Accounts.All).UUID, DataAPIController.GetData<string>(DataPath.UUID));
        Send(() => api.DeleteAccount("ada", save, null, null), "userId dataUser");
        // Keep moves to the last parameter, the failure callback, because the account has just
        // been deleted. The access token must be empty by then as well.
        Send(() => api.SiginDataPlayer("ada", null, Keep), "userId dataUser");
        Assert.Equal((ServerAPI.NoData, ""), (answer, api.AccessToken));

        void Keep(string text) => answer = text;

        // Starts one operation, steps the stage so that its request goes out and is answered, then
        // compares the member names of the latest request body in order.
        void Send(Action operation, string members)
        {
            operation();
            online.Stage.Step(3);
            Assert.Equal(members, string.Join(' ', online.Requests.Last().Body.Select(member => member.Key)));
        }
    }

    [Fact]
    public void A_wrong_key_is_refused_and_a_silent_server_blocks_neither_the_caller_nor_later_requests()
    {
        using var online = new OnlineGame();
        // Collects the answers of all three requests, so the final comparison also proves that
        // none is answered twice.
        List<ServerHTTPDataReponse> answers = [];
        // The wrong key applies only inside this block; disposing the settings ends it before the
        // silent server is tried.
        using (new LocalSettings(new() { serverType = ServerTypeEnum.Local, localServer = online.Server.Host, codeSign = "wrong" }))
        {
            HTTPControl.Instance.Get("report", new { }, null, answers.Add);
            online.Stage.Step(3);
        }
        online.Server.Faults["report"] = new(200, "{}") { IsWithheld = true };
        // A short time limit lets a withheld reply fail within the steps below.
        using var impatient = new LocalSettings(HTTPControl.ServerDefine, timeLimit: .3);
        var http = HTTPControl.Instance;
        http.Post("report", new { }, null, answers.Add);
        // Post has returned although no reply exists, and while it is pending the icon shows and
        // further requests are held off.
        Assert.Single(InSight.Seen<RequestIcon>());
        Assert.False(ServerManager.instance.CheckCanRequest());
        http.WatchRequest(40);
        online.Stage.Step(3);
        Assert.Empty(InSight.Seen<RequestIcon>());

        // The waiting time adds up over requests, and the answer still arrives once.
        http.Post("report", new { }, null, answers.Add);
        // 22 leaves the request waiting and 2 more, 24 in these two calls, end the wait.
        http.WatchRequest(22);
        Assert.True(http.IsRequestWaiting);
        http.WatchRequest(2);
        Assert.False(http.IsRequestWaiting);
        online.Stage.Step(3);
        // Only the refused key carries a status from the server, 403. The two withheld replies end
        // as a general error with status 0.
        Assert.Equal([new("Wrong client key", "", 403), new(HTTPControl.GeneralError, "", 0), new(HTTPControl.GeneralError, "", 0)], answers);
    }

    /// <summary>
    /// Local gives an http address and the other two types https. ServerReal takes the first entry,
    /// a.example, and the misspelt member localSever yields an empty address instead of an
    /// exception.
    /// </summary>
    [Theory]
    [InlineData("""{ "serverType": "Local", "localServer": "127.0.0.1:8080" }""", "http://127.0.0.1:8080/api/")]
    [InlineData("""{ "serverType": "ServerTest", "testingServer": "test.example" }""", "https://test.example/api/")]
    [InlineData("""{ "serverType": "ServerReal", "servers": [{ "serverUrl": "a.example" }, { "serverUrl": "b.example" }] }""", "https://a.example/api/")]
    [InlineData("""{ "serverType": "Local", "localSever": "x" }""", "")]
    public void The_settings_file_names_the_server_and_a_mistake_in_it_leaves_the_game_offline(string file, string url)
    {
        using var content = new OtherContent(("server.json", file));
        Assert.Equal(url, ServerDefineLocal.Load().BaseUrl);
    }

    [Fact]
    public void A_server_with_an_untrusted_certificate_is_sent_nothing()
    {
        using var stage = new Headless();
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // Valid from 1970 to 2999, so an expired date cannot be why the client refuses it.
        using var certificate = new CertificateRequest("CN=127.0.0.1", key, HashAlgorithmName.SHA256)
            .CreateSelfSigned(DateTimeOffset.UnixEpoch, new(new(2999, 1, 1)));
        // Port 0 lets the system pick a free port, which LocalEndpoint then puts into the server
        // address.
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        using var http = new HTTPControl(new() { serverType = ServerTypeEnum.Local });
        http.SetupServerHost($"https://{listener.LocalEndpoint}/api/");
        List<ServerHTTPDataReponse> answers = [];
        http.Post("report", new { }, null, answers.Add);

        // Accepting blocks this thread until the client connects, so the request must already be
        // running in the background.
        Assert.Equal(-1, FirstByteOfRequest());
        stage.Step(2);
        Assert.Equal([new(HTTPControl.GeneralError, "", 0)], answers);

        int FirstByteOfRequest()
        {
            using var client = listener.AcceptTcpClient();
            using var tls = new SslStream(client.GetStream());
            try
            {
                tls.AuthenticateAsServer(certificate);
                // A closed stream reads as -1 and a failed handshake is turned into -1 below, so
                // it does not matter at which point the client breaks off. A byte of a request
                // would read as 0 to 255 and fail the test.
                return tls.ReadByte();
            }
            catch (Exception failure) when (failure is IOException or AuthenticationException)
            {
                return -1;
            }
        }
    }

    [Fact]
    public void The_real_server_is_never_reached_without_tls()
    {
        using var http = new HTTPControl(new() { serverType = ServerTypeEnum.ServerReal, servers = [new() { serverUrl = "one.example" }] });
        // The plain http address is rejected with an exception, and the check after it shows that
        // the https host from the settings is still in place.
        Assert.Throws<ArgumentException>(() => http.SetupServerHost("http://one.example/api/"));
        Assert.True(http.IsSameHost("https://one.example/api/"));
    }

    /// <summary>
    /// An exception from the ping would fail this test, so the failure has to come back as a plain
    /// false.
    /// </summary>
    [Fact]
    public void A_ping_that_cannot_be_sent_answers_false() => Assert.False(HTTPControl.PingHost("0.0.0.0"));
}
