/*
 * Opens the title screen without a window, resizes it to three shapes, and checks that tapping
 * Play changes the picture.
 */
using Mythloom.Screens;

namespace Mythloom.Tests.Screens;

public class TitleTests
{
    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(2560, 1080)]
    [InlineData(1280, 1024)]
    public void TheTitleLivesInEveryWindowAndItsButtonAnswers(int width, int height)
    {
        using var game = new Headless();
        Opening.Start();
        game.Run(2);
        // Resized only after the opening has run, so the layout must adapt while live.
        Window.Resize(new(width, height));
        game.Run(.5);
        // The size in the name keeps the three cases from sharing picture files.
        string before = game.Picture($"title-{width}x{height}");
        game.Tap("Play");
        game.Run(.3);
        string after = game.Picture($"title-{width}x{height}-played");
        Assert.NotEqual(File.ReadAllBytes(before), File.ReadAllBytes(after));
        Assert.DoesNotContain(game.Lines, line => line.Level >= LogLevel.Warning);
    }
}
