namespace Mythloom.Game.App;

public static class UIController
{
    static readonly ViewIndex[] InitializedViews =
    [
        ViewIndex.SelectMapCampaignView, ViewIndex.PrepareEndlessView, ViewIndex.HeroCollectionView, ViewIndex.CardLibraryView,
        ViewIndex.ChooseEndlessDifficultyView, ViewIndex.HomeView, ViewIndex.MysteriousShopView, ViewIndex.TutorialView, ViewIndex.IAPShopView,
        ViewIndex.AutoModeView, ViewIndex.GachaResultView, ViewIndex.SelectChallengeModeView, ViewIndex.CustomDeckView, ViewIndex.SelectCustomDeckView,
        ViewIndex.PreviewShopSkinView, ViewIndex.SelectSkinView, ViewIndex.DailyQuestView, ViewIndex.MirageLobbyView,
        ViewIndex.EquippedClassInformationView, ViewIndex.TreeOfSoulsView, ViewIndex.DungeonLobbyView, ViewIndex.LimitedEventView,
    ];

    internal static IEnumerable<Action> InitSteps =>
        InitializedViews.Where(ViewController.instance.IsCreated).Select(index => (Action)(() => ViewController.instance.InitView(index)));

    /// <summary>Sets the main views up for the loaded save.</summary>
    [UnusedByGame]
    public static void InitViewData()
    {
        foreach (var step in InitSteps) step();
    }
}
