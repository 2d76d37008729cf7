using Mythloom.Game;
using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Screens.Account;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Title;
using SkiaSharp;

namespace Mythloom.Screens;

/// <summary>The way into the game: what must stand before the loading screen is seen, and what is brought up behind it.</summary>
public static class Opening
{
    public static void Start()
    {
        // Painted and rendered beside the main thread while the tables are read.
        LoadingScreen.Prepare();
        AuthenView.Prepare();
        Task.Run(ReadLetters);
        PrepareMusic().Forget();
        ScreenJoints.Join();
        GameSettingConfig.ChooseLanguage();
        GameSettingConfig.FollowWindow();
        Volume.ApplyAll();
        Register.Start();
        Stage.Root.Add(new InputController { Kept = true });
        Layers.Canvas(LayerOrder.Toasts).Add(new QuestNotiPopup(), new Toasts(), new HoldRing { Kept = true }, new RequestIcon());
        LoadingController.Screen = Layers.Canvas(LayerOrder.Loading).Add(new LoadingScreen());
        GoingBack.Listen();
        ServerManager.instance.Init();
        GameManager.SwitchCursor(CursorMode.Normal);
        Boot().Forget();
    }

    static async Task Boot()
    {
        await BootLoader.instance.Run(ReadTables, ViewIndex.AuthenView, new AuthenViewParam());
        if (Artworks.OnDemand) return;
        // The title opens first.
        await Wait.RealSeconds(.5);
        if (ViewController.instance.GetView<BaseView>(ViewIndex.HomeView) is { } home) Artworks.Prepare(home);
        await Task.WhenAll(Jobs.Run(PreloadShared), Texts.ReadAhead());
    }

    static async Task PrepareMusic()
    {
        if (await Jobs.Run(static () => ResourceLoader.GetAudioBGM(ResourceLoader.menuMusic)) is { } piece) Sounds.Music(piece)?.Prepare();
    }

    /// <summary>While the player looks at the title: what every screen or battle needs. Figures and places are read when a screen needs them.</summary>
    static void PreloadShared()
    {
        Pictures.Prepare();
        Dissolve.Prepare();
        foreach (string name in StageEffects.Names) StageEffects.Find(name);
        // Opens the system's fonts, which the list of languages asks for.
        _ = GameSettingConfig.OfferedLanguages.Count();
    }

    /// <summary>The first word of all takes longest: fonts are opened and letters cut.</summary>
    static void ReadLetters()
    {
        foreach (var style in new[] { Theme.Type.Label, Theme.Type.Body, Theme.Type.Strong, Theme.Type.Note })
        {
            using var word = new TextLayout("Mythloom", style);
            using var sheet = SKSurface.Create(new SKImageInfo(8, 8));
            word.Draw(sheet.Canvas, new(word.Measure(), Anchor.Centre));
        }
    }

    static async Task ReadTables()
    {
        var joints = Jobs.Run(Joints.Check);
        await Jobs.Run(static () => ConfigController.InitConfig().GetAwaiter().GetResult());
        await joints;
        Sounds.PrepareCues();
        DataAPIController.Prepare();
    }
}
