using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Screens.LimitedEvents;
using Mythloom.Screens.Passes;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Summon;
using Mythloom.Screens.TradeHall;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>Visits by pointer, from home and back, what no lesson leads into.</summary>
sealed class Sightseer(StartedGame game)
{
    static readonly Type[] KindsOfPages =
        [typeof(TradeShopPopupContent), typeof(ShopPackcontainer), typeof(GachaBannerContainer), typeof(PassPage), typeof(LimitedEventContainer)];

    /// <summary>Begins a puzzle, a mirage, a dungeon and an expedition.</summary>
    public void EnterOtherModes(int hero)
    {
        Tap("Play", Texts.General("challenge_mode"), "Challenge 101", "Level 1", "Play level");
        Await("Options");
        Tap("Options", "Leave", Texts.General("confirm"));
        game.GoHome();

        Tap("Play", "Mirage", "Step in");
        Await("Keep");
        Tap("Keep");
        game.Stage.Escape();
        Tap("Quit", "Confirm");
        game.GoHome();

        Tap("Play", "dungeon", "Select door", "Open dungeon", "Enter dungeon", $"Hero {hero}", "Start");
        PointerPlayer player = new(game);
        player.Habits.Add(_ => DungeonOnScreen.ChooseRoom(player, game.Stage));
        player.PlayUntil(() => player.Deeds.Contains("Enter room"));
        game.LeaveRun();
        game.GoHome();

        Tap("Play", "expedition", $"Hero {hero}");
        Assert.Equal(hero, Assert.Single(AutoModeDataAPI.Data.runs).idCharacter);
        game.GoHome();
    }

    /// <summary>Opens the pages of the trade hall, the shop, the summons, the events and the quests, and returns those that had no way to them.</summary>
    public List<string> OpenEveryPage()
    {
        HashSet<Node> all = [], seen = [];
        foreach (string way in (string[])["merchant_offer", "shop", "gacha", "event", "daily_quest", "first_week"])
        {
            Tap(way);
            seen.UnionWith(Seen<Node>());
            if (way == "merchant_offer") Tap("Enter arcanum_shop");
            foreach (var tab in Seen<Toggle>().ToList())
            {
                for (int turns = 0; !game.Stage.CanPress(tab) && turns < 10; turns++)
                {
                    game.Stage.Wheel(tab.Parent!.ScreenPlace, -1);
                    game.Stage.Run(.3);
                }
                if (tab.On) Tap(tab);
                seen.UnionWith(Seen<Node>());
            }
            all.UnionWith(PagesOf(Stage.Root));
            game.Stage.Picture($"tour-{way}");
            game.GoHome();
        }
        return [.. all.Except(seen).Select(page => $"{page.GetType().Name} {page.Name}")];
    }

    /// <summary>Those that are not shown included.</summary>
    static IEnumerable<Node> PagesOf(Node branch) =>
        branch.Children.SelectMany(child => Array.Exists(KindsOfPages, kind => kind.IsInstanceOfType(child)) ? PagesOf(child).Append(child) : PagesOf(child));

    /// <summary>Waits for a run that begins with this button or question.</summary>
    void Await(string name)
    {
        game.Stage.RunUntil(() => !LoadingController.IsCovered && (Named<Button>(name) is not null || Words().Contains(name)), 30);
        game.Stage.Run(2);
    }

    void Tap(params ReadOnlySpan<Spot> spots) => game.Stage.TapEach(1.5, spots);
}
