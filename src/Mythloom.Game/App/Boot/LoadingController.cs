namespace Mythloom.Game.App;

/// <summary>What covers the screen while something is loaded.</summary>
public interface ILoadingScreen
{
    bool IsShown { get; set; }

    /// <summary>0 to 1.</summary>
    float Progress { set; }
}

/// <summary>The numbers of the scenes.</summary>
public static class SceneNumber
{
    public const int Boot = 0, Menus = 1, Gameplay = 2, Tutorial = 3;
}

/// <summary>Changes scenes behind the loading screen. A newer change replaces the one under way.</summary>
public class LoadingController : Singleton<LoadingController>
{
    public LoadingController() => Kept = true;

    /// <summary>The name of the scene that was last asked for.</summary>
    public static string CurrentScene { get; private set; } = "";

    /// <summary>Set by the screens; without them scenes change unseen.</summary>
    public static ILoadingScreen? Screen { get; set; }

    /// <summary>Nothing can be pressed: the game starts, or a scene changes.</summary>
    public static bool IsCovered { get; private set; }

    /// <summary>Panels that must not outlive a scene join here and close themselves.</summary>
    public static event Action? Closing;

    /// <summary>Pictures and other things that the new scene needs, by its number.</summary>
    public static List<Func<int, Task>> Preparations { get; } = [];

    public void ForceTooltipHide() => Log.GuardEach(Closing, static close => close());

    /// <summary>Returns at once. Exactly one of the callbacks runs, or none when another change replaces this one.</summary>
    /// <param name="index">See <see cref="SceneNumber"/>.</param>
    /// <param name="callBack">The new scene stands; the loading screen still covers it.</param>
    /// <param name="onError">The change failed.</param>
    /// <param name="onStart">The old scene is about to go.</param>
    /// <param name="isHoldLastFrame">Gives the new scene a moment more before it is seen.</param>
    public void LoadSceneByIndex(int index, Action callBack, Action<Exception> onError, Action? onStart = null, bool isHoldLastFrame = true) =>
        throw new NotImplementedException();
}
