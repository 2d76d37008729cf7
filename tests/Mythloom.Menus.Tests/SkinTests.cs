using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Shops;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Widgets;

namespace Mythloom.Tests.Screens;

/// <summary>Choosing and wearing a skin, always by pointer.</summary>
public sealed class SkinTests : IDisposable
{
    const int Atalanta = 17, SecondSkin = 1701;

    readonly StartedGame _game = new(1280, 720);

    public SkinTests() => _game.EnterHome();

    Headless Player => _game.Stage;

    static ViewIndex View => ViewController.instance.currentView!.index;

    static string Offered => string.Join(' ', InSight.Seen<Node>(ViewController.instance.currentView).Select(node => node.Name)
        .Where(name => name is "PreviousSkin" or "NextSkin" or "WearSkin" or "BuySkin" or "Worn"));

    static string Puppet => InSight.Seen<Figure>(ViewController.instance.currentView).First().Puppet!.Id;

    public void Dispose() => _game.EndWithoutComplaints();

    [Fact]
    public void An_owned_skin_is_worn_from_the_hero_panel_and_stays_on_after_a_restart()
    {
        DataInventoryAPI.AddCharacterSkin(SecondSkin);
        ViewController.instance.OnSwitchView(ViewIndex.SelectMapCampaignView);
        Player.Run(1);
        Tap("Map 1", "Choose a hero", $"Hero {Atalanta}");
        Assert.Empty(InSight.Seen<Seal>(InSight.Named<Button>("skins")!));
        Tap("skins");
        Assert.Equal("NextSkin Worn", Offered);
        Tap($"Skin {SecondSkin}");
        Assert.Equal(("PreviousSkin WearSkin", Atalanta), (Offered, DataAPIController.GetEquippedSkinId(Atalanta)));
        Tap("WearSkin");
        Player.Picture("skin-worn");
        Tap("Back");
        Assert.Equal((ViewIndex.SelectMapCampaignView, "atalanta_2"), (View, Puppet));

        _game.Restart();
        _game.EnterHome();
        OpenPage(Atalanta);
        Player.Picture("skin-hero-page");
        Tap("HeroSkins");
        Assert.Equal(("PreviousSkin Worn", "atalanta_2"), (Offered, Puppet));
    }

    [Fact]
    public void A_skin_that_is_not_owned_leads_to_the_shop_until_its_sale_ends()
    {
        OpenPage(Atalanta);
        Tap("HeroSkins", "NextSkin");
        Assert.Equal("PreviousSkin BuySkin", Offered);
        Player.Picture("skin-for-sale");
        Tap("BuySkin");
        Assert.Equal(ViewIndex.PreviewShopSkinView, View);
        Tap("Back");
        Assert.Equal(("PreviousSkin BuySkin", "atalanta_2"), (Offered, Puppet));

        var record = SkinPack.Of(SecondSkin)!.Record;
        try
        {
            record.limitedTime = "01-01-2001";
            Tap("PreviousSkin");
            Assert.Equal("NextSkin Worn", Offered);
            Tap("NextSkin");
            Assert.Equal("PreviousSkin", Offered);
            var notice = InSight.Seen<EventTimerCountdown>().Single();
            Assert.Equal(Texts.General("limited_event_has_ended"), notice.Text);
            var letters = Enumerable.Range(0, notice.Length).Select(notice.LetterAt).ToList();
            Assert.InRange(letters.Max(static letter => letter.TopRight.X) - letters.Min(static letter => letter.BottomLeft.X), 1, notice.Size.X);
            Player.Picture("skin-ended");
        }
        finally
        {
            record.limitedTime = "";
        }
        Tap("Back");
        Assert.Equal((ViewIndex.HeroEnhancementView, "atalanta"), (View, Puppet));
    }

    [Fact]
    public void A_skin_that_was_just_bought_is_worn_a_few_clicks_later_and_the_way_back_ends_at_the_heroes()
    {
        DataInventoryAPI.AddItem(SkinPack.Of(SecondSkin)!.Cost!.Value);
        OpenPage(Atalanta);
        Tap("HeroSkins", "NextSkin", "BuySkin", "Buy");
        Player.Run(2);
        Player.Escape();
        Tap("Confirm");
        Player.Run(1);
        Assert.Equal("PreviousSkin WearSkin", Offered);
        Tap("WearSkin", "Back");
        Assert.Equal((ViewIndex.HeroEnhancementView, "atalanta_2"), (View, Puppet));
        Tap("Back");
        Assert.Equal(ViewIndex.HeroCollectionView, View);
    }

    [Fact]
    public void A_hero_who_is_not_owned_wears_nothing_even_with_his_skin_at_hand()
    {
        const int thor = 71;
        DataInventoryAPI.AddCharacterSkin(thor * 100 + 1);
        OpenPage(thor);
        Tap("HeroSkins");
        Assert.Equal("NextSkin", Offered);
        Tap("NextSkin");
        Assert.Equal("PreviousSkin BuySkin", Offered);
        Assert.Null(OwnedHeroes.Find(thor));
    }

    void OpenPage(int hero)
    {
        ViewController.instance.OnSwitchView(ViewIndex.HeroCollectionView);
        Player.Run(1);
        ((HeroCollectionView)ViewController.instance.currentView!).OnChoiceHeroEnhanceHandle([hero]);
        Player.Run(1);
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Player.TapEach(.7, spots);
}
