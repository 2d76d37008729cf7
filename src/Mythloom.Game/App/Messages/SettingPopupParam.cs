using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>What the settings need to know of a running mode: how the player leaves it, and what the buttons for that say.</summary>
public interface ILeavableMode
{
    GameMode gameMode { get; }

    string KeySettingAbaddon { get; }

    string KeySettingOptional { get; }

    void OnAbandon();

    void OnExitToMainMenu();
}

/// <summary>Whether the settings are opened in the menus or in a run.</summary>
public sealed class SettingPopupParam : PopupParam
{
    /// <summary>The running mode; none in the menus.</summary>
    public ILeavableMode? parent { get; private init; }

    /// <summary>For a sign-in screen: the account can be linked, but there are no gift codes, cloud saves, credits or ways out of a run.</summary>
    public bool isAuthenSetting { get; init; }

    public string keyAbaddon { get; private init; } = "abaddon";

    public string keyOptional { get; private init; } = "return_to_main_menu";

    /// <summary>Takes the place of giving up the run, question included.</summary>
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
