namespace Mythloom.Game.App;

/// <summary>What Escape does: of all that is open, the topmost thing closes.</summary>
public static class GoingBack
{
    static readonly List<Func<bool>> Handlers = [], Holds = [];

    /// <summary>Listens to the keyboard until the stage closes.</summary>
    public static void Listen()
    {
        Handlers.Clear();
        Holds.Clear();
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

    /// <summary>Escape does nothing while the condition holds, not even to popups. The handle takes it out again.</summary>
    public static IDisposable Hold(Func<bool> condition)
    {
        Holds.Add(condition);
        return R3.Disposable.Create(() => Holds.Remove(condition));
    }

    public static void Go()
    {
        if (Holds.Exists(static holds => holds())) return;
        // A second press was meant for what is just closing.
        if (LoadingController.IsCovered || PopupController.instance.IsClosing) return;
        if (GlobalTooltipController.currentTooltipShower != null) GlobalTooltipController.TryHideTooltip();
        else if (PopupController.instance.TopPopup is { } popup) popup.OnBack();
        else if (!Enumerable.Reverse(Handlers).Any(static handler => handler())) ViewController.instance.GoBack();
    }
}
