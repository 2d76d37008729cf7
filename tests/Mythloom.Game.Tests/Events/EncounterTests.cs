using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Foundation;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Events;

public class EncounterTests
{
    static StageEventDataPlayer Record => DataAPIController.GetData<StageEventDataPlayer>(DataPath.STAGE_EVENT_DATA_PLAYER);

    /// <summary>The hero comes with 50 of 100 Health, 101 Gold, three curses, a bead and a fate token.</summary>
    [Theory]
    [InlineData(StageEventType.Campfire, 0, "00", "health +30")]
    [InlineData(StageEventType.Campfire, 0, "10", "beads -1, set +1")]
    [InlineData(StageEventType.Treasure, 4, "000", "gold +68")]
    [InlineData(StageEventType.Treasure, 5, "000", "")]
    [InlineData(StageEventType.Treasure, 4, "0100", "tokens -1")]
    [InlineData(StageEventType.Treasure, 1, "1", "things +1")]
    [InlineData(StageEventType.Trap, 3, "000", "curses +1, cards +1")]
    [InlineData(StageEventType.Trap, 4, "000", "diamonds +2")]
    [InlineData(StageEventType.Trap, 3, "0100", "diamonds +2, tokens -1")]
    [InlineData(StageEventType.Gambler, 4, "0000", "gold +50")]
    [InlineData(StageEventType.Gambler, 4, "01010", "gold -50")]
    [InlineData(StageEventType.Gambler, 5, "00100", "gold +50, tokens -1")]
    [InlineData(StageEventType.Gambler, 4, "1", "")]
    [InlineData(StageEventType.CleansingFountain, 1, "000", "curses -2, cards -2")]
    [InlineData(StageEventType.CleansingFountain, 5, "0100", "curses -3, cards -3, tokens -1")]
    [InlineData(StageEventType.CleansingFountain, 1, "10", "curses +1, cards +1, beads +1")]
    [InlineData(StageEventType.SecretLibrary, 0, "010", "skills +1")]
    [InlineData(StageEventType.LuckyGodBlessing, 0, "0", "cards +1")]
    public void An_event_does_what_it_says_once_however_often_the_player_leaves(StageEventType type, int die, string answers, string outcome)
    {
        foreach (var leave in new Action<Traveller>[] { _ => { }, player => player.LeaveAndReturn(), player => player.CrashAndReturn() })
        {
            using Traveller player = new();
            player.Begin(map: 2, hero: 17, health: 100);
            Equip();
            var before = Belongings();
            using var listener = Meet(player, type, die);
            foreach (char answer in answers)
            {
                string shown = listener.Shown;
                // A game that starts anew knows nothing of what was quoted.
                foreach (string value in new[] { "treasure-event-reward", "trap-reward", "gambler-bet", "gambler-win", "cleansing-amount" })
                    Texts.SetValue($"dialogue.{value}", "?");
                leave(player);
                Assert.Equal(shown, listener.Shown);
                listener.Answer(answer - '0');
            }
            Assert.Equal(outcome, string.Join(", ", Belongings().Zip(before).Where(pair => pair.First != pair.Second)
                .Select(pair => $"{pair.First.What} {pair.First.Amount - pair.Second.Amount:+0;-0}")));
            Assert.Equal((2, 3, false), (player.Mode.CurrentStage, player.Offer.Count, DialogueEventBroadcaster.IsActive()));
            Assert.Empty(player.Errors);
        }
    }

    [Fact]
    public void The_gambler_lets_the_die_fall_once_more_and_no_more()
    {
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        using var listener = Meet(player, StageEventType.Gambler, die: 3);
        foreach (int answer in new[] { 0, 0, 0, 0 }) listener.Answer(answer);
        DataAPIController.SetData(1, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        player.LeaveAndReturn();
        listener.Answer(0);
        Assert.Equal("Lose", Record.currentDialogue);
    }

    [Fact]
    public void A_salve_that_has_no_room_is_not_taken_and_the_chest_still_waits()
    {
        using Traveller player = new();
        player.Begin(map: 1, hero: 17);
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.HealingSalve, 3, false);
        using var listener = Meet(player, StageEventType.Treasure, die: 2);
        listener.Answer(1);
        Assert.Equal((1, "Start", true), (player.Mode.CurrentStage, Record.currentDialogue, DialogueEventBroadcaster.makeDialogueChoiceEvent is not null));
    }

    [Fact]
    public void The_shelves_of_the_library_hold_what_the_player_is_shown_and_can_use()
    {
        for (int die = 1; die <= 6; die++)
        {
            using Traveller player = new();
            player.Begin(map: 3, hero: 17);
            using var listener = Meet(player, StageEventType.SecretLibrary, 0);
            listener.Answer(1);
            DataAPIController.SetData(die, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
            listener.Answer(0);
            listener.Answer(0);
            Assert.Equal(die is 1 or 6 ? 1 : 4, player.Shown.Sum(item => item.amount));
            Assert.All(player.Shown, item =>
            {
                var kind = (UsableConsumableItemType)item.id;
                Assert.Equal(item.amount, WorldInformation.GetStackUsableItem(kind, false));
                Assert.True(UsableConsumableItem.Rules.ContainsKey(kind));
            });
            Assert.Equal(2, player.Mode.CurrentStage);
        }
    }

    [Fact]
    public void Nothing_that_a_map_offers_is_empty_and_all_of_it_passes_unseen()
    {
        using Traveller player = new();
        player.Begin(map: 3, hero: 18);
        var offered = ConfigController.ConfigStageEventSource.Records.SelectMany(source => source.data).Select(entry => entry.eventType).Distinct();
        Assert.All(offered, type => Assert.True(StageEventController.instance.TryGetEvent<NewStageEvent>(type, out _), $"{type} has no event"));
        foreach (var type in offered.Where(type => StageEventController.instance.GetEvent<NewStageEvent>(type) is Encounter))
        {
            int stage = player.Mode.CurrentStage;
            player.Meet(type);
            player.WaitForPlayer();
            Assert.True(player.Mode.CurrentStage > stage, $"{type} doesn't end");
        }
        Assert.Empty(player.Errors);
    }

    /// <param name="die">What all dice have rolled; 0 leaves them.</param>
    static Listener Meet(Traveller player, StageEventType type, int die)
    {
        Listener listener = new();
        player.IsAsked = () => listener.IsAsking;
        player.Meet(type);
        if (die == 0) return listener;
        DataAPIController.SetData(type == StageEventType.CleansingFountain ? 0 : die, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        DataAPIController.SetData(new Int2(die, die), DataPath.DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER);
        return listener;
    }

    static void Equip()
    {
        DataAPIController.SetData(50f, DataPath.CURRENT_HP_DATA_CHARACTER);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 101);
        for (int i = 0; i < 3; i++) DataAdventureAPI.AddCardToAdventureDeck(new(ConfigCardData.BleedID));
        DataAdventureAPI.AddConsumableItem(ConsumableItemType.AttachmentGem, 1, 1);
        WorldInformation.ChangeConsumableItem(UsableConsumableItemType.FateToken, 1, false);
    }

    static (string What, int Amount)[] Belongings()
    {
        var deck = DataAPIController.GetData<List<CardInHandData>>(DataPath.LIST_DECK_DATA_CHARACTER);
        var things = DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.USABLE_CONSUMABLE_ITEMS)
            .ToLookup(thing => thing.id == (int)UsableConsumableItemType.FateToken);
        return
        [
            ("health", (int)DataAPIController.GetData<float>(DataPath.CURRENT_HP_DATA_CHARACTER)),
            ("gold", DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold)),
            ("diamonds", DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Diamonds)),
            ("curses", deck.Count(CardInHandData.IsCursedCard)),
            ("cards", deck.Count),
            ("beads", DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM).Sum(gem => gem.stack)),
            ("set", deck.Sum(card => card.gems.Count)),
            ("tokens", things[true].Sum(thing => thing.stack)),
            ("things", things[false].Sum(thing => thing.stack)),
            ("skills", DataAPIController.GetData<ClassData?[]>(DataPath.CLASS_DATA_CHARACTER).Count(slot => slot is { id: > 0 })),
        ];
    }
}
