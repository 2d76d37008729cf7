using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Battle;
using Mythloom.Screens.Dialogue;
using Mythloom.Screens.Home;
using Mythloom.Screens.Run;
using static Mythloom.Game.Foundation.UsableConsumableItemType;

namespace Mythloom.Tests.Screens;

public sealed class BagTests : IDisposable
{
    readonly StartedGame _game = new();

    Headless Stage => _game.Stage;

    static float Health => DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER);

    static List<CardInHandData> Deck => DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_salve_heals_a_fifth_on_the_road_and_in_a_battle_and_many_clicks_use_one()
    {
        Begin((HealingSalve, 5), (HolyWater, 1), (ShieldSmasher, 1), (SoulEssence, 12), (FateToken, 1));
        DataAPIController.SetData(20f, DataPath.CURRENT_HP_DATA_CHARACTER);
        Assert.True(RunScene.Current!.Ui.HeaderUIManager.buttonContainer.notiNewConsumableItem.On);
        Pick(HealingSalve);
        Stage.Run(.3);
        Stage.Picture("bag");
        var place = Pointer.Place;
        for (int i = 0; i < 3; i++) Stage.Tap(place);
        Stage.Run(1);
        Assert.Equal((2, 34.8f), (Held(HealingSalve), MathF.Round(Health, 1)));
        Assert.False(RunScene.Current.Ui.HeaderUIManager.buttonContainer.notiNewConsumableItem.On);

        var battle = _game.BeginBattle();
        Use(HealingSalve);
        Assert.Equal(1, Held(HealingSalve));
        Assert.InRange(battle.PlayerPanel.healthBar.currentValue, 48, 50);
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_salve_before_the_first_turn_or_in_the_enemys_holds_up_nothing(bool isBeforeFirstTurn)
    {
        Begin((HealingSalve, 1));
        DataAPIController.SetData(40f, DataPath.CURRENT_HP_DATA_CHARACTER);
        var battle = RunScene.Current!.Views.GetView<CombatView>(ViewIndex.CombatView)!;
        if (isBeforeFirstTurn)
        {
            _game.Choose(0);
            Stage.RunUntil(() => battle.StartingHand.IsAsking);
            Use(HealingSalve);
            Tap("Keep");
            Stage.Run(2);
            Stage.Tap(battle.endButtonUI);
        }
        else
        {
            _game.BeginBattle();
            Stage.Tap(battle.endButtonUI);
            Stage.Run(1);
            Use(HealingSalve);
        }
        Stage.Run(12);
        Assert.True(CombatController.instance.IsTurnOwner(TargetType.Self));
        Assert.Equal((0, 38), (Held(HealingSalve), MathF.Floor(battle.PlayerPanel.healthBar.currentValue)));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Things_wait_for_their_moment_and_cost_nothing_until_then()
    {
        Begin((ShieldSmasher, 2), (HolyWater, 1), (SoulEssence, 10));
        Refused(ShieldSmasher);
        _game.BeginBattle();
        Refused(HolyWater);
        Refused(SoulEssence);
        Use(ShieldSmasher);
        // Guard cannot be halved twice.
        Refused(ShieldSmasher);
        Assert.Equal((1, 1), (Held(ShieldSmasher), CombatController.instance.enemyUnit.GetStackBuff(StringUtility.ToBuffKey(101))));

        void Refused(UsableConsumableItemType thing)
        {
            int before = Held(thing);
            Use(thing);
            Assert.Equal((before, PopupIndex.ShortInventoryPanel), (Held(thing), PopupController.instance.GetTopPopupIndex()));
            Stage.Escape();
        }
    }

    [Fact]
    public void A_salve_is_kept_where_it_cannot_heal_and_heals_at_the_chest_of_a_battle_that_dice_have_won()
    {
        Begin((HealingSalve, 2));
        _game.BeginBattle();
        var battle = CombatController.instance;
        battle.playerUnit.SetHPByPercent(1, default);
        Use(HealingSalve);
        Assert.Equal(2, Held(HealingSalve));
        battle.playerUnit.SetHP(20, default);
        battle.ForcePhaseEnded(battle.playerUnit);
        Use(HealingSalve);
        Assert.Equal(2, Held(HealingSalve));
        Stage.Run(8);
        Assert.Equal(1, InSight.Named<Button>("Cell Healing Salve")!.Alpha);
        Stage.Escape();
        Stage.RunUntil(() => InSight.Named<Button>("Chest") is { } chest && Stage.CanPress(chest));
        Use(HealingSalve);
        Assert.Equal((1, 34.8f), (Held(HealingSalve), MathF.Round(Health, 1)));
    }

    [Fact]
    public void The_small_bag_lists_only_what_can_be_used()
    {
        Begin((HealingSalve, 1));
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 5, 2);
        _game.BeginBattle();
        Stage.Tap("Bag");
        Stage.Run(.5);
        Assert.Throws<InvalidOperationException>(() => Stage.Tap($"Cell {Texts.Adventure("gem_05_name")}"));
        Stage.Tap($"Cell {InventoryItemUIData.NameOf(HealingSalve)}");
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Only_what_is_found_on_the_way_can_fill_the_bag()
    {
        Begin((HealingSalve, 3));
        WorldInformation.ChangeConsumableItem(HealingSalve, 3, isFromCarryInventory: true);
        Assert.Equal([("3/3", true), ("3", false)],
            InventoryItemUIData.UsableItems().Select(static salves => (salves.Amount, salves.Description.Contains(Texts.General("stack_is_full")))));
    }

    [Fact]
    public void The_crafting_view_makes_a_relic_and_returns_to_the_choice_of_a_stage()
    {
        Begin((GoldenFur, 12));
        var views = RunScene.Current!.Views;
        views.OnSwitchView(new RelicCraftingParam(UniqueRelicCrafter.GoldenFurAction, ViewIndex.UniqueRelicCraftingViewWukong));
        Stage.Run(1.5);
        Stage.Tap($"Make {UniqueRelicCrafter.GoldenFurAction.RelicOf(0).Name}");
        Stage.Picture("crafting-view");
        Assert.Equal((2, 0), (Held(GoldenFur), UniqueRelicCrafter.GoldenFurAction.StockOf(0)));
        UniqueRelicCraftingView.Hide();
        Stage.Run(3);
        Assert.Equal(ViewIndex.StageEventSelectingView, views.currentViewIndex);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_relic_is_made_once_from_what_the_hero_has_and_works_in_the_next_battle()
    {
        Begin((SoulEssence, 24));
        Use(SoulEssence);
        Stage.Tap("Make Winter Brooch");
        Stage.Tap("Make Winter Brooch");
        Stage.Tap("Make Cold Talon");
        Stage.Run(.4);
        Stage.Picture("bag-crafting");
        Assert.Equal(14, Held(SoulEssence));
        var saved = DataAPIController.GetData<PlayerWorldItemCollection>(DataPath.WORLD_ITEM_COLLECTION);
        Assert.Equal("brooch_of_winter", saved.activeBattleBuffItem.Single().key);
        Stage.Escape();

        Stage.Tap("Relics");
        Stage.Run(.5);
        Stage.Tap("Cell Winter Brooch");
        Stage.Picture("bag-relics");
        Stage.Escape();
        Assert.True(_game.BeginBattle().PlayerPanel.shieldContainer.CurrentShield > 0);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void No_two_relics_do_the_same_and_all_of_them_go_into_a_battle()
    {
        Begin();
        string[] relics = [.. UniqueRelicCrafter.SoulEssenceAction.Recipes.Concat(UniqueRelicCrafter.GoldenFurAction.Recipes).Select(recipe => recipe.Key)];
        Assert.Distinct(relics.Select(key => Texts.Adventure($"relic_{key}_des")));
        foreach (string key in relics) WorldInformation.AddWorldItem(key, 1);
        _game.BeginBattle();
        var (hero, enemy) = (CombatController.instance.playerUnit, CombatController.instance.enemyUnit);
        Assert.Equal([2, 5, 2, 1], ((int[])[5, 930, 11, 29]).Select(buff => hero.GetStackBuff(StringUtility.ToBuffKey(buff))));
        Assert.Equal([1, 2, 1], ((int[])[4, 6, 101]).Select(buff => enemy.GetStackBuff(StringUtility.ToBuffKey(buff))));
        Stage.Picture("bag-all-relics");
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void At_the_merchant_the_whole_bag_shows_each_kind_on_its_own_tab()
    {
        Begin((HealingSalve, 1));
        DataAPIController.SetData(20f, DataPath.CURRENT_HP_DATA_CHARACTER);
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 5, 2);
        DataAPIController.ChangeAmountIntData(3, DataPath.IN_RUN_CLASS_CURRENCY, 101, true);
        GoToMerchant();
        Stage.Tap("Bag");
        Stage.Run(.5);
        Stage.Tap($"Cell {Texts.Adventure("gem_05_name")}");
        Assert.Contains(InSight.Words(), words => words.Contains(Texts.General("bead_use")));
        Stage.Tap("Money");
        Stage.Tap("Cell Swallow Coin");
        Stage.Picture("bag-whole");
        Assert.Throws<InvalidOperationException>(() => Stage.Tap("Cell Healing Salve"));
        Stage.Tap("Supplies");
        Stage.Tap("Cell Healing Salve");
        Stage.Tap("Use");
        Assert.Equal(0, Held(HealingSalve));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_whole_bag_opens_on_its_last_page_and_uses_nothing_that_was_not_chosen()
    {
        Begin((HealingSalve, 1));
        GoToMerchant();
        Tap("Bag");
        Stage.Picture("bag-opened");
        Tap("Supplies");
        Assert.Throws<InvalidOperationException>(() => Tap("Use"));
        Tap("Cell Healing Salve", "Use");
        // At full Health it would be wasted.
        Assert.Equal(1, Held(HealingSalve));
        DataAPIController.SetData(20f, DataPath.CURRENT_HP_DATA_CHARACTER);
        Tap("Bag", "Cell Healing Salve", "Use");
        Assert.Equal(0, Held(HealingSalve));
    }

    [Fact]
    public void Holy_water_washes_out_only_curses_and_only_as_many_as_there_is_water()
    {
        Begin((HolyWater, 2));
        for (int i = 0; i < 3; i++) DataAdventureAPI.AddCardToAdventureDeck(new(new Int2(6002, 0)));
        int cards = Deck.Count;
        Use(HolyWater);
        Stage.Picture("bag-holy-water");
        Assert.Throws<InvalidOperationException>(() => Stage.Tap("Listed card 3"));
        Tap("Listed card 0", "Listed card 1", "Listed card 2", "Confirm work");
        Assert.Equal((2, cards), (Held(HolyWater), Deck.Count));
        Tap("Listed card 2", "Confirm work");
        Assert.Equal((0, cards - 2, 1), (Held(HolyWater), Deck.Count, Deck.Count(CardInHandData.IsCursedCard)));
        _game.BeginBattle();
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_fortune_token_asks_before_the_next_one_is_spent()
    {
        Begin((FortuneToken, 2));
        int cards = Deck.Count;
        Use(FortuneToken);
        Tap("Reward card 0", "Reward card 1");
        Stage.Picture("bag-fortune");
        Tap("Take reward");
        Assert.Equal((1, cards + 1), (Held(FortuneToken), Deck.Count));
        Tap(Texts.General("confirm"), "Skip reward");
        Assert.Equal((0, cards + 1, PopupIndex.None), (Held(FortuneToken), Deck.Count, PopupController.instance.GetTopPopupIndex()));
        _game.BeginBattle();
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_needle_is_paid_only_with_the_bead_it_sets_and_the_merchant_waits_meanwhile()
    {
        Begin((GemSetter, 1));
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 2);
        GoToMerchant();
        Tap("Bag", "Supplies", "Cell Bead Needle", "Use", "Leave list");
        Assert.Equal(1, Held(GemSetter));
        Tap("Bag", "Cell Bead Needle", "Use", "Listed card 0");
        Tap("Gem 1", "Confirm work", "Go on");
        Assert.Equal((0, 1), (Held(GemSetter), Deck.Count(card => card.GetGemID() == 1)));
        Assert.Equal(1, DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM).Single().stack);
        Assert.Equal((ViewIndex.MerchantShopView, false), (RunScene.Current!.Views.currentViewIndex, RunScene.Current.Ui.CardModifyGem.On));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_tome_teaches_a_skill_over_the_offer_of_a_stage_and_asks_what_to_forget_when_the_slots_are_full()
    {
        Begin((SkillTome, 2));
        int[] known = [.. ConfigController.ConfigAdditionalSkillRewardPool.Records[0].pool];
        Use(SkillTome);
        Stage.Picture("item-tome");
        Tap("Skill 1", "Take skill");
        Assert.Contains(SkillOffer.KnownSkills, skill => known.Contains(skill.id));
        for (int slot = 0; slot < 3; slot++) DataAdventureAPI.SwapSkill(slot, 101 + 10 * slot);
        Tap(Texts.General("confirm"), "Skill 1", "Take skill");
        Assert.Equal(PopupIndex.ForgetSkillPopup, PopupController.instance.GetTopPopupIndex());
        Stage.Escape();
        Tap("Skip");
        Assert.Equal(0, Held(SkillTome));
        _game.BeginBattle();
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_raw_bead_gives_one_of_three_and_the_dialogue_goes_on_where_it_was()
    {
        Begin((GemOre, 2));
        _game.Choose(1);
        Stage.RunUntil(DialogueEventBroadcaster.IsActive);
        Stage.Run(3);
        var dialogue = DialogueEventBroadcaster.provider;
        Use(GemOre);
        Tap("Treasure 1");
        Stage.Picture("item-raw-bead");
        Tap("Take treasure", Texts.General("no"));
        Assert.Equal((1, 1), (Held(GemOre), WorldInformation.GetGemCount()));
        Assert.Same(dialogue, DialogueEventBroadcaster.provider);
        Stage.ReadToTheEnd();
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_wishing_coin_opens_a_free_shop_that_leaves_the_merchants_shelves_alone()
    {
        Begin((WishingCoin, 1));
        GoToMerchant();
        Tap("Bag", "Supplies", "Cell Wishing Coin", "Use");
        Stage.Picture("item-wishing-coin");
        Tap("Goods for sale 0", "Removal service", "Listed card 0", "Confirm work", "Leave shop");
        Assert.Equal((0, 1), (Held(WishingCoin), WorldInformation.GetGemCount()));
        Assert.EndsWith($"{GameConfig.GetRemoveCardCost(1).amount}", InSight.Words(InSight.Named<Button>("Removal service")).Last());
        Assert.DoesNotContain(DataAPIController.GetData<MerchantEventData>(DataPath.DATA_MERCHANT_EVENT).lsAttachmentGem, good => good.isBought);
        Assert.Equal((ViewIndex.MerchantShopView, true), (RunScene.Current!.Views.currentViewIndex, RunScene.Current.IsSettled));
        Tap("Leave shop");
        Assert.Equal(3, WorldInformation.instance!.CurrentStage);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void A_star_map_lends_a_passive_and_the_header_comes_back()
    {
        Begin((CelestialCatalyst, 1));
        Use(CelestialCatalyst);
        Tap("Blessing 181", "Take blessing");
        Assert.Equal([181], GodPassives.Held);
        Tap("Bag");
        Assert.Equal((0, PopupIndex.ShortInventoryPanel), (Held(CelestialCatalyst), PopupController.instance.GetTopPopupIndex()));
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Loki_begins_with_a_water_and_shifts_in_battle_into_the_shape_that_he_drank_last()
    {
        const int Loki = 67;
        _game.EnterHome();
        DataInventoryAPI.AddItem(Item.Hero(Loki));
        _game.BeginRun(hero: Loki);
        Stage.RunUntil(() =>
        {
            if (PopupController.instance.GetTopPopupIndex() == PopupIndex.RewardPopup) Stage.Escape();
            if (DialogueEventBroadcaster.IsActive()) Stage.ReadToTheEnd();
            return RunScene.Current!.Views.currentViewIndex == ViewIndex.StageEventSelectingView;
        });
        Stage.Run(2);
        Assert.NotEqual(Loki, Drink(WaterOfMimisbrunnr));
        WorldInformation.ChangeConsumableItem(CorruptedWaterOfMimisbrunnr, 1, false);
        int form = Drink(CorruptedWaterOfMimisbrunnr);
        Assert.Contains(form, (int[])[501, 502, 504, 507, 508]);
        _game.BeginBattle();
        var hero = CombatController.instance.playerUnit;
        bool wasShifted = hero.isUsingForm;
        Stage.Picture("item-loki-battle");
        Tap("ChangeForm", "ConfirmForm");
        Assert.NotEqual(wasShifted, hero.isUsingForm);
        Stage.Picture("item-loki-shifted");
        Assert.Empty(_game.Complaints);

        int Drink(UsableConsumableItemType water)
        {
            Use(water);
            Stage.Picture($"item-{water}");
            int offered = InSight.Seen<SkillSelectionContainer>().First().idCharacter;
            Tap($"Form {offered}");
            Assert.Equal((0, offered), (Held(water), DataAPIController.GetData<int>(DataPath.CURRENT_FORM_IN_COMBAT)));
            return offered;
        }
    }

    [Theory]
    [InlineData(FortuneToken, "Reward card 0", "Take reward")]
    [InlineData(SkillTome, "Skill 1", "Take skill")]
    [InlineData(GemOre, "Treasure 1", "Take treasure")]
    [InlineData(WishingCoin, "Goods for sale 0", "Leave shop")]
    public void A_choice_that_is_open_when_the_game_closes_comes_back_once_with_the_same_offer(UsableConsumableItemType thing, params string[] taking)
    {
        Begin((thing, 1));
        Use(thing);
        Stage.Run(2);
        string offered = string.Join(' ', InSight.Words());
        Return();
        Assert.Equal(offered, string.Join(' ', InSight.Words()));
        Stage.Picture($"item-again-{thing}");
        Tap([.. taking.Select(name => (Spot)name)]);
        Assert.Equal((0, null), (Held(thing), UsableConsumableItem.OpenOffer));
        Return();
        _game.BeginBattle();
        Assert.Empty(_game.Complaints);

        void Return()
        {
            _game.Restart();
            _game.EnterHome();
            GotoViewUltility.OnConfirmedContinueCampaignRun();
            Stage.RunUntil(static () => RunScene.Current is not null && !LoadingController.IsCovered);
            Stage.Run(4);
        }
    }

    [Fact]
    public void Giving_up_while_an_item_asks_ends_on_the_result()
    {
        Begin((SkillTome, 1));
        Use(SkillTome);
        BaseGameplayMode.instance!.OnAbandon();
        Stage.Run(8);
        Assert.DoesNotContain(Texts.General("choose_a_skill"), InSight.Words());
        Assert.Contains("Defeat", InSight.Words());
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Who_stays_after_an_escape_rune_has_spent_it_and_finds_the_stage_as_it_was()
    {
        Begin((EscapeRune, 1));
        GameManager.CurrentGameMode = GameMode.Endless;
        Use(EscapeRune);
        GameManager.CurrentGameMode = GameMode.Campaign;
        Stage.Run(3);
        Stage.Picture("item-escape-rune");
        Tap(Texts.Dialogue("retreat_stay"));
        Assert.Equal((0, ViewIndex.StageEventSelectingView), (Held(EscapeRune), RunScene.Current!.Views.currentViewIndex));
        _game.BeginBattle();
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void All_relics_of_elites_go_into_one_battle_and_those_that_are_used_up_lose_one()
    {
        Begin();
        foreach (var relic in ConfigController.ConfigWorldItem.Records.Where(relic => relic.dropWeight > 0))
            WorldInformation.AddWorldItem(relic.key, relic.maxStack);
        Tap("Relics", "Cell Beggar’s Bowl");
        Stage.Picture("relics-of-elites");
        Stage.Escape();
        _game.BeginBattle();
        var hero = CombatController.instance.playerUnit;
        // The condition of one relic is met by three teeth and an even stage; the obol has not enough coins.
        Assert.Equal([5, 0], ((int[])[11, 29]).Select(buff => hero.GetStackBuff(StringUtility.ToBuffKey(buff))));
        Assert.All(["dragons_teeth", "idunns_apples"], key => Assert.Equal(2, WorldInformation.GetStackWorldItem(WorldItemType.ActiveBattleBuff, key)));
        Stage.Picture("relics-in-battle");
        Assert.Empty(_game.Complaints);
    }

    [Theory]
    [InlineData(39, 2, 0)]
    [InlineData(40, 3, 1)]
    public void The_obol_and_the_necklace_wait_for_their_coins_and_beads(int coins, int beads, int bonus)
    {
        Begin();
        foreach (string key in (string[])["charons_obol", "brisingamen"]) WorldInformation.AddWorldItem(key, 1);
        ShoppingTrip.Coins = coins;
        for (int i = 0; i < beads; i++) DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 1);
        _game.BeginBattle();
        var hero = CombatController.instance.playerUnit;
        Assert.Equal((bonus, 3f + bonus), (hero.GetStackBuff(StringUtility.ToBuffKey(29)), hero.GetEnergy(CardCostType.Mana)));
    }

    void GoToMerchant()
    {
        _game.Choose(2);
        Stage.RunUntil(() =>
        {
            DialogueEventBroadcaster.ForceEndDialogue();
            return RunScene.Current!.Views.currentViewIndex == ViewIndex.MerchantShopView;
        });
        Stage.Run(1.5);
    }

    void Tap(params ReadOnlySpan<Spot> spots) => Stage.TapEach(3, spots);

    static int Held(UsableConsumableItemType thing) => WorldInformation.GetStackUsableItem(thing, false);

    void Begin(params (UsableConsumableItemType Thing, int Count)[] bag)
    {
        _game.BeginAtChoice();
        foreach (var (thing, count) in bag) WorldInformation.ChangeConsumableItem(thing, count, false);
    }

    void Pick(UsableConsumableItemType thing)
    {
        Stage.Tap("Bag");
        Stage.Run(.5);
        Stage.Tap($"Cell {InventoryItemUIData.NameOf(thing)}");
    }

    void Use(UsableConsumableItemType thing)
    {
        Pick(thing);
        Stage.Tap("Use");
        Stage.Run(2);
    }
}
