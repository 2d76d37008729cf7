using Mythloom.Game.App;
using Mythloom.Game.Collection;
using Mythloom.Game.Config;
using Mythloom.Game.Modes;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Endless;
using Mythloom.Screens.Heroes;
using Mythloom.Screens.Home;
using Mythloom.Screens.Information;
using Mythloom.Screens.Island;
using Mythloom.Screens.Items;
using Mythloom.Screens.Storage;
using Mythloom.Screens.Tooltips;
using Mythloom.Screens.Widgets;
using Mythloom.Spare;
using Mythloom.Tests.RandomPlay;
using Mythloom.Tests.Save;
using static Mythloom.Tests.Screens.InSight;

namespace Mythloom.Tests.Screens;

public sealed class EndlessLobbyTests : IDisposable
{
    const int Hero = 17, Swallow = 101, Fox = 102;

    static readonly CardCollectionData Dart = new(1004, 0, 20);

    StartedGame _game = null!;

    static ViewIndex View => ViewController.instance.currentView!.index;

    static PopupIndex Popup => PopupController.instance.GetTopPopupIndex();

    static EndlessModeData? Run => DataAPIController.GetData<EndlessModeData?>(DataPath.ENDLESS_MODE_DATA);

    static int Centred => Seen<ChooseEndlessDifficultyView>().Single().CurrentDiff;

    static int Energy
    {
        get => DataAPIController.GetData<int>(DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);
        set => DataAPIController.SetData(value, DataPath.DIC_CURRENCY_DATA, CurrencyType.Energy);
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_run_starts_with_the_chosen_difficulty_bonus_hero_and_supplies_and_is_paid_once()
    {
        Begin(bestStage: 250);
        foreach (var hero in ConfigController.ConfigCharacter.Records.Where(hero => !hero.isNPC).Take(14)) DataInventoryAPI.AddItem(Item.Hero(hero.id));
        DataAPIController.SetData<List<int>>([Hero, 19], DataPath.HEROES_BONUS_IN_ENDLESS);
        DataInventoryAPI.AddItems([.. Enumerable.Range(1, 21).Select(id => Item.Consumable(id, 4))]);
        for (int won = 1; won <= 4; won++) DataEndlessModeAPI.OnCompletedEndlessDiff(Hero, won);
        DataAPIController.SetData(Hero, DataPath.LAST_PLAYED_HERO);
        int energy = Energy, stock = Item.GetItemAmount(Item.Consumable(3, 0));

        Gates.Modes.TryEnter();
        Look("endless-tile");
        Tap("endless");
        Assert.Equal(4, Centred);
        Look("difficulties");
        Tap("Difficulty 5", "Choose", $"Hero {Hero}", "Supplies", "Stored 3", "More");
        Look("supplies");
        Tap("Move", "Confirm", "MoreErrands");
        Look("prepare-endless");
        Tap("Enhance", "Back", "endless_bonus");
        Look("endless-bonus");
        Escape();
        var view = Seen<PrepareEndlessView>().Single();
        _game.Stage.Tap("Start");
        view.OnSelectCharacter(Hero);
        var island = _game.Stage.AwaitIsland();

        var run = Run!;
        Assert.Equal(301, run.adventureData!.stage);
        Assert.Equal(Hero, run.adventureData.characterInfo.id);
        Assert.True(run.isBonus);
        Assert.Equal(Fee(5), run.staminaEntry);
        var carried = Assert.Single(run.adventureData.playerInventory.consumableItemInventory.carryUsableConsumableItems);
        Assert.Equal((3, 2), (carried.id, (int)carried.stack));
        Assert.Equal((energy - Fee(5), stock - 2, GameMode.Endless), (Energy, Item.GetItemAmount(Item.Consumable(3, 0)), GameManager.CurrentGameMode));
        _game.Stage.TravelTo(island.Markers.First(marker => marker.RegionState == RegionState.Open));
        Assert.InRange(Run!.currentMapData!.currentMapID, 11, 14);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Locked_difficulties_and_missing_energy_start_nothing_and_free_hours_cost_nothing()
    {
        Begin(width: 1280, height: 720);
        Energy = 9;
        GotoViewUltility.TryGotoEndlessDiff();
        Look("difficulties-new");
        Escape();
        GotoQuestViewController.instance.GotoView(new(SingleGotoViewType.GOTO_VIEW, [(int)ViewIndex.PrepareEndlessView, 99]));
        Look("difficulties-locked");
        Assert.Equal(8, Centred);
        Tap("Locked", "ToTop");
        Assert.Equal(2, Centred);
        _game.Stage.Wheel("Difficulty 2", 1);
        _game.Stage.Run(1.5);
        Assert.Equal(1, Centred);

        Tap("Choose", "No");
        Assert.Equal((PopupIndex.ExchangeStaminaPopup, ViewIndex.ChooseEndlessDifficultyView), (Popup, View));
        Escape();
        Tap("Choose", "Begin");
        Assert.Equal(Item.Free, Named<PriceButton>("Choose")!.Price.Cost);
        RunOut(DataPath.FREE_STAMINA_FINISH_TIME);
        Assert.Equal(Fee(1), Named<PriceButton>("Choose")!.Price.Cost.amount);

        Tap("free_stamina");
        Look("free-hours");
        Tap("Take", "Choose", "first_clear");
        Look("prepare-endless-new");
        RunOut(DataPath.FREE_STAMINA_FINISH_TIME);
        Tap("Start");
        Assert.Equal((61, 0, 9), (Run!.adventureData!.stage, Run.staminaEntry, Energy));

        _game.Restart(daysAway: 1);
        _game.EnterHome();
        Assert.Equal(TimedOffer.FreeStamina.PerDay, TimedOffer.FreeStamina.LeftToday);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_deck_that_does_not_fit_or_too_little_energy_costs_nothing_and_the_own_deck_goes_along()
    {
        Begin(bestStage: 240);
        GotoViewUltility.TryGotoEndlessDiff();
        _game.Stage.Run(1);
        Tap("Choose", $"Hero {Hero}");
        Energy = 11;
        Tap("Start");
        Look("supplies-reminder");
        Tap("Left");
        Assert.Equal(PopupIndex.SelectStartInventoryPopup, Popup);
        Escape();
        Tap("Start", "DontRemind", "Right");
        Assert.Equal((PopupIndex.ExchangeStaminaPopup, 11), (Popup, Energy));
        Escape();

        Energy = 50;
        DataInventoryAPI.UnlockClasses([Fox], Hero);
        var hero = OwnedHeroes.Copy(Hero);
        hero.level = 16;
        OwnedHeroes.Store(hero);
        DataCustomDeckAPI.AddCardsCollection([Dart]);
        DeckDraft draft = new(null);
        draft.SetClasses([Swallow, Fox, -1]);
        draft.AddCard(Dart, 20);
        Assert.True(draft.TryStore());
        DataCustomDeckAPI.EquipCustomDeck(Hero, 0);
        Tap("Start");
        Assert.Equal((PopupIndex.CommonPopup, 50), (Popup, Energy));
        Assert.Null(Run);
        Tap("Confirm", "Start");
        Assert.Equal((20, 50 - Fee(4)), (Run!.adventureData!.playerInventory.listDeck.Count, Energy));
    }

    [Theory]
    [InlineData(3, "Yes", true)]
    [InlineData(3, "No No", true)]
    [InlineData(3, "No Yes", false)]
    [InlineData(2, "Confirm", false)]
    public void A_link_asks_about_a_stored_run(int version, string answers, bool isKept)
    {
        Begin();
        DataInventoryAPI.AddItem(Item.Consumable(5, 1));
        EndlessEntry.TryCreateRun(new() { idCharacter = Hero, startStage = 61, starterPack = [Item.Consumable(5, 1)] }, isFree: true);
        DataAPIController.SetData(version, DataPath.CURRENT_ENDLESS_MODE_VERSION);
        GotoViewUltility.Follow(new(SingleGotoViewType.GOTO_VIEW, [(int)ViewIndex.PrepareEndlessView, 1]));
        _game.Stage.Run(1);
        Assert.Equal((ViewIndex.HomeView, PopupIndex.CommonPopup), (View, Popup));
        foreach (string answer in answers.Split(' ')) Tap(answer);

        Assert.Equal(isKept ? 0 : 1, Item.GetItemAmount(Item.Consumable(5, 0)));
        Assert.Equal(isKept ? 61 : null, Run?.adventureData!.stage);
        Assert.Equal((answers == "Yes", !isKept), (GameManager.CurrentGameMode == GameMode.Endless, View == ViewIndex.EndlessModeOverView));
        Assert.Equal(3, DataAPIController.GetData<int>(DataPath.CURRENT_ENDLESS_MODE_VERSION));
    }

    [Fact]
    public void A_run_that_was_dropped_at_the_load_is_reported_once()
    {
        Begin();
        EndlessEntry.TryCreateRun(new() { idCharacter = Hero, startStage = 1 }, isFree: true);
        DataAPIController.SetData(9999, DataPath.PLAYER_CHARACTER_ID);
        DataEndlessModeAPI.CheckVersion();
        GotoViewUltility.TryGotoEndlessDiff();
        _game.Stage.Run(1);
        Assert.Contains(Texts.General("endless_mode_data_old"), Words());
        Tap("Confirm", "Back");
        GotoViewUltility.TryGotoEndlessDiff();
        _game.Stage.Run(1);
        Assert.Equal((ViewIndex.ChooseEndlessDifficultyView, PopupIndex.None), (View, Popup));
    }

    [Fact]
    public void The_hero_of_a_running_event_starts_with_the_lent_level_and_its_passives_after_any_errand()
    {
        const int ra = 62, lentLevel = 26;
        Begin(bestStage: 240);
        ViewController.instance.OnSwitchView(new PrepareEndlessParam(2));
        _game.Stage.Run(1);
        var panel = Seen<SelectHeroCampaignContainer>().Single();
        var tier = ConfigController.ConfigCharacter.GetRecordByKeySearch(ra)!.tier;
        int peer = ConfigController.ConfigCharacter.Records.First(hero => hero.tier == tier && hero.id != ra && !hero.isNPC).id;
        _game.Command($"add-character {peer}", $"character.level {peer} {lentLevel}");
        DataInventoryAPI.AddItem(Item.Consumable(1, 1));
        panel.OnShowViewWithID(ra);
        panel.Unlock();
        _game.Stage.Run(1);
        Assert.NotNull(Named<Node>("Event", Named<Node>($"Hero {ra}")));
        Assert.Contains(Seen<HeroSkillInfomation>(), passive => passive.IsLocked);

        Tap("enhance_trial", "Take", "Supplies", "Stored 1", "Move", "Confirm");
        foreach (string errand in (string[])["MoreErrands Quests", "MoreErrands Enhance", "skins", "Decks", "ChangeClasses"])
        {
            foreach (string button in errand.Split(' ')) Tap(button);
            Assert.NotEqual(ViewIndex.PrepareEndlessView, View);
            _game.Stage.ClosePopups();
            Tap("Back");
            Assert.Equal((errand, ViewIndex.PrepareEndlessView, ra), (errand, View, panel.idCharacter));
        }
        Look("prepare-endless-lent");
        Assert.DoesNotContain(Seen<HeroSkillInfomation>(), passive => passive.IsLocked);
        Tap("Start");

        var run = Run!.adventureData!;
        Assert.Equal((121, lentLevel, 1), (run.stage, run.levelEnhance, OwnedHeroes.Find(ra)!.level));
        Assert.Single(run.playerInventory.consumableItemInventory.carryUsableConsumableItems);
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData("GrowHero")]
    [InlineData("Favour")]
    public void Supplies_are_kept_on_the_way_to_the_hero_s_page_unless_he_is_raised_or_marked_there(string change)
    {
        Begin();
        DataInventoryAPI.AddItems([Item.Consumable(1, 1), Item.Shard(Hero, 10)]);
        ViewController.instance.OnSwitchView(new PrepareEndlessParam(0));
        _game.Stage.Run(1);
        Tap($"Hero {Hero}", "Supplies", "Stored 1", "Move", "Confirm", "Enhance", "Back", "Supplies");
        Assert.NotNull(Named<RewardCell>("Carried 1"));
        Tap("Confirm", "Enhance", change, "Back", "Supplies");
        Assert.Null(Named<RewardCell>("Carried 1"));
    }

    [Fact]
    public void Presets_are_made_renamed_bought_loaded_and_deleted_without_losing_the_bag()
    {
        Begin();
        DataInventoryAPI.AddItems([Item.Consumable(1, 1), Item.Consumable(4, 5), Item.Currency(CurrencyType.Gold, 5000)]);
        InventoryPresets.Add(new("Heavy", [Item.Consumable(4, 5)]));
        ViewController.instance.OnSwitchView(new PrepareEndlessParam(0));
        _game.Stage.Run(1);
        Tap($"Hero {Hero}", "Supplies", "Stored 1", "Move", "Presets");
        Look("presets");
        Tap("AddPreset", "Stored 3", "Move", "Close");
        Escape();
        Assert.NotNull(Named<RewardCell>("Carried 1"));

        Tap("Presets", "AddPreset", "Stored 3");
        Seen<QuantitySlider>().Single().IncreaseToMax();
        Tap("Move", "Confirm");
        Look("preset-name");
        Tap("Right", "PresetName");
        _game.Stage.Press(Key.A, command: true);
        _game.Stage.Type("Stars");
        Tap("Preset 1");
        Assert.Equal(1, Seen<InventoryPresetPopup>().Single().PresetSelected);
        Tap("Preset 4", "Load");
        Look("preset-purchase");
        Tap("BuyAll");
        Assert.Equal(InventoryPresets.All[4].items[0].amount, Item.GetItemAmount(Item.Consumable(3, 0)));

        Tap("Preset 2", "Load", "ToShop");
        Look("preset-shop");
        DataInventoryAPI.AddItems(InventoryPresets.Missing(InventoryPresets.All[2].items));
        Escape();
        _game.Stage.Picture("preset-complete");
        Assert.Contains(Texts.General("buy_enough_items", InventoryPresets.All[2].presetName), Words());
        _game.Stage.Run(2);
        Assert.Equal(PopupIndex.InventoryPresetPopup, Popup);

        Tap("Delete 0", "Right", "Preset 2", "Load", "Right");
        Assert.Equal(["Light pack", "Long road", "Heavy", "Stars"], InventoryPresets.All.Select(preset => preset.presetName));
        Look("supplies-overweight");
        Escape();
        Tap("GreyStart", "Right");
        Assert.Equal(PopupIndex.SelectStartInventoryPopup, Popup);
        Assert.Null(Run);
        Tap("Reset", "Confirm");
        Assert.NotNull(Named<PriceButton>("Start"));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Bonus_heroes_are_drawn_anew_for_feathers_and_a_temporary_level_ends_with_the_screen_open()
    {
        Begin();
        foreach (var hero in ConfigController.ConfigCharacter.Records.Where(hero => !hero.isNPC).Take(14)) DataInventoryAPI.AddItem(Item.Hero(hero.id));
        _game.Command("character.level 19 12");
        DataAPIController.SetData(60, DataPath.DIC_CURRENCY_DATA, CurrencyType.PhoenixFeather);
        var isEventHero = HeroTemporaryEnhanceHandler.IsEventHero;
        HeroTemporaryEnhanceHandler.IsEventHero = id => id == Hero;
        try
        {
            GotoQuestViewController.instance.GotoView(new(SingleGotoViewType.SETUP_BATTLE, [(int)GameMode.Endless, Hero]));
            ViewController.instance.OnSwitchView(new PrepareEndlessParam(0));
            _game.Stage.Run(1);
            Assert.Equal(Hero, Seen<SelectHeroCampaignContainer>().Single().idCharacter);
            Tap("enhance_trial", "Take");
            Look("prepare-endless-trial");
            Assert.Contains("+11", Words(Named<Node>($"Hero {Hero}")!));
            RunOut(DataPath.TEMP_ENHANCE_FINISH_TIME);
            Assert.Contains("+0", Words(Named<Node>($"Hero {Hero}")!));
        }
        finally
        {
            HeroTemporaryEnhanceHandler.IsEventHero = isEventHero;
        }

        Tap("endless_bonus", "Take", "endless_bonus", "Take");
        Assert.Equal((10, PopupIndex.FeatherSupplyPopup), (Item.GetItemAmount(Item.Currency(CurrencyType.PhoenixFeather, 0)), Popup));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_new_day_withdraws_the_offer_to_replace_the_last_bonus_heroes_and_shows_the_next_ones_before_a_run_starts()
    {
        Begin();
        foreach (var hero in ConfigController.ConfigCharacter.Records.Where(hero => !hero.isNPC).Take(14)) DataInventoryAPI.AddItem(Item.Hero(hero.id));
        ViewController.instance.OnSwitchView(new PrepareEndlessParam(0));
        _game.Stage.Run(1);
        Tap("endless_bonus");
        Assert.NotNull(Named<PriceButton>("Take"));
        _game.Stage.UtcNow += TimeSpan.FromDays(1);
        _game.Stage.Run(1);
        Assert.Null(Named<PriceButton>("Take"));

        var start = Sight.MiddleOf(Named<PriceButton>("Start")!);
        _game.Stage.UtcNow += TimeSpan.FromDays(1);
        _game.Stage.Run(.2);
        _game.Stage.Tap(start);
        _game.Stage.Run(.8);
        Assert.Equal(PopupIndex.None, Popup);
        Tap("Start");
        Assert.Equal(PopupIndex.InventoryPresetNoticePopup, Popup);
    }

    [Fact]
    public void Storage_shows_what_is_owned_now_and_a_card_pack_leads_to_its_banner_or_closes_the_storage_while_that_is_locked()
    {
        Begin();
        DataInventoryAPI.AddItem(new(ItemType.CardPackCurrency, 1, 1));
        Tap("storage", "Currency");
        Seen<RewardCell>().First(cell => cell.Reward is Item { itemType: ItemType.CardPackCurrency }).Name = "Pack";
        Tap("Pack", "Use");
        Assert.Equal((ViewIndex.HomeView, PopupIndex.None), (View, Popup));
        _game.Dispose();

        Begin(bestStage: 240);
        Tap("storage", "Supplies");
        Look("storage-empty");
        Escape();
        DataInventoryAPI.AddItems([Item.Consumable(5, 2), new(ItemType.CardPackCurrency, 1, 3), Item.Currency(CurrencyType.Gold, 123456789)]);
        Tap("storage");
        Assert.Contains("Owned: 2", Words());
        Tap("Currency");
        Seen<RewardCell>().First(cell => cell.Reward is Item { itemType: ItemType.CardPackCurrency }).Name = "Pack";
        _game.Stage.Hover("Pack");
        Look("storage");
        Assert.False(TooltipSystem.instance.IsActive);
        Tap("Pack");
        Tap("Use");
        Assert.Equal((ViewIndex.GachaView, PopupIndex.None), (View, Popup));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Won_runs_open_the_next_tapestry_the_library_the_pass_own_decks_and_card_packs_and_home_says_so()
    {
        Begin();
        Preferences.SetText(AppearContentManager.AppearContentKey, "{}");
        List<int> open = [];
        List<List<string>> said = [];
        for (int difficulty = 0; difficulty < EndlessEntry.Difficulties.Count; difficulty++)
        {
            Assert.Equal((difficulty > 0, difficulty > 3), (FeatureUnlockAPI.IS_UNLOCK_SECRET_LIBRARY, Gates.CardPacks.IsOpen));
            open.Add(EndlessEntry.HighestOpen);
            EndlessEntry.TryCreateRun(new() { idCharacter = Hero, startStage = EndlessEntry.FirstStageOf(difficulty) }, isFree: true);
            DataAPIController.SetData(EndlessEntry.FirstStageOf(difficulty + 1) - 1, $"{DataPath.ENDLESS_MODE_ADVENTURE_DATA}/stage");
            EndlessSettlement.End(GameEndResult.Win, []);
            if (difficulty is 0 or 3) said.Add(ReadAnnouncements());
        }

        Assert.Equal([2, 2, 2, 5, 5, 5, 8, 8, 8], open);
        Assert.Contains(Texts.General("new_feature_library"), said[0]);
        Assert.Contains(Texts.General("first_time_unlock_chaos_pass"), said[0]);
        Assert.Contains(Texts.General("new_feature_cards"), said[1]);
    }

    [Fact]
    public void The_stage_picker_offers_the_loops_that_a_hero_has_reached()
    {
        Begin();
        StartStages stages = [];
        var picker = Layers.Canvas(LayerOrder.Popups).Add(new SkipStageViewer());
        var toggle = picker.Add(new StatToggle("Might") { Place = new(0, 100) });
        toggle.Clicked = () => toggle.SetOn(true);
        picker.Setup(stages, new() { highestStage = 121 });
        Tap("Loop before", "Next loop", "Last", "Next loop", "Loop before", "First", "Might");
        Assert.Equal([1, 61, 121, 61, 1], stages);
        Assert.False(toggle.Interactable);
    }

    static int Fee(int difficulty) => EndlessEntry.Difficulties[difficulty].staminaRequired;

    void Begin(int bestStage = 0, int width = 1920, int height = 1080)
    {
        _game = new(width, height);
        _game.EnterHome();
        _game.Command("unlock-map 4");
        DataAPIController.SetData(bestStage, DataPath.PLAYER_HIGHEST_ENDLESS_SCORE);
        FeatureUnlockAPI.OnUpdateEndlessHighestScore(bestStage);
        _game.SkipAnnouncements();
        DataStaminaAPI.WithdrawStamina();
    }

    List<string> ReadAnnouncements()
    {
        ViewController.instance.OnSwitchView(ViewIndex.EmptyView, () => ViewController.instance.OnSwitchView(ViewIndex.HomeView));
        _game.Stage.Run(3);
        List<string> words = [];
        for (int shown = 0; Popup != PopupIndex.None && shown < 9; shown++, Escape()) words.AddRange(Words());
        return words;
    }

    void RunOut(string endPath)
    {
        DataAPIController.SetData(TimerUtility.GetNow().AddSeconds(1), endPath);
        DataInventoryAPI.OnResume(0);
        _game.Stage.Run(3);
    }

    void Tap(params ReadOnlySpan<Spot> spots) => _game.Stage.TapEach(.8, spots);

    void Escape() => _game.Stage.Escape(1.5);

    void Look(string picture)
    {
        _game.Stage.Run(1);
        _game.Stage.Picture(picture);
    }

    sealed class StartStages : List<int>, ISelectStage
    {
        public void SetStartStage(int stage) => Add(stage);
    }
}
