using System.Net.NetworkInformation;

namespace Mythloom.Engine;

/// <summary>The machine around the game.</summary>
public static class Device
{
    /// <summary>Of the game, such as "1.0.0".</summary>
    public static string Version { get; } = typeof(Device).Assembly.GetName().Version?.ToString(3) ?? "";

    /// <summary>The player's language and country, such as "pt-BR"; only the language where the system names no country.</summary>
    public static string CultureName => Host.Current.CultureName;

    /// <summary>The text that the player copied last; empty if it was something else.</summary>
    public static string Clipboard { get => Host.Current.Clipboard; set => Host.Current.Clipboard = value; }

    /// <summary>Whether any network is connected at all.</summary>
    public static bool IsOnline => NetworkInterface.GetIsNetworkAvailable();

    /// <summary>Shows a page in the player's browser. Anything but a web address is refused and logged.</summary>
    public static void OpenLink(string address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp))
            Host.Current.OpenLink(uri.AbsoluteUri);
        else
            Log.Error($"\"{address}\" is no web address.");
    }
}
