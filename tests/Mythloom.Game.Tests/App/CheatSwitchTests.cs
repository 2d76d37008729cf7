using Mythloom.Game.App;
using Mythloom.Game.Config;

namespace Mythloom.Tests.App;

public sealed class CheatSwitchTests
{
    [Fact]
    public void The_switch_pretends_a_campaign_until_it_is_turned_off()
    {
        using Headless stage = new();
        GameManager.CheatOn();
        var whileOn = GameManager.CurrentGameMode;
        GameManager.CheatOff();

        Assert.Equal((GameMode.Campaign, GameMode.None), (whileOn, GameManager.CurrentGameMode));
    }
}
