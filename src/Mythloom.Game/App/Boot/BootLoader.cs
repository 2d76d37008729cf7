using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>Starts the game, and returns to its menus.</summary>
public class BootLoader : Singleton<BootLoader>
{
    public BootLoader() => Kept = true;

    /// <summary>Whether the first view was reached.</summary>
    public static bool IS_INITIALIZED { get; private set; }

    /// <summary>Further steps that need the tables and must run before the first view. Other rooms add theirs.</summary>
    public static List<Action> Preparations { get; } = [];

    /// <summary>Starts the whole game behind the loading screen, from the tables to the first view.</summary>
    /// <param name="tables">Starts to read the tables.</param>
    /// <param name="first">Names the first view.</param>
    public async Task Run(Func<Task> tables, ViewParam first)
    {
        IS_INITIALIZED = false;
        GlobalTooltipController.RegisterInputEvent();
        await Scenes.Load(SceneNumber.Menus);
        // The scene and the loading screen are each enough work for one frame while everything else starts on other threads.
        await Wait.NextFrame;
        await LoadingController.instance.BootLoading(SceneNumber.Menus, Prepare, tables);

        async Task Prepare()
        {
            ResourceLoader.Initialize();
            await Wait.NextFrame;
            ViewController.instance.Initialize();
            foreach (var prepare in Preparations) Log.CallSafely(static prepare => prepare(), prepare);
            ViewController.instance.CreateView(first.View);
            // To show it is as much work again.
            if (Stage.IsSeen) await Wait.NextFrame;
            ViewController.instance.OnSwitchView(first);
            IS_INITIALIZED = true;
        }
    }

    /// <summary>Creates the screens that are still missing. Begins when the first view is open, and ends before a save is entered.</summary>
    public static async Task CreateScreens()
    {
        await ViewController.instance.CreateViews();
        await PopupController.instance.CreatePopups();
    }

    /// <summary>Leaves the running mode and returns to the menus. The callback runs when the view is shown.</summary>
    public static void GoToMain(ViewIndex view, Action? callback = null) => ReturnToMenus(() => ViewController.instance.OnSwitchView(view, callback));

    /// <summary>Returns to the view that the data is for.</summary>
    public static void GoToMain(ViewParam param, Action? callback = null) => ReturnToMenus(() => ViewController.instance.OnSwitchView(param, callback));

    static void ReturnToMenus(Action showView)
    {
        GameManager.OnExitGameMode();
        LoadingController.instance.LoadSceneByIndex(SceneNumber.Menus, () =>
        {
            PlayMenuMusic();
            showView();
        }, failure => LoadingController.OfferRetry(failure, () => ReturnToMenus(showView)).Forget());
    }

    public static void PlayMenuMusic() => AudioController.instance.PlayMusicTrack(ResourceLoader.menuMusic);

    /// <summary>Loads the save again and returns home.</summary>
    [UnusedByGame]
    public static async Task ReloadData()
    {
        if (await SaveEntry.Enter() != null) GoToMain(ViewIndex.HomeView);
    }
}
