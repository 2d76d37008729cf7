using Mythloom.Game.Config;
using Mythloom.Game.Save;

namespace Mythloom.Game.App;

/// <summary>The numbers of the scenes.</summary>
public static class SceneNumber
{
    public const int Boot = 0, Menus = 1, Gameplay = 2, Tutorial = 3;
}

/// <summary>Starts the game and changes its scenes behind the loading screen. A newer change replaces the one in progress.</summary>
public class LoadingController : Singleton<LoadingController>
{
    const float Step = .01f;

    /// <summary>The progress of the bar when the tables are loaded, when the scene exists, and when everything is ready.</summary>
    const float TablesDone = .3f, SceneDone = .6f, AllDone = .9f;

    /// <summary>Seconds between the end of loading and showing the scene, and seconds for which the full bar is visible.</summary>
    const double SettlingSeconds = .2, FullBarSeconds = .2;

    /// <summary>Seconds for which the change of scene waits for the disk without holding up the frames.</summary>
    const double LongestSaving = .5;

    /// <summary>Seconds after which the new scene is shown although some of it is still being painted.</summary>
    const double LongestPainting = 2;

    CancellationTokenSource? _sceneByIndexCTS;
    float _counter;

    public LoadingController() => Kept = true;

    /// <summary>The name of the last requested scene.</summary>
    public static string CurrentScene { get; private set; } = "";

    /// <summary>Set by the screens; without them everything loads invisibly.</summary>
    public static ILoadingScreen? Screen { get; set; }

    /// <summary>The player's destination, which half of the loading screens show.</summary>
    public static string NextPlace { get; set; } = "isles";

    /// <summary>Whether nothing can be pressed, because the game starts or a scene changes.</summary>
    public static bool IsCovered { get; private set; }

    /// <summary>Raised to close panels that must not outlast a scene.</summary>
    public static event Action? Closing;

    /// <summary>Steps that load what a scene needs before it is visible; they get the scene's number. Other rooms add theirs.</summary>
    public static List<Func<int, Task>> Preparations { get; } = [];

    /// <summary>Starts the game behind the loading screen.</summary>
    /// <param name="index">The current scene.</param>
    /// <param name="callback">Creates everything that needs the tables; called again if it failed and the player tries again.</param>
    /// <param name="funcOnStart">Loads the tables. If this fails, the player can only try again or quit.</param>
    public async Task BootLoading(int index, Func<Task> callback, Func<Task> funcOnStart)
    {
        Cover();
        (CurrentScene, _counter) = (Scenes.NameOf(index), 0);
        // Everything is loaded while the picture appears, but not shown before it is complete.
        var tables = funcOnStart();
        var picture = Screen?.Show(LoadingArt.HeroesComing) ?? Task.CompletedTask;
        while (!await TryFollow(tables, TablesDone)) tables = funcOnStart();
        Show(TablesDone);
        while (!await TryFollow(callback(), 1)) Show(TablesDone);
        Show(1);
        await picture;
        await Uncover(Token);
    }

    public void ForceTooltipHide()
    {
        GlobalTooltipController.TryHideTooltip();
        Log.CallEachSafely(Closing, static close => close());
    }

    /// <summary>Returns immediately. One of the callbacks runs later, or none if another change replaces this one.</summary>
    /// <param name="index">See <see cref="SceneNumber"/>.</param>
    /// <param name="callBack">Called when the new scene exists, still covered by the loading screen.</param>
    /// <param name="onError">Called when the change failed. The loading screen stays for the next attempt.</param>
    /// <param name="onStart">Called before the old scene is removed.</param>
    /// <param name="isHoldLastFrame">Waits a moment longer before the new scene is shown.</param>
    public void LoadSceneByIndex(int index, Action callBack, Action<Exception> onError, Action? onStart = null, bool isHoldLastFrame = true)
    {
        _sceneByIndexCTS?.Cancel();
        _sceneByIndexCTS?.Dispose();
        _sceneByIndexCTS = CancellationTokenSource.CreateLinkedTokenSource(Token);
        Load(index, callBack, onError, onStart, isHoldLastFrame, _sceneByIndexCTS.Token).Forget();
    }

    /// <summary>Shows the failure on the loading screen and offers to try again.</summary>
    public static async Task OfferRetry(Exception failure, Action retry)
    {
        Log.Exception(failure);
        if (Screen == null) return;
        await Screen.Fail(FatalError.ReasonOf(failure));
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
            // The text of the whole save would take longer than a frame. This makes a little of it in each, and leaves the rest for later.
            DataAPIController.SaveSoon();
            await Follow(Prepare(index), 1, token);
            Show(AllDone);
            // Building a scene, saving and setting up the scene are each enough work for one frame.
            await Wait.NextFrame.With(token);
            if (!await IsSaved(token)) DataAPIController.SaveIntoDeviceIfDirty();
            await Wait.NextFrame.With(token);
            callBack();
            if (isHoldLastFrame) await Wait.RealSeconds(SettlingSeconds).With(token);
            else await Wait.EndOfFrame.With(token);
            Show(1);
            await Wait.RealSeconds(FullBarSeconds).With(token);
            await Uncover(token);
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            if (token.IsCancellationRequested) Log.Exception(failure);
            else onError(failure);
        }
    }

    /// <summary>Waits for the disk while the frames go on. False if that takes too long, and without a window, where no frame may depend on the disk.</summary>
    static async Task<bool> IsSaved(CancellationToken token)
    {
        double latest = Clock.RealTime + LongestSaving;
        while (Stage.IsSeen && Clock.RealTime < latest)
        {
            if (!DataAPIController.IsSaving) return true;
            await Wait.NextFrame.With(token);
        }
        return false;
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
            await Screen.Fail(FatalError.ReasonOf(failure));
            return false;
        }
    }

    /// <summary>Moves the bar forward slowly until the work is done or has failed.</summary>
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

    static void Cover() => IsCovered = Artworks.MayBeMissing = true;

    /// <summary>Removes the loading screen as soon as everything behind it is painted.</summary>
    static async Task Uncover(CancellationToken token)
    {
        double latest = Clock.RealTime + LongestPainting;
        do await Wait.EndOfFrame.With(token);
        while (!Artworks.IsWhole && Clock.RealTime < latest);
        IsCovered = Artworks.MayBeMissing = false;
        Screen?.Hide();
    }
}
