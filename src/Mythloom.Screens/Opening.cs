using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Save;
using Mythloom.Game.Server;
using Mythloom.Screens.Account;
using Mythloom.Screens.Home;
using Mythloom.Screens.Settings;
using Mythloom.Screens.Shell;
using Mythloom.Screens.Title;
using SkiaSharp;

namespace Mythloom.Screens;

/// <summary>Starts the game: loads what the loading screen needs, and everything else while it is visible.</summary>
public static class Opening
{
    static Task? _tables, _titleCode, _title;

    /// <summary>Begins to read the tables on other threads, before there is a window.</summary>
    public static void ReadAhead()
    {
        _tables = BeginTables();
        SpareCores.Run(new Task(Pictures.Prepare));
        // After the tables, because more threads at once would delay the window.
        _titleCode = _tables.ContinueWith(static _ =>
        {
            SpareCores.Run(new Task(AuthenView.ReadFiles));
            FirstUse.CompileForTitle();
        }, TaskContinuationOptions.ExecuteSynchronously);
    }

    public static void Start()
    {
        // Painted on other threads.
        _title = AuthenView.Prepare();
        SpareCores.Run(new Task(PrepareFonts));
        ScreenJoints.Join();
        GameSettingConfig.ChooseLanguage();
        if (!Window.IsPlaceKnown) DisplaySettings.Restore();
        GameSettingConfig.FollowWindow();
        Volume.ApplyAll();
        Register.Start();
        Stage.Root.Add(new InputController { Kept = true });
        Layers.Canvas(LayerOrder.Toasts).Add(new QuestNotiPopup(), new Toasts(), new HoldRing { Kept = true }, new RequestIcon());
        LoadingController.Screen = Layers.Canvas(LayerOrder.Loading).Add(new LoadingScreen());
        EscapeHandler.Listen();
        ServerManager.instance.Init();
        GameManager.SwitchCursor(CursorMode.Normal);
        Boot().Forget();
    }

    static async Task Boot()
    {
        await BootLoader.instance.Run(ReadTables, new AuthenViewParam());
        if (Artworks.OnDemand) return;
        PrepareSounds().Forget();
        var code = SpareCores.Run("First use", static () => SpareCores.Work(FirstUse.Compile));
        // Gives the title screen time to open first. With few cores, that code is needed sooner than it is compiled.
        double opened = Clock.RealTime;
        await Wait.Until(() => Clock.RealTime - opened >= (code.IsCompleted ? .5 : 2.5));
        HomeStage.Prepare().Forget();
        LoadingScreen.PrepareOneByOne().Forget();
        await BootLoader.CreateScreens();
        if (ViewController.instance.GetView<BaseView>(ViewIndex.HomeView) is { } home) Artworks.Prepare(home);
        await Task.WhenAll(Jobs.Run(PreloadShared), Texts.ReadAhead());
    }

    /// <summary>
    /// After the title's music, which would otherwise begin later on a machine with few cores. A sound that is played earlier is rendered at once.
    /// </summary>
    static async Task PrepareSounds()
    {
        await Wait.Until(static () => AudioController.instance.Music is { Clip.IsReady: true });
        Sounds.Prepare();
    }

    /// <summary>Loads what every screen or battle needs while the title screen is open. Figures and locations are loaded when a screen needs them.</summary>
    static void PreloadShared()
    {
        Dissolve.Prepare();
        foreach (string name in StageEffects.Names) StageEffects.Find(name);
        ResourceLoader.TryOutDialogues<DialogueDataSO>();
    }

    /// <summary>Draws a text in advance, because the first one takes longest: fonts have to be loaded.</summary>
    static void PrepareFonts()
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
        // A second attempt, after the first has failed, reads the tables anew, and does without the preparations for the title.
        var tables = Interlocked.Exchange(ref _tables, null) ?? BeginTables();
        var title = Task.WhenAll(_title ?? Task.CompletedTask, _titleCode ?? Task.CompletedTask);
        (_title, _titleCode) = (null, null);
        var sounds = Jobs.Run(static () => Sounds.ReadAhead(ResourceLoader.menuMusic));
        // If several fail, the player is told of the first.
        await Task.WhenAll(Jobs.Run(ContentFiles.CheckSizes), Jobs.Run(() => tables.GetAwaiter().GetResult()), Jobs.Run(Pictures.Prepare), sounds);
        // The frame that creates the title would otherwise stand still until its files are read and its code is compiled.
        await title;
        DataAPIController.Prepare().Forget();
    }

    static Task BeginTables()
    {
        Task<Task> reading = new(static () => ConfigController.InitConfig(SpecialEventCollection.PreProcess));
        SpareCores.Run(reading);
        return reading.Unwrap();
    }
}
