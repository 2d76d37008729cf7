using Material.Icons;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Theme;
using Mythloom.Screens.Widgets;

namespace Mythloom.Screens.Settings;

/// <summary>The buttons with which a run is given up or left. Both ask first, and the run ends only once the settings have closed.</summary>
sealed class LeaveRunButtons : Node
{
    readonly TextButton _abandon, _leave;
    readonly Action<Action> _closeThen;
    SettingPopupParam _param = SettingPopupParam.PopupSettingMenu();

    /// <param name="closeThen">Closes the settings, then runs the action.</param>
    public LeaveRunButtons(Action<Action> closeThen)
    {
        _closeThen = closeThen;
        Size = new(812, 72);
        Add(_abandon = new TextButton("", icon: MaterialIconKind.FlagVariant)
        {
            Anchor = Anchor.Left, Size = new(392, 72), Dye = Colour.Danger, Clicked = Abandon,
        });
        Add(_leave = new TextButton("", icon: MaterialIconKind.Home) { Anchor = Anchor.Right, Size = new(392, 72), Clicked = Leave });
    }

    public void Setup(SettingPopupParam param)
    {
        _param = param;
        _abandon.Sign = SignOf(param.keyAbaddon, MaterialIconKind.FlagVariant);
        _leave.Sign = SignOf(param.keyOptional, MaterialIconKind.Home);

        static MaterialIconKind SignOf(string key, MaterialIconKind usual) => key == "retry" ? MaterialIconKind.Restart : usual;
    }

    public void WriteTexts()
    {
        _abandon.Caption.Text = Texts.General(_param.keyAbaddon);
        _leave.Caption.Text = Texts.General(_param.keyOptional);
    }

    public void Abandon()
    {
        if (_param.overrideAbandonAction is { } instead) instead();
        else if (_param.parent is { } mode) Ask(mode.OnAbandon, _param.keyAbaddon == "abaddon" ? "abaddon_title" : "warning", mode.KeyAbaddonQuestion);
    }

    public void Leave()
    {
        if (_param.parent is not { } mode) return;
        // Only a run that is left for the main menu waits there; a puzzle begins again, and a mirage is over.
        if (_param.keyOptional == "return_to_main_menu") Ask(mode.OnExitToMainMenu, "leave_run", mode.KeyLeaveQuestion);
        else Ask(mode.OnExitToMainMenu, "warning", mode.KeyAbaddonQuestion);
    }

    void Ask(Action leave, string title, string question) =>
        PopupController.instance.ShowPopup(CommonPopupParam.ConfirmPopup(() => _closeThen(leave), null, null, title, question));
}
