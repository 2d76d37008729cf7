using Mythloom.Game.App;

namespace Mythloom.Screens.Home;

/// <summary>The condition for a part of the game. It is open once the player has met it; otherwise it can show the reason.</summary>
/// <param name="unmet">Returns what the player still has to do, or null if the part is open.</param>
public abstract class Access(Func<string?>? unmet)
{
    public bool IsOpen => Unmet is null;

    /// <summary>What the player still has to do, or null if the part is open.</summary>
    public string? Unmet => unmet?.Invoke();

    public static void Refuse(string why) => FlashNoti.ShowPopup(why);

    /// <summary>Returns whether the part is open, and shows the reason if it is not.</summary>
    public bool Check()
    {
        if (Unmet is not { } why) return true;
        Refuse(why);
        return false;
    }

    protected bool TryPass(Action open)
    {
        if (!Check()) return false;
        open();
        return true;
    }
}

/// <summary>Access to a screen that opens by itself.</summary>
/// <param name="enter">Opens the screen.</param>
/// <inheritdoc/>
public class Gate(Func<string?>? unmet, Action enter) : Access(unmet)
{
    public Gate(ViewIndex view, Func<string?>? unmet = null) : this(unmet, () => ViewController.instance.OnSwitchView(view)) { }

    public Gate(PopupIndex popup, Func<string?>? unmet = null) : this(unmet, () => PopupController.instance.ShowPopup(popup)) { }

    public bool TryEnter() => TryPass(enter);
}

/// <summary>Access to a view that can also be opened with data.</summary>
public sealed class ViewGate<TParam>(ViewIndex view, Func<string?>? unmet = null) : Gate(view, unmet) where TParam : ViewParam
{
    public bool TryEnter(TParam param) => TryPass(() => ViewController.instance.OnSwitchView(param));
}

/// <summary>Access to a popup that can also be opened with data.</summary>
public sealed class PopupGate<TParam>(PopupIndex popup, Func<string?>? unmet = null) : Gate(popup, unmet) where TParam : IPopupParam
{
    public bool TryEnter(TParam param) => TryPass(() => PopupController.instance.ShowPopup(param));
}

/// <summary>Access to a screen that cannot be opened without its data, such as a tab of another screen.</summary>
/// <param name="enter">Opens the screen.</param>
/// <inheritdoc/>
public sealed class DataGate<TParam>(Action<TParam> enter, Func<string?>? unmet = null) : Access(unmet)
{
    public bool TryEnter(TParam param) => TryPass(() => enter(param));
}
