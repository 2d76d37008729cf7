namespace Mythloom.Game.App;

/// <summary>Lines that appear beneath each other and fade by themselves.</summary>
public static class ToastController
{
    static string _notAvailableInDemoString = "";

    /// <summary>Adds a line. Set by the screens.</summary>
    public static Action<string>? Shown { get; set; }

    public static void PopStringToast(string content) => Shown?.Invoke(content);

    public static void NotAvailableInDemo() => PopStringToast(_notAvailableInDemoString);

    public static void SetNotAvailableInDemoString(string source) => _notAvailableInDemoString = source;
}
