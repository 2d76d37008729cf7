using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Screens.Run;
using Mythloom.Screens.Widgets;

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
    }

    [Fact]
    public void The_answer_that_refuses_is_on_the_right_in_every_panel()
    {
        using StartedGame game = new();
        game.EnterHome();
        game.BeginRun();
        HashSet<string> refusals = ["No", .. new[] { "back", "switch_back", "pick_another_curse" }.Select(static key => Texts.General(key))];
        Node?[] screens = [.. Enum.GetValues<ViewIndex>().Select(ViewOf), .. Enum.GetValues<PopupIndex>().Select(PopupOf)];
        // Two buttons at the same height; what stands in a row has its place only when it is shown.
        Node[][] answers =
        [
            .. from node in screens.OfType<Node>().Distinct().SelectMany(Branch)
            let buttons = node.Children.Where(static child => child is TextButton || child.Children.Any(static inner => inner is TextButton)).ToArray()
            where buttons.Length == 2 && buttons.Any(Refuses)
            select buttons.OrderBy(button => node is Row ? 0 : button.Place.X).ToArray(),
        ];
        Assert.True(answers.Length > 9, $"Only {answers.Length} questions were found.");
        Assert.Empty(answers.Where(pair => !Refuses(pair[1])).Select(static pair => pair[0].Path));

        bool Refuses(Node button) => refusals.Contains(button.Name) || button is TextButton { Caption.Text: var caption } && refusals.Contains(caption);
    }

    static IEnumerable<Node> Branch(Node node) => node.Children.SelectMany(Branch).Prepend(node);

    static BaseView? ViewOf(ViewIndex view) => ViewController.ViewCollection.Contains(view)
        ? ViewController.instance.GetView<BaseView>(view)
        : RunScene.Current!.Views.GetView<BaseView>(view);

    static BasePopup? PopupOf(PopupIndex popup) =>
        PopupController.PopupCollection.Contains(popup) ? PopupController.instance.GetPopup<BasePopup>(popup) : null;
}
