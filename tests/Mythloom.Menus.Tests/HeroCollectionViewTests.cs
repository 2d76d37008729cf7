using Mythloom.Game.App;
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Services;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Widgets;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class HeroCollectionViewTests : IDisposable
{
    const int Enkidu = 18, Isis = 19, Anansi = 500;

    readonly StartedGame _game = new();

    public HeroCollectionViewTests() => _game.EnterHome();

    Headless Player => _game.Stage;

    static ViewIndex View => ViewController.instance.currentView!.index;

    static IEnumerable<string> Cards => Seen<Button>(Seen<HeroCollectionView>().Single()).Where(card => card.Name.StartsWith("Hero "))
        .OrderBy(card => -MathF.Round(card.ScreenPlace.Y / 100)).ThenBy(card => card.ScreenPlace.X)
        .Select(card => string.Join(' ', Words(card).Where(words => words != "")));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(0, "Isis +0 0/10")]
    [InlineData(27, "Isis +2 2/20")]
    [InlineData(99999, "Isis +29 Highest level")]
    public void One_click_spends_all_shards_also_when_it_only_wins_a_hero(int shardsOfIsis, string isis)
    {
        DataInventoryAPI.AddShard(Anansi, 30);
        DataInventoryAPI.AddShard(Isis, shardsOfIsis);
        Open();
        Player.Picture($"heroes-{shardsOfIsis}");
        Assert.Equal("Anansi Ready to join 30/30", Cards.First());

        Tap("EnhanceAll");
        Assert.Contains(isis, Cards);
        Assert.Contains("Anansi +0 0/10", Cards);
        Player.Tap("NothingToEnhance");
        Assert.Equal([Texts.General("nobody_to_enhance")], Words(Seen<ToastPanel>().Single()));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Who_has_raised_every_hero_is_sent_for_no_more_shards()
    {
        foreach (var hero in HeroCollection.datas) DataInventoryAPI.AddShard(hero.record.id, 99999);
        DataInventoryAPI.EnhanceAllHero();
        Open();
        Player.Tap("NothingToEnhance");
        Assert.Equal([Texts.General("everybody_enhanced")], Words(Seen<ToastPanel>().Single()));
    }

    [Fact]
    public void A_card_leads_to_its_hero_and_shows_afterwards_what_became_of_him()
    {
        DataInventoryAPI.AddShard(Enkidu, 12);
        Open();
        Tap("Hero 18");
        Tap("Favour");
        Tap("GrowHero");
        Tap("Back");
        Assert.Equal(["Enkidu +1 2/15", "Atalanta +0 0/10", "Isis +0 0/10", "Odin 0/30"], Cards.Take(4));
        Player.Picture("heroes");

        Tap("Hero 19");
        Tap("Favour");
        Tap("Back");
        Tap("Sort");
        Tap("Favourites first");
        Assert.Equal(["Enkidu", "Isis", "Atalanta", "Odin"], Cards.Take(4).Select(card => card.Split(' ')[0]));
        Player.Escape();
        Assert.Equal(ViewIndex.HomeView, View);
    }

    [Theory]
    [InlineData(Isis, "Isis")]
    [InlineData(601, "Atalanta")]
    public void A_quest_leads_to_the_page_of_a_hero_and_back_home(int hero, string name)
    {
        GotoQuestViewController.instance.GotoView(new(SingleGotoViewType.CHOICE_HERO_ENHANCE, [hero]));
        Player.Run(1);
        Assert.Equal(ViewIndex.HeroEnhancementView, View);
        Assert.Contains(name, Words());
        Tap("Back");
        Assert.Equal(ViewIndex.HomeView, View);
        Assert.Empty(_game.Complaints);
    }

    void Open()
    {
        ViewController.instance.OnSwitchView(ViewIndex.HeroCollectionView);
        Player.Run(2);
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Player.TapEach(1, spots);
}
