using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Screens.Title;

namespace Mythloom.Tests.Screens;

public class TitleTests
{
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1080)]
    [InlineData(1280, 1024)]
    public void One_click_leads_from_the_title_home_in_every_window(int width, int height)
    {
        using var game = new StartedGame();
        Window.Resize(new(width, height));
        game.Stage.Run(.5);
        game.Stage.Picture($"title-{width}x{height}");
        // A player clicks twice all the same.
        game.Stage.Tap("Play");
        game.Stage.Tap(Pointer.Place);
        game.Stage.Run(2);
        Assert.Equal(ViewIndex.HomeView, ViewController.instance.currentView!.index);
        Assert.False(ViewController.instance.HasPreviousView);
        Assert.True(DataAPIController.IsSaveData);
        Assert.Empty(game.Complaints);
    }

    /// <summary>Rendering it would keep cores from painting the title.</summary>
    [Fact]
    public void The_music_begins_when_the_title_is_lit()
    {
        using var game = new StartedGame();
        AudioController.instance.StopMusic();
        var title = Layers.Canvas().Add(new AuthenView());
        title.OnShowView(null);
        Assert.Equal((false, false), (title.IsLit, AudioController.instance.Music!.IsPlaying));
        game.Stage.Run(.1);
        Assert.Equal((true, true), (title.IsLit, AudioController.instance.Music!.IsPlaying));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Nothing_else_opens_once_the_game_is_entered(bool byEscape)
    {
        using var game = new StartedGame();
        var settings = InSight.Named<Button>("Settings")!.ScreenPlace;
        game.Stage.Tap("Play");
        if (byEscape) game.Stage.Press(Key.Escape);
        else game.Stage.Tap(settings);
        game.Stage.Run(2);
        Assert.Equal((ViewIndex.HomeView, null), (ViewController.instance.currentView!.index, PopupController.instance.TopPopup));
    }

    [Fact]
    public void A_save_of_a_newer_game_is_left_alone_and_the_player_hears_why()
    {
        using var game = new StartedGame();
        Preferences.SetInt("IS_HAVE_DATA", 1);
        Preferences.SetInt("DataVersion", 99);
        game.Stage.Tap("Play");
        game.Stage.Run(1.5);
        Assert.Equal(ViewIndex.AuthenView, ViewController.instance.currentView!.index);
        game.Stage.Tap("Confirm");
        game.Stage.Run(1);
        Assert.Equal(99, Preferences.GetInt("DataVersion"));
        Assert.Null(PopupController.instance.TopPopup);
    }

    [Fact]
    public void Escape_closes_what_is_open_and_asks_before_it_ends_the_game()
    {
        using var game = new StartedGame();
        PopupController.instance.ShowPopup(PopupIndex.LoginSettingMobile);
        game.Stage.Run(.5);
        game.Stage.Tap("1920 x 1080");
        foreach (var top in new[] { PopupIndex.LoginSettingMobile, PopupIndex.None, PopupIndex.ExitGamePopup, PopupIndex.None })
        {
            game.Stage.Escape(.5);
            Assert.Equal(top, PopupController.instance.GetTopPopupIndex());
        }
        game.Stage.Escape(.5);
        game.Stage.Tap("Quit");
        game.Stage.Run(.5);
        Assert.True(game.Stage.IsOver);
    }

    [Fact]
    public void The_window_closes_at_once_unless_progress_cannot_be_saved_and_then_at_the_second_press()
    {
        using var game = new StartedGame();
        game.EnterHome();
        string obstacle = Path.Combine(Preferences.Folder!, "preferences.new");
        Directory.CreateDirectory(obstacle);
        DataAPIController.SetData(1, DataPath.CACHE_INT_FLAG, "won");
        for (int time = 1; time <= 2; time++)
        {
            game.Stage.Close();
            game.Stage.Run(.5);
            Assert.Contains(Texts.General("quit_game_unsaved"), InSight.Words());
            if (time == 2) break;
            game.Stage.Tap("Stay");
            game.Stage.Run(.8);
            game.Stage.Tap("Confirm");
            game.Stage.Run(.5);
        }
        Assert.False(game.Stage.IsOver);
        game.Stage.Close();
        game.Stage.Run(.5);
        Assert.True(game.Stage.IsOver);

        Directory.Delete(obstacle);
        game.Restart();
        game.EnterHome();
        DataAPIController.SetData(1, DataPath.CACHE_INT_FLAG, "won");
        game.Stage.Close();
        Assert.True(game.Stage.IsOver);
    }

    /// <summary>Only the fonts of European languages are there.</summary>
    [Fact]
    public void A_language_without_its_font_is_not_spoken_and_the_player_hears_why()
    {
        string whole = Fonts.Folder;
        using var game = new StartedGame();
        using TemporaryFolder damaged = new();
        foreach (string font in Directory.GetFiles(whole, "OpenSans*")) File.Copy(font, damaged[Path.GetFileName(font)]);
        try
        {
            Fonts.Folder = damaged.Path;
            PopupController.instance.ShowPopup(PopupIndex.SettingLanguagePopup);
            game.Stage.Run(.5);
            game.Stage.Tap("ko");
            game.Stage.Run(.5);
            game.Stage.Picture("language-without-font");
        }
        finally
        {
            Fonts.Folder = whole;
        }
        Assert.Equal((Texts.English, ""), (Texts.Language, Preferences.GetText(GameSettingConfig.LANGUAGE_INDEX)));
        Assert.Contains(Texts.General("language_font_damaged"), InSight.Words());
    }
}
