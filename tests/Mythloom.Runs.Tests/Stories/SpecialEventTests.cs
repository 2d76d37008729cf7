using Mythloom.Game.App;
using Mythloom.Game.Combat;
using Mythloom.Game.Config;
using Mythloom.Game.Events;
using Mythloom.Game.Modes;
using Mythloom.Game.Run;
using Mythloom.Game.Save;
using Mythloom.Game.Save.NodeMapGen;
using Mythloom.Game.Services;
using Mythloom.Tests.Modes;
using Mythloom.Tests.Save;
using Node = Mythloom.Game.Save.NodeMapGen.Node;

namespace Mythloom.Tests.Events;

/// <summary>The rules of special events, in endless runs that contain only the stories of these tests.</summary>
public sealed class SpecialEventTests : IDisposable
{
    readonly EndlessItinerary _road = new() { IsMighty = true };
    readonly Traveller _player;

    /// <summary>The meetings that were started, with their stages.</summary>
    readonly List<(string Key, int Stage)> _met = [];

    public SpecialEventTests()
    {
        _player = new() { Itinerary = _road, Pace = .02f, Mind = new StaysOnTheRoad() };
        SpecialEventHandlingState.Started += Note;
    }

    static int Stage => WorldInformation.instance!.CurrentStage;

    SpecialEventHandlingState Phase => ((EndlessGameplayMode)_player.AnyMode).specialEventState;

    string Met => string.Join(' ', _met.Select(meeting => meeting.Key + meeting.Stage));

    public void Dispose()
    {
        SpecialEventHandlingState.Started -= Note;
        SpecialEventCollection.instance = null;
        string[] errors = [.. _player.Errors.Where(error => !error.Contains("is left out"))];
        _player.Dispose();
        Assert.Empty(errors);
    }

    [Theory]
    [InlineData("> later b after 3|== b|chance 100%|road: B.", "a1 b4")]
    [InlineData("> later b after 1|== b|when male|forced 2|road: B.", "a1 b4")]
    [InlineData("> later b after 1|> later c after 1|== b|when male|forced 1|road: B.|== c|when male|forced 1|road: C.", "a1 b3 c3")]
    [InlineData("> now b|== b|if male|else c|road: B.|== c|if hero 18|else d|road: C.|== d|road: D.", "a1 d1")]
    [InlineData("> now b|== b|if male|else c if male|road: B.|== c|road: C.", "a1")]
    [InlineData("> later b after 1|== b|chance 100%|if stage ends 4|else c if male|road: B.|== c|road: C.", "a1 b4")]
    // The quest ends on stage 3, where the fork leads to c.
    [InlineData("> quest q: defeat 747 within 2 stages|    text {name} {left}|    done b|    failed b"
        + "|== b|chance 100%|when stage ends 6|if stage ends 6|else c|road: B.|== c|chance 100%|when stage ends 6|road: C.", "a1 c6")]
    [InlineData("> next map b|== b|chance 100%|road: B.", "a1 b11")]
    [InlineData("> later b after 1|> later c after 1|== b|chance 100%|when same map; every 10 stages|road: B.|== c|chance 100%|when every 10 stages|road: C.",
        "a1 c11")]
    [InlineData("* Him. [male]|    > now b|* Her. [hero 17; class 101; card 1004]|    > now c|* Nobody.|== b|road: B.|== c|road: C.", "a1 c1")]
    [InlineData("> fight monster 601 then b|== b|road: B.", "a1 b1")]
    [InlineData("> quest q: defeat 747 within 3 stages|    text T.|    done b|    failed c|== b|road: B.|== c|chance 100%|road: C.", "a1 c4")]
    [InlineData("> quest q: defeat 1 within 9 stages|    text T.|    done b|> fight monster 1|== b|chance 100%|road: B.", "a1 b2")]
    [InlineData("> give relic 2 i_flattering_glass|> quest q: collect 2 i_flattering_glass within 5 stages|    text T.|    done b|== b|chance 100%|road: B.",
        "a1 b2")]
    // The bag holds two tomes.
    [InlineData("> give SkillTome|> now b|== b|road: B.|* Trade.|    > cards 6002|    > give SkillTome|    > now c|* No.|== c|road: C.", "a1 b1 c1")]
    [InlineData("> give 2 SkillTome|> now b|== b|road: B.|* Trade.|    > cards 6002|    > give SkillTome|    > now c|* No.|== c|road: C.", "a1 b1")]
    [InlineData("> give 2 SkillTome|> now b|== b|road: B.|* Trade.|    > cards 6002|    > give SkillTome|    > now c|* No.|    > fight monster 601|== c|road: C.",
        "a1 b1 c1")]
    [InlineData("> give 2 SkillTome|> now b|== b|road: B.|* Trade.|    > cards 6002|    > give SkillTome|    > now c|* Pay.|    > pay 30 coins|== c|road: C.",
        "a1 b1 c1")]
    public void Meetings_follow_each_other_as_the_script_says(string script, string meetings)
    {
        Begin("== a|opens|chance 100%|road: A.|" + script);
        while (Stage < 12) _player.Step();
        Assert.Equal(meetings, Met);
    }

    [Fact]
    public void A_promised_meeting_comes_in_time_however_often_the_run_is_left()
    {
        Begin("== a|opens|chance 100%|> later b after 5|== b|chance 100%|road: B.");
        while (Stage < 8)
        {
            _player.Step();
            if (_player.Offer.Count > 0) _player.LeaveAndReturn();
        }
        Assert.Equal("a1 b6", Met);
    }

    [Fact]
    public void Only_one_story_line_begins_but_it_goes_on_and_may_begin_again()
    {
        Begin("== a|opens|god|chance 100%|> later b after 1|== b|chance 100%|> again a after 1",
            "== other|opens|god|chance 100%|when stage ends 2 3 4|road: B.");
        while (Stage < 4) _player.Step();
        Assert.Equal("a1 b2 a3 b4", Met);
    }

    [Theory]
    [InlineData("> rob 1/3|> pay 30 coins", 67, 70, 0, 1, 1)]
    [InlineData("> pay 500 coins|> give 5 gold|> cards 6002, 2 x 8", 105, 0, 3, 1, 1)]
    [InlineData("> give relic ebon_cloak|> give relic ebon_cloak|> give relic passenger|> give relic passenger", 100, 100, 0, 1, 1)]
    [InlineData("> give 9 gems Legendary", 100, 100, 0, 10, 1)]
    [InlineData("> take 1 gem", 100, 100, 0, 0, 1)]
    [InlineData("> take 5 gems|> refund", 100, 100, 0, 0, 0)]
    public void Actions_give_and_take(string actions, int gold, int coins, int moreCards, int looseGems, int setGems)
    {
        int cards = 0;
        Begin(() =>
        {
            DataAdventureAPI.AddConsumableItem(PlayerConsumableItem.AttachmentGem(1, 1), DataPath.ATTACHMENT_GEM);
            DataAdventureAPI.AttachingGem(2, DataAdventureAPI.Deck()[0]);
            cards = DataAdventureAPI.Deck().Count;
        }, "== a|opens|chance 100%|" + actions);
        var (deck, loose) = (DataAdventureAPI.Deck(), DataAPIController.GetData<List<PlayerConsumableItem>>(DataPath.ATTACHMENT_GEM));
        Assert.Equal((gold, coins, cards + moreCards), (Held(CurrencyType.Gold), Held(CurrencyType.Coin), deck.Count));
        Assert.Equal((looseGems, setGems), (loose.Sum(gem => gem.stack), deck.Sum(card => card.gems.Count)));
        Assert.Equal(looseGems + setGems, WorldInformation.GetGemCount());
    }

    [Fact]
    public void An_answer_says_where_it_takes_gems_from()
    {
        Begin(() => DataAdventureAPI.AttachingGem(2, DataAdventureAPI.Deck()[0]), "== a|opens|chance 100%|> give 2 gems Rare|> now b"
            + "|== b|road: B.|* No.|* Pay.|    > take 2 gems|* Pay more.|    > take 3 gems");
        var answers = SpecialEventCollection.instance!.GetSpecialEvent("b")!.DialogueLines.Choices;
        Assert.Equal(["", Texts.General("loose_beads_taken"), Texts.General("set_beads_taken")],
            answers.Select(answer => string.Concat(KeywordTooltipDataExtension.OfLinks(answer.Links).Select(static entry => entry.ContentText))));
    }

    /// <summary>Answers without a gain are left out only beside a free one. Beside a fight, a price at least spares the hero that.</summary>
    [Fact]
    public void A_full_bag_never_leaves_the_player_an_answer_that_only_costs()
    {
        var stories = SpecialEventCollection.instance!.Records;
        Begin("== a|opens|chance 100%|road: A.");
        foreach (var thing in ConfigController.ConfigConsumableItem.Records)
            WorldInformation.ChangeConsumableItem((UsableConsumableItemType)thing.id, Math.Max(1, (int)thing.maxStack), false);
        var questions = stories.Select(static story => story.DialogueLines)
            .SelectMany(static lines => lines.AllBranches.Select(static branch => branch.NextDialogue).Prepend(lines));
        Assert.Empty(questions
            .Where(static question => !question.Choices.Exists(static answer => answer.Conditions.Count == 0
                && (answer.IsFree || answer.Actions.Exists(static action => action is FixBattleEventBranchActionSO))))
            .SelectMany(static question => question.Choices).Where(static answer => answer.IsForNothing).Select(static answer => answer.Response.Entry));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    [InlineData(3, 0)]
    public void A_gift_is_shown_as_far_as_the_bag_has_room_for_it(int held, int shown)
    {
        PlayerConsumableItem salves = new(ConsumableItemType.UsableConsumableItem, (int)UsableConsumableItemType.HealingSalve, held);
        Begin(() => DataAPIController.SetData<List<PlayerConsumableItem>>([salves], DataPath.USABLE_CONSUMABLE_ITEMS),
            "== a|opens|chance 100%|> give 2 HealingSalve|> now b|== b|road: B.");
        Assert.Equal("a1 b1", Met);
        Assert.Equal((3, shown), (WorldInformation.GetStackUsableItem(UsableConsumableItemType.HealingSalve, false),
            _player.Shown.Where(static item => item.itemType == ItemType.ConsumableItem).Sum(static item => item.amount)));
    }

    [Fact]
    public void The_false_merchant_hands_over_stones_and_the_refund_brings_the_card_and_the_coins()
    {
        Int2 bought = default;
        _player.Shopping = shop =>
        {
            Assert.Equal(6, shop.Offer.lsCard.Count);
            bought = shop.Offer.lsCard[0].idCard;
            if (FakeMerchantEvent.Record.passTime == 1) Assert.True(shop.Buy(shop.Offer.lsCard[0]));
            shop.Leave();
        };
        Begin("== a|opens|chance 100%|> false shop else b|== b|> false shop else a|    road: Sold.|    > now c|== c|road: C.|> refund");

        Assert.Equal("a1 b1 c1", Met);
        Assert.Equal((100, 0), (Held(CurrencyType.Coin), FakeMerchantEvent.Record.passTime));
        Assert.Single(DataAdventureAPI.Deck(), card => card.id == ConfigCardData.PetrifiedID);
        Assert.Single(DataAdventureAPI.Deck(), card => card.id == bought);
    }

    [Theory]
    [InlineData("gone", 0, SpecialEventState.HandlingAction)]
    [InlineData("a", 7, SpecialEventState.HandlingAction)]
    [InlineData("a", 0, SpecialEventState.Battling)]
    public void A_saved_place_that_the_stories_no_longer_have_is_passed_over_once(string key, int branch, SpecialEventState state)
    {
        CurrentSpecialEventData record = new()
        {
            activatingEvent = [new() { key = key }], keyBranch = [branch], state = state, currentPool = [SpecialEventData.FromConfig("b", 2)],
        };
        Begin(() => DataAPIController.SetData(record, DataPath.SPECIAL_EVENT_DATA), "== a|road: A.|* Yes.|== b|chance 100%|road: B.");
        while (Stage < 4) _player.Step();
        Assert.Equal("b", Assert.Single(_met).Key);
        Assert.Empty(StoryPlay.Record.activatingEvent);
    }

    /// <summary>No special event takes place before a boss, so the quest is saved as failed before its story can react.</summary>
    [Fact]
    public void A_quest_that_runs_out_before_a_boss_stays_failed_after_a_restart()
    {
        Begin("== a|opens|chance 100%|> quest q: defeat 747 within 9 stages|    text T.|    done a|    failed b|== b|chance 100%|road: B.");
        while (Stage < 10) _player.Step();
        _player.CrashAndReturn();
        while (Stage < 12) _player.Step();
        Assert.Equal("a1 b11", Met);
    }

    [Fact]
    public void Only_enemies_on_an_open_road_lie_ahead_and_of_the_bosses_only_those_that_were_drawn()
    {
        const int crab = 730, ratatoskr = 767, charybdis = 735, nidhogg = 623, nidhoggOfMap = 5623;
        Begin("== a|road: A.");
        Node camp = new(11, 621, new(0, 0)), left = new(38, nidhoggOfMap, new(0, 1)), right = new(22, 622, new(1, 1));
        camp.Outgoing.AddRange(left.Point, right.Point);
        NodeMap map = new([[camp], [left, right]], [camp]);
        WorldInformation.instance!.SetMap(map);
        Assert.Equal([crab, ratatoskr, nidhogg], Ahead());
        map.path.Add(right);
        WorldInformation.instance.SetCurrentMapCoord(right);
        Assert.Equal([crab], Ahead());

        static int[] Ahead() => [.. new[] { crab, ratatoskr, charybdis, nidhogg }.Where(WorldInformation.IsEnemyAvailable)];
    }

    [Fact]
    public void Tools_can_edit_a_story_and_read_its_actions()
    {
        Begin("== a|road: A.|* B.|    > later b after 1|    > next map b|    > now b|    > again a after 1|    > rob 1/3|    > walk past|"
            + "    > quest Hunt: defeat 747 within 3 stages|        text {name} {left}|        done b|    > fight elite 601", "== b|if male|else a|road: B.");
        var (a, b) = (SpecialEventCollection.instance.GetEventByName("a")!, (BranchStartSpecialEventDataSO)SpecialEventCollection.instance.Records[1]);
        var branch = a.DialogueLines.Choices[0];
        Assert.Equal(
            [
                "Add Special event b", "Add Special event to next map b", "Insert Special event b", "Add Special event a", "Robbing 1/3 current gold",
                "IncreasePassFakeMerchantActionSO", "Recieve quest DefeatEnemyID 747 goal 1 finish in 3", "Battle with enemy 601 tier EliteMonster",
            ],
            branch.Actions.Select(action => $"{action}"));
        Assert.Contains(("Player", 0), SpecialEventDialogueLineData.SpeakerChoices());

        branch.Actions[3].AssignRootNode(b);
        branch.Actions[0].AssignRootNode(a);
        a.DeleteChoice(branch);
        b.AddChoice(branch);
        b.RemoveFailBranch();
        a.AddDefaultAction(branch.Actions[0]);
        a.RemoveDefaultAction(branch.Actions[0]);
        Assert.Equal("a", a.RootKey);
        Assert.Equal("a", b.RootKey);
        Assert.Empty(a.AllActions);
        Assert.Equal(8, b.AllActions.Count());
        Assert.Null(b.GetEvent());

        SpecialEventCollection.instance.GetSpecialEventAction("hunt")!.OnExecuteAction(new SpecialEventActionHandler(Phase));
        var (log, handler) = (new List<string>(), Log.Handler);
        Log.Handler = line => log.Add(line.Text);
        WorldInformation.LogQuest();
        Log.Handler = handler;
        Assert.Equal(["hunt, Active: Zahhak 3"], log);
        Phase.AddEventToPool(new SpecialEvent(a, 0, inserted: false));
        a.Probability = 1;
        while (Stage < 2) _player.Step();
        Assert.Equal("a2", Met);
    }

    /// <summary>Passes the stages of several loops without playing them, with random answers in every meeting.</summary>
    [Fact]
    public void A_loop_meets_five_to_eight_events_and_seldom_the_same()
    {
        const int loops = 60;
        SavedGame.StopWriting();
        Chance.Seed(3);
        DialogueUIController.instance = new AnyAnswer();
        List<(string Key, int Stage)[]> met = [];
        try
        {
            for (int loop = 0; loop < loops; loop++)
            {
                _met.Clear();
                _player.Begin(map: 1, hero: 17 + loop % 3);
                WalkTheLoop();
                met.Add([.. _met]);
            }
        }
        finally
        {
            DialogueUIController.instance = IDialogueUI.Unseen;
        }
        // Meetings that follow each other directly count as one.
        int[] counts = [.. met.Select(loop => loop.DistinctBy(meeting => meeting.Stage).Count()).Order()];
        Assert.InRange(counts.Average(), 5, 8);
        Assert.InRange(counts.Count(count => count is >= 5 and <= 8), loops * 9 / 10, loops);
        var threes = met.Chunk(3).Select(three => three.SelectMany(loop => loop.Select(meeting => meeting.Key).Distinct()).ToList());
        Assert.InRange(threes.Average(keys => (double)keys.Distinct().Count() / keys.Count), .75, 1);
    }

    static int Held(CurrencyType type) => DataAPIController.GetData<int>(DataPath.IN_RUN_CURRENCY_DATA, type);

    void WalkTheLoop()
    {
        while (Stage < 59)
        {
            if (Traveller.IsFighting) CombatController.instance.ForcePhaseEnded(CombatController.instance.playerUnit);
            else if (_player.Offer.Count > 0) SkipStage();
            else _player.Act();
            _player.Run(.1);
            _player.WaitForPlayer();
        }
        _player.Leave();
    }

    /// <summary>Gives the hero about the rewards of one stage.</summary>
    void SkipStage()
    {
        DataAdventureAPI.ChangeCurrency(CurrencyType.Gold, 10);
        DataAdventureAPI.ChangeCurrency(CurrencyType.Coin, 3);
        _player.ForgetOffer();
        ((EndlessGameplayMode)_player.AnyMode).OnEndStageEvent();
    }

    void Note(SpecialEventDataSO meeting) => _met.Add((meeting.Key, Stage));

    void Begin(params string[] scripts) => Begin(null, scripts);

    void Begin(Action? prepare, params string[] scripts)
    {
        SpecialEventCollection.instance = new(scripts.Select(script => ("test", script.Replace('|', '\n'))), Assert.Fail);
        _road.Prepare = () =>
        {
            DataAPIController.SetData(100, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Coin);
            DataAPIController.SetData(100, DataPath.IN_RUN_CURRENCY_DATA, CurrencyType.Gold);
            prepare?.Invoke();
        };
        _player.Begin(map: 1, hero: 17, health: null);
        if (_road.IsAsked) _player.Step();
    }

    sealed class AnyAnswer : UnseenDialogueUI
    {
        public override void ShowChoice(IDialogueProvider? provider)
        {
            if (provider is SpecialEventDialogueSystem && provider.GetChoices() is [_, ..] choices)
                DialogueEventBroadcaster.makeDialogueChoiceEvent!(choices[Chance.Range(0, choices.Count)], default);
            else base.ShowChoice(provider);
        }
    }
}
