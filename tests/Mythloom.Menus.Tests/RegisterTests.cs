using Mythloom.Game.App;
using Mythloom.Screens.Run;

namespace Mythloom.Tests.Screens;

public sealed class RegisterTests
{
    /// <summary>The numbers stay reserved, since quest links in tables name screens by number.</summary>
    static readonly (Enum Name, string Reason)[] WithoutScreen =
    [
        (ViewIndex.AchivementView, "It has no content; the achievements are AchievementPopup."),
        (PopupIndex.None, "It stands for no popup."),
        (PopupIndex.EndlessPassPopup, "The endless pass is a tab of the shop."),
        (PopupIndex.CardGemRatingPopup, "It is a panel inside CardPackInfoPopup."),
        (PopupIndex.DungeonPackPopup, "The dungeon packs are a tab of the shop."),
    ];

    [Fact]
    public void Every_name_of_a_view_or_popup_gives_a_screen_except_the_listed_ones()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.BeginRun();
        Enum[] missing =
        [
            .. Enum.GetValues<ViewIndex>().Where(view => ViewOf(view) is null).Cast<Enum>(),
            .. Enum.GetValues<PopupIndex>().Where(popup => PopupOf(popup) is null).Cast<Enum>(),
        ];
        Assert.Equal(WithoutScreen.Select(exception => $"{exception.Name}").Order(), missing.Select(name => $"{name}").Order());
        Assert.Equal([$"There is no view {ViewIndex.AchivementView}."], game.Complaints);

        static BaseView? ViewOf(ViewIndex view) => ViewController.ViewCollection.Contains(view)
            ? ViewController.instance.GetView<BaseView>(view)
            : RunScene.Current!.Views.GetView<BaseView>(view);

        static BasePopup? PopupOf(PopupIndex popup) =>
            PopupController.PopupCollection.Contains(popup) ? PopupController.instance.GetPopup<BasePopup>(popup) : null;
    }
}
