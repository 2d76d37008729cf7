using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Screens.Home;

/// <summary>The way into a part of the game. It is open when the player has earned it and its screen is in the register; else it says why not.</summary>
public sealed class Gate
{
    readonly Func<bool> _isBuilt;
    readonly Action<object[]> _enter;
    readonly Func<string?>? _unmet;

    /// <param name="unmet">What the player still has to do, or null.</param>
    public Gate(ViewIndex view, Func<string?>? unmet = null) =>
        (_isBuilt, _enter, _unmet) = (() => ViewController.ViewCollection.Contains(view),
            param => ViewController.instance.OnSwitchView(view, null, param), unmet);

    /// <param name="enter">Takes the place of switching to the view, for a way that asks something first.</param>
    public Gate(ViewIndex view, Func<string?> unmet, Action<object[]> enter) : this(view, unmet) => _enter = enter;

    /// <inheritdoc cref="Gate(ViewIndex, Func{string})"/>
    public Gate(PopupIndex popup, Func<string?>? unmet = null) =>
        (_isBuilt, _enter, _unmet) = (() => PopupController.PopupCollection.Contains(popup),
            param => PopupController.instance.ShowPopup(popup, null, param.FirstOrDefault() as IPopupParam), unmet);

    public bool IsOpen => Refusal is null;

    /// <summary>Null when open. A missing screen is reported before an unmet requirement.</summary>
    string? Refusal => _isBuilt() ? _unmet?.Invoke() : Texts.General("not_woven_yet");

    public static void Refuse(string why) => FlashNoti.ShowPopup(why);

    /// <summary>Whether the player may go on. If not, he is told why.</summary>
    public bool Check()
    {
        if (Refusal is not { } why) return true;
        Refuse(why);
        return false;
    }

    /// <param name="param">What the screen is opened with.</param>
    public bool TryEnter(params object[] param)
    {
        if (!Check()) return false;
        _enter(param);
        return true;
    }
}
