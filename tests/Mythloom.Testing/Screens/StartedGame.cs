using Mythloom.Game.App;
using Mythloom.Game.LiveEvents;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens;
using Mythloom.Screens.Home;

namespace Mythloom.Tests.Screens;

/// <summary>The whole game as the player starts it, on its title screen, with a save in its own folder.</summary>
public sealed class StartedGame : IPlayedGame, IDisposable
{
    readonly TemporaryFolder _folder = new();
    readonly List<string> _earlierComplaints = [];

    public StartedGame(int width = 1920, int height = 1080, int seed = 1) => Start(new(seed, width: width, height: height));

    public Headless Stage { get; private set; } = null!;

    Host IPlayedGame.Stage => Stage;

    public IEnumerable<string> Complaints =>
        _earlierComplaints.Concat(Stage.Lines.Where(line => line.Level >= LogLevel.Warning).Select(line => line.Text + line.Exception));

    /// <summary>Closes the game as if by closing its window, and starts it again.</summary>
    /// <param name="meanwhile">Called between closing and starting.</param>
    public void Restart(Action? meanwhile = null, int daysAway = 0)
    {
        var seed = Chance.Range(1, int.MaxValue);
        var later = Stage.UtcNow.AddDays(daysAway).AddMinutes(5);
        var size = Mythloom.Engine.Stage.PixelSize;
        Window.Quit();
        Stage.RunUntil(() => Stage.IsOver);
        _earlierComplaints.AddRange(Complaints.Skip(_earlierComplaints.Count).ToList());
        Stage.Dispose();
        ForgetTheRun();
        meanwhile?.Invoke();
        Start(new(seed, later, (int)size.X, (int)size.Y));
    }

    /// <summary>Goes from the title screen into the save.</summary>
    public void EnterHome()
    {
        Stage.Tap("Play");
        Stage.RunUntil(() => ViewController.instance.currentView?.index == ViewIndex.HomeView && DataAPIController.IsSaveData);
        Stage.Run(1.5);
    }

    /// <summary>Prevents the home screen from announcing the features that are unlocked so far.</summary>
    public void SkipAnnouncements() => MarkFeaturesSeen();

    /// <summary>Like <see cref="SkipAnnouncements"/>, for a game in a window.</summary>
    public static void MarkFeaturesSeen()
    {
        foreach (var flag in typeof(PlayerInfo).GetFields().Where(field => field.Name.StartsWith("isFirstTimeSeeing")))
            DataAPIController.SetData(false, $"{DataPath.PLAYER_INFO}/{flag.Name}");
        Preferences.SetText(AppearContentManager.AppearContentKey, """{ "first_endless_pass": true, "first_arcanum": true }""");
        if (ChainDealAPI.CheckChainDealEvent()) DataAPIController.SetData(false, DataPath.PATH_IS_FIRST_TIME_CHAIN_DEAL_EVENT_APPEAR);
    }

    /// <summary>Opens the home screen anew, which then announces what has changed.</summary>
    public void ComeHome(double pause = 1)
    {
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView);
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        Stage.Run(pause);
    }

    public void CloseRewards()
    {
        for (int i = 0; i < 6 && PopupController.instance.GetTopPopupIndex() == PopupIndex.RewardPopup; i++)
            Stage.Escape();
    }

    /// <summary>Starts a run of the campaign from the home screen, without the choice of map and hero and without the map's opening dialogue.</summary>
    /// <param name="prepare">Changes the record of the new run before it is played.</param>
    public void BeginRun(int map = 1, int hero = 17, Action? prepare = null)
    {
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = hero, mapId = map });
        prepare?.Invoke();
        GameManager.StartCampaignMode();
        Stage.RunUntil(() => !LoadingController.IsCovered);
        Stage.Run(.5);
        Stage.ReadToTheEnd();
    }

    /// <summary>Ends the game. The test fails if a warning or an error was logged.</summary>
    public void EndWithoutComplaints()
    {
        string[] complaints = [.. Complaints];
        Dispose();
        Assert.Empty(complaints);
    }

    public void Dispose()
    {
        ForgetTheRun();
        if (!DataAPIController.IsModelNull) DataAPIController.DeleteData();
        DataAPIController.IsSaveDataOnly = true;
        Stage.Dispose();
        DataAPIController.Unload();
        _folder.Dispose();
    }

    /// <summary>Clears what a new process wouldn't know.</summary>
    static void ForgetTheRun()
    {
        GameManager.OnExitGameMode();
        GameManager.ActiveCombatState(false);
        DataPath.SetupModePath("");
    }

    void Start(Headless stage)
    {
        Stage = stage;
        // A test that failed before it could clean up has left its own.
        DataAPIController.Unload();
        Preferences.Open(_folder.Path);
        Opening.Start();
        Stage.RunUntil(() => BootLoader.IS_INITIALIZED && !LoadingController.IsCovered);
        Stage.Run(1.5);
    }
}
