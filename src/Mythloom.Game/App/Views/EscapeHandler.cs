namespace Mythloom.Game.App;

/// <summary>Handles Escape: the topmost open thing closes.</summary>
public static class EscapeHandler
{
    static readonly List<Func<bool>> Handlers = [], Disabling = [];

    /// <summary>Listens to the keyboard until the stage closes.</summary>
    public static void Listen()
    {
        Handlers.Clear();
        Disabling.Clear();
        Keyboard.Unclaimed += static press =>
        {
            if (press.Key == Key.Escape) GoBack();
        };
    }

    /// <summary>
    /// Adds a handler for screens outside the stack of views, such as those of a run. Handlers run after the popups, the latest first, and return whether they
    /// did something. Disposing the handle removes it.
    /// </summary>
    public static IDisposable AddHandler(Func<bool> handler)
    {
        Handlers.Add(handler);
        return R3.Disposable.Create(() => Handlers.Remove(handler));
    }

    /// <summary>Disables Escape while the condition holds, even for popups. Disposing the handle removes the condition.</summary>
    public static IDisposable Disable(Func<bool> condition)
    {
        Disabling.Add(condition);
        return R3.Disposable.Create(() => Disabling.Remove(condition));
    }

    public static void GoBack()
    {
        if (Disabling.Exists(static holds => holds())) return;
        // A second press was meant for the thing that is already closing.
        if (LoadingController.IsCovered || PopupController.instance.IsClosing) return;
        if (GlobalTooltipController.currentTooltipShower != null) GlobalTooltipController.TryHideTooltip();
        else if (PopupController.instance.TopPopup is { } popup) popup.OnBack();
        else if (!Enumerable.Reverse(Handlers).Any(static handler => handler())) ViewController.instance.GoBack();
    }
}
