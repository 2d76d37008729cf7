using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.LiveEvents;
using Mythloom.Screens.Home;
using Mythloom.Screens.Shop;
using Mythloom.Screens.Widgets;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Save.Purse;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

/// <summary>The chain deals in the shop, and what home says about them.</summary>
public sealed class ChainDealScreenTests : IDisposable
{
    readonly StartedGame _game = new(1280, 720);

    public ChainDealScreenTests()
    {
        _game.EnterHome();
        _game.Command("unlock-map 5", "unlock-endless", "character.high-score 17 240");
        _game.SkipAnnouncements();
    }

    static ViewIndex View => ViewController.instance.currentView!.index;

    Headless Stage => _game.Stage;

    public void Dispose() => _game.EndWithoutComplaints();

    [Fact]
    public void Home_invites_to_a_new_chain_whose_packs_are_picked_and_taken_in_order()
    {
        ComeBack(days: 8);
        Stage.ClosePopups();
        ComeBack(days: 7);
        Answer("packs_chain_deal_notice", "To the shop");
        Assert.Single(Seen<IAPShopChainDeal>());
        Press(2, "Locked");
        Assert.Contains(Texts.General("chain_deal_des"), Words());
        Press(0, "Take");
        Assert.Contains(Texts.General("select_reward_warning"), Words());
        for (int pack = 0; pack < PackChain.CHAIN_LENGTH; pack++)
        {
            Assert.Equal(pack, ChainDealAPI.Data!.CurrentPack);
            if (pack == 2) Stage.Picture("chain-deal");
            Take(pack);
        }
        Assert.Equal(6 * 20, Owned(CurrencyType.Mileage));
        Assert.Contains(Texts.General("out_of_stock"), Words());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_chain_that_ends_hands_out_the_free_pack_that_was_next(bool isInShop)
    {
        Gates.Shop.TryEnter(new("chain_deal_tab"));
        Stage.Run(1);
        Take(0);
        int diamonds = Owned(CurrencyType.Diamonds);
        if (isInShop)
        {
            Press(1, "Pick");
            Stage.Picture("chain-picker");
            Stage.SetClock(Stage.UtcNow.AddDays(7));
        }
        else
        {
            ComeBack(days: 7);
        }
        Confirm("chain_deal_event_has_ended");
        Assert.Equal(PopupIndex.RewardPopup, Stage.ClosePopups()[0]);
        Assert.Equal((ViewIndex.HomeView, diamonds + 15), (View, Owned(CurrencyType.Diamonds)));
    }

    [Fact]
    public void The_quarrys_chain_is_announced_when_it_begins_anew_and_pays_what_it_owes()
    {
        ComeBack(days: 3);
        Answer("quarry_packs_chain_deal_reset_notice", "To the shop");
        Assert.Single(Seen<IAPShopQuarryChainDeal>());
        Take(0);
        Stage.Picture("chain-quarry");
        Assert.Equal((2, 1), (QuarryEventAPI.GetToolAmount(QuarryTool.Pickaxe), QuarryEventAPI.GetToolAmount(QuarryTool.Bomb)));
        ComeBack(days: 3);
        Confirm("quarry_packs_chain_deal_owed_notice");
        Assert.Equal(PopupIndex.RewardPopup, Stage.ClosePopups()[0]);
        Assert.Equal(4, QuarryEventAPI.GetToolAmount(QuarryTool.Pickaxe));

        ComeBack(days: 3);
        Stage.Escape(1.5);
        Assert.Equal(ViewIndex.HomeView, View);
    }

    [Fact]
    public void The_quarrys_chain_shows_the_end_of_its_event_if_that_comes_first()
    {
        // Then a chain of three days begins.
        ComeBack(days: (LimitedEventAPI.END_EVENT_TIME[QuarryEventAPI.KEY_QUARRY_EVENT_ID] - Stage.UtcNow).Days - 1);
        Gates.Shop.TryEnter(new("quarry_chain_deal_tab"));
        Stage.Run(1);
        Assert.Contains(Words(Seen<IAPShopQuarryChainDeal>().Single()), text => text.EndsWith("1D 11H"));
    }

    void ComeBack(int days)
    {
        _game.Restart(daysAway: days);
        _game.EnterHome();
    }

    void Confirm(string notice) => Answer(notice, "Confirm");

    void Answer(string notice, string button)
    {
        Stage.Run(1);
        Assert.Contains(Texts.General(notice), Words());
        Stage.Tap(button);
        Stage.Run(1.5);
    }

    void Press(int pack, string button)
    {
        Stage.Tap(Named<Button>(button, Named<Node>($"Pack {pack}"))!);
        Stage.Run(.8);
    }

    void Take(int pack)
    {
        Press(pack, "Pick");
        Stage.Tap(Seen<TextButton>(Named<Node>("Choice 0")).Single());
        Stage.Run(.6);
        Press(pack, "Take");
        _game.CloseRewards();
    }
}
