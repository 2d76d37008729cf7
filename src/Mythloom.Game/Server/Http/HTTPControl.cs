using System.Net.NetworkInformation;
using System.Text;
using Mythloom.Game.App;
using Newtonsoft.Json;

namespace Mythloom.Game.Server;

/// <summary>The HTTP client for the game server: one request at a time, each answered once. Offline every request is refused.</summary>
/// <param name="timeLimit">Seconds after which a request without an answer is aborted.</param>
public sealed class HTTPControl(ServerDefineLocal define, double timeLimit = HTTPControl.maxTimeRequest) : IDisposable
{
    public const string ACCESS_TOKEN = "accesstoken", TIME_UPDATE = "TIME_UPDATE";

    /// <summary>The error of a request without a usable answer.</summary>
    public const string GeneralError = "Some thing wrong, please try again!";

    /// <summary>Seconds of waiting, summed over all requests, after which the next one can be sent although there is no answer yet.</summary>
    public const float maxTimeRequest = 63;

    /// <summary>In bytes; many times the size of the largest save.</summary>
    public const int LargestAnswer = 8 << 20;

    // Redirects are disabled because they would send the client key and the save to another host; the same holds for a proxy in front of a local server.
    readonly Lazy<HttpClient> _client = new(() => new(
        new SocketsHttpHandler { AllowAutoRedirect = false, UseProxy = define.serverType != ServerTypeEnum.Local })
    {
        Timeout = TimeSpan.FromSeconds(timeLimit), MaxResponseContentBufferSize = LargestAnswer,
    });

    string m_ServerHost = define.BaseUrl;
    float currentTimeRequest;

    /// <summary>Raised just before a request is sent.</summary>
    [UnusedByGame]
    public static event Action? UserCanCommunicatedServerEvent = AnalyticsEventManager.CheckCacheExistToPush;

    /// <summary>Raised with true when a request starts, and with false when none is in progress any more.</summary>
    public static event Action<bool>? Waiting;

    public static HTTPControl Instance { get; set; } = new(ServerDefineLocal.Load());

    /// <summary>The current local settings.</summary>
    public static ServerDefineLocal ServerDefine => Instance.Define;

    /// <summary>Whether this is a test server, on which progress does not matter.</summary>
    public bool IsTestServer => define.serverType != ServerTypeEnum.ServerReal;

    public bool IsInternetConnected => define.serverType == ServerTypeEnum.Local || define.HasServer && IsDeviceOnline();

    public bool IsRequestWaiting
    {
        get;
        private set
        {
            field = value;
            Log.CallEachSafely(Waiting, listener => listener(value));
        }
    }

    ServerDefineLocal Define => define;

    /// <summary>False, and logged, for the two statuses with which the server refuses a request.</summary>
    public static bool StatusCodeHttpHandle(HTTPCode status)
    {
        if (status is not (HTTPCode.Bad_Request or HTTPCode.Forbidden)) return true;
        Log.Information(status == HTTPCode.Forbidden ? "Token not found!" : "something wrong!");
        return false;
    }

    /// <summary>Sends one echo request and waits for the reply. Do not call it on the main thread.</summary>
    [UnusedByGame]
    public static bool PingHost(string nameOrAddress)
    {
        try
        {
            using var ping = new Ping();
            return ping.Send(nameOrAddress).Status == IPStatus.Success;
        }
        catch (Exception failure) when (failure is PingException or PlatformNotSupportedException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>Sends a record as JSON. If the request is refused, the player gets a message and the callback never runs.</summary>
    /// <param name="path">Without a leading slash, as in "data-user/check-user-exist".</param>
    /// <param name="rawData">Serialised on another thread, so it must not change any more; null for an empty body.</param>
    /// <param name="headerData">Further headers.</param>
    /// <param name="requestFinishedcallback">Runs once, on the main thread.</param>
    /// <param name="isForcePost">Sends the request even while another one is waiting.</param>
    public void Post(
        string path, object? rawData, IReadOnlyDictionary<string, string>? headerData = null, Action<ServerHTTPDataReponse>? requestFinishedcallback = null,
        bool isForcePost = false) => Request(HttpMethod.Post, path, rawData, headerData, requestFinishedcallback, isForcePost).Forget();

    /// <inheritdoc cref="Post"/>
    [UnusedByGame]
    public void Get(
        string path, object? rawData, IReadOnlyDictionary<string, string>? headerData = null, Action<ServerHTTPDataReponse>? requestFinishedcallback = null,
        bool isForcePost = false) => Request(HttpMethod.Get, path, rawData, headerData, requestFinishedcallback, isForcePost).Forget();

    [UnusedByGame]
    public bool IsSameHost(string url) => m_ServerHost == url;

    /// <exception cref="ArgumentException">The address of the real server does not use TLS.</exception>
    [UnusedByGame]
    public void SetupServerHost(string url) => m_ServerHost = IsTestServer || url.StartsWith("https://", StringComparison.OrdinalIgnoreCase)
        ? url
        : throw new ArgumentException("The real server is reached by HTTPS only.", nameof(url));

    /// <summary>Called once a frame, with its seconds.</summary>
    public void WatchRequest(float seconds)
    {
        if (!IsRequestWaiting) return;
        currentTimeRequest += seconds;
        if (currentTimeRequest > maxTimeRequest) (currentTimeRequest, IsRequestWaiting) = (0, false);
    }

    public void Dispose()
    {
        if (_client.IsValueCreated) _client.Value.Dispose();
    }

    static bool IsDeviceOnline()
    {
        try
        {
            return Device.IsOnline;
        }
        catch (NetworkInformationException failure)
        {
            Log.Warning("Internet fail + " + failure.Message);
            return false;
        }
    }

    async Task Request(
        HttpMethod method, string path, object? rawData, IReadOnlyDictionary<string, string>? headerData, Action<ServerHTTPDataReponse>? finished,
        bool isForced)
    {
        if ((IsRequestWaiting && !isForced ? "waiting_other_request" : IsInternetConnected ? null : "need_internet") is { } refusal)
        {
            Message.HideLoading();
            Message.Warn(refusal);
            return;
        }
        IsRequestWaiting = true;
        Log.CallEachSafely(UserCanCommunicatedServerEvent, static listener => listener());
        ServerHTTPDataReponse answer;
        try
        {
            using var request = new HttpRequestMessage(method, m_ServerHost + path);
            request.Headers.Add("tsa", define.codeSign);
            foreach (var (name, value) in headerData ?? new Dictionary<string, string>()) request.Headers.Add(name, value);
            answer = await Jobs.Run(() => Exchange(request, rawData));
        }
        catch (Exception failure)
        {
            // The message about a malformed header would contain its value.
            Log.Warning($"The server did not answer: {(failure is FormatException ? "the address or a header is malformed" : failure.Message)}");
            answer = new(GeneralError, "", 0);
        }
        IsRequestWaiting = false;
        finished?.Invoke(answer);
    }

    /// <summary>Runs on a worker thread.</summary>
    ServerHTTPDataReponse Exchange(HttpRequestMessage request, object? rawData)
    {
        request.Content = new StringContent(rawData == null ? "" : JsonConvert.SerializeObject(rawData), Encoding.UTF8, "application/json");
        using var response = _client.Value.Send(request);
        using var body = new StreamReader(response.Content.ReadAsStream());
        var (text, code) = (body.ReadToEnd(), (int)response.StatusCode);
        return StatusCodeHttpHandle((HTTPCode)code) ? new("", text, code) : new(text == "" ? GeneralError : text, "", code);
    }
}
