using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;

namespace Mythloom.Tests.Events;

public class EncounterTests
{
    static StageEventDataPlayer Record => DataAPIController.GetData<StageEventDataPlayer>(DataPath.STAGE_EVENT_DATA_PLAYER);

    /// <summary>The hero starts with 50 of 100 health, 101 gold, three curses, a gem and a fate token.</summary>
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
    [InlineData(StageEventType.TrapStory, 3, "000", "curses +1, cards +1")]
    [InlineData(StageEventType.TrapStory, 4, "000", "curses +2, cards +2")]
    [InlineData(StageEventType.CampfireStory, 0, "00", "health +30")]
    [InlineData(StageEventType.CleansingFountainStory, 1, "000", "curses -2, cards -2")]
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
                // After a restart, the quoted values are unknown.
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
    public void The_place_changes_when_an_event_is_entered_and_not_with_the_choice_before_it()
    {
        using Traveller player = new();
        player.Begin(map: 1, hero: 17);
        while (player.Mode.CurrentStage < 5) player.Step();
        static string Place() => DataAPIController.GetData<string>(DataPath.CAMPAIGN_MODE_NAME_BG);
        string before = Place();
        player.Pick(0);
        Assert.Equal(("coast_dawn", "coast_noon"), (before, Place()));
    }

    [Theory]
    [InlineData(StageEventType.CampfireStory, 1, "FirstMap")]
    [InlineData(StageEventType.CampfireStory, 2, "Story")]
    [InlineData(StageEventType.CleansingFountainStory, 2, "Story")]
    public void A_story_form_opens_with_its_own_words_and_is_saved_as_picked(StageEventType type, int map, string opening)
    {
        using Traveller player = new();
        player.Begin(map, hero: 17);
        using var listener = Meet(player, type, 0);
        player.CrashAndReturn();
        Assert.Equal((type, opening), (Record.eventType, Record.currentDialogue));
    }

    [Theory]
    [InlineData(StageEventType.Treasure, "000", 28)]
    [InlineData(StageEventType.Trap, "000", 7)]
    [InlineData(StageEventType.Gambler, "0000", 20)]
    public void An_event_pays_in_the_currency_that_its_mode_names(StageEventType type, string answers, int gain)
    {
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        static int Coins() => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, 40 - Coins());
        using Listener listener = new();
        EventRewardSetting setting = new(CurrencyType.Coin, () => 7);
        StageEventController.instance.InitNewEvent(type, new(type) { Reward = setting });
        DataAPIController.SetData(4, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        StageEventController.instance.EnterEvent(type, new(type) { Reward = setting });
        foreach (char answer in answers) listener.Answer(answer - '0');
        Assert.Equal(40 + gain, Coins());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_event_talks_fights_and_talks_on_wherever_the_player_leaves(bool crashes)
    {
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        Func<int, System.Threading.Tasks.Task> register = _ =>
        {
            StageEventController.instance.Register(new Duel());
            return System.Threading.Tasks.Task.CompletedTask;
        };
        register(0);
        LoadingController.Preparations.Add(register);
        try
        {
            Action leave = crashes ? player.CrashAndReturn : player.LeaveAndReturn;
            using var listener = Meet(player, Duel.Kind, 0);
            listener.Answer(0);
            player.WaitForPlayer();
            leave();
            Assert.True(Traveller.IsFighting);
            while (!listener.IsAsking) player.Step();
            leave();
            Assert.Equal((1, "Win", false), (player.Mode.CurrentStage, Record.currentDialogue, Traveller.IsFighting));
            listener.Answer(0);
            Assert.Equal(2, player.Mode.CurrentStage);
            Assert.Empty(player.Errors);
        }
        finally
        {
            LoadingController.Preparations.Remove(register);
        }
    }

    [Fact]
    public void An_answer_that_kills_the_hero_ends_the_run_and_its_dialogue()
    {
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        StageEventController.instance.Register(new Duel { IsDeadly = true });
        using var listener = Meet(player, Duel.Kind, 0);
        listener.Answer(0);
        Assert.Equal((false, false, false), (player.Result!.Value.IsWon, listener.IsAsking, DialogueEventBroadcaster.IsActive()));
        Assert.Null(DataAPIController.GetData<CurrentCampaignData?>(DataPath.CURRENT_CAMPAIGN_DATA));
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_dialogue_with_replaced_choices_offers_those_of_the_dialogue_that_an_answer_leads_to()
    {
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        using Listener listener = new();
        bool isOver = false;
        DialogueEventBroadcaster.ShowDialogue(
            new CustomEventDialogueProvider(ResourceLoader.instance.GetDialogue<DialogueDataSO>("Campfire/Start"), () => isOver = true, false));
        listener.Answer(0);
        listener.Answer(0);
        Assert.True(isOver);
    }

    [Fact]
    public void A_constructed_choice_is_copied_whole()
    {
        DialogueDataSO next = new();
        TrueFalseChoiceSO made = new(new("Dialogues", "go_on"), isEven: true), copy = new(new("Dialogues", "go_on"), isEven: true, next: "Trap/Win");
        made.Construct([new LocalText("Dialogues", "gambler_odd"), next, ChoiceActionType.TrueFalseChoice, 3, false]);
        copy.Construct(made);
        Assert.Equal("gambler_odd", copy.Response.Entry);
        Assert.Equal(next, copy.NextDialogue);
        Assert.Equal(3, copy.Index);
        Assert.False(copy.IsEven);
        Assert.Equal("gambler_odd(Boolean Choice)Need result to be true", $"{copy}");
        Assert.Equal("trap_run~Normal Choice~PerformAction~2", $"{new DialogueChoiceSO(new("Dialogues", "trap_run"), ChoiceActionType.PerformAction, 2)}");
    }

    [Fact]
    public void The_gambler_lets_the_die_fall_once_more_and_no_more()
    {
        using Traveller player = new();
        player.Begin(map: 2, hero: 17);
        Equip();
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
            player.Begin(map: 2, hero: 17);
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
        var offered = ConfigController.ConfigStageEventSource.Records.SelectMany(source => source.data)
            .Select(entry => StageEventIconCollection.GetGroupType(entry.eventType, isShowVisualGroup: false)).Distinct();
        Assert.All(offered, type => Assert.True(StageEventController.instance.TryGetEvent<NewStageEvent>(type, out _), $"{type} has no event"));
        // While the effect of the hidden spring lasts, offers show the name and description of the event itself.
        Assert.DoesNotContain(offered.Where(type => type is not (StageEventType.Monster or StageEventType.EliteMonster))
            .Select(type => StageEventIconCollection.GetSpriteSet(type, false).Data.keyLocalize).SelectMany(key => new[] { key + "_title", key + "_des" }),
            entry => Texts.Find(Texts.English, "General", entry) is null);
        foreach (var type in offered.Where(type => StageEventController.instance.GetEvent<NewStageEvent>(type) is Encounter))
        {
            // The map has fewer stages than there are events, and some events contain battles.
            DataAPIController.SetData(1, DataPath.CURRENT_STAGE_ADVENTURE_DATA);
            player.CrashAndReturn();
            int stage = player.Mode.CurrentStage;
            player.Meet(type);
            player.WaitForPlayer();
            while (Traveller.IsFighting) player.Step();
            Assert.True(player.Mode.CurrentStage > stage, $"{type} doesn't end: {player.Result}");
        }
        Assert.Empty(player.Errors);
    }

    /// <param name="die">The result of all dice; 0 for random ones.</param>
    static Listener Meet(Traveller player, StageEventType type, int die)
    {
        Listener listener = new();
        player.IsAsked = () => listener.IsAsking;
        player.Meet(type);
        if (die == 0) return listener;
        bool isFountain = type is StageEventType.CleansingFountain or StageEventType.CleansingFountainStory;
        DataAPIController.SetData(isFountain ? 0 : die, DataPath.ROLLING_VALUE_STAGE_EVENT_DATA_PLAYER);
        DataAPIController.SetData(new Int2(die, die), DataPath.DOUBLE_DICE_VALUE_STAGE_EVENT_DATA_PLAYER);
        return listener;
    }

    /// <summary>A dialogue, a battle and another dialogue, with the texts of the trap.</summary>
    sealed class Duel : Encounter
    {
        public const StageEventType Kind = (StageEventType)999;

        public bool IsDeadly { get; init; }

        public override StageEventType Type => Kind;

        public override void OnPerform(int index, System.Numerics.Vector2 pos)
        {
            if (IsDeadly)
            {
                DataAPIController.SetData(0f, DataPath.CURRENT_HP_DATA_CHARACTER);
                ShowDie(End);
                return;
            }
            EventBattle.Prepare(() => MonsterGenerator.CreateNewMonster(EnemyTier.Monster, 606, isHasTreasure: true, selfTurn: true));
            DialogueEventBroadcaster.EndDialogue();
            Fight();
        }

        protected override DialogueDataSO? Dialogue(string name) => ResourceLoader.instance.GetDialogue<DialogueDataSO>($"Trap/{name}");

        protected override EventBattle CreateBattle() => new(() => GoOnAfterBattle("Win"));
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
