/*
 * Covers the state of a running adventure: health, money, skills, blessings, gems, deck, battle
 * and records. The constructor creates a run with hero 17 on map 1, selects the campaign as the
 * current mode and connects a World that notes what it is told. Tests change the run through
 * DataAdventureAPI, then check the saved run and, where the game world must react, the notes in
 * Heard. World is shared static state, so Dispose disconnects it before the save is closed.
 */
using Mythloom.Game.Config;
using Mythloom.Game.Quests;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Save;
using Task = Mythloom.Game.Quests.Task;

namespace Mythloom.Tests.Services;

public sealed class RunTests : IDisposable
{
    readonly SavedGame _game = new();
    readonly World _world = new();

    public RunTests()
    {
        DataCampaignModeAPI.OnInitNewData(new() { idCharacter = 17, mapId = 1 });
        // Selects the path that DataAdventureAPI works on, the same one that Run reads.
        DataPath.SetupModePath(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);
        DataAdventureAPI.World = _world;
    }

    public void Dispose()
    {
        DataAdventureAPI.World = null;
        _game.Dispose();
    }

    /// <summary>
    /// Looks the run up in the save at each use, so a check sees the state after the last call and
    /// not an earlier object.
    /// </summary>
    static AdventureData Run => DataAPIController.GetData<AdventureData>(DataPath.CAMPAIGN_MODE_ADVENTURE_DATA);

    [Fact]
    public void Health_is_healed_up_to_the_most_and_hurt_without_an_end()
    {
        // The hero starts at the full 74, so 20 damage leaves 54. Healing by half of the maximum
        // adds 37 and would give 91, but stops at 74. Damage has no lower bound: 74 less 100 is
        // stored as -26.
        Assert.Equal(54, DataAdventureAPI.ChangeHP(-20, EffectType.Flat, TargetType.Self));
        Assert.Equal(74, DataAdventureAPI.ChangeHP(0.5f, EffectType.Percent, TargetType.Self));
        Assert.Equal(-26, DataAdventureAPI.ChangeHP(-100, EffectType.Flat, TargetType.Self));
        Assert.Equal(-26, Run.currentHp);
    }

    [Fact]
    public void Another_hero_goes_on_with_the_same_share_of_health()
    {
        // Taking 37 of 74 leaves exactly half, so the new hero must stand at half of his own
        // maximum rather than at 37.
        DataAdventureAPI.ChangeHP(-37, EffectType.Flat, TargetType.Self);
        DataAdventureAPI.SwapCharacter(18, 1);
        float most = ConfigController.ConfigCharacter.GetRecordByKeySearch(18)!.StatAt(StatType.MaxHP, 1);
        Assert.Equal((18, most / 2, most), (Run.characterInfo.id, Run.currentHp, Run.attributes.soulStat["K_MaxHP"]));
    }

    [Fact]
    public void Money_of_a_run_is_won_and_paid_in_the_run()
    {
        // Notes the amount left after each change. The refused payment of 50 adds no entry, so the
        // list is 30 after the win, 10 after paying 20, and 0 after the loss of 50, which stops at
        // zero.
        List<(int, CurrencyType)> shown = [];
        DataAPIController.OnUsingCurrency = (left, type) => shown.Add((left, type));
        DataAdventureAPI.AddItems([Item.Currency(CurrencyType.Coin, 30), Item.ClassCurrency(101, 2), Item.Consumable(2, 1)]);
        Assert.False(DataAdventureAPI.UsingCurrencyAdventure(50, CurrencyType.Coin));
        Assert.True(DataAdventureAPI.UsingCurrencyAdventure(20, CurrencyType.Coin));
        Assert.Equal(0, DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, -50));
        DataAPIController.OnUsingCurrency = null;
        Assert.Equal([30, 10, 0], shown.Select(change => change.Item1));
        Assert.True(DataAdventureAPI.IsEnoughClassCurrencyAdventure(101, 2));
        // The consumable is handed to the world, while coins and class currency are kept in the
        // run.
        Assert.Equal(["use 2 +1"], _world.Heard);
        // Coins won in a run must not appear in the account's purse.
        Assert.Equal(0, Item.GetItemAmount(Item.Currency(CurrencyType.Coin, 0)));
    }

    [Fact]
    public void Skills_fill_the_free_slots_and_grow_within_their_group()
    {
        // The run begins with skill 101 in the first of three slots, so the free slot found here
        // is 1, and slot 2 is filled next.
        Assert.True(DataAdventureAPI.IsAnySkillSlotAvailable(out int slot));
        DataAdventureAPI.SwapSkill(slot, 111);
        DataAdventureAPI.SwapSkill(2, 121);
        Assert.False(DataAdventureAPI.IsAnySkillSlotAvailable(out slot));
        Assert.True(DataAdventureAPI.LevelUpClassSkill(111));
        // The first call turned 111 into 112, so no skill 111 is left to raise.
        Assert.False(DataAdventureAPI.LevelUpClassSkill(111));
        using LogLines log = new();
        // Slots are numbered 0 to 2. An index beyond them logs an error and leaves the skills as
        // they were.
        DataAdventureAPI.SwapSkill(3, 111);
        Assert.Single(log.Errors);
        Assert.Equal([101, 112, 121], Run.characterInfo.classData.Select(skill => skill!.id));
    }

    [Fact]
    public void Blessings_have_four_places_and_those_the_world_adds()
    {
        _world.BonusMaxGodBlessingSkill = 1;
        // Four places and one from the world make five, so the sixth attempt returns -1. The other
        // results are the index taken, and blessing 5 may be held twice.
        Assert.Equal([0, 1, 2, 3, 4, -1], new[] { 5, 7, 5, 8, 9, 10 }.Select(DataAdventureAPI.TryAddGodPassive));
        // Only the first of the two fives is replaced; the one at index 2 stays.
        DataAdventureAPI.ChangeGodPassive(11, 5);
        Assert.Equal([11, 7, 5, 8, 9], Run.playerInventory.godBlessingSkill);
        DataAdventureAPI.OnSwapGodForm(78);
        // Changing into the form already worn tells the world nothing, so just one change is heard
        // before the removal.
        DataAdventureAPI.OnSwapGodForm(78);
        DataAdventureAPI.RemoveForm();
        // Skips the five notes made while the blessings were added.
        Assert.Equal(["-5", "+11", "form 0 78", "no form 78"], _world.Heard[5..]);
        Assert.Equal(-1, Run.form);
    }

    [Fact]
    public void Gems_wander_between_the_bag_and_the_cards()
    {
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 6, 2);
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 7, 1);
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 6, 3);
        // The second batch of gem 6 joins the first, 2 and 3 making 5, and the stack moves behind
        // gem 7.
        Assert.Equal([(7, 1), (6, 5)], Run.playerInventory.consumableItemInventory.attachmentGem.Select(gem => (gem.id, gem.stack)));
        Assert.True(DataAdventureAPI.RemoveConsumableItem(ConsumableItemType.AttachmentGem, 6, 5));
        // The whole stack has gone, so even one more gem cannot be removed.
        Assert.False(DataAdventureAPI.RemoveConsumableItem(ConsumableItemType.AttachmentGem, 6, 1));

        CardInHandData dive = new(new Int2(1001, 0));
        DataAdventureAPI.AttachingGem(6, dive);
        // Reads the card back from the stored deck, since the gem has to be there and not merely
        // on the object passed in.
        var set = Run.playerInventory.listDeck.Find(card => card.id.x == 1001)!;
        Assert.Equal([6], set.gems);
        DataAdventureAPI.RemoveGem(set);
        Assert.Empty(Run.playerInventory.listDeck.Find(card => card.id.x == 1001)!.gems);
    }

    [Fact]
    public void Cards_join_and_leave_the_deck_and_curses_are_counted()
    {
        List<(float, int)> moments = [];
        // Collects the value of each key event with the first number of its data, which tells the
        // kinds of event apart.
        _game.Join(QuestnAchievementController.instance.RegisterEvent(TaskType.RegisterKeyEvent, (value, _, data) => moments.Add((value, data[0]))));
        CardInHandData curse = new(new Int2(6003, 0)), withGem = new(new Int2(1001, 0)) { gems = [6] };
        DataAdventureAPI.AddCardToAdventureDeck(curse);
        DataAdventureAPI.AddCardToAdventureDeck(withGem);
        DataAdventureAPI.RemoveCardToAdventureDeck(withGem);
        // The card has already left, so this changes neither the deck nor the gem count.
        DataAdventureAPI.RemoveCardToAdventureDeck(withGem);
        // The curse is reported first, as a count of 1. The other two values are the deck size
        // after each card added, from a starting deck of 12; removal reports nothing.
        Assert.Equal([(1, 3), (13, 11), (14, 11)], moments);
        Assert.Equal(["gems 0", "gems 1", "gems -1"], _world.Heard);
        Assert.Equal(13, Run.playerInventory.listDeck.Count);
    }

    /// <summary>The boss of a loop removes the record of the battle.</summary>
    [Fact]
    public void A_battle_can_begin_where_there_was_none()
    {
        // With the record gone, the battle data must be built from the run itself, whose hero is
        // the 17 chosen in the constructor.
        DataAPIController.SetData<CombatData?>(null, DataPath.COMBAT_DATA);
        DataAdventureAPI.OnInitNewDataCombat();
        Assert.Equal(17, Run.combatData!.dataCharacterInCombat.id);
    }

    [Fact]
    public void Souls_of_another_colour_begin_anew_unless_they_are_pure()
    {
        DataAdventureAPI.OnInitNewDataCombat();
        (int, ComboType)[] gains = [(2, ComboType.BlueCombo), (3, ComboType.RedCombo), (2, ComboType.PureCombo), (3, ComboType.GreenCombo)];
        // Blue gives 2. Red is another colour and starts again at 3. Pure adds 2 to make 5, and
        // after it green adds 3 as well, making 8 instead of starting anew.
        Assert.Equal([2, 3, 5, 8], gains.Select(gain =>
        {
            DataAdventureAPI.AddCombo(gain.Item1, gain.Item2);
            return Run.combatData!.dataCharacterInCombat.soulCollected.currentSoul;
        }));
    }

    [Fact]
    public void The_account_keeps_the_best_of_all_runs()
    {
        string key = Task.GetTaskCollectionDataKey(TaskType.ReachMaxEarthEssense);
        // Gives the account a best of 1 from earlier runs. The run's own count starts at zero, so
        // the first step only equals that best and the second raises it to 2.
        DataAPIController.SetValueCollection(key, 1);
        List<InvokeType> told = [];
        _game.Join(QuestnAchievementController.instance.RegisterEvent(TaskType.ReachMaxEarthEssense, (_, type, _) => told.Add(type)));
        DataAdventureAPI.ChangeTaskDataRun(1, TaskType.ReachMaxEarthEssense);
        Assert.Equal(1, DataAPIController.GetValueCollection(key));
        DataAdventureAPI.ChangeTaskDataRun(1, TaskType.ReachMaxEarthEssense);
        // Listeners are told twice over the two steps, although the account's value rises only
        // once.
        Assert.Equal((2, 2), (DataAPIController.GetValueCollection(key), told.Count));
    }

    /// <summary>
    /// Writes calls down as short texts in the order they come, so one list comparison checks both
    /// what happened and when. It accepts the full count of consumables.
    /// </summary>
    sealed class World : IRunWorld
    {
        public List<string> Heard { get; } = [];

        public int BonusMaxGodBlessingSkill { get; set; }

        public void AddPassive(int passiveId, EffectSource source) => Heard.Add($"+{passiveId}");

        public void RemovePassive(int passiveId, EffectSource source) => Heard.Add($"-{passiveId}");

        public void OnChangeForm(int oldForm, int newForm) => Heard.Add($"form {oldForm} {newForm}");

        public void RemoveForm(int form) => Heard.Add($"no form {form}");

        public int ChangeConsumableItem(UsableConsumableItemType type, int count, bool isFromCarryInventory)
        {
            Heard.Add($"use {(int)type} +{count}");
            return count;
        }

        public void OnAddGem(int count) => Heard.Add($"gems {count}");
    }
}
