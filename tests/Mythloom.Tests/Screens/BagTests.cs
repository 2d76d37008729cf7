/*
 * Uses the bag of a run by clicking as a player would, then compares the stored counts and values
 * with what the screen and the battle show. Begin comes first in each test: it brings the game to
 * a choice within a run and fills the bag. Pick opens the bag and selects a thing, Use also
 * presses the button and waits, and Close leaves by Escape. Held and Health read the stored data,
 * not the display.
 */
using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Screens.Run;
using static Mythloom.Game.Foundation.UsableConsumableItemType;

namespace Mythloom.Tests.Screens;

public sealed class BagTests : IDisposable
{
    readonly StartedGame _game = new();

    Headless Stage => _game.Stage;

    static float Health => DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER);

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
        // Pick leaves the pointer on the salve's cell, so the taps that follow land there without
        // any search by name.
        var place = Pointer.Place;
        for (int i = 0; i < 3; i++) Stage.Tap(place);
        Stage.Run(1);
        Assert.Equal((2, 34.8f), (Held(HealingSalve), MathF.Round(Health, 1)));
        Assert.False(RunScene.Current.Ui.HeaderUIManager.buttonContainer.notiNewConsumableItem.On);

        var battle = _game.BeginBattle();
        Use(HealingSalve);
        Assert.Equal(1, Held(HealingSalve));
        // The first healing raised 20 to 34.8, which is 14.8. The same again gives 49.6, inside
        // this range.
        Assert.InRange(battle.PlayerPanel.healthBar.currentValue, 48, 50);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void Things_wait_for_their_moment_and_cost_nothing_until_then()
    {
        Begin((ShieldSmasher, 1), (HolyWater, 1), (SoulEssence, 10));
        // The smasher is refused on the road, and the two things below are refused in battle. Only
        // then is the smasher used where it works.
        Refused(ShieldSmasher);
        _game.BeginBattle();
        Refused(HolyWater);
        Refused(SoulEssence);
        Use(ShieldSmasher);
        // Success shows on both sides: the smasher has left the bag, and the enemy carries one
        // stack of buff 101.
        Assert.Equal((0, 1), (Held(ShieldSmasher), CombatController.instance.enemyUnit.GetStackBuff(StringUtility.ToBuffKey(101))));

        void Refused(UsableConsumableItemType thing)
        {
            int before = Held(thing);
            Use(thing);
            // A refusal leaves the count unchanged and the bag open on top. The bag must then be
            // closed so that the next Pick can reach its button.
            Assert.Equal((before, PopupIndex.ShortInventoryPanel), (Held(thing), PopupController.instance.GetTopPopupIndex()));
            Close();
        }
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
        // From 24 to 14, ten essences went into one relic. Single below also fails if the second
        // press or the Cold Talon had added another.
        Assert.Equal(14, Held(SoulEssence));
        Assert.Equal("brooch_of_winter", DataAPIController.GetData<PlayerWorldItemCollection>(DataPath.WORLD_ITEM_COLLECTION).activeBattleBuffItem.Single().key);
        Close();

        Stage.Tap("Relics");
        Stage.Run(.5);
        Stage.Tap("Cell Winter Brooch");
        Stage.Picture("bag-relics");
        Close();
        // The battle begins with a shield, which shows that the stored relic takes effect there.
        Assert.True(_game.BeginBattle().PlayerPanel.shieldContainer.CurrentShield > 0);
        Assert.Empty(_game.Complaints);
    }

    [Fact]
    public void The_whole_bag_shows_each_kind_on_its_own_tab()
    {
        Begin((HealingSalve, 1));
        // Together with the salve this puts a gem and a currency into the bag, one kind for each
        // tab visited below.
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 5, 2);
        DataAPIController.ChangeAmountIntData(3, DataPath.IN_RUN_CLASS_CURRENCY, 101, true);
        RunUI.ShowInventory();
        Stage.Run(.5);
        Stage.Tap($"Cell {Texts.Adventure("gem_05_name")}");
        Stage.Tap("Money");
        Stage.Tap("Cell Swallow Coin");
        Stage.Picture("bag-whole");
        // Tap throws when it finds nothing of that name to press, which shows that the salve is
        // absent from the money tab.
        Assert.Throws<InvalidOperationException>(() => Stage.Tap("Cell Healing Salve"));
        Stage.Tap("Things to use");
        Stage.Tap("Cell Healing Salve");
        Stage.Tap("Use");
        Assert.Equal(0, Held(HealingSalve));
        Assert.Empty(_game.Complaints);
    }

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
        // Cells are found by the name the player reads, so the text of a thing must match its
        // cell.
        Stage.Tap($"Cell {InventoryItemUIData.NameOf(thing)}");
    }

    void Use(UsableConsumableItemType thing)
    {
        Pick(thing);
        Stage.Tap("Use");
        // Gives the effect time to play out before a test reads counts or health.
        Stage.Run(2);
    }

    void Close()
    {
        Stage.Press(Key.Escape);
        Stage.Run(1);
    }
}
