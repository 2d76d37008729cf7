using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>Lines of text that appear below each other and fade by themselves.</summary>
public static class ToastController
{
    static string? _notAvailableInDemoString;

    /// <summary>Adds a line. Set by the screens.</summary>
    public static Action<string>? Shown { get; set; }

    public static void PopStringToast(string content) => Shown?.Invoke(content);

    [UnusedByGame]
    public static void NotAvailableInDemo() => PopStringToast(_notAvailableInDemoString ?? Texts.General("not_available_yet"));

    /// <summary>Null restores the usual text, in the player's language.</summary>
    [UnusedByGame]
    public static void SetNotAvailableInDemoString(string? source) => _notAvailableInDemoString = source;
}
