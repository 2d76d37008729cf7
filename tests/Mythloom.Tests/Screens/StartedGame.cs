using Mythloom.Game.App;
using Mythloom.Game.Modes;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens;

namespace Mythloom.Tests.Screens;

/// <summary>The whole game as the player starts it, on its title, with a save in a folder of its own.</summary>
public sealed class StartedGame : IDisposable
{
    readonly TemporaryFolder _folder = new();

    public StartedGame(int width = 1920, int height = 1080)
    {
        Stage = new(width: width, height: height);
        Preferences.Open(_folder.Path);
        Opening.Start();
        Stage.RunUntil(() => BootLoader.IS_INITIALIZED && !LoadingController.IsCovered);
        Stage.Run(1.5);
    }

    public Headless Stage { get; }

    public IEnumerable<string> Complaints => Stage.Lines.Where(line => line.Level >= LogLevel.Warning).Select(line => line.Text + line.Exception);

    /// <summary>From the title into the save.</summary>
    public void EnterHome()
    {
        Stage.Tap("Play");
        Stage.RunUntil(() => ViewController.instance.currentView?.index == ViewIndex.HomeView && DataAPIController.IsSaveData);
        Stage.Run(1.5);
    }

    /// <summary>From home into a run of the campaign, past the screens that choose map and hero, and past the words with which the map opens.</summary>
    /// <param name="prepare">Changes the record of the new run before it is played.</param>
    public void BeginRun(int map = 1, int hero = 17, Action? prepare = null)
    {
        DataPath.SetupModePath("campaignData/currentData/adventureData");
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = hero, mapId = map });
        prepare?.Invoke();
        GameManager.StartCampaignMode();
        Stage.RunUntil(() => !LoadingController.IsCovered);
        Stage.Run(.5);
        Stage.ReadToTheEnd();
    }

    public void Dispose()
    {
        GameManager.OnExitGameMode();
        GameManager.ActiveCombatState(false);
        if (!DataAPIController.IsModelNull) DataAPIController.DeleteData();
        DataAPIController.IsSaveDataOnly = true;
        Stage.Dispose();
        _folder.Dispose();
    }
}
