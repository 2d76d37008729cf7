using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.App;

/// <summary>The general state of the game: the current mode, and whether a battle is in progress.</summary>
public static class GameManager
{
    /// <summary>The number of the build within a version.</summary>
    public const int gameBundle = 1;

    /// <summary>Raised after every call of <see cref="ActiveCombatState"/>, even if it changed nothing.</summary>
    public static event Action? OnGameModeChange;

    /// <summary>Raised before the local save is deleted.</summary>
    [UnusedByGame]
    public static event Action? OnLogoutEvent;

    /// <summary>Raised when something failed that the player may want to report. Without a server it has no listeners.</summary>
    public static event Action? ReportOffered;

    /// <summary>The save's identity on the game server; empty if it has none or no save is loaded.</summary>
    public static string UUID { get; set; } = "";

    /// <summary>The numeric player id, which is the same on every device.</summary>
    public static uint PLAYERUUID => 0;

    /// <summary>The version as it is shown to the player.</summary>
    public static string VersionText => $"v{Device.Version}.{gameBundle}";

    public static GameState GameState { get; set; }

    /// <summary>The current mode; none at home.</summary>
    public static GameMode CurrentGameMode { get; set; }

    /// <summary>The index of the current dungeon run, or -1.</summary>
    public static int CURRENT_DUNGEON_INDEX { get; set; } = -1;

    /// <summary>A console switch for battles and endless maps.</summary>
    [Command("dummy-mode")]
    public static bool isDummyModeOn { get; set; }

    public static void ActiveCombatState(bool isActive)
    {
        GameState = isActive ? GameState.Combat : GameState.Normal;
        OnGameModeChange?.Invoke();
    }

    /// <summary>Called when the player returns home.</summary>
    public static void OnExitGameMode()
    {
        CurrentGameMode = GameMode.None;
        Clock.TimeScale = 1;
        CURRENT_DUNGEON_INDEX = -1;
    }

    /// <summary>For cheats: from now on, quests count as in the campaign.</summary>
    public static void CheatOn()
    {
        Log.Error("Cheat on!");
        CurrentGameMode = GameMode.Campaign;
    }

    [UnusedByGame]
    public static void CheatOff()
    {
        Log.Error("Cheat off!");
        CurrentGameMode = GameMode.None;
    }

    public static void OfferReport() => ReportOffered?.Invoke();

    /// <summary>Deletes all player data on this device.</summary>
    public static void OnLogout()
    {
        Log.CallEachSafely(OnLogoutEvent, static listener => listener());
        DataAPIController.DeleteData();
    }

    public static void OnStopGame() => Clock.TimeScale = 0;

    /// <summary>Resumes the game if its time is stopped. A running game keeps its speed.</summary>
    public static void OnContinueGame()
    {
        if (Clock.TimeScale == 0) Clock.TimeScale = 1;
    }
}
