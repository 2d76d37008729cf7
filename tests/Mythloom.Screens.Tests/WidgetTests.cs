using Mythloom.Game.Save;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Save;

namespace Mythloom.Tests.Screens;

public sealed class WidgetTests : IDisposable
{
    readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_skin_without_a_figure_leaves_the_hero_on_stage()
    {
        var hero = Stage.Root.Add(new Figure());
        Assert.True(hero.SetupGraphic(17));
        var atalanta = hero.Puppet;
        Assert.NotNull(atalanta);
        int calls = 0;
        hero.SetupGraphicAsync(99999, () => calls++);
        Assert.Same(atalanta, hero.Puppet);
        hero.SetupGraphicAsync(18, () => calls++);
        Assert.NotSame(atalanta, hero.Puppet);
        Assert.Equal(1, calls);
    }

    [Fact]
    public void The_shop_tells_when_the_day_ends()
    {
        DataAPIController.SetData(TimerUtility.GetNow().AddSeconds(3661.5), DataPath.DAILY_QUEST_NEXT_RESET_TIME);
        var label = Stage.Root.Add(new TimerCountdown(new(22)));
        TimerUtility.DailyCounting(label, "Resets in");
        Assert.Equal("Resets in 01:01:01", label.Text);
    }
}
