namespace Mythloom.Game.Server;

public enum ServerTypeEnum { Local = 0, ServerTest = 1, ServerReal = 2, Offline = 3 }

/// <summary>The settings of the server. To use one, put "server.json" beside the game's content; without it the game is offline.</summary>
public sealed class ServerDefineLocal
{
    const string File = "server.json";

    /// <summary>Hosts without "https://".</summary>
    public string defaultServer = "", testingServer = "", localServer = "localhost";

    /// <summary>The game's identifiers at the sign-in and advertising services.</summary>
    public string signInClientId = "", adUnit = "";

    /// <summary>With a local server only: the account that signing in uses, without a password.</summary>
    public string localAccount = "";

    /// <summary>Web addresses. An empty one hides its button.</summary>
    public string storeLink = "", communityLink = "", inviteLink = "";

    /// <summary>Only the first one is used.</summary>
    public ServerDefineByRegoin[] servers = [];

    public ServerTypeEnum serverType = ServerTypeEnum.Offline;

    /// <summary>The key with which the game identifies itself to the server.</summary>
    public string codeSign = "";

    /// <summary>Entering it as a gift code enables the developer's console. If it is empty, the console cannot be opened.</summary>
    public string consoleCode = "";

    /// <summary>The host of the chosen server; empty offline.</summary>
    public string HostName => serverType switch
    {
        ServerTypeEnum.Offline => "",
        ServerTypeEnum.Local => localServer,
        ServerTypeEnum.ServerTest => testingServer,
        ServerTypeEnum.ServerReal => servers.FirstOrDefault()?.serverUrl ?? "",
        _ => defaultServer,
    };

    /// <summary>The root of all requests; empty offline.</summary>
    public string BaseUrl => HasServer ? $"{(serverType == ServerTypeEnum.Local ? "http" : "https")}://{HostName}/api/" : "";

    /// <summary>If false, everything about accounts, the cloud and reports is hidden.</summary>
    public bool HasServer => serverType != ServerTypeEnum.Offline;

    /// <summary>A file with a mistake is logged, and the game is then offline.</summary>
    public static ServerDefineLocal Load()
    {
        try
        {
            return ContentFiles.Has(File) ? ContentFiles.ReadJson<ServerDefineLocal>(File) : new();
        }
        catch (Exception failure) when (failure is FormatException or IOException or UnauthorizedAccessException)
        {
            Log.Error(failure.Message);
            return new();
        }
    }

    /// <summary>A real server and the regions for which it is intended.</summary>
    public sealed class ServerDefineByRegoin
    {
        public string serverUrl = "", regions = "";
    }
}
