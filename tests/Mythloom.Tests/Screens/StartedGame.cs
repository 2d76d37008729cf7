using Mythloom.Game.App;
using Mythloom.Game.Save;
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

    public void Dispose()
    {
        if (!DataAPIController.IsModelNull) DataAPIController.DeleteData();
        DataAPIController.IsSaveDataOnly = true;
        Stage.Dispose();
        _folder.Dispose();
    }
}
