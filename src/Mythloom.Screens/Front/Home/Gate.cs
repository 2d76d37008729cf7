using Mythloom.Game.App;

namespace Mythloom.Screens.Home;

/// <summary>Access to a part of the game. It is open once the player has met its condition; otherwise it can show the reason.</summary>
/// <param name="unmet">Returns what the player still has to do, or null if the gate is open.</param>
/// <param name="enter">Opens the screen with the given parameters.</param>
public sealed class Gate(Func<string?>? unmet, Action<object[]> enter)
{
    public Gate(ViewIndex view, Func<string?>? unmet = null) : this(unmet, param => ViewController.instance.OnSwitchView(view, null, param))
    {
    }

    public Gate(PopupIndex popup, Func<string?>? unmet = null)
        : this(unmet, param => PopupController.instance.ShowPopup(popup, null, param.FirstOrDefault() as IPopupParam))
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

    /// <param name="param">Parameters for the screen.</param>
    public bool TryEnter(params object[] param)
    {
        if (!Check()) return false;
        enter(param);
        return true;
    }
}
