using System.Net.NetworkInformation;

namespace Mythloom.Engine;

/// <summary>Properties of the machine and the system.</summary>
public static class Device
{
    /// <summary>The version of the game, such as "1.0.0".</summary>
    public static string Version { get; } = typeof(Device).Assembly.GetName().Version?.ToString(3) ?? "";

    /// <summary>The player's language and country, such as "pt-BR"; only the language if the system names no country.</summary>
    public static string CultureName => Host.Current.CultureName;

    /// <summary>The text on the clipboard; empty if it contains something else.</summary>
    public static string Clipboard { get => Host.Current.Clipboard; set => Host.Current.Clipboard = value; }

    /// <summary>Whether any network is connected.</summary>
    public static bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Called last, when everything is saved, so that the process can end while other threads are still at work.</summary>
    public static void PrepareToEnd() => SystemLibraries.SkipCleanUp();

    /// <summary>Opens a page in the player's browser. Anything but a web address is refused and logged.</summary>
    public static void OpenLink(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp))
            Host.Current.OpenLink(uri.AbsoluteUri);
        else
            Log.Error($"\"{address}\" is no web address.");
    }
}
