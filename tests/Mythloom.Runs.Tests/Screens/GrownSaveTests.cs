using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

public sealed class GrownSaveTests : IDisposable
{
    readonly StartedGame _game = new();

    public GrownSaveTests()
    {
        _game.TakeGrownSave();
        _game.EnterHome();
    }

    static int Stage => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nothing_of_it_is_lost_and_each_of_its_runs_is_played_on()
    {
        Assert.Equal(31, OwnedHeroes.All.Count);
        Assert.InRange(Item.GetItemAmount(Item.Currency(CurrencyType.Gold, 0)), 222_825, int.MaxValue);
        Enter("endless", "Yes");
        Assert.Equal(124, Stage);
        new EndlessPointerPlayer(_game).Hands.PlayUntil(static () => Stage > 125);
        _game.LeaveRun();

        Enter("dungeon", "Select door", "Enter dungeon");
        Assert.Equal(5, Stage);
        PointerPlayer delver = new(_game);
        delver.Habits.Add(_ => DungeonOnScreen.ChooseRoom(delver, _game.Stage));
        delver.PlayUntil(static () => Stage > 6);
        _game.LeaveRun();

        Enter("campaign", "Yes");
        Assert.Equal(4, Stage);
        new PointerPlayer(_game).PlayToTheEnd();
        Assert.Null(PointerPlayer.Run);
        // The map has got this quest since the run began.
        int place = ConfigController.ConfigCampaignMap.GetRecordByKeySearch(3)!.listQuest.IndexOf(304);
        Assert.True(DataAPIController.GetData<CampaignMapData>(DataPath.CAMPAIGN_MAP_DATA, 3).questCompleted[place]);
        Assert.Empty(_game.Complaints);
    }

    void Enter(params ReadOnlySpan<Spot> way)
    {
        _game.GoHome();
        _game.Stage.TapEach(1.5, "Play");
        _game.Stage.TapEach(1.5, way);
        _game.Stage.RunUntil(static () => RunScene.Current is { IsSettled: true });
    }
}
