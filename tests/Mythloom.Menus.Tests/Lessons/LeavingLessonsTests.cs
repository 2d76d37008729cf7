using Mythloom.Game.Config;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Game.Tutorial;
using Mythloom.Tests.Config;
using static Mythloom.Game.Save.DataTutorials;

namespace Mythloom.Tests.Screens;

/// <summary>Lessons that are skipped, broken off by a restart, or not needed.</summary>
public sealed class LeavingLessonsTests : IDisposable
{
    const int Hero = 18;

    IDisposable? _on;
    StartedGame _game = null!;

    Headless Host => _game.Stage;

    static int Coins => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);

    static int Books => DataAPIController.GetData<int>(DataPath.CLASS_SHARD_DATA, SecondClass.id);

    static ConfigInitCardDeckRecord SecondClass =>
        ConfigController.ConfigInitCardDeck.GetRecordByKeySearch(ConfigController.ConfigCharacter.GetRecordByKeySearch(Hero)!.recommendClass[1])!;

    public void Dispose()
    {
        _game.Dispose();
        _on?.Dispose();
    }

    [Theory]
    [InlineData(KEY_TUT_GO_TO_CAMPAIGN, 0)]
    [InlineData(KEY_BUY_CARD, 3)]
    [InlineData(KEY_CONTROL_DECK, 5)]
    [InlineData(KEY_RANDOM_EVENT, 8)]
    [InlineData(KEY_ENEMY_CHECK, 9)]
    [InlineData(KEY_PILE, 9)]
    public void After_a_restart_at_any_step_a_lesson_begins_again_and_can_be_finished(string name, int stage)
    {
        Start(name);
        if (stage > 0) BeginAtStage(stage);
        var keys = ConfigController.ConfigTutorial.Records.Single(row => row.name == name).stepKeys;
        foreach (string key in keys)
        {
            PlayToLesson().Follow(until: key);
            _game.Restart();
        }

        var pupil = PlayToLesson();
        pupil.Follow();
        Assert.Equal(keys, pupil.Steps);
        Assert.True(TutorialManager.CheckFinishedState(name));
        // The lesson of the home screen starts the run itself.
        Host.RunUntil(static () => PointerPlayer.Run != null);
        Assert.Equal(Hero, DataAPIController.GetData<int>(DataPath.PLAYER_CHARACTER_ID));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Arachne_pays_for_the_card_that_is_bought_and_for_one_of_the_deck_that_is_removed()
    {
        const int Spared = 2006;
        Start(KEY_BUY_CARD, KEY_CONTROL_DECK);
        // A map that was won still teaches what was not finished.
        DataCampaignModeAPI.OnFinishMap(3, Hero);
        foreach (var (stage, card, change) in ((int, int, int)[])[(3, 2003, 1), (5, Spared, -1), (5, 0, -1)])
        {
            var (coins, cards) = (0, 0);
            DataAPIController.SetData(TutorialDataState.Unlocked, DataPath.DATA_FINISH_TUTORIAL, KEY_CONTROL_DECK);
            BeginAtStage(stage, () =>
            {
                // Without the card that she would choose, another one has to go.
                if (card == 0) DataAdventureAPI.Deck().FindAll(static held => held.id.x == Spared).ForEach(DataAdventureAPI.RemoveCardToAdventureDeck);
                (coins, cards) = (Coins, Count(card));
            });
            // After a restart, the lesson begins again, but she has paid already.
            PlayToLesson().AwaitStep();
            _game.Restart();
            PlayToLesson().Follow();
            Host.RunUntil(() => DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA) == stage + 1);
            Assert.Equal((coins, cards + change), (Coins, Count(card)));
        }
        Assert.Empty(_game.Complaints);

        static int Count(int card) => DataAdventureAPI.Deck().Count(held => card == 0 || held.id.x == card);
    }

    [Fact]
    public void A_card_that_was_sold_before_the_end_of_its_lesson_is_for_sale_again()
    {
        Start(KEY_BUY_CARD);
        BeginAtStage(3);
        PlayToLesson().AwaitStep();
        var offer = DataAPIController.GetData<MerchantEventData>(DataPath.DATA_MERCHANT_EVENT);
        offer.lsCard[0].isBought = true;
        DataAPIController.SetData(offer, DataPath.DATA_MERCHANT_EVENT);
        _game.Restart();
        PlayToLesson().Follow();
        Assert.True(TutorialManager.CheckFinishedState(KEY_BUY_CARD));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Who_skips_the_merchants_lesson_can_shop_and_leave()
    {
        Start(KEY_BUY_CARD);
        BeginAtStage(3);
        SkipAt(PlayToLesson(), "buy_shelf");
        Host.TapEach(1, "Cards", "Card for sale 0", "Take card", "Leave shop");
        Assert.Equal(4, DataAPIController.GetData<int>(DataPath.CURRENT_STAGE_ADVENTURE_DATA));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Who_skips_the_enemys_lesson_is_shown_the_piles_when_this_stage_begins_again()
    {
        Start(KEY_ENEMY_CHECK, KEY_PILE);
        BeginAtStage(9);
        SkipAt(PlayToLesson(), "enemy_normal");
        _game.Restart();
        Assert.Equal("pile_draw", PlayToLesson().AwaitStep());
    }

    [Theory]
    [InlineData("class_gift")]
    [InlineData("class_unlock")]
    public void Skipping_the_lesson_on_classes_leaves_the_gift_once(string step)
    {
        Start(KEY_TUT_CLASS);
        RaiseToSecondClass();
        SkipAt(new(_game), step);
        _game.Restart();
        _game.EnterHome();
        Assert.Equal(SecondClass.requiredShard, Books);
        Assert.True(TutorialManager.CheckFinishedState(KEY_TUT_CLASS));
    }

    [Fact]
    public void A_restart_before_the_gift_brings_the_lesson_back_at_the_next_level_and_one_after_it_does_not()
    {
        Start(KEY_TUT_CLASS);
        RaiseToSecondClass();
        foreach (string step in (string[])["class_gift", "class_books"])
        {
            new Pupil(_game).Follow(until: step);
            _game.Restart();
            _game.EnterHome();
            Host.TapEach(1, "Heroes", $"Hero {Hero}", "GrowHero");
        }
        Assert.Equal((false, SecondClass.requiredShard), (TutorialManager.IsTutorialRunning, Books));
    }

    [Theory]
    [InlineData("class_pick", false)]
    [InlineData("equipped_sub_class_02", true)]
    public void A_restart_in_the_lesson_on_classes_leaves_either_the_books_or_the_class(string step, bool isUnlocked)
    {
        Start(KEY_TUT_CLASS);
        RaiseToSecondClass();
        new Pupil(_game).Follow(until: step);
        _game.Restart();
        _game.EnterHome();
        Assert.Equal(isUnlocked, OwnedHeroes.Find(Hero)!.listUnlockedClasses.Contains(SecondClass.id));
        Assert.Equal(isUnlocked ? 0 : SecondClass.requiredShard, Books);
    }

    [Fact]
    public void Before_the_second_map_the_hero_who_won_the_first_is_raised_once_despite_restarts()
    {
        Start(KEY_ENHANCE_TUT);
        DataCampaignModeAPI.OnFinishMap(1, Hero);
        DataAPIController.SetData(TutorialDataState.Unlocked, DataPath.DATA_FINISH_TUTORIAL, KEY_ENHANCE_TUT);
        foreach (int id in (int[])[17, 18, 19]) DataInventoryAPI.AddItem(Item.Shard(id, 30));
        foreach (string step in (string[])["enhance_open", "enhance_raise"])
        {
            PlayToLesson(map: 2).Follow(until: step);
            _game.Restart();
        }
        PlayToLesson(map: 2).Follow();
        Assert.Equal([1, 2, 1], ((int[])[17, 18, 19]).Select(id => OwnedHeroes.Find(id)!.level));
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData(2012, true)]
    [InlineData(101, false)]
    public void Unlocking_is_taught_to_a_hero_with_one_class_however_far_it_is_raised(int learned, bool isTaught)
    {
        Start(KEY_TUT_CLASS);
        var hero = OwnedHeroes.Copy(Hero);
        hero.listUnlockedClasses.Add(learned);
        DataAPIController.SetData(hero, DataPath.UNLOCKED_CHARACTERS, Hero);
        RaiseToSecondClass();
        Pupil pupil = new(_game);
        pupil.Follow();
        Assert.Equal((isTaught, "class_sub"), (pupil.Steps.Contains("class_unlock"), pupil.Steps[^1]));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_collection_teaches_raising_the_hero_one_played_once_there_are_shards()
    {
        Start(KEY_ENHANCE_TUT);
        DataAPIController.SetData(TutorialDataState.Unlocked, DataPath.DATA_FINISH_TUTORIAL, KEY_ENHANCE_TUT);
        Host.TapEach(2, "Heroes");
        Assert.False(TutorialManager.IsTutorialRunning);
        Host.Escape(2);

        foreach (int id in (int[])[17, 19]) DataInventoryAPI.AddItem(Item.Shard(id, 30));
        var played = OwnedHeroes.Copy(19);
        played.playTime = 1;
        OwnedHeroes.Store(played);
        Host.Tap("Heroes");
        new Pupil(_game, isRestless: true).Follow();
        Assert.Equal((1, 2), (OwnedHeroes.Find(17)!.level, OwnedHeroes.Find(19)!.level));
    }

    [Fact]
    public void A_save_whose_tutorials_are_finished_keeps_them_so()
    {
        _game = new();
        _game.EnterHome();
        _game.Restart(meanwhile: () => _on = Tutorials.SwitchOn());
        _game.EnterHome();
        Host.Run(2);
        Assert.False(TutorialManager.IsTutorialRunning);
        Assert.All(ConfigController.ConfigTutorial.Records, row => Assert.True(TutorialManager.CheckFinishedState(row.name)));
    }

    void Start(params string[] lessons)
    {
        _on = Tutorials.SwitchOn(lessons);
        _game = new();
        _game.EnterHome();
    }

    void BeginAtStage(int stage, Action? prepare = null) => _game.BeginRun(map: 3, Hero, () =>
    {
        DataAPIController.SetData(stage, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
        prepare?.Invoke();
    });

    Pupil PlayToLesson(int map = 1)
    {
        new PointerPlayer(_game) { Map = map }.PlayUntil(static () => TutorialManager.IsTutorialRunning);
        return new(_game);
    }

    void SkipAt(Pupil pupil, string step)
    {
        pupil.Follow(until: step);
        Host.TapEach(1, "Skip lesson");
        Assert.False(TutorialManager.IsTutorialRunning);
    }

    void RaiseToSecondClass()
    {
        DataInventoryAPI.AddItem(Item.Shard(Hero, 900));
        Host.TapEach(1, "Heroes", $"Hero {Hero}");
        for (int level = 1; level < PlayerHeroData.LEVEL_TO_UNLOCK_CLASS[0]; level++) Host.TapEach(.4, "GrowHero");
    }
}
