using Mythloom.Game.Save;
using Mythloom.Tests.RandomPlay;

namespace Mythloom.Tests.Screens;

/// <summary>A short session from each start. The benchmark "random" plays long ones.</summary>
public sealed class RandomPlayTests
{
    [Theory]
    [InlineData(SessionStart.NewSave, 500)]
    [InlineData(SessionStart.Rich, 700)]
    [InlineData(SessionStart.Dungeon, 250)]
    [InlineData(SessionStart.Endless, 250)]
    public void Random_input_breaks_nothing(SessionStart start, int actions)
    {
        Coverage coverage = new();
        using RandomPlayer player = new(seed: (int)start, coverage);
        string? fault = player.Play(actions);
        Assert.True(fault is null, fault);
        Assert.True(coverage.Reached >= 5, $"Only {coverage.Reached} views and popups were reached.");
    }

    [Theory]
    [InlineData(SessionStart.Rich, 400)]
    [InlineData(SessionStart.Campaign, 700)]
    public void Who_presses_everything_twice_pays_only_what_he_chose(SessionStart start, int actions)
    {
        using RandomPlayer player = new(seed: (int)start, new(), isHasty: true);
        string? fault = player.Play(actions);
        Assert.True(fault is null, fault);
    }

    [Fact]
    public void The_inspector_notices_a_logged_error_a_raw_key_and_a_debt()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.BeginRun();
        Log.Error("Broken");
        Layers.Canvas().Add(new Label(Mythloom.Screens.Theme.Type.Body, "<b>shop_title</b>"));
        DataAPIController.SetData(-1, DataPath.DIC_CURRENCY_DATA, CurrencyType.Gold);
        DataAPIController.SetData(-1, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);

        Assert.Collection(new Inspector().Check(game.Stage, new(game.Stage)), fault => Assert.Contains("Broken", fault),
            fault => Assert.Contains("shop_title", fault), fault => Assert.Contains("Gold", fault), fault => Assert.Contains("Coin", fault));
    }
}
