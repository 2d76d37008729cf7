using System.Net;
using Mythloom.Game.App;
using Mythloom.Game.Server;

namespace Mythloom.Tests.App;

public sealed class ServerTests : IDisposable
{
    readonly Headless _game = new();
    readonly List<string> _said = [];
    readonly List<ServerHTTPDataReponse> _answers = [];

    public ServerTests() => PopupController.PopupCollection = new() { { PopupIndex.CommonPopup, () => new Ear(_said) } };

    public void Dispose()
    {
        PopupController.PopupCollection = [];
        _game.Dispose();
    }

    [Fact]
    public void Offline_every_request_is_refused_and_says_why()
    {
        Assert.False(HTTPControl.Instance.IsInternetConnected);
        HTTPControl.Instance.Post("save", null, null, _answers.Add);
        _game.Run(1);
        Assert.Equal(["need_internet"], _said);
        Assert.Empty(_answers);
        Assert.True(ServerManager.instance.CheckCanRequest());
    }

    [Theory]
    [InlineData(200, "", "fine")]
    [InlineData(404, "", "fine")]
    [InlineData(403, "fine", "")]
    [InlineData(0, "Some thing wrong, please try again!", "")]
    public void One_request_at_a_time_gets_one_answer(int status, string error, string value)
    {
        using var server = new HttpListener();
        string host = $"127.0.0.1:{FreePort()}";
        server.Prefixes.Add($"http://{host}/");
        if (status > 0) server.Start();
        using var control = new HTTPControl(new() { serverType = ServerTypeEnum.Local, localServer = host, codeSign = "key" });
        control.Post("save", new { gold = 7 }, null, _answers.Add);
        control.Post("save", null, null, _answers.Add);
        Assert.Equal(["waiting_other_request"], _said);
        if (status > 0)
        {
            var call = server.GetContext();
            using var body = new StreamReader(call.Request.InputStream);
            Assert.Equal(("/api/save", "key", "{\"gold\":7}"), (call.Request.Url!.AbsolutePath, call.Request.Headers["tsa"], body.ReadToEnd()));
            call.Response.StatusCode = status;
            call.Response.Close("fine"u8.ToArray(), willBlock: true);
        }
        _game.RunUntil(() => _answers.Count > 0);
        Assert.Equal([new(error, value, status)], _answers);
        Assert.False(control.IsRequestWaiting);
    }

    [Fact]
    public void A_server_without_an_address_is_one_that_does_not_answer()
    {
        using var control = new HTTPControl(new() { serverType = ServerTypeEnum.Local, localServer = "" });
        control.Post("save", null, null, _answers.Add);
        Assert.Equal((0, false), (Assert.Single(_answers).code, control.IsRequestWaiting));
    }

    static int FreePort()
    {
        using var listener = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    sealed class Ear(List<string> said) : BasePopup
    {
        public override void OnSetup(IPopupParam? param) => said.Add(((CommonPopupParam)param!).content);
    }
}
