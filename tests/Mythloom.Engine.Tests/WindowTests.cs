using System.Numerics;

namespace Mythloom.Tests.Engine;

public sealed class WindowTests : IDisposable
{
    readonly Headless _game = new(utcNow: new(2026, 5, 4, 10, 0, 0, DateTimeKind.Utc));
    readonly List<string> _heard = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_minimised_game_stands_still_and_learns_how_long_it_was_away()
    {
        Listen();
        _game.Minimise();
        long frame = Clock.Frame;
        _game.Run(seconds: 90);
        Assert.Equal(frame, Clock.Frame);

        _game.Restore();
        _game.Step();
        Assert.Equal(["paused at 10:00:00", "resumed at 10:01:30 after 90 s"], _heard);
        Assert.Equal(frame + 1, Clock.Frame);
    }

    [Fact]
    public void After_a_sleep_the_game_hears_of_its_pause_late_and_with_the_old_date()
    {
        Listen();
        _game.Step();
        _game.UtcNow += TimeSpan.FromSeconds(1.9);
        _game.Step();
        Assert.Empty(_heard);

        _game.UtcNow += TimeSpan.FromHours(2);
        _game.Step();
        Assert.Equal(["paused at 10:00:01", "resumed at 12:00:01 after 7200 s"], _heard);
        Assert.Equal(3 * Headless.StepSeconds, Clock.RealTime, 3);
    }

    [Fact]
    public void The_game_ends_when_everybody_is_ready_also_while_minimised()
    {
        bool isSaved = false;
        Window.Quitting += () => throw new InvalidOperationException("torn");
        Window.Quitting += async () =>
        {
            await Wait.Seconds(3);
            isSaved = true;
        };
        _game.Minimise();

        Window.Quit();
        _game.Run(seconds: 2.9);
        Assert.False(_game.IsOver);
        _game.Run(seconds: 0.2);
        Assert.True(_game.IsOver && isSaved);

        long frame = Clock.Frame;
        _game.Run(seconds: 1);
        Assert.Equal(frame, Clock.Frame);
    }

    [Fact]
    public void Who_is_never_ready_holds_the_end_up_for_ten_seconds()
    {
        Window.Quitting += () => new TaskCompletionSource().Task;
        Window.Quit();
        _game.Run(seconds: 9.9);
        Assert.False(_game.IsOver);
        _game.Run(seconds: 0.2);
        Assert.True(_game.IsOver);
    }

    [Fact]
    public void A_window_that_may_not_close_comes_to_the_front_but_nothing_else_is_held_up()
    {
        Window.Closing += () => false;
        Window.Closing += () => true;
        foreach (var leave in (Action[])[() => { }, () => _game.Focus(false), _game.Minimise])
        {
            leave();
            _game.Close();
            Assert.Equal((false, true, false), (_game.IsOver, _game.IsFocused, _game.IsPaused));
        }
        Window.Quit();
        _game.Step();
        Assert.True(_game.IsOver);
    }

    [Fact]
    public void Lost_focus_ends_the_touch_but_not_the_game()
    {
        Window.FocusChanged += isFocused => _heard.Add($"focus {isFocused}");
        _game.Press(new Vector2(10, 10));
        _game.Focus(false);
        _game.Step();
        Assert.Equal(TouchPhase.Cancelled, Pointer.Touch!.Value.Phase);
        _game.Focus(true);
        Assert.Equal(["focus False", "focus True"], _heard);
    }

    [Fact]
    public void Nobody_hears_of_a_window_without_width_or_height()
    {
        var sizes = new List<Vector2>();
        Window.SizeChanged += size => sizes.Add(Layers.Canvas().Size);
        Window.Resize(new(0, 500));
        Window.Resize(new(3840, 1080));
        Assert.Equal([new(3840, 1080)], sizes);
    }

    [Theory]
    [InlineData("96 61 1300 800 0 1", true)]
    [InlineData("96 61 1 1 0 0", false)]
    [InlineData("96 61 1300 8", false)]
    [InlineData("96 61 99999999999 800 0 0", false)]
    [InlineData("\0\0\0", false)]
    public void A_window_that_nobody_would_find_again_is_forgotten(string kept, bool isKnown)
    {
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder["window.txt"], kept);
        Assert.Equal(isKnown ? new WindowPlace(96, 61, 1300, 800, false, true) : null, WindowPlace.Read(folder["window.txt"]));
    }

    [Fact]
    public void A_full_disk_keeps_the_last_place_of_the_window()
    {
        if (!OperatingSystem.IsLinux()) return;
        using var folder = new TemporaryFolder();
        WindowPlace first = new(96, 61, 1300, 800, false, true);
        first.Write(folder["window.txt"]);
        File.CreateSymbolicLink(folder["window.txt.new"], "/dev/full");
        (first with { X = 500 }).Write(folder["window.txt"]);
        Assert.Equal(first, WindowPlace.Read(folder["window.txt"]));
    }

    /// <summary>On a desktop of 1920 x 1080 with a bar of 40 below.</summary>
    [Theory]
    [InlineData("96 54 1600 900 0 0", 96, 54, 1600, 900)]
    [InlineData("900 -30 1600 900 0 0", 320, 0, 1600, 900)]
    [InlineData("-2500 1000 1280 720 0 0", 0, 320, 1280, 720)]
    [InlineData("0 -20 1920 1080 0 0", 36, 0, 1848, 1040)]
    public void A_window_lies_on_its_desktop_as_a_whole(string kept, int x, int y, int width, int height)
    {
        using var folder = new TemporaryFolder();
        File.WriteAllText(folder["window.txt"], kept);
        var place = WindowPlace.Read(folder["window.txt"])!.Value.Within(new(0, 0, 1920, 1040));
        Assert.Equal(new(x, y, width, height, false, false), place);
    }

    [Theory]
    [InlineData("en", "")]
    [InlineData("de-DE", "LC_ALL=de_DE.UTF-8")]
    [InlineData("de-DE", "LC_ALL= LC_MESSAGES=de_DE@euro LANG=en_US.UTF-8")]
    [InlineData("fr-FR", "LC_ALL=fr_FR LC_MESSAGES=de_DE LANG=en_US")]
    [InlineData("zh-TW", "LANG=zh_TW.UTF-8 LC_CTYPE=de_DE.UTF-8")]
    [InlineData("pl", "LANG=en_US.UTF-8 LANGUAGE=pl:de")]
    [InlineData("en", "LC_ALL=C.UTF-8 LANG=de_DE.UTF-8 LANGUAGE=de")]
    public void On_Linux_the_variables_for_texts_name_the_players_language_in_their_usual_order(string culture, string variables)
    {
        var values = variables.Split(' ').Select(static variable => variable.Split('=')).ToDictionary(static pair => pair[0], static pair => pair[^1]);
        Assert.Equal(culture, LocaleVariables.FindCulture(values.GetValueOrDefault));
    }

    [Fact]
    public void Only_web_addresses_are_opened()
    {
        foreach (string address in (string[])["https://example.org/a b", "file:///etc/passwd", "calc.exe", ""]) Device.OpenLink(address);
        Assert.Equal(["https://example.org/a%20b"], _game.OpenedLinks);
        Assert.Equal(3, _game.Lines.Count(line => line.Level == LogLevel.Error));
    }

    void Listen()
    {
        Window.Paused += () => _heard.Add($"paused at {Clock.UtcNow:HH:mm:ss}");
        Window.Resumed += away => _heard.Add($"resumed at {Clock.UtcNow:HH:mm:ss} after {away:F0} s");
    }
}
