using Mythloom.Game.App;

namespace Mythloom.Screens.Home;

/// <summary>Access to a part of the game. It is open once the player has met its condition; otherwise it can show the reason.</summary>
/// <param name="unmet">Returns what the player still has to do, or null if the gate is open.</param>
/// <param name="enter">Opens the screen.</param>
public class Gate(Func<string?>? unmet, Action enter)
{
    public Gate(ViewIndex view, Func<string?>? unmet = null) : this(unmet, () => ViewController.instance.OnSwitchView(view))
    {
    }

    public Gate(PopupIndex popup, Func<string?>? unmet = null) : this(unmet, () => PopupController.instance.ShowPopup(popup))
    {
    }

    public bool IsOpen => unmet?.Invoke() is null;

    public static void Refuse(string why) => FlashNoti.ShowPopup(why);

    /// <summary>Returns whether the gate is open, and shows the reason if it is not.</summary>
    public bool Check()
    {
        if (unmet?.Invoke() is not { } why) return true;
        Refuse(why);
        return false;
    }

    public bool TryEnter() => TryPass(enter);

    protected bool TryPass(Action open)
    {
        if (!Check()) return false;
        open();
        return true;
    }
}

/// <summary>Access to a view that can also be opened with data.</summary>
public sealed class ViewGate<TParam>(ViewIndex view, Func<string?>? unmet = null) : Gate(view, unmet) where TParam : ViewParam
{
    public bool TryEnter(TParam param) => TryPass(() => ViewController.instance.OnSwitchView(param));
}

/// <summary>Access to a popup that can also be opened with data.</summary>
public sealed class PopupGate<TParam>(PopupIndex popup, Func<string?>? unmet = null) : Gate(popup, unmet) where TParam : IPopupParam
{
    readonly PopupIndex _popup = popup;

    public bool TryEnter(TParam param) => TryPass(() => PopupController.instance.ShowPopup(_popup, null, param));
}
