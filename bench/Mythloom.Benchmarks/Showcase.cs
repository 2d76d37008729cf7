using Mythloom.Game.Config;
using Mythloom.Game.Maps.NodeMapGen;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Home;
using Mythloom.Tests.Screens;
using SkiaSharp;

namespace Mythloom.Benchmarks;

/// <summary>Makes the pictures of the README by playing the game without a window, and the icons. To be run in the repository's root.</summary>
static class Showcase
{
    const string Folder = "docs/pictures", Icon = "content/icon.ico", MacIcon = "src/Mythloom/Mac/icon.icns";
    const int Large = 1600, Small = 960, Quality = 80;

    public static bool Write()
    {
        if (!File.Exists("Mythloom.slnx"))
        {
            Console.Error.WriteLine("Run this in the folder that holds Mythloom.slnx.");
            return false;
        }
        File.WriteAllBytes(Icon, AppIcon.Encode());
        File.WriteAllBytes(MacIcon, AppIcon.EncodeForMac());
        Directory.CreateDirectory(Folder);
        Save("battle", Large, ShowBattle);
        Save("island", Small, ShowIsland);
        Save("dungeon", Small, game => game.BeginDungeon(map: 2, tier: 5, walked: 1, sight: 4));
        Save("home", Small, ShowHome);
        Save("summon", Small, ShowSummon);
        return true;
    }

    static void Save(string name, int width, Action<StartedGame> show)
    {
        using StartedGame game = new();
        show(game);
        game.Stage.Run(2);
        if (game.Complaints.FirstOrDefault() is { } complaint) throw new InvalidOperationException($"{name}: {complaint}");
        using var whole = SKBitmap.Decode(game.Stage.Picture(name));
        using var scaled = whole.Resize(new SKSizeI(width, width * whole.Height / whole.Width), new SKSamplingOptions(SKCubicResampler.Mitchell));
        using var file = scaled.Encode(SKEncodedImageFormat.Webp, Quality);
        File.WriteAllBytes($"{Folder}/{name}.webp", file.ToArray());
        Console.WriteLine($"{Folder}/{name}.webp: {file.Size / 1024} KB");
    }

    static void ShowBattle(StartedGame game)
    {
        const int Chimera = 611;
        game.BeginAtChoice(offers: (StageEventType.EliteMonster, Chimera));
        game.BeginBattle();
        // Moves the pointer away from the hand, where a raised card would cover the enemy.
        game.Stage.Hover(Stage.PixelSize / 2);
    }

    static void ShowIsland(StartedGame game)
    {
        game.EnterHome();
        var map = MapGeneration.Gen(1);
        for (var node = map.GetFirst(); map.path.Count < 3; node = map.GetNode(node.Outgoing[0])!) map.path.Add(node);
        EndlessMapData record = new() { currentMapID = map.path[^1].IdNode, nodeMap = map, mapVisualSeed = 4, state = EndlessMapData.State.Selecting };
        IslandOnScreen.StartEndlessRun(prepare: () => DataAPIController.SetData(record, DataPath.CURRENT_ENDLESS_MAP_DATA));
        game.Stage.AwaitIsland();
    }

    static void ShowHome(StartedGame game)
    {
        game.EnterHome();
        FeatureUnlockAPI.OnFinishCampaignMap(1);
        FeatureUnlockAPI.OnFinishCampaignMap(4);
        game.SkipAnnouncements();
        game.ComeHome(6);
    }

    static void ShowSummon(StartedGame game)
    {
        ShowHome(game);
        Gates.Summon.TryEnter();
    }
}
