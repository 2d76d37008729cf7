using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.App;

/// <summary>What everybody may know of the game as a whole: what is being played, and whether a battle is on.</summary>
public static class GameManager
{
    /// <summary>Counts the builds of a version.</summary>
    public const int gameBundle = 1;

    /// <summary>After every call of <see cref="ActiveCombatState"/>, also one that changed nothing.</summary>
    public static event Action? OnGameModeChange;

    /// <summary>Before the local save is deleted.</summary>
    public static event Action? OnLogoutEvent;

    /// <summary>Something failed that the player may want to report. Nobody listens without a server.</summary>
    public static event Action? ReportOffered;

    /// <summary>The save's identity on the game server; empty if it has none or no save is loaded.</summary>
    public static string UUID { get; set; } = "";

    /// <summary>The numeric player id, which is the same on every device.</summary>
    public static uint PLAYERUUID => 0;

    /// <summary>As the player reads it.</summary>
    public static string VersionText => $"v{Device.Version}.{gameBundle}";

    public static GameState GameState { get; set; }

    /// <summary>The mode being played; none at home.</summary>
    public static GameMode CurrentGameMode { get; set; }

    /// <summary>The place of the dungeon run being played, or -1.</summary>
    public static int CURRENT_DUNGEON_INDEX { get; set; } = -1;

    /// <summary>A switch of the console for battles and endless maps.</summary>
    [Command("dummy-mode")]
    public static bool isDummyModeOn { get; set; }

    public static void ActiveCombatState(bool isActive)
    {
        GameState = isActive ? GameState.Combat : GameState.Normal;
        OnGameModeChange?.Invoke();
    }

    /// <summary>The player goes home.</summary>
    public static void OnExitGameMode()
    {
        CurrentGameMode = GameMode.None;
        Clock.TimeScale = 1;
        CURRENT_DUNGEON_INDEX = -1;
    }

    /// <summary>For cheats: quests count as in the campaign from now on.</summary>
    public static void CheatOn()
    {
        Log.Error("Cheat on!");
        CurrentGameMode = GameMode.Campaign;
    }

    public static void CheatOff()
    {
        Log.Error("Cheat off!");
        CurrentGameMode = GameMode.None;
    }

    public static void OfferReport() => ReportOffered?.Invoke();

    /// <summary>Deletes all player data on this device.</summary>
    public static void OnLogout()
    {
        Log.GuardEach(OnLogoutEvent, static listener => listener());
        DataAPIController.DeleteData();
    }

    public static void OnStopGame() => Clock.TimeScale = 0;

    /// <summary>Lets a stopped game go on. One that runs keeps its pace.</summary>
    public static void OnContinueGame()
    {
        if (Clock.TimeScale == 0) Clock.TimeScale = 1;
    }
}
