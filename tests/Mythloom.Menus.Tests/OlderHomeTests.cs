using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Spare;

namespace Mythloom.Tests.Screens;

public sealed class OlderHomeTests : IDisposable
{
    readonly StartedGame _game = new();
    int _endlessStarts;

    /// <summary>Puts the older home in the home slot, and empty views behind its buttons.</summary>
    public OlderHomeTests()
    {
        _game.EnterHome();
        ViewController.instance.Destroy();
        ViewController.ViewCollection = new() { { ViewIndex.HomeView, () => new HomeView(() => _endlessStarts++) } };
        foreach (var index in ViewConfig.viewIndices.Except([ViewIndex.HomeView])) ViewController.ViewCollection.Add(index, static () => new EmptyView());
        ViewController.instance.InitView(ViewIndex.HomeView);
        ComeHome();
    }

    static ViewIndex View => ViewController.instance.currentView!.index;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Buttons_and_links_lead_to_what_is_open_and_a_confirmed_hero_stays()
    {
        Tap("Endless", "Secret Library", "Summon", "Event");
        Assert.Equal(ViewIndex.HomeView, View);
        Assert.Contains("This comes later.", InSight.Words());
        Tap("Change", "Hero 19", "Confirm", "Campaign");
        Assert.Equal((19, ViewIndex.SelectMapCampaignView), (DataAPIController.GetData<int>(DataPath.CURRENT_SELECTED_MAIN_MENU_CHARACTER), View));

        GotoQuestViewController.instance.GotoView(new(SingleGotoViewType.GOTO_VIEW, [(int)ViewIndex.CardLibraryView]));
        _game.Stage.Run(1);
        Assert.Equal(ViewIndex.CardLibraryView, View);

        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 17, mapId = 1 });
        DataAPIController.SetData(6, $"{DataPath.CAMPAIGN_MODE_ADVENTURE_DATA}/stage");
        ComeHome();
        _game.Stage.Picture("older-home");
        Assert.Contains($"Progress: {500 / ConfigController.ConfigCampaignMap.GetRecordByKeySearch(1)!.mapDuration}%", InSight.Words());
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData(false, 2, "", ViewIndex.ChooseEndlessDifficultyView, 3)]
    [InlineData(true, 2, "Confirm", ViewIndex.EndlessModeOverView, 3)]
    [InlineData(true, 3, "No Yes", ViewIndex.EndlessModeOverView, 3)]
    [InlineData(true, 0, "Yes", ViewIndex.EmptyView, 0)]
    public void A_stored_endless_run_goes_on_unless_it_is_outdated_or_given_up(bool hasRun, int version, string answers, ViewIndex view, int newVersion)
    {
        DataAPIController.SetData(true, $"{DataPath.PLAYER_INFO}/{nameof(PlayerInfo.isUnlockedEndless)}");
        DataAPIController.SetData(version, DataPath.CURRENT_ENDLESS_MODE_VERSION);
        if (hasRun) DataAPIController.SetData(new EndlessModeData(), DataPath.ENDLESS_MODE_DATA);
        Tap("Endless");
        foreach (string answer in answers.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Tap(answer);
        bool goesOn = answers == "Yes";
        Assert.Equal((view, newVersion), (View, DataAPIController.GetData<int>(DataPath.CURRENT_ENDLESS_MODE_VERSION)));
        Assert.Equal((goesOn, goesOn ? 1 : 0), (DataAPIController.IsHasData<EndlessModeData>(DataPath.ENDLESS_MODE_DATA), _endlessStarts));
    }

    void Tap(params ReadOnlySpan<Spot> spots) => _game.Stage.TapEach(1, spots);

    void ComeHome()
    {
        ViewController.instance.OnSwitchView(ViewIndex.HomeView);
        _game.Stage.Run(1);
    }
}
