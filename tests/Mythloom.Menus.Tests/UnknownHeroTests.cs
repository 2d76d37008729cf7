using Mythloom.Game.App;
using Mythloom.Game.Save;
using Mythloom.Game.Services;

namespace Mythloom.Tests.Screens;

public class UnknownHeroTests
{
    [Fact]
    public void A_hero_that_the_tables_lack_stays_in_the_save_and_troubles_no_screen()
    {
        using StartedGame game = new();
        game.EnterHome();
        var hero = DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 17);
        (hero.id, hero.level) = (4711, 9);
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, 4711);
        game.Restart();
        game.EnterHome();
        game.Stage.Tap("Heroes");
        game.Stage.RunUntil(() => ViewController.instance.currentView?.index == ViewIndex.HeroCollectionView);
        DataInventoryAPI.EnhanceAllHero();
        game.BeginRun();
        Assert.Equal(9, DataAPIController.GetData<PlayerHeroData>(DataPath.UNLOCKED_CHARACTERS, 4711).level);
        Assert.Empty(game.Complaints);
    }
}
