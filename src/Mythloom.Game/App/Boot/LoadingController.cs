using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.App;

/// <summary>The numbers of the scenes.</summary>
public static class SceneNumber
{
    public const int Boot = 0, Menus = 1, Gameplay = 2, Tutorial = 3;
}

/// <summary>Starts the game and changes its scenes behind the loading screen. A newer change replaces the one under way.</summary>
public class LoadingController : Singleton<LoadingController>
{
    const float Step = .01f;

    /// <summary>How full the bar gets before the tables are there, before a scene stands, and when all is ready.</summary>
    const float TablesDone = .3f, SceneDone = .6f, AllDone = .9f;

    /// <summary>Seconds for which the new scene settles before it is seen, and for which the full bar shows.</summary>
    const double Settling = .2, Farewell = .2;

    /// <summary>Seconds after which the new scene is shown although some of it is still being painted.</summary>
    const double LongestPainting = 2;

    CancellationTokenSource? _sceneByIndexCTS;
    float _counter;

    public LoadingController() => Kept = true;

    /// <summary>The name of the scene that was last asked for.</summary>
    public static string CurrentScene { get; private set; } = "";

    /// <summary>Set by the screens; without them everything loads unseen.</summary>
    public static ILoadingScreen? Screen { get; set; }

    /// <summary>Where the player goes next; half of the loading screens show it.</summary>
    public static string NextPlace { get; set; } = "isles";

    /// <summary>Nothing can be pressed: the game starts, or a scene changes.</summary>
    public static bool IsCovered { get; private set; }

    /// <summary>Everything was covered (true) or can be seen again.</summary>
    public static event Action<bool>? Covered;

    /// <summary>Panels that must not outlive a scene join here and close themselves.</summary>
    public static event Action? Closing;

    /// <summary>What a scene needs before it is seen, by the scene's number. Whoever has something to load joins.</summary>
    public static List<Func<int, Task>> Preparations { get; } = [];

    /// <summary>Starts the game behind the loading screen.</summary>
    /// <param name="index">The scene on stage.</param>
    /// <param name="callback">Makes everything that needs the tables; called anew when it failed and the player tries again.</param>
    /// <param name="funcOnStart">Loads the tables. Without them nothing may go on: the player can only try again or quit.</param>
    public async Task BootLoading(int index, Func<Task> callback, Func<Task> funcOnStart)
    {
        Cover();
        (CurrentScene, _counter) = (Scenes.NameOf(index), 0);
        // The tables are read while the art comes up; the bar waits for it.
        var tables = funcOnStart();
        if (Screen != null) await Screen.Show(LoadingArt.HeroesComing);
        while (!await TryFollow(tables, TablesDone)) tables = funcOnStart();
        Show(TablesDone);
        while (!await TryFollow(callback(), 1)) Show(TablesDone);
        Show(1);
        await Uncover(Token);
    }

    public void ForceTooltipHide()
    {
        GlobalTooltipController.TryHideTooltip();
        Log.GuardEach(Closing, static close => close());
    }

    /// <summary>Returns at once. One of the callbacks runs later, or none when another change replaces this one.</summary>
    /// <param name="index">See <see cref="SceneNumber"/>.</param>
    /// <param name="callBack">The new scene stands; the loading screen still covers it.</param>
    /// <param name="onError">The change failed. The loading screen stays for whatever is tried next.</param>
    /// <param name="onStart">The old scene is about to go.</param>
    /// <param name="isHoldLastFrame">Gives the new scene a moment more before it is seen.</param>
    public void LoadSceneByIndex(int index, Action callBack, Action<Exception> onError, Action? onStart = null, bool isHoldLastFrame = true)
    {
        _sceneByIndexCTS?.Cancel();
        _sceneByIndexCTS = CancellationTokenSource.CreateLinkedTokenSource(Token);
        Load(index, callBack, onError, onStart, isHoldLastFrame, _sceneByIndexCTS.Token).Forget();
    }

    /// <summary>Offers to try again what failed behind the loading screen.</summary>
    public static async Task OfferRetry(Exception failure, Action retry)
    {
        Log.Exception(failure);
        if (Screen == null) return;
        await Screen.Fail(failure.Message);
        retry();
    }

    async Task Load(
        int index, Action callBack, Action<Exception> onError, Action? onStart, bool isHoldLastFrame, CancellationToken token)
    {
        try
        {
            ForceTooltipHide();
            Cover();
            var scene = Scenes.Load(index);
            CurrentScene = Scenes.NameOf(index);
            onStart?.Invoke();
            Screen?.Show(Chance.Looks.NextSingle() <= .5f ? LoadingArt.Place : LoadingArt.Heroes).Forget();
            _counter = 0;
            while (!scene.IsDone)
            {
                _counter = Math.Min(_counter + Step, Math.Max(SceneDone, scene.Progress));
                Show(_counter);
                await Wait.NextFrame.With(token);
            }
            Show(SceneDone);
            await Follow(Prepare(index), 1, token);
            Show(AllDone);
            // Building a scene, saving and setting the scene up are each enough for one frame.
            await Wait.NextFrame.With(token);
            DataAPIController.SaveIntoDeviceIfDirty();
            await Wait.NextFrame.With(token);
            callBack();
            if (isHoldLastFrame) await Wait.RealSeconds(Settling).With(token);
            else await Wait.EndOfFrame.With(token);
            Show(1);
            await Wait.RealSeconds(Farewell).With(token);
            await Uncover(token);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            if (token.IsCancellationRequested) Log.Exception(failure);
            else onError(failure);
        }
    }

    static Task Prepare(int index)
    {
        var cleaning = ResourceLoader.instance.ReleaseBattleSprites();
        return index == SceneNumber.Menus ? cleaning : Task.WhenAll([cleaning, .. Preparations.Select(prepare => prepare(index))]);
    }

    async Task<bool> TryFollow(Task task, float most)
    {
        try
        {
            await Follow(task, most);
            return true;
        }
        catch (Exception failure) when (Screen != null && failure is not OperationCanceledException)
        {
            Log.Exception(failure, "The game cannot start");
            await Screen.Fail(failure.Message);
            return false;
        }
    }

    /// <summary>Lets the bar creep on until the work is done, or has failed.</summary>
    async Task Follow(Task task, float most, CancellationToken token = default)
    {
        while (!task.IsCompleted)
        {
            _counter = Math.Min(_counter + Step, most);
            Show(_counter);
            await Wait.NextFrame.With(token);
        }
        await task;
    }

    static void Show(float progress) => Screen?.Progress = progress;

    static void Cover()
    {
        IsCovered = Artworks.MayBeMissing = true;
        Log.GuardEach(Covered, static listener => listener(true));
    }

    /// <summary>As soon as what lies behind is painted.</summary>
    static async Task Uncover(CancellationToken token)
    {
        double latest = Clock.RealTime + LongestPainting;
        do await Wait.EndOfFrame.With(token);
        while (!Artworks.IsWhole && Clock.RealTime < latest);
        IsCovered = Artworks.MayBeMissing = false;
        Screen?.Hide();
        Log.GuardEach(Covered, static listener => listener(false));
    }
}
