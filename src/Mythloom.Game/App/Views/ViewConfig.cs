namespace Mythloom.Game.App;

public static class ViewConfig
{
    /// <summary>The views that are created while the game starts, in this order.</summary>
    public static readonly ViewIndex[] viewIndices =
    [
        ViewIndex.EmptyView, ViewIndex.HomeView, ViewIndex.SelectMapCampaignView, ViewIndex.GachaView, ViewIndex.GachaResultView,
        ViewIndex.PrepareEndlessView, ViewIndex.HeroCollectionView, ViewIndex.HeroEnhancementView, ViewIndex.TutorialView,
        ViewIndex.EquippedClassInformationView, ViewIndex.HeroQuestView, ViewIndex.CardLibraryView, ViewIndex.MysteriousShopView,
        ViewIndex.EndlessModeOverView, ViewIndex.AutoModeView, ViewIndex.LimitedEventView, ViewIndex.CreditView, ViewIndex.SelectChallengeModeView,
        ViewIndex.SelectChallengeLevelView, ViewIndex.ChooseEndlessDifficultyView, ViewIndex.AuthenView, ViewIndex.IAPShopView,
        ViewIndex.SelectSkinView, ViewIndex.CustomDeckView, ViewIndex.SelectCustomDeckView, ViewIndex.PreviewShopSkinView, ViewIndex.DailyQuestView,
        ViewIndex.MirageLobbyView, ViewIndex.TreeOfSoulsView, ViewIndex.DungeonLobbyView, ViewIndex.DungeonRunResultView,
    ];
}
