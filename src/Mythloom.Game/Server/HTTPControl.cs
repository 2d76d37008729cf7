using System.Text;
using Mythloom.Game.App;
using Newtonsoft.Json;

namespace Mythloom.Game.Server;

/// <summary>One answer of the server. It is good when there is no error.</summary>
/// <param name="error">What the server refused with, or why there was no answer.</param>
/// <param name="value">Its text otherwise.</param>
/// <param name="code">Its status; 0 without an answer.</param>
public sealed record ServerHTTPDataReponse(string error, string value, int code);

/// <summary>The game's only road to its server: one request at a time, each answered once. Offline every request is refused.</summary>
public sealed class HTTPControl(ServerDefineLocal define) : IDisposable
{
    /// <summary>Seconds after which others may ask although nobody has answered.</summary>
    public const float maxTimeRequest = 63;

    readonly HttpClient _client = new();
    bool _isRequestWaiting;
    float _currentTimeRequest;

    /// <summary>Just before a request leaves: whoever has something for the server sends it now.</summary>
    public static event Action? UserCanCommunicatedServerEvent = AnalyticsEventManager.CheckCacheExistToPush;

    /// <summary>A request is under way (true), or none any more.</summary>
    public static event Action<bool>? Waiting;

    public static HTTPControl Instance { get; set; } = new(ServerDefineLocal.Load());

    /// <summary>What players do here does not count.</summary>
    public bool IsTestServer => define.serverType != ServerTypeEnum.ServerReal;

    public bool IsInternetConnected => define.serverType == ServerTypeEnum.Local || define.serverType != ServerTypeEnum.Offline && Device.IsOnline;

    public bool IsRequestWaiting
    {
        get => _isRequestWaiting;
        private set
        {
            _isRequestWaiting = value;
            _currentTimeRequest = 0;
            Log.GuardEach(Waiting, listener => listener(value));
        }
    }

    /// <summary>Sends a record as JSON. A refused request tells the player why, and its callback never runs.</summary>
    /// <param name="path">Without a leading slash, as in "data-user/check-user-exist".</param>
    /// <param name="rawData">Written with its public members; none for an empty body.</param>
    /// <param name="headerData">Further headers.</param>
    /// <param name="requestFinishedcallback">Runs once, on the main thread.</param>
    /// <param name="isForcePost">Also while another request is waiting.</param>
    public void Post(
        string path, object? rawData, IReadOnlyDictionary<string, string>? headerData = null, Action<ServerHTTPDataReponse>? requestFinishedcallback = null,
        bool isForcePost = false)
    {
        if (IsRequestWaiting && !isForcePost) Refuse("waiting_other_request");
        else if (!IsInternetConnected) Refuse("need_internet");
        else Send(path, rawData, headerData, requestFinishedcallback).Forget();
    }

    /// <summary>Once a frame, with its seconds.</summary>
    public void WatchRequest(float seconds)
    {
        if (!IsRequestWaiting) return;
        _currentTimeRequest += seconds;
        if (_currentTimeRequest > maxTimeRequest) IsRequestWaiting = false;
    }

    public void Dispose() => _client.Dispose();

    internal static void Refuse(string reason)
    {
        PopupController.instance.ShowPopup(PopupIndex.CommonPopup, null, new CommonPopupParam("warning", reason, new ButtonData("confirm", ButtonType.Tier1)));
        PopupController.instance.HidePopup(PopupIndex.LoadingPopup);
    }

    async Task Send(string path, object? rawData, IReadOnlyDictionary<string, string>? headerData, Action<ServerHTTPDataReponse>? finished)
    {
        IsRequestWaiting = true;
        Log.GuardEach(UserCanCommunicatedServerEvent, static listener => listener());
        ServerHTTPDataReponse answer;
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, define.BaseUrl + path);
            request.Headers.Add("tsa", define.codeSign);
            foreach (var (name, value) in headerData ?? new Dictionary<string, string>()) request.Headers.Add(name, value);
            request.Content = new StringContent(rawData == null ? "" : JsonConvert.SerializeObject(rawData), Encoding.UTF8, "application/json");
            using var response = await _client.SendAsync(request);
            string text = await response.Content.ReadAsStringAsync();
            int code = (int)response.StatusCode;
            answer = code is 400 or 403 ? new(text, "", code) : new("", text, code);
        }
        catch (Exception failure) when (failure is HttpRequestException or OperationCanceledException or IOException or FormatException)
        {
            Log.Warning($"The server did not answer: {failure.Message}");
            answer = new("Some thing wrong, please try again!", "", 0);
        }
        IsRequestWaiting = false;
        finished?.Invoke(answer);
    }
}
