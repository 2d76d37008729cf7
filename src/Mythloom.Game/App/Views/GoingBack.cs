namespace Mythloom.Game.App;

/// <summary>What Escape does: of all that is open, the topmost thing closes.</summary>
public static class GoingBack
{
    static readonly List<Func<bool>> Handlers = [];

    /// <summary>Listens to the keyboard until the stage closes.</summary>
    public static void Listen()
    {
        Handlers.Clear();
        Keyboard.Unclaimed += static press =>
        {
            if (press.Key == Key.Escape) Go();
        };
    }

    /// <summary>
    /// For screens outside the stack of views, such as those of a run. The latest is asked first, after the popups; it answers whether it did
    /// something. The handle takes it out again.
    /// </summary>
    public static IDisposable Join(Func<bool> handler)
    {
        Handlers.Add(handler);
        return R3.Disposable.Create(() => Handlers.Remove(handler));
    }

    public static void Go()
    {
        // A second press was meant for what is just closing.
        if (LoadingController.IsCovered || PopupController.instance.IsClosing) return;
        if (GlobalTooltipController.currentTooltipShower != null) GlobalTooltipController.TryHideTooltip();
        else if (PopupController.instance.TopPopup is { } popup) popup.OnBack();
        else if (!Enumerable.Reverse(Handlers).Any(static handler => handler())) ViewController.instance.GoBack();
    }
}
