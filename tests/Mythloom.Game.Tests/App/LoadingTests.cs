using Mythloom.Game.App;

namespace Mythloom.Tests.App;

public sealed class LoadingTests : IDisposable
{
    readonly Headless _game = new();
    readonly Curtain _screen = new();
    readonly List<string> _told = [];

    public LoadingTests()
    {
        LoadingController.Screen = _screen;
        foreach (int scene in Enumerable.Range(0, 4)) Scenes.Define(scene, $"Scene{scene}", () => _told.Add($"scene {scene}"));
    }

    public void Dispose()
    {
        LoadingController.Screen = null;
        LoadingController.Preparations.Clear();
        _game.Dispose();
    }

    [Fact]
    public void Without_its_tables_the_game_waits_for_the_player_to_try_again()
    {
        int tries = 0;
        LoadingController.instance.BootLoading(
            SceneNumber.Menus, () => Told("views"), () => ++tries < 3 ? Task.FromException(new FormatException("line 7")) : Told("tables")).Forget();
        _game.Run(1);
        Assert.Equal("line 7", _screen.Reason);
        Assert.True(LoadingController.IsCovered);
        for (int i = 0; i < 2; i++)
        {
            Assert.Empty(_told);
            _screen.TryAgain();
            _game.Run(1);
        }
        Assert.Equal(["tables", "views"], _told);
        Assert.False(_screen.IsShown);
        Assert.Equal(1, _screen.Progress);

        Task Told(string what)
        {
            _told.Add(what);
            return Task.CompletedTask;
        }
    }

    [Fact]
    public void What_cannot_be_made_from_the_tables_is_told_too()
    {
        Queue<Exception> failures = new([new KeyNotFoundException("hero 500"), new DllNotFoundException("libSomething.so: cannot open shared object file")]);
        LoadingController.instance.BootLoading(
            SceneNumber.Menus, () => failures.TryDequeue(out var failure) ? Task.FromException(failure) : Task.CompletedTask,
            () => Task.CompletedTask).Forget();
        foreach (string reason in (string[])["hero 500", "Files of the game are missing or damaged. Please install or copy the game again."])
        {
            _game.Run(1);
            Assert.Equal((reason, true), (_screen.Reason, _screen.IsShown));
            _screen.TryAgain();
        }
        _game.Run(1);
        Assert.False(_screen.IsShown);
    }

    [Fact]
    public void Of_two_changes_in_quick_succession_the_later_one_counts()
    {
        LoadingController.Preparations.Add(static _ => Wait.RealSeconds(.5).AsTask());
        Change(SceneNumber.Gameplay);
        _game.Run(.3);
        Change(SceneNumber.Menus);
        Assert.Equal("Scene1", LoadingController.CurrentScene);
        _game.Run(.2);
        Assert.True(_screen.IsShown);
        _game.Run(2);
        Assert.Equal(["scene 2", "scene 1", "done 1"], _told);
        Assert.False(_screen.IsShown);
        Assert.False(LoadingController.IsCovered);
    }

    [Fact]
    public void A_change_that_fails_says_so_once_and_stays_covered()
    {
        LoadingController.Preparations.Add(static _ => Task.FromException(new IOException("gone")));
        Change(SceneNumber.Tutorial);
        _game.Run(2);
        Assert.Equal(["scene 3", "gone"], _told);
        Assert.True(_screen.IsShown);
    }

    void Change(int scene) =>
        LoadingController.instance.LoadSceneByIndex(scene, () => _told.Add($"done {scene}"), failure => _told.Add(failure.Message));

    sealed class Curtain : ILoadingScreen
    {
        TaskCompletionSource? _answer;

        public bool IsShown { get; private set; }

        public string? Reason { get; private set; }

        public float Progress { get; set; }

        public Task Show(LoadingArt art)
        {
            IsShown = true;
            return Task.CompletedTask;
        }

        public Task Fail(string reason)
        {
            Reason = reason;
            return (_answer = new()).Task;
        }

        public void TryAgain() => _answer!.SetResult();

        public void Hide() => IsShown = false;
    }
}
