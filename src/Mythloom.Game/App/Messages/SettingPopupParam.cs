using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>What the settings need to know about a running mode: how the player leaves it, and the texts of the buttons for that.</summary>
public interface ILeavableMode
{
    GameMode gameMode { get; }

    string KeySettingAbaddon { get; }

    /// <summary>Key of the general text that asks whether to end the run or battle for good, and says what that costs.</summary>
    string KeyAbaddonQuestion { get; }

    string KeySettingOptional { get; }

    /// <summary>Key of the general text that asks whether to leave the run for now, and says what that costs.</summary>
    string KeyLeaveQuestion { get; }

    void OnAbandon();

    void OnExitToMainMenu();
}

/// <summary>Whether the settings are opened in the menus or in a run.</summary>
public sealed class SettingPopupParam : IPopupParam
{
    public PopupIndex Popup => PopupIndex.SettingPopup;

    /// <summary>The running mode; none in the menus.</summary>
    public ILeavableMode? parent { get; private init; }

    /// <summary>For the sign-in screen: the account can be linked, but gift codes, cloud saves, credits and the buttons for leaving a run are hidden.</summary>
    public bool isAuthenSetting { get; init; }

    public string keyAbaddon { get; private init; } = "abaddon";

    public string keyOptional { get; private init; } = "return_to_main_menu";

    /// <summary>Replaces abandoning the run, including the question.</summary>
    public Action? overrideAbandonAction { get; private init; }

    public static SettingPopupParam PopupSettingMenu() => new();

    public static SettingPopupParam PopupSettingIngame(ILeavableMode parent, Action? overrideAbandonAction = null) => new()
    {
        parent = parent,
        keyAbaddon = parent.KeySettingAbaddon,
        keyOptional = parent.KeySettingOptional,
        overrideAbandonAction = overrideAbandonAction,
    };
}
