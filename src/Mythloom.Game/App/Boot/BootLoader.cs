using Mythloom.Game.Config;

namespace Mythloom.Game.App;

/// <summary>The way into the game, and back to its menus.</summary>
public class BootLoader : Singleton<BootLoader>
{
    public BootLoader() => Kept = true;

    /// <summary>The game stands on its first view.</summary>
    public static bool IS_INITIALIZED { get; private set; }

    /// <summary>The player leaves whatever mode is running.</summary>
    public static event Action? LeavingMode;

    /// <summary>Leaves the running mode and returns to the menus. The callback runs when the view is shown.</summary>
    public static void GoToMain(ViewIndex view, Action? callback = null, params object[] ViewParam)
    {
        Log.GuardEach(LeavingMode, static leave => leave());
        Clock.TimeScale = 1;
        LoadingController.instance.LoadSceneByIndex(SceneNumber.Menus, () =>
        {
            PlayMenuMusic();
            ViewController.instance.OnSwitchView(view, callback, ViewParam);
        }, static error => Log.Exception(error));
    }

    public static void PlayMenuMusic() => AudioController.instance.PlayMusicTrack(ResourceLoader.menuMusic);
}
