using Mythloom.Game.App;

namespace Mythloom.Screens.Home;

/// <summary>The way into a part of the game. It is open when the player has earned it; else it says why not.</summary>
/// <param name="unmet">What the player still has to do, or null.</param>
/// <param name="enter">Leads on, with what the screen is opened with.</param>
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

    /// <summary>Whether the player may go on. If not, he is told why.</summary>
    public bool Check()
    {
        if (unmet?.Invoke() is not { } why) return true;
        Refuse(why);
        return false;
    }

    /// <param name="param">What the screen is opened with.</param>
    public bool TryEnter(params object[] param)
    {
        if (!Check()) return false;
        enter(param);
        return true;
    }
}
