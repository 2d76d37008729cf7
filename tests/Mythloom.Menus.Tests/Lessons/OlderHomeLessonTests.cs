using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Spare;
using Mythloom.Tests.Config;

namespace Mythloom.Tests.Screens;

public sealed class OlderHomeLessonTests
{
    [Theory]
    [InlineData(DataTutorials.KEY_TUT_GO_TO_CAMPAIGN, 4, GameMode.Campaign)]
    [InlineData(DataTutorials.KEY_TUT_GO_TO_CHALLENGE, 4, GameMode.None)]
    [InlineData(DataTutorials.KEY_TUT_GO_TO_ENDLESS, 2, GameMode.Endless)]
    public void The_older_home_leads_into_a_mode(string name, int steps, GameMode started)
    {
        using var on = Tutorials.SwitchOn("none");
        using StartedGame game = new();
        game.EnterHome();
        game.Command("unlock-map 4");
        var row = ConfigController.ConfigTutorial.Records.Single(row => row.name == name);
        row.stepKeys = [.. Enumerable.Range(0, steps).Select(step => $"older_{step}")];
        DataAPIController.SetData(TutorialDataState.Unlocked, DataPath.DATA_FINISH_TUTORIAL, name);
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView);
        var home = Layers.Canvas().Add(new HomeView { Fill = true });
        home.OnSetup();
        home.OnShowView(null);

        Pupil pupil = new(game);
        pupil.Follow(until: "older_0");
        pupil.DoStep();
        home.Destroy();
        pupil.Follow();
        game.Stage.Run(1);
        Assert.Equal(row.stepKeys, pupil.Steps);
        Assert.True(TutorialManager.CheckFinishedState(name));
        Assert.Equal(started, GameManager.CurrentGameMode);
    }

    [Fact]
    public void The_plain_hero_card_shows_bare_numbers_and_opens_its_hero()
    {
        using StartedGame game = new();
        game.EnterHome();
        DataInventoryAPI.AddItem(Item.Shard(18, 7));
        HeroCollection.SetDirty();
        HeroCollectionData? opened = null;
        var card = Layers.Canvas(LayerOrder.Popups).Add(new HeroCollectionElementTest(hero => opened = hero));
        card.SetData(0, HeroCollection.QueryDataHero(18)!);
        game.Stage.Run(1);
        game.Stage.Tap(card);
        Assert.Equal(18, opened?.record.id);
        Assert.Superset(new HashSet<string> { "+0", "7", "Enkidu" }, InSight.Words(card).ToHashSet());
    }
}
